import { settingOf } from '../../../config/legacy/system-config.ts';
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { DAY } from '../../../core/time/calendar.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askWithRetry, C2S } from '../../ground/requests.ts';
import type { CoopInfo, TileMapState } from '../../rules/tile-replies.ts';
import { dropOf, LOST_PRESSURE, MAX_PRESSURE, TEA_PRESSURE, type TileRow } from '../../rules/tiles.ts';
import {
  CoopBattleConfig,
  CoopLevelConfig,
  CoopLevelDropConfig,
  CoopMapConfig,
  CoopSpecialDropConfig,
  CoopTaskConfig,
} from '../../tables/camp.ts';
import { TicketProduct } from '../../tables/enums/shops.ts';
import { ItemGroupConfig } from '../../tables/goods.ts';
import { TicketConfig } from '../../tables/shops.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import { type Done, TileRun } from './tile-run.ts';

/** Value of an open event, and of a bought battle pass. */
const OPEN = 2;
/** Rewards of a pass level, as bits. */
const [FREE, PAID] = [1, 2];
/** Columns of `CoopSpecialDropConfig`: rewards that belong to the chosen partner, numbered from 1. */
const SPECIALS = ['Fragment', 'Exclusive', 'Gift', 'Skin'] as const;
/** Marks that turn the red points off for this visit. */
export const SEEN_TASKS = 'IS_SEE_COOPINVITATION_TODAY';
export const SEEN_PASS = 'IS_SEE_COOPINVITATION_WARTOKEN_TODAY';

/**
 * An outing with a partner card: maps that open day by day, with tasks and a battle pass. When the next one begins:
 * `server/card-game/modes/coop.ts`.
 */
export class CoopInvitation extends TileRun {
  protected readonly requests = 'coopinvitation.CoopInvitation';
  protected readonly tiles = CoopMapConfig;
  protected readonly levels = CoopLevelConfig;

  readonly ProductID = 'CoopBattlePass';
  readonly MapKey = 'COOPINVITATION_MAP_';
  readonly IsSeeTodayKey = SEEN_TASKS;
  readonly IsSeeTodayWarTokenKey = SEEN_PASS;

  info: CoopInfo | null = null;
  private passID: number[] = [];
  /** The partner's exhaustion, from 0 to `MOST_PRESSURE`. */
  private pressure_num = 0;
  allReward: Record<number, 1> = {};

  Begin(): void {
    resetData(this);
    this.SetData();
  }

  SetData(): void {
    this.info = null;
    if (!this.IsOpen()) return;
    this.GetUserData();
    this.GetMapPassInfo();
  }

  Clear(): void {
    this.info = null;
    this.selectMapID = 0;
    this.passID = [];
    this.unique_state = {};
    this.cur_unique_id = 0;
    this.pressure_num = 0;
  }

  // --- The event

  IsOpen = (): boolean => APP.DATA.Player.coopinvitationstatus === OPEN;
  GetEndTime = (): number => this.info?.endtime ?? 0;

  GetStartTime(): number {
    return this.GetEndTime() - DAY * Math.floor(settingOf('CoopContinueTime'));
  }

  GetUserData(done?: Done): void {
    ask(C2S('coopinvitation.GetCoopInvitationInfo'), {}, ({ info }) => {
      this.info = info;
      done?.();
    });
  }

  /** Cards that the player can choose as partner; none once it is chosen. */
  partners() {
    if (!this.info || this.info.knightid) return [];
    return APP.DATA.CardBag.Array.filter(({ id }) => CoopSpecialDropConfig.Get(id));
  }

  /** Chooses the partner. */
  SetGirl(knightid: number, done?: Done): void {
    askWithRetry(C2S('coopinvitation.SetCoopInvitationKnight'), { knightid }, () => {
      if (this.info) this.info.knightid = knightid;
      done?.();
    });
  }

  // --- Tasks and the battle pass

  GetTask(id: number) {
    return this.info?.tasks.find(({ taskid }) => taskid === id);
  }

  isGetedTask(id: number): boolean {
    const task = this.GetTask(id);
    return task !== undefined && task.process >= task.target;
  }

  GetMapReward(cubeid: number, done?: Done): void {
    askWithRetry(C2S('coopinvitation.GetCoopInvitationTaskAward'), { cubeid }, ({ info, awards }) => {
      this.info = info;
      showAwards(awards);
      done?.();
    });
  }

  GetWarTokenReward(level: number, id: number, allget: boolean, done?: Done): void {
    const body = { level, id, allget };
    askWithRetry(C2S('coopinvitation.GetCoopInvitationBattlePassAward'), body, ({ getaward, awards }) => {
      if (this.info) this.info.getaward = getaward;
      showAwards(awards);
      done?.();
    });
  }

  /** Whether the free and the paid reward of a pass level are taken. */
  GetWarTokenInfo(level: number): [free: boolean, paid: boolean] {
    const flags = this.info?.getaward.find(({ key }) => key === level)?.value ?? 0;
    return [(flags & FREE) > 0, (flags & PAID) > 0];
  }

  /** Buys the battle pass for tickets. */
  BuyWarToken(done: () => void): void {
    const { Productid = 0 } = this.passOffer ?? {};
    APP.DATA.CardPayments.TicketBuyItem(Productid, () => {
      this.FreshBattlebuy();
      done();
    });
  }

  get passOffer(): TicketConfig | undefined {
    return TicketConfig.rows().find(({ Producttype }) => Producttype === TicketProduct.CoopPass);
  }

  get isPassBought(): boolean {
    return this.info?.battlebuy === OPEN;
  }

  FreshBattlebuy(): void {
    if (this.info?.battlebuy !== undefined) this.info.battlebuy = OPEN;
  }

  // --- Maps

  GetMapPassInfo(done?: Done): void {
    ask(C2S('coopinvitation.GetCoopInvitationMapId'), {}, ({ map_id, pass_maps }) => {
      this.chooseMap(map_id);
      this.passID = pass_maps;
      done?.();
    });
  }

  GetMapInfo(map: number, done?: Done): void {
    ask(C2S('coopinvitation.CoopInvitationInfo'), this.placeOn(map), (state) => {
      this.unique_state = {};
      this.applyState(state);
      done?.();
    });
  }

  protected override applyState(state: TileMapState): void {
    super.applyState(state);
    this.pressure_num = state.pressure_num ?? 0;
  }

  IsStageFinish = (map: number): boolean => this.passID.includes(map);

  /** Whether a map is open, and the days until then. */
  IsStageUnLock(map: number): [isOpen: boolean, days: number] {
    const row = CoopLevelConfig.Get(map);
    if (!row) return [false, 0];
    const { TIME, Helper } = APP;
    const first = TIME.GetZeroTime(this.GetStartTime(), settingOf('AllResetTime'));
    const isTime = first + DAY * (row.UnlockTime - 1) <= TIME.Now();
    const isMet = Helper.ConditionHelper.IsCompositeConditionEnough(row.OpenCond, row.Param1, row.Param2);
    return [isTime && isMet, row.UnlockTime - TIME.GetTimeOver(first)];
  }

  NewStageUnlock(): number[] {
    if (!this.IsOpen()) return [];
    return CoopLevelConfig.rows()
      .filter(
        ({ MapID, LastRound }) =>
          (!LastRound || this.IsStageFinish(LastRound)) && this.IsStageUnLock(MapID)[0],
      )
      .map(({ MapID }) => MapID);
  }

  CharacterBattle(tile: number, done?: Done): void {
    this.fight(tile, {}, (battle) => CoopBattleConfig.Get(battle)?.BattleRound, done);
  }

  protected override onDefeat(): void {
    this.ChangePressure(1, LOST_PRESSURE);
  }

  /** Drinks the tea on a tile, which reduces the pressure. */
  Rest(tile: number, done?: Done): void {
    const map = this.selectMapID;
    this.TimeTopPlot(tile, () => {
      this.finish(map, tile);
      this.ChangePressure(0, TEA_PRESSURE);
      done?.();
    });
  }

  ResetMap(map: number, done?: Done): void {
    this.reset(map, () => {
      this.ResetPressure();
      done?.();
    });
  }

  ArriveDestination(map: number, tile: number, done?: Done): void {
    this.finishMap(map, tile, () => {
      this.ResetPressure();
      done?.();
    });
  }

  // --- The partner's pressure

  GetPlayerPressure = (): number => this.pressure_num;

  ResetPressure(): void {
    this.setPressure(0);
  }

  /** `direction` 0 reduces the pressure, 1 raises it. */
  ChangePressure(direction: number, amount: number): void {
    this.setPressure(this.pressure_num + (direction ? amount : -amount));
  }

  private setPressure(pressure: number): void {
    this.pressure_num = Math.min(MAX_PRESSURE, Math.max(0, pressure));
    EventManager.TriggerListener(EventType.OnCoopPressureChange);
  }

  // --- Rewards on a map

  RestructureData(card: number, kind: number): number | undefined {
    const special = SPECIALS[kind - 1];
    return special && CoopSpecialDropConfig.Get(card)?.[special];
  }

  /** All rewards of a partner's own that boxes can contain. */
  partnerRewards(card: number): number[] {
    const kinds = new Set(CoopLevelDropConfig.rows().flatMap(({ SpecialDrop }) => SpecialDrop));
    return [...kinds].flatMap((kind) => this.RestructureData(card, kind) || []);
  }

  /** Rewards that the chosen partner adds to a box. */
  partnerRewardsIn(box: TileRow): number[] {
    const { SpecialDrop = [] } = CoopLevelDropConfig.Get(dropOf(box)) ?? {};
    return SpecialDrop.flatMap((kind) => this.RestructureData(this.info?.knightid ?? 0, kind) || []);
  }

  /** All items that a map's boxes can contain, as a set. */
  GetDropAwards(map: number): Record<number, 1> {
    const partner = this.info?.knightid ?? 0;
    const items = CoopLevelDropConfig.rows()
      .filter(({ DropParam }) => Math.floor(DropParam / 10_000) === map)
      .flatMap(({ CommonDrop, SpecialDrop }) => [
        ...(ItemGroupConfig.Get(CommonDrop)?.Items ?? []),
        ...(ItemGroupConfig.Get(CommonDrop)?.RandomItems ?? []),
        ...SpecialDrop.flatMap((kind) => this.RestructureData(partner, kind) || []),
      ]);
    this.allReward = Object.fromEntries(items.map((item) => [item, 1 as const]));
    return this.allReward;
  }

  // --- Red points

  Redot_NoGetd(): boolean {
    return CoopTaskConfig.rows().some(({ CubeID }) => this.canTake(CubeID));
  }

  /** Whether tasks are left that the player hasn't looked at since the sign-in. */
  Redot_NoFinish(): boolean {
    if (APP.DATA.RedMarks.IsSee(SEEN_TASKS)) return false;
    return this.info?.tasks.some(({ taskid }) => !this.isGetedTask(taskid)) ?? false;
  }

  /** Whether all tasks of a cube are done and its reward isn't taken. */
  canTake(cube: number): boolean {
    const waiting = this.info?.cubeids ?? [];
    const tasks = CoopTaskConfig.Get(cube)?.TaskID ?? [];
    return (!waiting.length || waiting.includes(cube)) && tasks.every((id) => this.isGetedTask(id));
  }

  Redot_Wartoken(): boolean {
    return !APP.DATA.RedMarks.IsSee(SEEN_PASS) && this.canTakePass();
  }

  /** Whether a pass level has a reward to take. */
  canTakePass(): boolean {
    const { battlelevel = 0 } = this.info ?? {};
    return Array.from({ length: battlelevel }, (_, i) => this.GetWarTokenInfo(i + 1)).some(
      ([free, paid]) => !free || (this.isPassBought && !paid),
    );
  }

  // Not called in this client

  IsOpenTime = (): boolean => (this.info?.endtime ?? 0) > APP.TIME.Now();
}

registerRecord('CoopInvitation', CoopInvitation);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CoopInvitation: CoopInvitation;
  }
}
