import { ConditionType } from '../../../src/card-game/tables/enums/conditions.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { item } from './ids.ts';

// Teams, and the cards that borrow levels. How borrowing works: `src/card-game/rules/resonance.ts`.

/** Teams: name, player level that unlocks it, and its price. */
const TEAMS = [
  ['早起小队', 1],
  ['赖床小队', 5],
  ['回笼觉队', 10],
  ['午睡小队', 15, item.diamond, 200],
  ['夜猫子队', 20, item.diamond, 500],
] as const;

export const teamRows: CardRows = {
  SquadUnlockConfig: TEAMS.map(([name, level, CostType = 0, Cost = 0], i) => ({
    ID: i + 1,
    Code: `squad_name_${i + 1}`,
    name,
    UnlockCondition: ConditionType.OpenServerDay,
    UnlockParam1: level,
    CostType,
    Cost,
  })),
  // Resonance: the three strongest cards lend their levels. Needs player level 8 and five purple cards
  CabinConfig: [
    {
      CabinID: 1,
      CabinNumber: 3,
      ResonateSource: 3,
      OpenCondition: [ConditionType.OpenServerDay, ConditionType.RarityGirlNum],
      OpenParam1: [8, 3],
      OpenParam2: [0, 5],
    },
  ],
};
