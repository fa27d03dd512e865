/*
 * Builds the stall's stages, task series and goods. Five fights, 36101 to 36105, are registered
 * once at levels 17 to 37, and both difficulties use them.
 */
import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { range } from '../growth.ts';
import { item } from '../ids.ts';
import { addFight, foesFor, leaderOfFight, rewards } from './fights.ts';

// The snack stall: stages, tasks and goods. How long it stays: `server/card-game/modes/limited-copy.ts`; cookies for a
// victory: `src/card-game/rules/limited-copy.ts`.

const limited = range(5).map((n) => ({
  id: 300 + n,
  battle: addFight(36100 + n, 12 + 5 * n, foesFor(n), n === 5),
}));

/**
 * Stage ids 301 to 305 occur once per difficulty, so a row is identified only by id and difficulty
 * together. The harder one costs 12 stamina instead of 6 and its first bonus is the great reward
 * instead of the good one, but enemies stay the same. Tasks form chains through `BackTaskID`: 11
 * leads to 12, 12 to 13, and 0 ends the series. Goods get their ids from the cookie's id and their
 * position, so inserting one in the middle renumbers those after it.
 */
export const stallRows: CardRows = {
  LimitCopyConfig: [1, 2].map((Difficulty) => ({ ID: 1, Difficulty, Stages: limited.map(({ id }) => id) })),
  LimitCopyStageConfig: [1, 2].flatMap((Difficulty) =>
    limited.map(({ id, battle }, i) => ({
      ID: id,
      Difficulty,
      EnemySpine: leaderOfFight(battle),
      CostType: item.stamina,
      CostCnt: 6 * Difficulty,
      PreStage: i ? [id - 1] : [],
      PostStage: i + 1 < limited.length ? [id + 1] : [],
      BattleID: battle,
      FirstBonus: rewards[Difficulty]!,
      MaxTimes: 3,
      IfBoss: i + 1 === limited.length ? 1 : 0,
      CE: 20000 + 8000 * i,
    })),
  ),
  // Two series of tasks: for stars, and for fights
  LimitTaskConfig: [1, 2].flatMap((SeriesID) =>
    range(3).map((step) => ({
      TaskID: 10 * SeriesID + step,
      BackTaskID: step < 3 ? 10 * SeriesID + step + 1 : 0,
      SeriesID,
      Type: SeriesID,
      Value1: 5 * step,
      Rewards: [item.diamond, item.cookie],
      RewardCnts: [20 * step, 10 * step],
    })),
  ),
  // Goods of the snack stall
  ShopItemConfig: (
    [
      [item.drawTicket, 1, 30, 5],
      [item.honey, 1, 40, 5],
      [item.coreTicket, 1, 40, 3],
      [item.friedEgg, 1, 10, 20],
      [item.alarmClock, 2, 10, 20],
    ] as const
  ).map(([ItemID, Num, price, BuyCountLimit], i) => ({
    ID: item.cookie * 1000 + i + 1,
    ItemID,
    Num,
    CostItem: [item.cookie],
    OriginCount: [price],
    FinalCount: [price],
    BuyCountLimit,
    Sort: i + 1,
  })),
};
