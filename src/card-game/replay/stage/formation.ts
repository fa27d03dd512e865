import type { Point } from '../../../engine/node/matrix.ts';

/** A place on the field. `right` leads from its own side towards the enemy: the field stands upright. */
export interface Anchor extends Point {
  readonly right: Point;
}

/** 1 and 2 are the camps by their numbers, 3 and 4 where they come from, and 0 is the middle of the field. */
export type BoardNumber = 0 | 1 | 2 | 3 | 4;

const ROW_MAX = 3;
const COL_MAX = 2;

const within = (index: number, count: number): number => Math.min(Math.max(0, index), count - 1);

function middleOf(points: readonly Point[]): Point {
  const mean = (axis: 'x' | 'y') => points.reduce((sum, point) => sum + point[axis], 0) / points.length;
  return { x: mean('x'), y: mean('y') };
}

/** Six places: three abreast in front (positions 1 to 3), and three behind them. */
export class Board {
  anchors: readonly Anchor[];
  readonly center: Anchor;

  constructor(front: number, behind: number, up: 1 | -1, width = 228) {
    const right = { x: 0, y: up };
    const row = (y: number) => [-1, 0, 1].map((file) => ({ x: file * width, y, right }));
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

  /** Between the two who stand behind each other. */
  RowCenter(row: number): Point {
    const first = within(row, ROW_MAX);
    return middleOf([this.at(first), this.at(first + ROW_MAX)]);
  }

  /** Among those who stand side by side. */
  ColumnCenter(column: number): Point {
    const first = ROW_MAX * within(column, COL_MAX);
    return middleOf(this.anchors.slice(first, first + ROW_MAX));
  }

  /** The same by a place in it. */
  RowCenterPos(index: number): Point {
    return this.RowCenter(within(index, this.anchors.length) % ROW_MAX);
  }

  ColumnCenterPos(index: number): Point {
    return this.ColumnCenter(Math.floor(within(index, this.anchors.length) / ROW_MAX));
  }
}

const FAR = 1000;

/** In units of the arena: its middle is that of the field, and y points up to the enemy. */
export class FormationCompoment {
  private readonly boards: Readonly<Record<BoardNumber, Board>> = {
    // Between both front rows
    0: new Board(-112, -112, 1, 0),
    1: new Board(-282, -482, 1),
    2: new Board(58, 262, -1),
    3: new Board(-282 - FAR, -482 - FAR, 1),
    4: new Board(58 + FAR, 262 + FAR, -1),
  };

  /** What was on the left is on the right. */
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
