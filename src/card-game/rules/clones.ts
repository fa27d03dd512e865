import { NucleusConnectConfig } from '../tables/cards.ts';
import { attributesOf } from './attributes.ts';
import type { Attributes } from './card.ts';

// The sets are rows of `NucleusConnectConfig` in `content/card-game/tables/social.ts`. A set needs all its clones,
// costs nothing, and stays active (`server/card-game/clones.ts`).

/** The attributes that every card gets from the player's active sets of clones. */
export const cloneAttributes = (connects: readonly number[]): Attributes =>
  attributesOf(...connects.map((id) => NucleusConnectConfig.Get(id)));
