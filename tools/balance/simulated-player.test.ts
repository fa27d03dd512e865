/*
 * Plays until main stage 3 is won and compares all reported attempts, so a lost, repeated or side
 * battle fails too.
 */
import { expect, test } from 'vitest';
import { type Attempt, SimulatedPlayer } from './simulated-player.ts';

test('a new player wins the first stages at once', async () => {
  const attempts: Attempt[] = [];
  await SimulatedPlayer.playUntilWon(1, 3, (attempt) => attempts.push(attempt));
  expect(attempts.map(({ stage, won, faults }) => [stage, won, faults])).toEqual(
    [1010, 1020, 1030].map((stage) => [stage, true, []]),
  );
});
