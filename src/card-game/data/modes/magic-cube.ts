import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { ShowType } from '../../../ui/dialog/biz-dialog.ts';
import { GetItemName } from '../../../ui/toolbox/names.ts';
import { watchScreen } from '../../../ui/toolbox/staying.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askForFight, askWithRetry, C2S } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import { type CubeBox, type CubeLevel, helperPrice } from '../../rules/magic-cube.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import { MagicCubeLevelConfig, MagicCubeRewardConfig } from '../../tables/modes.ts';
import { EnemyConfig } from '../../tables/stages.ts';
import type { Gained, Pair } from '../../wire/records.ts';
import { forgetPlaces, type HelperPlaces, readPlaces, storePlaces } from './cube-helpers.ts';
import { type CubeEntry, isOpen, openingOf, startOf } from './cube-period.ts';
import { showFight } from './show-fight.ts';

type Done = (() => void) | undefined;

/** `GetFirstMapID` of a cube without maps. */
const NO_MAP = 999;
/** Storage keys: the chosen map, the player's tile on each map, the chosen item of each box. */
const MAP = 'magic_map';
const TILE = 'magic_map_start_pos_';
const BOX = 'box_';
/** `status` of a level whose reward waits, and of one whose reward is taken. */
const WON = 1;
const TAKEN = 2;
/** `Degree` of the cube's front. Its boxes hold one item of the player's choice; those of the back don't. */
const FRONT = 1;
/** `option_item` of a box without a choice yet. */
const NO_CHOICE = -1;
const checkRedPoints = () => EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);

/**
 * The magic cube: maps whose levels have a front and a back, helpers for each level, and a box behind each side. When
 * levels open and a new cube comes: `server/card-game/modes/magic-cube.ts`; prices of helpers:
 * `src/card-game/rules/magic-cube.ts`.
 */
export class MagicCubeWorld {
  private levelInfo: Record<number, CubeLevel> = {};
  private rewardInfo: Record<number, CubeBox> = {};
  private mapConfigs: Record<number, MagicCubeLevelConfig> = {};
  private GMConfig: CubeEntry | null = null;
  /** The level won last. */
  private cachePartStage: number | null = null;
  private firstMapID: number | null = null;

  Begin(): void {
    resetData(this);
    this.GetServerData();
  }

  Clear(): void {
    this.levelInfo = {};
    this.rewardInfo = {};
    this.GMConfig = null;
  }

  // --- When the cube and its maps are open

  ActIsOpen(): boolean {
    const { GMActivityManager } = APP.DATA;
    const entries: CubeEntry[] =
      GMActivityManager.GetGMActivityData(GMActivityType.MagicCubeWorld)?.MagicCubeOpen ?? [];
    const open = entries.find(isOpen);
    if (open) this.GMConfig = open;
    return open !== undefined;
  }

  /** The current period; after its end the last one. */
  GetGMActConfig(): CubeEntry | null {
    if (!this.GMConfig) this.ActIsOpen();
    return this.GMConfig;
  }

  /** This period's levels by id. They depend on the server's age when the period begins. */
  GetOpenMap(): Readonly<Record<number, MagicCubeLevelConfig>> {
    const entry = this.GetGMActConfig();
    if (!entry || Object.keys(this.mapConfigs).length) return this.mapConfigs;
    const { TIME, DATA } = APP;
    const start = startOf(entry, TIME.GetServerOpenTimeZero());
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

  /** Whether a map is open; if not, when it opens. */
  MapIsUnlock(map: number): [isOpen: true, when: 0] | [isOpen: false, when: number] {
    const entry = this.GetGMActConfig();
    if (!entry) return [false, 0];
    const when = openingOf(entry, map - this.GetFirstMapID() + 1);
    return when <= APP.TIME.Now() ? [true, 0] : [false, when];
  }

  /** Whether the player can fight on a map; if not, a toast says why. */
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

  // --- Records from the server

  GetServerData(done?: Done): void {
    if (!this.ActIsOpen()) return;
    ask(C2S('magic_cube.MagicCubeInfo'), {}, ({ level_info, magic_boxs }) => {
      for (const level of level_info) this.levelInfo[level.levelid] = level;
      for (const box of magic_boxs) this.rewardInfo[box.boxid] = box;
      this.InitData();
      done?.();
    });
  }

  /** The server sends only levels and boxes that the player has changed. */
  InitData(): void {
    for (const { LevelID: levelid } of this.levels)
      this.levelInfo[levelid] ??= { levelid, status: 0, help_cnt: 0, last_time: 0, cur_help_npc: [] };
    for (const { ID: boxid } of MagicCubeRewardConfig.rows())
      this.rewardInfo[boxid] ??= { boxid, isget: false, option_item: NO_CHOICE };
    this.TryClearLocalData();
  }

  /** Deletes the choices that the device has stored in an earlier period. */
  TryClearLocalData(): void {
    const entry = this.GetGMActConfig();
    const { NetworkHelper } = APP.Helper;
    if (!entry) return;
    if (!NetworkHelper.RecordData) {
      // Without the server's notes, every period looks new
      NetworkHelper.GetClientDataNew(() => this.TryClearLocalData());
      return;
    }
    const start = startOf(entry);
    const key = NetworkHelper.DataEnum.magic_map_start_time;
    if (Number(NetworkHelper.GetClientLocalData(key)) === start) return;
    for (const { MapID, LevelID } of this.levels) {
      APP.PlayerPrefsManager.DeleteKey(TILE + MapID);
      forgetPlaces(LevelID);
    }
    for (const { ID } of MagicCubeRewardConfig.rows()) APP.PlayerPrefsManager.DeleteKey(BOX + ID);
    APP.PlayerPrefsManager.DeleteKey(MAP);
    NetworkHelper.SetClietDataNew(key, start);
  }

  // --- Levels

  GetStageData = (level: number): CubeLevel | undefined => this.levelInfo[level];

  SetSelectMap(map: number): void {
    APP.PlayerPrefsManager.SetInt(MAP, map);
  }

  /** Whether the level before this one is won; undefined if the server hasn't sent that one. */
  PassPreStage(level: number): boolean | undefined {
    const before = this.GetOpenMap()[level]?.PreDegree;
    const known = before ? this.levelInfo[before] : undefined;
    return before ? known && known.status > 0 : true;
  }

  TileIsShow = (level: number): boolean =>
    this.GetOpenMap()[level]?.Degree === FRONT || this.PassPreStage(level) === true;

  ChallengeStage(levelid: number, teamid?: number): void {
    const { BattleID = 0 } = this.GetOpenMap()[levelid] ?? {};
    const cur_help_npc = this.placedHelpers(levelid);
    const isStaying = watchScreen();
    askForFight(
      C2S('magic_cube.ChallengeMagicLevel'),
      { levelid, cur_help_npc, teamid },
      ({ is_win, report, cur_level_info }) => {
        if (is_win) this.cachePartStage = levelid;
        this.levelInfo[levelid] = cur_level_info;
        showFight(BattleID, report, { result: 'BIZBattleResult_DailyCopy', isStaying });
      },
    );
  }

  GetStageRewardBox(levelid: number, done: (awards: Gained[]) => void): void {
    askWithRetry(C2S('magic_cube.GetMagicLevelAward'), { levelid }, ({ awards }) => {
      const level = this.levelInfo[levelid];
      if (level) level.status = TAKEN;
      done(awards);
      EventManager.TriggerListener(EventType.OnGetMagicCubeRewrd);
      checkRedPoints();
    });
  }

  hasReward = (): boolean => Object.values(this.levelInfo).some(({ status }) => status === WON);
  AllClearStageCount = (): number => Object.values(this.levelInfo).filter(({ status }) => status > 0).length;

  // --- Helpers

  /** Changes a level's helpers. The first change of a day is free. */
  SelectCard(levelid: number, cards: readonly number[], done?: Done): void {
    const level = this.levelInfo[levelid];
    if (!level) return;
    if (level.cur_help_npc.some((card) => cards.includes(card))) {
      done?.();
      return;
    }
    const send = () =>
      askWithRetry(C2S('magic_cube.SetMagicLevelHelpGirl'), { levelid, cur_help_npc: [...cards] }, () => {
        level.cur_help_npc = [...cards];
        level.last_time = APP.TIME.Now();
        level.help_cnt++;
        this.ClearHelpNpcPos(levelid);
        done?.();
      });
    const isFree = !level.help_cnt || !APP.TIME.IsSameDay(level.last_time, APP.TIME.Now());
    if (isFree) {
      send();
      return;
    }
    const [item, price] = helperPrice(level.help_cnt);
    const question = word('change_support_card', price, GetItemName(item));
    APP.DIALOG.ShowMsg(ShowType.EnsureAndCancel, question, send);
  }

  /** Puts the helper with this picture in a place of the team, and takes it out of its earlier one. */
  SetHelpNpcPos(level: number, image: number, place: number): void {
    const places = Object.entries(readPlaces(level)).map(([key, known]) => [
      key,
      known === image ? null : known,
    ]);
    storePlaces(level, { ...Object.fromEntries(places), [place]: image });
  }

  ClearHelpNpcPos = (level: number): void => forgetPlaces(level);

  /** A level's helpers with their places, as a fight needs them. */
  private placedHelpers(level: number): Pair[] {
    const helpers = this.levelInfo[level]?.cur_help_npc ?? [];
    return Object.entries(readPlaces(level)).flatMap(([place, image]) =>
      helpers
        .filter((key) => EnemyConfig.Get(key)?.ImageID === image)
        .map((key) => ({ key, value: Number(place) })),
    );
  }

  // --- Boxes behind a side

  IsGetNormalBox = (box: number): boolean => this.rewardInfo[box]?.isget ?? false;

  /** Whether all levels of a side are won. */
  GetBigReward(degree: number): boolean {
    return this.levels
      .filter(({ Degree }) => Degree === degree)
      .every(({ LevelID }) => this.levelInfo[LevelID]?.status !== 0);
  }

  PassAllNormalStage = (): boolean => this.GetBigReward(FRONT);

  /** Stores the item that the player has chosen from a box. */
  SetBoxReward(box: number, item: number): void {
    APP.PlayerPrefsManager.SetInt(BOX + box, item);
    checkRedPoints();
  }

  /** The item chosen from a box; 0 for none. */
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

  private readonly isDue = ({ ID, Degree }: MagicCubeRewardConfig): boolean => {
    const isChosen = Degree > FRONT || this.GetBoxRewardShow(ID) !== 0;
    return isChosen && this.GetBigReward(Degree) && !this.IsGetNormalBox(ID);
  };

  CanGetBoxReward = (): boolean => this.openBoxes.some(this.isDue);

  /** Opens all boxes that are due. */
  GetRewardBox(done: (awards: Gained[]) => void): void {
    if (!this.CanGetBoxReward()) {
      toast(word('common_meiyoukelingqu'));
      return;
    }
    const boxs = MagicCubeRewardConfig.rows()
      .filter(this.isDue)
      .map(({ ID, Degree }) => ({ key: ID, value: Degree > FRONT ? 0 : this.GetBoxRewardShow(ID) }));
    askWithRetry(C2S('magic_cube.GetMagicBoxAward'), { boxs }, ({ awards }) => {
      for (const { key, value } of boxs)
        this.rewardInfo[key] = { boxid: key, isget: true, option_item: value };
      done(awards);
      checkRedPoints();
    });
  }

  // Not called in this client

  TryGetServerData(): void {
    if (!Object.keys(this.levelInfo).length) this.GetServerData();
  }

  IsSameStage = (level: number): boolean => this.GetOpenMap()[level]?.MapID === this.GetSelectMap();

  /** The player's tile on a map; at first, and after a reset, its entrance. */
  GetMapStartPos(map: number, isReset = false): number {
    const stored = isReset ? 0 : APP.PlayerPrefsManager.GetInt(TILE + map, 0);
    return stored || (this.levels.find(({ MapID }) => MapID === map)?.UniqueID ?? 0);
  }

  SetMapPos = (map: number, tile: number): void => APP.PlayerPrefsManager.SetInt(TILE + map, tile);

  ShowPartofStage = (): number | null => this.cachePartStage;
  ClearShowPreCache(): void {
    this.cachePartStage = null;
  }

  GetLimitAttributes(): [level: number, awakeLevel: number] {
    const { Level = 0, AwakeLevel = 0 } = this.GetGMActConfig() ?? {};
    return [Level, AwakeLevel];
  }

  /** Fights on all levels of the front at once, for tests by hand. */
  BatttleAllTest(): void {
    for (const { LevelID, Degree } of this.levels) if (Degree === FRONT) this.ChallengeStage(LevelID);
  }

  EmptyBox = (): boolean => this.openBoxes.some(({ ID }) => this.GetBoxRewardShow(ID) === 0);

  MapRewardBoxCanGet = (map: number): boolean => this.countOf(map, WON) > 0;
  MapGetBoxCount = (map: number): number => this.countOf(map, TAKEN);
  AllGetBoxCount = (): number =>
    Object.values(this.levelInfo).filter(({ status }) => status === TAKEN).length;

  private countOf(map: number, status: number): number {
    const levels = this.levels.filter(({ MapID }) => MapID === map);
    return levels.filter(({ LevelID }) => this.levelInfo[LevelID]?.status === status).length;
  }

  GetSelectMap = (): number => APP.PlayerPrefsManager.GetInt(MAP, this.GetFirstMapID());
  GetHelpNpcPos = (level: number): HelperPlaces => readPlaces(level);
}

registerRecord('MagicCube', MagicCubeWorld);

declare module '../../ground/app.ts' {
  interface CardRecords {
    MagicCube: MagicCubeWorld;
  }
}
