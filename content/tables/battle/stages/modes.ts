// The stages of all modes but the main one: number of levels, enemies, rewards. How often a day they can be played, and
// when they are open: `server/features/battle/challenges.ts`.

import type { RowSeedOf } from '../../../../src/config/tables/index.ts';
import { anyGem, anyOf, coins, currency, item, things } from '../../ids.ts';
import { type Goods, rewardGroup } from '../../rewards.ts';
import { levels, type Seed, seed } from '../../seed.ts';
import { type Cast, CENTRED, makeWaves, type Pace, wavesOf } from './waves.ts';

type Info = RowSeedOf<'battleInfoTable'>;
type Waves = ReturnType<typeof makeWaves>;

interface Level {
  /** The main stage that is equally hard. */
  like: number;
  waves: Waves;
  award: [Goods, ...Goods[]];
}

interface Mode {
  /** Id of the first level; the others follow it. */
  first: number;
  battleType: number;
  functionId: number;
  map: string;
  pace?: Pace;
  levels: Level[];
}

/**
 * Boss fights give their whole reward even after a defeat. Other modes give half of the first item, after `HALFWAY`
 * card picks.
 */
const BOSS = 3;
const HALFWAY = 5;

/** The stages of a mode besides the main one. */
function mode({ first, battleType, functionId, map, pace, levels: all }: Mode): Seed[] {
  const group = (i: number) => (first + i) * 10;
  return [
    seed(
      'battleInfoTable',
      all.map((_, i) => ({
        id: first + i,
        levId: i + 1,
        nextId: i < all.length - 1 ? first + i + 1 : 0,
        battleType,
        functionId,
        icon: map,
        map,
        award: group(i),
        loseAward: [battleType === BOSS ? [0, group(i)] : [HALFWAY, group(i) + 1]],
      })),
    ),
    seed(
      'battleAnimalTable',
      all.flatMap(({ like, waves }, i) => wavesOf(first + i, like, waves, pace)),
    ),
    ...all.flatMap(({ award, award: [[type, id, count]] }, i) => [
      rewardGroup(group(i), award),
      rewardGroup(group(i) + 1, [[type, id, Math.ceil(count / 2)]]),
    ]),
  ];
}

const CASTS: Cast[] = [
  [11, 14, 16],
  [12, 15, 18],
  [17, 19, 22],
  [20, 28, 14],
  [13, 23, 12],
];
const castOf = (level: number) => CASTS[level % CASTS.length]!;
const ELITES = [21, 24, 26, 27];
const eliteOf = (level: number) => ELITES[level % ELITES.length]!;

/**
 * The abyss: levels follow each other without a break. The player takes ten cards before the first level, and four
 * before each of the next ones. A run begins three levels below the player's best, but without the cards of the
 * earlier levels, so levels differ strongly in difficulty.
 */
const abyss = mode({
  first: 10001,
  battleType: 2,
  functionId: 2,
  map: 'abyss',
  pace: { period: 320, window: 240, cards: [12, 1], withoutPicks: true },
  levels: levels(1, 12, (level) => ({
    like: 10 * 1.4 ** (level - 1),
    waves: makeWaves({ cast: castOf(level), waves: 5, boss: eliteOf(level) }, level),
    award: [currency(item.abyssCoin, 20 + 5 * level), things(item.partnerFood, 2 + level)],
  })),
});

/** Waves of a boss fight: five minutes with a boss that can't be killed. Killing its followers brings cards. */
function bossWaves(boss: number, cast: Cast): Waves {
  const [first, ...rest] = makeWaves({ cast, waves: 18 }, boss);
  return [{ animals: `${boss}:1:${CENTRED}_${first!.animals}`, waveCue: '首领来了！坚持五分钟！' }, ...rest];
}
const BOSS_PACE: Pace = { period: 640, window: 400 };

/** Difficulty of the world boss. After surviving one, the player meets the next level, so it stays hard for weeks. */
const worldBossStrength = (level: number) => 9 * 1.3 ** (level - 1);

const worldBoss = mode({
  first: 20001,
  battleType: 3,
  functionId: 3,
  map: 'volcano',
  pace: BOSS_PACE,
  levels: levels(1, 20, (level) => ({
    like: worldBossStrength(level),
    waves: bossWaves(101, castOf(level)),
    award: [currency(item.bossCoin, 90 + 10 * level), things(item.brick, 9 + level)],
  })),
});

/** Difficulty of the guild boss. It grows half as fast per level, as players fight it twice a day. */
const guildBossAt = (level: number) => 9 * 1.14 ** level;

const guildBoss = mode({
  first: 21001,
  battleType: 3,
  functionId: 4,
  map: 'factory',
  pace: BOSS_PACE,
  levels: levels(1, 16, (level) => ({
    like: guildBossAt(level),
    waves: bossWaves(102, [12, 18, 17]),
    award: [coins(200), currency(item.guildCoin, 1200)],
  })),
});

const BOTTLE = 50;
/** Waves of bottles in a free-mode battle. Each bottle contains a card. */
const BOTTLE_WAVES = 6;
const freeMode = mode({
  first: 22001,
  battleType: 5,
  functionId: 5,
  map: 'meadow',
  pace: { period: 0, window: 1000, cards: [0, 4], withoutPicks: true, byBottles: true },
  levels: levels(1, 16, (level) => ({
    like: 10 * 1.27 ** (level - 1),
    waves: makeWaves(
      { cast: castOf(level), waves: BOTTLE_WAVES, size: 2.5, boss: eliteOf(level) },
      level,
    ).map((wave, i) => ({
      waveCue: `第${i + 1}波，共${BOTTLE_WAVES}波`,
      ...wave,
      animals: `${BOTTLE}:${Math.min(3 + i, 5)}_${wave.animals}`,
    })),
    award: [currency(item.freeModeCoin, 50 + 10 * level), things(item.weaponWood, 12 + 3 * level)],
  })),
});

/** Mutation mode: enemies grow when they are hit, so they start weaker. With more levels, neither side could win. */
const mutation = mode({
  first: 23001,
  battleType: 10,
  functionId: 10,
  map: 'swamp',
  levels: levels(1, 8, (level) => ({
    like: 3 * 1.2 ** (level - 1),
    waves: makeWaves({ cast: castOf(level + 2), waves: 10, boss: eliteOf(level) }, level),
    award: [things(item.crystal, 5 + level), anyOf(item.anyPartMaterial, 3 + 2 * level), anyOf(anyGem(2), 1)],
  })),
});

/**
 * Stages without waves here: the arena, whose waves come from the opponent's formation, and the replacement for
 * unknown stages.
 */
const withoutWaves: Info[] = [
  { id: 90000, levId: 1, nextId: 0, battleType: 1, functionId: 11, icon: 'arena', map: 'arena', award: 0 },
  { id: 9999, levId: 1, nextId: 0, battleType: 1, functionId: 1, icon: 'meadow', map: 'meadow', award: 0 },
];

export const modes = [
  ...abyss,
  ...worldBoss,
  ...guildBoss,
  ...freeMode,
  ...mutation,
  seed('battleInfoTable', withoutWaves),
];
