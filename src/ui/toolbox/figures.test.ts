/*
 * Checks the nodes that the figure builders return or hand to their callbacks, and the list of
 * enemy types in a stage. The game starts once for all tests, so they share its tables, and a test
 * that adds rows has to take them out again.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { pass, until } from '../../engine/testing.ts';
import { startGame } from '../../start/testing.ts';
import { GetMonsterSpine, GetMonstersInLevel, GetRoleSpine, GetWallDisplay } from './figures.ts';

const STONE_BOSS = 203030;
const WINDMILL = 1901001;

beforeAll(startGame);
afterEach(() => {
  vi.restoreAllMocks();
});

function place(width = 0, height = 0): Node {
  const node = new Node();
  node.setSize(width, height);
  return node;
}

// The order of the children is compared too: a weapon before the body or after the hand would
// fail.
it('shows the character with its weapon between body and hand', async () => {
  const holder = await until(GetRoleSpine(place()));
  const figure = holder.children[0]!;
  expect([holder.name, figure.name]).toEqual(['905010', '9001_Mage']);
  const playing = figure.children.map((part) => [part.name, part.getComponent(Skeleton)!.current()?.name]);
  expect(playing).toEqual([
    ['body', 'idle'],
    ['4001_Mage', 'idle'],
    ['hand', 'idle'],
  ]);
});

// The promise still resolves, with a holder that is already in the parent, but `onLoaded` isn't
// called.
it('returns an empty node for a character without a figure', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const parent = place();
  const onLoaded = vi.fn();
  const holder = await until(GetRoleSpine(parent, 5, 6, onLoaded));
  expect([parent.children, holder.children, onLoaded.mock.calls]).toEqual([[holder], [], []]);
});

it('fits an enemy into its parent, without the parts for battles', async () => {
  const onLoaded = vi.fn();
  const parent = place(100, 100);
  GetMonsterSpine(STONE_BOSS, parent, onLoaded);
  const gone = GetMonsterSpine(STONE_BOSS, parent, () => onLoaded('gone'));
  // Destroyed before its figure has loaded, so its callback must not run. Otherwise `onLoaded`
  // would count two calls.
  gone.destroy();
  await pass(0.1);
  expect(onLoaded).toHaveBeenCalledOnce();
  const figure: Node = onLoaded.mock.calls[0]![0];
  expect(figure.height * figure.scaleY).toBeCloseTo(100);
  // The lower edge of a parent 100 high whose origin is in its middle.
  expect(figure.y).toBe(-50);
  expect(figure.children.filter((part) => part.active)).toEqual([]);
});

it('shows as many pieces of an undamaged wall as fit', async () => {
  const holder = GetWallDisplay(place(600, 200), WINDMILL);
  await pass(0.1);
  const shown = holder.children[0]!.children.filter((part) => part.active);
  expect(shown.map(({ name, width }) => [name, width])).toEqual([['enclosure-intact', 500]]);
});

// In `animals`, "_" separates groups, whose first field is the type, and "|" separates the types a
// wave picks from. 31 occurs in both waves but is listed once, and the result is in ascending
// order.
it('lists each enemy type of a stage once, even if a wave picks one of several', () => {
  const rows = ResTablesConfig.Ins.getTableByName('battleAnimalTable');
  const [wave] = Object.values(rows);
  const ids = [-1, -2];
  const animals = ['31:2', '31:2:0,0.5_3|7:4_32:1'];
  ids.forEach((id, i) => {
    rows[id] = { ...wave!, id, battleId: -1, animals: animals[i]! };
  });
  expect(GetMonstersInLevel(-1)).toEqual([3, 7, 31, 32]);
  for (const id of ids) delete rows[id];
  // Here -2 was only the id of a row, whose `battleId` was -1. A stage without waves gives an
  // empty list.
  expect(GetMonstersInLevel(-2)).toEqual([]);
});
