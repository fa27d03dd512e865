import { NucleusConnectConfig } from '../tables/cards.ts';
import { attributesOf } from './attributes.ts';
import type { Attributes } from './card.ts';

/** What the player's clones give to each card, by their shifts that have begun. */
export const cloneAttributes = (connects: readonly number[]): Attributes =>
  attributesOf(...connects.map((id) => NucleusConnectConfig.Get(id)));
