// Records of the player's skins, which never expire. What their stars cost is decided in `growth/skins.ts`.

import type { WallSkin } from '../../src/codec/index.ts';
import type { Plain, With } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { copiedRecords } from '../world/copies.ts';

/** `ac` is 1 once the skin is activated, which gives its first star. `on` is 1 while it is worn. */
export type Skin = With<Plain<WallSkin>, 'id' | 'star' | 'on' | 'ac'>;

const none = (): Record<number, Skin> => ({});

export const weaponSkins = copiedRecords('weaponSkin', none, (weaponSkins) =>
  message('S2C_GetWeaponSkin', { weaponSkins }),
);
export const costumes = copiedRecords('petSkin', none, (petSkins) => message('S2C_GetPetSkin', { petSkins }));
export const wallSkins = copiedRecords('wallSkin', none, (update) => message('S2C_GetWallSkin', { update }));
export const coreSkins = copiedRecords('coreSkin', none, (update) => message('S2C_GetCoreSkin', { update }));
