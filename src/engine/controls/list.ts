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

/** Fills a cell with what it shows at that index. */
export type RenderEvent = MethodRef | ((cell: Node, index: number) => void);

/**
 * A scroll view with as many rows as one likes: it makes cells for those that show and uses them again for
 * others. It places them itself, from the top or, when it scrolls sideways, from the left; its content needs
 * no layout. A row whose cell comes out of the render event with another height keeps that height.
 */
export class List extends ScrollView {
  static override readonly saved = [
    ...ScrollView.saved,
    'template',
    'columns',
    'spacingX',
    'spacingY',
    'renderEvent',
  ];

  /** What the cells are copies of. A child of the content is taken out of it. */
  template: Node | Prefab | null = null;
  /** Cells side by side. */
  columns = 1;
  spacingX = 0;
  spacingY = 0;
  renderEvent: RenderEvent | null = null;

  private count = 0;
  /** What the cells show may no longer be so. */
  private isStale = false;
  protected readonly lines = new ListLines();
  private cells: ListCells | null = null;

  override onLoad(): void {
    this.prepare();
  }

  override onDestroy(): void {
    // Nobody else has one that was taken out of the tree.
    if (this.cells && !this.cells.model.parent) this.cells.model.destroy();
  }

  get numItems(): number {
    return this.count;
  }
  /** Fills all cells that show again, also when the number stays the same. */
  set numItems(value: number) {
    this.count = value;
    this.updateAll();
  }

  updateAll(): void {
    const cells = this.prepare();
    if (!cells) return;
    this.isStale = true;
    const spacing = this.isSideways ? this.spacingX : this.spacingY;
    this.lines.arrange(Math.ceil(this.count / this.columns), this.lengthOf(cells.model), spacing);
    this.resize();
    this.draw();
  }

  /** The row of that index goes to the top, as far as there are rows below it. */
  scrollTo(index: number, seconds = 0): void {
    const line = Math.floor(Math.min(this.count - 1, Math.max(0, index)) / this.columns);
    const offset = this.count ? this.lines.start(line) : 0;
    if (this.isSideways) this.scrollToOffset(offset, this.offsetY, seconds);
    else this.scrollToOffset(this.offsetX, offset, seconds);
  }

  override scrollToBottom(seconds = 0): void {
    let { length } = this.lines;
    super.scrollToBottom(seconds);
    // The last rows, now that they show, may be higher than was thought.
    while (length !== this.lines.length) {
      length = this.lines.length;
      super.scrollToBottom(seconds);
    }
  }

  /**
   * Measures the first rows of a single column beforehand: without that, a row is taken to be as high as the
   * template until it shows, and those far away are not quite where one scrolls to.
   */
  calcCustomSize(count: number): void {
    const cell = this.prepare()?.take(-1);
    if (!cell) return;
    for (let index = 0; index < count; index++) {
      this.render(cell, index);
      this.lines.measure(index, this.lengthOf(cell));
    }
    this.updateAll();
  }

  protected override moved(): void {
    super.moved();
    this.draw();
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

  /** Once there are a content and a template. */
  private prepare(): ListCells | null {
    const { content, template } = this;
    if (this.cells || !content || !template) return this.cells;
    const model = template instanceof Node ? template : instantiate(template);
    if (model.parent === content) model.removeFromParent();
    this.cells = new ListCells(model, content);
    // The content grows away from its beginning, and no cell has to move for it.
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

  // --- Cells

  private draw(): void {
    const { axis, cells, lines, columns, isStale } = this;
    if (!axis || !cells) return;
    this.isStale = false;
    const from = axis.offset;
    const until = from + axis.room;
    const first = lines.after(from);
    cells.keep((index) => {
      const line = Math.floor(index / columns);
      return index < this.count && line >= first && lines.start(line) < until;
    });
    // A row that comes into sight at the top may be longer than was thought: what shows already stays where it is.
    let grown = 0;
    for (let line = first; line < lines.count && lines.start(line) < until + grown; line++) {
      const before = lines.end(line);
      const isNew = this.drawLine(line, cells, isStale) && !isStale;
      if (isNew && lines.start(line) < from) grown += lines.end(line) - before;
    }
    if (grown) axis.offset += grown;
    cells.hideIdle();
    this.resize();
  }

  /** Says whether it didn't show before. */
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

  /** `start` counts from the content's beginning; the cells of a line stand around its middle. */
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
}

/** What a cell may carry to know which row it shows. */
export class ListItem extends Component {
  index = -1;
}

registerComponent('List', List);
registerComponent('ListItem', ListItem);
