/*
 * Plays one ten-minute session for each of the seeds 1 to 12 and bounds the defeats in the first
 * chapter.
 */
import { expect, test } from 'vitest';
import { chaptersOf, NORMAL } from '../../src/card-game/rules/chapters.ts';
import { placeOf, SimulatedCardPlayer } from './simulated-card-player.ts';

test('new players lose once in the first chapter, and win after improving their team', () => {
  const stages = chaptersOf(NORMAL)[0]!.Stages;
  const defeats = Array.from({ length: 12 }, (_, seed) => {
    const newcomer = new SimulatedCardPlayer(seed + 1);
    newcomer.playSession(1, 8, 10);
    expect(newcomer.victories.has(placeOf(NORMAL, stages.at(-1)!))).toBe(true);
    return stages.map((stage) => newcomer.defeats.get(placeOf(NORMAL, stage)) ?? 0);
  });
  // The most defeats that one player suffered at these positions, added up.
  const most = (places: readonly number[]) =>
    Math.max(...defeats.map((lost) => places.reduce((sum, place) => sum + lost[place]!, 0)));
  expect(most([0, 1, 2])).toBe(0);
  expect(most([3, 4])).toBeLessThanOrEqual(2);
  // Counts players, not defeats: at least nine of twelve must lose somewhere.
  expect(defeats.filter((lost) => lost.some(Boolean)).length).toBeGreaterThanOrEqual(9);
});
