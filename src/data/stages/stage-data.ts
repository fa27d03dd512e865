import {
  C2S_BuyStageFightNum,
  C2S_GetAllPassedStage,
  C2S_GetOfflineAward,
  C2S_GetOfflineInfo,
  C2S_GetStageInfo,
  type Plain,
  type S2C_GetOfflineAward,
  type S2C_GetOfflineInfo,
  type S2C_GetStage,
  type S2C_GetStageServerRewardInfo,
  type S2C_SwpStage,
  type S2C_UpdateStageServerInfo,
} from '../../codec/index.ts';
import { parameter } from '../../config/parameter.ts';
import { Parameter } from '../../config/parameter-ids.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { BattleType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { Syntax, type TimeWindow } from '../../core/text/syntax.ts';
import { ask, askOnce } from '../../net/messages.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import { textOf } from '../../ui/toolbox/texts.ts';
import { type Chests, hasClaimableChest, readChests } from './chests.ts';
import { FirstPasses } from './first-passes.ts';
import { IdleTimer } from './idle-timer.ts';
import { currentWindow, hoursText } from './opening-hours.ts';
import { RecordType, Stage, StageDetail, type StageProgressAwardInfo } from './records.ts';

type StageRow = RowOf<'battleInfoTable'>;
type OnOfflineInfo = (reply: Plain<S2C_GetOfflineInfo>) => void;

const WON = 1;

/** Parameters with the number of free challenges a day, by type of battle. */
const FREE_CHALLENGES: Partial<Record<BattleType, number>> = {
  [BattleType.Abyss]: Parameter.AbyssChallengesPerDay,
  [BattleType.Mutation]: Parameter.MutationChallengesPerDay,
  [BattleType.GuildBoss]: Parameter.GuildBossChallengesPerDay,
  [BattleType.FreeMode]: Parameter.FreeModeChallengesPerDay,
};

const rowOf = (stageId: number): StageRow | undefined =>
  ResTablesConfig.Ins.getTableByName('battleInfoTable')[stageId];

/**
 * The player's progress in all types of battles, the rewards for it, and the idle reward. Limits are decided in
 * `server/features/battle`: `challenges.ts` and `idle.ts`.
 */
export class StageData {
  /** By type of battle. */
  readonly Stage = new Map<number, Stage>();
  /** By stage id, for stages that were loaded. */
  readonly Dic = new Map<number, StageDetail>();
  /** Main stages that the player has won. `hpRate` is the percentage of the wall's life left after the best win. */
  readonly StageClearData = new Map<number, { hpRate: number; rd: Chests }>();
  /** `StageClearData` must be loaded again. */
  refreshFlag = true;
  /** The stage that the home screen selects next. */
  HomeSelectRecord: { type: RecordType; stageId: number } | null = null;
  /** Number of sweeps today. */
  RaidTime = 0;

  WorldBossTimeRanges: TimeWindow[] = [];
  GuildBossTimeRanges: TimeWindow[] = [];

  /** The counts before the latest challenge, until the server sends its own. */
  private beforeChallenge: Partial<Record<BattleType, Pick<Stage, 'num' | 'lftTm'>>> = {};
  /** When the latest battle began, and how many challenges its mode had counted by then. */
  private latestStart: { num: number; time: number } | null = null;
  /** Restores the progress from before the latest `ClearStage`. */
  private restoreProgress = () => {};
  private readonly idle = new IdleTimer();
  private readonly awaitingAfk: OnOfflineInfo[] = [];
  private readonly awaitingClears: (() => void)[] = [];
  private isLoadingClears = false;
  private readonly firstPasses = new FirstPasses();

  SetData({ stage: records = [] }: Plain<S2C_GetStage>): void {
    this.Stage.clear();
    this.beforeChallenge = {};
    for (const wire of records) {
      const kind = wire.tp ?? 0;
      const record = this.Stage.get(kind) ?? new Stage();
      record.InitByServer(wire);
      this.Stage.set(kind, record);
      if (kind === BattleType.Main) this.RaidTime = record.swpNum;
    }
    if (records.length > 0) this.InitSomething();
  }

  InitSomething(): void {
    const { challengeTime } = ResTablesConfig.Ins.getTableByName('TableGangBoss')[1]!;
    this.WorldBossTimeRanges = Syntax.TimeRangeSyntax(
      ResTablesConfig.Ins.getTableParaById(Parameter.WorldBossHours),
    );
    this.GuildBossTimeRanges = Syntax.TimeRangeSyntax(challengeTime);
    this.UpdateAfkTimer();
  }

  /** Loads the main stages' details again when they are next needed. */
  forgetDetails(): void {
    this.Dic.clear();
    this.refreshFlag = true;
  }

  /** Called when another account signs in. */
  Clear(): void {
    this.forgetDetails();
    this.Stage.clear();
    this.StageClearData.clear();
    this.beforeChallenge = {};
    this.firstPasses.clear();
    this.HomeSelectRecord = null;
    this.RaidTime = 0;
    this.idle.clear();
  }

  /** The highest main stage that can be fought; null before the data have loaded. */
  get highestStage(): StageRow | null {
    return rowOf(this.recordOf(BattleType.Main).maxPassedStage) ?? null;
  }

  /** The main stage that the home screen selects. After a sign-in it is the last one that was fought. */
  get homeStage(): number {
    return this.HomeSelectRecord?.stageId ?? this.recordOf(BattleType.Main).lastChallengeStage;
  }

  /** An empty record for types of battles that the server hasn't sent. */
  private recordOf(kind: BattleType): Stage {
    return this.Stage.get(kind) ?? new Stage();
  }

  // --- Main stages and their chests

  SendGetStageData(stageId: number, callback?: ((detail: StageDetail) => void) | null): void {
    ask(C2S_GetStageInfo, { stage_id: stageId }, (reply) => {
      const id = reply.stage_id ?? 0;
      const detail = this.Dic.get(id) ?? new StageDetail();
      detail.InitByServer(reply);
      this.Dic.set(id, detail);
      // After a lost reply, the chests may be claimed already.
      if (this.StageClearData.has(id))
        this.StageClearData.set(id, { hpRate: detail.bestPassHpRate ?? 0, rd: [...detail.awardBoxes] });
      callback?.(detail);
    });
  }

  /** Marks chests as claimed, by index from 0. */
  SetGetProgressAward(stageId: number, indexes: readonly (number | undefined)[]): void {
    const detail = this.Dic.get(stageId);
    if (!detail) return;
    const won = this.StageClearData.get(stageId);
    for (const index of indexes) {
      detail.awardBoxes[index ?? 0] = 1;
      if (won) won.rd[index ?? 0] = 1;
    }
  }

  /**
   * Passes the main stages with unclaimed chests to `callback`, once the results of all won stages are known. After a
   * lost connection, `callback` doesn't run: call this again.
   */
  GetProgressRewardAvailableStages(callback?: ((stages: number[]) => void) | null): void {
    if (callback) this.awaitingClears.push(() => callback(this.stagesWithClaimableChest()));
    if (this.refreshFlag) this.loadClears();
    else if (!this.isLoadingClears) this.tellClears();
  }

  /** Whether the results of all won stages have arrived. */
  get knowsClears(): boolean {
    return !this.refreshFlag && !this.isLoadingClears;
  }

  private loadClears(): void {
    this.refreshFlag = false;
    this.isLoadingClears = true;
    ask(
      C2S_GetAllPassedStage,
      {},
      ({ data = [] }) => {
        for (const { stage_id = 0, hpRate = 0, rd } of data) {
          this.StageClearData.set(stage_id, { hpRate, rd: readChests(rd) });
        }
        this.isLoadingClears = false;
        this.tellClears();
        EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      },
      (isAnswered) => {
        this.refreshFlag = !isAnswered;
        this.isLoadingClears = false;
        if (!isAnswered) this.awaitingClears.length = 0;
      },
    );
  }

  private tellClears(): void {
    for (const tell of this.awaitingClears.splice(0)) tell();
  }

  private stagesWithClaimableChest(): number[] {
    return this.wonMainStages().filter((id) => {
      const { hpRate, rd } = this.StageClearData.get(id)!;
      return hasClaimableChest(hpRate, rd);
    });
  }

  /** In ascending order. */
  private wonMainStages(): number[] {
    return [...this.StageClearData.keys()]
      .filter((id) => rowOf(id)?.functionId === BattleType.Main)
      .sort((a, b) => a - b);
  }

  GetIsStagePerfectClear(stageId: number): boolean {
    return (this.StageClearData.get(stageId)?.hpRate ?? 0) >= 100;
  }

  GetPassedMaxStage(): number | undefined {
    return this.wonMainStages().at(-1);
  }

  // --- After a battle

  /** Applies a battle's result: 1 won, 2 lost, 3 given up. `hpRate` is the share of the wall's life that is left. */
  ClearStage(battleId: number, result: number, hpRate?: number | null): void {
    const row = rowOf(battleId);
    if (!row) return;
    this.restoreProgress = this.keepProgress(row);
    const isWon = result === WON;
    if (row.functionId === BattleType.Abyss) {
      this.countBattle(row.functionId);
      this.updateAbyssDepth(row);
    } else if (row.functionId === BattleType.FreeMode || row.functionId === BattleType.Mutation) {
      this.countBattle(row.functionId);
      const record = this.Stage.get(row.functionId);
      if (record && isWon) record.maxPassedStage = row.nextId || battleId;
    } else if (row.functionId === BattleType.Main && isWon) {
      this.winMainStage(row, hpRate ?? null);
    }
  }

  /** Remembers how many challenges were counted when this battle began. */
  NoteBattle(battleId: number): void {
    const kind = rowOf(battleId)?.functionId;
    this.latestStart = kind === undefined ? null : { num: this.recordOf(kind).num, time: APP.TIME.Now() };
  }

  /** Counts a finished battle, unless the server has already sent the new count. Yesterday's battle isn't counted. */
  private countBattle(kind: BattleType): void {
    const { latestStart } = this;
    const isCounted =
      latestStart &&
      (latestStart.num !== this.recordOf(kind).num || !APP.TIME.IsSameDay(latestStart.time, APP.TIME.Now()));
    if (!isCounted) this.SetChallenged(kind);
    this.latestStart = null;
  }

  /** The server has refused the latest result, for instance because another battle has begun on a second device. */
  ForgetClear(): void {
    this.restoreProgress();
    this.restoreProgress = () => {};
  }

  private keepProgress({ id, functionId }: StageRow): () => void {
    const { HomeSelectRecord } = this;
    const record = this.Stage.get(functionId);
    const stage = record?.maxPassedStage;
    const won = this.StageClearData.get(id);
    const hpRate = won?.hpRate;
    return () => {
      // Without effect if the server has sent newer records since.
      if (record && stage !== undefined) record.maxPassedStage = stage;
      if (won && hpRate !== undefined) won.hpRate = hpRate;
      else this.StageClearData.delete(id);
      this.refreshFlag = true;
      if (this.homeStage > this.recordOf(BattleType.Main).maxPassedStage)
        this.HomeSelectRecord = HomeSelectRecord;
    };
  }

  /**
   * The level before the one where the deepest run ended counts as reached. At which level the next run starts is
   * decided in `src/bases/adventure/modes.ts`.
   */
  private updateAbyssDepth({ id, levId, battleType }: StageRow): void {
    const record = this.Stage.get(BattleType.Abyss);
    if (!record) return;
    const level = Math.max(1, levId - 1);
    const levels = Object.values(ResTablesConfig.Ins.getStageInfosByType(battleType) ?? {});
    const reached = levels.find((other) => other.levId === level);
    record.maxPassedStage = reached ? Math.max(record.maxPassedStage, reached.id) : id;
  }

  private winMainStage({ id, nextId }: StageRow, share: number | null): void {
    const record = this.Stage.get(BattleType.Main);
    if (record?.maxPassedStage === id) {
      record.maxPassedStage = nextId || id;
      this.HomeSelectRecord = { type: RecordType.New, stageId: record.maxPassedStage };
    }
    this.refreshFlag = true;
    if (share === null) return;
    const hpRate = Math.floor(100 * Math.max(share, 0.01));
    const won = this.StageClearData.get(id);
    if (won) won.hpRate = Math.max(won.hpRate, hpRate);
    else this.StageClearData.set(id, { hpRate, rd: readChests() });
  }

  // --- Daily challenges

  GetCanChallenge(kind: BattleType): boolean {
    const free = FREE_CHALLENGES[kind];
    if (free === undefined) return false;
    const { num, buyNum } = this.recordOf(kind);
    return parameter(free) + buyNum - num > 0;
  }

  SetChallenged(kind: BattleType): void {
    const record = this.Stage.get(kind);
    if (!record) return;
    const { num, lftTm } = record;
    this.beforeChallenge = { [kind]: { num, lftTm } };
    record.num++;
    record.lftTm = APP.TIME.Now();
  }

  /** Takes back a challenge that was counted before its battle, which hasn't begun. */
  ForgetChallenge(kind: BattleType): void {
    const record = this.Stage.get(kind);
    if (record) Object.assign(record, this.beforeChallenge[kind]);
    this.beforeChallenge = {};
  }

  /** Buys one more challenge. The caller has already shown the price. */
  SendBuyChallengeCount(kind: BattleType, callback?: (() => void) | null): void {
    ask(C2S_BuyStageFightNum, { tp: kind }, ({ buyNum = 0 }) => {
      const record = this.Stage.get(kind);
      if (record) record.buyNum = buyNum;
      audioManager.playEffect('reward');
      callback?.();
    });
  }

  GetIsWorldBossChanllengedToday(): boolean {
    const { lftTm } = this.recordOf(BattleType.WorldBoss);
    return lftTm !== 0 && APP.TIME.IsSameDay(lftTm, APP.TIME.Now());
  }

  IsCanGetDoubleRewards(): boolean {
    return this.recordOf(BattleType.Main).dbTm < parameter(Parameter.RewardDoublingsPerDay);
  }

  SetGetDoubleRewards(): void {
    const record = this.Stage.get(BattleType.Main);
    if (record) record.dbTm++;
  }

  GetDoubleRewardsTipString(): string {
    const most = parameter(Parameter.RewardDoublingsPerDay);
    return textOf(10840, most - this.recordOf(BattleType.Main).dbTm, most); // 今日剩余次数:{0}/{1}
  }

  // --- Opening hours of bosses

  private rangesOf(kind: number, ranges?: readonly TimeWindow[] | null): readonly TimeWindow[] {
    if (ranges?.length) return ranges;
    if (kind === BattleType.WorldBoss) return this.WorldBossTimeRanges;
    return kind === BattleType.GuildBoss ? this.GuildBossTimeRanges : [];
  }

  /** Index of the present time window, or null while the boss is closed. The first window has index 0. */
  GetIsInChallengeTimeRange(kind: number, ranges?: readonly TimeWindow[] | null): number | null {
    return currentWindow(this.rangesOf(kind, ranges), APP.TIME.Date());
  }

  GetChallengeOpenTimeStr(kind: number, ranges?: readonly TimeWindow[] | null): string {
    const windows = this.rangesOf(kind, ranges);
    return windows.length ? textOf(10839) + hoursText(windows) : textOf(10748); // 开启时间: / 暂未开放
  }

  // --- Idle rewards

  /** Seconds of idle time that the next reward covers. */
  get Timer(): number {
    return this.idle.seconds;
  }

  /** Loads the idle time. Calls during the same request share its reply. */
  UpdateAfkTimer(callback?: OnOfflineInfo | null): void {
    if (callback) this.awaitingAfk.push(callback);
    const end = () => this.awaitingAfk.splice(0);
    askOnce(
      C2S_GetOfflineInfo,
      {},
      (reply) => {
        this.idle.countFrom(reply.last_awarded_time ?? 0);
        for (const waiting of end()) waiting(reply);
      },
      end,
    );
  }

  SendGetAfkAward(callback?: ((reply: Plain<S2C_GetOfflineAward>) => void) | null): void {
    askOnce(C2S_GetOfflineAward, {}, (reply) => {
      this.idle.countFrom(reply.last_awarded_time ?? 0);
      showAwards(reply.awards);
      callback?.(reply);
    });
  }

  UpdateRaidCount({ swpTms }: Plain<S2C_SwpStage>): void {
    this.RaidTime = swpTms ?? this.recordOf(BattleType.Main).swpNum;
  }

  CheckIsMaxAfkTime(): boolean {
    return this.idle.isFull();
  }

  // --- Rewards for the first player of the server who passes a stage

  get StageFirstPassAwardData(): ReadonlyMap<number, ReadonlyMap<number, StageProgressAwardInfo>> {
    return this.firstPasses.byKind;
  }

  get CanGetAwardData(): ReadonlyMap<number, StageProgressAwardInfo> {
    return this.firstPasses.waiting;
  }

  SetFirstPassData(message?: Plain<S2C_UpdateStageServerInfo> | null): void {
    if (!message?.infos) return;
    for (const info of message.infos) this.firstPasses.add(info);
    if (this.CanGetPassAward()) EventManager.TriggerListener(EventType.OnGetFirstPassAward);
  }

  SetFirstPassAwardData(message?: Plain<S2C_GetStageServerRewardInfo> | null): void {
    if (!message?.infos) return;
    const before = this.CanGetAwardData.size;
    for (const info of message.infos) this.firstPasses.update(info);
    if (this.CanGetAwardData.size < before) EventManager.TriggerListener(EventType.OnGetFirstPassAward);
  }

  CanGetPassAward(): boolean {
    return this.CanGetAwardData.size > 0;
  }

  GetFirstPassUser(kind: number, stageId: number): StageProgressAwardInfo | undefined {
    return this.StageFirstPassAwardData.get(kind)?.get(stageId);
  }

  IsGetAward(kind: number, stageId: number): boolean {
    return this.GetFirstPassUser(kind, stageId)?.isGetAward ?? false;
  }

  GetFirstNotGetAward(kind: number): number | undefined {
    const infos = [...(this.StageFirstPassAwardData.get(kind)?.values() ?? [])];
    const open = infos.filter(({ isGetAward }) => !isGetAward).map(({ stageId }) => stageId);
    return open.length ? Math.min(...open) : undefined;
  }

  GetCurMaxPassedStage(kind: number): number | undefined {
    const infos = this.StageFirstPassAwardData.get(kind);
    return infos && Math.max(0, ...infos.keys());
  }

  // Not called in this client

  IsGetProgressAward(stageId: number, index: number): boolean {
    return this.Dic.get(stageId)?.awardBoxes[index] === 1;
  }

  GetIsStageCleared(stageId: number): boolean {
    return this.StageClearData.has(stageId);
  }
}
