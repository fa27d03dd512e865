/*
 * Holds the state of the factory: its parts, the events that have appeared and the awards of the
 * last request. `SetData` makes the parts from the config table, then `RequestFactory` adds
 * progress and events from the server. Building goes through `machine`, which stores the new step
 * before its caller sees the reply, and new events pass through `storeEvents` into groups by kind.
 * Parts open in a chain, where finishing part `n` records `n + 1` as unlocked. Times left are only
 * as fresh as the last `CountDown`.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { HOUR } from '../../../core/time/calendar.ts';
import { HANDLED } from '../../../net/socket/pending-requests.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askForFight, askWithRetry, C2S, load } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import type { FactoryEvent, Step } from '../../rules/refuge-replies.ts';
import { PartsFactoryConfig } from '../../tables/camp.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { FACTORYBONUSTYPE as Kind, FACTORYEVNSTATUS as Status } from '../../tables/enums/modes.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { GoToRechargeDialog } from '../../toolbox/navigation.ts';
import type { BodyOf } from '../../wire/messages.ts';
import type { Gained } from '../../wire/records.ts';
import {
  contentOf,
  type EventContent,
  type EventKind,
  isKnownEvent,
  MakeBoss,
  MakePromote,
  MakeQuiz,
  MakeRecruit,
  MakeStage,
} from './factory-events.ts';

type Done = (() => void) | undefined;

export interface Part {
  /** The row's key. */
  index: number;
  id: number;
  imageID: number;
  rare: number;
  name: string;
  max: number;
  /**
   * Steps built so far, out of `max`.
   */
  value: number;
  /** Steps gained by the last request. */
  lastStep: number;
  /**
   * On when `value` reaches `max`, and off again once `GetBox` has taken the award. `passed` then
   * stays on.
   */
  complete: boolean;
  unlock: boolean;
  dropID: number;
  lockTips: string;
  passed: boolean;
  condition: { type: readonly number[]; value1: readonly number[]; value2: readonly number[] };
}

/** An event in the factory. It ends when the player deals with it, or at `endTime`. */
export type Evn = EventContent & {
  /**
   * The server's id of the event, which `RequestExecute` sends back.
   */
  uid: number;
  endTime: number;
  status: Status;
  visible: boolean;
  finish: boolean;
  duration: number;
  name: string;
  complete: boolean;
};

export interface EvnGroup {
  type: EventKind;
  name: string;
  evns: Evn[];
  /**
   * The first event of the group that is still free, or null. `CountDown` sets this together with
   * `availableCount`.
   */
  focus: Evn | null;
  availableCount: number;
}

export interface Bonus {
  /**
   * -1 marks the awards of an event, which belong to none of the kinds of building awards.
   */
  type: Kind | -1;
  awards: Gained[];
}

/** Return codes that mean something else for events than for other requests. */
const REFUSALS: Partial<Record<number, () => void>> = {
  10: () => toast(word('the_relic_cost_not_enough'), 1),
  105004: GoToRechargeDialog,
};

const HIGHLIGHT = '#F98800FF';

/**
 * A part as the table alone describes it, without progress; `RequestFactory` adds what the server
 * knows.
 */
const partOf = (row: PartsFactoryConfig): Part => ({
  ...{ index: row.ID, id: row.ID, imageID: row.ItemID, rare: ItemConfig.Get(row.ItemID)?.Rare ?? 0 },
  ...{ name: word(`relic_name_${row.ID}`), max: row.TotalStep, value: 0, lastStep: 0, complete: false },
  ...{ unlock: false, dropID: row.DropId, passed: false },
  lockTips: word('open_condition_adventure', row.OpenParam1[0] ?? 0),
  condition: { type: row.OpenCondition, value1: row.OpenParam1, value2: row.OpenParam2 },
});

/**
 * The factory: the player builds machines step by step, and events happen meanwhile. What a step costs and gives, and
 * how often events come: `server/card-game/refuge/factory.ts`.
 */
export class Factory {
  EntryFlag = 0;
  /** Parts that are unlocked because the part before them was finished once. */
  PartsUnlockedRecord: Record<number, boolean> = {};
  CurrentFactoryEvent: Evn | null = null;
  isContinuityExplore = false;
  isAutoExplore = false;
  PartID = 1;
  /**
   * Holds the id of a part, not its position in `AllParts`.
   */
  selectedPartIndex = 1;
  /**
   * The shape depends on the request: `RequestMachining` leaves a list, `RequestMachiningNEW` and
   * `GetBox` a record by kind.
   */
  ReportAwards: Bonus[] | Partial<Record<Kind, Bonus>> | null = null;
  SelectedParts: Part | null = null;
  MachiningCost = 0;
  FactoryAddEXP = 0;
  Machining = 0;
  AllParts: Part[] = [];
  AllEvns: EvnGroup[] = [];
  /**
   * The step that the server names as chosen, unlike `SelectedParts`, which is a `Part` with its
   * texts and limits.
   */
  CurSelectedPart: Step | null = null;
  ExecuteBonus: Bonus | null = null;

  Begin(): void {
    this.SetData();
  }

  SetData(): void {
    // Part 1 has no part before it, so it is recorded as unlocked from the start.
    Object.assign(this, { EntryFlag: 0, PartsUnlockedRecord: { 1: true }, ReportAwards: null, AllEvns: [] });
    this.MachiningCost = settingOf('FactoryUseElectricPower');
    this.FactoryAddEXP = settingOf('FactoryAddEXP');
    // The order by id matters: `CheckLockStatus` takes the neighbour in this list as the part
    // before, and `RequestFactory` searches from the end for the furthest open part.
    this.AllParts = PartsFactoryConfig.rows()
      .map(partOf)
      .sort((a, b) => a.id - b.id);
    if (this.AllParts[0]) this.AllParts[0].unlock = true;
    if (APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Factory, true)) this.RequestFactory();
  }

  RequestFactory(done?: Done): void {
    load(C2S('factory.RefugeFactoryGetInfo'), ({ hispassids, step, event }) => {
      // An id of 3 among the finished parts unlocks part 4.
      for (const id of hispassids) this.PartsUnlockedRecord[id + 1] = true;
      for (const { id, step: value } of step) {
        const part = this.GetParts(id);
        if (part)
          Object.assign(part, { value, passed: hispassids.includes(id), complete: value >= part.max });
      }
      this.CurSelectedPart = step[0] ?? null;
      // The furthest part that passes both tests, the chain and its own opening condition; 1 if
      // there is none.
      this.selectedPartIndex =
        this.AllParts.findLast((part) => this.PartsUnlockedRecord[part.id] && this.isUnlocked(part))?.id ?? 1;
      // `storeEvents` only adds, so without this a second load would list the same events twice.
      this.AllEvns = [];
      this.storeEvents(event);
      for (const { evns } of this.AllEvns) evns.sort((a, b) => a.endTime - b.endTime);
      done?.();
    });
  }

  // --- Parts

  IndexParts = (i: number): Part | undefined => this.AllParts[i];
  GetParts = (id: number): Part | null => this.AllParts.find((part) => part.id === id) ?? null;
  GetAllParts = (): Part[] => this.AllParts;

  private isUnlocked = ({ condition: { type, value1, value2 } }: Part): boolean =>
    APP.Helper.ConditionHelper.IsCompositeConditionEnough(type, value1, value2);

  CheckLockStateNEW(part: Part, previousId: number, highlight = false): [isOpen: boolean, reason: string] {
    const marked = (text: string | number) => (highlight ? `<color=${HIGHLIGHT}>${text}</color>` : text);
    // The opening condition is tested before the chain, so a part that fails both gives the reason
    // of the condition. A `previousId` of 0 skips the chain.
    if (!this.isUnlocked(part))
      return [false, word('open_condition_adventure', marked(part.condition.value1[0] ?? 0))];
    if (!previousId || this.PartsUnlockedRecord[part.id]) return [true, ''];
    return [false, word('factory_passed_parts', marked(word(`relic_name_${previousId}`)))];
  }

  // --- Building

  BuildBonus = (type: Kind, awards: readonly Gained[] = []): Bonus => ({ type, awards: [...awards] });

  /** The experience gained by the steps, then the items by id. */
  DeadSort(awards: readonly Gained[], steps = 1): Gained[] {
    // With 2 steps, a cost of 10 and 5 experience for each unit of cost, the size is 100.
    const size = steps * this.MachiningCost * this.FactoryAddEXP;
    const experience = { value: ItemIDEnum.UserExp, size };
    // The awards are copied because `sort` works in place and would reorder the caller's list.
    return [experience, ...[...awards].sort((a, b) => a.value - b.value)];
  }

  private storeStep({ id, step }: Step): Part | null {
    const part = this.GetParts(id);
    if (!part) return null;
    // Needs the old `value`, so it comes before the assignment. A step of 0 is counted as reaching
    // the end: from 8 of 10, a reply of 9 gives 1 step and a reply of 0 gives 2.
    part.lastStep = (step || part.max) - part.value;
    part.value = step;
    part.complete = step >= part.max;
    return part;
  }

  private storeEvents(events: readonly FactoryEvent[] = []): FactoryEvent | null {
    // Entries with id 0 stand for no event, and `contentOf` would throw for a type without a
    // maker. The caller gets the first of the events kept, or null.
    const real = events.filter((event) => event.id !== 0 && isKnownEvent(event));
    for (const event of real) this.AddEvn(this.BuildEvn(event));
    return real[0] ?? null;
  }

  private machine(
    id: number,
    num: number,
    isfast: boolean,
    done: (reply: BodyOf<'factory.S2C_RefugeMachining'>) => void,
  ): void {
    askWithRetry(C2S('factory.RefugeMachining'), { id, num, isfast }, (reply) => {
      // Stored before `done`, so callbacks already see the new progress. A reply without a step
      // keeps the selected part.
      this.SelectedParts = reply.step ? this.storeStep(reply.step) : this.SelectedParts;
      done(reply);
    });
  }

  RequestMachiningNEW(id: number, done: (event: FactoryEvent | null) => void): void {
    this.machine(id, 1, false, ({ baseaward, secretaward, newevent }) => {
      // This replaces the whole report, including awards left by an earlier `GetBox`. The
      // experience is listed even when the reply holds no base items.
      this.ReportAwards = {
        [Kind.BASE]: this.BuildBonus(Kind.BASE, this.DeadSort(baseaward[0]?.award ?? [])),
        [Kind.SECRET]: this.BuildBonus(Kind.SECRET, secretaward[0]?.award),
      };
      done(this.storeEvents(newevent));
    });
  }

  /** Builds `count` steps at once. Only a part that was finished before allows it. */
  SweepRelic(id: number, count: number, done: (...awards: { award: Gained[] }[][]) => void): void {
    this.machine(id, count, true, ({ baseaward, secretaward, boxaward, bigaward, newevent }) => {
      // `ReportAwards` stays as it was; the four lists go straight to the caller, which must take
      // them in this order.
      this.storeEvents(newevent);
      done(baseaward, secretaward, boxaward, bigaward);
    });
  }

  GetBox(id: number, done?: Done): void {
    askWithRetry(
      C2S('factory.RefugeGetAward'),
      { id },
      ({ step, bigsuccessaward, firstpassaward, awards }) => {
        this.CurSelectedPart = step;
        const part = this.GetParts(step.id);
        // Taking the award sets the part to the step that the server returns and ends `complete`,
        // while `passed` now stays on.
        if (part) Object.assign(part, { value: step.step, passed: true, complete: false });
        this.PartsUnlockedRecord[step.id + 1] = true;
        // The earlier report is spread first, so the base and secret awards of the last step
        // remain beside the new ones. A null report adds nothing.
        this.ReportAwards = {
          ...this.ReportAwards,
          [Kind.SUCCESS]: this.BuildBonus(Kind.SUCCESS, bigsuccessaward),
          [Kind.FIRST]: this.BuildBonus(Kind.FIRST, firstpassaward),
          [Kind.FINISH]: this.BuildBonus(Kind.FINISH, awards),
        };
        done?.();
      },
    );
  }

  SelectPartViaServer(stageid: number, done?: Done): void {
    askWithRetry(C2S('factory.ChooseStage'), { stageid }, ({ step }) => {
      // An empty list in the reply keeps the former choice.
      this.CurSelectedPart = step[0] ?? this.CurSelectedPart;
      done?.();
    });
  }

  // --- Events

  GetAllEvns(): EvnGroup[] {
    this.RefreshEvns();
    return this.AllEvns;
  }

  RefreshEvns(): void {
    for (const evn of this.AllEvns.flatMap(({ evns }) => evns)) evn.complete = false;
  }

  GetEvn = (type: EventKind): EvnGroup | null => this.AllEvns.find((group) => group.type === type) ?? null;

  AddEvn(evn: Evn): void {
    // A group is made with the first event of its kind and takes its name from it. The `CountDown`
    // at the end brings `focus` and `availableCount` up to date with the new event.
    let group = this.GetEvn(evn.type);
    if (!group) {
      group = { type: evn.type, name: evn.name, evns: [], focus: null, availableCount: 0 };
      this.AllEvns.push(group);
    }
    group.evns.push(evn);
    this.CountDown();
  }

  CountDown(): void {
    const now = APP.TIME.Now();
    for (const group of this.AllEvns) {
      for (const evn of group.evns) {
        evn.duration = evn.endTime - now;
        // An event times out at the very moment of `endTime`, when nothing is left. A finished
        // event keeps its status.
        if (evn.duration <= 0 && !evn.finish) evn.status = Status.TIMEOUT;
      }
      const free = group.evns.filter(({ status }) => status === Status.FREE);
      group.focus = free[0] ?? null;
      group.availableCount = free.length;
    }
  }

  BuildEvn(event: FactoryEvent): Evn {
    const { id: uid, overtime: endTime, finish } = event;
    // The event starts as free, and `contentOf` adds the matching `type` and `context` at the end.
    return {
      ...{ uid, endTime, status: Status.FREE, visible: true, finish, complete: false },
      duration: endTime - APP.TIME.Now(),
      name: word(`factory_event_name${event.type}`),
      ...contentOf(event),
    };
  }

  /** Deals with an event. `param` is the chosen answer from 1, or the item to buy. `onFail` also runs after a lost reply. */
  RequestExecute(
    evn: Evn,
    param: number,
    done: (reply: BodyOf<'factory.S2C_RefugeEvent'>) => void,
    onFail?: () => void,
  ): void {
    const take = (reply: BodyOf<'factory.S2C_RefugeEvent'>) => {
      const { overtime, finish } = reply.event;
      const status = finish ? Status.FINISH : Status.FREE;
      const duration = overtime - APP.TIME.Now();
      // The object is changed in place, so the group and whoever else holds it see the new state.
      // `focus` and `availableCount` of the group follow with the next `CountDown`.
      Object.assign(evn, { endTime: overtime, finish, status, duration }, contentOf(reply.event));
      this.ExecuteBonus = { type: -1, awards: reply.awards };
      this.RefreshEvns();
      done(reply);
      // Listeners run last, when the event and its awards are stored and `done` has returned.
      EventManager.TriggerListener(EventType.OnForceUpdateAsset);
    };
    askForFight(C2S('factory.RefugeEvent'), { id: evn.uid, param }, take, (isAnswered, refusal = 0) => {
      if (isAnswered) return null;
      // A code without an entry, such as the default 0, shows no message of its own here. `onFail`
      // runs either way, but `HANDLED` is returned only if a message or dialog was chosen.
      const explain = REFUSALS[refusal];
      explain?.();
      onFail?.();
      return explain && HANDLED;
    });
  }

  // Not called in this client

  readonly MakeStage = MakeStage;
  readonly MakeBoss = MakeBoss;
  readonly MakeQuiz = MakeQuiz;
  readonly MakePromote = MakePromote;
  readonly MakeRecruit = MakeRecruit;

  SelectParts(part: Part): void {
    this.SelectedParts = part;
  }

  IsPartSelected = (): boolean => this.CurSelectedPart !== null;

  PartIsAllowShown(id: number): boolean {
    // A part without a `Showmap` is shown at once. If `Showmap` names a part that isn't in the
    // list, the answer is no.
    const before = PartsFactoryConfig.Get(id)?.Showmap;
    return !before || (this.GetParts(before)?.passed ?? false);
  }

  RefreshParts(): void {
    for (const part of this.AllParts) part.complete = false;
  }

  /** Whether a part can be built; if not, with the reason. */
  CheckLockStatus(part: Part): [isOpen: boolean, reason: string] {
    if (!this.isUnlocked(part))
      return [false, word('open_condition_adventure', part.condition.value1[0] ?? 0)];
    // The first part has index 0, so this reads index -1 and finds nothing before it. The test
    // uses `passed` of the neighbour, where `CheckLockStateNEW` uses `PartsUnlockedRecord`.
    const before = this.AllParts[this.AllParts.indexOf(part) - 1];
    return !before || before.passed ? [true, ''] : [false, word('factory_passed_parts', before.name)];
  }

  GoToPartPanel(id: number): void {
    Object.assign(this, { isContinuityExplore: false, isAutoExplore: false, PartID: id });
    this.SelectedParts = this.GetParts(id);
    APP.BIZ.Active('BIZRelicMain');
  }

  GetReportAwards = () => this.ReportAwards;

  /** Builds one step of the selected part. */
  RequestMachining(done?: Done): void {
    // Without a selected part, the request falls back on `PartID`.
    this.machine(this.SelectedParts?.id ?? this.PartID, 1, false, (reply) => {
      const { baseaward, secretaward, finishaward, bigsuccessaward, newevent } = reply;
      // The experience depends on a base entry in the reply: without one, `&&` gives undefined and
      // `DeadSort` doesn't run.
      const kinds = [
        [Kind.BASE, baseaward[0] && this.DeadSort(baseaward[0].award)],
        [Kind.SECRET, secretaward[0]?.award],
        [Kind.FINISH, finishaward[0]?.award],
        [Kind.SUCCESS, bigsuccessaward[0]?.award],
      ] as const;
      // Kinds without awards are left out, so the list may be empty, and the others keep the order
      // above.
      this.ReportAwards = kinds.flatMap(([kind, awards]) =>
        awards?.length ? [this.BuildBonus(kind, awards)] : [],
      );
      this.storeEvents(newevent);
      done?.();
    });
  }

  GetSpecialEventCount = (type: EventKind): number =>
    this.AllEvns.filter((group) => group.type === type).length;

  CheckClassify(group: EvnGroup): void {
    // Finished and timed out events are dropped for good, and the group itself stays even when it
    // becomes empty.
    group.evns = group.evns.filter(({ status }) => status === Status.FREE);
  }

  /** The week begins on Monday at four. Returns the days until then, or the seconds on its last morning. */
  GetResetTime(): [days: number | null, seconds: number | null] {
    const weekday = APP.TIME.S2D();
    const passed = APP.TIME.Now() - APP.TIME.GetTodayZeroTime();
    const reset = 4 * HOUR;
    // On weekday 3 there are 5 days left, and on weekday 7 there is 1. On weekday 1 the hour
    // decides: at one in the morning the three hours left are returned as seconds, and from four
    // on it is 7 days. One of the two values is null in each case.
    if (weekday > 1) return [8 - weekday, null];
    return passed < reset ? [null, reset - passed] : [7, null];
  }
}

registerRecord('Factory', Factory);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Factory: Factory;
  }
}
