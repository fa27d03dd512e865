import { REWARDED_RANKS } from '../../../src/card-game/rules/camp.ts';
import type { CampsiteWantedConfig } from '../../../src/card-game/tables/camp.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { ActivityType } from '../../../src/card-game/tables/enums/modes.ts';
import { SystemConfig } from '../../../src/config/legacy/system-config.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { keepInPast } from '../../world/stored-times.ts';
import { checkFunction } from '../conditions.ts';
import { fight, playerLineUp } from '../fights.ts';
import { gain, goodsOf } from '../goods.ts';
import { answerNamed, pushNamed } from '../named.ts';
import { battleLineUp } from '../report/line-up.ts';
import { bossOf, latestRun } from '../schedule.ts';
import { privilegesOf } from '../shops/ranks.ts';
import { teamOf } from '../teams.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { bossAt, countDamage, placeIn, ranking } from './boss-ranking.ts';
import { addPopularity, ownCamp } from './camps.ts';
import { damageDone } from './damage.ts';

// The camp's boss. It comes every day at the hours in `campHours.boss`, and gets stronger with the age of the server
// (`bossStrengths`): all in `content/card-game/tables/camp.ts`. Attacks are free and not limited, but for the pause
// between two (`BOSS_COOLDOWN` there). Players get unopened boxes after the boss has left. Damage doesn't add up: a
// player's best attack decides on his boxes, and the best one for a camp on his place there (`boss-ranking.ts`).

const BARRAGE = 5;
/** Popularity that the camp gains with each fight. */
const FIGHT_POPULARITY = 50;
/** Group of goods for each fight. */
const FIGHT_GOODS = 530009;

/** A player's progress in the run of the boss that began at `start`. */
const runs = part('card boss run', () => ({
  start: 0,
  count: 0,
  last: 0,
  best: 0,
  claimed: [] as number[],
  isPaid: false,
}));
type Run = ReturnType<(typeof runs)['of']>;

keepInPast(runs, (run, latest) => {
  run.last = latest(run.last);
});

function runOf(player: Player): Run {
  const run = runs.of(player);
  const { start } = latestRun(player.world, ActivityType.CampBoss);
  if (run.start !== start) {
    payForBoss(player);
    Object.assign(run, { start, count: 0, last: 0, best: 0, claimed: [], isPaid: false });
  }
  return run;
}

/** The current boss. Refuses the request outside of its hours. */
function runningBoss(player: Player) {
  const { start, isRunning } = latestRun(player.world, ActivityType.CampBoss);
  if (!isRunning) refuse(Code.CLOSED);
  return bossAt(player, start);
}

/** The goods of a box, and those that the player's rank adds. */
function boxGoods(player: Player, row: CampsiteWantedConfig, box: number) {
  const more = privilegesOf(player).BossReward[box];
  return { goods: goodsOf(player, row.DamgeReward[box]!), more: more ? goodsOf(player, more) : [] };
}

const statusOf = ({ claimed }: Run, thresholds: readonly number[]) =>
  thresholds.map((key) => ({ key, value: Number(claimed.includes(key)) }));

answerNamed('campboss.C2S_CampBossEnter', (player) => {
  const camp = ownCamp(player);
  const { thresholds } = runningBoss(player);
  const run = runOf(player);
  const others = ranking(player, camp).filter(({ uid }) => uid !== player.id);
  const hurts = others.slice(0, BARRAGE).map(({ name, score }) => ({ name, hurt: score }));
  if (hurts.length) pushNamed(player, 'campboss.S2C_NewBroadcastCampBossHurt', { hurts });
  return {
    atkcnt: run.count,
    atktm: run.last,
    maxHurt: run.best,
    uids: camp.members.map(({ id }) => id).filter((id) => id !== player.id),
    status: statusOf(run, thresholds),
  };
});

answerNamed('campboss.C2S_CampBossChallenge', (player, { teamID }) => {
  checkFunction(player, FunctionType.CampBoss);
  const camp = ownCamp(player);
  const { row, battle } = runningBoss(player);
  const run = runOf(player);
  const { clock } = player.world;
  if (clock.now() < run.last + row.attackCD) refuse(Code.TOO_OFTEN);
  const attack = playerLineUp(player, TeamType.MAIN_TEAM, teamID);
  if (!attack.fighters.length) refuse(Code.NOT_FOUND);
  const [maxRounds] = SystemConfig.Get('BaseBossBattleRoundMax') ?? [];
  const report = fight(player, { attack, defense: battleLineUp(battle), maxRounds });
  const hurt = damageDone(report);
  run.count++;
  run.last = clock.now();
  addPopularity(player.world, camp, FIGHT_POPULARITY);
  run.best = Math.max(run.best, hurt);
  countDamage(player, camp, hurt, teamOf(player, TeamType.MAIN_TEAM, teamID).baseids.filter(Boolean));
  for (const member of player.world.readable(camp.members.map(({ id }) => id))) {
    const hurts = [{ name: users.of(player).name, hurt }];
    if (member !== player && member.isOnline && member.has(runs.name))
      pushNamed(member, 'campboss.S2C_NewBroadcastCampBossHurt', { hurts });
  }
  return { report, hurt, awards: gain(player, goodsOf(player, FIGHT_GOODS)) };
});

answerNamed('campboss.C2S_CampBossDamgeAward', (player, { stageID }) => {
  checkFunction(player, FunctionType.CampBoss);
  const { row, thresholds } = runningBoss(player);
  const run = runOf(player);
  const box = thresholds.indexOf(stageID as never);
  if (box < 0) refuse(Code.NOT_FOUND);
  if (run.claimed.includes(stageID)) refuse(Code.TAKEN);
  if (run.best <= stageID) refuse(Code.NOT_YET);
  run.claimed.push(stageID);
  const { goods, more } = boxGoods(player, row, box);
  return {
    status: statusOf(run, thresholds),
    awards: gain(player, goods),
    vipawards: gain(player, more),
  };
});

answerNamed('campboss.C2S_CampBossMemberRank', (player) => ({
  bossid: bossOf(latestRun(player.world, ActivityType.CampBoss).start),
  rank: ranking(player, ownCamp(player)),
}));

answerNamed('campboss.C2S_CampBossQuit', () => {});

/** After a run, tells a player who fought his place, and gives him unopened boxes and the reward for a first place. */
function payForBoss(player: Player): void {
  if (!player.has(runs.name)) return;
  const run = runs.of(player);
  const { start, isRunning } = latestRun(player.world, ActivityType.CampBoss);
  if (!run.count || run.isPaid || (run.start === start && isRunning)) return;
  run.isPaid = true;
  const { row, thresholds } = bossAt(player, run.start);
  const due = thresholds.flatMap((least, box) =>
    run.best > least && !run.claimed.includes(least) ? [box] : [],
  );
  const boxes = due.map((box) => boxGoods(player, row, box));
  const rank = placeIn(player, run.start);
  const isRewarded = rank >= 1 && rank <= REWARDED_RANKS;
  giveUnclaimed(player, FunctionType.CampBoss, [
    ...boxes.flatMap(({ goods, more }) => [...goods, ...more]),
    ...(isRewarded ? goodsOf(player, row.RankReward) : []),
  ]);
  pushNamed(player, 'campboss.S2C_CampBossEndNotify', { cnt: run.count, rank, score: run.best });
}

asTimePasses(payForBoss);
