// The arena's seasons and idle rewards, both by place: `TableArenaRankAward` and `TableArenaAfk` in
// `content/tables/social/arena.ts`. A season's reward is for the place at its end. It comes by mail, at the latest
// when the player is next online. The idle reward can be claimed at any time, without a daily limit; after
// `Parameter.ArenaIdleRewardSeconds` it stops growing.

import type { Arena } from '../../../src/codec/index.ts';
import type { RowOf } from '../../../src/config/tables/index.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { Parameter, parameter, tables } from '../../tables.ts';
import type { Plain, With } from '../../wire/bodies.ts';
import { message } from '../../wire/message.ts';
import { DAY } from '../../world/clock.ts';
import { tell } from '../../world/copies.ts';
import { dailyPart, part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { keepInPast } from '../../world/stored-times.ts';
import { sendMail } from '../mail.ts';
import { isMadeUp } from '../people/made-up.ts';
import { progressOf, stageRecords } from '../stages.ts';

type ArenaRecord = With<
  Plain<Arena>,
  'num' | 'book' | 'lstAltTm' | 'hangAward' | 'settleTm' | 'hangTm' | 'team' | 'rankId'
>;

/**
 * A player's arena record. `rankId` is his place, 0 before the first victory. `book` lists monsters and slots
 * unlocked for diamonds.
 */
export const arenaRecords = part<ArenaRecord>('arena', ({ world }) => ({
  num: 0,
  book: [],
  lstAltTm: 0,
  hangAward: [],
  settleTm: world.clock.now(),
  hangTm: 0,
  team: [],
  rankId: 0,
}));

keepInPast(arenaRecords, (kept, latest) => {
  kept.settleTm = latest(kept.settleTm);
});

/** Today's challenges, and how many were bought. */
export const challengesToday = dailyPart('arenaTries', () => ({ dayNum: 0, buyNum: 0 }));

/** `majorType` of the formation table's rows, and the values of `unlockType` that need no payment. */
export const MONSTER = 1;
export const SLOT = 2;
const BY_STAGE = 1;
const BY_CHALLENGES = 2;

export const formation = Object.values(tables.TableArenaFormation);

export function isUnlocked(player: Player, row: RowOf<'TableArenaFormation'>): boolean {
  const { book, num } = arenaRecords.of(player);
  if (row.unlockType === BY_STAGE && progressOf(player, BattleType.Main)!.stage_id > row.param) return true;
  if (row.unlockType === BY_CHALLENGES && num >= row.param) return true;
  return book.some(({ k }) => k === row.id);
}

/** The record as sent to clients, with all unlocked monsters and slots. */
export function arenaOf(player: Player): Plain<Arena> {
  const book = formation.filter((row) => isUnlocked(player, row)).map(({ id }) => ({ k: id, v: 1 }));
  return { ...arenaRecords.of(player), ...challengesToday.of(player), book };
}

const SEASON_DAYS = parameter(Parameter.ArenaSeasonDays);
/** The mail with the season's reward. */
const SEASON_MAIL = 1002;

/** Start of the current season. Seasons last `Parameter.ArenaSeasonDays`; those of a week begin on Monday. */
function seasonOf({ world: { clock } }: Player): number {
  // Day 0 was a Thursday
  const past = (clock.day() + 3) % SEASON_DAYS;
  return clock.daysLater(-past, clock.midnight());
}

tell([arenaRecords, challengesToday, stageRecords], (player) => {
  const startTm = seasonOf(player);
  const base = { startTm, endTm: player.world.clock.daysLater(SEASON_DAYS, startTm), rewardT: startTm };
  return message('S2C_GetArenaInfo', { info: arenaOf(player), base });
});

const season = part('arenaSeason', (player) => ({ start: seasonOf(player) }));

/** Most seasons that are paid after an absence: mails are kept for a month at most. */
const MAX_PAID_SEASONS = 4;

/**
 * Mails the rewards of the seasons that have ended since the last call, for the player's present place. Call it before
 * the place changes: then it is the one that he held at the end of each.
 */
export function settleSeasons(player: Player): void {
  if (isMadeUp(player.id)) return;
  const start = seasonOf(player);
  const ended = Math.round((start - season.of(player).start) / (SEASON_DAYS * DAY));
  if (ended === 0) return;
  season.of(player).start = start;
  const { rankId } = arenaRecords.of(player);
  const reward = Object.values(tables.TableArenaRankAward).find(
    ({ rankMin, rankMax }) => rankMin <= rankId && rankId <= rankMax,
  );
  if (!reward) return;
  for (let i = 0; i < Math.min(ended, MAX_PAID_SEASONS); i++)
    sendMail(player, SEASON_MAIL, { rank: String(rankId) }, reward.award);
}

asTimePasses(settleSeasons);

// Idle reward

/** Seconds per unit of idle reward: the table gives a place's reward for ten minutes. */
const REWARD_SECONDS = 600;
const MAX_IDLE_SECONDS = parameter(Parameter.ArenaIdleRewardSeconds);

/**
 * Adds the idle reward since the last settlement, up to 12 hours in all (`Parameter.ArenaIdleRewardSeconds`). Call it
 * before the place changes.
 */
export function settleIdleReward(player: Player): void {
  const arena = arenaRecords.of(player);
  if (!arena.rankId) return;
  const spans = Math.floor((player.world.clock.now() - arena.settleTm) / REWARD_SECONDS);
  const paid = Math.min(spans, Math.floor((MAX_IDLE_SECONDS - arena.hangTm) / REWARD_SECONDS));
  arena.settleTm += spans * REWARD_SECONDS;
  arena.hangTm += paid * REWARD_SECONDS;
  if (paid <= 0) return;
  const [type, value, size] = tables.TableArenaAfk[arena.rankId]!.award;
  const waiting = arena.hangAward[0]?.size ?? 0;
  arena.hangAward = [{ type, value, size: waiting + paid * size }];
}

asTimePasses(settleIdleReward);
