import { resourceManager } from '../../../core/resources/resource-manager.ts';
import { Skeleton } from '../../../engine/motion/skeleton.ts';
import type { Node } from '../../../engine/node/node.ts';
import { APP } from '../../ground/app.ts';
import { CARD_GAME } from '../../ground/views.ts';
import { RED } from '../colors.ts';
import { putOnMask, showFigure } from '../figures.ts';
import { shownRarity } from '../names.ts';
import { figureOf } from './pictures.ts';

/** Width of the picture `card/glow`. */
const GLOW_SIZE = 500;
/** Width of the glow, as a share of the figure's place. */
const GLOW_SHARE = 1.3;

/** A figure that stands with its feet on the node, scaled to the node's size. */
export class CardFigure {
  private shown = '';
  /** Mirrors figures that look to the left, for places where something covers that side. */
  looksRight = false;
  private figure: Node | null = null;
  private mask: Node | null = null;
  private isAsleep = false;

  static make(node: Node): CardFigure {
    return new CardFigure(node);
  }

  private constructor(readonly node: Node) {}

  Show(cardId: number): void {
    this.ShowFigure(figureOf(cardId));
  }

  /** An own card, in the skin that it wears. A red one glows. */
  ShowDressed(cardId: number, rarity = shownRarity(cardId)): void {
    this.ShowFigure(figureOf(APP.DATA.CardSkins.GetCardSkin(cardId)), rarity === RED);
  }

  /** The card that a player has chosen for the home screen. Without one, a sleeping sloth. */
  ShowHost(cardId: number): void {
    if (cardId) this.Show(cardId);
    else this.ShowFigure('sloth');
  }

  /** Shows a figure by name. The figure that is already shown isn't restarted. */
  ShowFigure(name: string, isGlowing = false): void {
    const shown = isGlowing ? `${name} glowing` : name;
    if (shown === this.shown) return;
    this.shown = shown;
    this.node.destroyAllChildren();
    this.figure = this.mask = null;
    if (isGlowing) this.addGlow();
    showFigure(name, this.node, (figure) => {
      const { front } = figure.getComponentInChildren(Skeleton)?.figure?.points ?? {};
      if (this.looksRight && front && front[0] < 0) figure.scaleX *= -1;
      // Another figure may have replaced it while it loaded
      if (!figure.isValid) return;
      this.figure = figure;
      this.Sleep(this.isAsleep);
    });
  }

  /** Puts a sleep mask on the figure, or takes it off. */
  Sleep(isAsleep: boolean): void {
    this.isAsleep = isAsleep;
    const { figure } = this;
    if (isAsleep && figure && !this.mask) {
      this.mask = resourceManager.loadSprite('icon/mask', CARD_GAME);
      figure.addChild(this.mask);
      putOnMask(this.mask, figure);
    }
    if (this.mask) this.mask.opacity = isAsleep ? 255 : 0;
  }

  private addGlow(): void {
    const { width, height, anchorY } = this.node;
    const glow = resourceManager.loadSprite('card/glow', CARD_GAME);
    const scale = (GLOW_SHARE * Math.max(width, height)) / GLOW_SIZE;
    glow.setScale(scale, scale);
    glow.setPosition(0, height * (0.5 - anchorY));
    this.node.addChild(glow);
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
