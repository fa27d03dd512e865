/*
 * Walks tile maps with `pathsFrom`: first a small drawing with one enemy, then the maps that the
 * levels of three modes name. The second test plays no fights: a rule says which tiles count as
 * finished, and the tiles reached that way are compared with the map's gates, machine and end.
 */
import { expect, test } from 'vitest';
import { cardGameRows } from '../../../content/card-game/tables/index.ts';
import { startOf, tiles } from '../../../content/card-game/tables/modes/tiles.ts';
import { TileMainType } from '../tables/enums/modes.ts';
import { DONE, gatesOf, isBarrier, pathsFrom, type TileRow } from './tiles.ts';

const PRIZES = { small: 1, large: 2, end: 3 };
const rowsOf = (drawing: string) =>
  tiles(1, drawing, [9], PRIZES).map((tile) => ({ InitState: 0, ...tile }) as TileRow);

test('a way leads up to an enemy, and past it once it is beaten', () => {
  const drawing = `
    S.E.D
    .`;
  const all = rowsOf(drawing);
  const ways = (beaten: number[]) =>
    pathsFrom(all, startOf(drawing), (tile) => (beaten.includes(tile) ? DONE : 0));
  // Numbers run along a row from 1, and the second row begins at 11. The unbeaten enemy on 3 is
  // listed, but 4 and 5 behind it are not.
  expect([...ways([]).keys()]).toEqual([1, 2, 11, 3]);
  expect(ways([3]).get(5)).toEqual([2, 3, 4, 5]);
});

const MODES = [
  ['CoopMapConfig', 'CoopLevelConfig'],
  ['GirlTrialMapConfig', 'GirlTrialLevelConfig'],
  ['TimeTopMapConfig', 'TimeTopOpenConfig'],
] as const;

test.each(MODES)('all of %s can be reached, its machines without what they move', (table, levels) => {
  for (const { MapID, UniqueID } of cardGameRows[levels]!) {
    const all = (cardGameRows[table] as TileRow[]).filter((tile) => tile.MapID === MapID);
    const gates = gatesOf(all);
    const reached = (isOpen: (tile: TileRow) => boolean) =>
      pathsFrom(all, UniqueID!, (id) => Number(isOpen(all.find((tile) => tile.UniqueID === id)!)));
    // The start is in the result too, with an empty path, so the size must equal the number of
    // tiles.
    expect(reached(() => true).size).toBe(all.length);
    const machine = all.find(({ TileMainType: kind }) => kind === TileMainType.Organ);
    expect(machine !== undefined).toBe(gates.length > 0);
    // Enemies count as beaten here while the gates stay shut: a machine behind its own gates could
    // never be used to open them.
    if (machine) expect(reached((tile) => !gates.includes(tile.UniqueID)).has(machine.UniqueID)).toBe(true);
    // The end can't be reached without a fight
    const end = all.find(({ TileMainType: kind }) => kind === TileMainType.Destination)!;
    expect(reached((tile) => !isBarrier(tile)).has(end.UniqueID)).toBe(false);
  }
});
