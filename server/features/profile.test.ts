/*
 * Plays a client that looks at other players, renames itself, changes its head and frame and
 * redeems gift codes. A new `TestPlayer` is made before each test, and requests go through
 * `client.ask`, so a refusal appears as a thrown error with its code. Effects are then read from
 * the messages in `heard`, the user record or the count of goods.
 */
import { beforeEach, expect, test } from 'vitest';
import { diamonds, item, things } from '../../content/tables/ids.ts';
import { TestPlayer } from '../testing.ts';
import { count } from './goods.ts';
import { users } from './user.ts';

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
});

test('players can look at others; an unknown id has no profile', () => {
  const look = (target_id: number) => client.ask('C2S_GetBattleUser', { target_id, type: 1 });
  expect(look(900_002)).toMatchObject({
    simple_user: {
      user: { name: '一箭又一箭', head: 905020 },
      pets: [{ baseId: item.character, power: expect.any(Number), stren: expect.any(Array) }],
      petSkins: [{ id: 905020, star: 1 }],
      stageId: expect.any(Number),
    },
  });
  // An unknown id isn't refused with a code: the reply just comes without `simple_user`.
  expect(look(77).simple_user).toBeUndefined();
});

test('the first renaming is free, others cost diamonds, and names are unique', () => {
  const rename = (name: string) => client.ask('C2S_ChangeRoleName', { name });
  // Blank, posing as staff, or holding an invisible space or a line break: such names are refused
  // as invalid, before anyone asks whether they are taken.
  for (const name of [' ', '官方客服小美', '清风\u200b半两', '安\n娜'])
    expect(() => rename(name)).toThrow('code 1009');
  // The second spelling differs only by a full-width space inside and a space at the end, and
  // still counts as the same name.
  for (const name of ['清风半两', '清风　半两 ']) expect(() => rename(name)).toThrow('code 1012');
  // The name that the next new player will have.
  for (const name of ['守卫2', '守卫２']) expect(() => rename(name)).toThrow('code 1012');
  // The refused names above haven't used up the free renaming, because the name is checked before
  // the counter goes up.
  rename('安娜');
  expect(client.heard[0]).toMatchObject({ name: 'S2C_GetUser', body: { user: { name: '安娜' } } });
  expect(() => rename('安妮')).toThrow('code 1002');
  // Of these 150 diamonds the second renaming takes 100.
  client.give(diamonds(150));
  const before = count(client.player, item.diamonds);
  rename('安妮');
  expect(count(client.player, item.diamonds)).toBe(before - 100);
});

test('only owned heads and frames can be used', () => {
  const { player } = client;
  const worn = () => [users.of(player).head, users.of(player).frame];
  expect(() => client.ask('C2S_ChangeRoleHead', { head: 905020 })).toThrow('code 1003');
  expect(() => client.ask('C2S_WearFrame', { frameId: item.frame + 1 })).toThrow('code 1003');
  client.give(things(905020, 1), things(item.frame + 1, 1));
  expect(client.ask('C2S_ChangeRoleHead', { head: 905020 })).toMatchObject({ head: 905020 });
  expect(client.ask('C2S_WearFrame', { frameId: item.frame + 1 })).toMatchObject({ frameId: item.frame + 1 });
  expect(worn()).toEqual([905020, item.frame + 1]);
  // Choosing the character's own head stores 0, and so does a request without a `frameId`: 0
  // stands for the default look.
  client.ask('C2S_ChangeRoleHead', { head: item.character });
  client.ask('C2S_WearFrame', {});
  expect(worn()).toEqual([0, 0]);
});

test('a gift code works once for each player', () => {
  const redeem = (awards_code: string) => client.ask('C2S_GetAwardsCode', { awards_code });
  expect(() => redeem('nothing')).toThrow('code 1010');
  // Capitals and spaces at the end of a code don't matter, so the spelling below is the same code
  // and is refused as used.
  expect(redeem('Shoucheng666 ').awards).toContainEqual({ type: 15, value: item.diamonds, size: 200 });
  expect(() => redeem('SHOUCHENG666')).toThrow('code 1011');
  expect(count(client.player, item.diamonds)).toBe(200);
});
