// World boss: rewards by place. Its hours: `content/tables/system/parameters.ts`; fights a day:
// `server/features/battle/challenges.ts`; how places are decided: `server/features/rankings.ts`.

import { BattleType } from '../../../src/core/enums/game.ts';
import { stages } from '../battle/stages/index.ts';
import { currency, item, things } from '../ids.ts';
import { rowsOf, seed } from '../seed.ts';

const RANKS: [from: number, to: number, coins: number, bricks: number][] = [
  [1, 1, 300, 40],
  [2, 2, 260, 35],
  [3, 3, 230, 30],
  [4, 10, 200, 25],
  [11, 50, 160, 20],
  [51, 100, 120, 15],
  [101, 9999, 80, 10],
];
/** Share of the first boss's rewards that each further boss adds. */
const FURTHER = 0.1;
const MAIL = 1001;

const bosses = rowsOf('battleInfoTable', stages).filter(
  ({ functionId }) => functionId === BattleType.WorldBoss,
);

/** Rewards for the day's ranking. They depend on the boss that the player fought. */
export const worldBoss = seed(
  'TableRankAward',
  bosses.flatMap((boss, number) => {
    const more = (count: number) => Math.round(count * (1 + FURTHER * number));
    return RANKS.map(([rankMin, rankMax, coins, bricks], i) => ({
      id: number * RANKS.length + i + 1,
      rankMin,
      rankMax,
      stageId: boss.id,
      mailId: MAIL,
      award: [currency(item.bossCoin, more(coins)), things(item.brick, more(bricks))],
    }));
  }),
);
