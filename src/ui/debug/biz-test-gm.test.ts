/*
 * Tests the debugging panel in a started home game. `beforeEach` sets `CONFIG.DEBUG` before the
 * start, as the panel builds no view without it, then shows the panel and opens its content.
 * `enter` fills in one group and taps a button there, after which the tests compare messages,
 * spied calls and the lines that the mocked `console.error` has collected.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HomeGame } from '../../../test/game/home-game.ts';
import { APP } from '../../core/app.ts';
import { CONFIG } from '../../core/config.ts';
import { ItemIDEnum } from '../../core/enums/item-id.ts';
import { EditBox } from '../../engine/controls/edit-box.ts';
import { pass, tap } from '../../engine/testing.ts';

const nodeOf = (path: string) => APP.GUI.getGUILayers(5).getChild('UITestGM')!.find(path)!;

async function enter(group: string, texts: Record<string, string>, button: string): Promise<void> {
  const path = `content/panel/layout/${group}`;
  for (const node of nodeOf(path).descendants()) {
    const box = node.getComponent(EditBox);
    // Boxes that `texts` doesn't mention are emptied, so that nothing typed by an earlier call is
    // left over.
    if (box) box.text = texts[node.name] ?? '';
  }
  await tap([...nodeOf(path).descendants()].find(({ name }) => name === button)!);
}

let complaints: string[];
let game: HomeGame;

beforeEach(async () => {
  complaints = [];
  vi.spyOn(console, 'error').mockImplementation((line) => complaints.push(line));
  CONFIG.DEBUG = true;
  game = await HomeGame.start();
  expect(nodeOf('').active).toBe(false);
  APP.DEBUG.Show();
  await tap(nodeOf('btnShow'));
});
afterEach(() => {
  CONFIG.DEBUG = false;
  vi.restoreAllMocks();
});

it('requests items, unless the count is 0', async () => {
  const before = APP.DATA.ItemBag.GetCount(ItemIDEnum.COIN);
  const itemId = String(ItemIDEnum.COIN);
  // The first three counts convert to 0, 0 and NaN and send nothing. Only the 5 leads to a
  // request, hence one message and 5 more coins.
  for (const num of ['', '0', 'x', '5']) await enter('getItem', { itemId, num }, 'btnCommit');
  await pass(0.1);
  expect(APP.DATA.ItemBag.GetCount(ItemIDEnum.COIN)).toBe(before + 5);
  expect(game.sent.map(({ name }) => name)).toEqual(['C2S_Gm_AddItem']);
});

it('starts the typed guide entry and closes', async () => {
  const begin = vi.spyOn(APP.GUIDE, 'GuideDebug').mockImplementation(() => {});
  await enter('guideDebug', { entryId: 'abc' }, 'btnStart');
  expect([begin.mock.calls, complaints, nodeOf('content').active]).toEqual([[], ['请输入有效id'], true]);
  // Digits at the start are enough: `12abc` starts entry 12, and only then does the panel close.
  await enter('guideDebug', { entryId: '12abc' }, 'btnStart');
  expect([begin.mock.calls, nodeOf('content').active]).toEqual([[[12]], false]);
});

it('lights a red point with its arguments, or none if one is not a number', async () => {
  const light = vi.spyOn(APP.REDOT, 'SetTips').mockImplementation(() => {});
  // One bad argument stops the whole call, so the valid 3 isn't passed on alone.
  await enter('redDebug', { id: '20010', args: '3,x' }, 'btnLit');
  expect([light.mock.calls, complaints]).toEqual([[], ['无效参数:"x"']]);
  await enter('redDebug', { id: '20010' }, 'btnLit');
  await enter('redDebug', { id: '20010', args: '3,4' }, 'btnLit');
  await pass(0);
  expect(light.mock.calls).toEqual([
    [20010, 1],
    [20010, 1, 3, 4],
  ]);
});
