import { TileMainType as Tile } from '../tables/enums/modes.ts';

// Maps that are walked tile by tile: outings, trials and mazes (`content/card-game/tables/modes/walks.ts`). Steps and
// fights cost nothing and have no daily limit. When new maps come: `coop.ts`, `girl-trial.ts` and `time-top.ts` in
// `server/card-game/modes`.

/** A tile of a map on which the player walks from tile to tile. */
export interface TileRow {
  MapID: number;
  UniqueID: number;
  PosX: number;
  PosY: number;
  TileMainType: number;
  TileMinType: number;
  RewardDrop: number;
  EffectParam: readonly number[];
  InitState: number;
}

/** The partner's highest pressure on an outing. It makes enemies stronger: `server/card-game/modes/coop.ts`. */
export const MAX_PRESSURE = 100;
/** The pressure that a lost fight adds, and that a cup of tea removes. */
export const LOST_PRESSURE = 15;
export const TEA_PRESSURE = 40;

/** The box's id in `CoopLevelDropConfig`. */
export const dropOf = ({ MapID, TileMinType }: TileRow): number => MapID * 10_000 + TileMinType;

/** The state of a tile that is finished: its fight won, its box open or its gate moved. */
export const DONE = 1;

/** Tiles that block the way until they are finished. */
const BARRIERS: readonly number[] = [Tile.Enemy, Tile.Disappear];

const areBeside = (a: TileRow, b: TileRow): boolean =>
  Math.abs(a.PosX - b.PosX) + Math.abs(a.PosY - b.PosY) === 1;

/** The path to each tile that can be reached, without the start. The nearest tiles come first. */
export function pathsFrom(
  tiles: readonly TileRow[],
  start: number,
  stateOf: (tile: number) => number,
): Map<number, number[]> {
  const ways = new Map<number, number[]>([[start, []]]);
  for (const [id, way] of ways) {
    const here = tiles.find(({ UniqueID }) => UniqueID === id);
    if (!here || (id !== start && BARRIERS.includes(here.TileMainType) && stateOf(id) !== DONE)) continue;
    for (const next of tiles)
      if (!ways.has(next.UniqueID) && areBeside(here, next)) ways.set(next.UniqueID, [...way, next.UniqueID]);
  }
  return ways;
}

/** The player stops beside such a tile, not on it. */
export const isBarrier = ({ TileMainType }: TileRow): boolean => BARRIERS.includes(TileMainType);

export const isSmallBox = ({ TileMainType, TileMinType }: TileRow): boolean =>
  TileMainType === Tile.Reward && TileMinType === 1;

/** The map's gates. Its machine opens all of them. */
export const gatesOf = (tiles: readonly TileRow[]): number[] =>
  tiles.filter(({ TileMainType }) => TileMainType === Tile.Disappear).map(({ UniqueID }) => UniqueID);
