/*
 * Runs the reward list and the layout of the result panel on the real prefab, in a started game.
 * Each test gets a new panel, and `pass` moves the clock on so that animations and sizes settle
 * before they are read. The list decides between the single row and the grid by the number of
 * rewards, so the tests choose their counts to reach one or the other.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { assetLoader } from '../../core/resources/asset-loader.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import { recordsAround } from '../../engine/controls/cell-record.ts';
import type { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { screen } from '../../engine/platform/screen.ts';
import { pass, until } from '../../engine/testing.ts';
import { TextLook } from '../../engine/text/text-look.ts';
import { startGame } from '../../start/testing.ts';
import { AwardList } from './award-list.ts';
import { ResultLayout } from './result-layout.ts';

const DIAMONDS = 999999;
const { width, height } = screen.window;
let view: Node;
let awards: AwardList;

beforeEach(async () => {
  await startGame();
  view = instantiate(await until(assetLoader.loadRes('battle/uiBattleResuld', 'prefab', null, 'ui')));
  stage.addChild(view);
  awards = new AwardList(view);
});
// The screen is shared by all tests, so the size that the last ones change has to be put back.
afterEach(() => {
  view.destroy();
  screen.resize({ width, height });
});

/**
 * Takes the first item in the table with this type and quality; a table without one makes the test
 * throw here.
 */
const piece = (quality: number, type = ItemMajorType.Equip) =>
  Object.values(ResTablesConfig.Ins.getTableByName('TableItem')).find(
    (row) => row.type === type && row.quality === quality,
  )!.id;

test('equipment comes first, and rare goods to keep shine', async () => {
  const gem = piece(6, ItemMajorType.Gem);
  // The goods go in as the exact reverse of the expected order, so none can pass by keeping its
  // place.
  awards.show([DIAMONDS, gem, piece(3), piece(5)].map((id) => ({ id, count: 1 })));
  await pass(0.1);
  const cells = view.find('content/skills/rewards/awardScrollH/awardLayoutH')!.children;
  const isShining = (cell: Node) => [...cell.descendants()].some(({ name }) => name === 'treasure');
  expect(cells.map((cell) => [recordsAround(cell)[0], isShining(cell)])).toEqual([
    [piece(5), true],
    [piece(3), false],
    [gem, true],
    [DIAMONDS, false],
  ]);
});

test('rewards that arrive while the panel unfolds show when it is open', async () => {
  // 20 rewards exceed the 5 of a single row, so they land in the grid.
  awards.show(Array.from({ length: 20 }, () => ({ id: DIAMONDS, count: 1 })));
  const { children } = [...view.descendants()].find(({ name }) => name === 'awardLayout')!;
  const shown = () => children.filter(({ scaleX }) => scaleX === 1).length;
  expect([children.length, shown()]).toEqual([20, 0]);
  awards.appear();
  // The delay stops growing at the 16th cell: 15 * 0.06 s, plus 0.12 s to pop up, is 1.02 s, so 2
  // s cover all 20.
  await pass(2);
  expect(shown()).toBe(20);
});

// Early cells are doubled by `double` itself, late ones by the factor that `show` applies. Both
// ways must turn 5 into 10, not 20.
test.each([true, false])('rewards show doubled if they were there before the doubling: %s', (isEarly) => {
  const show = () => awards.show([{ id: DIAMONDS, count: 5 }]);
  if (isEarly) show();
  awards.double();
  if (!isEarly) show();
  const { children } = view.find('content/skills/rewards/awardScrollH/awardLayoutH')!;
  const texts = children.flatMap((cell) => cell.getComponentsInChildren(TextLook)).map(({ text }) => text);
  expect(texts).toContain('10');
});

test.each([
  ['a tall phone shows three rows and the figures', 1624, 8, true, 1],
  ['a short phone shows three rows without the figures', 1334, 12, true, 0],
  ['a short phone scrolls if the damage table is long', 1334, 14, false, 0],
])('%s', async (_, tall, sources, isAllSeen, figureScale) => {
  screen.resize({ width: 750, height: tall });
  const layout = new ResultLayout(view, () => {});
  const table = view.find('content/skills/table')!;
  table.children.forEach((row, i) => {
    row.active = i < sources;
  });
  awards.show(Array.from({ length: 14 }, () => ({ id: DIAMONDS, count: 1 })));
  await pass(0.2);
  const scroll = view.find('content/skills/rewards/awardScroll')!;
  const rows = scroll.find('view')!.children[0]!;
  // A scroll view at least as high as its rows has nothing left to scroll.
  expect([scroll.height >= rows.height, layout.figureScale]).toEqual([isAllSeen, figureScale]);
  const buttons = view.find('content/bottomBtn')!;
  // Seen from the middle, the lower edge of a 1334 high screen is at -667, so the buttons' middle
  // must stay above -587.
  expect(buttons.y - 80).toBeGreaterThan(-tall / 2);
});
