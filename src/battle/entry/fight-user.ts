/*
 * Translates the server's description of a player into the fields of `MyTS` that the battle reads.
 * Skills become two parallel lists and a list of changes to the skill table; each pet is looked up
 * in `TablePet`, whose type decides where its values go. The lists are appended to, so they must
 * be empty before a battle's data is taken.
 */
import { type AtkPet, type FightUser, longToNumber } from '../../codec/index.ts';
import { PetType } from '../../config/kinds.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { MyTS } from '../core/my-ts.ts';
import { PetAttriStru } from '../core/pet-attri-stru.ts';
import { isRoleFigure } from '../core/role-figures.ts';
import { ToSkillStru } from '../core/to-skill-stru.ts';

const SET_COLUMN = 4;

/** Writes the player's skills, pets and combat values into `MyTS`, as the server sends them. */
export function initFightUse(user: FightUser): void {
  // A skin id of 0 or none keeps the skin that `MyTS` already has.
  if (user.coreSkinId) MyTS.robotSkin = user.coreSkinId;
  if (user.wall) {
    if (user.wall.skinId) MyTS.wallSkin = user.wall.skinId;
    if (!MyTS.isSkillLocalConfig) takeSkills(user);
  }
  for (const pet of user.pets ?? []) takePet(pet);
}

function takeSkills({ skillInfos = [] }: FightUser): void {
  // Ids arrive as 64-bit values and are converted first, so that the sort can subtract them.
  const skills = skillInfos.map(({ id, lv = 0, eft = [] }) => ({ id: id ? longToNumber(id) : 0, lv, eft }));
  skills.sort((a, b) => a.id - b.id);
  for (const { id, lv, eft } of skills) {
    // `skillIdArr` and `skillLevArr` belong together by index, so both get an entry for each
    // skill, even one without a level.
    MyTS.skillIdArr.push(id);
    MyTS.skillLevArr.push(lv);
    for (const { tp = '', val } of eft) {
      const change = new ToSkillStru();
      change.skillUpMark = id;
      change.skillTableAttri = tp;
      change.value = Number(val);
      change.handle = SET_COLUMN;
      MyTS.toSkillStruArr.push(change);
    }
  }
}

/**
 * An id that the table lacks is logged and skipped, so one unknown pet doesn't stop the others.
 */
function takePet(pet: AtkPet): void {
  const baseId = pet.baseid ?? 0;
  const row = ResTablesConfig.Ins.getTableByName('TablePet')[baseId];
  if (!row) {
    MyTS.error('找不到pet：', baseId);
    return;
  }
  const figures = new PetAttriStru();
  figures.id = pet.unitId ? longToNumber(pet.unitId) : 0;
  figures.petId = baseId;
  figures.pos = pet.pos ?? 0;
  const isCharacter = row.type === PetType.character;
  for (const { k = '', v } of pet.attrs ?? []) {
    const value = v ? longToNumber(v) : 0;
    // These four are kept per pet. Other attributes are taken from the character alone, and only
    // if `isRoleFigure` knows them; otherwise a key sent by the server could overwrite unrelated
    // state of `MyTS`.
    if (k === 'attack' || k === 'hitProbability' || k === 'crit' || k === 'critDamage') figures[k] = value;
    else if (!isCharacter) continue;
    else if (isRoleFigure(k)) MyTS[k] = value;
    else MyTS.trace(`\t\tError:MyTS缺少属性：${k}`);
  }
  if (isCharacter) takeCharacter(pet, figures);
  else if (row.type === PetType.partner || row.type === PetType.arcane) MyTS.petAttriStruArr.push(figures);
  else MyTS.error('错误的Pet类型：', row.type);
}

function takeCharacter({ skillSlot = [], skinId, wpSkinId }: AtkPet, figures: PetAttriStru): void {
  MyTS.roleAttriStru = figures;
  for (const { k = 0, v = 0 } of skillSlot) {
    // The slot's key and value go to the same index of two lists.
    MyTS.roleSkillSelectUpArr.push(k);
    MyTS.roleSkillSelectUpLevArr.push(v);
  }
  if (skinId) MyTS.roleSkin = skinId;
  if (wpSkinId) MyTS.rollWeaponSkin = wpSkinId;
}
