/*
 * Checks the tables of events against the running game: that item sources and events agree on the
 * page of each board, that events close with their dates and rounds, and that the list names
 * offers before tasks. The last two tests start a game at level 60 and read its state through
 * `APP`, so the game must have started before they ask which events are open.
 */
import { expect, onTestFinished, test } from 'vitest';
import { PAGE_OF_BOARD } from '../../../content/card-game/tables/sources.ts';
import { CardGame } from '../../../test/card-game/card-game.ts';
import { POPPED } from '../../../test/game/home-game.ts';
import { textOf } from '../../../test/game/on-screen.ts';
import { pass } from '../../engine/testing.ts';
import { APP } from '../ground/app.ts';
import { Board } from '../tables/enums/events.ts';
import { ActivityEquipmentConfig, ActivityTimeConfig } from '../tables/shops.ts';
import { eventRows } from './event-rows.ts';
import { events, isOpen } from './events.ts';
import { taskLists } from './task-lists.ts';

test('the sources of an item open the page that has its board', () => {
  for (const look of Object.values({ ...events, ...taskLists })) {
    // Only some entries declare a machine, so `in` is needed before the field can be read.
    const boards = [...look.boards.map(({ board }) => board), ...('machine' in look ? [look.machine] : [])];
    for (const board of boards) expect(PAGE_OF_BOARD[board], Board[board]).toBe(look.opensWith);
  }
});

test('events close when their dates and rounds are over; others stay open', async () => {
  const game = await CardGame.start({ level: 60 });
  const open = () => Object.entries(events).flatMap(([key, look]) => (isOpen(look) ? [key] : []));
  expect(open()).toEqual(Object.keys(events));
  for (const table of [ActivityTimeConfig, ActivityEquipmentConfig]) {
    const { data } = table;
    // Puts the original rows back even if an expectation fails, so that later tests don't see the
    // changed dates.
    onTestFinished(() => void Object.assign(table, { data }));
    table.data = structuredClone(data);
  }
  for (const row of ActivityTimeConfig.rows())
    Object.assign(row, { OpenType: 2, StartTime: '2020|0|1', EndTime: '2021|0|1' });
  for (const row of ActivityEquipmentConfig.rows()) row.Round = [90_000];
  // The order matters too: `open` lists keys in the order of `events`, and `toEqual` compares
  // arrays place by place.
  const lasting = ['flop', 'envelopes', 'week', 'welfare', 'season', 'fort', 'cultivate', 'strides', 'ring'];
  expect(open()).toEqual(lasting);
  APP.BIZ.Active('BIZEvent_gashapon');
  await game.until(() => APP.GUI.Search('UICapsules'));
  await pass(POPPED);
  expect(textOf('UICapsules/scene/ring/left')).toContain('收摊了');
});

test('the list of events names offers on sale before those to unlock', async () => {
  const game = await CardGame.start({ level: 60 });
  const offers = () => APP.DATA.EventBoards.steps(Board.LimitGifts).map(({ state }) => state);
  await game.until(() => offers().includes('open'));
  expect(offers()).toContain('far');
  const onSale = offers().filter((state) => state === 'open').length;
  // The first board may be missing, as for `gashapon` with its empty list, hence the `?.`.
  const gifts = Object.values(events).find(({ boards }) => boards[0]?.board === Board.LimitGifts)!;
  expect(eventRows({ gifts })[0]?.text).toBe(`${onSale}样在卖`);
});
