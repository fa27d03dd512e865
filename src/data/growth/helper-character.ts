import { C2S_AddFightPetEquip } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { askOnce } from '../../net/messages.ts';

export class Helper_Character {
  /** Puts on a piece from the bag. `part` is 0 to 5, `id` the server's number of the piece. */
  SendEquipReplace(part: number, id: number, callback?: () => void): void {
    askOnce(
      C2S_AddFightPetEquip,
      {
        pet_id: APP.DATA.PetData.GetCharacterId() ?? 0,
        pos: part + 1,
        pet_equip_id: id,
      },
      () => {
        callback?.();
        audioManager.playEffect('sound_change');
      },
    );
  }
}

declare module '../../core/app.ts' {
  interface Helpers {
    CharacterHelper: Helper_Character;
  }
}
