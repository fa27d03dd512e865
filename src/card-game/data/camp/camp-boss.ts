import { TimeUtil } from '../../../core/time/time-util.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ActivityType } from '../../tables/enums/modes.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { BossHurt, RankedPerson } from '../../wire/camp.ts';
import type { Pair } from '../../wire/records.ts';
import type { EventResult } from '../schedule/activity.ts';

export interface BossRanking {
  bossid: number;
  rank: (RankedPerson & { ext: string })[];
}

/** The screen on which other members' damage flies by. */
export interface Barrage {
  Play(): void;
  Pause(): void;
  AnalysData(hurt: BossHurt): void;
  ClearAll(): void;
}

/**
 * The fight against the camp's boss: the player's damage, its rewards, and other members' damage. When it comes, its
 * strength and its boxes: `server/card-game/camps/boss.ts`.
 */
export class CampBoss {
  private atkcnt = 0;
  private atktm = 0;
  private playerUids: number[] = [];
  private maxHurt = 0;
  private lastMaxHurt = 100;
  private status: Pair[] = [];
  private newHurt = false;
  private barrage: Barrage | null = null;
  private barrageOpen = true;
  private readonly damageTimers = new Set<number>();
  /** Start time of the last run whose screen the player has opened. */
  private seenRun = 0;

  Listen(): void {
    hear(S2C('campboss.NewBroadcastCampBossHurt'), ({ hurts }) => {
      for (const [i, hurt] of hurts.entries()) this.showDamage(hurt, i);
    });
    hear(S2C('campboss.CampBossEndNotify'), (result) => this.onEnd(result));
  }

  Begin(): void {
    resetData(this, 'barrage', 'barrageOpen', 'damageTimers', 'seenRun');
  }

  /** Shows one line; `delay` in seconds keeps lines that arrive together apart. */
  private showDamage(hurt: BossHurt, delay: number): void {
    if (!this.barrage) return;
    if (delay === 0) {
      this.barrage.AnalysData(hurt);
      return;
    }
    const timer = TimeUtil.setTimeout(delay, () => {
      this.damageTimers.delete(timer);
      this.barrage?.AnalysData(hurt);
    });
    this.damageTimers.add(timer);
  }

  /** Handles the end of a run. While the boss's screen is closed, the result is kept for the next visit to the camp. */
  private onEnd: (result: EventResult) => void = (result) =>
    APP.DATA.Activity.CacheEndMsg(ActivityType.CampBoss, result);

  /** Replaces the handler for the end of a run. */
  ListenEndAlways(done: CampBoss['onEnd']): void {
    this.onEnd = done;
  }

  private get run(): number {
    return APP.DATA.Activity.GetActivityInfo(ActivityType.CampBoss)?.st ?? 0;
  }

  get isSeen(): boolean {
    return this.seenRun === this.run;
  }

  MarkSeen(): void {
    this.seenRun = this.run;
  }

  SyncEnterInfo(done?: () => void): void {
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.CampBoss, true)) return;
    ask(C2S('campboss.CampBossEnter'), {}, ({ atkcnt, atktm, uids, maxHurt, status }) => {
      this.lastMaxHurt = this.maxHurt;
      this.atkcnt = atkcnt;
      // After the start there is no earlier maximum to compare with
      this.newHurt = this.maxHurt === 0 ? atkcnt === 0 && maxHurt > 0 : maxHurt > this.maxHurt;
      Object.assign(this, { atktm, playerUids: uids, maxHurt, status });
      done?.();
    });
  }

  GetDamageReward(threshold: number, done?: () => void): void {
    askWithRetry(
      C2S('campboss.CampBossDamgeAward'),
      { stageID: threshold },
      ({ status, awards, vipawards }) => {
        this.status = status;
        showAwards([...awards, ...vipawards]);
        done?.();
      },
    );
  }

  GetDamageRank(bossid: number, done: (ranking: BossRanking) => void): void {
    ask(C2S('campboss.CampBossMemberRank'), { bossid }, done);
  }

  GetShowUid = (): readonly number[] => this.playerUids;
  GetAtkcnt = (): number => this.atkcnt;
  GetAtkTime = (): number => this.atktm;
  GetMaxDamage = (): number => this.maxHurt;
  GetLastMaxDamage = (): number => this.lastMaxHurt;
  GetNewHurtFlag = (): boolean => this.newHurt;

  GetDamagesRankGroup(): number[] {
    return this.status.map(({ key }) => key).sort((a, b) => a - b);
  }

  IsGetDamageReward(threshold: number): boolean {
    return this.status.some(({ key, value }) => key === threshold && value === 1);
  }

  // --- Other members' damage, flying by

  InitBarrage(): void {
    this.barrage = APP.BIZ.Additive('BIZBossBarrage');
    if (this.barrageOpen) this.barrage?.Play();
    else this.barrage?.Pause();
  }

  OpenBarrage(): void {
    this.barrage?.Play();
    this.barrageOpen = true;
  }

  CloseBarrage(): void {
    this.barrage?.Pause();
    this.barrageOpen = false;
  }

  GetbarrageOpen = (): boolean => this.barrageOpen;

  UninstallBarrage(): void {
    this.barrage?.ClearAll();
    this.barrage = null;
    for (const timer of this.damageTimers) TimeUtil.cancelTimeout(timer);
    this.damageTimers.clear();
  }

  Clear(): void {
    this.UninstallBarrage();
  }

  // Not called in this client

  GetAllDamageReward = (): boolean => this.status.every(({ value }) => value !== 0);
  DamageEnoughRewardNotGet = (): boolean => this.status.find(({ key }) => key <= this.maxHurt)?.value === 0;
}

registerRecord('CampBoss', CampBoss);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CampBoss: CampBoss;
  }
}
