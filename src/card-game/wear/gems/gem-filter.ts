import { by } from '../../data/goods/sort-orders.ts';
import type { CardGem } from '../../data/worn/gems.ts';
import { gemAttributes } from '../../rules/worn-attributes.ts';

export type GemOrder = 'level' | 'type' | 'quality';

/** A filter and an order for lists of gems. */
export interface GemFilter {
  /** Numbers of stars; empty for all. */
  stars: readonly number[];
  order?: GemOrder;
  isFalling: boolean;
  /** Attributes that a gem must have (true) or must not have (false). */
  attributes: Readonly<Record<number, boolean>>;
}

export const NO_FILTER: GemFilter = { stars: [], isFalling: false, attributes: {} };

const KEYS: Readonly<Record<GemOrder, (gem: CardGem) => number>> = {
  level: ({ level }) => level,
  type: ({ cfg }) => cfg.GemTile,
  quality: ({ cfg }) => cfg.GemQuality,
};

/** Whether some gems together have all wanted attributes and none of the unwanted. */
export function giveWanted(
  gems: Parameters<typeof gemAttributes>[0],
  attributes: GemFilter['attributes'],
): boolean {
  const given = gemAttributes(gems);
  return Object.entries(attributes).every(([id, isWanted]) => Boolean(given[Number(id)]) === isWanted);
}

export function filtered(
  gems: readonly CardGem[],
  { stars, order, isFalling, attributes }: GemFilter,
): CardGem[] {
  const found = gems.filter((gem) => {
    return (!stars.length || stars.includes(gem.cfg.GemQuality)) && giveWanted([gem.worn], attributes);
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
