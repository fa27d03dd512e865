import { diamonds } from '../../../content/tables/ids.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameterText, tables } from '../../tables.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { nextPrice } from '../battle/challenges.ts';
import { checkOpen } from '../functions.ts';
import { type Goods, gain, spend } from '../goods.ts';
import { arenaTeamOf, teamAt } from './defence.ts';
import { holderOf, LAST_PLACE } from './places.ts';
import {
  arenaOf,
  arenaRecords,
  challengesToday,
  formation,
  isUnlocked,
  MONSTER,
  SLOT,
  settleIdleReward,
} from './record.ts';

// New opponents are free, and can be requested without limit. Free challenges a day:
// `Parameter.ArenaChallengesPerDay` (`challenges.ts`).
const SHOWN = 50;
const OFFERED = 5;

answer('C2S_ArenaRank', (player) => ({
  ranks: Array.from({ length: SHOWN }, (_, i) => teamAt(player, i + 1)),
  me: arenaTeamOf(player),
}));

// Opponents

/** The places offered as opponents. They stay until the player's own place changes or he requests new ones. */
const matches = part('arenaMatches', drawMatches);

/**
 * Offers four better places, farther apart the lower the player stands, and one worse place; near the top more worse
 * ones.
 */
function drawMatches(player: Player) {
  const { rankId } = arenaRecords.of(player);
  const own = rankId || LAST_PLACE + 1;
  const step = Math.max(1, Math.floor(own / 12));
  const above = [4, 3, 2, 1].map((n) => anyBetween(player, own - n * step, own - (n - 1) * step - 1));
  const below = [1, 2, 3, 4, 5].map((n) => own + n);
  const places = [...above, ...below].filter((place) => place >= 1 && place <= LAST_PLACE);
  return { rankId, places: places.slice(0, OFFERED) };
}

/**
 * A random place in a range. Half of the time one held by a player, if there is any, since robots are far more common.
 */
function anyBetween(player: Player, first: number, last: number): number {
  const { random } = player.world;
  const places = Array.from({ length: last - first + 1 }, (_, i) => first + i);
  const players = places.filter((place) => holderOf(player, place));
  return random.pick(players.length > 0 && random.next() < 0.5 ? players : places);
}

function opponents(player: Player, areNew: boolean) {
  checkOpen(player, FunctionType.Arena);
  const offered = matches.of(player);
  if (areNew || offered.rankId !== arenaRecords.of(player).rankId)
    Object.assign(offered, drawMatches(player));
  return { teams: offered.places.map((place) => teamAt(player, place)) };
}

answer('C2S_GetArenaMatchList', (player) => opponents(player, false));
answer('C2S_RefreshMatchList', (player) => opponents(player, true));

const PRICES = parameterText(Parameter.ArenaChallengePrices);

/**
 * Buys one more challenge for today, if one was used. `Parameter.ArenaChallengePrices` lists how many can be bought a
 * day, and their prices. The count starts again at midnight.
 */
answer('C2S_ArenaBuyNum', (player) => {
  const today = challengesToday.of(player);
  if (today.dayNum <= today.buyNum) refuse(Code.ENOUGH);
  spend(player, [nextPrice(PRICES, today.buyNum)]);
  today.buyNum++;
  return { arena: arenaOf(player) };
});

// Idle reward

/** Claims the idle reward, at any time. How it grows: `settleIdleReward` in `record.ts`. */
answer('C2S_GetArenaHangAward', (player) => {
  settleIdleReward(player);
  const arena = arenaRecords.of(player);
  const waiting = arena.hangAward.map(({ type = 0, value = 0, size = 0 }): Goods => [type, value, size]);
  if (waiting.length === 0) refuse(Code.NOTHING_WAITS);
  Object.assign(arena, { hangAward: [], hangTm: 0 });
  return { awards: gain(player, waiting), arena: arenaOf(player) };
});

// Defence

/**
 * Saves the arena defence: free, once a day, again from midnight on. Slots and monsters that are still locked are
 * ignored.
 */
answer('C2S_SetArenaDefTeam', (player, { team }) => {
  const arena = arenaRecords.of(player);
  const { clock } = player.world;
  if (arena.lstAltTm && clock.day(arena.lstAltTm) === clock.day()) refuse(Code.USED_UP);
  const chosen = team.filter(({ k = 0, v = 0 }) => {
    const slot = formation.find(({ majorType, monsterId }) => majorType === SLOT && monsterId === k);
    const monster = formation.find(({ majorType, monsterId }) => majorType === MONSTER && monsterId === v);
    if (!slot || !monster || slot.minorType !== monster.minorType) refuse(Code.NOT_FOUND);
    return isUnlocked(player, slot) && isUnlocked(player, monster);
  });
  // Each monster and each slot may occur only once. Clients also send the default monsters of locked slots.
  for (const all of [chosen.map(({ k }) => k), chosen.map(({ v }) => v)]) {
    if (new Set(all).size < all.length) refuse(Code.NOT_FOUND);
  }
  arena.team = chosen;
  arena.lstAltTm = clock.now();
  return { arena: arenaOf(player) };
});

const BY_DIAMONDS = 3;

/**
 * Unlocks a monster for diamonds (`param` in `TableArenaFormation`), or a slot before its challenges are done
 * (`forceUnlockCost`), for good.
 */
answer('C2S_ArenaBookUnlock', (player, { id }) => {
  const row = tables.TableArenaFormation[id] ?? refuse(Code.NOT_FOUND);
  if (isUnlocked(player, row)) refuse(Code.OWNED);
  if (row.unlockType !== BY_DIAMONDS && !row.isForceUnlock) refuse(Code.NOT_YET);
  spend(player, [diamonds(row.unlockType === BY_DIAMONDS ? row.param : row.forceUnlockCost)]);
  arenaRecords.of(player).book.push({ k: id, v: 1 });
  return { arena: arenaOf(player) };
});
