// Guilds: members by level, experience, donations, the boss's hours, and goods of group buying. What founding costs,
// and fights against the boss a day: `content/tables/system/parameters.ts`. Who may do what:
// `server/features/guild/members.ts`.

import { Parameter } from '../../../src/config/parameter-ids.ts';
import { anyEquip, anyGem, anyOf, anyRune, coins, currency, goods, item, supplies, things } from '../ids.ts';
import { rewardGroup } from '../rewards.ts';
import { levels, seed } from '../seed.ts';
import { parameterValue } from '../system/parameters.ts';

type Triple = [type: number, item: number, count: number];

const text = (reward: Triple) => reward.join('_');
const experience = (count: number): Triple => [goods.guildExperience, item.guildExperience, count];

const MEMBERS = [20, 22, 24, 26, 28, 31, 34, 37, 40, 45];
/** Vice leaders that a guild may have, at every level. */
const VICE_LEADERS = 2;
/** Experience that a guild needs from each level to the next. */
const EXPERIENCE = [1000, 2000, 3000, 5000, 10_000, 20_000, 50_000, 100_000, 200_000];

const guilds = seed(
  'TableGang',
  levels(1, MEMBERS.length, (level) => {
    const next = EXPERIENCE[level - 1];
    return {
      id: level,
      maxPeople: MEMBERS[level - 1]!,
      colLeaderumn: VICE_LEADERS,
      upUse: next ? [text(experience(next))] : [],
    };
  }),
);

const DONATION = 200005;

const box = seed('TableGangJXBox', [
  { id: 1, dailyFree: 1, daily: 2, award: DONATION, freeCost: ['999_0_0'], cost: ['15_999999_10'] },
]);
const donation = rewardGroup(DONATION, [experience(20), currency(item.guildCoin, 200), coins(500)]);

const boss = seed('TableGangBoss', [
  {
    id: 1,
    dailyChallengeTime: Number(parameterValue(Parameter.GuildBossChallengesPerDay)),
    challengeTime: '10:00_22:00',
    dailyStrenghTime: 1,
    maxStrenghLayer: 20,
    addAttr: 10,
    award: ['15_999998_200', '15_3017004_1200'],
  },
]);

/** Goods for group buying. The starting price is their full value; it falls with each member who bargains. */
const DEALS: Triple[] = [
  things(item.fineGemTicket, 4),
  anyOf(item.anyPartMaterial, 220),
  things(item.crystal, 75),
  things(item.weaponWood, 220),
  things(item.partnerTicket, 30),
  anyOf(anyGem(5), 3),
  things(item.brick, 150),
  anyOf(anyRune(5), 2),
  anyOf(anyEquip(6), 1),
  things(supplies(3), 3),
];

const deals = seed(
  'TableGangTuanGouGoods',
  DEALS.map((deal, i) => ({
    id: i + 1,
    goods: [text(deal)],
    priceOrigin: [text(currency(item.diamonds, 500 + 100 * i))],
  })),
);

export const guild = [guilds, box, donation, boss, deals];
