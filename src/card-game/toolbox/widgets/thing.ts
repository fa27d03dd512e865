import { tween } from '../../../engine/clock/tween.ts';
import { Button } from '../../../engine/controls/button.ts';
import { Sprite } from '../../../engine/look/sprite.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { madeOf } from '../../../ui/view/parts.ts';
import { type Goods, GoodsRow } from './goods-cell.ts';
import { type Pictured, putPictured } from './pictures.ts';
import { type Action, PriceTag } from './price-button.ts';

/** What an object of a place shows and offers. */
export interface ThingContent extends Pictured {
  name: string;
  text: string;
  progress?: { now: number; all: number; text?: string };
  goods?: readonly Goods[];
  action?: Action;
  hasNews?: boolean | undefined;
}

/** Seconds after which a touch shows the object's description instead of its action. */
const LONG_TOUCH = 0.45;

const ThingParts = madeOf({ moving: Node, amount: Label, tag: PriceTag, dot: Node });

/** An object of a place (`panels/place.ts`) that can be tapped. */
export class Thing extends ThingParts {
  private readonly button = this.node.getComponent(Button)!;
  private readonly name = this.node.getChild('name')?.getComponent(Label);
  /** Shows the row's picture, unless the view draws the object itself. */
  private readonly picture = this.emptySprite();
  private ask = () => {};
  private isAsked = false;

  constructor(...parts: ConstructorParameters<typeof ThingParts>) {
    super(...parts);
    const { node, button } = this;
    const ask = () => this.ask();
    node.on('touch-start', () => {
      this.isAsked = false;
      button.scheduleOnce(ask, LONG_TOUCH);
    });
    for (const end of ['touch-end', 'touch-cancel']) node.on(end, () => button.unschedule(ask));
  }

  private emptySprite(): Sprite | undefined {
    const sprite = this.node.find('moving/body/picture')?.getComponent(Sprite);
    return sprite && !sprite.picture ? sprite : undefined;
  }

  /**
   * Shows a row, or hides the object without one. A tap calls `choose` with the row's action. `describe` is called for a
   * long touch, or if there is no action.
   */
  Show(
    shown: ThingContent | undefined,
    describe: (shown: ThingContent) => void,
    choose: (action: Action) => void,
  ): void {
    const { node, ui } = this;
    node.active = shown !== undefined;
    if (!shown) return;
    const { progress, action, hasNews = false } = shown;
    if (this.picture) putPictured(this.picture, shown);
    if (this.name) this.name.text = shown.name;
    ui.amount.text = progress ? (progress.text ?? `${progress.now}/${progress.all}`) : '';
    ui.tag.node.active = !!(action?.text || action?.price);
    if (action) ui.tag.Show(action);
    ui.dot.active = hasNews;
    this.ask = () => {
      this.isAsked = true;
      describe(shown);
    };
    onClick(this.button, () => {
      this.Hop();
      if (this.isAsked) return;
      if (action?.go) choose(action);
      else describe(shown);
    });
  }

  /** Plays a small jump as immediate feedback to a tap. */
  Hop(): void {
    const { moving } = this.ui;
    tween(moving)
      .to(0.09, { scaleX: 1.14, scaleY: 0.9 }, 'quadOut')
      .to(0.12, { scaleX: 0.94, scaleY: 1.1 }, 'quadOut')
      .to(0.16, { scaleX: 1, scaleY: 1 }, 'backOut')
      .start();
  }
}

/** A sign with a name and goods. */
export class GoodsSign extends madeOf({ name: Label, goods: GoodsRow }) {
  Show(name: string, goods: readonly Goods[]): void {
    this.ui.name.text = name;
    this.ui.goods.Show(goods);
  }
}
