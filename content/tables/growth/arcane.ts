// Arcane skills: where players get them, and what a star costs and adds. How many go to battle:
// `server/features/growth/line-up.ts`.

import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { arcane } from '../battle/skills/arcane.ts';
import { activate } from '../battle/skills/families.ts';
import { goods } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { levels, rowsOf, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { NORMAL_SHOT } from './weapon.ts';

const { textId, texts } = textBlock(26);

/** Arcane skills. Each is a book that the player owns, like a partner. */
const BOOKS: [id: number, skill: number, quality: number, from: number][] = [
  [401010, 20100, 4, Type.AbyssChallenge],
  [401020, 20140, 5, Type.WorldBoss],
  [401030, 20150, 6, Type.Arena],
];

const skills = new Map(rowsOf('skillTable', arcane).map((skill) => [skill.id, skill]));

const books = items(
  textId,
  itemType.pet,
  BOOKS.map(([id, skill, quality, from]) => {
    const { bulletName, desc = '' } = skills.get(skill)!;
    return [id, `奥术·${bulletName}`, desc, quality, { showBag: 0, ...getWay(from) }];
  }),
);

const pets = seed(
  'TablePet',
  BOOKS.map(([id, skill]) => ({ id, type: 4, itemId: id, skill: [skill] })),
);

const cardOf = (skill: number) => skill * 1000 + 501;

const cards = seed(
  'skillSelectTable',
  BOOKS.map(([, skill]) => {
    const { bulletName, desc = '' } = skills.get(skill)!;
    return {
      id: cardOf(skill),
      title: bulletName,
      skillId: skill,
      content: desc,
      toSkill: [activate(skill)],
    };
  }),
);

const arcaneTable = seed(
  'TableArcaneSkill',
  BOOKS.map(([id, skill]) => ({ id, add_attrs: [[1, cardOf(skill), 1]] })),
);

/** Stars of all books are paid with copies of this one. */
const STUDIED = 401010;

/** The first star comes with the book. The second costs one copy, and each further star one more than the last. */
const stars = seed(
  'TableArcaneSkillUp',
  BOOKS.flatMap(([id], i) =>
    levels(1, 5, (star) => ({
      id: 10_000 + 100 * (i + 1) + star,
      skillId: id,
      level: star,
      cost1: star > 1 ? [[goods.pet, STUDIED, star - 1] as [number, number, number]] : [],
      add_attrs: [NORMAL_SHOT],
    })),
  ),
);

export const arcaneSkills = [books, pets, cards, arcaneTable, stars, texts];
