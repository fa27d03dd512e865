/*
 * Checks that the gem bag, the plans and the gem helper agree on which gems are free, new, worth
 * inserting or ready to merge. The tests share `APP.DATA`: small functions load it with data
 * shaped like server replies, and the bag and the helper are then asked for results. The game
 * starts once, but the data is cleared before each test, so no test depends on the gems or plans
 * of another. A test that sends no character runs without a present plan.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { gemOf, runeOf } from '../../../content/tables/ids.ts';
import { APP } from '../../core/app.ts';
import { CharacterBaseId } from '../../core/enums/default-looks.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { startGame } from '../../start/testing.ts';
import type { GemsBag } from './gems-bag.ts';
import type { Helper_Gem } from './helper-gem.ts';

const [ATTACK, LIFE, CRIT, RAGE, BOSS, LUCK, SHIELD] = [1, 2, 3, 4, 5, 6, 9];
const HAT = 1;
/**
 * The quality comes before the part here, unlike in `gemOf`: `gem(LIFE, 1, 2)` has quality 1 and
 * belongs to part 2.
 */
const gem = (kind: number, quality = 1, part = HAT) => gemOf(kind, part, quality);

let bag: GemsBag;
let helper: Helper_Gem;

beforeAll(startGame);
beforeEach(() => {
  APP.DATA.Clear();
  bag = APP.DATA.GemsBag;
  helper = APP.Helper.GemHelper;
});

/**
 * Replaces the whole bag, as `SetData` clears it first. Gems loaded this way aren't marked as new;
 * a state of 1 locks them.
 */
const own = (...items: [id: number, num: number, state?: number][]) =>
  bag.SetData({ items: items.map(([id, num, state]) => ({ id, num, state })) });
/**
 * A `schPid` of 1 selects the first plan given to `inlay`. Each inner list of `runes` is one rune
 * plan.
 */
const character = (schPid = 1, runes: number[][] = []) =>
  APP.DATA.PetData.SetData({
    pets: [
      {
        id: 1,
        baseId: CharacterBaseId,
        schPid,
        skillSlot: runes.map((plan, pos) => ({ pos, skills: plan.map((K, i) => ({ K, V: i + 1 })) })),
      },
    ],
  });
/** Sends plans with gems in the places of the hat. */
const inlay = (...plans: (number | undefined)[][]) =>
  helper.SetSchema({
    sch: plans.map((gems, i) => ({
      idx: i + 1,
      jewells: [{ pos: HAT, data: gems.map((v, k) => ({ k: k + 1, v })) }],
    })),
  });
/**
 * Stacks with nothing left are missing from the result instead of being 0.
 */
const free = () => Object.fromEntries(bag.GetDisplayGemList().map(({ id, num }) => [id, num]));

test('lists offer only gems that the present plan does not use', () => {
  const [attack, life] = [gem(ATTACK), gem(LIFE)];
  own([life, 1], [attack, 3]);
  inlay([attack, life], [undefined, life]);
  expect(free()).toEqual({ [attack]: 3, [life]: 1 });
  // Until now no plan was present, so nothing was subtracted. Plan 1 uses one of each: 3 - 1
  // leaves two attack gems, and 1 - 1 drops the life gem from the list, while `Get` still finds it
  // in the bag.
  character(1);
  expect(free()).toEqual({ [attack]: 2 });
  expect([APP.DATA.ItemBag.GetCount(attack), bag.Get(life)?.num]).toEqual([2, 1]);
  bag.OpData({ update: [{ id: attack, num: 4 }] });
  expect(free()).toEqual({ [attack]: 3 });
  // The second plan has only the life gem, so all 4 attack gems are free again. The bag notices
  // the switch by comparing the plan with the one it counted last.
  character(2);
  expect(free()).toEqual({ [attack]: 4 });
  // Replaces the gem in this place
  helper.SetGemInlayData({ idx: 2, id: attack, pos: 2 });
  expect(free()).toEqual({ [attack]: 3, [life]: 1 });
  // With `false` as second argument, the place is emptied, which leaves this plan without gems.
  helper.SetGemInlayData({ idx: 2, id: attack, pos: 2 }, false);
  expect([free(), helper.GetInlayGems()]).toEqual([{ [attack]: 4, [life]: 1 }, []]);
  // The life gem was received first, so this order comes from sorting by id.
  expect(bag.GetDisplayGemList().map(({ id }) => id)).toEqual([attack, life]);
  APP.DATA.Clear();
  expect([free(), bag.Get(attack), helper.GetAllInlayGems().size]).toEqual([{}, null, 0]);
});

test('a new stack is marked until it changes or the player looks at it', () => {
  const [attack, life] = [gem(ATTACK), gem(LIFE)];
  const marked = () => bag.GetDisplayGemList().flatMap(({ id, newGet }) => (newGet ? id : []));
  own([attack, 1]);
  // Only an id that the bag doesn't hold yet is marked, whether it arrives as insert or update.
  // Deleting a gem that isn't there does no harm.
  bag.OpData({ insert: [{ id: life, num: 1 }], update: [{ id: attack, num: 2 }], delete: [gem(CRIT)] });
  expect(marked()).toEqual([life]);
  // The free gems are copies, so the mark must be removed there as well as in the bag; no recount
  // would do it here.
  bag.UpdateNewGetFlag(life);
  expect(marked()).toEqual([]);
  bag.OpData({ insert: [{ id: gem(CRIT), num: 1 }], delete: [life] });
  expect(marked()).toEqual([gem(CRIT)]);
  bag.OpData({ update: [{ id: gem(CRIT), num: 2, state: 1 }] });
  expect(marked()).toEqual([]);
  expect([gem(CRIT), life].map((id) => helper.GetGemLockState(id))).toEqual([true, null]);
});

// One error is expected for gem 77 in the bag and one for gem 78 in the plan; the valid gem beside
// each is kept.
test('gems without a table row are skipped, in the bag and in the plans', () => {
  const said = vi.spyOn(console, 'error').mockImplementation(() => {});
  character();
  own([77, 1], [gem(ATTACK), 1]);
  inlay([78, gem(LIFE)]);
  expect([bag.Array.length, helper.GetInlayGems(), said.mock.calls.length]).toEqual([1, [gem(LIFE)], 2]);
  said.mockRestore();
});

/**
 * Five different kinds fill all places of the hat. Attack is left out, so that an attack gem has
 * neither a place nor a like.
 */
const FULL = [LIFE, CRIT, RAGE, BOSS, LUCK].map((kind) => gem(kind, 3));

// A worn gem of the same kind decides before free places do: a better gem is worth a hint even in
// a full part, while an equal one isn't, even beside empty places.
test.each<
  [string, worn: (number | undefined)[], chosen: number, { red: boolean; same: boolean; asGood: boolean }]
>([
  ['into an empty part', [], gem(ATTACK), { red: true, same: false, asGood: false }],
  ['beside others', [gem(LIFE)], gem(ATTACK), { red: true, same: false, asGood: false }],
  ['into a full part', FULL, gem(ATTACK, 7), { red: false, same: false, asGood: false }],
  ['better than its like', FULL, gem(LIFE, 4), { red: true, same: true, asGood: false }],
  ['as good as its like', [gem(LIFE, 3)], gem(LIFE, 3), { red: false, same: true, asGood: true }],
  ['worse than its like', [undefined, gem(LIFE, 3)], gem(LIFE, 2), { red: false, same: true, asGood: true }],
  ['for another part', FULL, gem(LIFE, 1, 2), { red: true, same: false, asGood: false }],
])('a gem %s', (_, worn, chosen, expected) => {
  character();
  inlay(worn);
  expect({
    red: helper.CheckInlayRed(chosen),
    same: helper.IsHasSameTypeGemInCurSchema(chosen),
    asGood: helper.IsHasSameTypeGemInCurSchema(chosen, true),
  }).toEqual(expected);
});

test('gems and runes in plans, locked ones and the best ones are not merged', () => {
  // Merging takes five. Attack is used in two plans but loses only one: 6 - 1 = 5. Life has 5 - 1
  // = 4, too few.
  const [attack, life, crit] = [gem(ATTACK), gem(LIFE, 2), gem(CRIT, 3)];
  own([attack, 6], [life, 5], [crit, 10, 1], [gem(ATTACK, 7), 10]);
  inlay([attack, life], [attack]);
  const amounts = (piles: { id: number; num: number }[]) => piles.map(({ id, num }) => [id, num]);
  expect(amounts(helper.GetComposeGems())).toEqual([[attack, 5]]);

  const [worn, locked, best] = [runeOf(1, 1, 1), runeOf(1, 2, 1), runeOf(1, 3, 7)];
  const items = [
    { id: worn, num: 6 },
    { id: locked, num: 5, state: 1 },
    { id: best, num: 5 },
  ];
  APP.DATA.ItemBag.SetData({ items });
  expect(amounts(helper.GetComposeRunes())).toEqual([[worn, 5]]);
  // Two plans wear the rune, yet only one is kept back, so 6 - 1 still gives five. With 5 in the
  // bag, 4 remain and nothing can be merged.
  character(1, [[], [worn], [worn]]);
  expect(amounts(helper.GetComposeRunes())).toEqual([[worn, 5]]);
  APP.DATA.ItemBag.OpData({ update: [{ id: worn, num: 5 }] });
  expect(helper.GetComposeRunes()).toEqual([]);
  // The subtraction works on copies of the stacks, so the bag keeps its count.
  expect(bag.Get(attack)?.num).toBe(6);
});

// The first gem's text serves as the template, and the amounts at the same position in each text
// are added. An empty list has no template and gives an empty text.
test('descriptions of gems contain their values, or the sums of several gems', () => {
  expect(helper.GetGemDesc(gem(LIFE))).toBe('城墙血量+200，城墙防御+2');
  expect(helper.GetGemDescByArr([gem(LIFE), gem(LIFE, 2), gem(LIFE, 1, 2)])).toBe('城墙血量+760，城墙防御+7');
  expect(helper.GetGemDescByArr([gem(SHIELD), gem(SHIELD, 7)])).toBe('护盾（占城墙血量）+2.2%');
  expect(helper.GetGemDescByArr([])).toBe('');
});

test('each list has its own filter', () => {
  helper.SaveScreenIndex(3);
  helper.SaveScreenIndex(7, ItemMajorType.Rune);
  // Without a type, this resets the filter for gems only.
  helper.DeleScreenIndex();
  expect([helper.screen_Index, helper.screen_Index_Rune]).toEqual([0, 7]);
});
