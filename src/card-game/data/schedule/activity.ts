import { settingOf } from '../../../config/legacy/system-config.ts';
import { type EventCallback, EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import type { Node } from '../../../engine/node/node.ts';
import { ShowType } from '../../../ui/dialog/biz-dialog.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import { CampsiteBOSSConfig, PushMessageConfig } from '../../tables/camp.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ActivityType as Kind, ActivityStatus as Status } from '../../tables/enums/modes.ts';
import type { ScheduledEvent } from '../../wire/records.ts';
import { watchTasks } from './due-tasks.ts';
import { eventButtons } from './event-buttons.ts';

/** Start of an event that isn't scheduled. */
const NEVER = Number.MAX_SAFE_INTEGER;
/** Seconds before an event's start at which screens refresh their schedule. */
const CHANGE_AHEAD = 7200;
/** Minutes before an event's start at which it is announced; a row of `PushMessageConfig` can differ. */
const ANNOUNCED_AHEAD = 5;

const { OnActivityChange, OnActivityAnnouncement } = EventType;
const keyOf = (event: string, kind: number, suffix: number) => `${event}_${kind}_${suffix}`;
const changed = () => EventManager.TriggerListener(OnActivityChange);

/** The player's result in an event. */
export interface EventResult {
  cnt: number;
  rank: number;
  score: number;
}

/**
 * Schedule of the events of the world and the camps. Raises `OnActivityAnnouncement` before, at and after each. Hours:
 * `server/card-game/schedule.ts`.
 */
export class Activity {
  /** By kind (`ActivityType`). */
  private readonly Dic = new Map<number, ScheduledEvent>();
  private readonly keptResults = new Map<number, EventResult>();
  private stopTasks: () => void = () => {};

  Listen(): void {
    hear(S2C('cs.GetActivity'), ({ all, insert = [], update = [] }) => {
      // A restored link sends all events anew. Without the old ones, none counts as just begun
      if (all) this.Dic.clear();
      this.SetData(all ?? [...insert, ...update]);
    });
    EventManager.AddListener(OnActivityAnnouncement, this.onAnnouncement);
    this.stopTasks = watchTasks();
  }

  /** The entry of a finished run also holds the next one, which is registered here. */
  private readonly onAnnouncement: EventCallback<'OnActivityAnnouncement'> = ([kind, status]) => {
    const event = this.Dic.get(kind);
    if (kind === Kind.ZombieRunaway && status === Status.End && event) this.register(event);
  };

  SetData(events: ScheduledEvent[]): void {
    const [first] = events;
    const status = first ? this.statusChange(first) : null;
    for (const event of events) {
      const isUnset = event.id === Kind.ZombieRunaway && event.st === 0;
      if (event.isclose || isUnset) event.st = NEVER;
      this.Dic.set(event.id, event);
    }
    for (const event of events) this.register(event);
    if (status) {
      changed();
      EventManager.TriggerListener(OnActivityAnnouncement, first!.id, status);
    }
    changed();
  }

  /** What a message says of an event: the server sends it again at the start, and with the next start after the end. */
  private statusChange({ id, st, isclose }: ScheduledEvent): Status | null {
    const known = this.Dic.get(id);
    const isRun = id === Kind.ZombieRunaway;
    if (!this.Dic.size || isclose || known?.isclose) return null;
    if (!known) return isRun ? null : Status.UnderWay;
    if (known.st === st || isRun) return Status.UnderWay;
    return known.st ? Status.End : null;
  }

  private register(event: ScheduledEvent): void {
    const { id, st, isclose } = event;
    const { TIME } = APP;
    if (isclose) {
      for (const suffix of [2, 4]) TIME.CancelTask(keyOf(OnActivityAnnouncement, id, suffix));
      for (const suffix of [1, 2]) TIME.CancelTask(keyOf(OnActivityChange, id, suffix));
      changed();
      return;
    }
    if (id === Kind.ZombieRunaway && st !== NEVER) this.registerRun(event);
    TIME.RegisterTask(st - CHANGE_AHEAD, OnActivityChange, keyOf(OnActivityChange, id, 1), id);
    const minutes = Number(PushMessageConfig.Get(id, Status.NeedPreAnnouncement)?.Time1 || ANNOUNCED_AHEAD);
    const key = keyOf(OnActivityAnnouncement, id, 2);
    TIME.RegisterTask(st - 60 * minutes, OnActivityAnnouncement, key, id, Status.NeedPreAnnouncement);
  }

  private registerRun({ id, st, et, ext = '' }: ScheduledEvent): void {
    const [count = '0', winner, number = '0'] = ext.split('|');
    const { ZombieRunaway: runs } = APP.DATA;
    Object.assign(runs, { count: Number(count), nextTime: runs.GetNextTime(st, et) });
    if (et < APP.TIME.Now()) {
      changed();
      return;
    }
    const key = keyOf(OnActivityAnnouncement, id, 4);
    APP.TIME.RegisterTask(et + 1, OnActivityAnnouncement, key, id, Status.End, winner, Number(number) + 1);
    APP.TIME.RegisterTask(et + 1, OnActivityChange, keyOf(OnActivityChange, id, 2));
  }

  GetActivityInfo(kind: number): ScheduledEvent | undefined {
    return this.Dic.get(kind);
  }

  ActivityIsClose(kind: number): boolean {
    return this.Dic.get(kind)?.isclose ?? true;
  }

  isRunning(kind: number): boolean {
    const { st = 0, et = 0 } = this.Dic.get(kind) ?? {};
    const now = APP.TIME.Now();
    return st <= now && now < et;
  }

  /** 0 more than `FastTimes` seconds ahead, 1 soon, 2 begun; with the seconds until the start. */
  ActivityState(kind: number): [state: 0 | 1 | 2 | undefined, seconds: number, never?: number] {
    const { st = 0 } = this.Dic.get(kind) ?? {};
    if (st <= 0) return [undefined, 0, NEVER];
    const left = st - APP.TIME.Now();
    const soon = settingOf('FastTimes');
    return [left <= 0 ? 2 : left <= soon ? 1 : 0, left];
  }

  GetNowCampBossID(): number | undefined {
    return CampsiteBOSSConfig.Get(this.Dic.get(Kind.CampBoss)?.param ?? 0)?.bossID;
  }

  /** Makes a node open an event's screen. */
  HomeActivityCtlr(node: Node, kind: number): void {
    const open = eventButtons[kind];
    if (open) onClick(node, open);
  }

  // --- Results at the end of an event

  ShowEndMsg(kind: number, { cnt, rank, score }: EventResult): void {
    const text = word('activity_over_tips', word(`camp_activity_type_${kind}`), cnt, rank, score);
    APP.DIALOG.ShowMsg(ShowType.OnlyEnsure, text, null, null, word('confirm'));
  }

  /** Keeps a result until `TryShowCacheEndMsg`. */
  CacheEndMsg(kind: number, result: EventResult): void {
    this.keptResults.set(kind, result);
  }

  TryShowCacheEndMsg(kind: number): void {
    const held = this.keptResults.get(kind);
    this.keptResults.delete(kind);
    if (held) this.ShowEndMsg(kind, held);
  }

  ClearData(): void {
    this.keptResults.clear();
    this.Dic.clear();
  }

  Clear(): void {
    this.stopTasks();
    EventManager.RemoveListener(OnActivityAnnouncement, this.onAnnouncement);
    this.ClearData();
  }

  // Not called in this client

  GetAllActivity = (): ReadonlyMap<number, ScheduledEvent> => this.Dic;

  /** The next event to show on the home screen. */
  GetNearestActivity(skipped?: number): ScheduledEvent | undefined {
    const silent = [Kind.RaceBattle, Kind.CampChallenge, skipped];
    const [next] = [...this.Dic.values()]
      .filter(({ id, st, isclose }) => !isclose && st > 0 && !silent.includes(id))
      .sort((a, b) => a.st - b.st || a.id - b.id);
    const isHidden =
      next?.id === Kind.CampBoss && !APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.CampBoss, true);
    return isHidden ? undefined : next;
  }
}

registerRecord('Activity', Activity);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Activity: Activity;
  }
}
