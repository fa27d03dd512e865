import { ConditionType } from '../../tables/enums/conditions.ts';
import type { MachineBoard, RewardBoard } from '../../tables/enums/events.ts';
import type { OperationType } from '../../tables/enums/shops.ts';
import { ActivityEquipmentConfig, ActivityTimeConfig } from '../../tables/shops.ts';
import { type Facts, isMet } from '../conditions.ts';
import { boards } from './boards.ts';
import { machineIds, machines } from './machines.ts';
import type { Step } from './steps.ts';

// When events run, by the dates and rounds in `content/card-game/tables/events.ts`. Which boards and machines belong to
// an event: `event` in `boards.ts`, `machines.ts` and `steps.ts`. Those without an event are always open.

/** The time at which the client or the server asks, and what it knows about the player. */
export interface Moment {
  /** Days since the server opened; the first is 1. They begin at midnight. */
  day: number;
  /** Seconds. */
  now: number;
  facts: Partial<Facts>;
}

interface Conditions {
  OpenCondition: readonly number[];
  OpenParam1: readonly number[];
  OpenParam2: readonly number[];
}

/** Parses "2027|0|31|10|0|0": year, month from 0, day, hour, minute, second. */
export function secondsOf(date: number | string): number {
  const [year = 0, month = 0, day = 1, hour = 0, minute = 0, second = 0] = String(date)
    .split('|')
    .map(Number);
  return new Date(year, month, day, hour, minute, second).getTime() / 1000;
}

/** Tests a row's conditions. The function that unlocks an event is checked where its page opens. */
const meets = ({ OpenCondition, OpenParam1, OpenParam2 }: Conditions, moment: Moment): boolean =>
  OpenCondition.every(
    (kind, i) =>
      !kind || kind === ConditionType.ByFunctype || isMet(moment.facts, kind, OpenParam1[i], OpenParam2[i]),
  );

/** Whether an event runs. An event without a row or without `OpenType` always does. */
export function doesRun(event: OperationType, moment: Moment): boolean {
  const { day, now } = moment;
  const row = ActivityTimeConfig.Get(event);
  if (!row) return true;
  const { OpenType, StartTime, RewardTime, EndTime } = row;
  if (OpenType === 1 && (day < Number(StartTime) || day > Number(RewardTime))) return false;
  if (OpenType === 2 && (now < secondsOf(StartTime) || now >= secondsOf(EndTime))) return false;
  const machine = machineIds.find((id) => machines[id].event === event);
  return meets(row, moment) && (!machine || isInRound(machine, moment));
}

/** Whether one of a machine's rounds runs. `Round` has their first days. */
function isInRound(machine: MachineBoard, moment: Moment): boolean {
  const { day } = moment;
  const row = ActivityEquipmentConfig.Get(machines[machine].raffle)!;
  return row.Round.some((start) => start <= day && day < start + row.ActivityDay) && meets(row, moment);
}

export function isMachineOpen(machine: MachineBoard, moment: Moment): boolean {
  const { event } = machines[machine];
  return event ? doesRun(event, moment) : isInRound(machine, moment);
}

/** Whether a board shows a step now. Some boards have steps of several events. */
export function isStepOpen(
  board: RewardBoard,
  { event = boards[board].event }: Step,
  moment: Moment,
): boolean {
  return !event || doesRun(event, moment);
}
