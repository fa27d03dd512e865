import type { Point } from '../../../engine/node/matrix.ts';

/** A place on the battlefield. `right` points from its camp to the enemy: up or down, as the field is upright. */
export interface Anchor extends Point {
  readonly right: Point;
}

/**
 * 1 and 2 are the places of the camps, 3 and 4 the places outside the screen from which they run in, and 0 is the
 * middle of the field.
 */
export type BoardNumber = 0 | 1 | 2 | 3 | 4;

const ROW_MAX = 3;
const COL_MAX = 2;

const within = (index: number, count: number): number => Math.min(Math.max(0, index), count - 1);

function middleOf(points: readonly Point[]): Point {
  const mean = (axis: 'x' | 'y') => points.reduce((sum, point) => sum + point[axis], 0) / points.length;
  return { x: mean('x'), y: mean('y') };
}

/** Six places: three in the front row (positions 1 to 3), and three behind them. */
export class Board {
  anchors: readonly Anchor[];
  readonly center: Anchor;

  /** The places in the middle are further forward by `ahead`. */
  constructor(front: number, behind: number, up: 1 | -1, width: number, ahead = 0) {
    const right = { x: 0, y: up };
    const row = (y: number) =>
      [-1, 0, 1].map((file) => ({ x: file * width, y: file ? y : y + ahead * up, right }));
    this.anchors = [...row(front), ...row(behind)];
    this.center = { x: 0, y: (front + behind) / 2, right };
  }

  Mirror(): void {
    this.anchors = this.anchors.map((anchor) => ({ ...anchor, x: -anchor.x }));
  }

  at(index: number): Anchor {
    return this.anchors[within(index, this.anchors.length)]!;
  }

  // Not called in this client

  /** Middle between a place of the front row and the one behind it. */
  RowCenter(row: number): Point {
    const first = within(row, ROW_MAX);
    return middleOf([this.at(first), this.at(first + ROW_MAX)]);
  }

  /** Middle of the front row or of the back row. */
  ColumnCenter(column: number): Point {
    const first = ROW_MAX * within(column, COL_MAX);
    return middleOf(this.anchors.slice(first, first + ROW_MAX));
  }

  /** `RowCenter` and `ColumnCenter` by the index of a place. */
  RowCenterPos(index: number): Point {
    return this.RowCenter(within(index, this.anchors.length) % ROW_MAX);
  }

  ColumnCenterPos(index: number): Point {
    return this.ColumnCenter(Math.floor(within(index, this.anchors.length) / ROW_MAX));
  }
}

const OUTSIDE = 1000;

/**
 * Y of both rows of each camp, the distance between neighbours, and how far the player's middle places are in front of
 * the others. Large fighters at the edge need room for what they hold.
 */
const USUAL = { ours: [-282, -482], theirs: [58, 262], width: 228, ahead: 0 } as const;
const ROOMY = { ours: [-400, -590], theirs: [-6, 296], width: 208, ahead: 64 } as const;

/** All places, in coordinates of the arena: its origin is the middle of the field, and y points up. */
export class FormationCompoment {
  private readonly boards: Readonly<Record<BoardNumber, Board>>;

  /** Large fighters have more room between them. */
  constructor(isRoomy = false) {
    const { ours, theirs, width, ahead } = isRoomy ? ROOMY : USUAL;
    const between = (ours[0] + theirs[0]) / 2;
    const our = (away: number) => new Board(ours[0] - away, ours[1] - away, 1, width, ahead);
    const their = (away: number) => new Board(theirs[0] + away, theirs[1] + away, -1, width);
    this.boards = {
      0: new Board(between, between, 1, 0),
      1: our(0),
      2: their(0),
      3: our(OUTSIDE),
      4: their(OUTSIDE),
    };
  }

  /** Swaps left and right. */
  Mirror(): void {
    for (const board of Object.values(this.boards)) board.Mirror();
  }

  Search(board: BoardNumber, index: number): Anchor {
    return this.boards[board].at(index);
  }

  Center(board: BoardNumber): Anchor {
    return this.boards[board].center;
  }

  // Not called in this client

  SearchTwo(board: BoardNumber, row: number, column: number): Anchor {
    return this.Search(board, row + ROW_MAX * column);
  }

  RowCenter(board: BoardNumber, row: number): Point {
    return this.boards[board].RowCenter(row);
  }

  ColumnCenter(board: BoardNumber, column: number): Point {
    return this.boards[board].ColumnCenter(column);
  }

  RowCenterPos(board: BoardNumber, index: number): Point {
    return this.boards[board].RowCenterPos(index);
  }

  ColumnCenterPos(board: BoardNumber, index: number): Point {
    return this.boards[board].ColumnCenterPos(index);
  }
}
