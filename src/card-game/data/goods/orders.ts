import { ResTablesConfig } from '../../../config/ResTablesConfig.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { EquipmentConfig, ExclusiveConfig, GemFeatureConfig } from '../../tables/goods.ts';
import type { CardPiece } from '../worn/equipment.ts';
import type { Exclusive } from '../worn/exclusives.ts';
import type { CardGem, FeatureGem } from '../worn/gems.ts';
import { IsDebrisCanCompose } from './compose.ts';
import type { HeldItem } from './items.ts';

/** The first key that differs decides, the lower value first. */
export const by =
  <T>(...keys: ((one: T) => number)[]) =>
  (a: T, b: T): number => {
    for (const key of keys) {
      const difference = key(a) - key(b);
      if (difference) return difference;
    }
    return 0;
  };

interface Ordered {
  ordering: number;
}

/** What has no place of its own comes behind all others. */
const placeOf = (row?: Ordered | null) => row?.ordering || Number.MAX_SAFE_INTEGER;

export const GetConfigOrderingNum = (a: Ordered, b: Ordered): number => placeOf(a) - placeOf(b);

const ownerPlace = ({ ownerId }: { ownerId?: number }) =>
  ownerId === undefined ? 0 : placeOf(CharacterConfig.Get(ownerId));
const isWorn = ({ ownerId }: { ownerId?: number }) => Number(ownerId !== undefined);

export const ItemBagSort = by<HeldItem>(
  ({ cfg }) => -placeOf(cfg),
  ({ cfg }) => cfg.Rare,
  ({ id }) => -id,
);

export const ItemBagSortRare = (a: HeldItem, b: HeldItem): boolean =>
  by<HeldItem>(
    ({ cfg }) => -cfg.Rare,
    ({ id }) => id,
  )(a, b) < 0;

/** Free ones first, and of those the plainest. */
export const EquBagSort = by<CardPiece>(
  isWorn,
  ({ cfg }) => cfg.Rare,
  (piece) => -ownerPlace(piece),
  ({ cfg }) => -placeOf(cfg),
  ({ level }) => level,
  ({ reformLevel }) => reformLevel,
  ({ cfg }) => -cfg.Part,
);

/** Of the character's equipment in the live game: the highest grade first. */
export const EquipGradeSort = by<{ id: number }>(
  ({ id }) => -(ResTablesConfig.Ins.getTableByName('TableEquip')[id]?.grade ?? 0),
);

/** Worn ones first. */
export const EquDressSort = by<CardPiece>(
  (piece) => -isWorn(piece),
  ({ cfg }) => cfg.Rare,
  ({ cfg }) => cfg.character,
  ({ level }) => level,
  ({ reformLevel }) => reformLevel,
  ({ cfg }) => -cfg.Part,
  ({ cfg }) => -cfg.ID,
);

export const ExclusiveBagSort = by<Exclusive>(
  (core) => -isWorn(core),
  ({ cfg }) => -cfg.Rare,
  ownerPlace,
  ({ level }) => -level,
  ({ cfg }) => placeOf(cfg),
);

export const GemBagSort = by<CardGem>(
  ({ cfg }) => -cfg.GemQuality,
  ({ level }) => -level,
  ({ baseID }) => -baseID,
  ({ uniqueID }) => -uniqueID,
);

export const FeatureGemBagSort = by<FeatureGem>(
  ({ baseID }) => -(GemFeatureConfig.Get(baseID)?.FeatureQuality ?? 0),
  ({ baseID }) => -baseID,
  ({ uniqueID }) => -uniqueID,
);

/** Pieces of cards: the plainest first. */
export const CardPieceSort = by<HeldItem>(
  ({ cfg }) => cfg.Rare,
  ({ num }) => num,
  ({ id }) => id,
);

/** Pieces that have no part, such as those of cores. */
const NO_PART = 99;

/** Pieces of equipment and cores: those that can't be put together yet come first. */
export const EquipmentPieceSort = by<HeldItem>(
  ({ id }) => Number(IsDebrisCanCompose(id)),
  ({ cfg }) => cfg.Rare,
  ({ num }) => num,
  ({ cfg }) => -(EquipmentConfig.Get(cfg.ItemEffect)?.Part ?? NO_PART),
  ({ cfg }) => -placeOf(EquipmentConfig.Get(cfg.ItemEffect) ?? ExclusiveConfig.Get(cfg.ItemEffect)),
);

interface PatrolCard {
  rare: number;
  realRare: number;
  lv: number;
  pieceNumber?: number;
}

/** Whether the first stands before the second. */
export const PatrolCard = (a: PatrolCard, b: PatrolCard): boolean =>
  by<PatrolCard>(
    ({ rare }) => -rare,
    ({ realRare }) => -realRare,
    ({ lv }) => -lv,
    ({ pieceNumber }) => (a.pieceNumber && b.pieceNumber ? -pieceNumber! : 0),
  )(a, b) < 0;
