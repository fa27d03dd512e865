import type { Act, ChargeReward as ChargeRewardData, Plain } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import type { RowOf } from '../../config/tables/index.ts';

const OPEN = 1;

// What a message leaves out keeps its value in these records.

/** One activity. Times are seconds since 1970. */
export class ActComModule {
  actId = 0;
  /** The `type` of its row. */
  actType = 0;
  // Until the server says more, it isn't open and has no end.
  start = 4;
  end = 5;
  state = 6;
  rate = 7;
  loop = 8;
  gbuyNum = 0;
  name: string | undefined;
  /** Of the message that listed it last. */
  bigType = 0;

  static createVo(act: Plain<Act>): ActComModule {
    const activity = new ActComModule();
    activity.refushData(act);
    return activity;
  }

  refushData(act: Plain<Act>): void {
    Object.assign(this, act);
  }

  /** The server alone decides it, whatever `end` says. */
  checkIsOpen(): boolean {
    return this.state === OPEN;
  }

  getActTable(): RowOf<'TableActivity'> | undefined {
    return ResTablesConfig.Ins.getTableActivityByActId(this.actId);
  }

  getBigType(): number {
    return this.bigType || (this.getActTable()?.bigType ?? 0);
  }

  /** The id of a text. */
  actName(): string | undefined {
    return this.getActTable()?.name ?? this.name;
  }

  getText(): number {
    return this.getActTable()?.txt ?? 0;
  }

  getSort(): number {
    return this.getActTable()?.sort ?? 0;
  }

  getSmallType(): number | undefined {
    return this.actType || this.getActTable()?.type;
  }

  getOpencondition(): number[] | undefined {
    return this.getActTable()?.opencondition;
  }
}

/** A tier of the first recharge. Its days are 0 to 2. */
export class ChargeReward {
  cr_id = 0;
  cr_type = 0;
  /** 1 once it is bought. */
  state = 0;
  selectReward = 0;
  /** Taken. */
  rewardDay: number[] = [];
  nextTime = 0;
  /** To be taken. */
  readyDay: number[] = [];

  static createVo(tier: Plain<ChargeRewardData>): ChargeReward {
    const reward = new ChargeReward();
    reward.refushData(tier);
    return reward;
  }

  refushData(tier: Plain<ChargeRewardData>): void {
    Object.assign(this, tier);
  }
}
