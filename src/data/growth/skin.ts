import type { OpPetSkin, Plain, S2C_GetPetSkin } from '../../codec/index.ts';

export class Skin {
  SetData(_: Plain<S2C_GetPetSkin>): void {}
  OpData(_: Plain<OpPetSkin>): void {}
  Clear(): void {}
}
