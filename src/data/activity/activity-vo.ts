import type { Act, ChargeReward as ChargeRewardData, Plain } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';

const OPEN = 1;

// Fields that are missing in a message keep their values in these records.

/** An activity. Times are in seconds since 1970. */
export class ActComModule {
  actId = 0;
  /** `type` of its row in `TableActivity`. */
  actType = 0;
  // Initial values: not open, no end.
  start = 4;
  end = 5;
  state = 6;
  rate = 7;
  loop = 8;
  gbuyNum = 0;
  name: string | undefined;
  /** The group in whose message it was last listed. */
  bigType = 0;

  static createVo(act: Plain<Act>): ActComModule {
    const activity = new ActComModule();
    activity.refushData(act);
    return activity;
  }

  refushData(act: Plain<Act>): void {
    Object.assign(this, act);
  }

  /** Only `state` counts, which the server sets, not `end`. */
  checkIsOpen(): boolean {
    return this.state === OPEN;
  }

  getActTable(): RowOf<'TableActivity'> | undefined {
    return ResTablesConfig.Ins.getTableActivityByActId(this.actId);
  }

  getBigType(): number {
    return this.bigType || (this.getActTable()?.bigType ?? 0);
  }

  /** Text id of the name. */
  actName(): string | undefined {
    return this.getActTable()?.name ?? this.name;
  }

  // Not called in this client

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

/** A tier of the first-payment offer, with rewards for three days, 0 to 2. */
export class ChargeReward {
  cr_id = 0;
  cr_type = 0;
  /** 1 if it was bought. */
  state = 0;
  selectReward = 0;
  /** Days whose rewards were claimed. */
  rewardDay: number[] = [];
  nextTime = 0;
  /** Days whose rewards can be claimed. */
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
