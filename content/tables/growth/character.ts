// The character, and what a new player's attributes are. It has no level or stars of its own, and can't be reset:
// weapon, equipment, skills, skins and more strengthen it (`growthOf` in `server/features/battle/growth.ts`).

import { attribute } from '../../../src/config/attributes.ts';
import { item } from '../ids.ts';
import { items, itemType } from '../items.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(23);

const look = (figure: string) => ({ showBag: 0, spinePath: [figure] });

const characterItem = items(textId, itemType.pet, [
  [
    item.character,
    '见习魔法师',
    '法术学院本届唯一没逃课的学生，于是守城的活儿归你了。',
    3,
    look('9001_Mage'),
  ],
]);

const character = seed('TablePet', [
  {
    id: item.character,
    type: 1,
    itemId: item.character,
    // Attributes of a new player: attack, hit points of the wall, and one card pick at the start of a battle
    base_Attr: [
      [0, attribute.attack, 100],
      [0, attribute.wallBlood, 1000],
      [0, attribute.showSkillSelectCounts, 1],
    ],
  },
]);

export const characters = [characterItem, character, texts];
