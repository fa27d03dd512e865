import { expect, test, vi } from 'vitest';
import { APP } from '../../src/card-game/ground/app.ts';
import { leave } from '../../src/card-game/ground/main-layer.ts';
import { Board } from '../../src/card-game/tables/enums/events.ts';
import { CardGame } from './card-game.ts';

test('objects of the live game have functions for events, draws and cards while the card game is open', async () => {
  await CardGame.start({ past: 'grown' });
  const { DATA, Helper } = APP;
  const take = vi.spyOn(DATA.EventBoards, 'Take').mockImplementation(() => {});
  const done = () => {};
  DATA.Operation.ActivityTaskGetAward(2, 7, done);
  DATA.Operation.ActivityTaskGetAward(99, 7, done);
  DATA.Operation.FlashSellBuyShopItem(103, 1, done);
  DATA.Operation.BuyTheTheme(5, 47, done);
  expect(take.mock.calls.map(([board, step]) => [board, step])).toEqual([
    [Board.PetTasks, 7],
    [Board.CloneShop, 1],
    [Board.SeasonTheme, 5],
  ]);

  Helper.RedPointHelper.RecordSee('shop');
  expect([DATA.RedMarks.IsSee('shop'), Helper.RedPointHelper.IsSee('chat')]).toEqual([true, false]);
  expect(DATA.DrawCard.GetTodayOpenRacePool()).toHaveLength(1);

  const isThere = () => ['GetItemName', 'GetMilitaryName'].map((name) => name in Helper.UIHelper);
  expect(isThere()).toEqual([true, true]);
  leave();
  expect(isThere()).toEqual([true, false]);
});
