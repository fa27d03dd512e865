/*
 * Adds methods to `Helper_BIReport` when it is imported, by copying them to the prototype. Most
 * fill in the player's part of `info`; `OnClickFunctionHome` and `SendStr` record an action
 * through the class's own methods.
 */
import { APP } from '../../core/app.ts';
import { FunctionType } from '../../core/enums/function-type.ts';
import { BIBehaviourEnum } from './behaviour.ts';
import { Helper_BIReport } from './helper-bi-report.ts';

interface ReportedUser {
  roleId: number;
  level: number;
  nickName: string;
  power: number;
  gem: number;
  military_rank: number;
}

/**
 * Plain functions with a typed `this`, since an arrow function wouldn't receive the instance.
 */
const methods = {
  OnLoginSuccess(this: Helper_BIReport, openid: string, serverid: number): void {
    Object.assign(this.info, { openid, serverid });
  },

  OnUserInited(this: Helper_BIReport, user: ReportedUser): void {
    this.info.userid = user.roleId;
    this.info.level = user.level;
    this.info.username = user.nickName;
    this.info.power = user.power;
    this.info.gem = user.gem;
    this.info.military = user.military_rank;
    this.info.vip = APP.DATA.Role.vip;
  },

  OnRecharge(this: Helper_BIReport): void {
    this.info.totalmoney = APP.DATA.RechargeShop?.GetAllRecharge() ?? 0;
  },

  /** `type` was opened through its room. */
  OnClickFunctionHome(this: Helper_BIReport, type: FunctionType): void {
    if (type === FunctionType.Arena) this.Send(BIBehaviourEnum.ClickRoom_Arena);
  },

  // The unused numbers become 0 here, whereas `Send` leaves them null.
  SendStr(this: Helper_BIReport, action: BIBehaviourEnum, str1: string | null, str2: string | null): void {
    this.SendIntAndStr(action, 0, 0, str1, str2);
  },
};

Object.assign(Helper_BIReport.prototype, methods);

type Methods = typeof methods;

/**
 * Gives the class the types of these methods. At run time they exist only once this module has
 * been imported.
 */
declare module './helper-bi-report.ts' {
  interface Helper_BIReport extends Methods {}
}
