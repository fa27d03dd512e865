import type { OpPet, Plain, S2C_FightResource, S2C_GetPet } from '../../codec/index.ts';

export class PetData {
  SetData(_: Plain<S2C_GetPet>): void {}
  OpData(_: Plain<OpPet>): void {}
  SetArrangement(_: Plain<S2C_FightResource>): void {}
  /** Of an equipment part, 0 to 5; nothing before the character is known. */
  GetCharacterEquipStren(_part: number): number | undefined {
    return undefined;
  }
  /** `wpStren`: the level of the weapon. Nothing before the character is known. */
  GetCharacter(): { wpStren: number } | null {
    return null;
  }
  /** The rune in each slot, by the slots' numbers. */
  GetRuneSchema(): ReadonlyMap<number, number> {
    return new Map();
  }
  Clear(): void {}
}
