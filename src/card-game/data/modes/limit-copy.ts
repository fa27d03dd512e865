/*
 * Keeps the player's view of a limited-time copy: its opening status, stage records, purchases and
 * tasks. A status refresh finds the activity, and the stage lists, names and unlocking of hard
 * stages depend on it, so it has to run first. Server replies are written into the records before
 * the caller's callback runs. Whether a stage is open isn't stored but worked out from the stars
 * of earlier stages.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askForFight, askWithRetry, C2S } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import type { LimitedStage, LimitedTask } from '../../rules/limited-copy.ts';
import type { BattleReport } from '../../rules/report.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { LimitCopyConfig, LimitCopyStageConfig, LimitTaskConfig } from '../../tables/modes.ts';
import type { Gained, Pair } from '../../wire/records.ts';

/** A limited-time copy as the server has configured it. */
export interface CopyEntry {
  /**
   * Selects the `LimitCopyConfig` rows and is part of the text keys for names.
   */
  CopyID: number;
  /** Cards that raise the rewards of its stages. */
  UpGirlID: number[];
  /**
   * With 2 the closing time is read as a date, otherwise as a day of the server.
   */
  TimeType: number;
  OpenTime: number | string;
  CloseTime: number | string;
  FubenAddition: number;
  [place: `GirlPos${number}`]: [x: number, y: number];
  [scale: `GirlScale${number}`]: number;
}

/**
 * The server's record of a stage beside its table row, which is undefined if the table has none.
 */
interface StageEntry {
  CFG: LimitCopyStageConfig | undefined;
  TimeStgae: LimitedStage;
}

/** `status` of a task whose reward can be taken. */
const CAN_BE_TAKEN = 2;

/**
 * Limited-time stages that reward the use of certain cards. Attempts, rewards, and when a new run begins:
 * `server/card-game/modes/limited-copy.ts`.
 */
export class LimitCopy {
  /**
   * These numbers are also the second key of the stage tables and go to the server as
   * `difficulty`.
   */
  readonly DifficultType = { Normal: 1, Cream: 2 } as const;
  readonly OpenStatus = { NoOpen: 1, Opening: 2, WillClose: 3 } as const;
  readonly MaxStageStar = 3;
  readonly ActivityCoinID = 66;
  readonly PerSweepMaxCount = 10;
  readonly MaxGirlsCount = 4;
  readonly PoolID = GMActivityType.LimitCopy;

  /**
   * Can be set while the status is `NoOpen`, since a refresh stores it before checking the time
   * left.
   */
  ActivityCopy: CopyEntry | null = null;
  /** One of `OpenStatus`; 0 before the first refresh. */
  CurOpenStatus = 0;
  CurDifficult: number = this.DifficultType.Normal;
  /**
   * The same cards as in `DicUpGirls`, here in the server's order; `AsyncUpGirls` fills both.
   */
  private ListUpGirlIDs: number[] = [];
  private readonly DicUpGirls = new Set<number>();
  /**
   * By stage id, then by difficulty.
   */
  private DicStageInfo: Record<number, Record<number, StageEntry>> = {};
  ShopBuyRecord: Record<number, number> = {};
  /** By series id. */
  DicLimitCopyTask: Record<number, LimitedTask | null> = {};

  Begin(): void {
    resetData(this, 'CurDifficult');
  }

  // --- Opening time

  RefreshOpenStatus(): void {
    const { NoOpen, Opening, WillClose } = this.OpenStatus;
    // Set first, so that the early return below leaves the copy closed.
    this.CurOpenStatus = NoOpen;
    const found = APP.DATA.GMActivityManager.GetTheActivityInfo(this.PoolID);
    this.ActivityCopy = (found?.[0] as CopyEntry | undefined) ?? null;
    if (!found || !this.ActivityCopy || !found[1]) return;
    const late = settingOf('the_activity_will_close_hours');
    // `found[1]` is the time left in hours. With a setting of 6, both 5 and 6 give `WillClose`,
    // and 7 gives `Opening`.
    this.CurOpenStatus = found[1] <= late ? WillClose : Opening;
    // `AsyncUpGirls` appends, so without this check each refresh would list the cards again.
    if (!this.ListUpGirlIDs.length) this.AsyncUpGirls(this.ActivityCopy.UpGirlID);
  }

  /**
   * Refreshes before answering, whereas `CurOpenStatus` holds the result of the last refresh.
   */
  GetOpenStatus(): number {
    this.RefreshOpenStatus();
    return this.CurOpenStatus;
  }

  /** When the stall closes, in seconds since 1970. */
  get until(): number {
    return APP.DATA.GMActivityManager.endOf(this.PoolID);
  }

  /**
   * Gives a timestamp for dates, a finished text for server days, and undefined without an
   * activity or closing time.
   */
  GetActivityEndTime(): number | string | undefined {
    const { TimeType, CloseTime } = this.ActivityCopy ?? {};
    if (!CloseTime) return undefined;
    if (TimeType === 2) return APP.TIME.FormatTimeToTimeStamp(String(CloseTime), '-');
    // Closing on day 9 shows 2 on day 7; on day 9 itself the difference is 0 and 1 is shown.
    return word('some_days_over', Number(CloseTime) - APP.TIME.GetServerOpenDay() || 1);
  }

  // --- Cards that raise the rewards

  AsyncUpGirls(cards: readonly number[]): void {
    this.ListUpGirlIDs.push(...cards);
    for (const card of cards) this.DicUpGirls.add(card);
  }

  GetUpGirls = (): readonly number[] => this.ListUpGirlIDs;
  IsUpGirl = (card: number): boolean => this.DicUpGirls.has(card);

  // --- Stages

  AsyncStagesFromServer(done?: () => void): void {
    ask(C2S('cs.NewGirlPVEInfo'), {}, ({ stage, buyed }) => {
      // Emptied first, so that stages missing from the reply disappear, including the records
      // added by `openNext`.
      this.DicStageInfo = {};
      for (const record of stage) this.UpdateStageInfo(record);
      this.noteBought(buyed);
      done?.();
    });
  }

  UpdateStageInfo(record: LimitedStage): void {
    const { stage, difficulty } = record;
    this.DicStageInfo[stage] ??= {};
    const CFG = LimitCopyStageConfig.Get(stage, difficulty) ?? undefined;
    // Replaces the whole entry; nothing of an earlier record is merged in.
    this.DicStageInfo[stage][difficulty] = { CFG, TimeStgae: record };
  }

  GetStageInfo(stage: number, difficulty: number): StageEntry | null {
    return this.DicStageInfo[stage]?.[difficulty] ?? null;
  }

  GetLimitCopyConfig(difficulty: number) {
    return this.ActivityCopy ? (LimitCopyConfig.Get(this.ActivityCopy.CopyID, difficulty) ?? null) : null;
  }

  private starsOf(stage: number, difficulty: number): number {
    // A stage without a record counts like one that was never won.
    return this.GetStageInfo(stage, difficulty)?.TimeStgae.star ?? 0;
  }

  /**
   * A stage with a predecessor needs a star there in the same difficulty. The first normal stage
   * is open at once, and the first hard one waits for the last normal stage. Only the first id in
   * `PreStage` counts.
   */
  IsStageUnlocked(stage: number, difficulty: number): boolean {
    const row = LimitCopyStageConfig.Get(stage, difficulty);
    if (!row) return false;
    const [before] = row.PreStage;
    if (before) return this.starsOf(before, difficulty) > 0;
    const { Normal } = this.DifficultType;
    return difficulty === Normal || this.IsAllStageClearByDifficult(Normal);
  }

  IsAllStageClearByDifficult(difficulty: number): boolean {
    // Looking at the last stage is enough where each stage requires the one before it. Without an
    // activity there is no list, and the answer is false.
    const last = this.GetLimitCopyConfig(difficulty)?.Stages.at(-1);
    return last !== undefined && this.starsOf(last, difficulty) > 0;
  }

  IsCanSweep(stage: number, difficulty: number): boolean {
    return this.starsOf(stage, difficulty) === this.MaxStageStar;
  }

  GetSurplusFightCount(stage: number, difficulty: number): number {
    const most = LimitCopyStageConfig.Get(stage, difficulty)?.MaxTimes ?? 0;
    // With 15 attempts a day and 2 used, 13 are left; a stage without a record has used none.
    return most - (this.GetStageInfo(stage, difficulty)?.TimeStgae.todaycount ?? 0);
  }

  /**
   * 13 attempts left allow a sweep of 10, and 3 left allow 3.
   */
  GetSweepCount(stage: number, difficulty: number): number {
    return Math.min(this.PerSweepMaxCount, this.GetSurplusFightCount(stage, difficulty));
  }

  /** Fights a stage, or without `ischallenge` repeats a won one `count` times at once. */
  Fight(
    stage: number,
    difficulty: number,
    count: number,
    ischallenge: boolean,
    done: (report: BattleReport | undefined, award: Gained[]) => void,
  ): void {
    askForFight(C2S('cs.NewGirlChallengePve'), { stage, difficulty, count, ischallenge }, (reply) => {
      // Must precede `openNext`, which reads the new stars to decide whether the next stage is
      // open.
      this.UpdateStageInfo(reply.stage);
      this.openNext(stage, difficulty);
      done(reply.report, reply.award);
    });
  }

  /** Adds an empty record for the next stage, so that it shows as open. */
  private openNext(stage: number, difficulty: number): void {
    const { Normal, Cream } = this.DifficultType;
    const [next] = LimitCopyStageConfig.Get(stage, difficulty)?.PostStage ?? [];
    // A normal stage without a successor leads to the first hard stage: after 302 in `Normal`
    // comes 301 in `Cream`.
    const isHarder = !next && difficulty === Normal;
    const id = isHarder ? this.GetLimitCopyConfig(Cream)?.Stages[0] : next;
    const where = isHarder ? Cream : difficulty;
    // Keeps an existing record from being overwritten with zeros, and adds nothing after a lost
    // first fight, as the next stage is still locked.
    if (!id || this.GetStageInfo(id, where) || !this.IsStageUnlocked(id, where)) return;
    this.UpdateStageInfo({
      stage: id,
      difficulty: where,
      star: 0,
      todaycount: 0,
      firstusername: '',
      militaryrank: 0,
    });
  }

  // --- Shop and tasks

  GetHavedCoins(): number {
    return APP.DATA.ItemBag.GetCount(this.ActivityCoinID);
  }

  Buy(id: number, count: number, done: (award: Gained[]) => void): void {
    askWithRetry(C2S('cs.NewGirlPVEShopBuyItems'), { id, count }, ({ buyed, award }) => {
      this.noteBought(buyed);
      done(award);
    });
  }

  private noteBought(bought: readonly Pair[]): void {
    // The values replace the stored ones and aren't added to them; keys missing from the reply
    // keep theirs.
    for (const { key, value } of bought) this.ShopBuyRecord[key] = value;
  }

  GetTasksFromServer(done?: () => void): void {
    ask(C2S('cs.NewGirlPVEGetTaskInfo'), {}, ({ tasks }) => {
      // Drops series that the server no longer sends.
      this.DicLimitCopyTask = {};
      for (const task of tasks) this.UpdateTask(task.taskid, task);
      done?.();
    });
  }

  GetTaskAward(taskid: number, done: (award: Gained[]) => void): void {
    askWithRetry(C2S('cs.NewGirlPVEGetTaskAward'), { taskid }, ({ tasks, award }) => {
      // Without a task in the reply the series is set to null, which `IsTaskCanGetted` passes
      // over.
      this.UpdateTask(taskid, tasks ?? null);
      done(award);
    });
  }

  UpdateTask(taskid: number, task: LimitedTask | null): void {
    // The series comes from the id and not from the task, which may be null. An id without a table
    // row changes nothing.
    const series = LimitTaskConfig.Get(taskid)?.SeriesID;
    if (series !== undefined) this.DicLimitCopyTask[series] = task;
  }

  IsTaskCanGetted(): boolean {
    return Object.values(this.DicLimitCopyTask).some((task) => task?.status === CAN_BE_TAKEN);
  }

  // --- Texts

  private get copy(): number {
    return this.ActivityCopy?.CopyID ?? 0;
  }

  /**
   * Copy 1 in difficulty 2 reads the text `limitCopy_activity_name_1_2`.
   */
  GetActivityName = (difficulty: number): string =>
    word(`limitCopy_activity_name_${this.copy}_${difficulty}`);
  GetStageName = (stage: number, difficulty: number): string =>
    word(`limitCopy_stage_${this.copy}_${stage}_${difficulty}`);
  GetBossChat = (first: number, second: number): string => word(`limitCopy_bossChat_${first}_${second}`);

  // Not called in this client

  Init(): void {
    this.ActivityCopy = null;
    this.CurOpenStatus = 0;
    this.CurDifficult = this.DifficultType.Normal;
    // The empty list lets the next refresh load the cards again.
    this.ListUpGirlIDs = [];
    this.DicUpGirls.clear();
    this.DicStageInfo = {};
  }

  GetAdditiveRatio(): number {
    const { CardSkins, Team } = APP.DATA;
    // One matching card is enough, and further ones don't raise the result. Empty places in the
    // lineup are skipped.
    const isThere = Team.lineup.some((card) => card && this.IsUpGirl(CardSkins.GetOriGrilID(card.id)));
    return this.ActivityCopy && isThere ? this.ActivityCopy.FubenAddition : 0;
  }

  /** Place and scale of a card on the event's screen. */
  GetGirlPosAndStand(slot: number): [x: number, y: number, scale: number] {
    // A slot that isn't configured gives 0 for place and scale.
    const [x, y] = this.ActivityCopy?.[`GirlPos${slot}`] ?? [0, 0];
    return [x, y, this.ActivityCopy?.[`GirlScale${slot}`] ?? 0];
  }
}

// The name must match the key declared in `CardRecords` below, by which `APP.DATA` is read.
registerRecord('LimitCopy', LimitCopy);

declare module '../../ground/app.ts' {
  interface CardRecords {
    LimitCopy: LimitCopy;
  }
}
