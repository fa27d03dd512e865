import { clone } from '../../engine/assets/instantiate.ts';
import { setRecord } from '../../engine/controls/cell-record.ts';
import { List } from '../../engine/controls/list.ts';
import { Node } from '../../engine/node/node.ts';
import { type Bound, bindParts, type PartMaker, type Parts, type Report } from './parts.ts';

export type Row<P extends Parts> = Bound<P> & { readonly node: Node };

/** A list whose rows have parts. Cells are reused while scrolling. See `rows`. */
export class Rows<P extends Parts> {
  private readonly known = new WeakMap<Node, Row<P>>();

  constructor(
    readonly list: List,
    private readonly parts: P,
  ) {}

  /** Shows a row for each item. `fill` runs whenever a row becomes visible. */
  show<T>(items: readonly T[], fill: (row: Row<P>, item: T, index: number) => void): void {
    this.list.renderEvent = (cell, index) => {
      setRecord(cell, items[index]);
      fill(this.row(cell), items[index]!, index);
    };
    this.list.numItems = items.length;
  }

  /** Distance between two rows, for views whose height depends on their number. */
  get rowHeight(): number {
    return (this.list.template as Node).height + this.list.spacingY;
  }

  /** Makes a further row to be used outside of the list. */
  newRow(): Row<P> {
    return this.row(clone(this.list.template as Node));
  }

  /** Cells are reused for other items: each is searched once. */
  private row(cell: Node): Row<P> {
    let row = this.known.get(cell);
    if (!row) {
      row = { ...bindParts(cell, this.parts), node: cell };
      this.known.set(cell, row);
    }
    return row;
  }
}

/** Declares a node with parts of its own: `card: [cell({ title: Label, icon: Sprite })]`. */
export function cell<P extends Parts>(parts: P): PartMaker<Row<P>> {
  return { make: (node, report) => ({ ...bindParts(node, parts, report), node }) };
}

/**
 * Declares a list in a view's parts, and shows its rows:
 *
 *     ui: { mails: rows({ title: Label, btnGet: Button }) },
 *     …
 *     this.ui.mails.show(mails, (row, mail) => { row.title.text = mail.getTitle(); });
 */
export function rows<P extends Parts>(parts: P): PartMaker<Rows<P>> {
  return {
    make(node: Node, report: Report): Rows<P> {
      const list = node.getComponent(List);
      if (!list) report(`"${node.name}" is no list`);
      else if (list.template instanceof Node) bindParts(list.template, parts, report);
      return new Rows(list!, parts);
    },
  };
}
