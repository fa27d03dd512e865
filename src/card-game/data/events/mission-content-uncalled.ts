import { settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { Board, type RewardBoard } from '../../tables/enums/events.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import { SkinConfig } from '../../tables/goods.ts';
import type { BoardRecord } from '../../wire/events.ts';
import type { StepState } from './event-boards.ts';
import { asReply, type Done } from './operation-uncalled.ts';

type Steps = BoardRecord['steps'];

/** Rewards of the battle pass by its editions. */
const PASS = [Board.Pass, Board.PassVip, Board.PassPaid] as const;

/** Storage keys of the season of the battle pass in which the player last saw these shops. */
const SHOPS = ['BPShop_Skin_Open_Index', 'BPShop_Emoji_Open_Index', 'BPShop_Head_Open_Index'];

/** `APP.DATA.MissionContent`: tasks, achievements and the battle pass. Screens use `EventBoards`, which this calls. */
export class MissionContent {
  TotalAchievementPoints = 0;
  /** Seasons of the battle pass count from 1. */
  open_index = 1;
  /** Battle pass shops with new goods, by their storage keys. */
  readonly newShops = new Set<string>();

  /** The server sends tasks and the pass by itself. */
  SetData(): void {
    this.TotalAchievementPoints = 0;
    this.newShops.clear();
  }

  // --- Tasks and achievements

  /** Sets the day's points, which all rewards for points share. */
  AsyncMissionPoint(now: number): void {
    const { EventBoards } = APP.DATA;
    const steps = EventBoards.steps(Board.DayPoints).map(({ id, taken }) => ({ id, now, taken }));
    EventBoards.OpSteps(Board.DayPoints, steps);
  }

  AsyncMissions(tasks: Steps): void {
    APP.DATA.EventBoards.OpSteps(Board.DailyTasks, tasks);
  }

  UpdateMission(task: Steps[number]): void {
    this.AsyncMissions([task]);
  }

  IsHaveTheMissionInServer(task: number): boolean {
    return APP.DATA.EventBoards.steps(Board.DailyTasks).some(({ id }) => id === task);
  }

  AsyncAchievementTotalPoints(points: number): void {
    this.TotalAchievementPoints = points;
  }

  AsyncAchievements(tasks: Steps): void {
    APP.DATA.EventBoards.OpSteps(Board.Achievements, tasks);
  }

  UpdateAchievement(task: Steps[number]): void {
    this.AsyncAchievements([task]);
  }

  /** Turns the server's red points off that have no reward left. */
  SetRedPoint(): void {
    turnOff(Type.DialyTask_CanGet, Board.DailyTasks, Board.DayPoints);
    turnOff(Type.Achievement_CanGet, Board.Achievements);
  }

  /** There are only weekly tasks. */
  GetWeekMonthTaskInfo(done?: (tasks: StepState[]) => void): void {
    done?.(APP.DATA.EventBoards.steps(Board.WeekTasks));
  }

  WeekMonthTaskGetAward(task: number, _kind: number, done?: Done): void {
    APP.DATA.EventBoards.Take(Board.WeekTasks, task, 1, (award) => {
      this.InitWeekMonthTaskRedPoint();
      done?.({ award });
    });
  }

  InitWeekMonthTaskRedPoint(): void {
    turnOff(Type.WeekMonthTask, Board.WeekTasks);
  }

  // --- Battle pass

  /** Call this with the season, which counts from 0 here. In a new one, the shops of the pass have new goods. */
  OnRechargeBattlePassInfo(pass?: { key: number }): void {
    if (!pass) return;
    this.open_index = pass.key + 1;
    for (const shop of SHOPS) {
      if (APP.PlayerPrefsManager.GetInt(shop, 0) === this.open_index) continue;
      APP.PlayerPrefsManager.SetInt(shop, this.open_index);
      this.newShops.add(shop);
    }
    if (this.newShops.size) EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    EventManager.TriggerListener(EventType.OnWarTokenInfoChange);
  }

  IsWarTokenOpen(): [isOpen: boolean, season: number] {
    return [APP.DATA.EventBoards.isOpen(Board.Pass), this.open_index];
  }

  /** The theme of the skin among the rewards of the pass, if there is one. */
  GetCurTheme(): number | undefined {
    const goods = PASS.flatMap((board) => APP.DATA.EventBoards.steps(board)).flatMap((step) => step.goods);
    return goods.map(([item]) => SkinConfig.Get(item)?.Theme).find(Boolean);
  }

  IsAdvanceAwardActive(): boolean {
    return APP.DATA.EventBoards.isOpen(Board.PassPaid);
  }

  IsVipAwardActive(): boolean {
    return APP.DATA.EventBoards.isOpen(Board.PassVip);
  }

  HasBuyHardenedEdition(): boolean {
    return this.IsAdvanceAwardActive();
  }

  CanShowVipAward(): boolean {
    return APP.DATA.Role.vip >= settingOf('BattlePassOpenVip');
  }

  GetBattlePassLevel(): number {
    const reached = APP.DATA.EventBoards.steps(Board.Pass).filter(({ now, needs = 0 }) => now >= needs);
    return Math.max(1, reached.length);
  }

  /** `edition`: 0 for the free rewards, 1 for those of a high VIP rank, 2 for the paid ones. `isAll`: of all levels. */
  RechargeBattlePassGetAward(level: number, edition: number, done?: Done, isAll = false): void {
    const { EventBoards } = APP.DATA;
    if (isAll) EventBoards.TakeAll(PASS, asReply(done));
    else EventBoards.Take(PASS[edition] ?? Board.Pass, level, 1, asReply(done));
  }

  /** Buys pages of the pass. */
  BuyBattlePassExp(count: number, done?: () => void): void {
    const [page] = APP.DATA.EventBoards.steps(Board.PassPages);
    if (page) APP.DATA.EventBoards.Take(Board.PassPages, page.id, count, () => done?.());
  }

  /** Which rewards of a level are taken. */
  GetPassLevelInfo(level: number): [vip: boolean, paid: boolean, free: boolean] {
    const isTaken = (board: RewardBoard) =>
      APP.DATA.EventBoards.steps(board).some(({ id, taken }) => id === level && taken > 0);
    return [isTaken(Board.PassVip), isTaken(Board.PassPaid), isTaken(Board.Pass)];
  }
}

function turnOff(type: Type, ...of: RewardBoard[]): void {
  if (!of.some((board) => APP.DATA.EventBoards.hasNews(board))) {
    APP.DATA.RedMarks.SetRedPointMask(type, false);
  }
}

registerRecord('MissionContent', MissionContent);

declare module '../../ground/app.ts' {
  interface CardRecords {
    MissionContent: MissionContent;
  }
}
