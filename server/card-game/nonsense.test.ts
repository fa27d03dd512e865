import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import type { NamedRequest } from '../../src/card-game/wire/messages.ts';
import { Refusal } from '../game/refusal.ts';
import { pastOf } from '../pasts/pasts.ts';
import { TestPlayer } from '../testing.ts';
import { cards, exclusives, featureGems, gems, imprints, items, skins } from './belongings.ts';
import { count, gain } from './goods.ts';

/** What each answer reads, by its own first line. */
const read = new Map<NamedRequest, string[]>();
const here = new URL('./', import.meta.url);
for (const file of readdirSync(here, { recursive: true, encoding: 'utf8' })) {
  if (!file.endsWith('.ts') || file.endsWith('.test.ts')) continue;
  const text = readFileSync(new URL(file, here), 'utf8');
  const answers = /answer(?:Named|Once)\(\s*'([^']+)',\s*\([^,)]+(?:, \{([^}]*)\})?/g;
  for (const [, name, fields = ''] of text.matchAll(answers))
    read.set(
      name as NamedRequest,
      [...fields.matchAll(/(\w+)(?:: \w+)?(?: = \w+)?(?:,|\s*$)/g)].map(([, field]) => field!),
    );
}

class Cheat extends TestPlayer {
  /** Everything that he has. */
  private goods(): Map<string, number> {
    const { player } = this;
    const pieces = { cards, exclusives, featureGems, gems, imprints };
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
      return error instanceof Refusal ? 'refused' : 'crash';
    }
    const after = this.goods();
    if ([...after.values()].some((count) => !Number.isInteger(count) || count < 0)) return 'odd goods';
    const changes = [...after].map(([key, count]) => count - (before.get(key) ?? 0));
    const hasPaid = changes.some((change) => change < 0);
    return !hasPaid && changes.some((change) => change > 0) ? 'got something for nothing' : 'fine';
  }
}

const NONSENSE = [-1, 1.5, 1e9, '1', '__proto__', [1], [[1]], true, null];

test('whoever has taken all that is free gets no more by nonsense', { timeout: 60_000 }, () => {
  expect(read.size).toBeGreaterThan(150);
  const cheat = new Cheat();
  pastOf('grown').cards!(cheat.player);
  const honest = (name: NamedRequest) => Object.fromEntries(read.get(name)!.map((field) => [field, 1]));
  // Twice, as some of it waits for something else
  for (const name of [...read.keys(), ...read.keys()])
    for (let i = 0; i < 20 && cheat.try(name, honest(name)) === 'got something for nothing'; i++);

  const faults = [...read].flatMap(([name, fields]) =>
    fields.flatMap((field) =>
      NONSENSE.flatMap((value) => {
        const result = cheat.try(name, { ...honest(name), [field]: value });
        return result === 'refused' || result === 'fine'
          ? []
          : `${name} ${field} ${JSON.stringify(value)}: ${result}`;
      }),
    ),
  );
  expect(faults.join('\n')).toBe('');
});

test('food that is told without a count is not eaten', () => {
  const cheat = new Cheat();
  cheat.world.act(() =>
    gain(cheat.player, [
      [91001, 1],
      [item.bread, 5],
    ]),
  );
  const before = count(cheat.player, item.bread);
  for (const items of [[{ id: item.bread }], [{ id: item.bread, num: 5 }, { id: item.bread }]])
    expect(cheat.try('cultivate.C2S_KnightLevelUp', { baseid: 91001, items })).toBe('refused');
  expect(count(cheat.player, item.bread)).toBe(before);
});

test('only the first name costs nothing', () => {
  const cheat = new Cheat();
  const call = (name: string) => cheat.try('cs.C2S_Create', { name, type: 1 });
  expect([call('早八'), call('早九')]).toEqual(['fine', 'refused']);
});

test('one core goes round, but does not keep the gems of all cards awake', () => {
  const GENERAL = 65101;
  const cheat = new Cheat();
  const { player, world } = cheat;
  pastOf('grown').cards!(player);
  const [first, second] = Object.keys(cards.of(player)).map(Number);
  const core = Object.values(exclusives.of(player)).find(({ base_id }) => base_id === GENERAL)!;
  world.act(() => Object.assign(exclusives.of(player)[core.id]!, { level: 3 }));
  const [gem] = Object.values(gems.of(player));
  const wear = (baseid: number) => cheat.try('cultivate.C2S_ExclusiveOnBattle', { id: core.id, baseid });
  wear(first!);
  cheat.try('cultivate.C2S_GemOnKnight', { targetknightbaseid: first!, pos: 1, gemid: gem!.id });
  expect(cards.of(player)[first!]!.gems[0]).toBe(gem!.id);
  wear(second!);
  expect([cards.of(player)[first!]!.gems[0], gems.of(player)[gem!.id]!.knightid]).toEqual([0, 0]);
});
