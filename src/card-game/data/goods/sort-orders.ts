import { ResTablesConfig } from '../../../config/res-tables-config.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { EquipmentConfig, ExclusiveConfig, GemFeatureConfig } from '../../tables/goods.ts';
import type { CardPiece } from '../worn/equipment.ts';
import type { Exclusive } from '../worn/exclusives.ts';
import type { CardGem, FeatureGem } from '../worn/gems.ts';
import { IsDebrisCanCompose } from './compose.ts';
import type { HeldItem } from './items.ts';

/** Compares by the first key that differs; lower values come first. `list.sort(by((a) => -a.level, (a) => a.id))` */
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

/** Rows without an `ordering` come last. */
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

/** Equipment that no card wears first, then the lowest rarity. */
export const EquBagSort = by<CardPiece>(
  isWorn,
  ({ cfg }) => cfg.Rare,
  (piece) => -ownerPlace(piece),
  ({ cfg }) => -placeOf(cfg),
  ({ level }) => level,
  ({ reformLevel }) => reformLevel,
  ({ cfg }) => -cfg.Part,
);

/** Character equipment of the live game: the highest grade first. */
export const EquipGradeSort = by<{ id: number }>(
  ({ id }) => -(ResTablesConfig.Ins.getTableByName('TableEquip')[id]?.grade ?? 0),
);

/** Worn equipment first. */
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

/** Card pieces: the lowest rarity first. */
export const CardPieceSort = by<HeldItem>(
  ({ cfg }) => cfg.Rare,
  ({ num }) => num,
  ({ id }) => id,
);

/** Sort value of pieces without a body part, such as those of cores. */
const NO_PART = 99;

/** Pieces of equipment and cores: those that can't be combined yet come first. */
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

/** Whether `a` comes before `b`. */
export const PatrolCard = (a: PatrolCard, b: PatrolCard): boolean =>
  by<PatrolCard>(
    ({ rare }) => -rare,
    ({ realRare }) => -realRare,
    ({ lv }) => -lv,
    ({ pieceNumber }) => (a.pieceNumber && b.pieceNumber ? -pieceNumber! : 0),
  )(a, b) < 0;
