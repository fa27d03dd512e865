/*
 * Checks the requests that compose, upgrade and line up partners and arcane skills, each test with
 * a new client at level 40. Goods are given first, then a request is asked, and the test reads its
 * reply, the refusal code or the messages in `client.heard`. States that would take many upgrades
 * are written straight into `pets` inside `world.act`.
 */
import { beforeEach, expect, test } from 'vitest';
import { item, shardOf } from '../../../content/tables/ids.ts';
import { tables } from '../../tables.ts';
import { TestPlayer } from '../../testing.ts';
import { pets } from '../pets.ts';

const PARTNER = 101010;
const OTHER = 101040;
const ARCANE = 401010;

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
  client.reachLevel(40);
});

/**
 * Partners get serial ids when they are received, so requests need this lookup; an arcane skill's
 * record id is its table id. Throws if the player doesn't have the partner.
 */
const numberOf = (partner: number) =>
  Object.values(pets.of(client.player)).find(({ baseId }) => baseId === partner)!.id;
const names = () => client.heard.map(({ name }) => name);

test('fifty shards make a partner, once', () => {
  const compose = (size = 50) =>
    client.ask('C2S_ComposeItem', { award: { type: 22, value: shardOf(PARTNER), size } });
  client.give([0, shardOf(PARTNER), 49]);
  expect(() => compose()).toThrow('code 1002');
  // Now there are 49 + 51 = 100 shards. One partner takes 50, so the last refusal below can't come
  // from a lack of shards: the partner is already there.
  client.give([0, shardOf(PARTNER), 51]);
  expect(() => compose(1)).toThrow('code 1003');
  expect(compose()).toMatchObject({ ret: 1, awards: [{ value: PARTNER, size: 1 }] });
  expect(client.heard[0]!.body).toMatchObject({
    item: { update: [{ id: shardOf(PARTNER), num: 50 }] },
    pet: { insert: [{ baseId: PARTNER, qu: 3, quLv: 0 }] },
  });
  expect(() => compose()).toThrow('code 1016');
});

test('food and shards upgrade a partner, up to the highest level and quality', () => {
  client.give([0, PARTNER, 1]);
  const petId = numberOf(PARTNER);
  for (const request of ['C2S_PetLvUp', 'C2S_PetQuUp'] as const) {
    expect(() => client.ask(request, { petId })).toThrow('code 1002');
    expect(() => client.ask(request, { petId: 1 })).toThrow('code 1003');
  }
  client.give([0, item.partnerFood, 1], [0, shardOf(PARTNER), 30]);
  client.ask('C2S_PetLvUp', { petId });
  expect(client.heard[0]!.body).toMatchObject({ pet: { update: [{ id: petId, level: 2 }] } });
  client.ask('C2S_PetQuUp', { petId });
  expect(client.heard[0]!.body).toMatchObject({
    item: { delete: [shardOf(PARTNER)] },
    pet: { update: [{ id: petId, qu: 3, quLv: 1 }] },
  });
  // The shards are used up by now, so code 1015 instead of 1002 for the quality shows that the
  // limit is checked before the price.
  client.world.act(() => Object.assign(pets.of(client.player)[petId]!, { level: 100, qu: 6, quLv: 6 }));
  expect(() => client.ask('C2S_PetLvUp', { petId })).toThrow('code 1015');
  expect(() => client.ask('C2S_PetQuUp', { petId })).toThrow('code 1015');
});

test('partners and arcane skills have separate places in the line-up', () => {
  client.give([0, PARTNER, 1], [0, OTHER, 1], [0, ARCANE, 1]);
  const [one, two] = [numberOf(PARTNER), numberOf(OTHER)];
  const place = (tp: number, ...ids: [k: number, v: number][]) =>
    client.ask('C2S_SetFightPets', { tp, pets: ids.map(([k, v]) => ({ k, v })) });
  expect(place(2, [1, one], [2, two])).toMatchObject({ ret: 1, tp: 2 });
  place(3, [2, ARCANE]);
  // A request replaces all places of its `tp`: `two` is gone and `one` has moved to place 2, while
  // the arcane skill under `tp` 3 stays. The index holds `tp` in its highest byte and the place
  // from bit 8 on, so 3 and 2 give 0x03000200.
  place(2, [2, one]);
  expect(client.heard.find(({ name }) => name === 'S2C_FightResource')!.body).toEqual({
    resources: [
      { index: 0x03000200, id: ARCANE },
      { index: 0x02000200, id: one },
    ],
  });
  expect(names().at(-1)).toBe('S2C_SetFightPets');
  // In turn: an id that the player doesn't have, an arcane skill among partners, a place that
  // doesn't exist, and one partner in two places.
  for (const wrong of [
    [[1, 77]],
    [[1, ARCANE]],
    [[3, one]],
    [
      [1, one],
      [2, one],
    ],
  ] as [number, number][][]) {
    expect(() => place(2, ...wrong)).toThrow('code 1003');
  }
});

test('copies upgrade an arcane skill, and its record is sent after the reply', () => {
  const raise = () => client.ask('C2S_UpgradeAoshuSkill', { id: ARCANE });
  expect(raise).toThrow('code 1003');
  client.give([0, ARCANE, 1]);
  expect(raise).toThrow('code 1002');
  // The first one became the skill itself with one star, so only this second one is a copy that
  // can pay.
  client.give([0, ARCANE, 1]);
  expect(raise()).toEqual({ id: ARCANE });
  expect(names()).toEqual(['S2C_OpObject', 'S2C_UpgradeAoshuSkill', 'S2C_OpObject', 'S2C_UpdateUserPower']);
  expect([client.heard[0]!.body, client.heard[2]!.body]).toMatchObject([
    { item: { delete: [ARCANE] } },
    { pet: { update: [{}, { id: ARCANE, star: 2 }] } },
  ]);
  client.world.act(() => Object.assign(pets.of(client.player)[ARCANE]!, { star: 5 }));
  expect(raise).toThrow('code 1015');
});

test('every upgrade is refused before its function is unlocked', () => {
  client.reachLevel(tables.TableFunOpen[2061]!.openLv - 1);
  for (const request of ['C2S_ComposeItem', 'C2S_PetLvUp', 'C2S_PetQuUp', 'C2S_UpgradeAoshuSkill'] as const) {
    // The bodies are empty, so code 1023 also shows that unlocking is checked before the fields.
    expect(() => client.ask(request, {})).toThrow('code 1023');
  }
  for (const tp of [2, 3]) expect(() => client.ask('C2S_SetFightPets', { tp })).toThrow('code 1023');
});
