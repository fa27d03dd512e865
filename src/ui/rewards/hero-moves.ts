import { tween } from '../../engine/clock/tween.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import type { Label } from '../../engine/text/label.ts';
import { GetQualityTextBg$ } from '../toolbox/quality.ts';

/** Lets the hero of a moment hop into the light: `hop(hero, { delay: 0.1 })`. */
export function hop(hero: Node, { delay = 0, scale = 1, height = 120 } = {}): void {
  const { y } = hero;
  hero.setScale(0);
  tween(hero)
    .delay(delay)
    .to(0.15, { y: y + height, scaleX: scale, scaleY: 1.08 * scale }, 'quadOut')
    .to(0.12, { y, scaleY: scale }, 'quadIn')
    .to(0.06, { scaleY: 0.92 * scale })
    .to(0.08, { scaleY: scale })
    .start();
}

/** A title or a name lands. */
export function land(node: Node, delay: number): void {
  node.setScale(0);
  tween(node).delay(delay).to(0.2, { scaleX: 1, scaleY: 1 }, 'backOut').start();
}

/** Writes the hero's name on a plate in the colour of his quality. */
export function fillPlate({ quality, heroName }: PlateParts, name: string, value: number): void {
  GetQualityTextBg$(value, quality);
  heroName.text = name;
  quality.node.width = 64 * name.length + 100;
}

interface PlateParts {
  quality: Sprite;
  heroName: Label;
}
