// Runes: what each changes in a battle. Weapon levels that open the slots: `weapon.ts`; merging:
// `server/features/growth/merging.ts`.

import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { add, raise, set } from '../battle/skills/families.ts';
import { runeOf } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { levels, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(32);

const SHOT = 10010;
const SUPER = 10020;
const SPRAY = 10030;
const PIERCE = 10040;
const BOUNCE = 10050;

/** How a rune changes the hero's bullets in a battle, once its slot is active. */
interface Effect {
  name: string;
  /** Symbol on its icon. The slot decides the colour. */
  sign: string;
  content: string;
  /**
   * Shares are in thousandths here but percent in `content`, so both are derived from one
   * `percent`: 14 % becomes 140.
   */
  toSkill: string[];
}
type RuneKind = (quality: number) => Effect;

/**
 * Quality counts from 1, so each list needs seven values. A shorter one would give undefined,
 * which the `!` hides from the compiler.
 */
const pick = (quality: number, ...values: number[]) => values[quality - 1]!;
/** For numbers such as additional bullets: one more for every three qualities. */
const whole = (quality: number) => Math.ceil(quality / 3);

const power: RuneKind = (quality) => {
  const percent = pick(quality, 10, 14, 19, 26, 35, 46, 60);
  return {
    name: '强击',
    sign: 'power',
    content: `普通子弹伤害+${percent}%`,
    toSkill: [raise(SHOT, 'damage', 10 * percent)],
  };
};

/** Available in three slots only. Three of them halve the wait between two shots at most. */
const haste: RuneKind = (quality) => {
  // 16 in each of its three slots makes 48, which keeps the limit above; a last value of 17 would
  // break it.
  const percent = pick(quality, 3, 4, 5, 7, 9, 12, 16);
  return {
    name: '疾射',
    sign: 'haste',
    content: `普通子弹冷却-${percent}%`,
    toSkill: [raise(SHOT, 'attackFrequency', -10 * percent)],
  };
};

const size: RuneKind = (quality) => {
  const percent = pick(quality, 10, 15, 20, 25, 30, 40, 50);
  return {
    name: '巨弹',
    sign: 'size',
    content: `普通子弹体积+${percent}%，伤害+${percent}%`,
    toSkill: [raise(SHOT, 'bulletScale', 10 * percent), raise(SHOT, 'damage', 10 * percent)],
  };
};

const flight: RuneKind = (quality) => {
  // All values are even because the damage bonus is half of them, and the text would otherwise
  // show a fraction: 66 gives 33 % damage, passed as 330.
  const percent = pick(quality, 12, 18, 24, 30, 40, 50, 66);
  return {
    name: '飞羽',
    sign: 'flight',
    content: `普通子弹飞行速度+${percent}%，伤害+${percent / 2}%`,
    toSkill: [raise(SHOT, 'moveSpeed', 10 * percent), raise(SHOT, 'damage', 5 * percent)],
  };
};

const repel: RuneKind = (quality) => ({
  name: '推山',
  sign: 'repel',
  content: `普通子弹命中时将敌人击退${quality + 1}步`,
  toSkill: [add(SHOT, 'hitRepel', quality + 1), set(SHOT, 'repelHitType', 1)],
});

const twin: RuneKind = (quality) => {
  const percent = pick(quality, 2, 5, 9, 14, 20, 28, 40);
  return {
    name: '双生',
    sign: 'twin',
    content: `普通子弹数量+1，伤害+${percent}%`,
    toSkill: [add(SHOT, 'bulletCounts', 1), raise(SHOT, 'damage', 10 * percent)],
  };
};

/**
 * Quality 4 pierces whole(4) = 2 more enemies and adds 16 % damage, passed as 160.
 */
const pierce: RuneKind = (quality) => ({
  name: '穿云',
  sign: 'pierce',
  content: `普通子弹可多穿透${whole(quality)}个敌人，伤害+${4 * quality}%`,
  toSkill: [add(SHOT, 'hitCounts', whole(quality)), raise(SHOT, 'damage', 40 * quality)],
});

// Runes that add a state such as burning. A bullet can have only one, so these share a slot and can't be combined.

const state = (type: number, frames: number, chance: number) => [
  set(SHOT, 'stateType', type),
  set(SHOT, 'stateFrames', frames),
  set(SHOT, 'stateProbability', 10 * chance),
  set(SHOT, 'stateHitType', 1),
];

/**
 * Durations are in frames, 40 to a second: 120 are the 3 seconds in the text, and a
 * `stateFrequency` of 20 is every half second.
 */
const burn: RuneKind = (quality) => {
  const percent = pick(quality, 10, 13, 17, 22, 28, 35, 45);
  return {
    name: '燎原',
    sign: 'burn',
    content: `普通子弹点燃敌人3秒，每半秒造成本次伤害的${percent}%`,
    toSkill: [
      ...state(4, 120, 100),
      set(SHOT, 'combustionoValue', 10 * percent),
      set(SHOT, 'stateFrequency', 20),
    ],
  };
};

/**
 * Quality raises only the chance; the duration stays at 40 frames.
 */
const freeze: RuneKind = (quality) => {
  const percent = pick(quality, 5, 6, 8, 10, 12, 15, 20);
  return {
    name: '凛冬',
    sign: 'freeze',
    content: `普通子弹有${percent}%概率冰冻敌人1秒`,
    toSkill: state(1, 40, percent),
  };
};

const stun: RuneKind = (quality) => {
  const percent = pick(quality, 3, 4, 5, 6, 8, 10, 13);
  return {
    name: '惊雷',
    sign: 'stun',
    content: `普通子弹有${percent}%概率麻痹敌人2秒`,
    toSkill: state(3, 80, percent),
  };
};

/**
 * Slow and bleed write columns of their own instead of those in `state`, so they can sit in other
 * slots than burn, freeze and stun. `speedScale` is the speed that remains: 15 % slower is 1000 -
 * 150 = 850.
 */
const slow: RuneKind = (quality) => {
  const percent = pick(quality, 15, 20, 25, 30, 36, 43, 50);
  return {
    name: '泥沼',
    sign: 'slow',
    content: `普通子弹使敌人减速${percent}%，持续2秒`,
    toSkill: [
      set(SHOT, 'speedScale', 1000 - 10 * percent),
      set(SHOT, 'speedSFrames', 80),
      set(SHOT, 'speedSProbability', 1000),
      set(SHOT, 'speedSHitType', 1),
    ],
  };
};

const bleed: RuneKind = (quality) => {
  const percent = pick(quality, 8, 11, 15, 20, 26, 33, 42);
  return {
    name: '裂伤',
    sign: 'bleed',
    content: `普通子弹使敌人流血4秒，每秒损失本次伤害的${percent}%`,
    toSkill: [
      set(SHOT, 'bloodValue', 10 * percent),
      set(SHOT, 'bloodFrames', 160),
      set(SHOT, 'bloodFrequency', 40),
      set(SHOT, 'bloodProbability', 1000),
      set(SHOT, 'bloodHitType', 1),
    ],
  };
};

/**
 * Takes the skill and its texts first and returns a kind, so that SLOTS can hold one for each
 * super bullet. The bonus is about half as high again as that of `power`, which shares these
 * slots.
 */
const superPower =
  (skill: number, name: string, bullet: string, sign: string): RuneKind =>
  (quality) => {
    const percent = pick(quality, 15, 22, 30, 40, 52, 68, 90);
    return {
      name,
      sign,
      content: `${bullet}伤害+${percent}%`,
      toSkill: [raise(skill, 'damage', 10 * percent)],
    };
  };

/** Kinds of runes that fit into each slot. What a random rune can be: `content/tables/goods/random.ts`. */
const SLOTS: RuneKind[][] = [
  [power, haste, flight],
  [power, size, repel],
  [power, twin, burn, freeze, stun],
  [power, haste, pierce, size],
  [power, slow, superPower(SUPER, '雷霆', '超威弹', 'super')],
  [power, bleed, superPower(SPRAY, '繁花', '散射弹', 'spray')],
  [power, haste, superPower(PIERCE, '破阵', '贯穿弹', 'lance')],
  [power, flight, superPower(BOUNCE, '流萤', '弹射弹', 'bounce')],
  [power, pierce, repel],
  [power, twin, size],
];

/**
 * Card ids reserved for each slot. A kind takes seven, so five kinds fit; a sixth would run into
 * the next slot, and `tableRows` throws on duplicate ids.
 */
const PLACES = 40;
/**
 * All three arguments count from 1. Slot 3, kind 5, quality 7 is 10010500 + 80 + 28 + 6 =
 * 10010614; slot 4 starts at 10010620.
 */
const cardOf = (slot: number, kind: number, quality: number) =>
  SHOT * 1000 + 500 + (slot - 1) * PLACES + (kind - 1) * 7 + quality - 1;

/**
 * Rune and card ids follow from positions in SLOTS, so a new kind belongs at the end of its slot's
 * list. Inserting or moving one would give existing ids to different runes.
 */
export const allRunes = SLOTS.flatMap((kinds, i) =>
  kinds.flatMap((effect, k) =>
    levels(1, 7, (quality) => ({
      id: runeOf(k + 1, i + 1, quality),
      slot: i + 1,
      quality,
      card: cardOf(i + 1, k + 1, quality),
      ...effect(quality),
    })),
  ),
);

/** The modes whose shops sell runes of a quality. Others come from merging and from tasks. */
const SOLD_IN: Partial<Record<number, Type[]>> = { 2: [Type.FreeMode], 4: [Type.FreeMode, Type.GuildStore] };

/**
 * The icon replaces the default one named after the id, and is the same for all qualities:
 * `power1` for `power` in slot 1.
 */
const runeItems = items(
  textId,
  itemType.rune,
  allRunes.map(({ id, name, sign, content, quality, slot }) => [
    id,
    `${name}符文`,
    content,
    quality,
    { icon: `${sign}${slot}`, ...getWay(Type.WeaponDevelop, ...(SOLD_IN[quality] ?? [])) },
  ]),
);

/**
 * `attr` refers to the card by id, so both tables must take it from `allRunes`.
 */
const runeTable = seed(
  'TableRune',
  allRunes.map(({ id, slot, card }) => ({ id, slot, attr: [[1, card, 1]] })),
);

/**
 * Title and content are plain strings here, whereas `runeItems` turns them into text ids.
 */
const cards = seed(
  'skillSelectTable',
  allRunes.map(({ card, name, content, toSkill }) => ({
    id: card,
    title: name,
    skillId: SHOT,
    content,
    toSkill,
  })),
);

export const runes = [runeItems, runeTable, cards, texts];
