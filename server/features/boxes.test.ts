/*
 * Opens one box by request and checks the reply, the pushed messages, the bag and two refusals.
 * The order matters, because the second attempt relies on the first having used up the only box.
 */
import { expect, test } from 'vitest';
import { coins, item, supplies, things } from '../../content/tables/ids.ts';
import { TestPlayer } from '../testing.ts';
import { count } from './goods.ts';

test('a box is opened once, and only a box', () => {
  const client = new TestPlayer();
  const box = supplies(1);
  client.give(things(box, 1), coins(10));
  const before = count(client.player, item.coins);
  const open = (id: number) => client.ask('C2S_OpenBoxAward', { id });

  expect(open(box)).toMatchObject({
    id: box,
    awards: expect.arrayContaining([{ type: 15, value: item.coins, size: 1000 }]),
  });
  expect(client.heard.map(({ name }) => name)).toEqual(['S2C_OpObject', 'S2C_OpenBoxAward']);
  expect([count(client.player, box), count(client.player, item.coins)]).toEqual([0, before + 1000]);
  expect(() => open(box)).toThrow('code 1002');
  // Coins are an item too, but without the box effect, so the refusal comes before anything is
  // spent.
  expect(() => open(item.coins)).toThrow('code 1003');
});
