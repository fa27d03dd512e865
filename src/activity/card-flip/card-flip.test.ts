/*
 * Plays the card-flip screen in a simulated home game, through taps, passing time and the requests
 * sent. Every test starts with the same purse and the screen open. The first test is one long run
 * whose steps build on each other, so its counts of requests and diamonds include all earlier
 * steps.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { diamonds } from '../../../content/tables/ids.ts';
import { HomeGame, POPPED } from '../../../test/game/home-game.ts';
import { within } from '../../../test/game/on-screen.ts';
import { ActivityManager } from '../../data/activity/activity-manager.ts';
import { pass, tap } from '../../engine/testing.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { APP, ItemIDEnum } from '../../ui/index.ts';

const CARDS = 16;
/** Seconds until a toast has gone: it would catch the next tap. */
const TOAST = 1.1;
const WEEK = 7 * 86_400;

let game: HomeGame;

const { find, textOf } = within('UIActFanpai');
const purse = () => APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND);
/**
 * Indexes of the turned cards, which are those whose cover is hidden.
 */
const open = () =>
  Array.from({ length: CARDS }, (_, i) => i).filter((i) => !find(`main/cards/card${i}/face/card`).active);
/**
 * Counts requests sent, including those that the server refuses.
 */
const turns = () => game.sent.filter(({ name }) => name === 'C2S_LotteryOpenCell').length;

async function turnOver(card: number): Promise<void> {
  await tap(find(`main/cards/card${card}`));
  // Long enough for the reveal, which rests for one second at most, to give way to the reward view
  // closed next.
  await pass(1);
  APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
  await pass(POPPED);
}

beforeEach(async () => {
  game = await HomeGame.start({ level: 60 });
  // Tops the purse up to exactly 719 diamonds: 16 cards at 40 each cost 640, and the 79 left are
  // one short of a card on the second layer.
  game.give(diamonds(CARDS * 40 + 79 - purse()));
  await game.popUp('BIZFanpai', 6);
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('turns over all cards of a layer, and then opens the next layer', async () => {
  game.refusing.set('C2S_LotteryOpenCell', 1002);
  vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation((_, __, onConfirm) => onConfirm?.());
  await turnOver(3);
  expect(open()).toEqual([]);
  game.refusing.clear();
  await turnOver(3);
  // A tap on a turned card shows its prize, and buys nothing.
  await turnOver(3);
  // Two requests, one refused and one accepted, but only one payment: 719 - 40 = 679, which is 39
  // + 640.
  expect([open(), turns(), purse()]).toEqual([[3], 2, 39 + CARDS * 40]);
  APP.BIZ.Focus!.CloseBranch('BIZItemDetail');
  await pass(POPPED);
  // The layer isn't complete yet, so this tap must leave the player on layer 1.
  await tap(find('main/btnNext'));
  expect(textOf('main/layer')).toBe('第1/5层');
  await pass(TOAST);
  for (let i = 0; i < CARDS; i++) if (i !== 3) await turnOver(i);
  expect([open().length, find('main/btnNext/red').active]).toEqual([CARDS, true]);
  const box = find('track/chests').children[0]!.find('spot/award')!;
  const coins = APP.DATA.ItemBag.GetCount(ItemIDEnum.COIN);
  await tap(box);
  await pass(POPPED);
  APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
  await pass(POPPED);
  expect([APP.DATA.ItemBag.GetCount(ItemIDEnum.COIN), box.getChild('select')!.active]).toEqual([
    coins + 100,
    true,
  ]);
  await tap(find('main/btnNext'));
  await pass(0.3);
  expect([textOf('main/layer'), open(), textOf('main/cost/costNum')]).toEqual(['第2/5层', [], '80']);
  // One diamond too few
  await turnOver(0);
  // One refused request and 16 accepted ones make 17; the card that can't be paid for adds none.
  expect([open(), turns()]).toEqual([[], 1 + CARDS]);
  await pass(TOAST);
  // Turning the first layer again keeps it complete.
  await tap(find('main/btnPre'));
  await pass(0.3);
  await tap(find('main/btnRefresh'));
  await pass(0.5);
  expect([open(), ActivityManager.getInstance().isLayerComplete(30001)]).toEqual([[], true]);
});

it('shows the prize if the player leaves before it is turned over', async () => {
  // The player goes home 0.1 seconds after the tap, while the delayed reply is still due.
  game.delay = 0.5;
  await tap(find('main/cards/card0'));
  await pass(0.1);
  APP.BIZ.Active('BIZHome');
  await pass(1 + POPPED);
  expect(APP.GUI.Search('UIGetItemNew')).not.toBeNull();
});

it('shows a prize on its card for a moment, and a tap brings the reward at once', async () => {
  const reward = () => APP.GUI.Search('UIGetItemNew');
  await tap(find('main/cards/card0'));
  // Shorter than the shortest rest of the reveal, 0.6 seconds, so only the tap can end it below.
  await pass(0.3);
  expect([find('reveal').active, reward()]).toEqual([true, null]);
  await tap(find('reveal'));
  await pass(0.1);
  expect([find('reveal').active, reward()]).toEqual([false, expect.anything()]);
});

it("starts afresh with the activity's next run, while the screen is open", async () => {
  await turnOver(0);
  const { clock } = game.world;
  // The game clock counts in seconds, `Date` in milliseconds.
  clock.set(new Date((clock.now() + WEEK) * 1000));
  GameSocket.Ins.sendKeepAlive();
  await pass(1);
  expect([open(), textOf('times')]).toEqual([[], '0次']);
});
