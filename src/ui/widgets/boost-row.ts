import type { Gain } from '../../config/attributes.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { GetAttrName, GetAttrValue } from '../toolbox/attributes.ts';
import { madeOf } from '../view/parts.ts';

/** A present value and the next one: of an attribute, a level or a chance. */
export class BoostRow extends madeOf({ curLevel: Label, nextLevel: Label, arrow: Node, same: Label }) {
  /** `isStep`: whether the second text follows the first one, which an arrow shows. */
  Show(now: string, next: string, isStep = true): void {
    const { curLevel, nextLevel, arrow, same } = this.ui;
    const changes = now !== next;
    curLevel.text = changes ? now : '';
    nextLevel.text = changes ? next : '';
    arrow.active = changes && isStep;
    // An unchanged value gets the whole width, as texts of skills are long.
    same.text = changes ? '' : now;
  }

  /** Shows how an attribute changes. `now` holds the present sums by "kind_id". Skill texts contain their numbers. */
  ShowAttribute([kind, id, next]: Gain, now: Readonly<Record<string, number>>): void {
    const words = (sum?: number) =>
      kind === 0 ? `+${GetAttrValue(id, sum ?? 0)}${GetAttrName(kind, id)}` : GetAttrName(kind, id, sum);
    this.Show(words(now[`${kind}_${id}`]), words(next));
  }
}
