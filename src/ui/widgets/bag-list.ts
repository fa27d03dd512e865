import { List } from '../../engine/controls/list.ts';
import type { Node } from '../../engine/node/node.ts';
import type { Report } from '../view/parts.ts';
import { type BagRecord, type BagUnit, fillUnits, type Selecting } from './bag-unit.ts';

/** A list of the player's items, one of which can be selected. As a part of a view: `{ itemList: BagList }`. */
export class BagList implements Selecting {
  curSelectUnit: BagUnit | null = null;
  /** Called for each drawn cell, to add marks that aren't in its record. */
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

  /** Shows these records. The selected item stays selected; if it is gone, the first one is selected. */
  Show(records: readonly BagRecord[]): void {
    const selected = this.curSelectUnit?.data?.id;
    fillUnits(this.units, records, this);
    if (selected !== undefined) {
      const row = records.findIndex(({ id }) => id === selected);
      this.curSelectUnit = records.length ? this.units[Math.max(0, row)]! : null;
    }
    this.list.numItems = records.length;
  }

  /** Selects the first record of an item. Without an id, nothing is selected. */
  Select(id?: number): void {
    const shown = this.units.slice(0, this.list.numItems);
    this.curSelectUnit?.SetSelect(false);
    this.curSelectUnit = (id !== undefined && shown.find(({ data }) => data?.id === id)) || null;
    this.curSelectUnit?.SetSelect(true);
  }

  /**
   * Calls `show` when an item is selected and `hide` when the selection ends: by a second tap on it or a tap beside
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

  /** Ends the selection. False if nothing was selected. */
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
