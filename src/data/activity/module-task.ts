import type { RowOf } from '../../config/tables/index.ts';
import { TaskTarget } from '../../core/enums/task-target.ts';
import { AwardVo } from '../account/award-vo.ts';

export type TaskRow = RowOf<'TableTask'> | RowOf<'TableActivitySevendDayAct'>;

/** The kind of condition that names a privilege. */
const PRIVILEGE = 1;

/** Compares progress and target, by `countType`. */
const REACHED: Record<number, (count: number, target: number) => boolean> = {
  0: (count, target) => count === target,
  1: (count, target) => count >= target,
  2: (count, target) => count <= target && count !== 0,
  3: (count, target) => count < target,
  5: (count, target) => count <= target,
};

/**
 * A task with its table row and the player's progress. Screens may change `isFinish` and `isAward`: each message from
 * the server creates new tasks.
 */
export class ModuleTask {
  readonly id: number;
  readonly sysType: number;
  /** Text id. */
  readonly title: number;
  /** The task that must be finished first, or 0. */
  readonly preID: number;
  readonly tarType: number;
  readonly countType: number;
  readonly gotoID: number;
  /** [type, item, count] */
  readonly awards: TaskRow['award'];
  comNum: number;
  isFinish = false;

  constructor(
    readonly table: TaskRow,
    public curNum: number,
    /** The reward was claimed, or a gift was bought at least once. */
    public isAward: boolean,
  ) {
    this.id = table.id;
    this.sysType = table.sysType;
    this.title = table.title;
    this.preID = table.preID;
    this.tarType = table.tarType;
    this.countType = table.countType;
    this.gotoID = table.gotoID;
    this.awards = table.award;
    this.comNum = table.comNum;
    this.checkIsFinish();
  }

  /** Key of the progress counter, for tasks outside activities. */
  get comNum2(): number | undefined {
    return 'comNum2' in this.table ? this.table.comNum2 : undefined;
  }

  /** Key of the progress counter, for tasks of activities. For a gift it is the row in `TableActivityActGift`. */
  get tarNum(): number | undefined {
    return 'tarNum' in this.table ? this.table.tarNum : undefined;
  }

  /** The range of character levels for which the task exists. */
  get gap(): [lowest?: number, highest?: number] {
    return 'gap' in this.table ? this.table.gap : [];
  }

  /** The privilege that the reward requires, or 0. */
  get tqId(): number {
    const [kind, value = 0] = this.getCondition()[0] ?? [];
    return kind === PRIVILEGE ? value : 0;
  }

  /** 1 if there is something to claim or buy, 0 if unfinished, 2 if finished. */
  get showType(): 0 | 1 | 2 {
    const isUsedUp = this.tarType !== TaskTarget.Gift || this.curNum >= this.comNum;
    if (this.isAward) return isUsedUp ? 2 : 1;
    return this.isFinish ? 1 : 0;
  }

  /** The reward can be claimed. */
  get isWaiting(): boolean {
    return this.isFinish && !this.isAward;
  }

  /** The day of a seven-day event, or 0. */
  getDayNum(): number {
    return 'daynum' in this.table ? this.table.daynum : 0;
  }

  getCondition(): (readonly [kind: number, value: number])[] {
    return 'condition' in this.table ? this.table.condition : [];
  }

  checkIsFinish(): boolean {
    const isReached = REACHED[this.countType]?.(this.curNum, this.comNum) ?? false;
    this.isFinish = isReached && (this.isAward || this.tarType !== TaskTarget.Gift);
    return this.isFinish;
  }

  // Not called in this client

  get teamId(): number | undefined {
    return 'teamId' in this.table ? this.table.teamId : undefined;
  }

  getAwardVo(): AwardVo[] {
    return this.awards.map(([type, id, count]) => AwardVo.creatVo(type, id, count));
  }
}
