import { Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { bondRows } from './bonds.ts';
import { gemRows } from './gems.ts';
import { item } from './ids.ts';

// Which goods can be broken down, and what cores and gems return: `src/card-game/rules/salvage.ts`.

const rarities = [Rarity.Plain, Rarity.Blue, Rarity.Purple, Rarity.Gold];

/** Goods for breaking down worn items, and for surplus pieces. */
export const salvageRows: CardRows = {
  DebrisComposeConfig: [{ ID: Major.Treasure, Rare: Rarity.Gold, NeedCount: 10 }],
  ItemRetrieveConfig: [Major.Treasure, Major.Exclusive, Major.HonorItem, Major.Equip].flatMap((ID) =>
    rarities.map((Rare) => ({ ID, Rare, character: 0, Item: [item.screw], Number: [Rare] })),
  ),
  ItemDecomposeConfig: [
    ...gemRows.GemConfig!.map(({ GemID, GemRare = 0 }) => ({
      ID: GemID,
      AcquiredItemID: [item.frosting],
      AcquiredItemCount: [(GemRare - 1) ** 2],
    })),
    ...gemRows.GemFeatureConfig!.map(({ ID, FeatureQuality = 1 }) => ({
      ID,
      AcquiredItemID: [item.frosting],
      AcquiredItemCount: [5 * FeatureQuality],
    })),
    ...[...bondRows.DNAImprintConfig!, ...bondRows.HonorItemConfig!].map(({ ID, Rare = 1 }) => ({
      ID,
      AcquiredItemID: [item.screw],
      AcquiredItemCount: [5 * Rare],
    })),
    ...[item.tulip, item.teddyBear, item.lollipop].map((ID) => ({
      ID,
      AcquiredItemID: [item.coin],
      AcquiredItemCount: [200],
    })),
  ],
};

/** Wearable items besides cores that stages drop, the plainest first. */
export const WEARABLE_DROPS = [
  72012, 72022, 72032, 72042, 73001, 71201, 72101, 73002, 71202, 72013, 72023, 73003, 72033, 72043, 71203,
  72102, 73004, 72014, 72024, 72034, 72044, 73005, 72103,
];
