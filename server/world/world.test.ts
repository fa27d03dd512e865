import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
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

test('an act that fails changes nothing, for nobody', () => {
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

test('what was done is there after a crash, also one in the middle of writing', () => {
  const folder = mkdtempSync(join(tmpdir(), 'world-'));
  const world = new World(folderStorage(folder), 1, false);
  world.act(() => score(world.player(1), 7));
  writeFileSync(join(folder, 'player-1.json.new'), '{"points":{"s');
  const next = new World(folderStorage(folder), 1, false);
  expect([points.of(next.player(1)).sum, visits.of(next)]).toEqual([7, [1]]);
  rmSync(folder, { recursive: true });
});

test('a daily part begins anew at midnight', () => {
  const turns = dailyPart('turns', () => ({ used: 0 }));
  const world = new World(memoryStorage(), 1, false);
  const usedAt = (time: string) => {
    world.clock.set(time);
    return world.act(() => turns.of(world.player(1)).used++);
  };
  expect(['2024-05-14T00:00', '2024-05-14T23:59', '2024-05-15T00:00'].map(usedAt)).toEqual([0, 1, 0]);
});
