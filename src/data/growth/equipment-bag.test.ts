/*
 * Checks how the bag of unworn equipment applies server changes and when it reports a better
 * piece. Pieces are keyed by the server's number, not by item id, so several equal hats can lie
 * side by side. The comparison also needs a character, whose worn pieces come from separate pet
 * data.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { equipOf } from '../../../content/tables/ids.ts';
import { APP } from '../../core/app.ts';
import { CharacterBaseId } from '../../core/enums/default-looks.ts';
import { startGame } from '../../start/testing.ts';
import { Equipment } from './equipment.ts';
import type { EquipmentBag } from './equipment-bag.ts';

const HAT = equipOf(1, 1, 1);
const COAT = equipOf(1, 2, 1);

let bag: EquipmentBag;

beforeAll(startGame);
beforeEach(() => {
  APP.DATA.Clear();
  bag = APP.DATA.EquipmentBag;
});

test('a changed piece stays the same object, and one without a table row is skipped', () => {
  const said = vi.spyOn(console, 'error').mockImplementation(() => {});
  bag.SetData({
    equips: [
      { id: 3, base_id: HAT },
      { id: 4, base_id: 77 },
      { id: 5, base_id: HAT },
    ],
  });
  // Held on to across the update below: piece 3 is sent again as an insert, and the new values
  // must show up in this very object.
  const hat = bag.GetData(3)!;
  expect(hat).toMatchObject({
    id: HAT,
    uniqueId: 3,
    num: 1,
    quality: 1,
    level: 0,
    attrs: {},
    cfg: { part: 1 },
  });
  // The item bag counts pieces 3 and 5 as two hats, while piece 4 caused the single error.
  expect([said.mock.calls.length, APP.DATA.ItemBag.GetCount(HAT)]).toEqual([1, 2]);
  said.mockRestore();
  bag.OpData({
    insert: [{ id: 3, base_id: HAT, quality: 3, lv: 1, attrkey: [{ k: 1, v: 2 }] }],
    delete: [5, 9],
  });
  expect(bag.Array).toEqual([hat]);
  expect(hat).toMatchObject({ quality: 3, level: 1, attrs: { 1: 2 } });
});

test('a raised quality changes only the fields in the reply', () => {
  const hat = Equipment.make({ id: 3, base_id: HAT, quality: 3, lv: 1, attrkey: [{ k: 1, v: 2 }] })!;
  const before = Equipment.copy(hat);
  // The new attribute joins the old one, and the missing quality and level stay.
  hat.UpdateQualityInfo({ attrkey: [{ k: 2, v: 4 }] });
  expect(hat).toMatchObject({ quality: 3, level: 1, attrs: { 1: 2, 2: 4 } });
  // A level of 0 is a value that was sent, not a missing one, so it must be applied. The copy made
  // earlier keeps 3 and 1.
  hat.UpdateQualityInfo({ quality: 4, lv: 0 });
  expect([hat.quality, hat.level, before.quality, before.level]).toEqual([4, 0, 3, 1]);
});

// One better piece is enough, even beside an equal one. For a bare part any piece counts, however
// good the hat worn elsewhere is.
test.each<[string, worn: [number, number][], inBag: [number, number][], isBetter: boolean]>([
  ['the same', [[HAT, 1]], [[HAT, 1]], false],
  ['a worse one', [[HAT, 2]], [[HAT, 1]], false],
  [
    'a better one',
    [[HAT, 1]],
    [
      [HAT, 1],
      [HAT, 2],
    ],
    true,
  ],
  ['one for a bare part', [[HAT, 7]], [[COAT, 1]], true],
])('%s in the bag', (_, worn, inBag, isBetter) => {
  const pieces = (all: [number, number][]) =>
    all.map(([base_id, quality], i) => ({ id: i + 1, base_id, quality }));
  bag.SetData({ equips: pieces(inBag) });
  // Without a character there is nothing to compare with, so even a good piece gives no hint.
  expect(bag.GetRed()).toBe(false);
  APP.DATA.PetData.SetData({ pets: [{ id: 1, baseId: CharacterBaseId, schPid: 1, equips: pieces(worn) }] });
  expect(bag.GetRed()).toBe(isBetter);
});
