/*
 * Tells the tasks when a player's level changes or a new day begins, and keeps in `counted` what
 * was last told so that neither counts twice.
 */
import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { follow } from '../world/following.ts';
import { part } from '../world/part.ts';
import { asTimePasses } from '../world/passing.ts';
import { progress, reach } from './tasks.ts';
import { users } from './user.ts';

// What tasks ask for and no request brings by itself.

const counted = part('goals', () => ({ level: 0, day: 0 }));

follow([users], (player) => {
  const { level } = users.of(player);
  const known = counted.of(player);
  if (known.level === level) return;
  known.level = level;
  reach(player, TaskTarget.Level, 0, level);
});

asTimePasses((player) => {
  const day = player.world.clock.day();
  const known = counted.of(player);
  // Only a difference is tested, so several days between two calls bring one `progress` call.
  if (known.day === day) return;
  known.day = day;
  progress(player, TaskTarget.Days, 0);
});
