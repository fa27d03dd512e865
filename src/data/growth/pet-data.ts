import type { OpPet, Plain, S2C_FightResource, S2C_GetPet } from '../../codec/index.ts';
import { PetType } from '../../config/kinds.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';

export class PetData {
  SetData(_: Plain<S2C_GetPet>): void {}
  OpData(_: Plain<OpPet>): void {}
  SetArrangement(_: Plain<S2C_FightResource>): void {}
  /** Of an equipment part, 0 to 5; nothing before the character is known. */
  GetCharacterEquipStren(_part: number): number | undefined {
    return undefined;
  }
  /** `wpStren`: the level of the weapon; `slotPos`: its plan of runes. Nothing before the character is known. */
  GetCharacter(): { wpStren: number; slotPos: number } | null {
    return null;
  }
  /** What stands for the character where nothing else was chosen. */
  get CharacterBaseId(): number {
    const pets = Object.values(ResTablesConfig.Ins.getTableByName('TablePet'));
    return pets.find(({ type }) => type === PetType.character)?.id ?? 0;
  }
  /** Of a partner that the player has. */
  GetPetQuality(_baseId: number): { qu: number; quLv: number } | null {
    return null;
  }
  /** The rune in each slot, by the slots' numbers. */
  GetRuneSchema(): ReadonlyMap<number, number> {
    return new Map();
  }
  Clear(): void {}
}
