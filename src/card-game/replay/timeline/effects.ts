/*
 * Shows effects at fighters or in the scene and makes them fly, as timeline actions ask. Each
 * action finds its owner and its points, and `showEffect` then lets skin rules replace the name
 * and the lifetime, creates the emitters and launches them. The parameters, anchors and helpers
 * are shared with other action modules. An effect can also be recorded under a number in the
 * director, so that later actions can move it.
 */
import type { Point } from '../../../engine/node/matrix.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { SkinRole } from '../director/skin-rules.ts';
import type { Actor } from '../stage/actor.ts';
import type { Emiter } from '../stage/emiters.ts';
import { effectColorOf } from '../stage/figures.ts';
import { action, actionKinds, type Timeline } from './action.ts';
import { anchorBy } from './movement.ts';
import {
  AnchorKey,
  AnchorParam,
  BoolParam,
  CurveParam,
  DoubleParam,
  EnumParam,
  INDEX,
  StringParam,
  Vector3Param,
} from './params.ts';

/**
 * Has to be this very object as the first parameter of an action that shows an effect:
 * `AC2VFXRELOAD` compares by identity, and an equal copy would leave the effect out of loading.
 */
export const EFFECT = StringParam('特效名字');
export const LIFE = DoubleParam('特效存活时间（秒）', 1);
export const FLIGHT = DoubleParam('运行轨迹时间（秒）', 1);
export const CURVE = CurveParam();
const OFFSET = Vector3Param('偏移量');
const BOUND = BoolParam('是否绑定父子关系');
const SYNC = [BoolParam('同步坐标'), BoolParam('同步旋转'), BoolParam('同步缩放')] as const;
const PLACE = AnchorParam('投放位置', 13);
export const FROM = AnchorParam('发射位置', 7);
export const TO = AnchorParam('目标位置', 7);
export const SCENE = EnumParam('投放锚点', '场景中心', '敌阵中心', '本阵中心');
export const FACING = BoolParam('同步施法者朝向');

interface EffectOptions {
  /** The fighter whose skin and colour the effect uses. */
  owner: Actor;
  /**
   * Where the effect appears. Without `to`, it is also where it is launched to.
   */
  at: Point;
  /**
   * Seconds, unless a skin rule gives another time.
   */
  life: number;
  /** Where the effect flies, and for how many seconds. */
  to?: Point;
  flight?: number;
  /**
   * Handed to the launch apart from the target point, and not mirrored here by the owner's facing.
   */
  offset?: Point;
  /**
   * Skin rules to apply, in this order; only the caster's when omitted.
   */
  roles?: readonly SkinRole[];
}

/** Shows an effect, or what the skins of the caster and the supporter replace it with. */
export function showEffect(battle: BattleHandler, name: string, options: EffectOptions): Emiter[] {
  const { owner, at, to = at, flight = 0, offset, roles = ['CAT'] } = options;
  const { skins, Supporter, Caster } = battle.Director;
  // Both can change with each role, so a later rule is looked up by the name that an earlier one
  // has put in place.
  let [effect, life] = [name, options.life];
  for (const role of roles) {
    // Without a supporter, its rule is left out and the effect is still shown.
    if (role === 'SUP' && !Supporter) continue;
    // The owner's skin is used for each role. The caster's skin is added only when a supporter
    // takes part.
    const rule = skins.SkinFunction(owner.SkinID, effect, role, Supporter ? Caster?.SkinID : undefined);
    // A missing rule hides the effect altogether, even if an earlier role had one.
    if (!rule) return [];
    effect = rule.effect || effect;
    // A time of -1 keeps the current lifetime; an empty effect name likewise keeps the current
    // name.
    if (rule.time !== -1) life = rule.time;
  }
  // One name can yield several emitters, and all get the same facing, times and target.
  const emiters = battle.EmiterHandle.Achieve(effect, at, effectColorOf(owner.ActorID));
  for (const emiter of emiters) {
    emiter.SetForward(owner.ActorBehavior.Mover.facing);
    emiter.SetTime(life, flight);
    emiter.Launch(to, offset);
  }
  return emiters;
}

export const BOTH: readonly SkinRole[] = ['CAT', 'SUP'];
/**
 * Anchor values count from 1: 1 is the weapon and 6 the feet. A value outside the list also falls
 * back to the feet.
 */
export const bone = (actor: Actor, anchor: number): Point => actor.Bone(AnchorKey[anchor - 1] ?? '脚底');

/** A point by the value of `SCENE`. */
export function sceneAnchor(battle: BattleHandler, caster: Actor, choice: number): Point | null {
  if (choice === 1) return battle.Arena.BGAnchor;
  // `anchorBy` numbers its points differently: 2 here is its 1, the centre of the other camp, and
  // 3 is its 2, the fighter's own camp.
  if (choice === 2 || choice === 3) return anchorBy(battle, caster, choice - 1);
  console.error(`未定义投放方式${choice}`);
  return null;
}

/** Names of all effects in a timeline, to load them. */
export const AC2VFXRELOAD = ({ lines }: Timeline): string[] =>
  lines
    .flat()
    .filter(({ structure }) => actionKinds.get(structure.id)?.content[0] === EFFECT)
    .flatMap(({ structure }) => String(structure.content![0]).split('$'));

// --- Standing effects

export const Action_Effect2_Teleport_Go2Caster = action(
  15011,
  '特效2/传送/主演',
  [EFFECT, OFFSET, LIFE, PLACE, BOUND, ...SYNC, DoubleParam('记录的唯一ID')],
  (battle, [name, [x, y], life, place, , , , , record]) => {
    const owner = battle.Director.Caster;
    if (!owner) return;
    const emiters = showEffect(battle, name, { owner, at: bone(owner, place), life, offset: { x, y } });
    // 0, the default, means that the effect isn't recorded. A number used again replaces the
    // earlier emitters, which later actions then no longer reach.
    if (record) battle.Director.DicEffectRecord.set(record, emiters);
  },
);

export const Action_Effect2_Teleport_Go2Supporter = action(
  15015,
  '特效2/传送/配角',
  [EFFECT, OFFSET, LIFE, AnchorParam('投放位置', 7), BOUND, ...SYNC],
  (battle, [name, [x, y], life, place]) => {
    // The supporter owns the effect, so its skin, colour and facing are used instead of the
    // caster's.
    const owner = battle.Director.Supporter;
    if (owner) showEffect(battle, name, { owner, at: bone(owner, place), life, offset: { x, y } });
  },
);

export const Action_Effect2_Teleport_Go2Target = action(
  15012,
  '特效2/传送/目标',
  [EFFECT, OFFSET, LIFE, AnchorParam('投放位置', 6), BOUND, ...SYNC, INDEX, BoolParam('自动保持正向', false)],
  (battle, [name, [x, y], life, place]) => {
    const { Caster, Targets } = battle.Director;
    // The effect appears on each target, dead or alive, but takes its skin, colour and facing from
    // the caster.
    for (const target of Caster ? Targets : [])
      showEffect(battle, name, {
        owner: Caster!,
        at: bone(target, place),
        life,
        offset: { x, y },
        roles: BOTH,
      });
  },
);

export const Action_Effect2_Teleport_Go2Scene = action(
  15014,
  '特效2/传送/场景',
  [EFFECT, OFFSET, LIFE, SCENE, FACING],
  (battle, [name, [x, y], life, choice]) => {
    const owner = battle.Director.Caster;
    // An unknown choice is logged by `sceneAnchor` and shows nothing.
    const at = owner && sceneAnchor(battle, owner, choice);
    if (at) showEffect(battle, name, { owner, at, life, offset: { x, y }, roles: BOTH });
  },
);

// --- Flying effects

/** The angle in degrees from one point to another. */
function turnTowards({ x, y }: Point, to: Point): number {
  // Counted from the right, with y upwards: a point straight above gives 90, one straight to the
  // left 180.
  return (Math.atan2(to.y - y, to.x - x) * 180) / Math.PI;
}

/** Turns the effect in the direction in which it flies. */
export const Action_Effect3_Track_Caster2Target = action(
  18001,
  '特效3/飞行/主演到目标（带朝向）',
  [EFFECT, FROM, TO, LIFE, FLIGHT, CURVE, INDEX],
  (battle, [name, from, place, life, flight]) => {
    const { Caster: owner, Targets } = battle.Director;
    for (const target of Targets) {
      // Dead targets are skipped here.
      if (!owner || !target.isAlived) continue;
      // The angle between these two points already holds the direction. That is why the facing set
      // by `showEffect` is put back to 1 below: a mirrored effect turned by 180 degrees would
      // point the wrong way.
      const [at, to] = [bone(owner, from), bone(target, place)];
      for (const emiter of showEffect(battle, name, { owner, at, to, life, flight })) {
        emiter.SetForward(1);
        emiter.Rotate(turnTowards(at, to));
      }
    }
  },
);
