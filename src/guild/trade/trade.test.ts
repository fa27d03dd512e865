/*
 * Plays the guild's group-buying and donation pop-ups through a whole game: the tests tap nodes,
 * let time pass, and read the texts that the player would see. `game` changes what the server side
 * does, such as refusals, the clock and month cards. A new game before each test keeps purchases
 * and donations apart.
 */
import { beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { cards } from '../../../server/features/month-cards.ts';
import { HomeGame } from '../../../test/game/home-game.ts';
import { find, isThere, textOf } from '../../../test/game/on-screen.ts';
import { DAY } from '../../core/time/calendar.ts';
import { isInFront } from '../../engine/input/hit-test.ts';
import { pass, tap } from '../../engine/testing.ts';
import { APP, ItemIDEnum, RichText } from '../../ui/index.ts';

const USED_UP = 1005;

let game: HomeGame;
let toasts: MockInstance<typeof APP.Tips.Show_AutoClose>;

const diamonds = () => APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND);

beforeEach(async () => {
  // Has to come before the new spy, and undoes those of the previous test. `APP` is shared, so a
  // mocked `ShowMsg` would otherwise go on confirming dialogs by itself.
  vi.restoreAllMocks();
  game = await HomeGame.start({ past: 'grown' });
  toasts = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
});

it('bargains after the reply, and then sells once for the common price', async () => {
  vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation((_kind, _text, onConfirm) => onConfirm?.());
  await game.popUp('BIZGangTuanGou');
  const button = () => find('UIGangTg/content/btn');
  const price = () => Number(textOf('UIGangTg/content/offer/prices/now'));
  const clock = () => find('UIGangTg/content/time').getComponent(RichText)!.text;
  const before = price();
  const opened = clock();
  await pass(5);
  // Until `clear`, this request is answered with the given code. The refusal must leave the
  // button, its label and the price as they were, so that the next tap can bargain again.
  game.refusing.set('C2S_CutTeamBuyPrice', USED_UP);
  await tap(button());
  await pass(0.1);
  expect(toasts.mock.calls.flat()).not.toContain('砍价成功');
  expect([button().active, textOf('UIGangTg/content/btn/bargain'), price()]).toEqual([
    true,
    '砍一刀',
    before,
  ]);
  game.refusing.clear();
  await tap(button());
  await pass(0.1);
  expect(toasts).toHaveBeenLastCalledWith('砍价成功', 1);
  expect(price()).toBeLessThan(before);
  expect(clock() < opened, 'the clock goes on').toBe(true);
  expect(textOf('UIGangTg/content/btn/buy/num')).toBe(String(price()));
  const owned = diamonds();
  await tap(button());
  await pass(0.1);
  expect([owned - diamonds(), button().active]).toEqual([price(), false]);
  await pass(2);
  const cells = [...find('UIGetItemNew').descendants()];
  const won = cells.find(({ name }) => name === 'qualityBg')!.parent!;
  await tap(won);
  await game.until(() => isThere('UIItemDetail'));
  expect(isInFront(find('UIItemDetail'), find('UIGetItemNew'))).toBe(true);
});

it('begins group buying at its hour while the screen is open', async () => {
  game.world.clock.set('2027-01-05T09:59:30');
  await game.ask('C2S_GetShopInfo', { shop_type: 1 });
  await game.popUp('BIZGangTuanGou');
  const state = () => [textOf('UIGangTg/content/time'), find('UIGangTg/content/btn').active];
  expect(state()).toEqual(['已结束', false]);
  // 30 seconds lead up to ten o'clock, and 2 beyond it. At 10:00:02 the time left until midnight
  // is 13:59:58, hence a pattern without the seconds.
  await pass(32);
  expect(state()).toEqual([expect.stringContaining('13:59:'), true]);
});

it('allows donations up to the daily limit, and one more with a month card', async () => {
  await game.popUp('BIZGangJx');
  const left = () => textOf('UIGangJx/content/left');
  const give = async (name: string) => {
    await tap(find(`UIGangJx/content/buttons/${name}`));
    await pass(0.1);
    APP.BIZ.Focus!.GetBranch('BIZGetItemNew')?.Leave();
    await pass(0.5);
  };
  const owned = diamonds();
  expect(left()).toBe('剩余次数: 3');
  await give('free_btn');
  expect([left(), find('UIGangJx/content/buttons/free_btn').active]).toEqual(['剩余次数: 3', false]);
  // One tap more than the counter's 3. The counter must stop at 0, and all four taps together may
  // cost only 30 diamonds.
  for (let i = 0; i < 4; i++) await give('get_btn');
  expect([left(), owned - diamonds()]).toEqual(['剩余次数: 0', 30]);
  game.world.act(() => {
    for (const card of Object.values(cards.of(game.player))) card.expired_time = game.world.clock.now();
  });
  await game.ask('C2S_KeepAlive', {});
  await pass(2);
  expect(left(), 'after the card has ended').toBe('剩余次数: 0');
});

it('counts the first donation after midnight once', async () => {
  await game.popUp('BIZGangJx');
  const { clock } = game.world;
  const left = () => textOf('UIGangJx/content/left');
  const give = async (name: string) => {
    await tap(find(`UIGangJx/content/buttons/${name}`));
    await pass(0.1);
    APP.BIZ.Focus!.GetBranch('BIZGetItemNew')?.Leave();
    await pass(0.5);
  };
  await give('get_btn');
  expect(left()).toBe('剩余次数: 2');
  // The sum is in seconds, and `Date` takes milliseconds. The added second puts the clock just
  // past midnight.
  clock.set(new Date((clock.midnight() + DAY + 1) * 1000));
  await give('get_btn');
  // The counter is back at 3 after midnight, less this donation. A missed reset would give 1, and
  // so would a donation that is counted twice.
  expect(left()).toBe('剩余次数: 2');
});
