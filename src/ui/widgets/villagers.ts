import { APP } from '../../core/app.ts';
import { CharacterBaseId, DEFAULT_CORE, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';
import { madeOf } from '../view/parts.ts';
import { FigurePlace } from './figure-place.ts';

/** The player's character and mech in a village, in the skins that they wear. */
export class Villagers extends madeOf({ hero: FigurePlace, mech: FigurePlace }) {
  Show(): void {
    const { hero, mech } = this.ui;
    const { PetData, Core } = APP.DATA;
    const character = PetData.GetCharacter();
    hero.ShowRole(character?.skinId || CharacterBaseId, character?.wpSkinId || DEFAULT_WEAPON);
    mech.ShowCore(Core.GetCoreCurSkinId() || DEFAULT_CORE);
  }
}
