import { DAY } from '../../../core/time/calendar.ts';
import { APP } from '../../ground/app.ts';
import { isIn } from '../schedule/time-windows.ts';

const BY_SERVER_DAY = 1;
const BY_DATE = 2;

/** A period in which the magic cube is open, as the server sends it. */
export interface CubeEntry {
  /** How `OpenTime` and `EndTime` count: 1 by the server's days, 2 by dates. */
  Type: typeof BY_SERVER_DAY | typeof BY_DATE;
  OpenTime: string;
  EndTime: string;
  OpenCond: number[];
  Para1: number[];
  Para2: number[];
  /** Maps open in groups: the last map of each group (the cube's first map is 1), and its delay in days. */
  Stage: number[];
  StageOpenTime: number[];
  Level: number;
  AwakeLevel: number;
}

export const isOpen = ({ Type, OpenTime, EndTime, OpenCond, Para1, Para2 }: CubeEntry): boolean =>
  APP.Helper.ConditionHelper.IsCompositeConditionEnough(OpenCond, Para1, Para2) &&
  isIn({ byDay: Type === BY_SERVER_DAY, from: OpenTime, to: EndTime });

/** Server days count from `opening`: the midnight before the server opened, unless another moment is given. */
export const startOf = (
  { Type, OpenTime }: CubeEntry,
  opening = APP.TIME.GetServerOpenTimeZeroTime(),
): number =>
  Type === BY_DATE ? APP.TIME.FormatTimeToTimeStamp(OpenTime) : opening + DAY * (Number(OpenTime) - 1);

/** When a map opens. `place` is 1 for the cube's first map. */
export function openingOf(entry: CubeEntry, place: number): number {
  const group = entry.Stage.findIndex((last) => last >= place);
  const delay = entry.StageOpenTime[group] ?? 0;
  // A delay of -1 means the period's first day if server days count, and 1 if dates do
  return startOf(entry) + DAY * (entry.Type === BY_DATE ? delay - 1 : delay + 1);
}
