import { TaskTarget } from '../../src/core/enums/task-target.ts';
import { deriveFrom } from '../world/derived.ts';
import { part } from '../world/part.ts';
import { asTimePasses } from '../world/passing.ts';
import { progress, reach } from './tasks.ts';
import { users } from './user.ts';

// Tasks that no request counts: the player's level, and the days on which he signs in.

const counted = part('goals', () => ({ level: 0, day: 0 }));

deriveFrom([users], (player) => {
  const { level } = users.of(player);
  const known = counted.of(player);
  if (known.level === level) return;
  known.level = level;
  reach(player, TaskTarget.Level, 0, level);
});

asTimePasses((player) => {
  const day = player.world.clock.day();
  const known = counted.of(player);
  if (known.day === day) return;
  known.day = day;
  progress(player, TaskTarget.Days, 0);
});
