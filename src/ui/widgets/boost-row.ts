import type { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { GetAttrName, GetAttrValue } from '../toolbox/attributes.ts';
import { type Bound, bindParts, type Report } from '../view/parts.ts';

const PARTS = { curLevel: Label, nextLevel: Label };

/** What something is now and what it becomes: an attribute, a level, a chance. */
export class BoostRow {
  static make(node: Node, report: Report): BoostRow {
    return new BoostRow(bindParts(node, PARTS, report));
  }

  private constructor(private readonly ui: Bound<typeof PARTS>) {}

  Show(now: string, next: string): void {
    this.ui.curLevel.text = now;
    this.ui.nextLevel.text = next;
  }

  /** The sums of an attribute by its kind and id, as tables name it. A skill's words have the numbers in them. */
  ShowAttribute(kind: number, id: number, now: number | undefined, next: number): void {
    const words = (sum?: number) =>
      kind === 0 ? `+${GetAttrValue(id, sum ?? 0)}${GetAttrName(kind, id)}` : GetAttrName(kind, id, sum);
    this.Show(words(now), words(next));
  }
}
