/*
 * Crosses three rooms with five lessons and makes a fight, a stage row and a reward group for each
 * pair. Room and lesson number together determine the ids that tie these rows to each other.
 */
import { ConditionType as If } from '../../../../src/card-game/tables/enums/conditions.ts';
import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { range } from '../growth.ts';
import { type Goods, item } from '../ids.ts';
import { group } from '../item-groups.ts';
import { addFight, alwaysOpen, foesFor } from './fights.ts';

// The training rooms. What counts for their daily limit: `server/card-game/refuge/training.ts`.

/** Training rooms. `days` are the weekdays on which a room is open; 0 is Sunday. */
const rooms: readonly { name: string; days: readonly number[]; drop: number; things: Goods }[] = [
  { name: '小金库', days: [1, 3, 5, 0], drop: 541000, things: [[item.coin, 3000]] },
  { name: '早餐后厨', days: [2, 4, 6, 0], drop: 541100, things: [[item.pancakes, 3]] },
  { name: '洗漱间', days: [1, 2, 3, 4, 5, 6, 0], drop: 541200, things: [[item.toothbrush, 4]] },
];
/**
 * Shared by the fights, stage lists and reward groups, so a new lesson reaches all of them.
 */
const LESSONS = range(5);
/**
 * The fight's id holds the room's index and the lesson: lesson 4 of the second room is 38014, at
 * level 30.
 */
const lessons = rooms.flatMap((_, room) =>
  LESSONS.map((n) => ({
    room: room + 1,
    n,
    battle: addFight(38000 + room * 10 + n, 9 * n - 6, foesFor(n + room), n === 5),
  })),
);

/**
 * Stage ids 10 to 50 repeat in each room, which makes `ChapterID` necessary to tell them apart.
 * `Drop` must equal the id given to `group`: lesson 2 of the first room uses 541002 and yields
 * 6000 coins.
 */
export const trainingRows: CardRows = {
  TrainingRoomConfig: rooms.map(({ name, days }, i) => ({
    ID: i + 1,
    TrainingTimes: 3,
    Stages: LESSONS.map((n) => 10 * n),
    AllowFightParam: [...days],
    ...alwaysOpen,
    name,
  })),
  TrainingRoomStageConfig: lessons.map(({ room, n, battle }) => ({
    ChapterID: room,
    StageID: 10 * n,
    CostType: item.stamina,
    CostCnt: 10,
    BattleID: battle,
    Drop: rooms[room - 1]!.drop + n,
    PreStage: n > 1 ? [10 * (n - 1)] : [],
    OpenCondition: [If.OpenServerDay],
    OpenParam1: [2 * n - 1],
    OpenParam2: [0],
  })),
  ItemGroupConfig: rooms.flatMap(({ drop, things }) =>
    LESSONS.map((n) =>
      group(
        drop + n,
        things.map(([id, count]) => [id, count * n] as const),
      ),
    ),
  ),
};
