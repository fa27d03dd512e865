/*
 * Covers battles 1010 to 1100, whose ids go up in tens.
 */
import { test } from 'vitest';
import { Fighter } from './fighter.ts';

test('the first ten stages are won, and all that is told of them adds up', async () => {
  await (await Fighter.start()).win(1010, 1100);
});
