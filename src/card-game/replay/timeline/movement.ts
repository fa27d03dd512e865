import type { Point } from '../../../engine/node/matrix.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { Actor } from '../stage/actor.ts';
import { action } from './action.ts';
import {
  BoolParam,
  CurveParam,
  DoubleParam,
  EnumParam,
  INDEX,
  StringParam,
  type Vector,
  Vector3Param,
} from './params.ts';

export const MODE = EnumParam('运动模式', '线性', '传送');
export const ANCHOR = EnumParam('锚点选择', '敌方阵中', '己方阵中', '场地中央');
export const FACE = BoolParam('是否朝向目标运动');
export const SECONDS = DoubleParam('运动时间', 1);
export const CURVE = CurveParam();
export const AHEAD = Vector3Param('目标前方偏移');
export const NAME = StringParam('动画名字', 'idle');
export const LOOP = BoolParam('是否循环');
export const ONCE = { ...LOOP, value: false };

// --- Targets

/** The first target of the other camp, or else the first target. */
export function enemyOf({ Director: { Targets } }: BattleHandler, actor: Actor): Actor | undefined {
  return Targets.find(({ Camp }) => Camp !== actor.Camp) ?? Targets[0];
}

const otherCamp = ({ Camp }: Actor) => (Camp === 1 ? 2 : 1);

/** A point by the value of `ANCHOR`; 4 is the fighter's own place. */
export function anchorBy(
  { Arena: { Formation } }: BattleHandler,
  actor: Actor,
  choice: number,
): Point | null {
  if (choice === 1) return Formation.Center(otherCamp(actor));
  if (choice === 2) return Formation.Center(actor.Camp);
  if (choice === 3) return Formation.Search(0, 1);
  if (choice === 4) return actor.anchor;
  console.error(`未定义锚点 -> ${choice}`);
  return null;
}

/**
 * Moves a point by an offset. Its x points to the enemy, as given by `right`, its y up, and its z to the side with
 * more room: to the right from the middle of the field, and otherwise towards the middle.
 */
export const ahead = ({ x, y }: Point, right: Point, [forward, up, aside]: Vector): Point => ({
  x: x + right.x * forward + (x > 0 ? -aside : aside),
  y: y + right.y * forward + up,
});

/** Large fighters need more distance, above all forwards: their neighbours leave little room beside them. */
const scaled = ([forward, up, aside]: Vector, { growth }: Actor): Vector => [
  forward * growth ** 3,
  up * growth,
  aside * growth,
];

export function go(actor: Actor, mode: number, to: Point | null, seconds: number, face: boolean): void {
  if (!to) return;
  if (mode === 1) actor.ActorBehavior.Move(to, seconds, face);
  else if (mode === 2) actor.ActorBehavior.Mover.Teleport(to, face);
  else console.error(`未定义的运动类型 -> ${mode}`);
}

// --- Actions for the caster and for the supporter

export type Who = (battle: BattleHandler) => Actor | null;
export const caster: Who = ({ Director }) => Director.Caster;
export const supporter: Who = ({ Director }) => Director.Supporter;

const toPosition = (id: number, path: string, who: Who) =>
  action(
    id,
    path,
    [MODE, ANCHOR, FACE, SECONDS, CURVE, AHEAD],
    (battle, [mode, choice, face, seconds, , offset]) => {
      const actor = who(battle);
      const anchor = actor && anchorBy(battle, actor, choice);
      if (anchor) go(actor, mode, ahead(anchor, actor.Front, scaled(offset, actor)), seconds, face);
    },
  );

export const toTarget = (id: number, path: string, who: Who) =>
  action(id, path, [MODE, FACE, SECONDS, CURVE, AHEAD, INDEX], (battle, [mode, face, seconds, , offset]) => {
    const actor = who(battle);
    const target = actor && enemyOf(battle, actor);
    if (!target) return;
    const to = ahead(target.anchor, target.Front, scaled(offset, actor));
    go(actor, mode, to, seconds, face);
    actor.ActorBehavior.Mover.Forward({ x: target.anchor.x - to.x, y: 0 });
  });

const back = (id: number, path: string, who: Who) =>
  action(id, path, [MODE, FACE, SECONDS, CURVE], (battle, [mode, face, seconds]) => {
    const actor = who(battle);
    if (actor) go(actor, mode, actor.anchor, seconds, face);
  });

const anime = (id: number, path: string, who: Who) =>
  action(id, path, [NAME, ONCE], (battle, [name, loop]) => who(battle)?.ActorBehavior.Action(name, loop));

export const Action_Caster_Anime = anime(11001, '角色/主演/播放动画', caster);
export const Action_Caster_Go2Primary = toTarget(11003, '角色/主演/走到目标前方', caster);
export const Action_Caster_Go2Position = toPosition(11005, '角色/主演/走到位置', caster);
export const Action_Caster_Go2Back = back(11007, '角色/主演/回到原位', caster);
export const Action_Supporter_Anime = anime(14001, '角色/配角/播放动画', supporter);
export const Action_Supporter_Go2Position = toPosition(14002, '角色/配角/走到位置', supporter);
export const Action_Supporter_Go2Back = back(14003, '角色/配角/回到原位', supporter);

// --- Actions for all fighters

export const Action_AllActors_Go2Back = action(
  10002,
  '角色/全体/回到原位',
  [SECONDS, CURVE],
  ({ Director }, [seconds]) => {
    for (const actor of Director.GetAllActors()) go(actor, 1, actor.anchor, seconds, true);
  },
);
