import { tween } from '../../engine/clock/tween.ts';
import type { Node } from '../../engine/node/node.ts';

export class TweenUtils {
  /** Fades a node to `opacity`, from 0 to 1. With 0 seconds, at once. */
  static DOFade(node: Node, opacity: number, seconds = 0.5, callback?: (() => void) | null): void {
    if (seconds > 0) {
      tween(node)
        .to(seconds, { opacity: 255 * opacity })
        .call(() => callback?.())
        .start();
      return;
    }
    node.opacity = 255 * opacity;
    callback?.();
  }
}
