/*
 * Checks that acts are stored completely or not at all, how folders and files that don't fit are
 * treated, and that daily parts reset. File errors are simulated by spies on the default `fs`
 * object. `syncBuiltinESMExports` carries them over to the named imports that the storage uses,
 * and must run again after the spies are removed.
 */
import fs from 'node:fs';
import { syncBuiltinESMExports } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { dailyPart, part } from './part.ts';
import type { Player } from './player.ts';
import { folderStorage, memoryStorage } from './storage.ts';
import { World } from './world.ts';

/**
 * One part belongs to the player and one to the world, so each `score` changes two saves. That
 * makes the storage go through its journal, which a single file skips.
 */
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
  // Player 2 had nothing stored, so his part was dropped and begins again at 0.
  expect([points.of(one).sum, points.of(two).sum, visits.of(world)]).toEqual([1, 0, [1]]);
});

/** After this many file changes the next ones fail. Returns how many have failed so far. */
function failAfter(changes: number, failures = Number.POSITIVE_INFINITY): () => number {
  let done = 0;
  for (const name of ['writeFileSync', 'renameSync', 'rmSync'] as const) {
    const change = fs[name] as (...args: unknown[]) => void;
    vi.spyOn(fs, name).mockImplementation((...args: unknown[]) => {
      done++;
      // Counts across all three functions. With 4 changes and 1 failure, only the fifth call
      // throws; with endless failures, the fifth and all later ones do, as if the process had
      // died.
      if (done > changes && done <= changes + failures) throw new Error('busy');
      change(...args);
    });
  }
  syncBuiltinESMExports();
  return () => Math.min(failures, Math.max(0, done - changes));
}

function mendFiles(): void {
  vi.restoreAllMocks();
  syncBuiltinESMExports();
}

test.each([
  ['a crash', Number.POSITIVE_INFINITY, [0, 0, 0, 0, 1, 1, 1]],
  ['an error of the file system', 1, [1, 1, 1, 1, 2, 2, 2]],
])(
  'after %s at any moment, an act is stored completely, or refused and not stored',
  (_, failures, expected) => {
    const folder = fs.mkdtempSync(join(tmpdir(), 'world-'));
    const open = () => new World(folderStorage(folder), 1, false);
    /** How many of two acts are accepted, by the number of file changes before the failure. */
    const found: number[] = [];
    // Each round lets one more file change pass, in the same folder, until both acts finish
    // without reaching the failure.
    for (let changes = 0, isDone = false; !isDone; changes++) {
      const world = open();
      const before = visits.of(world).length;
      const failed = failAfter(changes, failures);
      vi.spyOn(console, 'error').mockImplementation(() => {});
      let accepted = 0;
      // The second act shows whether the first left something unfinished. If the fifth change
      // fails, the first act already counts, as its journal is in place. After a single error the
      // second act completes the replacement and is accepted, too: 2. After a crash that attempt
      // also throws: 1.
      for (let i = 0; i < 2; i++) {
        try {
          world.act(() => score(world.player(1), 7));
          accepted++;
        } catch {}
      }
      isDone = failed() === 0;
      mendFiles();
      // Opened with working files again, like a restart: this completes what a journal still
      // lists.
      const next = open();
      const came = visits.of(next).length;
      // Each visit goes with 7 points, so a sum that differs would mean that only one of the two
      // files was stored.
      expect(points.of(next.player(1)).sum).toBe(7 * came);
      expect(came - before).toBe(accepted);
      found.push(accepted);
    }
    // Storing two files takes two new files, the journal and its renaming. Then the act counts as stored, while both are
    // replaced and the journal is removed.
    expect(found.slice(0, expected.length)).toEqual(expected);
    fs.rmSync(folder, { recursive: true });
  },
);

test('a folder of another format is renamed and stays as it is, and one of this format is used', () => {
  const folder = join(fs.mkdtempSync(join(tmpdir(), 'format-')), 'accounts');
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  for (const name of ['older', 'newer']) {
    fs.mkdirSync(folder);
    fs.writeFileSync(join(folder, 'world.json'), `{"from":"${name}"}`);
    // The older folder has no format file at all, the newer one a different number. Both count as
    // another format because they aren't empty.
    if (name === 'newer') fs.writeFileSync(join(folder, 'format.json'), '1000');
    expect(folderStorage(folder).read('world')).toBeNull();
    folderStorage(folder).write(new Map([['world', '{}']]));
    expect(folderStorage(folder).read('world')).toBe('{}');
    // Makes room for the next round. The first renamed folder stays, so the second has to take the
    // number 2.
    if (name === 'older') fs.rmSync(folder, { recursive: true });
  }
  expect(log.mock.calls.flat().map((line) => line.includes(folder))).toEqual([true, true]);
  const keptIn = (number: number) => fs.readFileSync(join(`${folder}-${number}`, 'world.json'), 'utf8');
  expect([1, 2].map(keptIn)).toEqual(['{"from":"older"}', '{"from":"newer"}']);
  vi.restoreAllMocks();
});

test('a player whose file could not be read for a moment is there again, and a damaged one is not', () => {
  const storage = memoryStorage(new Map([['player-2', '{']]));
  let isBusy = true;
  const read = (name: string) => {
    if (isBusy && name === 'player-1') throw new Error('busy');
    return storage.read(name);
  };
  const world = new World({ ...storage, read }, 1, false);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // A damaged save is remembered as null and not read again, while any other error is forgotten,
  // so the next call tries the file once more.
  const states = () => [1, 2].map((id) => [world.readable([id]).length, world.isLost(id)]);
  expect(states()).toEqual([
    [0, false],
    [0, true],
  ]);
  isBusy = false;
  expect(states()).toEqual([
    [1, false],
    [0, true],
  ]);
  vi.restoreAllMocks();
});

test('a daily part resets at midnight', () => {
  const turns = dailyPart('turns', () => ({ used: 0 }));
  const world = new World(memoryStorage(), 1, false);
  const usedAt = (time: string) => {
    world.clock.set(time);
    return world.act(() => turns.of(world.player(1)).used++);
  };
  // `used++` returns the count before the turn: 0, then 1 on the same day, and 0 again once the
  // date has changed.
  expect(['2024-05-14T00:00', '2024-05-14T23:59', '2024-05-15T00:00'].map(usedAt)).toEqual([0, 1, 0]);
});
