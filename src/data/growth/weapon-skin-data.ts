/*
 * Feeds weapon skin messages into the shared skin collection, which does the storing.
 */
import type { OpWeaponSkin, Plain, S2C_GetWeaponSkin } from '../../codec/index.ts';
import { SkinCollection } from './skin-collection.ts';

/** The skins of the character's weapon. */
export class WeaponSkinData extends SkinCollection {
  readonly Dic = this.skins;

  constructor() {
    // Without a first star, an active skin for which the server sends no star has 0.
    super('TableWeaponSkin');
  }

  SetData({ weaponSkins }: Plain<S2C_GetWeaponSkin>): void {
    this.loadSkins(weaponSkins);
  }

  OpData(changes: Plain<OpWeaponSkin>): void {
    this.changeSkins(changes);
  }
}
