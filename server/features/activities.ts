import { tables } from '../tables.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import type { Player } from '../world/player.ts';
import { users } from './user.ts';

const DAY = 86_400;
/** For activities that never end: longer than anybody plays. */
const FOR_EVER = 3650 * DAY;

const activities = Object.values(tables.TableActivity);

for (const big_type of new Set(activities.map(({ bigType }) => bigType))) {
  const rows = activities.filter(({ bigType }) => bigType === big_type);
  tell([users], (player) => {
    const acts = rows.map(({ id, type, zTime }) => {
      return { actId: id, actType: type, ...window(player, zTime), state: 1 };
    });
    return message('S2C_GetActInfo', { ret: 1, infos: { acts }, big_type });
  });
}

/** An activity runs again and again, from the player's first day on. */
function window(player: Player, seconds: number): { start: number; end: number } {
  const { clock } = player.world;
  const first = clock.midnight(users.of(player).create_time);
  if (seconds === 0) return { start: first, end: first + FOR_EVER };
  const start = first + seconds * Math.floor((clock.now() - first) / seconds);
  return { start, end: start + seconds };
}
