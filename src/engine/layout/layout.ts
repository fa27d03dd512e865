import { clock } from '../clock/clock.ts';
import { Component } from '../node/component.ts';
import type { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import { Widget } from './widget.ts';

export type LayoutKind = 'horizontal' | 'vertical' | 'grid';

/** Which size adapts: the container's to its children, or the children's to the container. */
export type LayoutResize = 'none' | 'container' | 'children';

/** Share of the free space that lies before the children, for each alignment. */
const SPACE_BEFORE = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 };

// Tolerance for rounding errors: a row exactly as wide as its grid must fit.
const ROUNDING = 0.01;

/**
 * Positions its node's children in a row, a column or a grid from the top left. Inactive children and those with a
 * `Widget` are skipped. A child's scale is ignored, so that a node that grows from 0 has its place from the start.
 * Updates by itself before the frame is drawn when children are added, removed or resized. Call `updateLayout` after
 * changing an option, or if the positions are needed at once.
 */
export class Layout extends Component {
  static override readonly saved = [
    'kind',
    'resize',
    'spacingX',
    'spacingY',
    'paddingLeft',
    'paddingRight',
    'paddingTop',
    'paddingBottom',
    'alignX',
    'alignY',
  ];

  kind: LayoutKind = 'horizontal';
  resize: LayoutResize = 'none';
  spacingX = 0;
  spacingY = 0;
  paddingLeft = 0;
  paddingRight = 0;
  paddingTop = 0;
  paddingBottom = 0;
  /** Position of the children in a container that is wider than they are. */
  alignX: 'left' | 'center' | 'right' = 'center';
  /** The same for the height. It also aligns lower children within a row. */
  alignY: 'top' | 'center' | 'bottom' = 'center';
  private isUpdating = false;

  override onEnable(): void {
    for (const event of EVENTS) this.node.on(event, this.updateLater, this);
    this.updateLater();
  }

  override onDisable(): void {
    for (const event of EVENTS) this.node.off(event, this.updateLater, this);
    toUpdate.delete(this);
  }

  private updateLater(): void {
    if (!this.isUpdating) toUpdate.add(this);
  }

  updateLayout(): void {
    toUpdate.delete(this);
    this.isUpdating = true;
    const children = this.node.children.filter(
      (child) => child.active && child.isValid && !child.getComponent(Widget),
    );
    if (this.resize === 'children') this.resizeChildren(children);
    this.place(this.rows(children));
    this.isUpdating = false;
  }

  private get innerWidth(): number {
    return this.node.width - this.paddingLeft - this.paddingRight;
  }

  private get innerHeight(): number {
    return this.node.height - this.paddingTop - this.paddingBottom;
  }

  /** Divides the container's length among the children. */
  private resizeChildren(children: readonly Node[]): void {
    const { kind, spacingX, spacingY } = this;
    const count = children.length;
    for (const child of children) {
      if (kind === 'horizontal') child.width = (this.innerWidth - spacingX * (count - 1)) / count;
      if (kind === 'vertical') child.height = (this.innerHeight - spacingY * (count - 1)) / count;
    }
  }

  /** Splits the children into rows: a single one, one per child, or as many as the grid's width requires. */
  private rows(children: readonly Node[]): readonly (readonly Node[])[] {
    if (this.kind === 'horizontal') return [children];
    if (this.kind === 'vertical') return children.map((child) => [child]);
    const rows: Node[][] = [];
    let free = 0;
    for (const child of children) {
      free -= this.spacingX + child.width;
      if (rows.length === 0 || free < -ROUNDING) {
        rows.push([]);
        free = this.innerWidth - child.width;
      }
      rows.at(-1)!.push(child);
    }
    return rows;
  }

  private place(rows: readonly (readonly Node[])[]): void {
    const { node, kind, spacingX, spacingY } = this;
    const widths = rows.map((row) =>
      lengthOf(
        row.map((child) => child.width),
        spacingX,
      ),
    );
    const heights = rows.map((row) => Math.max(0, ...row.map((child) => child.height)));
    const widest = Math.max(0, ...widths);
    const height = lengthOf(heights, spacingY);
    if (this.resize === 'container') {
      if (kind === 'horizontal') node.width = widest + this.paddingLeft + this.paddingRight;
      else node.height = height + this.paddingTop + this.paddingBottom;
    }

    const left = this.paddingLeft - node.anchorX * node.width;
    const top = (1 - node.anchorY) * node.height - this.paddingTop;
    const before = SPACE_BEFORE[this.alignY];
    let y = top - (this.innerHeight - height) * before;
    rows.forEach((row, index) => {
      // All rows of a grid start at the same x, even if the last one is shorter.
      const width = kind === 'grid' ? widest : widths[index]!;
      let x = left + (this.innerWidth - width) * SPACE_BEFORE[this.alignX];
      for (const child of row) {
        const childTop = y - (heights[index]! - child.height) * before;
        child.setPosition(x + child.width * child.anchorX, childTop - child.height * (1 - child.anchorY));
        x += child.width + spacingX;
      }
      y -= heights[index]! + spacingY;
    });
  }
}

function lengthOf(parts: readonly number[], spacing: number): number {
  return parts.reduce((sum, part) => sum + part + spacing, parts.length ? -spacing : 0);
}

const EVENTS = [
  'child-added',
  'child-removed',
  'child-active-changed',
  'child-size-changed',
  'children-reordered',
  'size-changed',
];

/** Layouts to update before the frame is drawn. */
const toUpdate = new Set<Layout>();

/**
 * Most rounds per frame: a layout that resizes its node makes the surrounding ones update again. Any that remain
 * continue in the next frame.
 */
const MAX_ROUNDS = 10;

clock.on('layout', () => {
  for (let round = 0; toUpdate.size && round < MAX_ROUNDS; round++) {
    // Inner layouts were enabled last and are updated first.
    for (const layout of [...toUpdate].reverse()) layout.updateLayout();
  }
});

registerComponent('Layout', Layout);
