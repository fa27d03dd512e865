/*
 * Checks inlaying, merging, locking and washing gems, and the same for runes where it exists. Gems
 * and runes stay in the bag while plans refer to them, so the tests compare the character's power
 * to see a plan's effect and count the bag to see what is used up. Merging and washing draw random
 * results, so mostly part, slot and quality are compared rather than ids.
 */
import { beforeEach, expect, test } from 'vitest';
import { gemOf, goods, item, runeOf } from '../../../content/tables/ids.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { tables } from '../../tables.ts';
import { TestPlayer } from '../../testing.ts';
import { gems } from '../bag.ts';
import { count, type Goods } from '../goods.ts';
import { character, gemPlans } from '../pets.ts';
import { taskTeam } from '../tasks.ts';

const HERO = 1;
const [ATTACK, LIFE, CRIT] = [1, 2, 3];
/** The first and the last kind of rare gems. */
const [SHIELD, BREATH] = [9, 25];
/** Group of the achievements for merging gems. */
const MERGE_TEAM = Object.values(tables.TableTask).find(
  ({ tarType }) => tarType === TaskTarget.MergeGems,
)!.teamId;

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
});

const give = (...goods: [id: number, num: number][]) =>
  client.give(...goods.map(([id, num]): Goods => [0, id, num]));
const power = () => character(client.player).power;
const on = (id: number, pos: number, idx = 1) => client.ask('C2S_JewellOn', { idx, id, pos });
const off = (id: number, pos: number, idx = 1) => client.ask('C2S_JewellOff', { idx, id, pos });

test('an inlaid gem of the plan in use gives power, and stays in the bag', () => {
  const gem = gemOf(ATTACK, 2, 1);
  const better = gemOf(ATTACK, 2, 2);
  expect(() => on(gem, 1)).toThrow('code 1003');
  give([gem, 1], [better, 1], [gemOf(LIFE, 2, 1), 1]);
  // Collects the power after each step; the list at the end reads: nothing, plain gem, better gem,
  // empty second plan, better gem there, taken out again.
  const powers = [power()];
  const note = () => powers.push(power());

  expect(on(gem, 3)).toEqual({ idx: 1, id: gem, pos: 3 });
  expect(client.heard.map(({ name }) => name)).toEqual([
    'S2C_OpObject',
    'S2C_UpdateUserPower',
    'S2C_JewellOn',
  ]);
  expect(count(client.player, gem)).toBe(1);
  note();
  // A part holds one gem of each type, but a better one may replace it.
  expect(() => on(better, 1)).toThrow('code 1019');
  on(better, 3);
  note();
  client.ask('C2S_UseJewellPlan', { petId: HERO, idx: 2 });
  expect(client.heard[0]!.body).toMatchObject({ pet: { update: [{ schPid: 2 }] } });
  note();
  // The only copy of this gem is still inlaid in plan 1, so one gem can serve several plans at
  // once.
  on(better, 5, 2);
  note();
  // Part position 5 holds `better`, and taking out needs the id of the gem that is really there.
  expect(() => off(gem, 5, 2)).toThrow('code 1003');
  off(better, 5, 2);
  note();
  const [none, plain, fine] = powers as [number, number, number];
  expect(plain).toBeGreaterThan(none);
  expect(fine).toBeGreaterThan(plain);
  expect(powers).toEqual([none, plain, fine, none, fine, none]);
  // Plans run from 1 to 3 and positions from 1 to 5, so these lie just outside.
  for (const [idx, pos] of [
    [0, 1],
    [4, 1],
    [1, 6],
  ] as const) {
    expect(() => on(gem, pos, idx)).toThrow('code 1003');
  }
});

test('the better of two gems of a type always gives more power', () => {
  const all = Object.values(tables.TableGem);
  give(...all.map(({ id }): [number, number] => [id, 1]));
  const worth = new Map(
    all.map(({ id }) => {
      // Each gem goes to position 1, where it replaces the one tried before it in its part. With
      // the other positions empty, no second gem of the same type can cause code 1019.
      on(id, 1);
      return [id, power()];
    }),
  );
  // The next better gem of the same kind has an id higher by 1000; the best gems have none and
  // drop out.
  const steps = all.filter(({ id }) => tables.TableGem[id + 1000]);
  // Comparing with an empty list makes a failure name the gems concerned.
  expect(steps.filter(({ id }) => worth.get(id)! >= worth.get(id + 1000)!)).toEqual([]);
});

test('only merging and washing bring rare gems', () => {
  const isRare = (id: number) => id % 100 >= SHIELD && id % 100 <= BREATH;
  const chosen = gemOf(ATTACK, 1, 1);
  give([chosen, 500]);
  // 500 gems make 100 draws, enough for a rare one to turn up. `merge` is declared further down,
  // which works because tests run only after the whole module has been evaluated.
  const merged = merge({ [chosen]: 500 }).awards.map(({ value }) => value);
  const found = Object.values(tables.TableReward).flatMap(({ tp, tid }) => (tp === goods.gem ? tid : []));
  expect([merged.some(isRare), found.some(isRare)]).toEqual([true, false]);
});

test('runes fit the slots unlocked by the weapon, for each plan', () => {
  const [first, other, late] = [runeOf(1, 1, 1), runeOf(2, 1, 2), runeOf(1, 2, 1)];
  const wear = (fuwenId: number, slotLv: number, pos = 0) =>
    client.ask('C2S_WearSlotFuwen', { fuwenId, slotLv, pos });
  give([first, 1], [late, 1]);
  const before = power();
  expect(() => wear(first, 1)).toThrow('code 1004');
  client.world.act(() => Object.assign(character(client.player), { wpStren: 5 }));
  // The weapon's level raises power by itself, so the rune's effect has to be measured from here
  // and not from `before`.
  const bare = power();
  expect(wear(first, 1)).toEqual({ fuwenId: first, slotLv: 1 });
  expect(client.heard[0]!.body).toMatchObject({
    pet: { update: [{ skillSlot: [{ pos: 0, skills: [{ K: first, V: 1 }] }] }] },
  });
  expect([bare > before, power() > bare, count(client.player, first)]).toEqual([true, true, 1]);

  // In turn: a slot that the weapon hasn't unlocked, a rune for another slot, a rune that the
  // player doesn't have, and a plan beyond the last one, since `pos` runs from 0 to 2.
  expect(() => wear(late, 2)).toThrow('code 1004');
  expect(() => wear(late, 1)).toThrow('code 1003');
  expect(() => wear(other, 1)).toThrow('code 1003');
  expect(() => wear(first, 1, 3)).toThrow('code 1003');

  // Plan 2 is still empty, so the power falls back to that without runes.
  client.ask('C2S_SwitchFuwenSlot', { pos: 2 });
  expect([character(client.player).slotPos, power()]).toEqual([2, bare]);
  wear(first, 1, 2);
  expect(power()).toBeGreaterThan(bare);
  // Rune id 0 empties the slot.
  expect(wear(0, 1, 2)).toEqual({ fuwenId: 0, slotLv: 1 });
  expect(power()).toBe(bare);
});

const merge = (chosen: Record<number, number>) => {
  const items = Object.entries(chosen).map(([id, num]) => ({ id: Number(id), num }));
  return client.ask('C2S_JewellMerge', { items }) as { awards: { value: number; size: number }[] };
};
const left = () => Object.values(gems.of(client.player)).reduce((sum, { num }) => sum + num, 0);

// Types may be mixed: 9 + 1 gems of part 1 make two, and 5 of part 3 make one. 15 gems go in, 12
// are taken for part 1's two and part 3's one only in groups of five, so all 15 are used and the 3
// new ones are left.
test('five gems of a part and quality become one of the next quality', () => {
  const hats = { [gemOf(ATTACK, 1, 1)]: 9, [gemOf(LIFE, 1, 1)]: 1 };
  const all = { ...hats, [gemOf(LIFE, 3, 4)]: 5 };
  give(...Object.entries(all).map(([id, num]): [number, number] => [Number(id), num]));
  const made = merge(all).awards.flatMap(({ value, size }) => Array<number>(size).fill(value));
  const kinds = made.map(
    (id) => `part ${tables.TableGem[id]!.part}, quality ${tables.TableItem[id]!.quality}`,
  );
  expect(kinds).toEqual(['part 1, quality 2', 'part 1, quality 2', 'part 3, quality 5']);
  expect(left()).toBe(3);
  // The achievement counts the gems made, not the requests.
  expect(taskTeam(client.player, MERGE_TEAM).counts).toEqual({ 0: 3 });
});

const plain = gemOf(ATTACK, 1, 1);
const otherPart = gemOf(ATTACK, 2, 1);
const otherQuality = gemOf(ATTACK, 1, 2);
const best = gemOf(ATTACK, 1, 7);
const worn = gemOf(LIFE, 1, 1);
const locked = gemOf(CRIT, 1, 1);

// The player has 10 of each gem. The mixed choices add up to 5 and the 15 is a multiple of 5, so
// each of these is refused for its own reason and not for its number. All 10 of `worn` are chosen,
// since a plan needs just one of them to remain.
test.each<[string, chosen: Record<number, number>, code: number]>([
  ['too few gems', { [plain]: 4 }, 1003],
  ['gems of two parts', { [plain]: 3, [otherPart]: 2 }, 1003],
  ['gems of two qualities', { [plain]: 3, [otherQuality]: 2 }, 1003],
  ['the best gems', { [best]: 5 }, 1003],
  ['more gems than there are', { [plain]: 15 }, 1002],
  ['the last gem that a plan needs', { [worn]: 10 }, 1008],
  ['locked gems', { [locked]: 5 }, 1008],
])('nobody merges %s', (_, chosen, code) => {
  give(...[plain, otherPart, otherQuality, best, worn, locked].map((id): [number, number] => [id, 10]));
  // Plan 3 isn't the one in use, so this also shows that every plan protects its gems.
  on(worn, 1, 3);
  client.ask('C2S_JewellLocker', { id: locked, state: 1 });
  expect(client.heard[0]!.body).toMatchObject({ jewell: { update: [{ num: 10, state: 1 }] } });
  expect(() => merge(chosen)).toThrow(`code ${code}`);
  expect(left()).toBe(60);
});

test('refuses to merge an amount of gems that would block the server', () => {
  give([plain, 1e9]);
  // This would be 200 million draws in one request; it must be refused before anything is taken.
  expect(() => merge({ [plain]: 1e9 })).toThrow('code 1003');
  expect(left()).toBe(1e9);
});

test('runes of the same slot are merged, unless a plan uses them', () => {
  const rune = runeOf(1, 1, 3);
  // One more than a merge takes, so the last rune remains for the plan that uses it.
  give([rune, 6]);
  client.world.act(() => Object.assign(character(client.player), { wpStren: 5 }));
  client.ask('C2S_WearSlotFuwen', { fuwenId: rune, slotLv: 1, pos: 1 });
  const mergeRunes = (num: number) => client.ask('C2S_FuwenMerge', { items: [{ id: rune, num }] });
  client.ask('C2S_LockFuwen', { id: rune, state: 1 });
  expect(() => mergeRunes(5)).toThrow('code 1008');
  client.ask('C2S_LockFuwen', { id: rune, state: 0 });
  const { awards } = mergeRunes(5) as { awards: { value: number }[] };
  const made = awards[0]!.value;
  expect([tables.TableRune[made]!.slot, tables.TableItem[made]!.quality]).toEqual([1, 4]);
  expect(count(client.player, rune)).toBe(1);
  // Coins are no rune, so this request can't lock them.
  expect(() => client.ask('C2S_LockFuwen', { id: item.coins, state: 1 })).toThrow('code 1003');
});

test('a washed gem becomes another one of its part and quality', () => {
  const gem = gemOf(ATTACK, 4, 5);
  const wash = (id = gem) => client.ask('C2S_WashJewell', { id }) as { awards: [{ value: number }] };
  give([gem, 2], [gemOf(ATTACK, 4, 4), 1], [item.washing, 6]);
  // A gem of quality 4 can't be washed, although the player has it and the price.
  expect(() => wash(gemOf(ATTACK, 4, 4))).toThrow('code 1003');
  on(gem, 1, 2);
  const { value } = wash().awards[0];
  expect(value).not.toBe(gem);
  expect([tables.TableGem[value]!.part, tables.TableItem[value]!.quality]).toEqual([4, 5]);
  expect([count(client.player, gem), count(client.player, item.washing)]).toEqual([1, 0]);
  // One gem is left and a plan uses it, yet the missing price is reported first. Only after paying
  // is possible does code 1008 appear.
  expect(() => wash()).toThrow('code 1002');
  give([item.washing, 6]);
  expect(() => wash()).toThrow('code 1008');
  // Only plan 2 was ever used and it comes first in the list, so plans must be found by `idx` and
  // not by their place.
  expect(gemPlans.of(client.player)[0]).toMatchObject({ idx: 2 });
});
