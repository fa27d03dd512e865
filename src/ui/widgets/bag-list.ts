import { List } from '../../engine/controls/list.ts';
import type { Node } from '../../engine/node/node.ts';
import type { Report } from '../view/parts.ts';
import { type BagRecord, type BagUnit, fillUnits, type Selecting } from './bag-unit.ts';

/** The player's own things, of which one can be selected. As a part of a view: `{ itemList: BagList }`. */
export class BagList implements Selecting {
  curSelectUnit: BagUnit | null = null;
  /** Marks what the record alone doesn't tell. */
  onDraw: ((unit: BagUnit) => void) | null = null;
  onTap: ((unit: BagUnit) => void) | null = null;
  private readonly units: BagUnit[] = [];
  private hide = () => {};

  static make(node: Node, report: Report): BagList {
    const list = node.getComponent(List);
    if (!list) report(`"${node.name}" is no list`);
    return new BagList(list!);
  }

  private constructor(readonly list: List) {
    if (list) list.renderEvent = (cell, row) => this.draw(cell, this.units[row]!);
  }

  /** What was selected stays so wherever it is now; if it has gone, the first one takes its place. */
  Show(records: readonly BagRecord[]): void {
    const selected = this.curSelectUnit?.data?.id;
    fillUnits(this.units, records, this);
    if (selected !== undefined) {
      const row = records.findIndex(({ id }) => id === selected);
      this.curSelectUnit = records.length ? this.units[Math.max(0, row)]! : null;
    }
    this.list.numItems = records.length;
  }

  /** The first thing of an item, or none. */
  Select(id?: number): void {
    const shown = this.units.slice(0, this.list.numItems);
    this.curSelectUnit?.SetSelect(false);
    this.curSelectUnit = (id !== undefined && shown.find(({ data }) => data?.id === id)) || null;
    this.curSelectUnit?.SetSelect(true);
  }

  /**
   * For a list with a place beside it that tells of the selected one: until that is tapped again, or the list next to
   * it.
   */
  ShowBeside(show: (unit: BagUnit) => void, hide: () => void): void {
    this.hide = hide;
    this.onTap = (unit) => {
      if (unit === this.curSelectUnit) this.Deselect();
      else show(unit);
    };
    this.list.node.on('touch-start', () => this.Deselect());
  }

  /** Hides what tells of the selected one. False when none was. */
  Deselect(): boolean {
    if (!this.curSelectUnit) return false;
    this.hide();
    this.Select();
    return true;
  }

  private draw(cell: Node, unit: BagUnit): void {
    unit.BindTrans(cell, this.onTap);
    this.onDraw?.(unit);
  }
}
