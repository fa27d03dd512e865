import type { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { ImageChange } from '../../ui/widgets/image-change.ts';
import { talentsOf } from '../rules/talents.ts';
import { Rarity } from '../tables/enums/cards.ts';

type Stars = readonly ImageChange[];

/** Lights `level` of `all` stars. Levels above `all` light the row again from its start, in another colour. */
function light(stars: Stars, all: number, level: number): void {
  for (const [i, star] of stars.entries()) {
    star.node.active = i < all;
    star.ShowImage(level > all + i ? 2 : Number(level > i));
  }
}

/** Shows a card's own star, which is always lit, and one for each talent, of which `level` are lit. */
export function ShowAwakeStar(rarity: number, level: number, stars: Stars): void {
  for (const [i, star] of stars.entries()) {
    star.node.active = i <= talentsOf(rarity);
    star.ShowImage(Number(i <= level));
  }
}

/** Shows a card's gift level in a row of 4 or 6 stars. Returns true for a short row; plain cards have no gifts. */
export function ShowPotentialStar(rarity: Rarity, level: number, stars: Stars): boolean {
  const isLong = rarity >= Rarity.Gold;
  light(stars, isLong ? 6 : 4, rarity > Rarity.Plain ? level : 0);
  return rarity > Rarity.Plain && !isLong;
}

/** Shows a card's stars in the handbook. */
export const ShowBookStar = (rarity: number, level: number, stars: Stars): void =>
  light(stars, talentsOf(rarity), level);

const IN_A_ROW = 6;

/** Shows `count` stars as one tiled picture. From the seventh on, the row starts again in another colour. */
export function SetGirlStar(node: Node | null, count: number): void {
  const isSecond = count > IN_A_ROW;
  showRow(node, isSecond, isSecond ? count - IN_A_ROW : count);
}

/** The same before a full row, in the nodes "bg" and "star". */
export function SetGirlStarWithBg(node: Node, count: number): void {
  showRow(node.find('bg'), count > IN_A_ROW, IN_A_ROW);
  SetGirlStar(node.find('star'), count);
}

function showRow(node: Node | null, isSecond: boolean, count: number): void {
  const look = node?.getComponent(ImageChange);
  look?.ShowImage(Number(isSecond));
  if (look?.image) SetHorizontalTiledNum(look.image, count);
}

/** Sets a tiled sprite's width to `count` tiles. */
export function SetHorizontalTiledNum({ node, picture }: Sprite, count: number): void {
  if (picture) node.width = count * picture.width;
}
