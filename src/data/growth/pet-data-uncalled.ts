/*
 * Adds four getters and a switch for weapon skills to `PetData.prototype` when the module is
 * loaded, so they exist only after something has imported it.
 */
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { Pet } from './pet.ts';
import { PetData, switchSkill } from './pet-data.ts';

const methods = {
  GetWeaponSkillCount(this: PetData): number {
    return this.GetCharacter()?.wpSkills.size ?? 0;
  },

  GetEquipAttr(this: PetData, part: number) {
    const piece = this.GetCharacterEquipByPart(part);
    return piece ? ResTablesConfig.Ins.getEquipBaseAttr(piece) : [];
  },

  GetEquipInitAttr(this: PetData, part: number) {
    const piece = this.GetCharacterEquipByPart(part);
    return piece ? ResTablesConfig.Ins.getEquipInitAttr(piece) : [];
  },

  UpdateWeaponSkill(this: PetData, state: number, skillId: number): void {
    switchSkill(this.GetCharacter()?.wpSkills, state, skillId);
  },

  GetPetByUniqueId(this: PetData, id: number): Pet | null {
    return this.Dic.get(id) ?? null;
  },
};

Object.assign(PetData.prototype, methods);

type Methods = typeof methods;

/**
 * Merges the signatures into the class for the type checker alone. It can't tell whether the
 * assignment above has run, so a missing import shows up only at run time.
 */
declare module './pet-data.ts' {
  interface PetData extends Methods {}
}
