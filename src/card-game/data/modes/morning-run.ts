import { settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { DAY, HOUR } from '../../../core/time/calendar.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { GhostRunConfig, GhostRunOpenConfig } from '../../tables/camp.ts';
import { ActivityType } from '../../tables/enums/modes.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { Runner, RunPoint } from '../../wire/morning-run.ts';

type Done = (() => void) | undefined;

/** Places on the track for each unit of distance. */
const SCALE = 0.0895;
/** Number of days in which a new server has start times of its own. */
const FIRST_DAYS = 7;
const changed = () => EventManager.TriggerListener(EventType.OnRefreshSupportCountChange);

/** A runner's way, in stretches of constant speed. */
export class RunawayProgressData {
  readonly speed: number[] = [];
  /** Seconds on each stretch. */
  readonly BizierT: number[] = [];
  readonly eventid: number[] = [];
  readonly StartPosXs: number[] = [];
  readonly EndPosXs: number[] = [];
  /** Seconds from the start of the run to the end of each stretch. */
  readonly RunTime: number[] = [];

  constructor(points: readonly RunPoint[]) {
    for (const [i, { distance, intime, second, eventid }] of points.entries()) {
      const speed = intime > 0 ? (distance / (intime / 1000)) * SCALE : 0;
      const seconds = (points[i + 1]?.second ?? second) - second;
      const start = this.EndPosXs.at(-1) ?? 0;
      const before = this.RunTime.at(-1) ?? 0;
      this.speed.push(speed);
      this.BizierT.push(seconds);
      this.eventid.push(eventid);
      this.StartPosXs.push(start);
      this.EndPosXs.push(start + speed * seconds);
      this.RunTime.push(before + seconds);
    }
  }

  /** Where the runner is after `seconds`, and the event that happens to him there. */
  At(seconds: number): [place: number, event: number] {
    const i = this.RunTime.findIndex((end) => seconds < end);
    if (i < 0) return [this.EndPosXs.at(-1) ?? 0, 0];
    const begun = this.RunTime[i]! - this.BizierT[i]!;
    return [this.StartPosXs[i]! + this.speed[i]! * Math.max(0, seconds - begun), this.eventid[i]!];
  }
}

/**
 * The morning run: the player watches runners and cheers for one. Who runs and who wins:
 * `server/card-game/modes/morning-run.ts`; cheers a day and rewards: `src/card-game/rules/morning-run.ts`.
 */
export class ZombieRunaway {
  /** By position in the field. */
  RunawayPlayers: Runner[] = [];
  run: { pos: number; run: RunPoint[] }[] | null = null;
  ZombieRunawayData: RunawayProgressData[] = [];
  count = 0;
  round = 0;
  nextTime: number | undefined = 0;
  todaysupportcount = 0;
  support = 0;
  /** Position of the runner that the player has cheered for last in this run. */
  favourite = 0;
  FirstPlayerIndex = 0;
  champion = '';
  FirstPlayerTime = 0;

  Listen(): void {
    this.ListenAlways();
  }

  /** The start times come with the list of events. */
  Begin(): void {
    resetData(this, 'count', 'nextTime');
  }

  ListenAlways(): void {
    hear(S2C('useract.RunawaySupportNotify'), ({ support }) => {
      this.support = support;
      changed();
    });
  }

  GetZombieRunawayData(done?: Done): void {
    askWithRetry(C2S('useract.ZombieRunaway'), {}, (reply) => {
      const byPlace = (a: { pos: number }, b: { pos: number }) => a.pos - b.pos;
      this.RunawayPlayers = [...reply.players].sort(byPlace);
      this.run = [...reply.run].sort(byPlace);
      const { count, round, todaysupportcount, firstplayerid, favourite, awards } = reply;
      Object.assign(this, { count, round, todaysupportcount, favourite });
      this.ExchangeData();
      this.findWinner(firstplayerid);
      showAwards(awards);
      done?.();
    });
  }

  private findWinner(uid: number): void {
    const place = this.RunawayPlayers.findIndex((player) => player.uid === uid);
    if (place < 0) return;
    this.FirstPlayerIndex = place;
    this.champion = this.RunawayPlayers[place]!.name;
    this.FirstPlayerTime = this.run?.[place]?.run.at(-1)?.second ?? 0;
  }

  ExchangeData(): void {
    this.ZombieRunawayData = (this.run ?? []).map(({ run }) => new RunawayProgressData(run));
  }

  OnSupportEnter(done?: Done): void {
    askWithRetry(C2S('useract.ZombieRunawaySupportEnter'), {}, () => done?.());
  }

  OnSupportOut(done?: Done): void {
    askWithRetry(C2S('useract.ZombieRunawaySupportOut'), {}, () => done?.());
  }

  Support(index: number, count: number, done?: Done): void {
    askWithRetry(C2S('useract.ZombieRunawaySupport'), { index, count }, ({ todaysupportcount }) => {
      this.todaysupportcount = todaysupportcount;
      this.favourite = index;
      changed();
      done?.();
    });
  }

  // --- Start times

  /** Today's start times in seconds since midnight. */
  private get starts(): number[] {
    const day = APP.TIME.GetServerOpenDay_ByTwelve();
    const row = day <= FIRST_DAYS ? GhostRunOpenConfig.Get(day) : GhostRunConfig.Get(APP.TIME.S2D());
    const times = row?.StartTime ?? [];
    return times.flatMap((hours, i) => (i % 2 ? [] : HOUR * hours + 60 * (times[i + 1] ?? 0)));
  }

  /** The start of the run after one that ends at `end`. */
  GetNextTime(_start: number, end: number): number | undefined {
    const { starts } = this;
    if (!starts.length) return undefined;
    const most = 60 * settingOf('GhostRunShowTime');
    const midnight = APP.TIME.GetTodayZeroTime();
    const next = starts
      .slice(1)
      .map((start) => midnight + start)
      .find((start) => start > end && start - end <= most);
    return next ?? end + most;
  }

  ZombieRunawayIsOpen(): boolean {
    return APP.DATA.Activity.GetActivityInfo(ActivityType.ZombieRunaway)?.isclose !== true;
  }

  // Not called in this client

  RunStarTime(time: number, limit: number): number {
    const tomorrow = this.GetRealStarTime(time);
    if (tomorrow !== time) return tomorrow;
    const midnight = APP.TIME.GetZeroTime(time, 0);
    return (
      this.starts.map((start) => midnight + start).find((start) => start >= time && start < limit) ?? time
    );
  }

  GetRealStarTime(time: number, _limit?: number): number {
    const { starts } = this;
    const midnight = APP.TIME.GetZeroTime(time, 0);
    return starts.length && midnight + starts.at(-1)! < time ? midnight + DAY + starts[0]! : time;
  }
}

registerRecord('ZombieRunaway', ZombieRunaway);

declare module '../../ground/app.ts' {
  interface CardRecords {
    ZombieRunaway: ZombieRunaway;
  }
}
