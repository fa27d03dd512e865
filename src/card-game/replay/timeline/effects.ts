import type { Point } from '../../../engine/node/matrix.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { SkinRole } from '../director/skin-rules.ts';
import type { Actor } from '../stage/actor.ts';
import type { Emiter } from '../stage/emiters.ts';
import { lightOf } from '../stage/figures.ts';
import { action, actionKind, type Timeline } from './action.ts';
import { anchorBy, enemyOf, lineOf } from './movement.ts';
import {
  AnchorKey,
  AnchorParam,
  BoolParam,
  CurveParam,
  DoubleParam,
  EnumParam,
  StringParam,
  Vector3Param,
} from './params.ts';

const EFFECT = StringParam('特效名字');
const LIFE = DoubleParam('特效存活时间（秒）', 1);
const FLIGHT = DoubleParam('运行轨迹时间（秒）', 1);
const ACROSS = DoubleParam('水平偏移');
const UP = DoubleParam('垂直偏移');
const CURVE = CurveParam();
const OFFSET = Vector3Param('偏移量');
const BOUND = BoolParam('是否绑定父子关系');
const SYNC = [BoolParam('同步坐标'), BoolParam('同步旋转'), BoolParam('同步缩放')] as const;
const INDEX = EnumParam('功能索引（对应配置表的功能）', '1', '2', '3', '4');
const PLACE = AnchorParam('投放位置', 13);
const FROM = AnchorParam('发射位置', 7);
const TO = AnchorParam('目标位置', 7);
const SCENE = EnumParam('投放锚点', '场景中心', '敌阵中心', '本阵中心');
const RECORD = DoubleParam('特效记录ID');
const FACING = BoolParam('同步施法者朝向');

interface Sending {
  /** Whose skin it goes by, and whose light it shines in. */
  owner: Actor;
  at: Point;
  life: number;
  /** Where it flies, and for how long. */
  to?: Point;
  flight?: number;
  offset?: Point;
  roles?: readonly SkinRole[];
}

/** Sends an effect, or what the skins of those who act put in its place. */
function send(battle: BattleHandler, name: string, sending: Sending): Emiter[] {
  const { owner, at, to = at, flight = 0, offset, roles = ['CAT'] } = sending;
  const { skins, Supporter, Caster } = battle.Director;
  let [effect, life] = [name, sending.life];
  for (const role of roles) {
    if (role === 'SUP' && !Supporter) continue;
    const rule = skins.SkinFunction(owner.SkinID, effect, role, Supporter ? Caster?.SkinID : undefined);
    if (!rule) return [];
    effect = rule.effect || effect;
    if (rule.time !== -1) life = rule.time;
  }
  const emiters = battle.EmiterHandle.Achieve(effect, at, lightOf(owner.ActorID));
  for (const emiter of emiters) {
    emiter.SetForward(owner.ActorBehavior.Mover.facing);
    emiter.SetTime(life, flight);
    emiter.Launch(to, offset);
  }
  return emiters;
}

const BOTH: readonly SkinRole[] = ['CAT', 'SUP'];
const bone = (actor: Actor, anchor: number): Point => actor.Bone(AnchorKey[anchor - 1] ?? '脚底');
const moved = ({ x, y }: Point, across: number, up: number, { ActorBehavior }: Actor): Point => ({
  x: x + across * ActorBehavior.Mover.facing,
  y: y + up,
});

function sceneAnchor(battle: BattleHandler, caster: Actor, choice: number): Point | null {
  if (choice === 1) return battle.Arena.BGAnchor;
  if (choice === 2 || choice === 3) return anchorBy(battle, caster, choice - 1);
  console.error(`未定义投放方式${choice}`);
  return null;
}

/** Each part of what a timeline's effects are called. */
export const AC2VFXRELOAD = ({ lines }: Timeline): string[] =>
  lines
    .flat()
    .filter(({ structure }) => actionKind(structure.id)?.content[0] === EFFECT)
    .flatMap(({ structure }) => String(structure.content![0]).split('$'));

// --- Placed

export const Action_Effect2_Teleport_Go2Caster = action(
  15011,
  '特效2/传送/主演',
  [EFFECT, OFFSET, LIFE, PLACE, BOUND, ...SYNC, DoubleParam('记录的唯一ID')],
  (battle, [name, [x, y], life, place, , , , , record]) => {
    const owner = battle.Director.Caster;
    if (!owner) return;
    const emiters = send(battle, name, { owner, at: bone(owner, place), life, offset: { x, y } });
    if (record) battle.Director.DicEffectRecord.set(record, emiters);
  },
);

export const Action_Effect2_Teleport_Go2Supporter = action(
  15015,
  '特效2/传送/配角',
  [EFFECT, OFFSET, LIFE, AnchorParam('投放位置', 7), BOUND, ...SYNC],
  (battle, [name, [x, y], life, place]) => {
    const owner = battle.Director.Supporter;
    if (owner) send(battle, name, { owner, at: bone(owner, place), life, offset: { x, y } });
  },
);

export const Action_Effect2_Teleport_Go2Target = action(
  15012,
  '特效2/传送/目标',
  [EFFECT, OFFSET, LIFE, AnchorParam('投放位置', 6), BOUND, ...SYNC, INDEX, BoolParam('自动保持正向', false)],
  (battle, [name, [x, y], life, place]) => {
    const { Caster, Targets } = battle.Director;
    for (const target of Caster ? Targets : [])
      send(battle, name, { owner: Caster!, at: bone(target, place), life, offset: { x, y }, roles: BOTH });
  },
);

const placedOnLine = (id: number, path: string, choice: number) =>
  action(id, path, [EFFECT, ACROSS, UP, LIFE, INDEX], (battle, [name, across, up, life]) => {
    const owner = battle.Director.Caster;
    const target = owner && enemyOf(battle, owner);
    const line = target && lineOf(battle, target, choice);
    if (line) send(battle, name, { owner, at: moved(line, across, up, owner), life, roles: BOTH });
  });
export const Action_Effect2_Teleport_Caster2TargetRow = placedOnLine(15009, '特效2/传送/目标行', 1);
export const Action_Effect2_Teleport_Caster2TargetColumn = placedOnLine(15010, '特效2/传送/目标列', 2);

export const Action_Effect2_Teleport_Go2Scene = action(
  15014,
  '特效2/传送/场景',
  [EFFECT, OFFSET, LIFE, SCENE, FACING],
  (battle, [name, [x, y], life, choice]) => {
    const owner = battle.Director.Caster;
    const at = owner && sceneAnchor(battle, owner, choice);
    if (at) send(battle, name, { owner, at, life, offset: { x, y }, roles: BOTH });
  },
);

// --- Flying

/** A full turn for each half of a circle that the way leads off the horizontal. */
function turnTowards({ x, y }: Point, to: Point): number {
  return (Math.atan2(to.y - y, to.x - x) * 180) / Math.PI;
}

const flying = [EFFECT, FROM, ACROSS, UP, LIFE, FLIGHT, CURVE] as const;

export const Action_Effect2_Track_Caster2Target = action(
  15013,
  '特效2/飞行/主演到目标',
  [EFFECT, FROM, TO, ACROSS, UP, LIFE, FLIGHT, CURVE, INDEX],
  (battle, [name, from, to, x, y, life, flight]) => {
    const { Caster: owner, Targets } = battle.Director;
    for (const target of owner ? Targets : [])
      send(battle, name, {
        ...{ owner: owner!, at: bone(owner!, from), to: bone(target, to), life, flight },
        offset: { x, y },
      });
  },
);

const flyingToLine = (id: number, path: string, choice: number) =>
  action(id, path, [...flying, INDEX], (battle, [name, from, across, up, life, flight]) => {
    const owner = battle.Director.Caster;
    const target = owner && enemyOf(battle, owner);
    const line = target && lineOf(battle, target, choice);
    if (!line) return;
    send(battle, name, { owner, at: bone(owner, from), to: moved(line, across, up, owner), life, flight });
  });
export const Action_Effect2_Track_Caster2TargetRow = flyingToLine(15016, '特效2/飞行/主演到目标行', 1);
export const Action_Effect2_Track_Caster2TargetColumn = flyingToLine(15017, '特效2/飞行/主演到目标列', 2);

export const Action_Effect2_Track_Go2Scene = action(
  15018,
  '特效2/飞行/主演到场景',
  [...flying, SCENE],
  (battle, [name, from, across, up, life, flight, , choice]) => {
    const owner = battle.Director.Caster;
    const to = owner && sceneAnchor(battle, owner, choice);
    if (to)
      send(battle, name, { owner, at: bone(owner, from), to: moved(to, across, up, owner), life, flight });
  },
);

/** Its front leads the way. */
export const Action_Effect3_Track_Caster2Target = action(
  18001,
  '特效3/飞行/主演到目标（带朝向）',
  [EFFECT, FROM, TO, LIFE, FLIGHT, CURVE, INDEX],
  (battle, [name, from, place, life, flight]) => {
    const { Caster: owner, Targets } = battle.Director;
    for (const target of Targets) {
      if (!owner || !target.isAlived) continue;
      const [at, to] = [bone(owner, from), bone(target, place)];
      for (const emiter of send(battle, name, { owner, at, to, life, flight })) {
        emiter.SetForward(1);
        emiter.Rotate(turnTowards(at, to));
      }
    }
  },
);

// --- Sent on

function sendOn(battle: BattleHandler, record: number, to: Point | null | undefined, flight?: number): void {
  for (const emiter of (to && battle.Director.DicEffectRecord.get(record)) || []) {
    if (flight !== undefined) emiter.trackTime = flight;
    emiter.Launch(to!);
  }
}

export const Action_EffectMove_Go2Scene = action(
  17002,
  '特效移动/移动到场景',
  [RECORD, ACROSS, UP, FLIGHT, CURVE, FACING, SCENE],
  (battle, [record, across, up, , , , choice]) => {
    const owner = battle.Director.Caster;
    const to = owner && sceneAnchor(battle, owner, choice);
    sendOn(battle, record, to && moved(to, across, up, owner));
  },
);

export const Action_EffectMove_Go2Target = action(
  17003,
  '特效移动/移动到目标',
  [RECORD, ACROSS, UP, FLIGHT, CURVE, FACING],
  (battle, [record, across, up, flight]) => {
    const { Caster, Targets } = battle.Director;
    const to = Caster && Targets[0] && moved(Targets[0].Bone('脚底'), across, up, Caster);
    sendOn(battle, record, to, flight);
  },
);

export const Action_EffectMove_GoBack = action(
  17004,
  '特效移动/返回原位',
  [RECORD, ACROSS, UP, FLIGHT, CURVE, FACING],
  (battle, [record, across, up, flight]) => {
    const { Caster, Targets, DicEffectRecord } = battle.Director;
    if (!Caster || !Targets[0]) return;
    const { x, y } = Targets[0].Bone('脚底');
    for (const { node } of DicEffectRecord.get(record) ?? []) node.setPosition(x, y);
    const own = Caster.Bone('脚底');
    sendOn(battle, record, { x: own.x + across, y: own.y + up }, flight);
  },
);
