import { TileMainType as Tile } from '../../../../src/card-game/tables/enums/modes.ts';

/** Characters in a map's drawing. "." is plain ground, "S" the start, a space has no tile. */
const SIGNS: Readonly<Record<string, readonly [main: Tile, minor: number]>> = {
  '.': [Tile.Decorate, 1],
  S: [Tile.Decorate, 2],
  R: [Tile.Reward, 1],
  B: [Tile.Reward, 2],
  E: [Tile.Enemy, 1],
  H: [Tile.HP, 1],
  O: [Tile.Organ, 1],
  G: [Tile.Disappear, 1],
  P: [Tile.Department, 1],
  D: [Tile.Destination, 1],
  T: [Tile.Tips, 1],
};

const rowsOf = (drawing: string): string[] =>
  drawing
    .trim()
    .split('\n')
    .map((line) => line.trim());

interface Rewards {
  /** Item groups for small boxes, large boxes, and the end of the map. */
  small: number;
  large: number;
  end: number;
}

/**
 * The tiles of a map that is drawn in text. Enemies take the fights in the order of the list, and start again after
 * the last one.
 */
export function tiles(
  MapID: number,
  drawing: string,
  battles: readonly number[],
  { small, large, end }: Rewards,
) {
  let enemies = 0;
  const rows = rowsOf(drawing);
  const rewardOf = (main: Tile, minor: number) =>
    main === Tile.Destination ? end : main !== Tile.Reward ? 0 : minor === 1 ? small : large;
  return rows.flatMap((line, y) =>
    [...line].flatMap((sign, x) => {
      const found = SIGNS[sign];
      if (!found) return [];
      const [TileMainType, TileMinType] = found;
      const battle = TileMainType === Tile.Enemy ? battles[enemies++ % battles.length]! : 0;
      return [
        {
          MapID,
          UniqueID: tileAt(x, y),
          PosX: x,
          PosY: y,
          TileMainType,
          TileMinType,
          RewardDrop: rewardOf(TileMainType, TileMinType),
          EffectParam: battle ? [battle] : [],
          OneTime: 1,
        },
      ];
    }),
  );
}

const tileAt = (x: number, y: number): number => y * 10 + x + 1;

/** The tile on which the player starts: "S" in the drawing. */
export function startOf(drawing: string): number {
  const rows = rowsOf(drawing);
  const y = rows.findIndex((line) => line.includes('S'));
  return tileAt(rows[y]!.indexOf('S'), y);
}
