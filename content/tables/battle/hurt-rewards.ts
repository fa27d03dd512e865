import { item } from '../ids.ts';
import { seed } from '../seed.ts';

const OWN = 1;
const GUILD = 2;

/** Damage done to the guild boss in a day, and the guild coins for it. Newcomers do some two million in a fight. */
const STEPS: [kind: number, desc: number, hurt: number, coins: number][] = [
  [OWN, 5001, 1_000_000, 100],
  [OWN, 5002, 2_000_000, 150],
  [OWN, 5003, 3_000_000, 200],
  [OWN, 5004, 5_000_000, 300],
  [OWN, 5005, 8_000_000, 500],
  [GUILD, 5101, 5_000_000, 100],
  [GUILD, 5102, 10_000_000, 150],
  [GUILD, 5103, 20_000_000, 200],
  [GUILD, 5104, 40_000_000, 300],
  [GUILD, 5105, 80_000_000, 500],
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
