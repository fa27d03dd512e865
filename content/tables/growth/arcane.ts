import { items, itemType } from '../items.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { say, texts } = textBlock(26);

const ARCANE: [id: number, name: string, desc: string, skill: number][] = [
  [401010, '奥术·旋光环', '以魔法师为轴转起来的光，怪物看了头晕。', 40010],
  [401020, '奥术·逐日光', '认准一只怪物就照到底，从不半途而废。', 40020],
  [401030, '奥术·冰虹', '一道虹光扫过去，夏天就结束了。', 40030],
];

const books = items(
  say,
  itemType.pet,
  ARCANE.map(([id, name, desc]) => [id, name, desc, 5, { showBag: 0 }]),
);

const pets = seed(
  'TablePet',
  ARCANE.map(([id, , , skill]) => ({ id, type: 4, itemId: id, skill: [skill] })),
);

export const arcaneSkills = [books, pets, texts];
