import type { ImageChange } from '../../ui/widgets/image-change.ts';
import { talentsOf } from '../rules/talents.ts';

/** A star for the card itself, which always shines, and one for each of its talents: `level` of them are opened. */
export function ShowAwakeStar(rarity: number, level: number, stars: readonly ImageChange[]): void {
  for (const [i, star] of stars.entries()) {
    star.node.active = i <= talentsOf(rarity);
    star.ShowImage(Number(i <= level));
  }
}
