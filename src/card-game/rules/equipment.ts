import { EquipmentLevelCostConfig } from '../tables/goods.ts';

// Strengthening equipment costs only coins: `EquipmentLevelCostConfig` in `content/card-game/tables/gear.ts`. There is
// no daily limit. At its highest level (`MaxLevel`) a piece must be refitted: `server/card-game/worn/equipment.ts`.
// Strengthening always succeeds. Equipment belongs to a place of the team, not to the card there.

/**
 * The coins that a piece needs from one level to a later one, by its row's `LevelCostQ`; undefined above the last
 * level.
 */
export function coinsBetween(curve: number, level: number, next = level + 1): number | undefined {
  const [now, then] = [level, next].map((at) => EquipmentLevelCostConfig.Get(curve, at)?.CoinCostTotal);
  return now === undefined || then === undefined ? undefined : then - now;
}

export interface GrowingPiece {
  level: number;
  /** Its highest level before it must be refitted. */
  maxLevel: number;
  curve: number;
}

/** Strengthens several pieces level by level, always the lowest first, until the coins run out. */
export function strengthenAll(
  pieces: readonly GrowingPiece[],
  coins: number,
): { total: number; steps: number; levels: number[] } {
  const levels = pieces.map(({ level }) => level);
  const highest = Math.max(...pieces.map(({ maxLevel }) => maxLevel));
  let [total, steps] = [0, 0];
  for (let level = Math.min(...levels); level < highest; level++) {
    for (const [i, { maxLevel, curve, level: own }] of pieces.entries()) {
      const cost = own <= level && level < maxLevel ? coinsBetween(curve, level) : undefined;
      if (cost === undefined) continue;
      if (total + cost > coins) return { total, steps, levels };
      total += cost;
      steps++;
      levels[i] = level + 1;
    }
  }
  return { total, steps, levels };
}
