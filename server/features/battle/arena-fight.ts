/*
 * Starts and settles fights for a place in the arena. The start request checks the place and
 * today's count, uses up a fight, and answers with both sides of the battle, while `begin`
 * receives the stage, the wall, the waves and the opponent. The end request gets the battle back
 * from `end`, along with what was witnessed, and decides from these whether the place changes
 * hands and what is paid.
 */
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { arenaOf, arenas, arenaTries } from '../arena.ts';
import { checkOpen } from '../functions.ts';
import { gain } from '../goods.ts';
import { defenceOf, holderOf, takePlace } from './arena-places.ts';
import { fightUser, wallOf } from './fight-user.ts';
import { believe, countDeeds } from './finish.ts';
import { begin, end } from './running.ts';
import { giveUp } from './start.ts';

const ARENA = 90000;
const FREE = Number(tables.TablePara[120055]!.value);

answer('C2S_ArenaFight', (player, { rank, uid, tp }) => {
  checkOpen(player, FunctionType.Arena);
  // A robot's place has holder 0, which `??` lets through; null, for a place outside the table, is
  // refused.
  const holder = holderOf(player, rank) ?? refuse(Code.NOT_FOUND);
  // Somebody else has taken the place since the list was made.
  if (holder !== uid || holder === player.id) refuse(Code.NOT_FOUND);
  const today = arenaTries.of(player);
  // With one fight bought, the last start that passes finds `dayNum` equal to `FREE`.
  if (today.dayNum >= FREE + today.buyNum) refuse(Code.USED_UP);
  giveUp(player);
  today.dayNum++;
  arenas.of(player).num++;

  const fighter = fightUser(player);
  const stageAnimal = defenceOf(player, ARENA, rank, holder);
  const waves = stageAnimal.map(({ id, animals, bloodUp = 0 }) => ({ id, animals, bloodUp }));
  begin(player, { stage: ARENA, wall: wallOf(fighter), waves, opponent: { place: rank, id: holder } });
  return { fightUser: fighter, stageAnimal, tp, stageId: ARENA, needDetail: false };
});

/** The request names no winner: the battle has shown who it is. */
answer('C2S_ArenaFightEnd', (player) => {
  const { battle, witness } = end(player) ?? refuse(Code.NOT_FOUND);
  if (!battle.opponent) refuse(Code.NOT_FOUND);
  believe(player, witness);
  countDeeds(player, BattleType.Arena, witness);
  const { place, id } = battle.opponent;
  const won = witness.isFieldClear && witness.wall > 0;
  // The place may have gone to somebody else during the battle. Then it isn't taken, but the win
  // still pays.
  if (won && holderOf(player, place) === id) takePlace(player, place);
  // Ten minutes of what the place earns
  const awards = won ? gain(player, [tables.TableArenaAfk[place]!.award]) : [];
  return { arena: arenaOf(player), awards };
});
