/*
 * Checks in which order recycled figures and card faces are handed out: figures in the order of
 * their return, faces with the latest request first. Both are read from APP after the game has
 * started.
 */
import { beforeEach, expect, test } from 'vitest';
import { APP } from '../../src/card-game/ground/app.ts';
import { TYPE } from '../../src/card-game/toolbox/image-cache-uncalled.ts';
import '../../src/card-game/toolbox/pools-uncalled.ts';
import { pass } from '../../src/engine/testing.ts';
import { CardGame } from './card-game.ts';

beforeEach(async () => {
  await CardGame.start();
});

test('recycled figures are reused, the first one first', () => {
  const { pool_QSpine } = APP.Pool!;
  const [first, second] = [pool_QSpine.Get(91001), pool_QSpine.Get(91001)];
  for (const figure of [first, second]) pool_QSpine.Recycle(91001, figure);
  // A figure recycled under 91001 must not be handed out for 91002.
  expect([first.active, pool_QSpine.Get(91002) === first]).toEqual([false, false]);
  // The figure wears no skin.
  expect(pool_QSpine.Get(91001, true)).toBe(first);
  expect([first.active, pool_QSpine.Get(91001) === second]).toEqual([true, true]);
});

test('faces load one by one, the latest request first, and only its latest callback runs', async () => {
  const { IMGCache } = APP.Caches!;
  const told: string[] = [];
  const load = (card: number, who: string) =>
    IMGCache.Load(TYPE.Card, card, () => told.push(`${card} ${who}`));
  load(91001, 'early');
  // Replaces the callback of the request above, so 'early' is never told.
  load(91001, 'late');
  load(91002, 'other');
  await pass(1);
  expect(told).toEqual(['91002 other', '91001 late']);
  // This face has been loaded, so the callback runs within the call, without any wait.
  load(91001, 'at once');
  expect(told.at(-1)).toBe('91001 at once');
});
