import type { OpCardPool, Plain, S2C_GetCardInfo } from '../../codec/index.ts';

export class DrawCard {
  SetPoolData(_: Plain<S2C_GetCardInfo>): void {}
  OpPoolData(_: Plain<OpCardPool>): void {}
  Clear(): void {}
}
