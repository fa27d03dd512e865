import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { HANDLED } from '../../../net/socket/pending-requests.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askEachWithRetry, askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { boards, request } from '../../rules/events/boards.ts';
import { isMachineOpen, isStepOpen } from '../../rules/events/dates.ts';
import { type Box, boxOf, diamondDraws, drawPrice, machines } from '../../rules/events/machines.ts';
import { type Step, stepsOf } from '../../rules/events/steps.ts';
import type { Amount } from '../../rules/goods.ts';
import { Board, type MachineBoard, type RewardBoard } from '../../tables/enums/events.ts';
import type { BoardRecord, MachineRecord, RewardReply } from '../../wire/events.ts';
import { type NamedRequest, REQUESTS_AT_ONCE } from '../../wire/messages.ts';
import type { Gained, ListUpdate } from '../../wire/records.ts';
import { held } from '../goods/items.ts';
import { hasUnseen, markSeen } from '../player/seen.ts';
import { eventTime } from './event-time.ts';

/** A step of a board with the player's progress. */
export interface StepState extends Step {
  now: number;
  taken: number;
  /** When the offer ends, if it does. */
  end?: number;
  /** `far`: not reached yet. `open`: for sale. `ready`: its reward can be taken. `over`: taken, sold out or expired. */
  state: 'far' | 'open' | 'ready' | 'over';
}

function update<Record_ extends { id: number }>(
  records: Map<number, Record_>,
  message: ListUpdate<Record_>,
): void {
  const { all, insert = [], update = [] } = message;
  if (all) records.clear();
  for (const record of all ?? [...insert, ...update]) records.set(record.id, record);
  EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
}

/** Storage key of the limited-time offers that the player has seen. */
const SEEN = 'prefs_stage_limit_key';
/** Shops with a red point once a day while the player can afford something, and the storage keys of the day's visit. */
const DAILY_CALLS: Partial<Record<Board, string>> = {
  [Board.SeasonExchange]: 'season_act_exchange_redot',
  [Board.FortShop]: 'game_act_shop',
};
/** Marks the reward for the first spending as seen until the next sign-in. */
const FIRST_SPENT = 'FirstRecharge';

/**
 * The player's progress on all boards of events and tasks, and his draws from their machines. When a board starts
 * again: `src/card-game/rules/events/boards.ts`; prices and rewards: `steps.ts` beside it; machines: `machines.ts`
 * there.
 */
export class EventBoards {
  private readonly boards = new Map<number, BoardRecord>();
  private readonly machines = new Map<number, MachineRecord>();
  private isTakingAll = false;

  Listen(): void {
    hear(S2C('gmact.EventBoards'), (message) => update(this.boards, message));
    hear(S2C('gmact.EventMachines'), (message) => update(this.machines, message));
  }

  /** Some boards stay closed until the player has bought something on another one. */
  isOpen(board: RewardBoard): boolean {
    const { opensAfter } = boards[board];
    return !opensAfter || (this.boards.get(opensAfter)?.steps.some(({ taken }) => taken > 0) ?? false);
  }

  /** The steps of a board. Those of events that don't run are left out. */
  steps(board: RewardBoard): StepState[] {
    const isOpen = this.isOpen(board);
    const known = new Map(this.boards.get(board)?.steps.map((step) => [step.id, step]));
    const moment = eventTime();
    const open = stepsOf(board).filter((step) => isStepOpen(board, step, moment));
    return open.map((step) => {
      const { now = 0, taken = 0, end } = known.get(step.id) ?? {};
      const { needs = 0, limit = 1, price } = step;
      const isHeld = price && step.goods.some(([item]) => APP.DATA.CardWardrobe.isHeld(item));
      const isGone = end !== undefined && end <= APP.TIME.Now();
      const isOver = isHeld || isGone || (limit > 0 && taken >= limit);
      const state = isOver ? 'over' : now < needs || !isOpen ? 'far' : price ? 'open' : 'ready';
      return { ...step, now, taken, end, state };
    });
  }

  /** Whether a reward can be taken. */
  hasNews(board: RewardBoard): boolean {
    return this.steps(board).some(({ state }) => state === 'ready');
  }

  /** Ids of limited-time offers that are for sale now. */
  private limitedOffers(board: RewardBoard): number[] {
    return this.steps(board).flatMap(({ id, end, state }) => (end && state === 'open' ? [id] : []));
  }

  private canAfford(board: RewardBoard): boolean {
    return this.steps(board).some(
      ({ state, limit = 1, price }) => state === 'open' && limit > 0 && price && held(price[0]) > price[1],
    );
  }

  hasNewOffer(board: RewardBoard): boolean {
    const mark = DAILY_CALLS[board];
    if (mark) return !APP.TIME.MarkDayIsToday(mark) && this.canAfford(board);
    if (board === Board.FirstSpent)
      return !APP.DATA.RedMarks.IsSee(FIRST_SPENT) && this.steps(board).some(({ state }) => state === 'far');
    return hasUnseen(SEEN, this.limitedOffers(board));
  }

  /** Limited-time offers that the player hasn't seen. */
  newOffers(board: RewardBoard): StepState[] {
    const ids = this.limitedOffers(board).filter((id) => hasUnseen(SEEN, [id]));
    return this.steps(board).filter(({ id }) => ids.includes(id));
  }

  /** Marks one offer as seen, and leaves the others new. */
  LookAtOffer(board: RewardBoard, offer: number): void {
    markSeen(
      SEEN,
      this.limitedOffers(board).filter((id) => id === offer || !hasUnseen(SEEN, [id])),
    );
  }

  LookAt(board: RewardBoard): void {
    const mark = DAILY_CALLS[board];
    if (mark) APP.TIME.MarkToday(mark);
    if (board === Board.FirstSpent && this.hasNewOffer(board)) APP.DATA.RedMarks.RecordSee(FIRST_SPENT);
    markSeen(SEEN, this.limitedOffers(board));
  }

  Take(board: RewardBoard, id: number, count: number, done: (award: Gained[]) => void): void {
    this.ask(...request(board, id, count), done);
  }

  /**
   * Takes all rewards that are ready, several at a time, and also those that become ready meanwhile. After a refusal,
   * such as at midnight, it goes on with the others.
   */
  TakeAll(boards: readonly RewardBoard[], done: (award: Gained[]) => void): void {
    // Ignore further taps while requests wait for replies
    if (this.isTakingAll) return;
    this.isTakingAll = true;
    const all: Gained[] = [];
    const tried = new Set<string>();
    let isRefused = false;
    const next = () => {
      const ready = boards
        .flatMap((board) => this.steps(board).map(({ id, state }) => ({ board, id, state })))
        .filter(({ board, id, state }) => state === 'ready' && !tried.has(`${board} ${id}`))
        .slice(0, REQUESTS_AT_ONCE);
      let waiting = ready.length;
      for (const { board, id } of ready) {
        tried.add(`${board} ${id}`);
        const [name, body] = request(board, id, 1);
        const take = (reply: object) => all.push(...awardOf(reply));
        const end = (_: boolean, refusal?: number) => {
          // Show only the first refusal: at midnight, the server refuses all requests
          const wasRefused = isRefused;
          isRefused ||= refusal !== undefined;
          if (!--waiting) next();
          return wasRefused ? HANDLED : null;
        };
        askEachWithRetry(requestNamed(name), body as never, take, end);
      }
      if (ready.length) return;
      this.isTakingAll = false;
      done(all);
    };
    next();
  }

  // --- Machines

  box(
    machine: MachineBoard,
  ): Box & { draws: number; left: number; prizes: number; drawn: Amount[]; rest: Amount[] } {
    const box = boxOf(machine);
    const { draws = 0, gone = [] } = this.machines.get(machine) ?? {};
    const all = box.capsules.length;
    const prizesGone = gone.filter((place) => place >= box.ordinary).length;
    const drawn = gone.map((place) => box.capsules[place]!);
    const rest = box.capsules.filter((_, place) => !gone.includes(place));
    return { ...box, draws, left: rest.length, prizes: all - box.ordinary - prizesGone, drawn, rest };
  }

  isMachineOpen = (machine: MachineBoard): boolean => isMachineOpen(machine, eventTime());

  freeDraws(machine: MachineBoard): number {
    const record = this.machines.get(machine);
    return record && this.isMachineOpen(machine) ? boxOf(machine).free - record.free : 0;
  }

  /** The price of `count` draws. Today's free draws are used first. */
  drawPrice(machine: MachineBoard, count: number): Amount {
    return drawPrice(
      machine,
      Math.max(0, count - this.freeDraws(machine)),
      this.machines.get(machine)?.paid ?? 0,
    );
  }

  /** Draws that can still be paid with diamonds. Later ones need tickets. */
  diamondDrawsLeft = (machine: MachineBoard): number =>
    diamondDraws(machine) - (this.machines.get(machine)?.paid ?? 0);

  /** Draws left today; infinite on a machine without a daily limit, and none while its event is over. */
  drawsLeft(machine: MachineBoard): number {
    if (!this.isMachineOpen(machine)) return 0;
    const { daily = Number.POSITIVE_INFINITY } = machines[machine];
    return daily - (this.machines.get(machine)?.today ?? 0);
  }

  Draw(machine: MachineBoard, count: number, done: (award: Gained[]) => void): void {
    this.ask(machines[machine].ask, { count, awardid: boxOf(machine).id }, done);
  }

  /** Replaces the box by a new one. The great prizes must be drawn first. */
  Renew(machine: MachineBoard, done: () => void): void {
    this.ask(machines[machine].renew!, { awardid: boxOf(machine).id }, done);
  }

  private ask(name: NamedRequest, body: object, done: (award: Gained[]) => void): void {
    askWithRetry(requestNamed(name), body as never, (reply: object) => done(awardOf(reply)));
  }

  // Not called in this client

  /** Stores the progress on some steps of a board. Messages of the server contain whole boards. */
  OpSteps(board: RewardBoard, changes: BoardRecord['steps']): void {
    const steps = new Map(
      [...(this.boards.get(board)?.steps ?? []), ...changes].map((step) => [step.id, step]),
    );
    update(this.boards, { update: [{ id: board, steps: [...steps.values()] }] });
  }
}

const requestNamed = (name: NamedRequest) => C2S(name.replace('C2S_', '') as never);
const awardOf = (reply: object): Gained[] => (reply as Partial<RewardReply>).award ?? [];

registerRecord('EventBoards', EventBoards);

declare module '../../ground/app.ts' {
  interface CardRecords {
    EventBoards: EventBoards;
  }
}
