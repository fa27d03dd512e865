/*
 * Builds the factory's and the workshop's table rows from short lists, so that ids, prices and
 * opening days follow from a position in a list. Loading the module registers three boss fights
 * through `addFight`, 36201 to 36203 at levels 5, 15 and 25. The stage rows then reuse the
 * returned ids, both to start a fight and to look up the leader that they show.
 */
import { Rarity } from '../../../../src/card-game/tables/enums/cards.ts';
import { ConditionType as If } from '../../../../src/card-game/tables/enums/conditions.ts';
import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { range } from '../growth.ts';
import { item } from '../ids.ts';
import { addFight, foesFor, leaderOfFight, REWARD } from './fights.ts';

// The factory and the workshop. Chances of events and diamonds: `server/card-game/refuge/factory.ts`.

const factory = range(3).map((n) => ({ id: n, battle: addFight(36200 + n, 10 * n - 5, foesFor(n), true) }));

/** Machines of the factory, from the first to open, with the part that each needs. */
const MACHINES: [name: string, part: number][] = [
  ['烤面包机', item.bread],
  ['鸡蛋分拣机', item.friedEgg],
  ['自动叠被机', item.screw],
  ['准点闹铃机', item.alarmClock],
  ['太阳升降机', item.sunbeam],
];

/**
 * Order in the source lists matters, since ids and growth come from the index. The third machine
 * (i = 2) gets ID 3, opens with parameter 5 and has 40 steps; moving it changes all three.
 * Workshop materials pair up by position: the second product needs 10 toothbrushes and 4000 coins,
 * so `NeedMaterial` and `MaterialNum` must keep the same length and order.
 */
export const factoryRows: CardRows = {
  PartsFactoryConfig: MACHINES.map(([name, ItemID], i) => ({
    ID: i + 1,
    Map: i + 1,
    ItemID,
    OpenCondition: [If.OpenServerDay],
    OpenParam1: [2 * i + 1],
    OpenParam2: [0],
    Showmap: i,
    TotalStep: 20 + 10 * i,
    FirstPass: REWARD.great,
    DropId: REWARD.good,
    name,
  })),
  FactoryStageConfig: factory.map(({ id, battle }) => ({
    StageID: id,
    CostType: item.stamina,
    CostNum: [5],
    BattleID: battle,
    Dropid: REWARD.good,
    ShowBoss: leaderOfFight(battle),
  })),
  FactoryEventsConfig: [
    { EventType: 1, Duration: 3600 },
    { EventType: 2, Duration: 7200 },
    { EventType: 3, Duration: 1800, Params2: [item.diamond], Params3: [20] },
    { EventType: 4, Duration: 3600 },
    { EventType: 5, Duration: 3600, Params1: [Rarity.Blue, Rarity.Purple], Params2: [200, 600] },
  ],
  FactoryItemLabConfig: (
    [
      [item.pancakes, 5, 40],
      [item.magnet, 5, 60],
      [item.drawTicket, 1, 90],
      [item.alarmClock, 3, 60],
    ] as const
  ).map(([Item, Num, Price], i) => ({ Index: i + 1, Lab: 1, Item, Num, CurrencyType: item.diamond, Price })),
  WorkShopConfig: (
    [
      [item.magnet, item.screw, 10],
      [item.alarmClock, item.toothbrush, 10],
      [item.sunbeam, item.alarmClock, 10],
    ] as const
  ).map(([Product, need, count], i) => ({
    WorkShopID: 1,
    ProductID: i + 1,
    NeedMaterial: [need, item.coin],
    MaterialNum: [count, 2000 * (i + 1)],
    Product,
  })),
  parameters: {
    FactoryUseElectricPower: [5],
    FactoryAddEXP: [5],
  },
};
