import { by } from '../../data/goods/orders.ts';
import type { CardGem } from '../../data/worn/gems.ts';
import { gemAttributes } from '../../rules/worn.ts';

export type GemOrder = 'level' | 'type' | 'quality';

/** Which gems a player wants to see, and in what order. */
export interface GemFilter {
  /** By stars; none for all. */
  stars: readonly number[];
  order?: GemOrder;
  isFalling: boolean;
  /** Attributes that a gem must have, or must not. */
  attributes: Readonly<Record<number, boolean>>;
}

export const NO_FILTER: GemFilter = { stars: [], isFalling: false, attributes: {} };

const KEYS: Readonly<Record<GemOrder, (gem: CardGem) => number>> = {
  level: ({ level }) => level,
  type: ({ cfg }) => cfg.GemTile,
  quality: ({ cfg }) => cfg.GemQuality,
};

export function filtered(
  gems: readonly CardGem[],
  { stars, order, isFalling, attributes }: GemFilter,
): CardGem[] {
  const found = gems.filter((gem) => {
    if (stars.length && !stars.includes(gem.cfg.GemQuality)) return false;
    const given = gemAttributes([gem.worn]);
    return Object.entries(attributes).every(([id, isWanted]) => Boolean(given[Number(id)]) === isWanted);
  });
  if (!order) return found;
  const key = KEYS[order];
  return found.sort(
    by(
      (gem) => (isFalling ? -key(gem) : key(gem)),
      ({ baseID }) => baseID,
    ),
  );
}
