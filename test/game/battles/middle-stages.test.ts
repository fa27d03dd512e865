/*
 * Covers battles 1110 to 1200, whose ids go up in tens.
 */
import { test } from 'vitest';
import { Fighter } from './fighter.ts';

test('the middle ten stages are won, and all that is told of them adds up', async () => {
  await (await Fighter.start()).win(1110, 1200);
});
