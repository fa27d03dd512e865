// Not called in this client
import type { Sprite } from '../../engine/look/sprite.ts';
import type { ImageChange } from '../../ui/widgets/image-change.ts';
import { talentsOf } from '../rules/talents.ts';
import { Rarity } from '../tables/enums/cards.ts';

type Stars = readonly ImageChange[];

/** Where a row is full, its stars shine anew in another colour. */
function light(stars: Stars, all: number, level: number): void {
  for (const [i, star] of stars.entries()) {
    star.node.active = i < all;
    star.ShowImage(level > all + i ? 2 : Number(level > i));
  }
}

/** A star for the card itself, which always shines, and one for each of its talents: `level` of them are opened. */
export function ShowAwakeStar(rarity: number, level: number, stars: Stars): void {
  for (const [i, star] of stars.entries()) {
    star.node.active = i <= talentsOf(rarity);
    star.ShowImage(Number(i <= level));
  }
}

/** How far a card's gifts have come: plain ones have none. Tells whether its row is a short one. */
export function ShowPotentialStar(rarity: Rarity, level: number, stars: Stars): boolean {
  const isLong = rarity >= Rarity.Gold;
  light(stars, isLong ? 6 : 4, rarity > Rarity.Plain ? level : 0);
  return rarity > Rarity.Plain && !isLong;
}

/** In the handbook. */
export const ShowBookStar = (rarity: number, level: number, stars: Stars): void =>
  light(stars, talentsOf(rarity), level);

const IN_A_ROW = 6;

/** As many stars as there are; from the seventh on they begin anew in another colour. */
export function SetGirlStar(stars: Stars, count: number): void {
  const isSecond = count > IN_A_ROW;
  for (const [i, star] of stars.entries()) {
    star.node.active = i < (isSecond ? count - IN_A_ROW : count);
    star.ShowImage(Number(isSecond));
  }
}

/** A tiled picture shows itself so many times side by side. */
export function SetHorizontalTiledNum({ node, picture }: Sprite, count: number): void {
  if (picture) node.width = count * picture.width;
}
