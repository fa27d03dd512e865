/*
 * Turns counted deeds into rewards, on request or unasked. A client request is matched to a board
 * and ends in `take`, which checks a step, charges for it, notes it in a ledger and hands out the
 * goods. What stays untaken is paid out along two other paths: one runs when a counting period
 * ends, the other when an event stops. All three share the stored `events` data, where ledgers and
 * the list of closed boards keep a reward from being given twice.
 */
import { PAGE_OF_BOARD } from '../../../content/card-game/tables/sources.ts';
import {
  boardIds,
  boards,
  POINTS_OF_A_PAGE,
  POINTS_OF_A_TASK,
} from '../../../src/card-game/rules/events/boards.ts';
import { doesRun, isStepOpen } from '../../../src/card-game/rules/events/dates.ts';
import { type Step, stepsOf } from '../../../src/card-game/rules/events/steps.ts';
import { Board, Deed, type RewardBoard } from '../../../src/card-game/tables/enums/events.ts';
import type { BoardRecord } from '../../../src/card-game/wire/events.ts';
import type { NamedRequest } from '../../../src/card-game/wire/messages.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { HOUR } from '../../world/clock.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { keepInPast } from '../../world/stored-times.ts';
import { checkCount } from '../check-request.ts';
import { checkFunction } from '../conditions.ts';
import { type Amount, type Award, gain, spend } from '../goods.ts';
import { answerNamed, onAnswered, tellRecords } from '../named.ts';
import { profiles } from '../player.ts';
import { checkNotOwned } from '../shops/skins.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import {
  countDay,
  countDeed,
  doneIn,
  drawsIn,
  endPeriods,
  events,
  eventTime,
  numberOf,
  onPeriodEnd,
} from './deeds.ts';
import { noteFundBuyer } from './fund.ts';

// Gives the rewards and goods of all event boards. When a board starts again: `src/card-game/rules/events/boards.ts`;
// needs, prices and limits: `steps.ts` beside it; when events run: `dates.ts` there. At the end of a period or an event,
// players get the rewards that they haven't taken.

function takenFrom(player: Player, board: RewardBoard): Readonly<Record<number, number>> {
  // The ledger isn't cleared when a period ends. It counts only while its `of` equals the current
  // period number: one stamped with day 100 reads as empty on day 101, and the next `take`
  // overwrites it.
  const ledger = events.of(player).boards[board];
  return ledger?.of === numberOf(player.world, boards[board].period) ? ledger.taken : {};
}

function progress(player: Player, board: RewardBoard, { deed }: Step): number {
  const { machine, period } = boards[board];
  if (!deed) return 0;
  return deed === Deed.OwnDraw ? drawsIn(player, machine!, period) : doneIn(player, deed, period);
}

function isOpen(player: Player, board: RewardBoard): boolean {
  const { opensAfter } = boards[board];
  return !opensAfter || Object.keys(takenFrom(player, opensAfter)).length > 0;
}

/** Deeds that cost real money. */
const PAYMENTS: readonly (Deed | undefined)[] = [Deed.Payment, Deed.PayTickets];

/** Whether players have paid for the reward. Then they get it at any level. */
const isPaidFor = (board: RewardBoard, { deed }: Step): boolean =>
  boards[board].opensAfter !== undefined || PAYMENTS.includes(deed);

/** Gives the reward or goods of a step. Refuses the request if it isn't reached, can't be paid or is used up. */
export function take(player: Player, board: RewardBoard, id: number, times = 1): Award[] {
  const step = stepsOf(board).find((step) => step.id === id) ?? refuse(Code.NOT_FOUND);
  const { goods, isChance, needs = 0, price, limit = 1 } = step;
  checkCount(times);
  const page = PAGE_OF_BOARD[board];
  if (page && !isPaidFor(board, step)) checkFunction(player, page);
  if (!isOpen(player, board)) refuse(Code.NOT_YET);
  if (!isStepOpen(board, step, eventTime(player))) refuse(Code.NO_ACTIVITY);
  const taken = takenFrom(player, board);
  const now = (taken[id] ?? 0) + times;
  // A limit of 0 means no limit. The whole amount must fit: with a limit of 3 and 2 taken, asking
  // for 2 more makes 4 and is refused, not cut to 1.
  if (limit > 0 && now > limit) refuse(price ? Code.USED_UP : Code.TAKEN);
  if (progress(player, board, step) < needs) refuse(Code.NOT_YET);
  if ((endOf(player, step) ?? Infinity) <= player.world.clock.now()) refuse(Code.CLOSED);
  if (price) for (const [item] of goods) checkNotOwned(player, item);
  if (price) spend(player, [[price[0], price[1] * times]]);
  const of = numberOf(player.world, boards[board].period);
  events.of(player).boards[board] = { of, taken: { ...taken, [id]: now } };
  if (board === Board.FundOffer) noteFundBuyer(player.world);
  // Step ids count from 1 but bits from 0, so id 3 sets bit 2, which is 4.
  if (board === Board.SevenLogin) profiles.of(player).sevenlogin |= 1 << (id - 1);
  if (board === Board.DailyTasks) countDeed(player, Deed.Point, POINTS_OF_A_TASK);
  // Points for bought pages don't count for the daily rewards
  if (board === Board.PassPages) countDeed(player, Deed.Point, POINTS_OF_A_PAGE * times, ['month']);
  // One pick serves the whole request: with `times` 3, the same picked goods come three times.
  const given = isChance ? [goods[player.world.random.from(0, goods.length - 1)]!] : goods;
  return gain(
    player,
    given.map(([item, count]): Amount => [item, count * times]),
  );
}

// Runs from `countsOf` while the old count is still stored. Counted deeds must come from the count
// passed in, because `progress` compares period numbers and would find 0. The period `ever` keeps
// the number 0, so it never ends here.
onPeriodEnd((player, period, { of, deeds, draws }) => {
  const kept = events.of(player);
  const takenThen = (board: Board) => (kept.boards[board]?.of === of ? kept.boards[board].taken : {});
  for (const board of boardIds) {
    const { machine, opensAfter, ...form } = boards[board]!;
    const page = PAGE_OF_BOARD[board];
    if (!page || form.period !== period || kept.closed?.includes(board)) continue;
    if (opensAfter && !Object.keys(takenThen(opensAfter)).length) continue;
    const done = (deed: Deed) => (deed === Deed.OwnDraw ? draws?.[machine!] : deeds[deed]) ?? 0;
    // Points for due tasks go straight into the stored counts below. `countDeed` would call
    // `countsOf`, find the same old period and start these listeners again without end. As
    // `endPeriods` takes the day before the week, a day's points still reach a week that ends with
    // it.
    const due = dueOf(board, takenThen(board), ({ deed }) => done(deed!));
    // Unclaimed tasks give points for other boards, like claimed ones
    if (board === Board.DailyTasks)
      for (const count of Object.values(kept.counts))
        count.deeds[Deed.Point] = (count.deeds[Deed.Point] ?? 0) + POINTS_OF_A_TASK * due.length;
    give(player, board, due);
    if (isOver(player, board)) kept.closed = [...(kept.closed ?? []), board];
  }
});

/** Rewards that the player has earned and not taken. */
const dueOf = (
  board: RewardBoard,
  taken: Readonly<Record<number, number>>,
  done: (step: Step) => number,
): Step[] =>
  stepsOf(board).filter((step) => {
    const { id, deed, needs = 0, price, limit = 1 } = step;
    // Goods with a price and steps without a limit are never handed out unasked. Taking a step
    // once rules it out, even if its limit is higher.
    return deed && !price && limit > 0 && !taken[id] && done(step) >= needs;
  });

function give(player: Player, board: RewardBoard, due: readonly Step[]): void {
  const goodsOf = ({ goods, isChance }: Step) => (isChance ? [player.world.random.pick(goods)] : goods);
  for (const paid of [true, false]) {
    const goods = due.filter((step) => isPaidFor(board, step) === paid).flatMap(goodsOf);
    giveUnclaimed(player, PAGE_OF_BOARD[board]!, goods, { isPaid: paid });
  }
}

/** Whether the board belongs to an event that doesn't run. */
const isOver = (player: Player, board: RewardBoard): boolean => {
  const { event } = boards[board];
  return event !== undefined && !doesRun(event, eventTime(player));
};

/** Gives what players have earned in events that have ended. What they do later no longer counts there. */
function closeEvents(player: Player): void {
  const kept = events.of(player);
  for (const board of boardIds) {
    const isClosed = kept.closed?.includes(board) ?? false;
    // Acts only on a change: an event that runs again takes its board off the list, and one that
    // has just ended puts it there and pays what is due.
    if (isOver(player, board) === isClosed) continue;
    kept.closed = isClosed ? kept.closed!.filter((id) => id !== board) : [...(kept.closed ?? []), board];
    if (isClosed) continue;
    const taken = takenFrom(player, board);
    const due = dueOf(board, taken, (step) => progress(player, board, step));
    if (!due.length) continue;
    give(player, board, due);
    // Noting the paid steps as taken keeps `dueOf` from finding them again if the event returns
    // and ends within the same period.
    const got = Object.fromEntries(due.map(({ id }) => [id, 1]));
    const of = numberOf(player.world, boards[board].period);
    kept.boards[board] = { of, taken: { ...taken, ...got } };
  }
}

/** Starts the time in which a gift can be bought, once the player has unlocked it. */
function beginGifts(player: Player): void {
  const kept = events.of(player);
  for (const step of stepsOf(Board.LimitGifts)) {
    const { id, needs = 0, hours = 0 } = step;
    // An end that is already set stays, even after it has passed, so a gift's time starts only
    // once. With `hours` 24 it lies 24 * HOUR after the moment this first finds `needs` reached.
    if (kept.ends?.[id] || progress(player, Board.LimitGifts, step) < needs) continue;
    kept.ends = { ...kept.ends, [id]: player.world.clock.now() + hours * HOUR };
  }
}
const UNLOCKING: readonly NamedRequest[] = [
  'mainchapter.C2S_ChallengeStage',
  'mainchapter.C2S_EliteCopyChallenge',
  'mainchapter.C2S_ChallengeTower',
];
for (const name of UNLOCKING) onAnswered(name, beginGifts);
asTimePasses((player) => {
  if (!player.has(events.name)) return;
  // Periods must end before events close. Closing first would find last period's deeds at 0 and
  // list the board as closed, and the period's end would then skip it, so its rewards would be
  // lost. The new day is counted after both, so it adds nothing to an event that has just closed.
  endPeriods(player);
  closeEvents(player);
  // A player who is online at midnight counts for both days
  countDay(player, Deed.Day);
  beginGifts(player);
});
keepInPast(events, (kept, latest) => {
  for (const { id, hours = 0 } of stepsOf(Board.LimitGifts))
    if (kept.ends?.[id]) kept.ends[id] = latest(kept.ends[id], hours * HOUR);
});

/**
 * A step without `hours` has no end, although `beginGifts` stores a time for it too. `take` reads
 * undefined as no time limit.
 */
const endOf = (player: Player, { id, hours }: Step) => (hours ? events.of(player).ends?.[id] : undefined);

const requests = new Set<NamedRequest>(boardIds.map((id) => boards[id].ask.name));

for (const name of requests) {
  const mine = boardIds.filter((id) => boards[id].ask.name === name);
  answerNamed(name, (player, message) => {
    const body = message as Record<string, number | boolean>;
    // Boards can share a request name and are told apart by the fixed fields in `with`. A board
    // without `with` matches every message, so the order of `boardIds` decides between several
    // matches.
    const board = mine.find((id) =>
      Object.entries(boards[id].ask.with ?? {}).every(([field, value]) => body[field] === value),
    );
    if (!board) refuse(Code.NOT_FOUND);
    const { step, times } = boards[board].ask;
    const award = take(
      player,
      board,
      step ? Number(body[step]) : 1,
      times ? Number(body[times] ?? 1) : undefined,
    );
    return { award } as never;
  });
}

function recordOf(player: Player, id: RewardBoard): BoardRecord {
  const taken = takenFrom(player, id);
  // `now` stops at `needs`: with 5 needed and 8 done it reads 5, and a step without `needs` reads
  // 0.
  const steps = stepsOf(id).map((step) => ({
    id: step.id,
    now: Math.min(progress(player, id, step), step.needs ?? 0),
    taken: taken[step.id] ?? 0,
    end: endOf(player, step),
  }));
  return { id, steps };
}

/** Sent after each change, and at midnight. */
tellRecords('gmact.S2C_EventBoards', {
  name: events.name,
  of: (player) => Object.fromEntries(boardIds.map((id) => [id, recordOf(player, id)])),
});
