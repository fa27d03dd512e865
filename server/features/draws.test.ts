/*
 * Draws from the pools by request and checks costs, guaranteed prizes, the order of results, draws
 * for advertisements and notices. Draws since the last guaranteed prize are counted for each
 * player and pool, so the expected values depend on how many draws a test has made before.
 */
import { expect, onTestFinished, test } from 'vitest';
import { item, things } from '../../content/tables/ids.ts';
import { itemType } from '../../content/tables/items.ts';
import { GachaType } from '../../src/core/enums/game.ts';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';
import { count } from './goods.ts';
import { users } from './user.ts';

const GEMS = 1;
const PARTNERS = 3;

interface Prize {
  award: { value: number; size: number };
}

const draw = (client: TestPlayer, id: number, type: number) =>
  client.ask('C2S_CardLuckDraw', { id, type }).pawards as Prize[];

test('ten draws cost ten tickets, and the tenth is a guaranteed prize', () => {
  const client = new TestPlayer();
  // Two times ten and a single draw leave 22 - 21 = 1 ticket, too few for another ten. The refused
  // draw must not take it.
  client.give(things(item.gemTicket, 22));
  const qualities = (prizes: Prize[]) => prizes.map(({ award }) => tables.TableItem[award.value]!.quality);
  for (let i = 0; i < 2; i++) {
    const ten = draw(client, GEMS, GachaType.Ten);
    expect(ten).toHaveLength(10);
    expect(qualities(ten)[9]).toBeGreaterThanOrEqual(3);
    expect(qualities(ten)).toEqual(qualities(ten).toSorted());
  }
  draw(client, GEMS, GachaType.One);
  const [changes] = client.heard;
  // The twentieth draw set the count back to 0. One draw later, 10 - 1 = 9 remain up to the next
  // guaranteed prize.
  expect(changes!.body.cardPool).toMatchObject({
    update: [{ id: GEMS, num: [{ k: 1, v: 9 }], fAdNum: 1 }, {}, {}],
  });
  expect(() => draw(client, GEMS, GachaType.Ten)).toThrow('code 1002');
  expect(count(client.player, item.gemTicket)).toBe(1);
  expect(() => draw(client, GEMS, 3)).toThrow('code 1003');
  expect(() => draw(client, 9, GachaType.One)).toThrow('code 1003');
});

test('new partners come after all other prizes', () => {
  const client = new TestPlayer();
  // New players can't draw partners yet: their level is too low.
  client.player.world.act(() => {
    users.of(client.player).level = 99;
  });
  client.give(things(item.partnerTicket, 50));
  const isPartner = ({ award }: Prize) => tables.TableItem[award.value]!.type === itemType.pet;
  const draws = Array.from({ length: 5 }, () => draw(client, PARTNERS, GachaType.Ten).map(isPartner));
  // Without a partner among the results, the check of their order would prove nothing.
  expect(draws.flat()).toContain(true);
  // Sorting compares the booleans as text, which puts false before true, so partners have to be at
  // the end.
  for (const prizes of draws) expect(prizes).toEqual(prizes.toSorted());
});

test('a lowered guarantee holds at once for players who have drawn more often since their last prize', () => {
  const client = new TestPlayer();
  const pool = tables.TableDrawCard[GEMS]!;
  const { naward } = pool;
  // The tables are shared with the other tests, so the old value has to return even if this test
  // fails.
  onTestFinished(() => {
    pool.naward = naward;
  });
  client.give(things(item.gemTicket, 13));
  for (let i = 0; i < 8; i++) draw(client, GEMS, GachaType.One);
  // After eight draws, a guarantee at every fifth gives 5 - 8 = -3, which is raised to 1: the next
  // draw is the guaranteed one. After it the count restarts, and 5 remain.
  pool.naward = [[5, naward[0]![1]!]];
  client.ask('C2S_Flush', {});
  const pools = client.heard.find(({ name }) => name === 'S2C_GetCardInfo')!.body;
  expect(pools.infos).toMatchObject([{ id: GEMS, num: [{ k: 1, v: 1 }] }, {}, {}]);
  const [{ award }] = draw(client, GEMS, GachaType.One) as [Prize];
  expect(tables.TableItem[award.value]!.quality).toBeGreaterThanOrEqual(3);
  expect(client.heard[0]!.body.cardPool).toMatchObject({ update: [{ num: [{ k: 1, v: 5 }] }, {}, {}] });
});

test('an advertisement pays for one draw a day, but not for partners', () => {
  const client = new TestPlayer();
  expect(draw(client, GEMS, GachaType.AdFree)).toHaveLength(1);
  expect(() => draw(client, GEMS, GachaType.AdFree)).toThrow('code 1005');
  // A day has 86,400 seconds, so the clock now stands a minute past midnight and the daily count
  // has started afresh.
  client.world.clock.set(new Date((client.world.clock.midnight() + 86_460) * 1000));
  draw(client, GEMS, GachaType.AdFree);
  expect(() => draw(client, PARTNERS, GachaType.AdFree)).toThrow('code 1023');
  client.world.act(() => Object.assign(users.of(client.player), { level: 20 }));
  // The level now suffices, but this pool has no draws for advertisements, so the code changes
  // from 1023 to 1005.
  expect(() => draw(client, PARTNERS, GachaType.AdFree)).toThrow('code 1005');
});

test('all players online receive a notice about a rare prize', () => {
  const client = new TestPlayer();
  const other = new TestPlayer(client.world, 2);
  client.give(things(item.fineGemTicket, 1000));
  const found = () => client.heard.filter(({ name }) => name === 'S2C_UpdateChatMsg');
  // Rare prizes come by chance, so this draws until the first notice, at most a hundred times.
  for (let i = 0; i < 100 && !found().length; i++) draw(client, 2, GachaType.Ten);
  const [told] = found();
  expect(told!.body).toMatchObject({
    channel: 9,
    msg_notices: { notice: { id: 102, nkv: [{ key: 'name' }, {}] } },
  });
  expect(other.heard.map(({ body }) => body)).toContainEqual(told!.body);
});
