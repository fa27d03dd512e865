/*
 * Registers timeline actions that move fighters to rows, columns and anchors, put them on standby,
 * or animate them all. Small factories build the same action for the caster and for the supporter,
 * which differ only in how the fighter is looked up. Points come from the formation, are shifted
 * by `ahead` and end in `go`; where no fighter or point is found, nothing moves.
 */
import type { Point } from '../../../engine/node/matrix.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { Actor } from '../stage/actor.ts';
import { action } from './action.ts';
import {
  AHEAD,
  ANCHOR,
  ahead,
  anchorBy,
  CURVE,
  caster,
  enemyOf,
  FACE,
  go,
  LOOP,
  MODE,
  NAME,
  ONCE,
  SECONDS,
  supporter,
  toTarget,
  type Who,
} from './movement.ts';
import { EnumParam, Vector3Param } from './params.ts';

const ROW_OR_COLUMN = EnumParam('功能索引（对应配置表的功能）', '目标行', '目标列');

/** The middle of an enemy's row (1) or column (2). */
export function lineOf(
  { Arena: { Formation } }: BattleHandler,
  { Camp, Pos }: Actor,
  choice: number,
): Point | null {
  // Positions count from 1 but the formation from 0, so a fighter at 3 is looked up as 2.
  if (choice === 1) return Formation.RowCenterPos(Camp, Pos - 1);
  return choice === 2 ? Formation.ColumnCenterPos(Camp, Pos - 1) : null;
}

const toLine = (id: number, path: string, who: Who) =>
  action(id, path, [MODE, SECONDS, CURVE, AHEAD, ROW_OR_COLUMN], (battle, [, seconds, , offset, choice]) => {
    const actor = who(battle);
    // Falls back to the first target if none is of the other camp, so the line can also lie on the
    // fighter's own side.
    const target = actor && enemyOf(battle, actor);
    const point = target && lineOf(battle, target, choice);
    // The mode parameter is ignored: 1 makes it a timed move. The offset isn't scaled by the
    // fighter's growth as it is in `toTarget`.
    if (point) go(actor, 1, ahead(point, target.Front, offset), seconds, false);
  });

const standby = (id: number, path: string, who: Who) =>
  action(id, path, [NAME, LOOP], (battle, [name, loop]) => {
    const behavior = who(battle)?.ActorBehavior;
    behavior?.Action(name, loop);
    // A direction of 0 makes the fighter face right and shows the figure unmirrored, whichever way
    // it was last turned.
    behavior?.Mover.Forward({ x: 0, y: 0 });
  });

export const Action_Caster_Standby = standby(11004, '角色/主演/待命', caster);
export const Action_Supporter_Standby = standby(14004, '角色/配角/待命', supporter);
export const Action_Supporter_Go2Target = toTarget(50004, '角色/配角/走到目标前方', supporter);
export const Action_Caster_Go2RowOrColumn = toLine(50005, '角色/主演/走到目标行列中心', caster);
export const Action_Supporter_Go2RowOrColumn = toLine(50006, '角色/配角/走到目标行列中心', supporter);

/** Moves a pet from where it stands; the start position of the parameters is ignored. */
export const Action_Pet_Move2Target = action(
  50007,
  '角色/宠物/自定义起点到目标位置',
  [MODE, FACE, SECONDS, CURVE, ANCHOR, Vector3Param('自定义起点偏移'), ANCHOR, AHEAD],
  (battle, [mode, face, seconds, , , , choice, offset]) => {
    // The fighter moved is the caster.
    const { Caster } = battle.Director;
    const anchor = Caster && anchorBy(battle, Caster, choice);
    // `choice` is the second of the two anchors, the destination. The offset runs along the
    // caster's own front, not a target's.
    if (anchor) go(Caster, mode, ahead(anchor, Caster.Front, offset), seconds, face);
  },
);

export const Action_AllActors_Anime = action(
  10001,
  '角色/全体/播放动画',
  [NAME, ONCE],
  ({ Director }, [name, loop]) => {
    // Dead fighters are left out, so that they don't get up to play the animation.
    for (const { ActorBehavior, isAlived } of Director.GetAllActors())
      if (isAlived) ActorBehavior.Action(name, loop);
  },
);

/** Does nothing: it only marks a moment of the timeline. */
export const Action_AllActors_Standby = action(10003, '角色/全体/待命', [NAME, ONCE]);
