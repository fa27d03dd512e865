import type { OpJewell, Plain, S2C_GetJewell } from '../../codec/index.ts';

export class GemsBag {
  SetData(_: Plain<S2C_GetJewell>): void {}
  OpData(_: Plain<OpJewell>): void {}
  Clear(): void {}
}
