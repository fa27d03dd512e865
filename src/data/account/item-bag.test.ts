/*
 * Checks how `ItemBag` counts and lists items after loads and changes. Each test has its own bag,
 * but the worn runes come from the shared `PetData`, which is therefore cleared first. Lists of
 * free runes are computed at each call, so they follow a change of the plan without a new message
 * to the bag.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { item, runeOf } from '../../../content/tables/ids.ts';
import { APP } from '../../core/app.ts';
import { CharacterBaseId } from '../../core/enums/default-looks.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { startGame } from '../../start/testing.ts';
import { ItemBag } from './item-bag.ts';

const rune = runeOf(1, 1, 3);
const otherRune = runeOf(1, 2, 3);

let bag: ItemBag;

beforeAll(startGame);

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  APP.DATA.PetData.Clear();
  bag = new ItemBag();
});

afterEach(() => vi.restoreAllMocks());

/** Sends the character with these runes in its present plan. */
function wear(...runes: number[]): void {
  const skills = runes.map((K, i) => ({ K, V: i + 1 }));
  APP.DATA.PetData.SetData({
    pets: [{ id: 1, baseId: CharacterBaseId, schPid: 1, skillSlot: [{ skills }] }],
  });
}

test('lists offer only runes that the present plan does not use', () => {
  const free = () => bag.GetDisplayRune().map(({ id, num }) => [id, num]);
  // Sent in descending order of id, to show that the list is sorted.
  const items = [
    { id: otherRune, num: 1 },
    { id: rune, num: 2 },
  ];
  bag.SetData({ items });
  const all = [
    [rune, 2],
    [otherRune, 1],
  ];
  expect(free()).toEqual(all);
  // One of the two copies of `rune` is worn, which leaves 1. The only `otherRune` drops to 0 and
  // leaves the list, while `GetCount` still says 2.
  wear(rune, otherRune);
  expect([free(), bag.GetCount(rune)]).toEqual([[[rune, 1]], 2]);
  wear();
  expect(free()).toEqual(all);
  bag.OpData({ delete: [rune] });
  expect(free()).toEqual([[otherRune, 1]]);
});

test('a change triggers one event, and a used-up item counts 0', () => {
  const told = vi.fn();
  EventManager.AddListener(EventType.OnBagChanged, told);
  // Coins are in both lists and end at 0, because deletions come after insertions. Energy was
  // never in the bag, and its deletion must not fail.
  bag.OpData({
    insert: [
      { id: item.coins, num: 5 },
      { id: item.diamonds, num: 7 },
    ],
    delete: [item.coins, item.energy],
  });
  EventManager.RemoveListener(EventType.OnBagChanged, told);
  expect(told).toHaveBeenCalledOnce();
  expect([item.coins, item.diamonds, item.energy].map((id) => bag.GetCount(id))).toEqual([0, 7, 0]);
  expect(bag.GetItemsByType(15).map(({ id }) => id)).toEqual([item.diamonds]);
});

test('an item without a table row is skipped, later ones are kept', () => {
  bag.SetData({
    items: [
      { id: 5, num: 1 },
      { id: item.coins, num: 4 },
    ],
  });
  expect([bag.Array.length, bag.GetCount(5), bag.GetCount(item.coins)]).toEqual([1, 0, 4]);
});
