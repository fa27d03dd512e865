import { diamonds } from '../../../content/tables/ids.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { priceOf } from '../battle/challenges.ts';
import { checkOpen } from '../functions.ts';
import { type Goods, gain, spend } from '../goods.ts';
import { teamAt, told } from './defence.ts';
import { holderOf, LAST } from './places.ts';
import { arenaOf, arenas, arenaTries, formation, isUnlocked, MONSTER, SLOT, settleIdle } from './record.ts';

const SHOWN = 50;
const OFFERED = 5;

answer('C2S_ArenaRank', (player) => ({
  ranks: Array.from({ length: SHOWN }, (_, i) => teamAt(player, i + 1)),
  me: told(player),
}));

// Opponents

/** The places that the player is offered, as long as he holds his own. */
const matches = part('arenaMatches', drawMatches);

/** Four above, farther apart the longer the way to the top is, and some below near it. */
function drawMatches(player: Player) {
  const { rankId } = arenas.of(player);
  const own = rankId || LAST + 1;
  const step = Math.max(1, Math.floor(own / 12));
  const above = [4, 3, 2, 1].map((n) => anyBetween(player, own - n * step, own - (n - 1) * step - 1));
  const below = [1, 2, 3, 4, 5].map((n) => own + n);
  const places = [...above, ...below].filter((place) => place >= 1 && place <= LAST);
  return { rankId, places: places.slice(0, OFFERED) };
}

/** Every other time a player, where there is one: else he would hardly ever be met among so many robots. */
function anyBetween(player: Player, first: number, last: number): number {
  const { random } = player.world;
  const places = Array.from({ length: last - first + 1 }, (_, i) => first + i);
  const players = places.filter((place) => holderOf(player, place));
  return random.pick(players.length > 0 && random.next() < 0.5 ? players : places);
}

function opponents(player: Player, areNew: boolean) {
  checkOpen(player, FunctionType.Arena);
  const offered = matches.of(player);
  if (areNew || offered.rankId !== arenas.of(player).rankId) Object.assign(offered, drawMatches(player));
  return { teams: offered.places.map((place) => teamAt(player, place)) };
}

answer('C2S_GetArenaMatchList', (player) => opponents(player, false));
answer('C2S_RefreshMatchList', (player) => opponents(player, true));

const PRICES = tables.TablePara[120052]!.value;

/** No more than a full day's. */
answer('C2S_ArenaBuyNum', (player) => {
  const today = arenaTries.of(player);
  if (today.dayNum <= today.buyNum) refuse(Code.ENOUGH);
  spend(player, [priceOf(PRICES, today.buyNum)]);
  today.buyNum++;
  return { arena: arenaOf(player) };
});

// Idling

answer('C2S_GetArenaHangAward', (player) => {
  settleIdle(player);
  const arena = arenas.of(player);
  const waiting = arena.hangAward.map(({ type = 0, value = 0, size = 0 }): Goods => [type, value, size]);
  if (waiting.length === 0) refuse(Code.NOTHING_WAITS);
  Object.assign(arena, { hangAward: [], hangTm: 0, settleTm: player.world.clock.now() });
  return { awards: gain(player, waiting), arena: arenaOf(player) };
});

// Defence

/** Once a day. Slots that aren't open yet keep those who stand in. */
answer('C2S_SetArenaDefTeam', (player, { team }) => {
  const arena = arenas.of(player);
  const { clock } = player.world;
  if (arena.lstAltTm && clock.day(arena.lstAltTm) === clock.day()) refuse(Code.USED_UP);
  // Nobody stands twice, nor two in one slot.
  for (const all of [team.map(({ k }) => k), team.map(({ v }) => v)]) {
    if (new Set(all).size < all.length) refuse(Code.NOT_FOUND);
  }
  const chosen = team.filter(({ k = 0, v = 0 }) => {
    const slot = formation.find(({ majorType, monsterId }) => majorType === SLOT && monsterId === k);
    const monster = formation.find(({ majorType, monsterId }) => majorType === MONSTER && monsterId === v);
    if (!slot || !monster || slot.minorType !== monster.minorType) refuse(Code.NOT_FOUND);
    return isUnlocked(player, slot) && isUnlocked(player, monster);
  });
  arena.team = chosen;
  arena.lstAltTm = clock.now();
  return { arena: arenaOf(player) };
});

const BY_DIAMONDS = 3;

/** What costs diamonds, or a slot whose challenges the player doesn't want to wait for. */
answer('C2S_ArenaBookUnlock', (player, { id }) => {
  const row = tables.TableArenaFormation[id] ?? refuse(Code.NOT_FOUND);
  if (isUnlocked(player, row)) refuse(Code.OWNED);
  if (row.unlockType !== BY_DIAMONDS && !row.isForceUnlock) refuse(Code.NOT_YET);
  spend(player, [diamonds(row.unlockType === BY_DIAMONDS ? row.param : row.forceUnlockCost)]);
  arenas.of(player).book.push({ k: id, v: 1 });
  return { arena: arenaOf(player) };
});
