/*
 * Plays through the energy pop-up: buying with diamonds up to the limit, and earning energy by an
 * advertisement. `owned` reads energy and diamonds as a pair, so that each test can compare the
 * purse before and after. Advertisements are replaced by a spy that either rewards at once or does
 * nothing.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { diamonds } from '../../content/tables/ids.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { APP } from '../core/app.ts';
import { ItemIDEnum } from '../core/enums/item-id.ts';
import { touches } from '../engine/input/touches.ts';
import { pass, tap } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';
import { SDKHandle } from '../net/login/sdk-handle.ts';

const VIEW = 'UIEnergyQuickBuy';

const find = (path: string, view = VIEW) => APP.GUI.Search(view, path)!;
const textOf = (path: string, view = VIEW) => find(path, view).getComponent(Label)!.text;
const owned = () => [ItemIDEnum.POWER, ItemIDEnum.DIAMOND].map((id) => APP.DATA.ItemBag.GetCount(id));

let game: HomeGame;

beforeEach(async () => {
  game = await HomeGame.start();
  game.give(diamonds(200));
  await game.popUp('BIZEnergyQuickBuy');
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('sells energy for diamonds, as long as the player can pay', async () => {
  const [energy, purse] = owned() as [number, number];
  expect([textOf('content/2/btnBuy/price/num'), textOf('content/2/limit')]).toEqual(['60', '每日限购0/5']);
  await tap(find('content/2/btnBuy'));
  await pass(POPPED);
  // Holds the plus button for two seconds instead of tapping it, which raises the number until the
  // limit or the purse stops it.
  const { x, y } = find('content/amount/btnAddOne', 'UIConfirmBuy').worldPosition;
  touches.start(1, x, y);
  await pass(2);
  touches.end(1, x, y);
  // The daily limit is 5 and a piece costs 60: a purse of 200 would pay for 3, one of 400 for all
  // 5.
  const count = Math.min(5, Math.floor(purse / 60));
  expect(textOf('content/btnConfirm/price/num', 'UIConfirmBuy')).toBe(String(60 * count));
  await tap(find('content/btnConfirm', 'UIConfirmBuy'));
  await pass(POPPED);
  // Each piece brings 15 energy and takes 60 diamonds.
  expect(owned()).toEqual([energy + 15 * count, purse - 60 * count]);
  expect(textOf('content/2/limit')).toBe(`每日限购${count}/5`);
  expect(find('', 'UIGetItemNew')).not.toBeNull();
});

it('gives energy for an advertisement, and then starts the waiting time', async () => {
  // Calls the reward callback immediately, as if the advertisement had been watched to its end.
  vi.spyOn(SDKHandle, 'playAd').mockImplementation((onReward) => onReward());
  const [energy] = owned();
  await tap(find('content/1/btnAd'));
  await pass(0.1);
  expect([owned()[0], textOf('content/1/btnAd/adTimer')]).toEqual([energy! + 10, '14:59']);
  await pass(1);
  expect(textOf('content/1/btnAd/adTimer')).toBe('14:58');
  // A tap during the waiting time must not play a second advertisement, so the spy's count stays
  // at one.
  await tap(find('content/1/btnAd'));
  expect(SDKHandle.playAd).toHaveBeenCalledOnce();
});

it('shows the waiting time after a cancelled advertisement', async () => {
  // Never calls the reward callback, like an advertisement that was closed early. The waiting time
  // starts all the same, but the energy stays unchanged.
  vi.spyOn(SDKHandle, 'playAd').mockReturnValue();
  const [energy] = owned();
  await tap(find('content/1/btnAd'));
  expect([owned()[0], textOf('content/1/btnAd/adTimer')]).toEqual([energy, '14:59']);
});
