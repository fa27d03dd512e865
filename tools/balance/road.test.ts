/*
 * Walks until main stage 3 is won; the exact list leaves no room for a defeat or another battle.
 */
import { expect, test } from 'vitest';
import { type Attempt, Road } from './road.ts';

test('a new player wins the first stages at once', async () => {
  const attempts: Attempt[] = [];
  await Road.walk(1, 3, (attempt) => attempts.push(attempt));
  expect(attempts.map(({ stage, won, faults }) => [stage, won, faults])).toEqual(
    [1010, 1020, 1030].map((stage) => [stage, true, []]),
  );
});
