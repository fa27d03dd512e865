/*
 * Plays the wheel in a running game, from the tap to the popup with the prizes, including the ways
 * in which a spin can be cut short. Each test starts with the screen open, the free draw unused
 * and 300 diamonds added. `spins` counts requests sent rather than prizes shown, which reveals a
 * draw that was sent twice or not at all.
 */
import { beforeEach, expect, it } from 'vitest';
import { diamonds } from '../../../content/tables/ids.ts';
import { HomeGame, POPPED } from '../../../test/game/home-game.ts';
import { within } from '../../../test/game/on-screen.ts';
import { DAY } from '../../core/time/calendar.ts';
import { pass, tap } from '../../engine/testing.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { APP, ItemIDEnum } from '../../ui/index.ts';

const VIEW = 'UIActZhuanPan';
const { find } = within(VIEW);
const purse = () => APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND);
const spins = () => game.sent.filter(({ name }) => name === 'C2S_DrawTurnTable').length;

let game: HomeGame;

beforeEach(async () => {
  game = await HomeGame.start({ level: 60 });
  game.give(diamonds(300));
  await game.popUp('BIZZhuanPan', 5);
});

it('draws once for free and then for diamonds, one draw at a time', async () => {
  const before = purse();
  await tap(find('top/get_btn'));
  await pass(0.2);
  // The free draw leaves the purse as it was, and the button changes to its price while the light
  // still runs.
  expect([purse(), find('top/get_btn/noFree').active]).toEqual([before, true]);
  // During the spin, a tap on the screen skips the animation.
  await tap(find('quickGet'));
  await pass(POPPED);
  expect([spins(), APP.GUI.Search('UIGetItemNew', '')]).toEqual([1, expect.anything()]);
});

it('offers the free draw again at midnight, while the screen is open', async () => {
  await tap(find('top/get_btn'));
  await pass(0.2);
  await tap(find('quickGet'));
  await pass(POPPED);
  const isFree = () => find('top/get_btn/freeRed').active;
  expect(isFree()).toBe(false);
  const { clock } = game.world;
  // One second past the next midnight.
  clock.set(new Date((clock.midnight() + DAY + 1) * 1000));
  GameSocket.Ins.sendKeepAlive();
  await pass(0.5);
  expect(isFree()).toBe(true);
});

// The reply takes 1 second. A run has at least 13 steps, 7 * 0.15 + 6 * 0.2 seconds, and a pause
// of 0.4, together 2.65. Leaving after 1.5 seconds therefore falls within it.
it.each([
  ['before the reply', 0.2],
  ['during the animation', 1.5],
])('shows the prizes if the player leaves %s', async (_, seconds) => {
  game.delay = 1;
  await tap(find('top/get_btn'));
  await pass(seconds);
  APP.BIZ.Active('BIZHome');
  await pass(1 + POPPED);
  expect(APP.GUI.Search('UIGetItemNew')).not.toBeNull();
});

it('shows the prizes of a spin whose reply was lost', async () => {
  game.losesReplies = true;
  await tap(find('top/pay_btn'));
  await pass(0.1);
  game.loseLink();
  game.losesReplies = false;
  game.connect();
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
  // One request only: the prizes come without a second draw. The skip area is off, as no animation
  // ran.
  expect([spins(), find('quickGet').active]).toEqual([1, false]);
});

it('shows no prizes over the sign-in', async () => {
  await tap(find('top/get_btn'));
  await pass(0.5);
  APP.DATA.kickOut(APP.DATA.Role.id);
  await pass(POPPED);
  // Unlike leaving for another screen, being signed out drops the popup.
  expect([APP.BIZ.Focus!.Name, APP.GUI.Search('UIGetItemNew')]).toEqual(['BIZLogin', null]);
});

it('can be spun again after a refusal', async () => {
  game.refusing.set('C2S_DrawTurnTable', 1002);
  await tap(find('top/get_btn'));
  await pass(2);
  game.refusing.clear();
  await tap(find('top/get_btn'));
  await pass(0.2);
  // The second tap sends a request only if the refusal has lifted the block on spinning.
  expect([spins(), find('quickGet').active]).toEqual([2, true]);
});

it('claims a milestone for many draws with a tap', async () => {
  game.give(diamonds(600));
  for (let i = 0; i < 2; i++) {
    await tap(find('top/pay_btn'));
    await pass(0.2);
    await tap(find('quickGet'));
    await pass(POPPED);
    // The popup has to go before the next round, which taps the wheel's own button again.
    APP.BIZ.Focus!.CloseBranch('BIZGetItemNew');
    await pass(POPPED);
  }
  expect(find('top/progress/content_award/award_0/Rednote').active).toBe(true);
  await tap(find('top/progress/content_award/award_0'));
  await pass(0.2);
  expect(find('top/progress/content_award/award_0/Rednote').active).toBe(false);
});
