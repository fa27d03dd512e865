// Levels of the weapon: what each costs and adds, and which open a rune slot. Skins of the weapon: `skins.ts`.

import { hero } from '../battle/skills/hero.ts';
import { coins, item, things } from '../ids.ts';
import { levels, rowsOf, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(30);

/** Attribute that most levels and stars of weapons add: 5 % more damage of the normal shot. */
export const NORMAL_SHOT: [number, number, number] = [1, 10010002, 1];
const normalShot = rowsOf('skillSelectTable', hero).find(({ id }) => id === NORMAL_SHOT[1])!;

/** Cards that levels 10, 20 … 80 apply. Each improves a super bullet. */
const MILESTONES = [10020002, 10030002, 10040002, 10050002, 10020003, 10030003, 10040003, 10050003];
const FIRST_MILESTONE_TEXT = 1114001;

/** The rune slot that a level unlocks, 0 for none: ten slots, every five levels. */
const slot = (level: number) => (level % 5 === 0 && level <= 50 ? level / 5 : 0);

const weaponLevels = seed(
  'TableWeaponIntensify',
  levels(1, 100, (level) => {
    const milestone = level % 10 === 0 ? level / 10 - 1 : -1;
    const card = MILESTONES[milestone];
    const tier = Math.ceil(level / 5);
    return {
      id: level,
      intensify_level: level,
      unlock_slot_level: slot(level),
      desc: card ? FIRST_MILESTONE_TEXT + milestone : textId(normalShot.content),
      showDesc: card ? 1 : 0,
      add_attrs: [card ? [1, card, 1] : NORMAL_SHOT],
      intensify_consume: [things(item.weaponWood, 10 * tier), coins(50 * tier)],
    };
  }),
);

export const weapon = [weaponLevels, texts];
