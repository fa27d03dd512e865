import { HOUR } from '../../../core/time/calendar.ts';
import { battleLife } from '../../rules/camp.ts';
import { AbyssLayerConfig, AbyssMonsterConfig } from '../../tables/camp.ts';
import { APP } from '../../toolbox/index.ts';

/** A boss in the present layer of the abyss. */
export interface AbyssBoss {
  Config: AbyssMonsterConfig;
  isBig: boolean;
  full: number;
  /** Remaining health. */
  left: number;
  isAlreadySuppress: boolean;
  /** The view shows the damage taken instead of the remaining health, as for the main boss of the last layer. */
  showsDamage: boolean;
}

/** Layers in each stage. */
const LAST_LAYER = 3;

/** The bosses of the present layer, in the order of their places; the main boss is the last. */
export function currentBosses(): AbyssBoss[] {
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
      showsDamage: isBig && monster.layer === LAST_LAYER && left !== undefined,
    };
  });
}

/** The layer after this one, in the next stage if need be; undefined after the last. */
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

/** Seconds until the abyss restarts: each Monday at `resetHour`. */
export function untilRestart(now: Date, resetHour: number): number {
  const day = now.getDay();
  const hours = 24 * (8 - day) + resetHour - now.getHours();
  const left = HOUR * hours - 60 * now.getMinutes() - now.getSeconds();
  return left >= 604_800 ? left - 604_800 : left;
}
