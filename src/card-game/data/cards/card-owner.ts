import { APP } from '../../ground/app.ts';
import type { CardSheet } from '../../rules/card.ts';
import type { Arms } from '../worn/arms.ts';
import type { CardPiece } from '../worn/equipment.ts';
import type { Exclusive } from '../worn/exclusives.ts';
import type { CardGem, FeatureGem } from '../worn/gems.ts';
import type { DNAImprint } from '../worn/imprints.ts';
import type { Card } from './card.ts';

interface Things<T> {
  Get(id: number): T | undefined;
}

/** The player to whom a card belongs: the bags that hold what it wears, and the team that adds to its attributes. */
export interface CardOwner {
  exclusives: Things<Exclusive>;
  imprints: Things<Pick<DNAImprint, 'id'>>;
  gems: Things<CardGem>;
  featureGems: Things<FeatureGem>;
  arms: Things<Arms>;
  equipmentOf(card: Card): CardPiece[];
  sheetOf(card: Card): CardSheet;
}

/** The player of this client. */
export const player: CardOwner = {
  get exclusives() {
    return APP.DATA.ExclusiveBag;
  },
  get imprints() {
    return APP.DATA.DNAImprintBag;
  },
  get gems() {
    return APP.DATA.CardGems;
  },
  get featureGems() {
    return APP.DATA.FeatureGemsBag;
  },
  get arms() {
    return APP.DATA.ArmsBag;
  },
  equipmentOf: (card) => APP.DATA.Team.equipmentOf(card),
  sheetOf: (card) => APP.DATA.Team.sheetOf(card),
};
