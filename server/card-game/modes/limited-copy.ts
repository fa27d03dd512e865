/*
 * Serves a weekly set of stages with stars, a shop for cookies and tasks. A request to fight
 * passes the checks of the feature, the earlier stages, the day's attempts and the stamina; a
 * victory then changes the player's visit, and task progress is computed from that visit whenever
 * it is asked for. Two states are kept apart: the visit belongs to a player and is read through
 * `visitOf`, which brings the daily counts up to date, while the first winners belong to the world
 * and are split by server.
 */
import { item } from '../../../content/card-game/tables/ids.ts';
import { amountsOf } from '../../../src/card-game/rules/goods.ts';
import { COOKIES, type LimitedStage, type LimitedTask } from '../../../src/card-game/rules/limited-copy.ts';
import { ALL_STARS, starsOf } from '../../../src/card-game/rules/report.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { GMActivityType } from '../../../src/card-game/tables/enums/shops.ts';
import {
  LimitCopyConfig,
  LimitCopyStageConfig,
  LimitTaskConfig,
} from '../../../src/card-game/tables/modes.ts';
import { ShopItemConfig } from '../../../src/card-game/tables/shops.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { onReset, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { setUpActivity } from '../activities.ts';
import { goldenCast } from '../cast.ts';
import { checkCount } from '../check-request.ts';
import { checkFunction } from '../conditions.ts';
import { fightBattle } from '../first-team.ts';
import { type Amount, count, gain, goodsOf, spend } from '../goods.ts';
import { answerNamed, pairsOf } from '../named.ts';
import { lineup } from '../teams.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { partOfRun, runOf, runsFrom } from './runs.ts';

// The snack stall. A new run begins every `DAYS` days of the server: stars, tasks and the limits of its goods start
// again, cookies stay. Each stage has `MaxTimes` victories a day, until midnight; only victories cost stamina. The
// numbers are in `content/card-game/tables/modes/stall.ts`. At the end, players get the tasks' rewards that they
// haven't taken.

const DAYS = 7;
const COPY = 1;
const [NORMAL, HARD] = [1, 2];
/** Additional goods, in percent, if a featured card is in the main team. */
const ADDITION = 50;

/** The two golden cards that a run features. */
function upCards(run: number): number[] {
  const golden = goldenCast();
  // Each run moves on by two cards, so that neighbouring runs don't share one while there are at
  // least four: with 10 golden cards, run 3 takes indexes 6 and 7, and run 4 takes 8 and 9.
  return [0, 1].map((next) => golden[(2 * run + next) % golden.length]!.ID);
}

setUpActivity(GMActivityType.LimitCopy, (player: Player) => ({
  copy: runsFrom(player, DAYS).map(({ run, from, to }) => ({
    CopyID: COPY,
    UpGirlID: upCards(run),
    TimeType: 1,
    OpenTime: from,
    CloseTime: to,
    FubenAddition: ADDITION,
  })),
}));

const visits = partOfRun(
  'card limited copy',
  (player) => runOf(player, DAYS),
  () => ({
    day: 0,
    /** Stages by difficulty and id, such as "1-101". */
    stages: {} as Record<string, { star: number; today: number }>,
    fights: 0,
    bought: {} as Record<number, number>,
    claimed: [] as number[],
  }),
);
/** The first player to win each stage in the current run, by server. */
const winners = part<Record<number, { run: number; names: Record<string, string> }>, World>(
  'card limited firsts',
  () => ({}),
);

function winnersOnServer(player: Player): Record<string, string> {
  const all = winners.of(player.world);
  const { sid } = users.of(player);
  const { run } = visits.of(player);
  // Nothing clears the names when a run ends. The first access with another run's number replaces
  // the server's entry, and callers get the stored object itself, so a name written to it stays.
  if (all[sid]?.run !== run) all[sid] = { run, names: {} };
  return all[sid].names;
}

/**
 * Attempts are set back on the first access of a new day, not at midnight itself. Code that reads
 * or changes `today` must therefore come through here; stars, fights and purchases last for the
 * whole run.
 */
function visitOf(player: Player) {
  const visit = visits.of(player);
  const day = player.world.clock.day();
  if (visit.day !== day) for (const stage of Object.values(visit.stages)) stage.today = 0;
  visit.day = day;
  return visit;
}

const placeOf = (stage: number, difficulty: number) => `${difficulty}-${stage}`;

function recordOf(player: Player, stage: number, difficulty: number): LimitedStage {
  const place = placeOf(stage, difficulty);
  const { stages } = visitOf(player);
  const { star = 0, today = 0 } = stages[place] ?? {};
  const firstusername = winnersOnServer(player)[place] ?? '';
  return { stage, difficulty, star, todaycount: today, firstusername, militaryrank: 1 };
}

answerNamed('cs.C2S_NewGirlPVEInfo', (player) => {
  const { stages, bought } = visitOf(player);
  // Merging the two objects lists each place once, including stages that this player hasn't tried
  // but someone on the server has won. The key "1-101" splits into difficulty 1 and stage 101.
  const known = Object.keys({ ...winnersOnServer(player), ...stages }).map(
    (place) => place.split('-').map(Number) as [number, number],
  );
  return {
    stage: known.map(([difficulty, stage]) => recordOf(player, stage, difficulty)),
    buyed: pairsOf(bought),
  };
});

function checkOpen(player: Player, stage: number, difficulty: number): void {
  const { stages } = visitOf(player);
  const [before] = LimitCopyStageConfig.Get(stage, difficulty)?.PreStage ?? refuse(Code.NOT_FOUND);
  const last = LimitCopyConfig.Get(COPY, NORMAL)!.Stages.at(-1)!;
  // A stage needs the one before it at the same difficulty. The first hard stage has none, so it
  // needs the last normal stage, and the first normal stage needs nothing. One star is enough.
  const needed = before ? placeOf(before, difficulty) : difficulty === HARD ? placeOf(last, NORMAL) : '';
  if (needed && !stages[needed]?.star) refuse(Code.NOT_YET);
}

function spoils(player: Player, stage: number, difficulty: number): Amount[] {
  const { FirstBonus } = LimitCopyStageConfig.Get(stage, difficulty)!;
  const up = upCards(visitOf(player).run);
  // One featured card gives the whole addition, and a second one adds nothing more.
  const more = lineup(player).some((card) => up.includes(card)) ? 1 + ADDITION / 100 : 1;
  const goods: Amount[] = [...goodsOf(player, FirstBonus), [item.cookie, COOKIES[difficulty]!]];
  // Rounding down is done for each item: 3 pieces become 4.5 and then 4.
  return goods.map(([id, count]) => [id, Math.floor(count * more)]);
}

answerNamed('cs.C2S_NewGirlChallengePve', (player, { stage, difficulty, count: wanted, ischallenge }) => {
  checkFunction(player, FunctionType.Outings);
  checkOpen(player, stage, difficulty);
  const visit = visitOf(player);
  const { CostType, CostCnt, BattleID, MaxTimes } = LimitCopyStageConfig.Get(stage, difficulty)!;
  const place = placeOf(stage, difficulty);
  const known = visit.stages[place] ?? { star: 0, today: 0 };
  const times = ischallenge ? 1 : wanted;
  // A challenge counts as one attempt whatever `count` the request holds; otherwise the whole
  // wanted number must fit into what is left of the day.
  checkCount(times, MaxTimes - known.today, Code.USED_UP);
  if (!ischallenge) {
    // Without a challenge there is no fight, so the player must already have all stars on this
    // stage.
    if (known.star < ALL_STARS) refuse(Code.NOT_YET);
    spend(player, [[CostType, CostCnt * times]]);
    known.today += times;
    visit.fights += times;
    // Goods are worked out for each victory and then joined, so a sweep pays the same as single
    // fights: two victories of 4.5 give 4 + 4, not 9.
    const award = Array.from({ length: times }, () => spoils(player, stage, difficulty)).flat();
    return { stage: recordOf(player, stage, difficulty), award: gain(player, award) };
  }
  // Stamina is checked before the fight but spent only after a victory, so a player who couldn't
  // pay doesn't get to fight.
  if (count(player, CostType) < CostCnt) refuse(Code.TOO_LITTLE);
  const report = fightBattle(player, BattleID);
  // `known` may be a fresh object, so it has to be stored for the changes below to last. After a
  // defeat the stage stays on record with its old stars.
  visit.stages[place] = known;
  // Only a victory costs stamina and an attempt
  if (!report.is_win) return { stage: recordOf(player, stage, difficulty), report, award: [] };
  spend(player, [[CostType, CostCnt]]);
  known.star = Math.max(known.star, starsOf(report));
  known.today++;
  visit.fights++;
  // `??=` keeps the earliest name. Sweeps don't reach this line.
  winnersOnServer(player)[place] ??= users.of(player).name;
  const award = gain(player, spoils(player, stage, difficulty));
  return { stage: recordOf(player, stage, difficulty), report, award };
});

answerNamed('cs.C2S_NewGirlPVEShopBuyItems', (player, { id, count: wanted }) => {
  checkFunction(player, FunctionType.Outings);
  const { bought } = visitOf(player);
  const row = ShopItemConfig.Get(id);
  // An unknown id gives `undefined` here and is refused together with goods that have another
  // price.
  if (row?.CostItem[0] !== item.cookie) return refuse(Code.NOT_FOUND);
  const before = bought[id] ?? 0;
  checkCount(wanted, row.BuyCountLimit - before, Code.USED_UP);
  spend(player, [[item.cookie, row.FinalCount[0]! * wanted]]);
  bought[id] = before + wanted;
  return { buyed: pairsOf(bought), award: gain(player, [[row.ItemID, row.Num * wanted]]) };
});

// --- Tasks: each series has one at a time

function taskOf({ stages, fights }: ReturnType<typeof visits.of>, id: number): LimitedTask {
  const { Type, Value1 } = LimitTaskConfig.Get(id)!;
  const stars = Object.values(stages).reduce((sum, { star }) => sum + star, 0);
  // Type 1 counts the stars of all stages, other types count victories, sweeps included. With
  // `Value1` at 10 and 12 stars, the progress is cut to 10 and the status becomes 2, ready to
  // claim; below the target it is 1.
  const process = Math.min(Value1, Type === 1 ? stars : fights);
  return { taskid: id, status: process < Value1 ? 1 : 2, process };
}

function openTasks(player: Player): LimitedTask[] {
  const { claimed } = visitOf(player);
  const rows = LimitTaskConfig.rows().filter(({ TaskID }) => !claimed.includes(TaskID));
  const series = [...new Set(rows.map(({ SeriesID }) => SeriesID))];
  // The first unclaimed row of a series is its open task, so the order of rows in the table
  // decides which task follows.
  return series.map((one) => taskOf(visitOf(player), rows.find(({ SeriesID }) => SeriesID === one)!.TaskID));
}

answerNamed('cs.C2S_NewGirlPVEGetTaskInfo', (player) => ({ tasks: openTasks(player) }));

answerNamed('cs.C2S_NewGirlPVEGetTaskAward', (player, { taskid }) => {
  checkFunction(player, FunctionType.Outings);
  const task = openTasks(player).find((one) => one.taskid === taskid) ?? refuse(Code.NOT_FOUND);
  if (task.status !== 2) refuse(Code.NOT_YET);
  // The claim is recorded before `openTasks` runs again, so that `next` is the following task of
  // the series. After the last one it is `undefined`, and the answer has no `tasks`.
  visitOf(player).claimed.push(taskid);
  const { SeriesID, Rewards, RewardCnts } = LimitTaskConfig.Get(taskid)!;
  const next = openTasks(player).find((one) => LimitTaskConfig.Get(one.taskid)!.SeriesID === SeriesID);
  const award = gain(player, amountsOf(Rewards, RewardCnts));
  return { ...(next && { tasks: next }), award };
});

onReset(visits, (player, ended) => {
  // All unclaimed rows are looked at, not just the open one of each series, so several finished
  // tasks of one series are paid together. Progress comes from `ended`, since the current visit
  // already belongs to the new run.
  const due = LimitTaskConfig.rows().filter(
    ({ TaskID }) => !ended.claimed.includes(TaskID) && taskOf(ended, TaskID).status === 2,
  );
  giveUnclaimed(
    player,
    FunctionType.Outings,
    due.flatMap(({ Rewards, RewardCnts }) => amountsOf(Rewards, RewardCnts)),
  );
});
