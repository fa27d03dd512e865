import { clone } from '../../engine/assets/instantiate.ts';
import { setRecord } from '../../engine/controls/cell-record.ts';
import type { Node } from '../../engine/node/node.ts';
import { bindParts, type PartMaker, type Parts, type Report } from './parts.ts';
import type { Row } from './rows.ts';

/** A layout that shows one copy of its first child for each item. For long lists use `rows`. */
export class Copies<P extends Parts> {
  private readonly rows: Row<P>[] = [];

  constructor(
    readonly node: Node,
    private readonly parts: P,
    report?: Report,
  ) {
    this.add(node.children[0]!, report);
  }

  get shown(): readonly Row<P>[] {
    return this.rows.filter(({ node }) => node.active);
  }

  show<T>(items: readonly T[], fill: (row: Row<P>, item: T, index: number) => void): void {
    const { rows, node } = this;
    while (rows.length < items.length) {
      const copy = clone(rows[0]!.node);
      node.addChild(copy);
      this.add(copy);
    }
    for (const [i, row] of rows.entries()) {
      row.node.active = i < items.length;
      if (i >= items.length) continue;
      setRecord(row.node, items[i]);
      fill(row, items[i]!, i);
    }
  }

  private add(node: Node, report?: Report): void {
    this.rows.push({ ...bindParts(node, this.parts, report), node });
  }
}

/** Declares a view's part with a few like nodes: `ways: copies({ text: Label })`. */
export function copies<P extends Parts>(parts: P): PartMaker<Copies<P>> {
  return { make: (node, report) => new Copies(node, parts, report) };
}
