/*
 * Collects player data and actions in one object, `info`, which is changed in place. `Send` passes
 * its values on to `SendIntAndStr`, which stores the action and ends with `RealSend` for the time.
 * Player fields stay from one action to the next, until `InitData` starts a new object.
 */
import { APP } from '../../core/app.ts';
import { FunctionType } from '../../core/enums/function-type.ts';
import { BIBehaviourEnum } from './behaviour.ts';

interface Report {
  serverid: number;
  opid: string;
  openid: string | null;
  userid: number | null;
  level: number;
  username?: string;
  power?: number;
  gem?: number;
  military?: number;
  vip?: number;
  campid?: number | null;
  totalmoney?: number;
  actionid?: BIBehaviourEnum;
  paramint1?: number | null;
  paramint2?: number | null;
  paramstr1?: string | null;
  paramstr2?: string | null;
  /** Seconds since 1970. */
  logtime?: number;
}

/** Keeps the player's record and latest action as an analytics service would get them. Sends nothing. */
export class Helper_BIReport {
  /**
   * Set by `InitData` in the constructor, which the type checker doesn't follow, hence the `!`.
   */
  info!: Report;

  constructor() {
    this.InitData();
  }

  InitData(): void {
    this.info = { serverid: 0, opid: '1', openid: null, userid: null, level: 0 };
  }

  OnCampInfo(): void {
    // Null if there is no campsite data or no campsite of one's own.
    this.info.campid = APP.DATA.Campsite?.GetSelfCampsite()?.id ?? null;
  }

  /** `type` was opened through its button. */
  OnClickFunctionBtn(type: FunctionType): void {
    if (type === FunctionType.Arena) this.Send(BIBehaviourEnum.ClickBtn_Arena);
  }

  Send(action: BIBehaviourEnum, int1: number | null = null, int2: number | null = null): void {
    this.SendIntAndStr(action, int1, int2, '', '');
  }

  SendIntAndStr(
    action: BIBehaviourEnum,
    int1: number | null,
    int2: number | null,
    str1: string | null,
    str2: string | null,
  ): void {
    // All four parameters are written each time, so none is left over from the previous action.
    this.info.actionid = action;
    this.info.paramint1 = int1;
    this.info.paramint2 = int2;
    this.info.paramstr1 = str1;
    this.info.paramstr2 = str2;
    this.RealSend();
  }

  RealSend(): void {
    this.info.logtime = APP.TIME.Now();
  }
}

/**
 * Declares the type of `BIHelper` only; it creates no instance.
 */
declare module '../../core/app.ts' {
  interface Helpers {
    BIHelper: Helper_BIReport;
  }
}
