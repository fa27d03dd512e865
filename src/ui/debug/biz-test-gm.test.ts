import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { decodeC2S_Gm_AddItem, longToNumber } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { EditBox } from '../../engine/controls/edit-box.ts';
import { pass, tap } from '../../engine/testing.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { startGame } from '../../start/testing.ts';

const nodeOf = (path: string) => APP.GUI.getGUILayers(5).getChild('UITestGM')!.find(path)!;

async function enter(group: string, texts: Record<string, string>, button: string): Promise<void> {
  const path = `content/panel/layout/${group}`;
  for (const node of nodeOf(path).descendants()) {
    const box = node.getComponent(EditBox);
    if (box) box.text = texts[node.name] ?? '';
  }
  await tap([...nodeOf(path).descendants()].find(({ name }) => name === button)!);
}

let complaints: string[];

beforeEach(async () => {
  complaints = [];
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation((line) => complaints.push(line));
  await startGame();
  expect(nodeOf('').active).toBe(false);
  APP.DEBUG.Show();
  await tap(nodeOf('btnShow'));
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('asks the server for goods, unless the count says none', async () => {
  const asked: number[][] = [];
  vi.spyOn(GameSocket.Ins, 'send').mockImplementation((_, body) => {
    const { id, num } = decodeC2S_Gm_AddItem(body as Uint8Array);
    asked.push([longToNumber(id!), longToNumber(num!)]);
  });
  for (const num of ['', '0', 'x', '5']) await enter('getItem', { itemId: '101010', num }, 'btnCommit');
  expect(asked).toEqual([[101010, 5]]);
});

it('begins an entry of the guide by the digits that are typed, and closes', async () => {
  const begin = vi.spyOn(APP.GUIDE, 'GuideDebug').mockImplementation(() => {});
  await enter('guideDebug', { entryId: 'abc' }, 'btnStart');
  expect([begin.mock.calls, complaints, nodeOf('content').active]).toEqual([[], ['请输入有效id'], true]);
  await enter('guideDebug', { entryId: '12abc' }, 'btnStart');
  expect([begin.mock.calls, nodeOf('content').active]).toEqual([[[12]], false]);
});

it('lights a red point with its arguments, or none when one of them is no number', async () => {
  const light = vi.spyOn(APP.REDOT, 'SetTips').mockImplementation(() => {});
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
