import { HOUR } from '../../../core/time/calendar.ts';
import { battleLife } from '../../rules/camp.ts';
import { AbyssLayerConfig, AbyssMonsterConfig } from '../../tables/camp.ts';
import { APP } from '../../toolbox/index.ts';

/** One of those who live in the layer that is open now. */
export interface AbyssBoss {
  Config: AbyssMonsterConfig;
  isBig: boolean;
  full: number;
  /** Life. */
  left: number;
  isAlreadySuppress: boolean;
  /** At the very bottom the damage is told that he has taken, not the life that he has left. */
  isCounted: boolean;
}

/** Of a stage. */
const LAST_LAYER = 3;

/** In the order of their places; the last one is in charge. */
export function bossesHere(): AbyssBoss[] {
  const monster = APP.DATA.Abysm.AbysmNotifyBoss?.monster;
  if (!monster) return [];
  const ids = AbyssLayerConfig.Get(monster.stage, monster.layer)?.Monster ?? [];
  return ids.map((id) => {
    const Config = AbyssMonsterConfig.Get(id)!;
    const struck = monster.monsters.find(({ monsterid }) => monsterid === id);
    const left = struck?.lasthp.reduce((sum, { Value }) => sum + Value, 0);
    const full = Math.max(battleLife(Config.BattleID), left ?? 0);
    const isBig = id === ids.at(-1);
    return {
      ...{ Config, isBig, full, left: left ?? full },
      isAlreadySuppress: left !== undefined && left <= 0,
      isCounted: isBig && monster.layer === LAST_LAYER && left !== undefined,
    };
  });
}

/** Where it goes on from a layer; nothing below the last one. */
export const nextLayer = (
  stage: number,
  layer: number,
): readonly [stage: number, layer: number] | undefined =>
  (
    [
      [stage, layer + 1],
      [stage + 1, 1],
    ] as const
  ).find((place) => AbyssLayerConfig.Get(place[0], place[1]));

/** Seconds until the Monday on which everybody begins above again. */
export function untilRestart(now: Date, resetHour: number): number {
  const day = now.getDay();
  const hours = 24 * (8 - day) + resetHour - now.getHours();
  const left = HOUR * hours - 60 * now.getMinutes() - now.getSeconds();
  return left >= 604_800 ? left - 604_800 : left;
}
