import { item } from '../ids.ts';
import { seed } from '../seed.ts';
import { textBlock } from '../texts.ts';

const { say, texts } = textBlock(1);

const OWN = 1;
const GUILD = 2;
const WHO = { [OWN]: '个人', [GUILD]: '公会' };
const WAN = 10_000;

/** Damage done to the guild boss in a day, and the guild coins for it. A fight in the first week reaches the second step, a grown player the last. */
const STEPS: [kind: typeof OWN | typeof GUILD, hurt: number, coins: number][] = [
  [OWN, 200_000, 20],
  [OWN, 1_000_000, 30],
  [OWN, 4_000_000, 50],
  [OWN, 12_000_000, 70],
  [OWN, 30_000_000, 100],
  [GUILD, 2_000_000, 20],
  [GUILD, 10_000_000, 30],
  [GUILD, 30_000_000, 50],
  [GUILD, 80_000_000, 70],
  [GUILD, 200_000_000, 100],
];

const rewards = seed(
  'TableHurtReward',
  STEPS.map(([awardType, hurt, coins], i) => ({
    id: i + 1,
    awardType,
    hurt,
    desc: say(`${WHO[awardType]}今日造成${hurt / WAN}万点伤害`),
    award: [`15_${item.guildCoin}_${coins}`],
  })),
);

export const hurtRewards = [rewards, texts];
