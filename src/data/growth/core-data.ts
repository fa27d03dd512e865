import type { OpCore, OpCoreSkin, Plain, S2C_GetCore, S2C_GetCoreSkin } from '../../codec/index.ts';

export class CoreData {
  SetData(_: Plain<S2C_GetCore>): void {}
  SetSkinData(_: Plain<S2C_GetCoreSkin>): void {}
  OpData(_: Plain<OpCore>): void {}
  OpSkinData(_: Plain<OpCoreSkin>): void {}
  Clear(): void {}
}
