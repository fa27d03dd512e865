/*
 * Feeds costume messages into the shared skin collection, which does the storing.
 */
import type { OpPetSkin, Plain, S2C_GetPetSkin } from '../../codec/index.ts';
import { SkinCollection } from './skin-collection.ts';

/** The character's costumes. */
export class Skin extends SkinCollection {
  readonly Dic = this.skins;

  constructor() {
    // An active costume without a star from the server counts as star 1.
    super('TableMainCharacterSkin', 1);
  }

  SetData({ petSkins }: Plain<S2C_GetPetSkin>): void {
    this.loadSkins(petSkins);
  }

  OpData(changes: Plain<OpPetSkin>): void {
    this.changeSkins(changes);
  }
}
