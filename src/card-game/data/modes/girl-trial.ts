/*
 * Tracks which single-card trials are open now and which maps the player has passed in each. A
 * refresh first filters the server's entries by time type, conditions and window, and asks for
 * progress only if a trial is left. A map belongs to a trial through its map form, so requests and
 * progress lookups depend on the filtered list and find nothing before it is filled. The shared
 * maps are told apart by activity id, under which progress is stored.
 */
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, C2S } from '../../ground/requests.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import {
  GirlTrialBattleConfig,
  GirlTrialLevelConfig,
  GirlTrialMapConfig,
  GirlTrialMapFormConfig,
} from '../../tables/modes.ts';
import type { Pair } from '../../wire/records.ts';
import { isIn, leftOf, windowOf } from '../schedule/time-windows.ts';
import { type Done, TileRun } from './tile-run.ts';

/** A limited-time trial of one card, as the server has configured it. */
export interface TrialEntry {
  ID: number;
  /** 1: times are server days; 2: they are dates. */
  TimeType: number;
  OpenTime: string;
  EndTime: string;
  OpenCond: number[];
  Param1: number[];
  Param2: number[];
  /**
   * Ties the trial to the maps in the `GirlTrialMapFormConfig` row of the same form.
   */
  MapForm: number;
  /**
   * 0 makes `GetMapCharacter` fall back to `Character`.
   */
  SkinID: number;
  Character: number;
}

/**
 * One trial's progress in the server's reply; `pass_maps` holds map ids.
 */
interface ActMaps {
  act_id: number;
  map_id: number;
  pass_maps: number[];
}

/**
 * Trials of single cards. All use the same maps, and each has its own progress. Whose turn it is, and when the next one
 * begins: `server/card-game/modes/girl-trial.ts`.
 */
export class GirlTrial extends TileRun {
  protected readonly requests = 'girltrial.GirlTrial';
  protected readonly tiles = GirlTrialMapConfig;
  protected readonly levels = GirlTrialLevelConfig;

  private openGMConfigs: TrialEntry[] = [];
  /** By activity id. */
  private mapsInfo: Record<number, ActMaps> = {};

  /**
   * `act_id` is undefined while no open trial uses the map's form.
   */
  protected override placeOn(map: number) {
    return { map_id: map, act_id: this.GetActIDByMapID(map) };
  }

  Begin(): void {
    resetData(this);
    this.GetServerInfo();
  }

  // --- Open trials

  GetServerInfo(done?: Done): void {
    // Must come first: `GetActMapInfo` sends nothing while the list is empty.
    this.SyncOpenGMConfig();
    this.GetActMapInfo(done);
  }

  SyncOpenGMConfig(): void {
    const entries: TrialEntry[] =
      APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.GirlTrial)?.GirlTrial ?? [];
    const { ConditionHelper } = APP.Helper;
    // An entry with another time type is dropped before its conditions and window are looked at.
    this.openGMConfigs = entries.filter(
      (entry) =>
        [1, 2].includes(entry.TimeType) &&
        ConditionHelper.IsCompositeConditionEnough(entry.OpenCond, entry.Param1, entry.Param2) &&
        isIn(windowOf(entry)),
    );
  }

  /** Seconds until the first trial closes. */
  GetLastCloseTime(): number {
    // With 7200 and 3600 seconds left the result is 3600. Without open trials it is the largest
    // safe integer, so a caller gets a number either way.
    const left = this.openGMConfigs.map((entry) => leftOf(windowOf(entry)));
    return Math.min(2 ** 53 - 1, ...left);
  }

  /**
   * Goes by the last filtering: a trial that has ended since then counts until `SyncOpenGMConfig`
   * runs again.
   */
  AnyGirlTrialOpen = (): boolean => this.openGMConfigs.length > 0;
  GetMapGMConfig = (act: number) => this.openGMConfigs.find(({ ID }) => ID === act);

  /**
   * Goes from the map to its form, then to the first open trial with that form.
   */
  GetActIDByMapID(map: number): number | undefined {
    const form = GirlTrialMapFormConfig.rows().find(({ MapID }) => MapID.includes(map))?.MapForm ?? 0;
    return this.openGMConfigs.find(({ MapForm }) => MapForm === form)?.ID;
  }

  /** The trial's skin, or its card. */
  GetMapCharacter(map: number): number | undefined {
    const entry = this.GetMapGMConfig(this.GetActIDByMapID(map) ?? 0);
    // `||` and not `??`, because a `SkinID` of 0 must also lead to the card.
    return entry?.SkinID || entry?.Character;
  }

  // --- Maps

  GetActMapInfo(done?: Done): void {
    // Without an open trial `done` isn't called.
    if (!this.AnyGirlTrialOpen()) return;
    ask(C2S('girltrial.GetGirlTrialMapId'), {}, ({ act_maps }) => {
      for (const maps of act_maps) this.mapsInfo[maps.act_id] = maps;
      done?.();
    });
  }

  GetSelectMapInfo(map: number, done?: Done): void {
    ask(C2S('girltrial.GirlTrialInfo'), this.placeOn(map), (state) => {
      // The player may have chosen another map meanwhile
      if (map === this.selectMapID) this.applyState({ ...state, map_id: map });
      // Runs even if the state was dropped because of another choice.
      done?.();
    });
  }

  SetCacheMapID(map: number): void {
    this.chooseMap(map);
  }

  /** Whether a map is open. */
  stageLock(map: number): boolean {
    // A map without a `PreMap` is open from the start.
    const before = GirlTrialLevelConfig.Get(map)?.PreMap;
    return !before || this.hasPassed(map, before);
  }

  stageClear = (map: number): boolean => this.hasPassed(map, map);

  /**
   * Looks up both ids in the trial of `map`, so passing the earlier map in another trial doesn't
   * count. Unknown progress counts as not passed.
   */
  private hasPassed(map: number, passed: number): boolean {
    return this.mapsInfo[this.GetActIDByMapID(map) ?? 0]?.pass_maps.includes(passed) ?? false;
  }

  // --- Actions on a map

  /** `knights` lists the cards by their places. */
  ChallengeStage(tile: number, knights: Pair[], done?: Done): void {
    this.fight(
      tile,
      { knights_map: knights },
      (battle) => GirlTrialBattleConfig.Get(battle)?.BattleRound,
      done,
    );
  }

  ArriveDestination(_map: number, tile: number, done?: Done): void {
    // Kept in a constant, since the selection can change before the callback runs.
    const map = this.selectMapID;
    this.finishMap(map, tile, () => {
      this.forget(map);
      done?.();
      // Opens the following map, as `stageLock` reads `pass_maps`. `done` has already run by then
      // and sees the old progress.
      this.GetActMapInfo();
    });
  }

  ClearData(): void {
    this.selectMapID = 0;
    this.openGMConfigs = [];
    this.mapsInfo = {};
    this.unique_state = {};
  }

  Clear(): void {
    this.ClearData();
  }

  // Not called in this client

  GetOpenGMConfig = (): readonly TrialEntry[] => this.openGMConfigs;
  GetCacheMapID = (): number => this.selectMapID;

  CharacterMoveGM(x: number, y: number): void {
    // If several tiles share a position the last one is taken; without a match the move goes to
    // tile 0.
    const tile = this.tilesOf().findLast(({ PosX, PosY }) => PosX === x && PosY === y);
    this.CharacterMove(tile?.UniqueID ?? 0);
  }
}

registerRecord('GirlTrial', GirlTrial);

declare module '../../ground/app.ts' {
  interface CardRecords {
    GirlTrial: GirlTrial;
  }
}
