/*
 * Checks income beyond ordinary battles: idle rewards, which grow with the world's clock, and
 * sweeps, which pay for a stage already won. The idle tests move the clock by hand and expect 180
 * coins and 2 materials an hour. The sweep tests first win a FakeBattle, since a sweep is refused
 * without a victory.
 */
import { expect, test } from 'vitest';
import { item } from '../../../content/tables/ids.ts';
import { deliver } from '../../login/orders.ts';
import { TestPlayer } from '../../testing.ts';
import { count } from '../goods.ts';
import { FakeBattle } from './testing.ts';

const FIRST = 1010;
/** The product of a payment. */
const MONTH_CARD = 1001;

test('idle rewards pile up by the hour, for eight hours at most', () => {
  const client = new TestPlayer();
  // This is 1.5 hours, which gives 1.5 * 180 = 270 coins and 1.5 * 2 = 3 materials.
  client.world.clock.skip(5400);
  const rates = client.ask('C2S_GetOfflineInfo', {}).awards1;
  expect(rates).toEqual([
    { type: 15, value: item.coins, size: 270 },
    { type: 32, value: item.anyPartMaterial, size: 3 },
  ]);
  client.world.clock.skip(18.5 * 3600);
  const { awards, last_awarded_time } = client.ask('C2S_GetOfflineAward', {});
  expect(awards).toContainEqual({ type: 15, value: item.coins, size: 8 * 180 });
  expect(client.world.clock.now() - (last_awarded_time as number)).toBeLessThanOrEqual(1);
  expect(() => client.ask('C2S_GetOfflineAward', {})).toThrow('code 1014');
});

test('frequent claims bring as many idle rewards as a single one', () => {
  const client = new TestPlayer();
  const sums = { coins: 0, materials: 0 };
  for (let i = 0; i < 24; i++) {
    // Twenty minutes bring 60 coins but only two thirds of a material. The fraction has to carry
    // over between claims, or 24 of them would not add up to 16.
    client.world.clock.skip(20 * 60);
    for (const { value, size } of client.ask('C2S_GetOfflineAward', {}).awards as {
      value: number;
      size: number;
    }[]) {
      sums[value === item.coins ? 'coins' : 'materials'] += size;
    }
  }
  expect(sums).toEqual({ coins: 8 * 180, materials: 8 * 2 });
});

test('a stage won with an undamaged wall can be swept for energy, eight times a day', () => {
  const client = new TestPlayer();
  const sweep = () => client.ask('C2S_SwpStage', { tp: 1 });
  expect(sweep).toThrow('code 1004');
  const battle = new FakeBattle(client, FIRST);
  battle.clearField();
  battle.finish(true);
  expect(sweep()).toMatchObject({ swpTms: 1, tp: 1 });
  expect(count(client.player, item.energy)).toBe(20);
  // Seven more sweeps cost 35 energy, and only 20 are left. Without this gift, energy would run
  // out before the daily limit is reached.
  client.give([15, item.energy, 50]);
  for (let i = 0; i < 7; i++) sweep();
  expect(sweep).toThrow('code 1005');
});

test('the month card adds 30 % to the rewards of a sweep', () => {
  const coinsOfSweep = (hasCard: boolean) => {
    const client = new TestPlayer();
    const battle = new FakeBattle(client, FIRST);
    battle.clearField();
    battle.finish(true);
    if (hasCard) client.world.act(() => deliver(client.player, MONTH_CARD));
    // Read after the battle and the card's delivery, so that only the sweep's own coins are
    // compared.
    const before = count(client.player, item.coins);
    client.ask('C2S_SwpStage', { tp: 1 });
    return count(client.player, item.coins) - before;
  };
  expect(coinsOfSweep(true)).toBe(Math.floor(1.3 * coinsOfSweep(false)));
});
