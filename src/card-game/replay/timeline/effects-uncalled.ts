/*
 * Registers timeline actions that place effects on a row or column, fly them from the caster, or
 * move effects that are already shown. The first two groups work out points from the caster, the
 * targets and the formation, and hand them to `showEffect`. The last group looks up emitters in
 * the director's `DicEffectRecord` and launches them again, so an earlier action must have stored
 * them under the same number. An action without a caster, or without the point it needs, does
 * nothing.
 */
import type { Point } from '../../../engine/node/matrix.ts';
import type { BattleHandler } from '../director/battle-handler.ts';
import type { Actor } from '../stage/actor.ts';
import { action } from './action.ts';
import {
  BOTH,
  bone,
  CURVE,
  EFFECT,
  FACING,
  FLIGHT,
  FROM,
  LIFE,
  SCENE,
  sceneAnchor,
  showEffect,
  TO,
} from './effects.ts';
import { enemyOf } from './movement.ts';
import { lineOf } from './movement-uncalled.ts';
import { DoubleParam, INDEX } from './params.ts';

const ACROSS = DoubleParam('水平偏移');
const UP = DoubleParam('垂直偏移');
const RECORD = DoubleParam('特效记录ID');

/**
 * Shifts a point sideways in the direction the fighter faces, so one timeline serves both sides:
 * 30 across from x = 100 gives 130 when facing right and 70 when facing left. The vertical shift
 * is never mirrored.
 */
const moved = ({ x, y }: Point, across: number, up: number, { ActorBehavior }: Actor): Point => ({
  x: x + across * ActorBehavior.Mover.facing,
  y: y + up,
});

/**
 * `choice` is fixed for each action and goes to `lineOf`: 1 is the target's row, 2 its column. The
 * index parameter is ignored.
 */
const placedOnLine = (id: number, path: string, choice: number) =>
  action(id, path, [EFFECT, ACROSS, UP, LIFE, INDEX], (battle, [name, across, up, life]) => {
    const owner = battle.Director.Caster;
    const target = owner && enemyOf(battle, owner);
    const line = target && lineOf(battle, target, choice);
    // The shift follows the caster's facing, not the target's, and the skins of both the caster
    // and the supporter may replace the effect.
    if (line) showEffect(battle, name, { owner, at: moved(line, across, up, owner), life, roles: BOTH });
  });
export const Action_Effect2_Teleport_Caster2TargetRow = placedOnLine(15009, '特效2/传送/目标行', 1);
export const Action_Effect2_Teleport_Caster2TargetColumn = placedOnLine(15010, '特效2/传送/目标列', 2);

/**
 * Values are matched to parameters by position, so actions that append to this list read theirs
 * from the eighth on. The effect name has to stay first, because `AC2VFXRELOAD` finds the effects
 * to load by that place.
 */
const flying = [EFFECT, FROM, ACROSS, UP, LIFE, FLIGHT, CURVE] as const;

export const Action_Effect2_Track_Caster2Target = action(
  15013,
  '特效2/飞行/主演到目标',
  [EFFECT, FROM, TO, ACROSS, UP, LIFE, FLIGHT, CURVE, INDEX],
  (battle, [name, from, to, x, y, life, flight]) => {
    const { Caster: owner, Targets } = battle.Director;
    // Each target gets its own effect. The shift is passed on as an offset and so isn't mirrored
    // here by the caster's facing, unlike in the actions that use `moved`.
    for (const target of owner ? Targets : [])
      showEffect(battle, name, {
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
    // There is no line when there is no caster or no target, or when the formation gives no point.
    if (!line) return;
    showEffect(battle, name, {
      owner,
      at: bone(owner, from),
      to: moved(line, across, up, owner),
      life,
      flight,
    });
  });
export const Action_Effect2_Track_Caster2TargetRow = flyingToLine(15016, '特效2/飞行/主演到目标行', 1);
export const Action_Effect2_Track_Caster2TargetColumn = flyingToLine(15017, '特效2/飞行/主演到目标列', 2);

export const Action_Effect2_Track_Go2Scene = action(
  15018,
  '特效2/飞行/主演到场景',
  [...flying, SCENE],
  (battle, [name, from, across, up, life, flight, , choice]) => {
    // The curve is skipped when the values are unpacked; `choice` is the scene anchor after it.
    const owner = battle.Director.Caster;
    const to = owner && sceneAnchor(battle, owner, choice);
    if (to)
      showEffect(battle, name, {
        owner,
        at: bone(owner, from),
        to: moved(to, across, up, owner),
        life,
        flight,
      });
  },
);

// --- Moving effects that are already shown

function moveEffects(
  battle: BattleHandler,
  record: number,
  to: Point | null | undefined,
  flight?: number,
): void {
  // An unknown record or a missing point gives an empty list, so nothing moves.
  for (const emiter of (to && battle.Director.DicEffectRecord.get(record)) || []) {
    // Has to be set before the launch that uses it. Without a given time, an emitter keeps the one
    // it had.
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
    // No flight time is passed, so each emitter keeps its own.
    moveEffects(battle, record, to && moved(to, across, up, owner));
  },
);

export const Action_EffectMove_Go2Target = action(
  17003,
  '特效移动/移动到目标',
  [RECORD, ACROSS, UP, FLIGHT, CURVE, FACING],
  (battle, [record, across, up, flight]) => {
    const { Caster, Targets } = battle.Director;
    // Only the first target counts, whatever its camp, and the point is at its feet.
    const to = Caster && Targets[0] && moved(Targets[0].Bone('脚底'), across, up, Caster);
    moveEffects(battle, record, to, flight);
  },
);

/**
 * Flies recorded effects from the first target's feet to the caster's.
 */
export const Action_EffectMove_GoBack = action(
  17004,
  '特效移动/返回原位',
  [RECORD, ACROSS, UP, FLIGHT, CURVE, FACING],
  (battle, [record, across, up, flight]) => {
    const { Caster, Targets, DicEffectRecord } = battle.Director;
    if (!Caster || !Targets[0]) return;
    const { x, y } = Targets[0].Bone('脚底');
    // Puts the effects at the target first, so that the flight back starts there and not where
    // they were last.
    for (const { node } of DicEffectRecord.get(record) ?? []) node.setPosition(x, y);
    const own = Caster.Bone('脚底');
    // The shift is added as it is, without regard to the caster's facing.
    moveEffects(battle, record, { x: own.x + across, y: own.y + up }, flight);
  },
);
