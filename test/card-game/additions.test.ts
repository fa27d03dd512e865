/*
 * Calls functions on the shared `APP` objects directly, without screens, and compares their
 * answers with the card game's own data. Each test starts a grown player. The first also leaves
 * the card game, to see which functions go away with it; the others cover draws, and then shops,
 * gems and the lottery.
 */
import { expect, test, vi } from 'vitest';
import { APP } from '../../src/card-game/ground/app.ts';
import { leave } from '../../src/card-game/ground/main-layer.ts';
import { Board } from '../../src/card-game/tables/enums/events.ts';
import type { PoolRecord } from '../../src/card-game/wire/draws.ts';
import { CardGame } from './card-game.ts';

test('objects of the live game have functions for events, draws and cards while the card game is open', async () => {
  await CardGame.start({ past: 'grown' });
  const { DATA, Helper } = APP;
  // The replacement sends nothing and only records its calls, so the ids needn't belong to open
  // events.
  const take = vi.spyOn(DATA.EventBoards, 'Take').mockImplementation(() => {});
  const done = () => {};
  DATA.Operation.ActivityTaskGetAward(2, 7, done);
  // There is no board for 99, so this call must do nothing: four calls here lead to only three
  // entries below.
  DATA.Operation.ActivityTaskGetAward(99, 7, done);
  DATA.Operation.FlashSellBuyShopItem(103, 1, done);
  // Of the two numbers, the first one, 5, arrives as the step.
  DATA.Operation.BuyTheTheme(5, 47, done);
  expect(take.mock.calls.map(([board, step]) => [board, step])).toEqual([
    [Board.PetTasks, 7],
    [Board.CloneShop, 1],
    [Board.SeasonTheme, 5],
  ]);

  Helper.RedPointHelper.RecordSee('shop');
  expect([DATA.RedMarks.IsSee('shop'), Helper.RedPointHelper.IsSee('chat')]).toEqual([true, false]);
  expect(DATA.DrawCard.GetTodayOpenRacePool()).toHaveLength(1);

  // `in` also finds inherited functions. One of the two names is there only while the card game is
  // open, the other one remains after `leave`.
  const isThere = () => ['GetItemName', 'GetMilitaryName'].map((name) => name in Helper.UIHelper);
  expect(isThere()).toEqual([true, true]);
  leave();
  expect(isThere()).toEqual([true, false]);
});

test('`DrawCard` answers questions about pools by their ids, and changes counts, wishes and marks', async () => {
  await CardGame.start({ past: 'grown' });
  const { DrawCard, CardDraws } = APP.DATA;
  const [pool = 0] = DrawCard.GetActPoolIds();
  expect(DrawCard.GetActCFGData(pool)).toMatchObject({ ID: pool });
  const isNew = () => DrawCard.ActPoolNeedShowRedot(pool);
  // The entries are evaluated from left to right, so the mark is set between the two questions.
  expect([isNew(), DrawCard.SetActPoolRedot(pool), isNew()]).toEqual([true, undefined, false]);

  // A copy with a special pool of its own, which leaves the table's row unchanged.
  const row = { ...DrawCard.GetActCFGData(pool)!, SpecialPool: 77 };
  for (const total of [4, 9]) {
    // A new total replaces the old one: after 4 and 9 the count is 9, not 13.
    DrawCard.UpdateExclu_total(row, { total, curRound: 0, getItem: [], newItem: [] });
    expect(DrawCard.GetCoreCountSpecial(row)).toBe(total);
  }
  const records: PoolRecord[] = [];
  const wishes = [1, 2, 3].map((value, key) => ({ key, value }));
  const init = (ids: number[]) => DrawCard.PreInitWish(records, { DefaultGirl: ids, SuperDefaultGirl: [3] });
  // Both calls share `records`. The first fills it with 1, 2 and the extra 3, under the keys 0 to
  // 2. The second finds these wishes and keeps them, so its 5 isn't used.
  expect([init([1, 2]), init([5])]).toEqual([wishes, wishes]);

  DrawCard.SetNotShowRedot(3);
  expect(DrawCard.GetShowRedot(3)).toBe(false);
  // Asking for the possible draws also turns the mark on again, so the order of the two calls
  // matters.
  expect([DrawCard.ShowCardCanGacha(3, 1), DrawCard.GetShowRedot(3)]).toEqual([[1, 10], true]);
  DrawCard.ClearCard();
  expect([DrawCard.GetShowRedot(3), CardDraws.allDraws]).toEqual([false, 0]);

  // Without progress, no reward waits
  expect(DrawCard.IsDrawCardActOpen(99)).toEqual([false, 0]);
  expect([DrawCard.IsGetAllReward(99), DrawCard.NeedDrawActivityShowRedot(99)]).toEqual([true, false]);
});

test('shops, gems and the lottery machine answer like the records of the card game', async () => {
  await CardGame.start({ past: 'grown' });
  const { Shops, Lottery, CardPackages, CardGems } = APP.DATA;
  const all = Shops.GetAllPackageData();
  expect(all.map(({ cfg_data }) => cfg_data)).toEqual(CardPackages.GetAllPackageCfg());
  const id = all[0]!.cfg_data.PackageID;
  expect([Shops.IsSellgift([id]), Shops.IsSellgift([-1]), Shops.HaveBuyGift(id)]).toEqual([
    true,
    false,
    false,
  ]);
  const { cfg } = CardGems.Array[0]!;
  expect(APP.Helper.GemHelper.GetGemExp(CardGems.Array[0]!)).toEqual([expect.any(Number), cfg.Exp]);
  // The indexes of the big awards count from 1, but `GetItemByIndex` counts from 0.
  const [first = 0] = Lottery.BigAwardIndex();
  const { id: prize } = Lottery.GetItemByIndex(first - 1)!;
  // Nothing has been drawn yet, so as many awards are left as there are in all.
  expect([Lottery.IsBigAward(prize), Lottery.IsGetBigAward(), Lottery.LeftAwardCount()]).toEqual([
    true,
    false,
    Lottery.AllAwardCount(),
  ]);
});
