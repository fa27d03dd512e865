import type { OpJewell, Plain, S2C_GetJewell } from '../../codec/index.ts';

export class GemsBag {
  /** Without those inlaid in the plan in use. */
  readonly DisplayDic = new Map<number, { num: number }>();
  SetData(_: Plain<S2C_GetJewell>): void {}
  OpData(_: Plain<OpJewell>): void {}
  Clear(): void {}
}
