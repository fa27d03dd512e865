import type { OpWeaponSkin, Plain, S2C_GetWeaponSkin } from '../../codec/index.ts';

export class WeaponSkinData {
  SetData(_: Plain<S2C_GetWeaponSkin>): void {}
  OpData(_: Plain<OpWeaponSkin>): void {}
  Clear(): void {}
}
