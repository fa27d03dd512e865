/*
 * Follows both first-recharge tiers from the order to the last claimed reward, while moving the
 * server's clock over two midnights. `days` reads the three reward labels together, and
 * `celebrate` closes the reward pop-up so that the next tap reaches the offers again.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { deliver } from '../../server/login/orders.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { within } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { DAY } from '../core/time/calendar.ts';
import { VipManager } from '../data/shop/vip-manager.ts';
import { pass, tap } from '../engine/testing.ts';

/**
 * Product ids of the two tiers, as the orders use them.
 */
const [FIRST, SECOND] = [2011, 2012];

const { find, textOf } = within('UIFirstPay/root');
const days = () =>
  [1, 2, 3].map((day) => {
    const text = textOf(`award_node_${day}/tip_txt`);
    // The label's background shows only with a text.
    expect(find(`award_node_${day}/head`).active).toBe(text !== '');
    return text;
  });

/** Closes the pop-up with the claimed rewards. */
async function celebrate(): Promise<void> {
  await pass(2);
  await tap(APP.GUI.Search('UIGetItemNew', 'content/next')!);
  await pass(0.1);
}

afterEach(() => {
  vi.restoreAllMocks();
});

it('sells each tier for its own price, and gives the rewards that are ready', async () => {
  // Catches the order instead of starting a payment; `deliver` later plays the part of the
  // finished purchase.
  const ordered = vi.spyOn(VipManager.Ins, 'testChongZhi').mockImplementation(() => {});
  const game = await HomeGame.start();
  // Buys the dearer tier first: the other one keeps its tab and price.
  game.world.act(() => deliver(game.player, SECOND));
  await game.popUp('BIZFirstPay');
  expect([textOf('get_btn/Label'), days()]).toEqual(['6元', ['', '', '']]);
  await tap(find('get_btn'));
  expect(ordered).toHaveBeenCalledWith(FIRST, 6);
  game.world.act(() => deliver(game.player, FIRST));
  await pass(0.1);
  expect([textOf('get_btn/Label'), days()]).toEqual(['领 取', ['可领取', '', '']]);
  // The second day isn't ready yet, so this tap must claim nothing. The main button then claims
  // the first day.
  await tap(find('award_node_2'));
  await tap(find('get_btn'));
  await celebrate();
  expect([find('get_btn').active, days()]).toEqual([false, ['已领取', '', '']]);
  const { clock } = game.world;
  // One second before midnight, so the countdown is nearly at its end. The pattern accepts 0 or 1
  // because time runs on during the check.
  clock.set(new Date((clock.midnight() + DAY - 1) * 1000));
  await game.ask('C2S_KeepAlive', {});
  await pass(1);
  expect(textOf('timeLab')).toMatch(/^00:00:0[01]后可再次领取$/);
  // After two days away, two rewards are ready.
  clock.set(new Date((clock.midnight() + 2 * DAY) * 1000));
  await game.ask('C2S_KeepAlive', {});
  await pass(0.1);
  expect(days()).toEqual(['已领取', '可领取', '可领取']);
  // A tap on the third day claims the second one too, since all ready days go into one request.
  await tap(find('award_node_3'));
  await celebrate();
  expect([textOf('get_btn/Label'), days()]).toEqual(['领取完毕', ['已领取', '已领取', '已领取']]);
});
