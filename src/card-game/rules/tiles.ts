import { TileMainType as Tile } from '../tables/enums/modes.ts';

/** Of a map that is walked tile by tile. */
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

/** How fed up with an outing a partner can be. */
export const MOST_PRESSURE = 100;
/** What a lost fight adds to it, and what a cup of tea takes away. */
export const LOST_PRESSURE = 15;
export const TEA_PRESSURE = 40;

/** A box's row of `CoopLevelDropConfig`. */
export const dropOf = ({ MapID, TileMinType }: TileRow): number => MapID * 10_000 + TileMinType;

/** What has been done there: a won fight, an opened box, a moved gate. */
export const DONE = 1;

/** Nobody gets past them before they are done. */
const BARRIERS: readonly number[] = [Tile.Enemy, Tile.Disappear];

const areBeside = (a: TileRow, b: TileRow): boolean =>
  Math.abs(a.PosX - b.PosX) + Math.abs(a.PosY - b.PosY) === 1;

/** The way to each tile that can be reached, without its first one. The nearest come first. */
export function waysFrom(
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

/** Where one can stand: beside what is in the way, not on it. */
export const isBarrier = ({ TileMainType }: TileRow): boolean => BARRIERS.includes(TileMainType);

export const isSmallBox = ({ TileMainType, TileMinType }: TileRow): boolean =>
  TileMainType === Tile.Reward && TileMinType === 1;

/** A map's machine moves them all. */
export const gatesOf = (tiles: readonly TileRow[]): number[] =>
  tiles.filter(({ TileMainType }) => TileMainType === Tile.Disappear).map(({ UniqueID }) => UniqueID);
