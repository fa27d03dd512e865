import { RaceType } from '../../../../src/card-game/tables/enums/cards.ts';
import { ConditionType as If } from '../../../../src/card-game/tables/enums/conditions.ts';
import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { range } from '../growth.ts';
import { item } from '../ids.ts';
import { addFight, alwaysOpen, foesFor, leaderOfFight, REWARD } from './fights.ts';

// The towers: floors, enemies, rewards, and victories a day. Prices of sweeps and of more victories:
// `src/card-game/rules/tower.ts`.

/** One tower for all cards, and one for each race. */
const towers = [
  { id: 1, race: 0, name: '云梯塔', floors: 30 },
  { id: 100, race: RaceType.NewPlayer, name: '青草塔', floors: 12 },
  { id: 200, race: RaceType.Change, name: '星夜塔', floors: 12 },
  { id: 300, race: RaceType.Animal, name: '齿轮塔', floors: 12 },
  { id: 400, race: RaceType.Mechine, name: '海浪塔', floors: 12 },
] as const;
/** Player level that unlocks the towers. */
const FIRST_LEVEL = 8;
const towerStages = towers.flatMap(({ id, race, floors }, t) =>
  range(floors).map((floor) => {
    const level = race ? 10 + 4 * floor : 3 + 2 * floor;
    const isLast = floor % 3 === 0;
    return {
      id: (t + 1) * 1000 + floor,
      race: id,
      floor,
      isLast,
      battle: addFight(33000 + t * 100 + floor, Math.min(60, level), foesFor(floor + t), isLast),
    };
  }),
);

export const towerRows: CardRows = {
  // The towers of single races open one after the other, a level each
  TowerRaceConfig: towers.map(({ id, race, name }, i) => ({
    ID: id,
    Race: race,
    ...alwaysOpen,
    ...(i && { OpenParam1: [FIRST_LEVEL + i] }),
    name,
  })),
  TowerStageConfig: towerStages.map(({ id, race, floor, isLast, battle }) => ({
    ID: id,
    RaceID: race,
    StageID: floor,
    REC_CE: 15000 + 4000 * floor,
    BattleID: battle,
    Drop: REWARD.good,
    BossID: leaderOfFight(battle),
    BoxDrop: isLast ? REWARD.great : 0,
    ...alwaysOpen,
  })),
  TowerBattlePassConfig: range(10).map((RewardLvl) => ({
    bpID: 1,
    RewardLvl,
    OpenCondition: [If.TowerMaxStage],
    OpenParam1: [1000 + 3 * RewardLvl],
    OpenParam2: [1],
    FreeReward: [item.diamond],
    FreeCount: [10 * RewardLvl],
    PaidReward: [item.drawTicket],
    PaidCount: [RewardLvl],
  })),
  TowerBpPriceConfig: [{ bpID: 1, ticketid: 2, ...alwaysOpen }],
  parameters: {
    TowerRaceFightTimes: [5],
    TowerRaceFightTimes2: [3],
    TowerRaceFightTimesExtraWeek: [6, 7],
  },
};
