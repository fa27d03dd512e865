import type { Gain } from '../../config/attributes.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { GetAttrName, GetAttrValue } from '../toolbox/attributes.ts';
import { madeOf } from '../view/parts.ts';

/** What something is now and what it becomes: an attribute, a level, a chance. */
export class BoostRow extends madeOf({ curLevel: Label, nextLevel: Label, arrow: Node, same: Label }) {
  Show(now: string, next: string): void {
    const { curLevel, nextLevel, arrow, same } = this.ui;
    const changes = now !== next;
    curLevel.text = changes ? now : '';
    nextLevel.text = changes ? next : '';
    arrow.active = changes;
    // What stays as it is has the whole width: a skill's words are long.
    same.text = changes ? '' : now;
  }

  /** What an attribute becomes; `now` holds the sums of all. A skill's words have the numbers in them. */
  ShowAttribute([kind, id, next]: Gain, now: Readonly<Record<string, number>>): void {
    const words = (sum?: number) =>
      kind === 0 ? `+${GetAttrValue(id, sum ?? 0)}${GetAttrName(kind, id)}` : GetAttrName(kind, id, sum);
    this.Show(words(now[`${kind}_${id}`]), words(next));
  }
}
