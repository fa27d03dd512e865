import type { Prefab } from '../assets/asset.ts';
import { instantiate } from '../assets/instantiate.ts';
import { Component } from '../node/component.ts';
import { Node } from '../node/node.ts';
import { registerComponent } from '../node/registry.ts';
import { ListCells } from './list-cells.ts';
import { ListLines } from './list-lines.ts';
import { callMethod, type MethodRef } from './method-ref.ts';
import type { ScrollAxis } from './scroll-axis.ts';
import { ScrollView } from './scroll-view.ts';

/** Fills a cell with the row at that index. */
export type RenderEvent = MethodRef | ((cell: Node, index: number) => void);

/**
 * A scroll view for any number of rows: it creates cells only for visible rows and reuses them. It positions the
 * cells itself, from the top, or from the left if it scrolls sideways, so its content needs no layout. A row keeps
 * the height that its cell has after the render event.
 *
 *     list.renderEvent = (cell, index) => showMail(cell, mails[index]!);
 *     list.numItems = mails.length;
 */
export class List extends ScrollView {
  static override readonly saved = [
    ...ScrollView.saved,
    'template',
    'head',
    'columns',
    'spacingX',
    'spacingY',
    'renderEvent',
  ];

  /** The node or prefab that cells are cloned from. A child of the content is removed from it. */
  template: Node | Prefab | null = null;
  /** A node beside the content. It stands above the first row, and scrolls with the rows. */
  head: Node | null = null;
  /** Number of cells side by side. */
  columns = 1;
  spacingX = 0;
  spacingY = 0;
  renderEvent: RenderEvent | null = null;

  private count = 0;
  /** The next draw calls the render event for visible cells, too. */
  private isStale = false;
  protected readonly lines = new ListLines();
  private cells: ListCells | null = null;

  override onLoad(): void {
    this.createCells();
  }

  override onDestroy(): void {
    // A template that was removed from the tree has no other owner.
    if (this.cells && !this.cells.model.parent) this.cells.model.destroy();
  }

  get numItems(): number {
    return this.count;
  }
  /** Sets the number of rows and redraws all visible cells, even if the number is the same. */
  set numItems(value: number) {
    this.count = value;
    this.updateAll();
  }

  updateAll(): void {
    const cells = this.createCells();
    if (!cells) return;
    this.isStale = true;
    const spacing = this.isSideways ? this.spacingX : this.spacingY;
    const count = Math.ceil(this.count / this.columns);
    this.lines.arrange(count, this.lengthOf(cells.model), spacing, this.head?.height);
    this.resize();
    this.drawRows();
  }

  /**
   * Scrolls the row at that index to the top, or as far as the list's end allows. The first row keeps the head above
   * it.
   */
  scrollTo(index: number, seconds = 0): void {
    const line = Math.floor(Math.min(this.count - 1, Math.max(0, index)) / this.columns);
    const offset = line > 0 ? this.lines.start(line) : 0;
    if (this.isSideways) this.scrollToOffset(offset, this.offsetY, seconds);
    else this.scrollToOffset(this.offsetX, offset, seconds);
  }

  override scrollToBottom(seconds = 0): void {
    let { length } = this.lines;
    super.scrollToBottom(seconds);
    // The last rows, measured only now, may be higher than the template.
    while (length !== this.lines.length) {
      length = this.lines.length;
      super.scrollToBottom(seconds);
    }
  }

  protected override moved(): void {
    super.moved();
    this.drawRows();
  }

  private get isSideways(): boolean {
    return this.horizontal && !this.vertical;
  }

  protected get axis(): ScrollAxis | null {
    return this.isSideways ? this.alongX : this.alongY;
  }

  private lengthOf(node: Node): number {
    return this.isSideways ? node.width : node.height;
  }

  /** Creates the cells once both a content and a template are set. */
  private createCells(): ListCells | null {
    const { content, template } = this;
    if (this.cells || !content || !template) return this.cells;
    const model = template instanceof Node ? template : instantiate(template);
    if (model.parent === content) model.removeFromParent();
    this.cells = new ListCells(model, content);
    // Anchored at its start, the content can grow without moving its cells.
    if (this.isSideways) content.anchorX = 0;
    else content.anchorY = 1;
    this.resize();
    this.scrollToOffset(0, 0);
    return this.cells;
  }

  private resize(): void {
    if (!this.content) return;
    if (this.isSideways) this.content.width = this.lines.length;
    else this.content.height = this.lines.length;
  }

  private drawRows(): void {
    const { axis, cells, lines, columns, isStale } = this;
    if (!axis || !cells) return;
    this.isStale = false;
    const from = axis.offset;
    const until = from + axis.windowSize;
    const first = lines.firstEndingAfter(from);
    cells.keep((index) => {
      const line = Math.floor(index / columns);
      return index < this.count && line >= first && lines.start(line) < until;
    });
    // A row that enters at the top may be higher than expected: the offset grows with it, so that visible rows don't
    // jump.
    let grown = 0;
    for (let line = first; line < lines.count && lines.start(line) < until + grown; line++) {
      const before = lines.end(line);
      const isNew = this.drawLine(line, cells, isStale) && !isStale;
      if (isNew && lines.start(line) < from) grown += lines.end(line) - before;
    }
    if (grown) axis.offset += grown;
    cells.hideIdle();
    this.resize();
    const { head } = this;
    if (head) head.y = this.content!.y + (head.anchorY - 1) * head.height;
  }

  /** Returns whether the line wasn't visible before. */
  private drawLine(line: number, cells: ListCells, isStale: boolean): boolean {
    let length = 0;
    let isNew = false;
    const end = Math.min(this.count, (line + 1) * this.columns);
    for (let index = line * this.columns; index < end; index++) {
      const shown = cells.get(index);
      const cell = shown ?? cells.take(index);
      isNew ||= !shown;
      if (!shown || isStale) this.render(cell, index);
      this.place(cell, this.lines.start(line), index % this.columns);
      length = Math.max(length, this.lengthOf(cell));
    }
    this.lines.measure(line, length);
    return isNew;
  }

  private render(cell: Node, index: number): void {
    const item = cell.getComponent(ListItem);
    if (item) item.index = index;
    if (typeof this.renderEvent === 'function') this.renderEvent(cell, index);
    else if (this.renderEvent) callMethod(this.renderEvent, cell, index);
  }

  /** `start` is the line's distance from the content's start. The cells of a line are centred across the content. */
  private place(cell: Node, start: number, column: number): void {
    const content = this.content!;
    const besides = column - (this.columns - 1) / 2;
    const { width, height, anchorX, anchorY } = cell;
    if (this.isSideways) {
      const middle = (0.5 - content.anchorY) * content.height - besides * (height + this.spacingY);
      cell.setPosition(start + anchorX * width, middle + (anchorY - 0.5) * height);
    } else {
      const middle = (0.5 - content.anchorX) * content.width + besides * (width + this.spacingX);
      cell.setPosition(middle + (anchorX - 0.5) * width, (anchorY - 1) * height - start);
    }
  }

  // Not called in this client

  /**
   * Measures the first rows of a single-column list in advance. Otherwise, rows count as high as the template until
   * they are visible, and scrolling to a distant row is inexact.
   */
  calcCustomSize(count: number): void {
    const cell = this.createCells()?.take(-1);
    if (!cell) return;
    for (let index = 0; index < count; index++) {
      this.render(cell, index);
      this.lines.measure(index, this.lengthOf(cell));
    }
    this.updateAll();
  }
}

/** An optional component for cells that need their row's index. */
export class ListItem extends Component {
  index = -1;
}

registerComponent('List', List);
registerComponent('ListItem', ListItem);
