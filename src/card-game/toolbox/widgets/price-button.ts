import { Button } from '../../../engine/controls/button.ts';
import { Sprite } from '../../../engine/look/sprite.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { at, madeOf } from '../../../ui/view/parts.ts';
import { ImageChange } from '../../../ui/widgets/image-change.ts';
import type { Goods } from './goods-cell.ts';
import { itemPath, put } from './pictures.ts';

/** In the order of the pictures in the view's kit. */
const TONES = ['gold', 'green', 'blue', 'teal', 'night', 'coral', 'grey'] as const;
export type Tone = (typeof TONES)[number];

export interface Action {
  text: string;
  /** Colour of the button: green to collect or repeat, blue to pay or choose. Without `go` it is grey. */
  tone?: Tone;
  price?: Goods;
  /** `go` handles missing items itself. Otherwise the source of the missing item opens. */
  hasOffer?: boolean;
  go?(): void;
}

/** Text and price of an action. */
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
    // Ignores the second half of a double tap if the first one has changed what the button does.
    if (this.last && this.last !== text) button.changeMeaning();
    this.last = text;
    onClick(button, () => go?.());
    button.interactable = go !== undefined;
  }
}
