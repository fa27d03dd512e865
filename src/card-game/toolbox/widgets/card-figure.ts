import { Skeleton } from '../../../engine/motion/skeleton.ts';
import type { Node } from '../../../engine/node/node.ts';
import { APP } from '../../ground/app.ts';
import { showFigure } from '../figures.ts';
import { figureOf } from './pictures.ts';

/** A figure that stands with its feet on the node, scaled to the node's size. */
export class CardFigure {
  private shown = '';

  static make(node: Node): CardFigure {
    return new CardFigure(node);
  }

  private constructor(readonly node: Node) {}

  Show(cardId: number): void {
    this.ShowFigure(figureOf(cardId));
  }

  /** An own card, in the skin that it wears. */
  ShowDressed(cardId: number): void {
    this.Show(APP.DATA.CardSkins.GetCardSkin(cardId));
  }

  /** The card that a player has chosen for the home screen. Without one, a sleeping sloth. */
  ShowHost(cardId: number): void {
    if (cardId) this.Show(cardId);
    else this.ShowFigure('sloth');
  }

  /** Shows a figure by name. The figure that is already shown isn't restarted. */
  ShowFigure(name: string): void {
    if (name === this.shown) return;
    this.shown = name;
    this.node.destroyAllChildren();
    showFigure(name, this.node);
  }

  /** Plays an animation once, such as "walk", "atk1" or "dead", and then idles. */
  Play(animation: string): void {
    const skeleton = this.node.getComponentsInChildren(Skeleton)[0];
    if (!skeleton?.figure) return;
    skeleton.setAnimation(0, animation);
    skeleton.addAnimation(0, 'idle', true);
  }

  /** Repeats an animation until another one is played. */
  Loop(animation: string): void {
    const skeleton = this.node.getComponentsInChildren(Skeleton)[0];
    if (skeleton?.figure) skeleton.setAnimation(0, animation, true);
  }
}
