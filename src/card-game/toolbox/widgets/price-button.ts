import { Button } from '../../../engine/controls/button.ts';
import { Sprite } from '../../../engine/look/sprite.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { at, madeOf } from '../../../ui/view/parts.ts';
import { ImageChange } from '../../../ui/widgets/image-change.ts';
import type { Goods } from './goods-cell.ts';
import { itemPath, put } from './pictures.ts';

/** As the view's kit lists them. */
const TONES = ['gold', 'green', 'blue', 'teal', 'night', 'coral', 'grey'] as const;
export type Tone = (typeof TONES)[number];

export interface Action {
  text: string;
  /** Green collects and repeats, blue pays or chooses. Grey rests: nothing happens on a tap. */
  tone?: Tone;
  price?: Goods;
  /** `go` itself offers something to whoever can't pay; others are led to what they lack. */
  hasOffer?: boolean;
  go?(): void;
}

/** What something does and costs. */
export class PriceTag extends madeOf({
  tone: at('', ImageChange),
  text: Label,
  price: Node,
  icon: Sprite,
  count: Label,
}) {
  Show({ text, price, go, tone = price ? 'blue' : 'green' }: Action): void {
    const { ui } = this;
    ui.tone.ShowImage(TONES.indexOf(go ? tone : 'grey'));
    ui.text.text = text;
    ui.price.active = price !== undefined;
    if (price) {
      put(ui.icon, itemPath(price.value));
      ui.count.text = String(price.size);
    }
  }
}

/** A button with its price inside. */
export class PriceButton extends madeOf({ tag: at('', PriceTag), button: at('', Button) }) {
  private last = '';

  Show(action: Action): void {
    const { tag, button } = this.ui;
    const { text, go } = action;
    tag.Show(action);
    // The second half of a double tap means what stood there before.
    if (this.last && this.last !== text) button.changeMeaning();
    this.last = text;
    onClick(button, () => go?.());
    button.interactable = go !== undefined;
  }
}
