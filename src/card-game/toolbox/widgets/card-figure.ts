import { Skeleton } from '../../../engine/motion/skeleton.ts';
import type { Node } from '../../../engine/node/node.ts';
import { APP } from '../../ground/app.ts';
import { showFigure } from '../figures.ts';
import { figureOf } from './pictures.ts';

/** Where one of the cast stands, with its feet on the node and as large as the node allows. */
export class CardFigure {
  private shown = '';

  static make(node: Node): CardFigure {
    return new CardFigure(node);
  }

  private constructor(readonly node: Node) {}

  Show(cardId: number): void {
    this.ShowFigure(figureOf(cardId));
  }

  /** One of the player's own cards, in the skin that it wears. */
  ShowDressed(cardId: number): void {
    this.Show(APP.DATA.CardSkins.GetCardSkin(cardId));
  }

  /** Who greets at somebody's home; as long as nobody does, somebody who sleeps. */
  ShowHost(cardId: number): void {
    if (cardId) this.Show(cardId);
    else this.ShowFigure('sloth');
  }

  /** Shown again it goes on as it is. */
  ShowFigure(name: string): void {
    if (name === this.shown) return;
    this.shown = name;
    this.node.destroyAllChildren();
    showFigure(name, this.node);
  }

  /** Once: "walk", "atk1" or "dead"; then it idles on. */
  Play(animation: string): void {
    const skeleton = this.node.getComponentsInChildren(Skeleton)[0];
    if (!skeleton?.figure) return;
    skeleton.setAnimation(0, animation);
    skeleton.addAnimation(0, 'idle', true);
  }

  /** Until something else is played. */
  Loop(animation: string): void {
    const skeleton = this.node.getComponentsInChildren(Skeleton)[0];
    if (skeleton?.figure) skeleton.setAnimation(0, animation, true);
  }
}
