import type { TileRow } from '../rules/tiles.ts';
import { at, CardFigure, copies, madeOf, Node, onClick, put, Sprite, tween } from '../toolbox/index.ts';

/** A tile of the map, as the board shows it. */
interface BoardTile {
  tile: TileRow;
  picture: string;
  isNear: boolean;
  isDone: boolean;
  go(): void;
}

interface Board {
  /** Folder of the land's pictures. */
  land: string;
  stops: readonly BoardTile[];
  /** Card id of the walking figure, and its tile; no tile if the map is closed. */
  walker: number;
  here?: TileRow;
  target?: TileRow;
}

type Point = Readonly<{ x: number; y: number }>;

/** Distances between neighbouring tiles. The vertical one shrinks if the map is too high for the screen. */
const STEP = { x: 113, y: 190 };
const MAX_SCALE = 1.3;
/** Margins of the land without tiles. */
const EDGE = { x: 30, top: 100, bottom: 128 };
const ROAD = 40;
const SECONDS_PER_TILE = 0.16;
/** Free height, in rows, from which plants also grow above and below the map. */
const ROOM_FOR_PLANTS = 0.15;
/** Number of different plants and stones. */
const PLANTS = 5;

/** A map of tiles with roads between neighbours, and plants on free places. */
export class TileBoard extends madeOf({
  land: at('', Node),
  ground: Sprite,
  field: Node,
  roads: copies({ road: at('', Sprite) }),
  things: copies({ thing: at('', Sprite) }),
  tiles: copies({ look: at('', Sprite), sight: Sprite, done: Node }),
  girl: CardFigure,
  pointer: Node,
}) {
  private step = STEP;
  private middle: Point = { x: 0, y: 0 };
  /** Free height above the map, and as much below it, in rows. */
  private spare = 0;

  Show({ land, stops, walker, here, target }: Board): void {
    const { ui } = this;
    const tiles = stops.map(({ tile }) => tile);
    this.measure(tiles);
    put(ui.ground, `land/${land}/ground`);
    ui.roads.show(this.roadsOf(tiles), ({ node, road }, [from, to]) => {
      const [a, b] = [this.placeOf(from), this.placeOf(to)];
      node.setPosition((a.x + b.x) / 2, (a.y + b.y) / 2);
      node.setSize(Math.hypot(a.x - b.x, a.y - b.y), ROAD);
      node.angle = a.x === b.x ? 90 : 0;
      put(road, `land/${land}/road`);
    });
    ui.things.show(this.freePlaces(tiles), ({ node, thing }, { PosX, PosY }) => {
      const { x, y } = this.placeOf({ PosX, PosY });
      node.setPosition(x, y + 18);
      put(thing, `land/${land}/thing${Math.floor(3 * PosX + 2 * PosY + PLANTS) % PLANTS}`);
    });
    ui.tiles.show(stops, ({ node, look, sight, done }, { tile, picture, isNear, isDone, go }) => {
      const { x, y } = this.placeOf(tile);
      node.setPosition(x, y);
      put(look, `land/${land}/${isNear ? 'stop' : 'far'}`);
      put(sight, picture);
      sight.node.opacity = isNear ? 255 : 170;
      done.active = isDone;
      onClick(node, go);
    });
    ui.girl.node.active = here !== undefined;
    if (here) {
      ui.girl.ShowDressed(walker);
      ui.girl.node.setPosition(this.placeOf(here).x, this.placeOf(here).y);
    }
    ui.pointer.active = target !== undefined;
    if (target) ui.pointer.setPosition(this.placeOf(target).x, this.placeOf(target).y + 108);
  }

  walk(steps: readonly TileRow[], then: () => void): void {
    let walk = tween(this.ui.girl.node);
    for (const step of steps) walk = walk.to(SECONDS_PER_TILE, this.placeOf(step));
    walk.call(then).start();
  }

  /** Fits the map into the land: small maps are enlarged, and high screens have longer vertical roads. */
  private measure(tiles: readonly TileRow[]): void {
    const { land, field } = this.ui;
    const last = {
      x: Math.max(0, ...tiles.map(({ PosX }) => PosX)),
      y: Math.max(0, ...tiles.map(({ PosY }) => PosY)),
    };
    const scale = Math.min(MAX_SCALE, (land.width - 2 * EDGE.x) / ((last.x + 1) * STEP.x));
    const room = (land.height - EDGE.top - EDGE.bottom) / scale;
    this.step = { x: STEP.x, y: Math.min(STEP.y, room / (last.y + 1)) };
    this.spare = (room / this.step.y - last.y - 1) / 2;
    this.middle = { x: last.x / 2, y: last.y / 2 };
    field.setScale(scale, scale);
  }

  private placeOf({ PosX, PosY }: Pick<TileRow, 'PosX' | 'PosY'>): Point {
    const { step, middle } = this;
    return { x: (PosX - middle.x) * step.x, y: (middle.y - PosY) * step.y };
  }

  private roadsOf(tiles: readonly TileRow[]): (readonly [TileRow, TileRow])[] {
    return tiles.flatMap((from) =>
      tiles
        .filter(
          ({ PosX, PosY }) =>
            PosX - from.PosX + PosY - from.PosY === 1 && PosX >= from.PosX && PosY >= from.PosY,
        )
        .map((to) => [from, to] as const),
    );
  }

  /** Places for plants: those without a tile, and a row above and below the map if there is room. */
  private freePlaces(tiles: readonly TileRow[]): Pick<TileRow, 'PosX' | 'PosY'>[] {
    const { middle, spare } = this;
    const [columns, rows] = [2 * middle.x + 1, 2 * middle.y + 1];
    const inside = Array.from({ length: columns * rows }, (_, i) => ({
      PosX: i % columns,
      PosY: Math.floor(i / columns),
    })).filter(({ PosX, PosY }) => !tiles.some((tile) => tile.PosX === PosX && tile.PosY === PosY));
    if (spare < ROOM_FOR_PLANTS) return inside;
    const around = Array.from({ length: columns - 2 }, (_, i) => ({
      PosX: i + 1,
      PosY: i % 2 ? -0.8 : rows - 0.3,
    }));
    return [...inside, ...around];
  }
}
