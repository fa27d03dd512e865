// Challenges and sweeps in the arena. Each uses up one of today's challenges (`challenges.ts`), won or lost, and costs
// no energy. A fight does so with its first report: a start that failed costs nothing. A victory pays ten minutes of the
// place's idle reward. Who can be swept: `src/config/arena-sweep.ts`. A defeat costs the challenger nothing else: he
// keeps his place. Beaten defenders lose theirs (`places.ts`). How strong opponents are: `defence.ts`. There is no wait
// between two challenges, and no limit to how often a player is attacked.

import type { FightLog } from '../../../src/codec/index.ts';
import { canSweep } from '../../../src/config/arena-sweep.ts';
import { BATTLE_FRAMES } from '../../../src/config/limits.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import type { Plain } from '../../wire/bodies.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { useChallenge } from '../battle/challenges.ts';
import { fightUser, wallOf } from '../battle/fight-user.ts';
import { countForTasks, refuseImpossible } from '../battle/finish.ts';
import { answerOnce, beginBattle, endBattle, type Opponent } from '../battle/running.ts';
import { gain } from '../goods.ts';
import { powerOf } from '../people/people.ts';
import { checkArenaChallenge, useArenaChallenge } from './challenges.ts';
import { arenaTeamOf, defenceOf, teamAt } from './defence.ts';
import { holderOf, LAST_PLACE, takePlace } from './places.ts';
import { arenaOf, arenaRecords } from './record.ts';

const ARENA = 90000;
/** 15 minutes in frames. A later victory brings its reward, but not the opponent's place. */
const TIME_LIMIT = 15 * 60 * BATTLE_FRAMES;

answer('C2S_ArenaFight', (player, { rank, uid, tp }) => {
  const holder = holderOf(player, rank) ?? refuse(Code.NOT_FOUND);
  // Another player has won the place since the client got its list.
  if (holder !== uid || holder === player.id) refuse(Code.OPPONENT_GONE);
  checkArenaChallenge(player);

  const fighter = fightUser(player);
  const stageAnimal = defenceOf(player, ARENA, rank, holder);
  const waves = stageAnimal.map(({ id, animals, bloodUp = 0 }) => ({ id, animals, bloodUp }));
  beginBattle(player, { stage: ARENA, wall: wallOf(fighter), waves, opponent: { place: rank, id: holder } });
  return { fightUser: fighter, stageAnimal, tp, stageId: ARENA, needDetail: false };
});

/** The server decides who has won by the battle's reports: the request doesn't say. */
answerOnce('C2S_ArenaFightEnd', (player) => {
  const { battle, witness } = endBattle(player) ?? refuse(Code.NO_BATTLE);
  if (!battle.opponent) refuse(Code.NOT_FOUND);
  useChallenge(player, battle);
  refuseImpossible(player, witness);
  countForTasks(player, BattleType.Arena, witness);
  const won = witness.isFieldClear && witness.wall > 0;
  const awards = settle(player, battle.opponent, won, witness.frame <= TIME_LIMIT);
  return { arena: arenaOf(player), awards };
});

/**
 * Ends a challenge for both players: places, logs and the reward. If the opponent has lost the place meanwhile, no places
 * change.
 */
function settle(player: Player, { place, id }: Opponent, won: boolean, isInTime = true) {
  const opponent = teamAt(player, place, id);
  const isAtStake = isInTime && holderOf(player, place) === id;
  const placeNow = () => arenaRecords.of(player).rankId || LAST_PLACE + 1;
  const before = placeNow();
  if (won && isAtStake) takePlace(player, place);
  const change = before - placeNow();
  const result = Number(won);
  log(player, { tp: CHALLENGED, ...nameOf(opponent), result, change });
  if (opponent.uid && isAtStake) {
    const defender = player.world.player(opponent.uid);
    const lost = place - arenaRecords.of(defender).rankId;
    log(defender, { tp: DEFENDED, ...nameOf(arenaTeamOf(player)), result: 1 - result, change: lost });
  }
  // The victory's reward: ten minutes of the place's idle reward
  return won ? gain(player, [tables.TableArenaAfk[place]!.award]) : [];
}

// Sweeps: victories without a fight

answer('C2S_ArenaSweep', (player, { rankId: place }) => {
  const holder = holderOf(player, place) ?? refuse(Code.NOT_FOUND);
  if (holder === player.id) refuse(Code.OPPONENT_GONE);
  const { isRobot = false, power = 0 } = teamAt(player, place);
  const own = arenaRecords.of(player).rankId;
  if (!canSweep({ rankId: place, isRobot, power }, own, powerOf(player))) refuse(Code.OPPONENT_GONE);
  useArenaChallenge(player);
  const awards = settle(player, { place, id: holder }, true);
  return { arena: arenaOf(player), awards };
});

// Fight logs

const CHALLENGED = 1;
const DEFENDED = 2;
const KEPT_FIGHTS = 20;

/** Newest first, as clients don't sort them. */
const logs = part<{ fights: Plain<FightLog>[] }>('arenaLog', () => ({ fights: [] }));

const nameOf = ({ name, lv, head, uid }: ReturnType<typeof arenaTeamOf>) => ({ name, lv, head, uid });

function log(player: Player, fight: Plain<FightLog>): void {
  const own = logs.of(player);
  own.fights = [{ ...fight, tm: player.world.clock.now() }, ...own.fights].slice(0, KEPT_FIGHTS);
}

answer('C2S_ArenaFightLog', (player) => ({ logs: logs.of(player).fights }));
