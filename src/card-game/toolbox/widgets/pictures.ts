import { resourceManager } from '../../../core/resources/resource-manager.ts';
import type { Sprite } from '../../../engine/look/sprite.ts';
import { GetEnemyHeadIcon } from '../../../ui/toolbox/icons.ts';
import { cardPicture } from '../../ground/views.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { ItemConfig, SkinConfig } from '../../tables/goods.ts';
import { EnemyConfig } from '../../tables/stages.ts';

/** Shows a picture of the card game's bundle in a sprite. An empty path hides the sprite. */
export function put(sprite: Sprite, path: string): void {
  if (!path) {
    resourceManager.hideSprite(sprite);
    return;
  }
  sprite.node.active = true;
  cardPicture(path, sprite);
}

/**
 * Something with a picture: a path in the card game's bundle, such as 'item/broom', or the head that a player has
 * chosen.
 */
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

/** The name of the figure and face of a card, a skin or an enemy, such as 'fox'. */
export const figureOf = (id: number): string =>
  SkinConfig.Get(id)?.figure || CharacterConfig.Get(id)?.figure || EnemyConfig.Get(id)?.figure || 'fox';

export const facePath = (figure: string): string => `face/${figure}`;
export const faceOf = (id: number): string => facePath(figureOf(id));

/** Path of the face with closed eyes. */
export const sleeperOf = (id: number): string => `asleep/${figureOf(id)}`;

/** Path of an item's picture. Cards and their pieces show the card's face. */
export const itemPath = (itemId: number): string => ItemConfig.Get(itemId)?.Icon || faceOf(itemId);

/** Index of the picture for a rarity, which counts from 1: green, blue, purple, gold. */
export const rarityIndex = (rarity: number): number => Math.min(3, Math.max(0, rarity - 1));

/** Index of a card's picture for its rarity: blue, purple, gold, and red for a raised one. */
export const cardShade = (rarity: number): number => Math.min(3, Math.max(0, rarity - 2));
