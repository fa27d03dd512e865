/*
 * Checks what a month card pays by moving the clock around its 30 days, which run from noon to
 * noon. Purchases are delivered directly, while rewards are claimed by request or arrive as mail
 * once their day has passed. Each test starts with a card bought on 5 January.
 */
import { beforeEach, expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { deliver } from '../login/orders.ts';
import { TestPlayer } from '../testing.ts';
import { DAY, HOUR } from '../world/clock.ts';
import { spendEnergy } from './energy.ts';
import { count } from './goods.ts';

const PRODUCT = 1001;
const PRIVILEGE_CARD = 1002;
const CARD = 1;
const A_DAY = 100;
const COINS_AN_HOUR = 180;

let me: TestPlayer;
// `buy` is declared further down, which works because the hook runs only after the whole module
// has been evaluated.
beforeEach(() => {
  me = new TestPlayer();
  me.world.clock.set('2027-01-05T12:00');
  buy();
});

const buy = () => me.world.act(() => deliver(me.player, PRODUCT));
const claim = () => me.ask('C2S_GetMonthCardAward', { recharge_id: CARD }).awards;
const nextDay = (days = 1) => {
  me.world.clock.skip(days * DAY);
  me.ask('C2S_KeepAlive', {});
};
/** Diamonds in each mail about missed rewards. */
const mailed = () =>
  (me.ask('C2S_GetMail', {}).mails as { contents: { value: string }[]; awards: { size: number }[] }[])
    .filter(({ contents }) => contents?.[0]?.value === '超值月卡')
    .map(({ awards }) => awards[0]!.size);

test('idle rewards and energy that piled up while the cards were valid stay when they have ended', () => {
  me.world.act(() => deliver(me.player, PRIVILEGE_CARD));
  const energy = () => count(me.player, item.energy);
  // Leaves 11 hours of the cards. Collecting the idle rewards here starts their count afresh, so
  // of the next 15 hours just those 11 are paid.
  me.world.clock.skip(30 * DAY - 11 * HOUR);
  me.ask('C2S_KeepAlive', {});
  me.ask('C2S_GetOfflineAward', {});
  expect(energy()).toBe(50);
  me.world.act(() => spendEnergy(me.player, 15));
  me.world.clock.skip(15 * HOUR);
  me.ask('C2S_KeepAlive', {});
  expect(energy()).toBe(50);
  expect(me.ask('C2S_GetOfflineAward', {}).awards).toContainEqual(
    expect.objectContaining({ value: item.coins, size: 11 * COINS_AN_HOUR }),
  );
  // Without cards, 15 hours away pay for only 8.
  me.world.clock.skip(15 * HOUR);
  expect(me.ask('C2S_GetOfflineAward', {}).awards).toContainEqual(
    expect.objectContaining({ value: item.coins, size: 8 * COINS_AN_HOUR }),
  );
  // From 50 down to 25. Without cards energy refills to 30 and no further, so the 50 above was
  // reached before they ended.
  me.world.act(() => spendEnergy(me.player, 25));
  me.world.clock.skip(15 * HOUR);
  me.ask('C2S_KeepAlive', {});
  expect(energy()).toBe(30);
});

test('a card bought during the day pays 30 rewards, and a renewed one 30 more', () => {
  for (let day = 0; day < 30; day++) {
    expect(claim()).toContainEqual(expect.objectContaining({ value: item.diamonds, size: A_DAY }));
    expect(claim).toThrow('code 1013');
    nextDay();
  }
  // It has expired now, at noon
  expect(claim).toThrow('code 1003');
  buy();
  claim();
  // Three hours before the renewed card ends. It was bought and claimed on 4 February, so 5
  // February to 5 March are the 29 missed days, sent in a single mail.
  me.world.clock.set('2027-03-06T09:00');
  me.ask('C2S_KeepAlive', {});
  expect(mailed()).toEqual([29 * A_DAY]);
  // Its last hours bring no reward, unless it is extended
  expect(claim).toThrow('code 1013');
  buy();
  claim();
});

test('rewards of missed days come by mail, also after the card has expired', () => {
  nextDay();
  expect(mailed()).toEqual([A_DAY]);
  // Shortly after midnight, before the client knows of the new day
  me.world.clock.set('2027-01-07T00:00');
  // The claim itself has to settle 6 January by mail before it pays for the 7th, as no keep-alive
  // came in between.
  claim();
  expect(claim).toThrow('code 1013');
  expect(mailed()).toEqual([A_DAY, A_DAY]);
  // Now it is 5 February, and the card ended the day before. Of its 30 rewards two were mailed and
  // one claimed, which leaves 27.
  nextDay(29);
  expect(mailed()).toEqual([A_DAY, A_DAY, 27 * A_DAY]);
  // The first two mails are a month old by then
  nextDay(2);
  expect(mailed()).toEqual([27 * A_DAY]);
});
