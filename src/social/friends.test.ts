/*
 * Works through the friends window by taps: requests, gifts of energy, recommendations, search and
 * the tab at which it opens. `beforeEach` opens the window in a new game, and the helpers read
 * rows by the number of their panel. Besides the screen, the tests count the requests that were
 * sent, which shows where the client answers from what it already has.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { HomeGame } from '../../test/game/home-game.ts';
import { within } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { ItemIDEnum } from '../core/enums/item-id.ts';
import { EditBox } from '../engine/controls/edit-box.ts';
import type { Node } from '../engine/node/node.ts';
import { TextLook } from '../engine/text/text-look.ts';

let game: HomeGame;
let toast: MockInstance;

const { find, press } = within('UIFriend/root');
/**
 * Hidden rows are left out, so the length is the number of players on display.
 */
const rowsOf = (panel: number) =>
  find(`typepanel${panel}/list/view/content`).children.filter(({ active }) => active);
const textIn = (row: Node, path: string) => row.find(path)!.getComponent(TextLook)!.text;
const names = (panel: number) => rowsOf(panel).map((row) => textIn(row, 'roleName'));
const asked = (name: string) => game.sent.filter((request) => request.name === name).length;
/**
 * Tabs count from 0 like the panels, but the buttons' names count from 1: `openTab(3)` presses
 * `btn_4`.
 */
const openTab = (tab: number) => press(`tapGroup/btn_${tab + 1}`);

beforeEach(async () => {
  game = await HomeGame.start();
  await game.popUp('BIZFriend');
  toast = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
});
afterEach(async () => {
  // Leaving by the button makes the next opening start at the first tab; closing by the background
  // would keep the tab, as the last test shows.
  await press('btnClose');
  vi.restoreAllMocks();
});

it('accepts friend requests, sends energy, and collects gifts', async () => {
  expect(find('typepanel0/empty').active).toBe(true);
  await openTab(3);
  const [wanted] = names(3);
  await press(rowsOf(3)[0]!.find('buttons/btnAgree')!);
  // The accepted request has left the list, so index 0 is now the second of the two requests.
  await press(rowsOf(3)[0]!.find('buttons/btnRefuse')!);
  expect(names(3)).toEqual([]);

  await openTab(0);
  expect([names(0), textIn(find('typepanel0'), 'count')]).toEqual([[wanted], '好友数: 1/100']);
  const give = rowsOf(0)[0]!.find('buttons/btnGift')!;
  await press(give);
  // A second press on the same friend must not send another gift, hence the count of 1 below.
  await press(give);
  expect(asked('C2S_FriendPresent')).toBe(1);
  await press('typepanel0/one_key_send');
  // The only friend already has his gift, so nobody is left for the button that sends to all.
  expect(toast.mock.lastCall![0]).toBe('当前没有可赠送的玩家');

  const energy = APP.DATA.ItemBag.GetCount(ItemIDEnum.POWER);
  await press('typepanel0/one_key_get');
  expect(APP.DATA.ItemBag.GetCount(ItemIDEnum.POWER)).toBe(energy + 5);
  // One gift holds 5 energy, so the daily limit of 30 is reached after six gifts.
  expect(textIn(find('typepanel0'), 'gifts')).toBe('领取体力:5/30');
  APP.BIZ.GetBranch('BIZGetItemNew')!.Leave();
  await press('typepanel0/one_key_get');
  expect(toast.mock.lastCall![0]).toBe('当前没有体力可领取');
});

it('recommends five players at a time, others on request, and finds players by name', async () => {
  await openTab(1);
  const first = names(1);
  expect(first).toHaveLength(5);
  await press('typepanel1/btnRefresh');
  const second = names(1);
  // The second five are new players, yet no request was needed for them; only the next refresh
  // sends one.
  expect([second.length, second.some((name) => first.includes(name)), asked('C2S_RecommendFriend')]).toEqual([
    5,
    false,
    0,
  ]);
  await press('typepanel1/btnRefresh');
  expect([asked('C2S_RecommendFriend'), names(1).some((name) => second.includes(name))]).toEqual([1, false]);

  await press('typepanel1/one_key_get');
  expect(rowsOf(1).map((row) => textIn(row, 'buttons/btnAdd/label'))).toEqual(Array(5).fill('等待同意'));

  const box = find('typepanel1/searchBox').getComponent(EditBox)!;
  box.text = 'Leo';
  await press('typepanel1/btnSearch');
  expect(names(1)).toEqual(['Leo在修墙']);
  await press('typepanel1/one_key_get');
  expect(textIn(rowsOf(1)[0]!, 'buttons/btnAdd/label')).toBe('等待同意');
  // Ten characters are still allowed, so this is the second search that is sent.
  box.text = '一二三四五六七八九十';
  await press('typepanel1/btnSearch');
  expect(asked('C2S_SearchFriend')).toBe(2);
  box.text += '一';
  await press('typepanel1/btnSearch');
  // With eleven characters the client refuses by itself, and the count of requests stays at 2.
  expect([toast.mock.lastCall![0], asked('C2S_SearchFriend')]).toEqual(['输入文字过多.....!', 2]);
  box.text = '';
  await press('typepanel1/btnSearch');
  // An empty search brings back the recommendations.
  expect(names(1)).toHaveLength(5);
});

it('opens at the requests again if the player closed it there by the background', async () => {
  await openTab(3);
  // The mask is the background around the window; a tap on it closes the window but keeps the tab.
  await press(APP.GUI.Search('UIFriend', 'mask')!);
  await game.popUp('BIZFriend');
  expect(find('typepanel3').active).toBe(true);
  await press('btnClose');
  await game.popUp('BIZFriend');
  expect(find('typepanel0').active).toBe(true);
});
