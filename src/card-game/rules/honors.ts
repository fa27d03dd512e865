import { CharacterConfig, HonorItemConfig, HonorStarConfig } from '../tables/cards.ts';
import { attributesOf } from './attributes.ts';
import type { Attributes, GrownCard } from './card.ts';

// Honour levels: certificates, price and player's level for each are `HonorStarConfig` and `HonorItemConfig` in
// `content/card-game/tables/bonds.ts`; `server/card-game/honors.ts` checks them. There is no daily limit.

type HonorRow = InstanceType<typeof HonorStarConfig>;

/** The row of a card's honour level; undefined after the last one. */
export const honorRow = (card: number, level: number): HonorRow | undefined =>
  HonorStarConfig.Get(CharacterConfig.Get(card)?.HonorQ ?? 0, level) ?? undefined;

/** Attributes of the honour level, and of the certificates that the card already has for the next one. */
export const honorAttributes = ({ id, honor }: GrownCard): Attributes =>
  honor
    ? attributesOf(honorRow(id, honor.level), ...honor.items.map((item) => HonorItemConfig.Get(item)))
    : attributesOf();
