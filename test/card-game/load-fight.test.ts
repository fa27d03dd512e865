/*
 * Loads the same random fight twice and records the progress that loadFight reports, first with
 * everything still to load and then with it at hand.
 */
import { expect, test } from 'vitest';
import { cardGameRows } from '../../content/card-game/tables/index.ts';
import { fillTestWorld, randomFight } from '../../server/card-game/report/testing.ts';
import { loadFight } from '../../src/card-game/replay/screens/load-fight.ts';
import { CardGame } from './card-game.ts';

test('the loading screen of a fight shows the progress', async () => {
  const game = await CardGame.start();
  fillTestWorld(cardGameRows);
  const steps: number[] = [];
  const load = () =>
    game.done((done) =>
      loadFight(randomFight(1), 'fight/field-breakfast', (now) => steps.push(now)).then(done),
    );
  await load();
  expect([steps.slice(0, 2), steps.at(-1)]).toEqual([[50, 70], 100]);
  // Sorting a copy changes nothing, so the progress never goes back.
  expect(steps).toEqual([...steps].sort((a, b) => a - b));
  // Empties the array in place, since the callback keeps pushing into this same one.
  steps.length = 0;
  await load();
  // The second run has nothing left to fetch and ends without the step to 100.
  expect(steps).toEqual([50, 70]);
});
