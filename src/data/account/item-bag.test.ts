import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { item, runeOf } from '../../../content/tables/ids.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { startGame } from '../../start/testing.ts';
import { Pet } from '../growth/pet.ts';
import { ItemBag } from './item-bag.ts';

const rune = runeOf(1, 1, 3);
const otherRune = runeOf(1, 2, 3);

let bag: ItemBag;
/** The runes that the character wears, by its plans. */
let plans: number[][];
let plan: number;

beforeAll(startGame);

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  bag = new ItemBag();
  plans = [[]];
  plan = 0;
  const character = () => Object.assign(new Pet(), { slotPos: plan });
  vi.spyOn(APP.DATA.PetData, 'GetCharacter').mockImplementation(character);
  vi.spyOn(APP.Helper.GemHelper, 'GetInlayRunes').mockImplementation(() => plans[plan]!);
});

afterEach(() => vi.restoreAllMocks());

const free = (force?: boolean) => bag.GetDisplayRune(force).map(({ id, num }) => [id, num]);

test('lists offer the runes that the plan in use leaves free', () => {
  plans = [[rune], []];
  bag.SetData({
    items: [
      { id: otherRune, num: 1 },
      { id: rune, num: 2 },
    ],
  });
  expect([free(), bag.GetCount(rune)]).toEqual([
    [
      [rune, 1],
      [otherRune, 1],
    ],
    2,
  ]);

  bag.OpData({ update: [{ id: rune, num: 3 }] });
  expect(free()).toEqual([
    [rune, 2],
    [otherRune, 1],
  ]);

  plans[0] = [rune, otherRune];
  expect([free().length, free(true)]).toEqual([2, [[rune, 2]]]);

  plan = 1;
  expect(free()).toEqual([
    [rune, 3],
    [otherRune, 1],
  ]);

  bag.OpData({ delete: [rune] });
  expect([free(), free(true)]).toEqual([[[otherRune, 1]], [[otherRune, 1]]]);
});

test('a change is told once, and what is used up counts 0', () => {
  const told = vi.fn();
  EventManager.AddListener(EventType.OnBagChanged, told);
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

test('an item that the tables do not know is left out, those after it are there', () => {
  bag.SetData({
    items: [
      { id: 5, num: 1 },
      { id: item.coins, num: 4 },
    ],
  });
  expect([bag.Array.length, bag.GetCount(5), bag.GetCount(item.coins)]).toEqual([1, 0, 4]);
});
