/*
 * Checks the red points for gifts and for stories with three cards and two gifts. Before each test
 * the tables are set up and the card bag is filled; the test then fakes the item counts with
 * `hold` and reads the results through `APP.DATA`. Importing `love.ts` for its side effect
 * registers the two records under test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../ground/app.ts';
import { beginRecords, cardRecord } from '../testing.ts';
import './love.ts';

const [TULIP, BEAR] = [131, 132];
const [FIRST, SECOND, FULL] = [1, 2, 3];

let end = () => {};
beforeEach(() => {
  end = beginRecords({
    CharacterConfig: [FIRST, SECOND, FULL].map((ID) => ({ ID, Rarity: 4 })),
    ItemConfig: [TULIP, BEAR].map((ID) => ({ ID, MinorType: 7001 })),
    GirlGiftConfig: [
      { GiftID: TULIP, FondGirl: [FIRST, SECOND, FULL] },
      { GiftID: BEAR, FondGirl: [FIRST] },
    ],
    GirlLoveLevelConfig: [
      { ID: 1, Rarity: 4, Level: 1, NeedExp: 10 },
      { ID: 2, Rarity: 4, Level: 2 },
    ],
    GirlLoveUnlockConfig: [{ ID: FIRST, Index: 1, ItemID: TULIP, ItemCnt: 3, UnlockLevel: 1 }],
  });
  // FULL already has the last level of the table, so no gift can raise its love.
  APP.DATA.CardBag.SetData([
    cardRecord(FIRST, { lovelevel: 1 }),
    cardRecord(SECOND, { lovelevel: 1 }),
    cardRecord(FULL, { lovelevel: 2 }),
  ]);
});
afterEach(() => end());

/**
 * A second call replaces all counts; an item that isn't listed counts as 0.
 */
const hold = (counts: Record<number, number>) =>
  vi.spyOn(APP.DATA.ItemBag, 'GetCount').mockImplementation((id) => counts[id] ?? 0);

test('a gift waits for each card that is fond of it, until the player has looked or it can like him no better', () => {
  const { GirlGiftRedotData } = APP.DATA;
  hold({ [TULIP]: 1 });
  const counts = [GirlGiftRedotData.needClickNum];
  GirlGiftRedotData.AddSelectedGril(FIRST);
  // Opening the same card again changes nothing: 2 waiting less 1 opened leaves 1.
  GirlGiftRedotData.AddSelectedGril(FIRST);
  counts.push(GirlGiftRedotData.needClickNum);
  // FIRST likes both gifts and is listed twice: FIRST, SECOND, FIRST make 3, less 1 opened card
  // leaves 2.
  hold({ [TULIP]: 1, [BEAR]: 1 });
  counts.push(GirlGiftRedotData.needClickNum);
  expect([...counts, GirlGiftRedotData.IsInNeedList(FULL)]).toEqual([2, 1, 2, false]);
});

// The only story costs three tulips. In the last row it has been read, and no other follows.
test.each([
  [2, 0, false],
  [3, 0, true],
  [3, 1, false],
])('with %i tulips and %i stories told the next one is ready: %s', (held, storyid, isReady) => {
  hold({ [TULIP]: held });
  APP.DATA.CardBag.OpData({ update: [cardRecord(FIRST, { lovelevel: 1, storyid })] });
  expect(APP.DATA.GirlLoveContent.TheGirlIsHaveRedot(FIRST)).toBe(isReady);
});
