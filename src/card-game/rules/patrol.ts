import { ConditionType as If } from '../tables/enums/conditions.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import type { Gained } from '../wire/records.ts';

// Patrols: areas, times and rewards. A patrol costs nothing and has no daily limit, but each area has room for one
// card. Its reward waits until the player fetches the card. The chance of a secret task is decided in
// `server/card-game/refuge/patrol.ts`. An area needs a player's level and a victory over its boss, and the area before
// it must be open. Nothing shortens a patrol.

export interface PatrolArea {
  id: number;
  name: string;
  /** The player's level that opens it. */
  level: number;
  battle: number;
  /** Seconds for a patrol, and for the secret task that may appear during it. */
  patrolTime: number;
  secretTime: number;
  coins: number;
  experience: number;
}

/** The areas that a card can patrol, in the order in which they open. */
export const AREAS: readonly PatrolArea[] = [
  {
    id: 1,
    name: '院子',
    level: 1,
    battle: 36501,
    patrolTime: 1800,
    secretTime: 600,
    coins: 2000,
    experience: 40,
  },
  {
    id: 2,
    name: '早餐街',
    level: 3,
    battle: 36502,
    patrolTime: 3600,
    secretTime: 1200,
    coins: 2000,
    experience: 90,
  },
  {
    id: 3,
    name: '码头',
    level: 6,
    battle: 36503,
    patrolTime: 7200,
    secretTime: 2400,
    coins: 2400,
    experience: 200,
  },
  {
    id: 4,
    name: '钟楼',
    level: 10,
    battle: 36504,
    patrolTime: 14400,
    secretTime: 3600,
    coins: 4400,
    experience: 440,
  },
];

/** Number of tasks and of secret tasks for a patrol. Their texts are numbered from 1. */
export const [DAILY_TASKS, SECRET_TASKS] = [7, 5];

/** The task that an area has on a day. */
export const dailyTaskOf = ({ id }: PatrolArea, day: number): number => 1 + ((day + id) % DAILY_TASKS);

/** The reward of a secret task. */
export const secretReward = ({ id }: PatrolArea): Gained => ({ value: ItemIDEnum.Gem, size: 5 + 5 * id });

export const areaOf = (id: number): PatrolArea | undefined => AREAS.find((area) => area.id === id);

export const patrolCondition = ({ level }: PatrolArea) =>
  ({ condition: If.OpenServerDay, param1: level, param2: 0 }) as const;
