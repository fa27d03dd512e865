import type { RowOf } from '../../config/tables/index.ts';
import { TaskTarget } from '../../core/enums/task-target.ts';
import { AwardVo } from '../account/award-vo.ts';

export type TaskRow = RowOf<'TableTask'> | RowOf<'TableActivitySevendDayAct'>;

/** A condition of this kind names the privilege that opens the task's reward. */
const PRIVILEGE = 1;

/** Whether a target is reached, by the `countType` of the task. */
const REACHED: Record<number, (count: number, target: number) => boolean> = {
  0: (count, target) => count === target,
  1: (count, target) => count >= target,
  2: (count, target) => count <= target && count !== 0,
  3: (count, target) => count < target,
  5: (count, target) => count <= target,
};

/**
 * A task as its table describes it, with the player's progress. Screens may write to `isFinish` and `isAward`: the
 * server's next word makes new tasks.
 */
export class ModuleTask {
  readonly id: number;
  readonly sysType: number;
  /** The id of a text. */
  readonly title: number;
  /** The task that has to be done first; 0 for none. */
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
    /** The reward was taken; a gift was bought at least once. */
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

  /** The key of a task outside activities. */
  get comNum2(): number | undefined {
    return 'comNum2' in this.table ? this.table.comNum2 : undefined;
  }

  /** The key of an activity's task: for a gift its row in `TableActivityActGift`. */
  get tarNum(): number | undefined {
    return 'tarNum' in this.table ? this.table.tarNum : undefined;
  }

  /** The levels of role that it is for, if it isn't for all. */
  get gap(): [lowest?: number, highest?: number] {
    return 'gap' in this.table ? this.table.gap : [];
  }

  get teamId(): number | undefined {
    return 'teamId' in this.table ? this.table.teamId : undefined;
  }

  /** The privilege without which its reward stays closed; 0 for none. */
  get tqId(): number {
    const [kind, value = 0] = this.getCondition()[0] ?? [];
    return kind === PRIVILEGE ? value : 0;
  }

  /** 1: something to take or to buy again, 0: under way, 2: done. */
  get showType(): 0 | 1 | 2 {
    const isUsedUp = this.tarType !== TaskTarget.Gift || this.curNum >= this.comNum;
    if (this.isAward) return isUsedUp ? 2 : 1;
    return this.isFinish ? 1 : 0;
  }

  /** Its reward can be taken. */
  get isWaiting(): boolean {
    return this.isFinish && !this.isAward;
  }

  /** The day of a seven-day event; 0 for what belongs to none. */
  getDayNum(): number {
    return 'daynum' in this.table ? this.table.daynum : 0;
  }

  getCondition(): (readonly [kind: number, value: number])[] {
    return 'condition' in this.table ? this.table.condition : [];
  }

  getAwardVo(): AwardVo[] {
    return this.awards.map(([type, id, count]) => AwardVo.creatVo(type, id, count));
  }

  checkIsFinish(): boolean {
    const isReached = REACHED[this.countType]?.(this.curNum, this.comNum) ?? false;
    this.isFinish = isReached && (this.isAward || this.tarType !== TaskTarget.Gift);
    return this.isFinish;
  }
}
