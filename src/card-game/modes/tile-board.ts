import type { TileRow } from '../rules/tiles.ts';
import { at, CardFigure, copies, madeOf, Node, onClick, put, Sprite, tween } from '../toolbox/index.ts';

/** A tile, and what is to be seen there. */
export interface Stop {
  tile: TileRow;
  picture: string;
  isNear: boolean;
  isDone: boolean;
  go(): void;
}

interface Told {
  /** As the pictures of its land are called. */
  land: string;
  stops: readonly Stop[];
  /** The card that walks, and where it stands; nobody does where the map is closed. */
  walker: number;
  here?: TileRow;
  target?: TileRow;
}

type Point = Readonly<{ x: number; y: number }>;

/** From one stop to the next; downwards the land decides, up to a point. */
const STEP = { x: 113, y: 190 };
const LARGEST = 1.3;
/** Of the land, where nobody falls off. */
const EDGE = { x: 30, top: 100, bottom: 128 };
const ROAD = 40;
const SECONDS = 0.16;
/** Of a row. */
const ENOUGH = 0.15;
/** Different things grow beside the road. */
const THINGS = 5;

/** A piece of land with a road from stop to stop, and trees where none leads. */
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
  /** Rows that would fit above the map, and below it. */
  private spare = 0;

  Show({ land, stops, walker, here, target }: Told): void {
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
      put(thing, `land/${land}/thing${Math.floor(3 * PosX + 2 * PosY + THINGS) % THINGS}`);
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
    for (const step of steps) walk = walk.to(SECONDS, this.placeOf(step));
    walk.call(then).start();
  }

  /** Small maps are shown larger, and a higher screen has longer ways. */
  private measure(tiles: readonly TileRow[]): void {
    const { land, field } = this.ui;
    const last = {
      x: Math.max(0, ...tiles.map(({ PosX }) => PosX)),
      y: Math.max(0, ...tiles.map(({ PosY }) => PosY)),
    };
    const scale = Math.min(LARGEST, (land.width - 2 * EDGE.x) / ((last.x + 1) * STEP.x));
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

  /** Also above and below the map, where the land is high enough. */
  private freePlaces(tiles: readonly TileRow[]): Pick<TileRow, 'PosX' | 'PosY'>[] {
    const { middle, spare } = this;
    const [columns, rows] = [2 * middle.x + 1, 2 * middle.y + 1];
    const inside = Array.from({ length: columns * rows }, (_, i) => ({
      PosX: i % columns,
      PosY: Math.floor(i / columns),
    })).filter(({ PosX, PosY }) => !tiles.some((tile) => tile.PosX === PosX && tile.PosY === PosY));
    if (spare < ENOUGH) return inside;
    const around = Array.from({ length: columns - 2 }, (_, i) => ({
      PosX: i + 1,
      PosY: i % 2 ? -0.8 : rows - 0.3,
    }));
    return [...inside, ...around];
  }
}
