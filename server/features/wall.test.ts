/*
 * Follows one upgrade of the wall through its two refusals, its price, and the exact order of the
 * messages that the client hears.
 */
import { expect, test } from 'vitest';
import { tables } from '../tables.ts';
import { TestPlayer } from '../testing.ts';

test('upgrading the wall costs what the table says, and the record is sent after the reply', () => {
  const client = new TestPlayer();
  const [[type, brick, price]] = tables.TableWallIntensify[1]!.intensify_consume as [
    [number, number, number],
  ];
  expect(() => client.ask('C2S_WallStren', {})).toThrow('code 1023');
  client.reachLevel(25);
  expect(() => client.ask('C2S_WallStren', {})).toThrow('code 1002');
  // One more than the price, so the update below must report 1 left.
  client.give([type, brick, price + 1]);
  expect(client.ask('C2S_WallStren', {})).toEqual({ wpLv: 1 });
  // `toMatchObject` ignores additional fields, so this line is needed to prove that the wall's
  // record is not sent early with the goods.
  expect(client.heard[0]!.body).not.toHaveProperty('wall');
  expect(client.heard).toMatchObject([
    { name: 'S2C_OpObject', body: { item: { update: [{ id: brick, num: 1, state: 0 }] }, pet: {} } },
    { name: 'S2C_UpdateUserPower', body: { power: 2050 } },
    { name: 'S2C_WallStren', body: { wpLv: 1 } },
    {
      name: 'S2C_OpObject',
      body: { wall: { update: [{ id: 1901000, lv: 1, attrs: [{ k: '0_3', v: 50 }] }] } },
    },
  ]);
});
