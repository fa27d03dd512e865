/*
 * Covers battles 1210 to 1300, whose ids go up in tens.
 */
import { test } from 'vitest';
import { Fighter } from './fighter.ts';

test('stages 21 to 30 are won, and all that is told of them adds up', async () => {
  await (await Fighter.start()).win(1210, 1300);
});
