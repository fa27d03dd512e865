import type { Arena } from '../../src/codec/index.ts';
import { tables } from '../tables.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart, part } from '../world/part.ts';
import type { Player } from '../world/player.ts';

type ArenaRecord = With<
  Plain<Arena>,
  'num' | 'book' | 'lstAltTm' | 'hangAward' | 'settleTm' | 'hangTm' | 'team' | 'rankId'
>;

/** Rank 0: who has never fought has no place. `book` lists what was unlocked. */
export const arenas = part<ArenaRecord>('arena', ({ world }) => ({
  num: 0,
  book: [],
  lstAltTm: 0,
  hangAward: [],
  settleTm: world.clock.now(),
  hangTm: 0,
  team: [],
  rankId: 0,
}));

/** The day's fights, and those that were bought. */
export const arenaTries = dailyPart('arenaTries', () => ({ dayNum: 0, buyNum: 0 }));

const free = Object.values(tables.TableArenaFormation).filter(({ param }) => param === 0);

/** The record as clients know it. */
export function arenaOf(player: Player): Plain<Arena> {
  const arena = arenas.of(player);
  const book = [...free.map(({ id }) => ({ k: id, v: 1 })), ...arena.book];
  return { ...arena, ...arenaTries.of(player), book };
}

const WEEK = 7 * 86_400;

tell([arenas, arenaTries], (player) => {
  const { clock } = player.world;
  // Seasons are weeks that begin on Monday.
  const monday = clock.midnight() - ((new Date(clock.now() * 1000).getDay() + 6) % 7) * 86_400;
  const base = { startTm: monday, endTm: monday + WEEK, rewardT: monday };
  return message('S2C_GetArenaInfo', { info: arenaOf(player), base });
});
