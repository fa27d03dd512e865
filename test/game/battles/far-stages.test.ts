/*
 * Covers battles 1310 to 1550 with a damage factor of its own.
 */
import { test } from 'vitest';
import { Fighter } from './fighter.ts';

/** These get harder faster. */
const FORCE = 6;

test('stages 31 to 55 are won, and all that is told of them adds up', async () => {
  await (await Fighter.start()).win(1310, 1550, FORCE);
});
