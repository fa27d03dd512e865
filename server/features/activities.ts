import type { RowOf } from '../../src/config/tables/index.ts';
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
    const acts = rows.map((row) => ({ actId: row.id, actType: row.type, ...stateOf(player, row) }));
    return message('S2C_GetActInfo', { ret: 1, infos: { acts }, big_type });
  });
}

/** Activities begin with the player's first day: for ever, once, or again and again. */
export function stateOf(player: Player, { open, loop, zTime, opentime, condition }: RowOf<'TableActivity'>) {
  const { clock } = player.world;
  const now = clock.now();
  let start = clock.midnight(users.of(player).create_time);
  if (loop > 0) start += zTime * Math.floor((now - start) / zTime);
  const end = start + (loop < 0 ? FOR_EVER : zTime);
  // Those of a single day take turns through the week. Offers wait for what they are tied to.
  const isItsDay = opentime === 0 || opentime === (new Date(now * 1000).getDay() || 7);
  const isOpen = open === 1 && condition === 0 && isItsDay && now < end;
  return { start, end, state: isOpen ? 1 : 0 };
}
