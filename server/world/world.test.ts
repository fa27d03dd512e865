import fs from 'node:fs';
import { syncBuiltinESMExports } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { dailyPart, part } from './part.ts';
import type { Player } from './player.ts';
import { folderStorage, memoryStorage } from './storage.ts';
import { World } from './world.ts';

const points = part('points', () => ({ sum: 0 }));
const visits = part<number[], World>('visits', () => []);

function score(player: Player, sum: number): void {
  points.of(player).sum += sum;
  visits.of(player.world).push(player.id);
}

test('an act that fails changes nothing', () => {
  const world = new World(memoryStorage(), 1, false);
  const [one, two] = [world.player(1), world.player(2)];
  world.act(() => score(one, 1));
  const fails = () => {
    score(one, 5);
    score(two, 5);
    throw new Error('refused');
  };
  expect(() => world.act(fails)).toThrow('refused');
  expect([points.of(one).sum, points.of(two).sum, visits.of(world)]).toEqual([1, 0, [1]]);
});

/** After this many file changes all further ones fail, as if the process had died. */
function dieAfter(changes: number): void {
  let left = changes;
  for (const name of ['writeFileSync', 'renameSync', 'rmSync'] as const) {
    const change = fs[name] as (...args: unknown[]) => void;
    vi.spyOn(fs, name).mockImplementation((...args: unknown[]) => {
      if (left-- <= 0) throw new Error('dead');
      change(...args);
    });
  }
  syncBuiltinESMExports();
}

test('after a crash at any moment, an act is stored completely or not at all', () => {
  const folder = fs.mkdtempSync(join(tmpdir(), 'world-'));
  const open = () => new World(folderStorage(folder), 1, false);
  const found: unknown[] = [];
  for (let changes = 0, isDone = false; !isDone; changes++) {
    const world = open();
    const before = visits.of(world).length;
    dieAfter(changes);
    try {
      world.act(() => score(world.player(1), 7));
      isDone = true;
    } catch {}
    vi.restoreAllMocks();
    syncBuiltinESMExports();
    const next = open();
    const came = visits.of(next).length;
    expect(points.of(next.player(1)).sum).toBe(7 * came);
    found.push(came - before);
  }
  // Storing two files takes two new files, the journal and its renaming; from then on both are replaced.
  expect(found).toEqual([0, 0, 0, 0, 1, 1, 1, 1]);
  fs.rmSync(folder, { recursive: true });
});

test('a daily part resets at midnight', () => {
  const turns = dailyPart('turns', () => ({ used: 0 }));
  const world = new World(memoryStorage(), 1, false);
  const usedAt = (time: string) => {
    world.clock.set(time);
    return world.act(() => turns.of(world.player(1)).used++);
  };
  expect(['2024-05-14T00:00', '2024-05-14T23:59', '2024-05-15T00:00'].map(usedAt)).toEqual([0, 1, 0]);
});
