import type { OpFrame, Plain, S2C_GetFrame } from '../../codec/index.ts';

export class HeadFrame {
  SetData(_: Plain<S2C_GetFrame>): void {}
  OpData(_: Plain<OpFrame>): void {}
  Clear(): void {}
}
