/*
 * Shows an emoji's picture and makes it hop if its table row marks it as dynamic. `Show` decides
 * whether `Play` has an effect, so it comes first. Both begin with `Stop`, which puts the icon
 * back to rest.
 */
import { type Tween, tween } from '../../../engine/clock/tween.ts';
import { Sprite } from '../../../engine/look/sprite.ts';
import type { Node } from '../../../engine/node/node.ts';
import { madeOf } from '../../../ui/view/parts.ts';
import { EmojiConfig } from '../../tables/goods.ts';
import { itemPath, put } from './pictures.ts';

const HOP = { seconds: 0.3, height: 12 };
/** How often a tapped emoji hops: 3 seconds in total. */
const HOPS_ON_TAP = 5;

/** An emoji. Dynamic ones hop, a number of times or without end. */
export class EmojiItem extends madeOf({ emojiIcon: Sprite }) {
  private isDynamic = false;
  /**
   * Read once, before a hop can move the icon, so that it stays the true resting height.
   */
  private readonly floor = this.ui.emojiIcon.node.y;
  private hops: Tween<Node> | null = null;

  Show(emojiId: number): void {
    this.Stop();
    this.isDynamic = EmojiConfig.Get(emojiId)?.IsDynamic === 1;
    put(this.ui.emojiIcon, itemPath(emojiId));
  }

  Play(times = HOPS_ON_TAP): void {
    this.Stop();
    if (!this.isDynamic) return;
    const { node } = this.ui.emojiIcon;
    this.hops = tween(node)
      .to(HOP.seconds, { y: this.floor + HOP.height }, 'quadOut')
      .to(HOP.seconds, { y: this.floor }, 'quadIn')
      .repeat(times)
      .start();
  }

  Stop(): void {
    this.hops?.stop();
    // A tween stopped halfway would otherwise leave the icon in the air.
    this.ui.emojiIcon.node.y = this.floor;
  }
}
