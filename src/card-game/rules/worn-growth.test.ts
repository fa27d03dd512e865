/*
 * Checks the growth of gear against small tables: levels bought with coins, the caps of cores,
 * what salvage returns, and the experience and slots of gems. The tables are filled again before
 * each test, and the expected numbers follow from these few rows, so changing a row can move
 * several results.
 */
import { beforeEach, expect, test } from 'vitest';
import { fillCardTables } from '../tables/fill.ts';
import { coreCap } from './cores.ts';
import { strengthenAll } from './equipment.ts';
import { experienceAsFood, experienceItemsIn, experienceLeft, feedGem, slotOpening } from './gems.ts';
import { mergeAmounts } from './goods.ts';
import { salvageCore } from './salvage.ts';

const [SCREW, COPY, SUGAR] = [122, 98, 72201];

beforeEach(() =>
  fillCardTables({
    parameters: {
      GirlWeaponGetRed: [30],
      ExclusiveLevelLimit: [3, 15, 4, 20],
      ExclusiveLevelLimitNomeet: [3, 10, 4, 12],
      GemLevelUpperDecay: [800],
      GemLevelResolveDecay: [500],
      GemExpItem: [SUGAR],
      GemBaseOpenExCond: [3, 6, 9, 12],
      GemBaseOpenCond: [1, 2, 0, 1, 4, 0, 1, 6, 0, 1, 8, 0],
      GemSpecialOpenExCond: [15],
      GemSpecialOpenCond: [1, 10, 0],
    },
    // Each level costs ten coins more
    EquipmentLevelCostConfig: Array.from({ length: 10 }, (_, i) => ({
      Rare: 1,
      Level: i + 1,
      CoinCostTotal: 10 * i,
    })),
    ExclusiveConfig: [
      { ID: 1, CharactorID: 7, Rare: 4, IsRareUp: 1 },
      { ID: 2, Rare: 4, IsRareUp: 1 },
      { ID: 3, CharactorID: 7, Rare: 3 },
    ],
    ExclusiveCostConfig: [
      { ID: 4, Level: 0, NeedItems: [SCREW], NeedCnts: [5] },
      { ID: 4, Level: 1, NeedItems: [SCREW, COPY], NeedCnts: [6, 1] },
    ],
    ItemDecomposeConfig: [{ ID: 1, AcquiredItemID: [SCREW], AcquiredItemCount: [80] }],
    ItemConfig: [{ ID: SUGAR, ItemEffect: 30 }],
    GemConfig: [{ GemID: 5, LevelCostQ: 1, Exp: 20 }],
    GemLevelCostConfig: [
      { LevelCost: 1, Level: 1, ExpCost: 100 },
      { LevelCost: 1, Level: 2, ExpCost: 200 },
      { LevelCost: 1, Level: 3, ExpCost: 0 },
    ],
  }),
);

test.each([
  ['all to the end', [3, 5, 5, 5], 10_000, 220, [10, 10, 10, 10]],
  ['as far as the coins last', [3, 5, 5, 5], 50, 50, [6, 6, 6, 5]],
  ['exactly the first step', [3, 5, 5, 5], 10, 10, [4, 5, 5, 5]],
  ['not even that', [3, 5, 5, 5], 9, 0, [3, 5, 5, 5]],
])('pieces grow from the lowest on: %s', (_, levels, coins, total, reached) => {
  const pieces = levels.map((level) => ({ level, maxLevel: 10, curve: 1 }));
  // With 50 coins there are five steps of 10: two lift the 3 to 5, then three pieces go from 5 to
  // 6.
  expect(strengthenAll(pieces, coins)).toEqual({ total, steps: total / 10, levels: reached });
});

test('a core grows as far as its rarity lets it, and on if it can turn red', () => {
  const caps = (canTurnRed: boolean) => [1, 2, 3].map((id) => coreCap(id, canTurnRed));
  // By rarity the caps are 12 and 10, or 20 and 15 if the core's card can turn red. Core 1 alone
  // gets 30: core 2 has no `CharactorID`, core 3 no `IsRareUp`.
  expect([caps(false), caps(true)]).toEqual([
    [12, 12, 10],
    [30, 20, 15],
  ]);
});

test('a core gives back what it has eaten, and the copies in it as often as they are worth', () => {
  const returns = [0, 1, 2].map((level) => mergeAmounts(salvageCore(1, level)));
  // The core itself gives 80 and its first level 5. The second adds 6 and a copy, which counts as
  // another 80: 85 + 6 + 80 = 171.
  expect(returns).toEqual([[[SCREW, 80]], [[SCREW, 85]], [[SCREW, 171]]]);
});

test('a gem takes the levels that its food pays for, and loses what is too much', () => {
  const gem = { baseID: 5, level: 2, exp: 50 };
  // Level 2 costs 200, of which 50 are there, so 150 finish it. Level 3 costs 0 and is the last:
  // the rest of 999 is lost.
  expect([feedGem(gem, 149), feedGem(gem, 150), feedGem(gem, 999)]).toEqual([
    { level: 2, exp: 199 },
    { level: 3, exp: 0 },
    { level: 3, exp: 0 },
  ]);
  // As food the gem counts its own 20 and 800 thousandths of the 150 spent on it: 20 + 120 = 140.
  // At 500 thousandths it holds less than three items of 30, and only whole ones count.
  expect([experienceLeft(gem), experienceAsFood(gem), experienceItemsIn(gem)]).toEqual([
    150,
    140,
    [[SUGAR, 2]],
  ]);
});

test('each slot for gems has its own level and condition', () => {
  // The conditions lie in one flat list, three numbers to a slot, so slot 3 begins at index 9.
  // Without an index, the special slot's settings apply.
  expect([slotOpening(0), slotOpening(3), slotOpening()]).toEqual([
    { level: 3, condition: [1, 2, 0] },
    { level: 12, condition: [1, 8, 0] },
    { level: 15, condition: [1, 10, 0] },
  ]);
});
