/*
 * Runs the character helper and two rule modules against small tables of made-up cards, items and
 * costs. Importing `helper-character.ts` for its side effect is what registers
 * `APP.Helper.CharacterHelper`, through which the food, passive and bond tests go; the heart tests
 * call the rule functions directly. The tables are filled before each test and torn down after it
 * by the function that `beginRecords` returns.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SystemConfig } from '../../../../config/legacy/system-config.ts';
import { APP } from '../../../ground/app.ts';
import { itemCounts } from '../../../rules/feeding.ts';
import { heartStep, isHeartMet } from '../../../rules/hearts.ts';
import { GirlFlowType as Asks } from '../../../tables/enums/cards.ts';
import { ItemIDEnum } from '../../../tables/enums/items.ts';
import { beginRecords, cardRecord } from '../../testing.ts';
import './helper-character.ts';

const [BREAD, HONEY] = [101, 104];
const levels = Array.from({ length: 30 }, (_, i) => ({ ID: 4, Level: i + 1, NeedExp: 100 }));
/**
 * With no awakening a card stops at level 10, with one at level 20. The `ID` of 4 here and in
 * `levels` matches the `Rarity` of both test cards.
 */
const awakening = [0, 1].map((Level) => ({ ID: 4, Level, MaxLevel: 10 * (Level + 1) }));

let end = () => {};
beforeEach(() => {
  end = beginRecords({
    CharacterConfig: [
      { ID: 1, Rarity: 4, Chip: 11, Exclusive: 5, ActivableFetters: [7], ordering: 1 },
      { ID: 2, Rarity: 4, Chip: 12, ordering: 2 },
    ],
    CharactorLevelCostConfig: levels,
    CharacterAwakeCostConfig: awakening,
    ActivableFetterConfig: [{ ID: 7, Targets: [1, 2] }],
    ItemConfig: [
      { ID: BREAD, ItemEffect: 100 },
      { ID: HONEY, ItemEffect: 1000 },
    ],
    HeartLevelConfig: [
      { Entry: 1, HeartLevel: 0, IsRare: 0, CostItems: [121, ItemIDEnum.Same_Card], CostItemCnts: [12, 3] },
    ],
    ExchangeScaleConfig: [{ ItemID: 121, Scale: [1, 1, 5] }],
  });
  // The spread keeps the parameters that are already set, and the cast lets this partial set pass
  // the type check.
  SystemConfig.data = {
    ...SystemConfig.data,
    ExpLevelLimit: [30],
    UpCardLvItems: [BREAD, HONEY],
    RareUpGirlAwakeValuesForEach: [3, 6, 9],
  } as never;
});
// The arrow function reads `end` when the test is over. Passing `end` itself would register the
// empty function that it holds at load time.
afterEach(() => end());

const hold = (counts: Record<number, number>) =>
  vi.spyOn(APP.DATA.ItemBag, 'GetCount').mockImplementation((id) => counts[id] ?? 0);

test('food is used up in its order, up to the level that the card can reach', () => {
  const food = [
    { id: BREAD, worth: 100, held: 3 },
    { id: HONEY, worth: 1000, held: 5 },
  ];
  // 1250 takes all three breads for 300, and the 950 left round up to one honey. For 200 the list
  // ends at the last kind that is used, so honey has no entry.
  expect([itemCounts(1250, food), itemCounts(0, food), itemCounts(200, food)]).toEqual([[3, 1], [0, 0], [2]]);

  hold({ [BREAD]: 3, [HONEY]: 1 });
  APP.DATA.CardBag.SetData([cardRecord(1, { level: 8, exp: 40 }), cardRecord(2, { level: 10 })]);
  const { CharacterHelper } = APP.Helper;
  // Two levels are left, and 40 of the first have been eaten
  expect(CharacterHelper.OnBatchCardLevelChange(APP.DATA.CardBag.Get(1)!, 5)).toEqual([2, [2]]);
  // The second card already stands at its cap of 10, so none of the five wanted levels is granted
  // and every food gets a zero.
  expect(CharacterHelper.OnBatchCardLevelChange(APP.DATA.CardBag.Get(2)!, 5)).toEqual([0, [0, 0]]);
});

// Places 2, 5 and 9 fall under the bounds 3, 6 and 9 from the setup, hence the middle numbers 0, 1
// and 2. Place 10 lies past the last bound, so it isn't found.
test.each([
  [2, 1, [true, 0, true]],
  [5, 1, [true, 1, true]],
  [9, 1, [false, 2, true]],
  [10, 0, [true, 0, false]],
])('the passive at place %i after %i raisings', (place, times, found) => {
  expect(APP.Helper.CharacterHelper.AddtivePassive(place, times)).toEqual(found);
});

test('a bond waits until all its cards are there, and ends with its activation', () => {
  const { CharacterHelper } = APP.Helper;
  // Reads the card bag anew at each call, so each result has to be taken before the next
  // `SetData`.
  const can = () => CharacterHelper.CanActiveFetter(1);
  APP.DATA.CardBag.SetData([cardRecord(1)]);
  const alone = can();
  APP.DATA.CardBag.SetData([cardRecord(1), cardRecord(2)]);
  const together = can();
  APP.DATA.CardBag.SetData([cardRecord(1, { fetters: [7] }), cardRecord(2)]);
  expect([alone, together, can()]).toEqual([false, true, false]);
});

test('pieces stand in for what a heart lacks, five to one', () => {
  // The same count is returned for every item asked about. So 8 covers the three cards but not the
  // twelve of item 121, while 1 leaves two cards to be substituted.
  const step = (held: number) => heartStep(1, 0, 0, () => held);
  expect(step(12)).toMatchObject({ pieces: 3, substitutes: 0, hasOthers: true });
  expect(step(1)).toMatchObject({ pieces: 3, substitutes: 2, hasOthers: false });
  expect(step(8)).toMatchObject({ substitutes: 0, hasOthers: false });
});

test('a heart asks for the very core of its card', () => {
  const card = (id: number, level: number) => ({
    id: 1,
    talent: 0,
    love: 0,
    hearts: [],
    exclusive: { id, level },
  });
  const meets = (id: number, level: number) => isHeartMet(card(id, level), Asks.ExclusiveNum, 5, 0);
  // Core 5 is the `Exclusive` of card 1. Level 4 falls short of the 5 asked for, and core 6 fails
  // in spite of its level 9.
  expect([meets(5, 5), meets(5, 4), meets(6, 9)]).toEqual([true, false, false]);
});
