import { ConditionType as If } from '../../../../src/card-game/tables/enums/conditions.ts';
import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { allCards, goldCards } from '../cast.ts';
import { range } from '../growth.ts';
import { addFight, foesFor, leaderOfFight, REWARD } from './fights.ts';

// Memories of the golden cards, each with a fight, and the cards' visits to the hot spring. Length and rewards of a
// bath: `src/card-game/rules/spring.ts`.

const MEMORIES = range(3);
const memoryOf = (card: number, n: number) => (card % 100) * 10 + n;
const memories = goldCards.flatMap(({ id }) =>
  MEMORIES.map((n) => ({
    id: memoryOf(id, n),
    card: id,
    n,
    battle: addFight(37000 + memoryOf(id, n), 10 + 10 * n, foesFor(n)),
  })),
);

export const memoryRows: CardRows = {
  MemoryCopyConfig: goldCards.map(({ id }) => ({
    ID: id,
    Stages: MEMORIES.map((n) => memoryOf(id, n)),
    PatchMax: 30,
    Show: 1,
  })),
  MemoryStageConfig: memories.map(({ id, card, n, battle }) => ({
    ID: id,
    // These rows list the condition's second parameter first: the level, then the card
    OpenCondition: [If.LoveLevel],
    Param1: [2 * n - 1],
    Param2: [card],
    EnemySpine: leaderOfFight(battle),
    PreStage: n > 1 ? [id - 1] : [],
    PostStage: n < MEMORIES.length ? [id + 1] : [],
    BattleID: battle,
    FirstAward: REWARD.good,
    FirstBonus: REWARD.great,
    DailyMaxTimes: 3,
  })),
  ShowerAnimation: allCards.map(({ id }) => ({ GirlID: id, PuffType: 1, BodyType: 1, DialogNum: 3 })),
  parameters: {
    DailyShowerNum: [3],
  },
};
