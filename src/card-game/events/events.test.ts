import { expect, test } from 'vitest';
import { PAGE_OF_BOARD } from '../../../content/card-game/tables/sources.ts';
import { Board } from '../tables/enums/events.ts';
import { events } from './events.ts';
import { taskLists } from './task-lists.ts';

test('the sources of an item open the page that has its board', () => {
  for (const look of Object.values({ ...events, ...taskLists })) {
    const boards = [...look.boards.map(({ board }) => board), ...('machine' in look ? [look.machine] : [])];
    for (const board of boards) expect(PAGE_OF_BOARD[board], Board[board]).toBe(look.opensWith);
  }
});
