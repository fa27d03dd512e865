/*
 * Answers the requests about invading bosses: it lists them, fights them, opens their boxes and
 * pays for the damage of the day. An attack lowers the lodger's life and adds to the player's
 * damage of today; that sum unlocks missions, and the number of missions taken unlocks further
 * rewards. Handlers make their checks before they spend strength or give goods, and mark a reward
 * as taken before they give it. What is left untaken is paid as time passes or when the day
 * resets.
 */
import { item } from '../../../content/card-game/tables/ids.ts';
import { BOSS_REWARD, DAMAGE_REWARD } from '../../../src/card-game/rules/invasion.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { DamageRewardTimesConfig } from '../../../src/card-game/tables/modes.ts';
import { RandomBossConfig } from '../../../src/card-game/tables/stages.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { neighbours } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, onReset } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { campOf } from '../camps/camps.ts';
import { damageDone, formOf } from '../camps/damage.ts';
import { checkFunction } from '../conditions.ts';
import { fightBattle } from '../first-team.ts';
import { gain, goodsOf } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { profiles } from '../player.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { resetDailyCounters } from './day.ts';
import { callNeighbours, damageLodger } from './lodger-help.ts';
import { bossOf, isBeaten, lodgerAt, openLateBoxes, visibleLodgers } from './lodgers.ts';

// Fights against invading bosses, and rewards for damage. Strength a day: `DAILY_STRENGTH` in
// `src/card-game/rules/invasion.ts`. Damage counts until midnight; players then get the rewards that they haven't
// taken. Which bosses come: `lodgers.ts`. The ranking gives no rewards.

/** Damage and cost of both kinds of attack: the stronger one does 2.5 times the damage for two fights. */
const DAMAGE_FACTORS = [0, 1, 2.5];
/**
 * battletype is the index into both lists. The 0 at index 0, like the undefined beyond the end,
 * makes the battle handler refuse.
 */
const ATTACK_COSTS = [0, 1, 2];

/**
 * hurt is the damage of the day, claimed holds the ids of missions whose reward was taken, and
 * counts has one bit for each further reward taken.
 */
const today = dailyPart('card infection', () => ({ hurt: 0, claimed: [] as number[], counts: 0 }));

/**
 * needed gives 1,000 for mission 1, 8,000 for mission 4 and 58,100 for mission 15.
 */
const MISSIONS = 15;
/** Damage of a day that each mission asks for. */
const needed = (id: number) => Math.round(10 * id ** 1.5) * 100;

/**
 * status is 1 for taken, 2 for ready to take and 0 for not reached. Taken is looked at first, or a
 * paid mission would appear ready again.
 */
const missionsOf = ({ hurt, claimed }: ReturnType<typeof today.of>) =>
  Array.from({ length: MISSIONS }, (_, i) => i + 1).map((id) => ({
    id,
    status: claimed.includes(id) ? 1 : hurt >= needed(id) ? 2 : 0,
    now: Math.min(hurt, needed(id)),
    all: needed(id),
  }));

answerNamed('refuge.C2S_InvasionInfo', (player) => {
  resetDailyCounters(player);
  const { counts } = today.of(player);
  const bosses = visibleLodgers(player).map((lodger) => bossOf(lodger, player));
  return { bosses, missions: missionsOf(today.of(player)), countaward: counts };
});

const bossAt = (player: Player, id: number) => lodgerAt(player, id) ?? refuse(Code.NOT_FOUND);

/** All players of the server by their damage of today. */
function ranking(player: Player) {
  // Computer players aren't scored by stored damage. They get 58,100, the need of the last
  // mission, times their form of the day that began here.
  const start = player.world.clock.midnight();
  return neighbours(player)
    .map((one) => ({
      uid: one.id,
      name: users.of(one).name,
      head_id: users.of(one).head,
      score: isMadeUp(one.id)
        ? Math.round(needed(MISSIONS) * formOf(one, start))
        : one.has(today.name)
          ? today.of(one).hurt
          : 0,
    }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score);
}

answerNamed('cs.C2S_InfectionInvasionBattle', (player, { id, battletype }) => {
  checkFunction(player, FunctionType.Intrusion);
  resetDailyCounters(player);
  const boss = bossAt(player, id);
  const [blow, cost] = [DAMAGE_FACTORS[battletype], ATTACK_COSTS[battletype]];
  if (!blow || !cost) refuse(Code.NOT_FOUND);
  if (isBeaten(boss)) refuse(Code.DONE);
  const profile = profiles.of(player);
  if (profile.infectioncount < cost) refuse(Code.USED_UP);
  const { BattleID } = RandomBossConfig.Get(boss.kind)!;
  const report = fightBattle(player, BattleID);
  // A raw damage of 333 with the stronger attack gives 832.5, rounded to 833.
  const hurt = Math.round(damageDone(report) * blow);
  profile.infectioncount -= cost;
  damageLodger(player, boss, hurt);
  // The whole blow counts, also the part beyond the life that the lodger had left. It has to be
  // added before ranking runs, or nowrank would show the old place.
  today.of(player).hurt += hurt;
  // Counts from 0, and is -1 for a player whose damage today is still 0, since ranking leaves him
  // out.
  const nowrank = ranking(player).findIndex(({ uid }) => uid === player.id);
  return {
    boss: bossOf(boss, player),
    nowrank,
    report,
    hurt,
    awards: gain(player, [[item.coin, 1000 * cost]]),
  };
});

answerNamed('cs.C2S_InfectionInvasionShare', (player, { id }) => {
  const boss = bossAt(player, id);
  if (boss.host !== player.id) refuse(Code.NOT_FOUND);
  if (isBeaten(boss)) refuse(Code.DONE);
  callNeighbours(player, boss);
});

answerNamed('cs.C2S_InfectionInvasionGetAward', (player, { id }) => {
  checkFunction(player, FunctionType.Intrusion);
  const boss = bossAt(player, id);
  if (!isBeaten(boss)) refuse(Code.NOT_YET);
  // Nothing else in this handler stops a second opening: bossAt no longer finds the lodger for a
  // player in this list.
  boss.taken.push(player.id);
  return { award: gain(player, goodsOf(player, BOSS_REWARD)) };
});

asTimePasses((player) => {
  const boxes = Array.from({ length: openLateBoxes(player) }, () => goodsOf(player, BOSS_REWARD));
  giveUnclaimed(player, FunctionType.Intrusion, boxes.flat());
});

answerNamed('cs.C2S_InfectionInvasionRankAward', (player, { taskid }) => {
  checkFunction(player, FunctionType.Intrusion);
  const mission = missionsOf(today.of(player)).find(({ id }) => id === taskid) ?? refuse(Code.NOT_FOUND);
  if (mission.status === 1) refuse(Code.TAKEN);
  if (mission.status !== 2) refuse(Code.NOT_YET);
  today.of(player).claimed.push(taskid);
  return { award: gain(player, goodsOf(player, DAMAGE_REWARD)) };
});

answerNamed('cs.C2S_InfectionInvasionRankCountAward', (player, { awardid }) => {
  checkFunction(player, FunctionType.Intrusion);
  const row = DamageRewardTimesConfig.Get(awardid) ?? refuse(Code.NOT_FOUND);
  const state = today.of(player);
  // Reward 3 has the bit 4. onReset builds the same bit from Times, so a row's key has to equal
  // its Times.
  const bit = 1 << (awardid - 1);
  if (state.claimed.length < row.Times) refuse(Code.NOT_YET);
  if (state.counts & bit) refuse(Code.TAKEN);
  state.counts |= bit;
  return { award: gain(player, goodsOf(player, row.Drop)), countaward: state.counts };
});

onReset(today, (player, ended) => {
  const due = missionsOf(ended).filter(({ status }) => status === 2);
  // Missions that are paid now count as taken too. With damage 8,000 and missions 1 and 2 taken, 3
  // and 4 are due, so further rewards up to a Times of 4 are paid unless their bit is set.
  const claimed = ended.claimed.length + due.length;
  const counts = DamageRewardTimesConfig.rows().filter(
    ({ Times }) => Times <= claimed && !(ended.counts & (1 << (Times - 1))),
  );
  const groups = [...due.map(() => DAMAGE_REWARD), ...counts.map(({ Drop }) => Drop)];
  giveUnclaimed(
    player,
    FunctionType.Intrusion,
    groups.flatMap((group) => goodsOf(player, group)),
  );
});

const CAMPS = 2;

answerNamed('cs.C2S_InfectionInvasionRank', (player, { type }) => {
  const all = ranking(player);
  if (type !== CAMPS) return { rank: all };
  const camps = new Map<number, { uid: number; name: string; head_id: number; score: number }>();
  for (const { uid, score } of all) {
    const camp = campOf(player.world.player(uid));
    if (!camp) continue;
    // A camp enters the list with its first member who did damage; each further member adds his
    // score.
    const known = camps.get(camp.id) ?? { uid: camp.id, name: camp.name, head_id: 0, score: 0 };
    camps.set(camp.id, { ...known, score: known.score + score });
  }
  return { rank: [...camps.values()].sort((a, b) => b.score - a.score) };
});
