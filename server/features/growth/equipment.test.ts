/*
 * Checks wearing, strengthening, upgrading and decomposing equipment. Pieces go into the bag
 * through `give`, whose ids the requests then use, and a worn piece moves from the bag to the
 * character's `equips`. A refused request must leave no trace, which several tests show by asking
 * again with the same goods.
 */
import { beforeEach, expect, test } from 'vitest';
import { equipOf, item, partMaterial } from '../../../content/tables/ids.ts';
import { tables } from '../../tables.ts';
import { TestPlayer } from '../../testing.ts';
import { equipment } from '../bag.ts';
import { count, type Goods } from '../goods.ts';
import { character } from '../pets.ts';

const HERO = 1;
const HAT = equipOf(1, 1, 1);
const FINE_HAT = equipOf(1, 1, 3);
const BOOTS = equipOf(1, 6, 1);

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
});

function give(...pieces: number[]): number[] {
  client.give(...pieces.map((id): Goods => [0, id, 1]));
  // Lists the whole bag, not just the new pieces. Number keys are listed in rising order and new
  // ids always rise, so with an empty bag before, the result has the order of the arguments.
  return Object.keys(equipment.of(client.player)).map(Number);
}

const wear = (pos: number, pet_equip_id: number) =>
  client.ask('C2S_AddFightPetEquip', { pet_id: HERO, pos, pet_equip_id });
const worn = () => character(client.player).equips.map(({ base_id }) => base_id);
const inBag = () => Object.values(equipment.of(client.player)).map(({ base_id }) => base_id);

test('wearing a piece returns the previous one to the bag', () => {
  const [hat, fineHat, boots] = give(HAT, FINE_HAT, BOOTS) as [number, number, number];
  expect(() => wear(2, hat)).toThrow('code 1003');
  wear(1, hat);
  wear(6, boots);
  wear(1, fineHat);
  expect(client.heard.map(({ name }) => name)).toEqual([
    'S2C_OpObject',
    'S2C_UpdateUserPower',
    'S2C_AddFightPetEquip',
  ]);
  expect(client.heard[0]!.body).toMatchObject({
    equips: { insert: [{ id: hat }], delete: [fineHat] },
    pet: { update: [{ equips: [{ id: boots }, { id: fineHat }] }] },
  });
  // The new piece is added at the end after the old one is filtered out, hence the boots come
  // first. `fineHat` has left the bag, so it can't be put on again.
  expect([worn(), inBag()]).toEqual([[BOOTS, FINE_HAT], [HAT]]);
  expect(() => wear(1, fineHat)).toThrow('code 1003');
});

test('a piece never has the same extra attribute twice', () => {
  // Extra attributes are random, so one piece would prove little.
  give(...Array.from({ length: 30 }, () => equipOf(1, 1, 7)));
  for (const { attrkey } of Object.values(equipment.of(client.player))) {
    expect(attrkey.length).toBeGreaterThan(1);
    expect(new Set(attrkey.map(({ v }) => v)).size).toBe(attrkey.length);
  }
});

test('several levels of a part are paid together or not at all', () => {
  const strengthen = (pos: number, lv: number) => client.ask('C2S_PetEquipStren', { petId: HERO, pos, lv });
  client.give([0, partMaterial(2), 3]);
  // Levels 1 and 2 use up exactly the 3 materials, so the third level fails after two are paid,
  // and these payments must be undone for the next request to succeed.
  expect(() => strengthen(2, 3)).toThrow('code 1002');
  strengthen(2, 2);
  // Rows are numbered by part * 1000 + level, and the second cost of each is the coins.
  const coins = [1, 2].map((level) => tables.TableEquipIntensify[2000 + level]!.intensify_consume[1]![2]);
  expect(client.heard[0]!.body).toMatchObject({
    item: { update: [{ id: item.coins, num: 1000 - coins[0]! - coins[1]! }], delete: [partMaterial(2)] },
    pet: { update: [{ stren: [{ k: 2, v: 2 }] }] },
  });
  client.world.act(() => character(client.player).stren.push({ k: 3, v: 99 }));
  // From level 99 there aren't two more levels, 0 levels gain nothing, and part 7 has no rows.
  for (const [pos, lv] of [
    [3, 2],
    [3, 0],
    [7, 1],
  ] as const) {
    expect(() => strengthen(pos, lv)).toThrow('code 1015');
  }
});

test('quality rises by one step, and unlocked extra attributes are kept', () => {
  const [hat] = give(HAT) as [number];
  wear(1, hat);
  const raise = (id = HAT) => client.ask('C2S_EquipQualityUp', { id, petId: HERO, pos: 1 });
  expect(() => raise(BOOTS)).toThrow('code 1003');
  expect(() => raise()).toThrow('code 1002');
  client.give([0, item.crystal, 60]);
  expect(raise()).toMatchObject({ pos: 1, quality: 2, lv: 0 });
  raise();
  const opened = raise() as { attrkey: { k: number; v: number }[] };
  expect(opened).toMatchObject({ quality: 3, lv: 0, attrkey: [{ k: 1 }] });
  // Three steps are paid so far; the fourth one below stays within quality 3, so it adds no
  // attribute and changes none.
  expect(count(client.player, item.crystal)).toBe(60 - 5 - 10 - 20);
  expect(raise()).toMatchObject({ quality: 3, lv: 1, attrkey: opened.attrkey });
});

test('decomposed pieces return a share of their costs', () => {
  const [hat, other, boots] = give(HAT, HAT, BOOTS) as [number, number, number];
  client.world.act(() => Object.assign(equipment.of(client.player)[hat]!, { quality: 3 }));
  const sell = (...awards: { id?: number; value?: number; size: number }[]) =>
    client.ask('C2S_SellItems', { awards });
  // The first entry already removes the piece, so the second finds nothing. The refusal puts it
  // back, and the sale by item at the end takes it.
  expect(() => sell({ id: other, size: 1 }, { id: other, size: 1 })).toThrow('code 1003');
  // 24 of 35 crystals are returned, and each piece gives one more
  expect(sell({ id: hat, size: 1 }, { id: boots, size: 1 })).toMatchObject({
    ret: 1,
    awards: [{ value: item.crystal, size: 26 }],
  });
  expect(client.heard[0]!.body).toMatchObject({ equips: { delete: [hat, boots] } });
  sell({ value: HAT, size: 1 });
  expect(inBag()).toEqual([]);
});
