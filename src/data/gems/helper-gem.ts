import type { Plain, S2C_GetPetJewellPlan } from '../../codec/index.ts';

export class Helper_Gem {
  SetSchema(_: Plain<S2C_GetPetJewellPlan>): void {}
  /** The runes of the character's plan in use, one for each slot that holds one. */
  GetInlayRunes(): number[] {
    return [];
  }
}

declare module '../../core/app.ts' {
  interface Helpers {
    GemHelper: Helper_Gem;
  }
}
