/*
 * Loads the icon of the role's head into a sprite, or else that of the character's `petId`;
 * without either, nothing changes.
 */
import { APP } from '../../core/app.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import { MyTS } from './my-ts.ts';

export function showPlayerHead(sprite: Sprite): void {
  const head = APP.DATA.Role.head || MyTS.roleAttriStru?.petId;
  if (head) resourceManager.loadSprite$(`Textures/HeadIcon/${head}`, sprite);
}
