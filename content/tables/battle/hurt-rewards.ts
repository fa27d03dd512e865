import { item } from '../ids.ts';
import { seed } from '../seed.ts';
import { textsById } from '../texts.ts';

const OWN = 1;
const GUILD = 2;
const WHO = { [OWN]: '个人', [GUILD]: '公会' };
const WAN = 10_000;

/** Text ids of the first step's title. */
const TITLES = { [OWN]: 5001, [GUILD]: 5101 };

/**
 * Damage done to the guild boss in a day, and the guild coins for it. The boss has much armour: players of level 25
 * reach the first two steps in a day, those of level 38 the fourth, and fully grown ones the last.
 */
const STEPS: [hurt: number, coins: number][] = [
  [10_000, 20],
  [20_000, 30],
  [50_000, 50],
  [100_000, 70],
  [200_000, 100],
];
/** Factor for `hurt` in `STEPS`: for the guild's rewards, its members together need ten times the damage. */
const GUILD_SHARE = { [OWN]: 1, [GUILD]: 10 };

const texts: Record<number, string> = {};

const rewards = seed(
  'TableHurtReward',
  ([OWN, GUILD] as const).flatMap((awardType) =>
    STEPS.map(([each, coins], i) => {
      const id = i + 1 + (awardType === GUILD ? STEPS.length : 0);
      const hurt = each * GUILD_SHARE[awardType];
      const desc = TITLES[awardType] + i;
      texts[desc] = `${WHO[awardType]}今日造成${hurt / WAN}万点伤害`;
      return { id, awardType, hurt, desc, award: [`15_${item.guildCoin}_${coins}`] };
    }),
  ),
);

export const hurtRewards = [rewards, textsById(texts)];
