/*
 * Hands the role's head, or else the character's `petId`, to `GetEnemyHeadIcon`; without either,
 * nothing happens.
 */
import { APP } from '../../core/app.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import { GetEnemyHeadIcon } from '../../ui/toolbox/icons.ts';
import { MyTS } from './my-ts.ts';

export function showPortrait(sprite: Sprite): void {
  const head = APP.DATA.Role.head || MyTS.roleAttriStru?.petId;
  if (head) GetEnemyHeadIcon(head, sprite);
}
