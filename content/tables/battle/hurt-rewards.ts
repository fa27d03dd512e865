import { item } from '../ids.ts';
import { seed } from '../seed.ts';

const OWN = 1;
const GUILD = 2;

/** Damage done to the guild boss in a day, and the guild coins for it. A fight in the first week reaches the second step, a grown player the last. */
const STEPS: [kind: number, desc: number, hurt: number, coins: number][] = [
  [OWN, 5001, 200_000, 20],
  [OWN, 5002, 1_000_000, 30],
  [OWN, 5003, 4_000_000, 50],
  [OWN, 5004, 12_000_000, 70],
  [OWN, 5005, 30_000_000, 100],
  [GUILD, 5101, 2_000_000, 20],
  [GUILD, 5102, 10_000_000, 30],
  [GUILD, 5103, 30_000_000, 50],
  [GUILD, 5104, 80_000_000, 70],
  [GUILD, 5105, 200_000_000, 100],
];

export const hurtRewards = seed(
  'TableHurtReward',
  STEPS.map(([awardType, desc, hurt, coins], i) => ({
    id: i + 1,
    awardType,
    hurt,
    desc,
    award: [`15_${item.guildCoin}_${coins}`],
  })),
);
