import { beforeEach, expect, test } from 'vitest';
import { diamonds, item } from '../../content/tables/ids.ts';
import { TestPlayer } from '../testing.ts';
import { count } from './goods.ts';

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
});

test('others can be looked at; whom nobody knows has no card', () => {
  const look = (target_id: number) => client.ask('C2S_GetBattleUser', { target_id, type: 1 });
  expect(look(900_002)).toMatchObject({
    simple_user: {
      user: { name: '一箭又一箭', head: 905020 },
      pets: [{ baseId: item.character, power: expect.any(Number), stren: expect.any(Array) }],
      petSkins: [{ id: 905020, star: 1 }],
      stageId: expect.any(Number),
    },
  });
  expect(look(77).simple_user).toBeUndefined();
});

test('the first new name is free, others cost diamonds, and all are unlike the others', () => {
  const rename = (name: string) => client.ask('C2S_ChangeRoleName', { name });
  expect(() => rename(' ')).toThrow('code 1003');
  expect(() => rename('清风半两')).toThrow('code 5');
  rename('安娜');
  expect(client.heard[0]).toMatchObject({ name: 'S2C_GetUser', body: { user: { name: '安娜' } } });
  expect(() => rename('安妮')).toThrow('code 1002');
  client.give(diamonds(150));
  const before = count(client.player, item.diamonds);
  rename('安妮');
  expect(count(client.player, item.diamonds)).toBe(before - 100);
});
