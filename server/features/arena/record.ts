import type { Arena } from '../../../src/codec/index.ts';
import type { RowOf } from '../../../src/config/tables/index.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { parameter, tables } from '../../tables.ts';
import type { Plain, With } from '../../wire/bodies.ts';
import { message } from '../../wire/message.ts';
import { DAY } from '../../world/clock.ts';
import { tell } from '../../world/copies.ts';
import { neverAhead } from '../../world/moments.ts';
import { dailyPart, part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { sendMail } from '../mail.ts';
import { begun, progressOf } from '../stages.ts';

type ArenaRecord = With<
  Plain<Arena>,
  'num' | 'book' | 'lstAltTm' | 'hangAward' | 'settleTm' | 'hangTm' | 'team' | 'rankId'
>;

/** Rank 0: who has never won has no place. `book` lists what was paid for. */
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

neverAhead(arenas, (kept, latest) => {
  kept.settleTm = latest(kept.settleTm);
});

/** The day's fights, and those that were bought. */
export const arenaTries = dailyPart('arenaTries', () => ({ dayNum: 0, buyNum: 0 }));

/** The kinds of rows of the formation table, and how each is unlocked: else it has to be paid for. */
export const MONSTER = 1;
export const SLOT = 2;
const BY_STAGE = 1;
const BY_CHALLENGES = 2;

export const formation = Object.values(tables.TableArenaFormation);

export function isUnlocked(player: Player, row: RowOf<'TableArenaFormation'>): boolean {
  const { book, num } = arenas.of(player);
  if (row.unlockType === BY_STAGE && progressOf(player, BattleType.Main)!.stage_id > row.param) return true;
  if (row.unlockType === BY_CHALLENGES && num >= row.param) return true;
  return book.some(({ k }) => k === row.id);
}

/** The record as clients know it. */
export function arenaOf(player: Player): Plain<Arena> {
  const book = formation.filter((row) => isUnlocked(player, row)).map(({ id }) => ({ k: id, v: 1 }));
  return { ...arenas.of(player), ...arenaTries.of(player), book };
}

const WEEK = 7 * DAY;
/** The letter with the season's reward. */
const SEASON_LETTER = 1002;

/** Seasons are weeks that begin on Monday. */
function seasonOf({ world: { clock } }: Player): number {
  const weekday = (clock.date().getDay() + 6) % 7;
  return clock.midnight(clock.midnight() - weekday * DAY + 43_200);
}

tell([arenas, arenaTries, begun], (player) => {
  const startTm = seasonOf(player);
  const base = { startTm, endTm: startTm + WEEK, rewardT: startTm };
  return message('S2C_GetArenaInfo', { info: arenaOf(player), base });
});

const season = part('arenaSeason', (player) => ({ start: seasonOf(player) }));

/** Of whoever was away for longer, the last ones are paid: no letter is kept for more than a month. */
const MOST_PAID = 4;

asTimePasses((player) => {
  const start = seasonOf(player);
  const ended = Math.round((start - season.of(player).start) / WEEK);
  if (ended === 0) return;
  season.of(player).start = start;
  const { rankId } = arenas.of(player);
  const reward = Object.values(tables.TableArenaRankAward).find(
    ({ rankMin, rankMax }) => rankMin <= rankId && rankId <= rankMax,
  );
  if (!reward) return;
  for (let i = 0; i < Math.min(ended, MOST_PAID); i++)
    sendMail(player, SEASON_LETTER, { rank: String(rankId) }, reward.award);
});

// Idling

/** Tables tell what a place earns in ten minutes. */
const SPAN = 600;
const LONGEST = parameter(120047);

/** Adds what the player's place has earned up to now. */
export function settleIdle(player: Player): void {
  const arena = arenas.of(player);
  if (!arena.rankId) return;
  const spans = Math.floor((player.world.clock.now() - arena.settleTm) / SPAN);
  const paid = Math.min(spans, Math.floor((LONGEST - arena.hangTm) / SPAN));
  arena.settleTm += spans * SPAN;
  arena.hangTm += paid * SPAN;
  if (paid <= 0) return;
  const [type, value, size] = tables.TableArenaAfk[arena.rankId]!.award;
  const waiting = arena.hangAward[0]?.size ?? 0;
  arena.hangAward = [{ type, value, size: waiting + paid * size }];
}

asTimePasses(settleIdle);
