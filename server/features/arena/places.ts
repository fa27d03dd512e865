// Who holds which place in the arena. Only victories change places: they don't reset, not even with a new season. Which
// opponents are offered: `requests.ts`. End and rewards of a season: `record.ts`. A beaten player gets the winner's old
// place.

import { tables } from '../../tables.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { isMadeUp, rankOf } from '../people/made-up.ts';
import { neighbours } from '../people/people.ts';
import { users } from '../user.ts';
import { arenaRecords, settleIdleReward, settleSeasons } from './record.ts';

/** Which player holds a place, by server. Robots hold all other places. */
const places = part<Record<number, Record<number, number>>, World>('arenaPlaces', () => ({}));

/**
 * The arena ranks players by places instead of points. A victory wins the opponent's place; there are as many places as
 * rows in `TableArenaAfk`.
 */
export const LAST_PLACE = Math.max(...Object.values(tables.TableArenaAfk).map(({ id }) => id));

function placesFor(player: Player): Record<number, number> {
  const all = places.of(player.world);
  const { sid } = users.of(player);
  all[sid] ??= {};
  if (!Object.values(all[sid]).some(isMadeUp)) placeMadeUpPlayers(player, all[sid]);
  return all[sid];
}

/** How many of a server's made-up players hold a place in the arena: the stronger half. */
const MADE_UP_HOLDERS = 12;

/** Spreads the made-up players over all places, the strongest at the top. */
function placeMadeUpPlayers(player: Player, all: Record<number, number>): void {
  for (const other of neighbours(player)) {
    const rank = rankOf(other.id);
    const place = 1 + Math.floor((LAST_PLACE * rank) / MADE_UP_HOLDERS);
    if (isMadeUp(other.id) && rank < MADE_UP_HOLDERS && !all[place]) assignPlace(other, place, all);
  }
}

/** The player at a place; 0 for a robot, null if there is no such place. */
export function holderOf(player: Player, place: number): number | null {
  if (place < 1 || place > LAST_PLACE) return null;
  return placesFor(player)[place] ?? 0;
}

/** Gives the winner the better place. A player who held it gets the winner's old place, or the next free one. */
export function takePlace(player: Player, place: number): void {
  const all = placesFor(player);
  const own = arenaRecords.of(player).rankId;
  if (own && own <= place) return;
  const loser = all[place];
  delete all[own];
  assignPlace(player, place, all);
  if (!loser) return;
  let next = own || place + 1;
  while (all[next]) next++;
  assignPlace(player.world.player(loser), next, all);
}

function assignPlace(player: Player, place: number, all: Record<number, number>): void {
  const arena = arenaRecords.of(player);
  settleSeasons(player);
  if (arena.rankId) settleIdleReward(player);
  else arena.settleTm = player.world.clock.now();
  // Players pushed below the last place are unranked (0).
  arena.rankId = place <= LAST_PLACE ? place : 0;
  if (arena.rankId) all[place] = player.id;
}
