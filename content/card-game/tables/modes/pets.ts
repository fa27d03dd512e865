/*
 * Turns one list of pets into three kinds of rows: the pet, its skill and its item. The pet's id
 * is also the item's id, and the skill's id is derived from it.
 */
import { SkillTarget as At, SkillType } from '../../../../src/card-game/tables/enums/fights.ts';
import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { ItemMajorType as Major } from '../../../../src/core/enums/game.ts';
import { skillOf } from '../ids.ts';
import { buff, cure, hit, normalRow } from '../skills.ts';

/** Pets that can support a side in a fight. Players don't own them. */
const pets = [
  {
    id: 99001,
    name: '打鸣学徒',
    figure: 'rooster',
    skill: ['试着叫一声', '还在变声。', hit(At.AllEnemies, 300)],
  },
  {
    id: 99002,
    name: '暖手鸭',
    figure: 'duck',
    skill: ['捂一捂', '三十七度二。', cure(At.WeakestFriend, 600)],
  },
  {
    id: 99003,
    name: '备用仓鼠',
    figure: 'hamster',
    skill: ['递上枕头', '腮帮子里掏出来的。', buff(At.WeakestFriend, 'pillow', 500, 1)],
  },
] as const;

/**
 * `skillOf` gets the same arguments in both places, which is what links a pet to its skill row;
 * change them together. `Rare` also comes from the position in both tables, so the three pets get
 * 2, 3 and 4, and reordering the list changes their rarity.
 */
export const petRows: CardRows = {
  PetConfig: pets.map(({ id, name, figure }, ordering) => ({
    ID: id,
    Rare: ordering + 2,
    Skill: skillOf(id, SkillType.Normal),
    ordering,
    name,
    figure,
  })),
  NewSkillConfig: pets.map(({ id, skill }) => normalRow(skillOf(id, SkillType.Normal), skill)),
  ItemConfig: pets.map(({ id, name, figure }, i) => ({
    ID: id,
    MajorType: Major.PET,
    Icon: `face/${figure}`,
    Rare: i + 2,
    name,
    desc: '不算队员，算气氛。',
  })),
};
