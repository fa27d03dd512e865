import type { FightLog } from '../../../src/codec/index.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { parameter, tables } from '../../tables.ts';
import type { Plain } from '../../wire/bodies.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { fightUser, wallOf } from '../battle/fight-user.ts';
import { believe, countDeeds } from '../battle/finish.ts';
import { answerOnce, begin, end } from '../battle/running.ts';
import { giveUp } from '../battle/start.ts';
import { checkOpen } from '../functions.ts';
import { gain } from '../goods.ts';
import { powerOf } from '../people/people.ts';
import { defenceOf, teamAt, told } from './defence.ts';
import { holderOf, LAST, takePlace } from './places.ts';
import { arenaOf, arenas, arenaTries } from './record.ts';

const ARENA = 90000;
const FREE = parameter(120055);
/** After 15 minutes a victory brings no place, as the rules say. */
const IN_TIME = 15 * 60 * 40;

/** Counts a challenge, where one is left. */
function useChallenge(player: Player): void {
  checkOpen(player, FunctionType.Arena);
  const today = arenaTries.of(player);
  if (today.dayNum >= FREE + today.buyNum) refuse(Code.USED_UP);
  today.dayNum++;
  arenas.of(player).num++;
}

answer('C2S_ArenaFight', (player, { rank, uid, tp }) => {
  const holder = holderOf(player, rank) ?? refuse(Code.NOT_FOUND);
  // Somebody else has taken the place since the list was made.
  if (holder !== uid || holder === player.id) refuse(Code.OPPONENT_GONE);
  useChallenge(player);
  giveUp(player);

  const fighter = fightUser(player);
  const stageAnimal = defenceOf(player, ARENA, rank, holder);
  const waves = stageAnimal.map(({ id, animals, bloodUp = 0 }) => ({ id, animals, bloodUp }));
  begin(player, { stage: ARENA, wall: wallOf(fighter), waves, opponent: { place: rank, id: holder } });
  return { fightUser: fighter, stageAnimal, tp, stageId: ARENA, needDetail: false };
});

/** The request names no winner: the battle has shown who it is. */
answerOnce('C2S_ArenaFightEnd', (player) => {
  const { battle, witness } = end(player) ?? refuse(Code.NO_BATTLE);
  if (!battle.opponent) refuse(Code.NOT_FOUND);
  believe(player, witness);
  countDeeds(player, BattleType.Arena, witness);
  const { place, id } = battle.opponent;
  const won = witness.isFieldClear && witness.wall > 0;
  // Whoever has lost the place meanwhile can't lose it again.
  const isAtStake = witness.frame <= IN_TIME && holderOf(player, place) === id;
  const awards = settle(player, place, won, isAtStake);
  return { arena: arenaOf(player), awards };
});

/** What has come of a challenge, for both sides. */
function settle(player: Player, place: number, won: boolean, isAtStake = true) {
  const opponent = teamAt(player, place);
  const placeNow = () => arenas.of(player).rankId || LAST + 1;
  const before = placeNow();
  if (won && isAtStake) takePlace(player, place);
  const change = before - placeNow();
  const result = Number(won);
  log(player, { tp: CHALLENGED, ...nameOf(opponent), result, change });
  if (opponent.uid && isAtStake) {
    const defender = player.world.player(opponent.uid);
    const lost = place - arenas.of(defender).rankId;
    log(defender, { tp: DEFENDED, ...nameOf(told(player)), result: 1 - result, change: lost });
  }
  // Ten minutes of what the place earns
  return won ? gain(player, [tables.TableArenaAfk[place]!.award]) : [];
}

// Without a fight

/** Of the own power: robots below it are no match. */
const WEAK = 0.3;
/** Who stands below this place has to fight for those above it. */
const UPPER = 200;

/** Only against those who are below the player, or far weaker. */
answer('C2S_ArenaSweep', (player, { rankId: place }) => {
  const holder = holderOf(player, place) ?? refuse(Code.NOT_FOUND);
  if (holder === player.id) refuse(Code.OPPONENT_GONE);
  const own = arenas.of(player).rankId;
  const { isRobot, power = 0 } = teamAt(player, place);
  const isBelow = own > 0 && place > own;
  const isWeak = isRobot && power < WEAK * powerOf(player) && !(own > UPPER && place < UPPER);
  if (!isBelow && !isWeak) refuse(Code.OPPONENT_GONE);
  useChallenge(player);
  const awards = settle(player, place, true);
  return { arena: arenaOf(player), awards };
});

// The fights of the past

const CHALLENGED = 1;
const DEFENDED = 2;
const KEPT = 20;

/** Newest first: clients don't sort them. */
const logs = part<{ fights: Plain<FightLog>[] }>('arenaLog', () => ({ fights: [] }));

const nameOf = ({ name, lv, head, uid }: ReturnType<typeof told>) => ({ name, lv, head, uid });

function log(player: Player, fight: Plain<FightLog>): void {
  const own = logs.of(player);
  own.fights = [{ ...fight, tm: player.world.clock.now() }, ...own.fights].slice(0, KEPT);
}

answer('C2S_ArenaFightLog', (player) => ({ logs: logs.of(player).fights }));
