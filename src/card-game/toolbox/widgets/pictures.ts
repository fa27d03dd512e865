import { resourceManager } from '../../../core/resources/resource-manager.ts';
import type { Sprite } from '../../../engine/look/sprite.ts';
import { GetEnemyHeadIcon } from '../../../ui/toolbox/icons.ts';
import { cardPicture } from '../../ground/views.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { ItemConfig, SkinConfig } from '../../tables/goods.ts';
import { EnemyConfig } from '../../tables/stages.ts';

/** One of this game's pictures; none without a path. */
export function put(sprite: Sprite, path: string): void {
  if (!path) {
    resourceManager.hideSprite(sprite);
    return;
  }
  sprite.node.active = true;
  cardPicture(path, sprite);
}

/** Shown by one of this game's pictures, such as 'item/broom', or by the head that a player has chosen. */
export interface Pictured {
  picture?: string;
  head?: number;
}

export function putPictured(sprite: Sprite, { picture = '', head }: Pictured): void {
  if (head === undefined) {
    put(sprite, picture);
    return;
  }
  sprite.node.active = true;
  GetEnemyHeadIcon(head, sprite);
}

/** Who of the cast a card, a skin or an enemy is: the figure and the face have this name. */
export const figureOf = (id: number): string =>
  SkinConfig.Get(id)?.figure || CharacterConfig.Get(id)?.figure || EnemyConfig.Get(id)?.figure || 'fox';

export const facePath = (figure: string): string => `face/${figure}`;
export const faceOf = (id: number): string => facePath(figureOf(id));

/** The same face with its eyes shut. */
export const sleeperOf = (id: number): string => `asleep/${figureOf(id)}`;

/** An item's picture; cards and their pieces show who is on them. */
export const itemPath = (itemId: number): string => ItemConfig.Get(itemId)?.Icon || faceOf(itemId);

/** Rarities count from 1, pictures from 0: green for plain things, then blue, purple and gold. */
export const shadeOf = (rarity: number): number => Math.min(3, Math.max(0, rarity - 1));
