// The arena: rewards by place, and how defending monsters and slots are unlocked. Challenges a day:
// `content/tables/system/parameters.ts`. How strong robots are: `server/features/arena/defence.ts`; which opponents are
// offered: `requests.ts` there; when a season ends: `record.ts` there.

import { handbook, type MonsterId } from '../growth/monsters.ts';
import { coins, currency, item, mainStage } from '../ids.ts';
import { levels, type Rule, seed } from '../seed.ts';
import { robotName } from './robot-names.ts';

// Idle income

/** Arena coins for ten minutes on a place. The income of places in between is interpolated. */
const INCOME: [place: number, coins: number][] = [
  [1, 1000],
  [2, 900],
  [3, 800],
  [4, 720],
  [10, 500],
  [11, 498],
  [50, 411],
  [100, 300],
  [200, 215],
  [500, 155],
  [748, 105],
];

function incomeOf(place: number): number {
  const next = INCOME.findIndex(([other]) => other >= place);
  const [to, least] = INCOME[next]!;
  const [from, most] = INCOME[next - 1] ?? [0, least];
  return Math.round(most + ((place - from) / (to - from)) * (least - most));
}

const COSTUMES = [item.character, 905020, 905030, 905040];

const places = seed(
  'TableArenaAfk',
  levels(1, INCOME.at(-1)![0], (place) => ({
    id: place,
    botShow: COSTUMES[place % COSTUMES.length]!,
    botName: robotName(place),
    award: currency(item.arenaCoin, incomeOf(place)),
  })),
);

// Defence

const MONSTER = 1;
const SLOT = 2;

const minion = 1;
const elite = 2;
const boss = 3;

/**
 * How a monster or slot is unlocked: by passing a main stage (0: from the start), by a number of challenges, or for
 * diamonds.
 */
const STAGE = 1;
const CHALLENGES = 2;
const DIAMONDS = 3;

/** How each monster of the handbook is unlocked. */
const MONSTERS: Record<MonsterId, [unlockType: 1 | 2 | 3, param: number]> = {
  201010: [STAGE, 0],
  201020: [STAGE, 0],
  201030: [STAGE, mainStage(2)],
  201040: [STAGE, mainStage(3)],
  201050: [CHALLENGES, 10],
  201060: [CHALLENGES, 20],
  201070: [CHALLENGES, 30],
  201080: [CHALLENGES, 40],
  201090: [CHALLENGES, 50],
  201100: [DIAMONDS, 50],
  201110: [DIAMONDS, 80],
  201120: [DIAMONDS, 100],
  202010: [DIAMONDS, 150],
  202020: [STAGE, mainStage(5)],
  202030: [CHALLENGES, 35],
  202040: [DIAMONDS, 200],
  202050: [DIAMONDS, 300],
  203010: [STAGE, mainStage(10)],
  203020: [CHALLENGES, 80],
  203030: [DIAMONDS, 1000],
};

/** Slots of the formation. `force` is the price in diamonds for unlocking one before the challenges are done. */
const SLOTS: [minorType: number, challenges: number, force: number][] = [
  [boss, 200, 1000],
  [elite, 50, 250],
  [elite, 0, 0],
  [minion, 0, 0],
  [minion, 25, 100],
  [minion, 100, 500],
];

const formation = seed('TableArenaFormation', [
  ...handbook.map(({ id, enemy, tab }) => {
    const [unlockType, param] = MONSTERS[id];
    return { id, majorType: MONSTER, minorType: tab, monsterId: enemy, unlockType, param };
  }),
  ...SLOTS.map(([minorType, param, force], i) => ({
    id: 101001 + i,
    majorType: SLOT,
    minorType,
    monsterId: i + 1,
    unlockType: param ? CHALLENGES : STAGE,
    param,
    isForceUnlock: force ? 1 : 0,
    forceUnlockCost: force,
  })),
]);

export const stagesUnlock: Rule = (tables, at) => {
  for (const { id, unlockType, param } of Object.values(tables.TableArenaFormation)) {
    if (unlockType === STAGE && param)
      at('TableArenaFormation', id, 'param').pointsAtRow('battleInfoTable', param);
  }
};

// Season

const RANKS: [from: number, to: number, arenaCoins: number][] = [
  [1, 1, 12_000],
  [2, 2, 10_000],
  [3, 3, 8000],
  [4, 10, 6000],
  [11, 50, 5000],
  [51, 100, 4000],
  [101, 200, 3000],
  [201, 500, 2000],
  [501, 1000, 1000],
];

const season = seed(
  'TableArenaRankAward',
  RANKS.map(([rankMin, rankMax, count], i) => ({
    id: i + 1,
    rankMin,
    rankMax,
    award: [coins(5000 - 500 * i), currency(item.arenaCoin, count)],
  })),
);

export const arena = [places, formation, season];
