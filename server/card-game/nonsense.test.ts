/*
 * Sends misshapen, random and repeated requests to the card game and checks what becomes of the
 * player's goods. Bodies are built from the declared shapes of the requests, either fitting or
 * with one fault. `Cheat` sends them, counts the goods before and after, and sums up each attempt
 * in a word that the tests compare. The tests over many requests collect their faults as lines of
 * text and expect none, so a failure names the requests concerned. The last three tests each
 * follow one particular case.
 */
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import type { NamedRequest } from '../../src/card-game/wire/messages.ts';
import { requests } from '../../src/card-game/wire/requests/index.ts';
import type { Fields, Shape } from '../../src/card-game/wire/requests/shapes.ts';
import { Refusal } from '../game/refusal.ts';
import { pastOf } from '../pasts/pasts.ts';
import { TestPlayer } from '../testing.ts';
import { Random } from '../world/random.ts';
import { memoryStorage } from '../world/storage.ts';
import { World } from '../world/world.ts';
import { cards, exclusives, featureGems, gems, imprints, items, skins } from './belongings.ts';
import { count, gain } from './goods.ts';

/**
 * Taken from the declarations, so a newly declared request is tested without a change here.
 */
const names = Object.keys(requests) as NamedRequest[];

/** A value of this shape, with numbers from `pick`. */
function made(shape: Shape, pick: () => number): unknown {
  if (shape === 'number') return pick();
  if (shape === 'flag') return pick() % 2 === 0;
  if (typeof shape === 'string') return `早${pick()}`;
  if (isList(shape)) return [made(shape[0], pick)];
  // A trailing `?` marks an optional field. It isn't part of the field's name, and optional fields
  // are filled in too.
  return Object.fromEntries(
    Object.entries(shape).map(([field, one]) => [field.replace('?', ''), made(one, pick)]),
  );
}
const isList = (shape: Shape): shape is readonly [Shape] => Array.isArray(shape);
/**
 * With 1 for each number, flags become false, texts `早1`, and lists hold one element.
 */
const ordinary = (name: NamedRequest) => made(requests[name], () => 1) as Record<string, unknown>;

const TOO_LONG = 'x'.repeat(5_000_000);
/** Values that don't have this shape. */
function misfits(shape: Shape): unknown[] {
  // 1.5 and 2 ** 60 are numbers, but no integers that can be counted exactly. `'1'`, `[1]` and
  // `true` would turn into 1 if they were merely converted.
  if (shape === 'number') return [1.5, 2 ** 60, '1', 'NaN', '__proto__', [1], [[1]], {}, true, null];
  if (shape === 'flag') return [0, 1, 'true', [true], {}, null];
  if (typeof shape === 'string') return [1, ['x'], [TOO_LONG], {}, false, null, TOO_LONG];
  if (!isList(shape)) return [0, '', [], {}, null, ...misfitsOf(shape)];
  // The faulty element follows a good one, so a check of only the first element would be noticed.
  return [0, '', {}, null, ...misfits(shape[0]).map((one) => [made(shape[0], () => 1), one])];
}
/** Requests with one field too many, too few or of another shape. */
function misfitsOf(fields: Fields): object[] {
  const whole = made(fields, () => 1) as Record<string, unknown>;
  return Object.entries(fields).flatMap(([field, shape]) => {
    const name = field.replace('?', '');
    const { [name]: _, ...rest } = whole;
    const faulty = misfits(shape).map((value) => ({ ...whole, [name]: value }));
    // Only a required field may not be left out. Without an optional one the body is still valid,
    // so `rest` isn't a misfit then.
    return name === field ? [rest, ...faulty] : faulty;
  });
}

class Cheat extends TestPlayer {
  /** Numbers of all the player's goods. */
  private goods(): Map<string, number> {
    const { player } = this;
    const pieces = { cards, exclusives, featureGems, gems, imprints };
    // Items count by their amount, the other goods by the number of records. Changes within a
    // record, such as a card's level, don't show here.
    return new Map([
      ...Object.values(items.of(player)).map(({ id, num }): [string, number] => [`item ${id}`, num]),
      ...Object.entries(pieces).map(([name, kept]): [string, number] => [
        name,
        Object.keys(kept.of(player)).length,
      ]),
      ['skins', skins.of(player).buyskins.length],
    ]);
  }

  try(
    name: NamedRequest,
    body: object,
  ): 'refused' | 'fine' | 'got something for nothing' | 'odd goods' | 'crash' {
    const before = this.goods();
    try {
      this.ask(name as never, body as never);
    } catch (error) {
      // A declared request that nothing answers counts as refused as well, since it can't change
      // anything.
      const isRefused = error instanceof Refusal || String(error).includes('no handler');
      return isRefused ? 'refused' : 'crash';
    }
    const after = this.goods();
    // `Number.isInteger` is also false for NaN and undefined, so broken amounts are caught
    // together with negative ones.
    if ([...after.values()].some((count) => !Number.isInteger(count) || count < 0)) return 'odd goods';
    const changes = [...after].map(([key, count]) => count - (before.get(key) ?? 0));
    const hasPaid = changes.some((change) => change < 0);
    // One falling number counts as payment. If bread goes from 5 to 3 and cards from 10 to 11,
    // that is fine, but the new card alone would be something for nothing.
    return !hasPaid && changes.some((change) => change > 0) ? 'got something for nothing' : 'fine';
  }
}

const NONSENSE = [-1, 1e9, [-1], [1, 1]];

test('a request with a missing, unknown or misshapen field is refused', () => {
  const cheat = new Cheat();
  pastOf('grown').cards!(cheat.player);
  // Besides the faults in single fields, each request gets an unknown field, a list and null as
  // its body. Bodies are cut to 100 characters because some contain `TOO_LONG`.
  const faults = names.flatMap((name) =>
    [...misfitsOf(requests[name]), { ...ordinary(name), unknown: 1 }, [], null]
      .filter((body) => cheat.try(name, body as object) !== 'refused')
      .map((body) => `${name} ${JSON.stringify(body).slice(0, 100)}`),
  );
  expect(faults.join('\n')).toBe('');
});

test('no numbers in requests can make stored data invalid', () => {
  const texts = new Map<string, string>();
  const cheat = new Cheat(new World(memoryStorage(texts), 1, true));
  const { player } = cheat;
  pastOf('grown').cards!(player);
  // The fixed seed makes a failing run repeatable.
  const random = new Random(1);
  const owned = [cards, exclusives, gems, featureGems, imprints, items].flatMap((kept) =>
    Object.keys(kept.of(player)).map(Number),
  );
  // The second and third are the lowest and highest integers that a number holds exactly, where a
  // further addition loses precision.
  const odd = [-1, -(2 ** 53) + 1, 2 ** 53 - 1, 1e9];
  // An odd number weighs 1 against 4 for each of the other two, so about one pick in nine is odd.
  // With many more, few requests would get past the first checks.
  const pick = () =>
    random.pick([random.from(0, 5), random.pick(owned), random.pick(odd)], (n) => (odd.includes(n) ? 1 : 4));
  // Five rounds over all requests on the same player, so later ones meet the data that earlier
  // ones left.
  const faults = Array.from({ length: 5 }, () => names)
    .flat()
    .flatMap((name) => {
      const body = made(requests[name], pick) as object;
      const result = cheat.try(name, body);
      // undefined and NaN are stored as null
      const isValid = !/\bnull\b/.test([...texts.values()].join());
      // Gains without payment are allowed here, since a random body may well claim a reward that
      // is due.
      return isValid && (result === 'refused' || result === 'fine' || result === 'got something for nothing')
        ? []
        : `${name} ${JSON.stringify(body)}: ${result}`;
    });
  // A null that stays in storage makes all later requests look faulty too, so the first line is
  // the one that matters.
  expect(faults.slice(0, 10).join('\n')).toBe('');
});

test('once all free rewards are claimed, invalid requests give nothing', { timeout: 60_000 }, () => {
  const cheat = new Cheat();
  pastOf('grown').cards!(cheat.player);
  const takeAll = (name: NamedRequest) => {
    // `try` does its work in the condition, so the body is empty. It stops at the first attempt
    // without a free gain, and after 20 at the latest.
    for (let i = 0; i < 20 && cheat.try(name, ordinary(name)) === 'got something for nothing'; i++);
  };
  // Twice, since some rewards need others first
  for (const name of [...names, ...names]) takeAll(name);

  const faults = names.flatMap((name) =>
    Object.keys(ordinary(name)).flatMap((field) =>
      NONSENSE.flatMap((value) => {
        // Random goods may have unlocked a new reward
        takeAll(name);
        const result = cheat.try(name, { ...ordinary(name), [field]: value });
        return result === 'refused' || result === 'fine'
          ? []
          : `${name} ${field} ${JSON.stringify(value)}: ${result}`;
      }),
    ),
  );
  expect(faults.join('\n')).toBe('');
});

test('food without a count is refused', () => {
  const cheat = new Cheat();
  cheat.world.act(() =>
    gain(cheat.player, [
      [91001, 1],
      [item.bread, 5],
    ]),
  );
  const before = count(cheat.player, item.bread);
  // In the second list only the last entry lacks its count. The good entry before it must not be
  // spent either, which the count below checks.
  for (const items of [[{ id: item.bread }], [{ id: item.bread, num: 5 }, { id: item.bread }]])
    expect(cheat.try('cultivate.C2S_KnightLevelUp', { baseid: 91001, items })).toBe('refused');
  expect(count(cheat.player, item.bread)).toBe(before);
});

test('only the first name costs nothing', () => {
  // The names differ, so the refusal can't come from asking for the same name twice.
  const cheat = new Cheat();
  const call = (name: string) => cheat.try('cs.C2S_Create', { name, type: 1 });
  expect([call('早八'), call('早九')]).toEqual(['fine', 'refused']);
});

test('gems leave their slots when the core is given to another card', () => {
  const GENERAL = 65101;
  const cheat = new Cheat();
  const { player, world } = cheat;
  pastOf('grown').cards!(player);
  // Integer keys are listed in ascending order, so these are the two cards with the lowest ids.
  const [first, second] = Object.keys(cards.of(player)).map(Number);
  const core = Object.values(exclusives.of(player)).find(({ base_id }) => base_id === GENERAL)!;
  world.act(() => Object.assign(exclusives.of(player)[core.id]!, { level: 3 }));
  const [gem] = Object.values(gems.of(player));
  const wear = (baseid: number) => cheat.try('cultivate.C2S_ExclusiveOnBattle', { id: core.id, baseid });
  wear(first!);
  cheat.try('cultivate.C2S_GemOnKnight', { targetknightbaseid: first!, pos: 1, gemid: gem!.id });
  // Results of `try` are ignored above, so this makes sure that the gem was really set. Position 1
  // in the request is index 0 in `gems`.
  expect(cards.of(player)[first!]!.gems[0]).toBe(gem!.id);
  wear(second!);
  // The link is stored on both sides, in the card's slot and in the gem's `knightid`, and both
  // must return to 0.
  expect([cards.of(player)[first!]!.gems[0], gems.of(player)[gem!.id]!.knightid]).toEqual([0, 0]);
});
