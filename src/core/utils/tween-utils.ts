import { tween } from '../../engine/clock/tween.ts';
import type { Node } from '../../engine/node/node.ts';

export class TweenUtils {
  /** `opacity` is 0 to 1. Without a duration it is there at once. */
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
