import type { OpWall, OpWallSkin, Plain, S2C_GetWall, S2C_GetWallSkin } from '../../codec/index.ts';

export class WallData {
  SetData(_: Plain<S2C_GetWall>): void {}
  SetSkinData(_: Plain<S2C_GetWallSkin>): void {}
  OpData(_: Plain<OpWall>): void {}
  OpSkinData(_: Plain<OpWallSkin>): void {}
  Clear(): void {}
}
