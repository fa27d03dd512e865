import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { DAY } from '../../../core/time/calendar.ts';
import { toast } from '../../../net/feedback.ts';
import { ShowType } from '../../../ui/dialog/biz-dialog.ts';
import { GetItemName } from '../../../ui/toolbox/names.ts';
import { ifStaying } from '../../../ui/toolbox/staying.ts';
import { APP } from '../../ground/app.ts';
import { ask, askOnce, C2S } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import { word } from '../../ground/words.ts';
import { type CubeBox, type CubeLevel, helperPrice } from '../../rules/magic-cube.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { MagicCubeLevelConfig, MagicCubeRewardConfig } from '../../tables/modes.ts';
import { EnemyConfig } from '../../tables/stages.ts';
import type { Gained, Pair } from '../../wire/records.ts';
import { isIn } from '../schedule/time-windows.ts';
import { showFight } from './show-fight.ts';

/** As the server has set it up. */
export interface CubeEntry {
  /** 1 by the server's days, 2 by dates. */
  Type: number;
  OpenTime: string;
  EndTime: string;
  OpenCond: number[];
  Para1: number[];
  Para2: number[];
  /** Maps, counted from the first, and the days after which those up to each open. */
  Stage: number[];
  StageOpenTime: number[];
  Level: number;
  AwakeLevel: number;
}

type Done = (() => void) | undefined;

/** No map has a higher number. */
const NO_MAP = 999;
const MAP = 'magic_map';
const PLACE = 'magic_map_start_pos_';
const HELPERS = 'magic_npc_stage';
const BOX = 'box_';
const WON = 1;
const TAKEN = 2;
const NO_CHOICE = -1;
const checkRedPoints = () => EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);

/** Maps whose levels have two sides each, with helpers for them, and boxes behind all of a side. */
export class MagicCubeWorld {
  private levelInfo: Record<number, CubeLevel> = {};
  private rewardInfo: Record<number, CubeBox> = {};
  private mapConfigs: Record<number, MagicCubeLevelConfig> = {};
  private GMConfig: CubeEntry | null = null;
  /** The level that was won last. */
  private cachePartStage: number | null = null;
  private firstMapID: number | null = null;

  // --- When it is open

  ActIsOpen(): boolean {
    const entries: CubeEntry[] =
      APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.MagicCubeWorld)?.MagicCubeOpen ?? [];
    const open = entries.find(
      ({ Type, OpenTime, EndTime, OpenCond, Para1, Para2 }) =>
        APP.Helper.ConditionHelper.IsCompositeConditionEnough(OpenCond, Para1, Para2) &&
        isIn({ byDay: Type === 1, from: OpenTime, to: EndTime }),
    );
    if (open) this.GMConfig = open;
    return open !== undefined;
  }

  GetGMActConfig(): CubeEntry | null {
    if (!this.GMConfig) this.ActIsOpen();
    return this.GMConfig;
  }

  /** By levels. None while it has never been open. */
  GetOpenMap(): Readonly<Record<number, MagicCubeLevelConfig>> {
    const entry = this.GetGMActConfig();
    if (!entry || Object.keys(this.mapConfigs).length) return this.mapConfigs;
    const { TIME, DATA } = APP;
    const start =
      entry.Type === 2
        ? TIME.FormatTimeToTimeStamp(entry.OpenTime)
        : TIME.GetServerOpenTimeZero() + DAY * (Number(entry.OpenTime) - 1);
    const day = TIME.GetTwoTimeOver(start, DATA.serverOpenTime) + 1;
    for (const row of MagicCubeLevelConfig.rows()) {
      const [first = 0, last = 0] = row.ServerTime;
      if (first <= day && day <= last) this.mapConfigs[row.LevelID] = row;
    }
    return this.mapConfigs;
  }

  private get levels(): MagicCubeLevelConfig[] {
    return Object.values(this.GetOpenMap());
  }

  GetFirstMapID(): number {
    this.firstMapID ??= Math.min(NO_MAP, ...this.levels.map(({ MapID }) => MapID));
    return this.firstMapID;
  }

  /** Otherwise when it opens. */
  MapIsUnlock(map: number): [isOpen: true, when: 0] | [isOpen: false, when: number] {
    const entry = this.GetGMActConfig();
    if (!entry) return [false, 0];
    const place = entry.Stage.findIndex((last) => last >= map - this.GetFirstMapID() + 1);
    const days = entry.StageOpenTime[place] ?? 0;
    const { TIME } = APP;
    const when =
      entry.Type === 2
        ? TIME.FormatTimeToTimeStamp(entry.OpenTime) + DAY * (days - 1)
        : entry.Type === 1
          ? DAY * (Number(entry.OpenTime) + days) + TIME.GetServerOpenTimeZeroTime()
          : 0;
    return when <= TIME.Now() ? [true, 0] : [false, when];
  }

  /** Tells what is in the way. */
  MapCanTeleport(map: number): boolean {
    if (map === 1) return true;
    if (!this.MapIsUnlock(map)[0]) {
      toast(word('magic_map_lock'));
      return false;
    }
    const isReached = this.levels.some(({ MapID, LevelID }) => MapID === map && this.PassPreStage(LevelID));
    if (!isReached) toast(word('magic_map_pre_stage_not_pass'));
    return isReached;
  }

  // --- What the server knows

  Begin(): void {
    this.TryGetServerData();
  }

  GetServerData(done?: Done): void {
    if (!this.ActIsOpen()) return;
    ask(C2S('magic_cube.MagicCubeInfo'), {}, ({ level_info, magic_boxs }) => {
      for (const level of level_info) this.levelInfo[level.levelid] = level;
      for (const box of magic_boxs) this.rewardInfo[box.boxid] = box;
      this.InitData();
      done?.();
    });
  }

  TryGetServerData(): void {
    if (!Object.keys(this.levelInfo).length) this.GetServerData();
  }

  InitData(): void {
    for (const { LevelID: levelid } of this.levels)
      this.levelInfo[levelid] ??= { levelid, status: 0, help_cnt: 0, last_time: 0, cur_help_npc: [] };
    for (const { ID: boxid } of MagicCubeRewardConfig.rows())
      this.rewardInfo[boxid] ??= { boxid, isget: false, option_item: NO_CHOICE };
    this.TryClearLocalData();
  }

  /** What the device has noted belongs to one period. */
  TryClearLocalData(): void {
    const entry = this.GetGMActConfig();
    const { TIME, Helper, PlayerPrefsManager } = APP;
    const { NetworkHelper } = Helper;
    if (!entry) return;
    if (!NetworkHelper.RecordData) {
      // Without the server's notes, every period would look new
      NetworkHelper.GetClientDataNew(() => this.TryClearLocalData());
      return;
    }
    const start =
      entry.Type === 1
        ? TIME.GetServerOpenTimeZeroTime() + DAY * (Number(entry.OpenTime) - 1)
        : TIME.FormatTimeToTimeStamp(entry.OpenTime);
    const key = NetworkHelper.DataEnum.magic_map_start_time;
    if (Number(NetworkHelper.GetClientLocalData(key)) === start) return;
    for (const { MapID, LevelID } of this.levels) {
      PlayerPrefsManager.DeleteKey(PLACE + MapID);
      PlayerPrefsManager.DeleteKey(HELPERS + LevelID);
    }
    for (const { ID } of MagicCubeRewardConfig.rows()) PlayerPrefsManager.DeleteKey(BOX + ID);
    NetworkHelper.SetClietDataNew(key, start);
    PlayerPrefsManager.DeleteKey(MAP);
  }

  // --- Levels

  GetStageData = (level: number): CubeLevel | undefined => this.levelInfo[level];

  GetSelectMap(): number {
    return APP.PlayerPrefsManager.GetInt(MAP, this.GetFirstMapID());
  }

  SetSelectMap(map: number): void {
    APP.PlayerPrefsManager.SetInt(MAP, map);
  }

  IsSameStage = (level: number): boolean => this.GetOpenMap()[level]?.MapID === this.GetSelectMap();

  GetMapStartPos(map: number, isReset = false): number {
    const stored = isReset ? 0 : APP.PlayerPrefsManager.GetInt(PLACE + map, 0);
    return stored || (this.levels.find(({ MapID }) => MapID === map)?.UniqueID ?? 0);
  }

  SetMapPos(map: number, tile: number): void {
    APP.PlayerPrefsManager.SetInt(PLACE + map, tile);
  }

  PassPreStage(level: number): boolean | undefined {
    const before = this.GetOpenMap()[level]?.PreDegree;
    const known = before ? this.levelInfo[before] : undefined;
    return before ? known && known.status > 0 : true;
  }

  TileIsShow = (level: number): boolean =>
    this.GetOpenMap()[level]?.Degree === 1 || this.PassPreStage(level) === true;

  ShowPartofStage = (): number | null => this.cachePartStage;
  ClearShowPreCache(): void {
    this.cachePartStage = null;
  }

  GetLimitAttributes(): [level: number, awakeLevel: number] {
    const { Level = 0, AwakeLevel = 0 } = this.GetGMActConfig() ?? {};
    return [Level, AwakeLevel];
  }

  ChallengeStage(levelid: number, teamid?: number): void {
    const { BattleID = 0 } = this.GetOpenMap()[levelid] ?? {};
    const helpers = this.levelInfo[levelid]?.cur_help_npc ?? [];
    const cur_help_npc: Pair[] = Object.entries(this.GetHelpNpcPos(levelid)).flatMap(([place, image]) =>
      helpers
        .filter((key) => EnemyConfig.Get(key)?.ImageID === image)
        .map((key) => ({ key, value: Number(place) })),
    );
    const show = ifStaying(showFight);
    ask(
      C2S('magic_cube.ChallengeMagicLevel'),
      { levelid, cur_help_npc, teamid },
      ({ is_win, report, cur_level_info }) => {
        if (is_win) this.cachePartStage = levelid;
        this.levelInfo[levelid] = cur_level_info;
        show(BattleID, report, { result: 'BIZBattleResult_DailyCopy' });
      },
    );
  }

  /** For the developer: all plain levels, without waiting. */
  BatttleAllTest(): void {
    for (const { LevelID, Degree } of this.levels) if (Degree === 1) this.ChallengeStage(LevelID);
  }

  GetStageRewardBox(levelid: number, done: (awards: Gained[]) => void): void {
    askOnce(C2S('magic_cube.GetMagicLevelAward'), { levelid }, ({ awards }) => {
      const level = this.levelInfo[levelid];
      if (level) level.status = TAKEN;
      done(awards);
      EventManager.TriggerListener(EventType.OnGetMagicCubeRewrd);
      checkRedPoints();
    });
  }

  // --- Helpers

  /** The first change of a day costs nothing. */
  SelectCard(levelid: number, cards: readonly number[], done?: Done): void {
    const level = this.levelInfo[levelid];
    if (!level) return;
    if (level.cur_help_npc.some((card) => cards.includes(card))) {
      done?.();
      return;
    }
    const send = () =>
      askOnce(C2S('magic_cube.SetMagicLevelHelpGirl'), { levelid, cur_help_npc: [...cards] }, () => {
        level.cur_help_npc = [...cards];
        level.last_time = APP.TIME.Now();
        level.help_cnt++;
        this.ClearHelpNpcPos(levelid);
        done?.();
      });
    if (!level.help_cnt || !APP.TIME.IsSameDay(level.last_time, APP.TIME.Now())) {
      send();
      return;
    }
    const [item, price] = helperPrice(level.help_cnt);
    const question = word('change_support_card', price, GetItemName(item));
    APP.DIALOG.ShowMsg(ShowType.EnsureAndCancel, question, send);
  }

  SetHelpNpcPos(level: number, image: number, place: number): void {
    const places: Record<number, number | null> = this.GetHelpNpcPos(level);
    for (const [key, known] of Object.entries(places)) if (known === image) places[Number(key)] = null;
    places[place] = image;
    const pairs = Object.entries(places);
    const isGapped = pairs.length < Math.max(...Object.keys(places).map(Number)) + 1;
    const text = pairs.map(([key, known]) => `${key}|${known}`).join('|') + (isGapped ? '|' : '');
    APP.PlayerPrefsManager.SetString(HELPERS + level, text);
  }

  /** Who stands where, by places. */
  GetHelpNpcPos(level: number): Record<number, number | null> {
    const fields = APP.PlayerPrefsManager.GetString(HELPERS + level, '').split('|');
    const places: Record<number, number | null> = {};
    for (let i = 0; i < fields.length - 2; i += 2) {
      const image = Number(fields[i + 1]);
      places[Number(fields[i])] = Number.isNaN(image) ? null : image;
    }
    return places;
  }

  ClearHelpNpcPos(level: number): void {
    APP.PlayerPrefsManager.DeleteKey(HELPERS + level);
  }

  // --- Boxes

  IsGetNormalBox = (box: number): boolean => this.rewardInfo[box]?.isget ?? false;

  /** All levels of that side are won. */
  GetBigReward(degree: number): boolean {
    return this.levels
      .filter(({ Degree }) => Degree === degree)
      .every(({ LevelID }) => this.levelInfo[LevelID]?.status !== 0);
  }

  PassAllNormalStage = (): boolean => this.GetBigReward(1);

  SetBoxReward(box: number, item: number): void {
    APP.PlayerPrefsManager.SetInt(BOX + box, item);
    checkRedPoints();
  }

  GetBoxRewardShow(box: number): number {
    const known = this.rewardInfo[box];
    return known?.isget ? known.option_item : APP.PlayerPrefsManager.GetInt(BOX + box, 0);
  }

  private get openBoxes(): MagicCubeRewardConfig[] {
    const { ConditionHelper } = APP.Helper;
    return MagicCubeRewardConfig.rows().filter(({ Condition, Param1, Param2 }) =>
      ConditionHelper.IsConditionEnough(Condition, Param1, Param2),
    );
  }

  EmptyBox = (): boolean => this.openBoxes.some(({ ID }) => this.GetBoxRewardShow(ID) === 0);

  CanGetBoxReward(): boolean {
    return this.openBoxes.some(
      ({ ID, Degree }) =>
        this.GetBigReward(Degree) &&
        (Degree > 1 || this.GetBoxRewardShow(ID) !== 0) &&
        !this.IsGetNormalBox(ID),
    );
  }

  GetRewardBox(done: (awards: Gained[]) => void): void {
    if (!this.CanGetBoxReward()) {
      toast(word('common_meiyoukelingqu'));
      return;
    }
    const boxs = MagicCubeRewardConfig.rows()
      .filter(({ ID, Degree }) => this.GetBigReward(Degree) && !this.IsGetNormalBox(ID))
      .map(({ ID, Degree }) => ({ key: ID, value: Degree > 1 ? 0 : this.GetBoxRewardShow(ID), Degree }))
      .filter(({ Degree, value }) => Degree > 1 || value !== 0)
      .map(({ key, value }) => ({ key, value }));
    askOnce(C2S('magic_cube.GetMagicBoxAward'), { boxs }, ({ awards }) => {
      for (const { key, value } of boxs)
        this.rewardInfo[key] = { boxid: key, isget: true, option_item: value };
      done(awards);
      checkRedPoints();
    });
  }

  hasReward = (): boolean => Object.values(this.levelInfo).some(({ status }) => status === WON);
  MapRewardBoxCanGet = (map: number): boolean => this.countOf(map, WON) > 0;
  MapGetBoxCount = (map: number): number => this.countOf(map, TAKEN);

  private countOf(map: number, status: number): number {
    return this.levels.filter(
      ({ MapID, LevelID }) => MapID === map && this.levelInfo[LevelID]?.status === status,
    ).length;
  }

  AllGetBoxCount = (): number =>
    Object.values(this.levelInfo).filter(({ status }) => status === TAKEN).length;
  AllClearStageCount = (): number => Object.values(this.levelInfo).filter(({ status }) => status > 0).length;

  Clear(): void {
    this.levelInfo = {};
    this.rewardInfo = {};
    this.GMConfig = null;
  }
}

keep('MagicCube', MagicCubeWorld);

declare module '../../ground/app.ts' {
  interface CardSlots {
    MagicCube: MagicCubeWorld;
  }
}
