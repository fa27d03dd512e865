import { SkillType } from '../../../../src/config/kinds.ts';
import type { RowSeedOf } from '../../../../src/config/tables/index.ts';
import { type Seed, seed } from '../../seed.ts';
import { add, type Bullet, type Part, raise, unlock } from './families.ts';

type Card = RowSeedOf<'skillSelectTable'>;

export interface CardPlan {
  title: string;
  content: string;
  toSkill: string[];
  counts: number;
  /** Level of the skill that unlocks the card. Without it, the card is available from the start. */
  level?: number;
  /** Title of another card of the skill, and how often it must be taken in a battle before this one is offered. */
  after?: readonly [title: string, times: number];
}

export interface MainSkillPlan {
  row: Omit<Part, 'type' | 'desc'> & { desc: string };
  /** Rows that the skill triggers. Those without `isActive` need a card first. */
  parts?: Part[];
  /** Titles of the two cards that every skill has: more damage (`power`) and shorter waits (`haste`). */
  power: string;
  haste: string;
  cards: CardPlan[];
}

export interface MainSkill {
  id: number;
  name: string;
  roleLevel: number;
  /** Raises the skill's damage permanently, once for each of its levels. */
  growth: Card;
  /** Cards that levels of the skill unlock. */
  options: Card[];
  seeds: Seed[];
}

/** Thousandths of its damage that a skill gains with each level. */
const GROWTH = 50;
const POWER = 500;
const HASTE = 150;

const UNLOCK_WEIGHT = 100;
const WEIGHT = 100;
/** Cards that change how a skill works are offered less often. */
const OPTION_WEIGHT = 60;

const percent = (thousandths: number) => `${thousandths / 10}%`;

/**
 * One of the robot's skills, with the rows that it triggers and its cards. Its icon is in `content/pictures/skills.ts`,
 * its picture on cards in `content/views/battle/card-pictures.ts`.
 */
export function mainSkill({ row, parts = [], power, haste, cards }: MainSkillPlan): MainSkill {
  const { id, bulletName, roleLevel = 1 } = row;
  const rows: Bullet[] = [
    { icon: id, type: SkillType.main, ...row },
    ...parts.map((part) => ({ icon: id, ...part })),
  ];
  const strengthen = (thousandths: number) =>
    rows.filter(({ damage }) => damage !== 0).map((bullet) => raise(bullet.id, 'damage', thousandths));

  const card = (number: number, plan: Omit<CardPlan, 'level' | 'after'> & Partial<Card>): Card => ({
    id: id * 1000 + number,
    skillId: id,
    minLev: 1,
    condition1: [[101, id, 0]],
    ...plan,
  });
  const unlocking = card(1, {
    title: bulletName,
    content: row.desc,
    toSkill: [unlock(id)],
    weight: UNLOCK_WEIGHT,
    counts: 1,
    condition1: [],
    condition2: [[101, id, 0]],
  });
  const common = [
    card(2, {
      title: power,
      content: `${bulletName}：伤害+${percent(POWER)}`,
      toSkill: strengthen(POWER),
      weight: WEIGHT,
      counts: 5,
    }),
    card(3, {
      title: haste,
      content: `${bulletName}：冷却-${percent(HASTE)}`,
      toSkill: [raise(id, 'attackFrequency', -HASTE)],
      weight: WEIGHT,
      counts: 3,
    }),
  ];
  const first = 4;
  const own = cards.map(({ level = 1, after, ...plan }, i) => {
    const made = card(first + i, { ...plan, minLev: level, weight: level > 1 ? OPTION_WEIGHT : WEIGHT });
    if (!after) return made;
    const [title, times] = after;
    const earlier = id * 1000 + first + cards.findIndex((other) => other.title === title);
    return { ...made, condition1: [...made.condition1!, [102, earlier, times] as [number, number, number]] };
  });
  const growth = card(100, {
    title: `${bulletName}强化`,
    content: `${bulletName}伤害+${percent(GROWTH)}`,
    toSkill: strengthen(GROWTH),
    counts: 0,
    condition1: [],
  });

  return {
    id,
    name: bulletName,
    roleLevel,
    growth,
    options: own.filter(({ minLev }) => minLev !== 1),
    seeds: [seed('skillTable', rows), seed('skillSelectTable', [unlocking, ...common, ...own, growth])],
  };
}

/** A card effect: one more shot in each attack. */
export const oneMoreShot = (id: number) => add(id, 'totalAttackCounts', 1);
