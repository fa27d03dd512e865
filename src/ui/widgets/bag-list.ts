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

  private draw(cell: Node, unit: BagUnit): void {
    unit.BindTrans(cell, this.onTap);
    this.onDraw?.(unit);
  }
}
