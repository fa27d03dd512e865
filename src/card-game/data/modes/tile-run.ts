import { watchScreen } from '../../../ui/toolbox/staying.ts';
import { askForFight, askWithRetry, C2S } from '../../ground/requests.ts';
import type { TileMapState } from '../../rules/tile-replies.ts';
import { DONE, isSmallBox, pathsFrom, type TileRow } from '../../rules/tiles.ts';
import { TileMainType as Tile } from '../../tables/enums/modes.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { Pair } from '../../wire/records.ts';
import { showFight } from './show-fight.ts';

interface LevelRow {
  MapID: number;
  /** The tile on which the player starts. */
  UniqueID: number;
}

interface Table<Row> {
  rows(): readonly Row[];
}

/** Prefixes of the requests. Each mode has the same ones under its own prefix. */
export type TileRequests = 'coopinvitation.CoopInvitation' | 'girltrial.GirlTrial' | 'toptime.TopTime';

export type Done = (() => void) | undefined;

/** A map that the player walks tile by tile, with enemies, boxes and machines. Three modes extend it. */
export abstract class TileRun {
  protected abstract readonly requests: TileRequests;
  protected abstract readonly tiles: Table<TileRow>;
  protected abstract readonly levels: Table<LevelRow>;
  /** The round after which a fight can be skipped. */
  protected readonly skipRound: number = 1;

  /** By tile id. */
  unique_state: Record<number, number> = {};
  /** The player's tile; 0 before the first step. */
  cur_unique_id = 0;
  /** The chosen map; 0 for none. */
  selectMapID = 0;

  /** The full name of a request. Its type is that of one mode, as all three have the same messages. */
  protected request<Action extends string>(action: Action): `toptime.TopTime${Action}` {
    return `${this.requests}${action}` as `toptime.TopTime${Action}`;
  }

  /** The fields that name the map in each request. */
  protected placeOn(map: number): { map_id: number; act_id?: number } {
    return { map_id: map };
  }

  /** Changes the current map. Maps number their tiles alike, so the states of another map are dropped. */
  protected chooseMap(map: number): void {
    if (map !== this.selectMapID) Object.assign(this, { unique_state: {}, cur_unique_id: 0 });
    this.selectMapID = map;
  }

  protected applyState({ map_id, cur_unique_id, unique_state }: TileMapState): void {
    this.chooseMap(map_id);
    this.cur_unique_id = cur_unique_id;
    for (const { key, value } of unique_state || []) this.unique_state[key] = value;
  }

  /** Marks tiles as done, unless the player has chosen another map since the request. */
  finish(map: number, ...tiles: readonly number[]): void {
    if (map !== this.selectMapID) return;
    for (const tile of tiles) this.unique_state[tile] = DONE;
  }

  /** Forgets the current map after its end or restart, unless the player has chosen another one since the request. */
  protected forget(map: number): void {
    if (map === this.selectMapID) this.chooseMap(0);
  }

  tilesOf(map = this.selectMapID): TileRow[] {
    return this.tiles.rows().filter(({ MapID }) => MapID === map);
  }

  protected tileAt(tile: number, map = this.selectMapID): TileRow | undefined {
    return this.tilesOf(map).find(({ UniqueID }) => UniqueID === tile);
  }

  GetTileState(tile: number): number {
    this.unique_state[tile] ??= this.tileAt(tile)?.InitState ?? 0;
    return this.unique_state[tile];
  }

  GetStartTileID(): number {
    this.cur_unique_id ||=
      this.levels.rows().findLast(({ MapID }) => MapID === this.selectMapID)?.UniqueID ?? 0;
    return this.cur_unique_id;
  }

  /** The way to each tile within reach, nearest first. */
  paths(): Map<number, number[]> {
    return pathsFrom(this.tilesOf(), this.GetStartTileID(), (tile) => this.GetTileState(tile));
  }

  /** The nearest tile with something to do. The map's end comes last. */
  nextTile(): TileRow | undefined {
    const isLast = ({ TileMainType }: TileRow) => TileMainType === Tile.Destination;
    const open = [...this.paths().keys()]
      .flatMap((id) => this.tileAt(id) ?? [])
      .filter((tile) => this.hasAction(tile));
    return open.find((tile) => !isLast(tile)) ?? open[0];
  }

  /**
   * Whether there is something to do on a tile. Plain ground has nothing, a gate opens by its machine, and the large
   * box opens after the small ones.
   */
  hasAction(tile: TileRow): boolean {
    const { TileMainType, UniqueID } = tile;
    if (TileMainType === Tile.Decorate || TileMainType === Tile.Disappear) return false;
    if (this.GetTileState(UniqueID) === DONE) return false;
    return TileMainType !== Tile.Reward || isSmallBox(tile) || this.CanGetBigBox();
  }

  // --- Actions on a tile

  private act(
    action: 'Move' | 'Plot',
    tile: number,
    done: () => void,
    atEnd?: (isAnswered: boolean) => unknown,
  ): void {
    askWithRetry(
      C2S(this.request(action)),
      { ...this.placeOn(this.selectMapID), unique_id: tile },
      () => done(),
      atEnd,
    );
  }

  /** `failed` runs if the server refuses, or doesn't reply. */
  CharacterMove(tile: number, done?: Done, failed?: Done): void {
    const map = this.selectMapID;
    const move = () => {
      if (map === this.selectMapID) this.cur_unique_id = tile;
      done?.();
    };
    this.act('Move', tile, move, (isAnswered) => isAnswered || failed?.());
  }

  /** Tells the server that the player has finished the tile's story. */
  TimeTopPlot(tile: number, done?: Done): void {
    this.act('Plot', tile, () => done?.());
  }

  CharacterGetReward(tile: number, done?: Done): void {
    const map = this.selectMapID;
    const body = { ...this.placeOn(map), unique_id: tile };
    askWithRetry(C2S(this.request('GetAwards')), body, ({ awards }) => {
      showAwards(awards);
      this.finish(map, tile);
      done?.();
    });
  }

  /** `tiles` are the machine and the gates that it moves. */
  SwitchTimeMachine(tiles: readonly number[], done?: Done): void {
    const map = this.selectMapID;
    const body = { ...this.placeOn(map), unique_ids: [...tiles] };
    askWithRetry(C2S(this.request('Machine')), body, () => {
      this.finish(map, ...tiles);
      done?.();
    });
  }

  /** Runs after a lost fight. */
  protected onDefeat(): void {}

  /** `rounds` returns a battle's limit of rounds. */
  protected fight(
    tile: number,
    more: { knights_map?: Pair[] },
    rounds: (battle: number) => number | undefined,
    done?: Done,
  ): void {
    const battle = this.tileAt(tile)?.EffectParam[0] ?? 0;
    const map = this.selectMapID;
    const body = { ...this.placeOn(map), unique_id: tile, ...more };
    const isStaying = watchScreen();
    askForFight(C2S(this.request('Battle')), body, ({ is_win, report }) => {
      if (is_win) this.finish(map, tile);
      else this.onDefeat();
      showFight(battle, report, {
        result: 'BIZBattleResult_TimeTop',
        words: '路通了，箱子在前面',
        rounds: rounds(battle),
        skipRound: this.skipRound,
        isStaying,
      });
      done?.();
    });
  }

  /** Finishes a map, and takes the reward for it. */
  protected finishMap(map: number, tile: number, done: () => void): void {
    askWithRetry(C2S(this.request('End')), { ...this.placeOn(map), unique_id: tile }, ({ awards }) => {
      showAwards(awards);
      done();
    });
  }

  protected reset(map: number, done?: Done): void {
    askWithRetry(C2S(this.request('Reset')), this.placeOn(map), () => {
      this.forget(map);
      done?.();
    });
  }

  // --- Boxes

  GetOpenSmallBoxCount(map = this.selectMapID): number {
    return this.tilesOf(map).filter((tile) => isSmallBox(tile) && this.unique_state[tile.UniqueID] === DONE)
      .length;
  }

  GetSmallBoxAllCount(map = this.selectMapID): number {
    return this.tilesOf(map).filter(isSmallBox).length;
  }

  CanGetBigBox(): boolean {
    return this.GetOpenSmallBoxCount() >= this.GetSmallBoxAllCount();
  }

  GetAllReward(map = this.selectMapID): boolean {
    return this.tilesOf(map)
      .filter(({ TileMainType }) => TileMainType === Tile.Reward)
      .every(({ UniqueID }) => this.unique_state[UniqueID] === DONE);
  }

  // Not called in this client

  GetSelectMapID = (): number => this.selectMapID;
}
