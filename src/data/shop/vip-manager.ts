/*
 * Orders products from the login server, passes the orders to the payment channel and reports the
 * results; it also answers what a privilege costs and whether it is owned. `testChongZhi` is the
 * way in, also for privileges that `buyTqFormId` sells for real money. `running` is the lock that
 * admits one payment at a time, from before the request until the channel, a failure or another
 * end releases it. Results come back through callbacks on `SDKHandle`, which are connected when
 * `Ins` is first read.
 */
import { C2S_BuyPrerogtiveItem } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { CONFIG } from '../../core/config.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { ItemIDEnum } from '../../core/enums/item-id.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { toast } from '../../net/feedback.ts';
import { askLoginServer, type LoginReply, LoginRet } from '../../net/login/login-server.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';
import { report } from '../../net/messages.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { ShowItemDetails } from '../../ui/toolbox/navigation.ts';
import { RunningPayment } from './running-payment.ts';

/** The language with its own currency. */
const SECOND_LANGUAGE = 2;
/** Return code: the messaging platform takes the payment. */
const PAID_ON_PLATFORM = 32;

const OFFLINE = '当前网络已断开，正在重新连接，请稍后再试 ';
const UNDER_WAY = '正在支付，请稍候';
const NO_ANSWER = '系统错误，请稍候重试';

interface Order {
  orderId: string | number;
  /** In yuan. */
  info?: number;
  // Fields of the messaging platform
  env?: unknown;
  offer_id?: unknown;
  /**
   * Must be present for a payment on the messaging platform; without it the order is reported as
   * faulty.
   */
  money?: unknown;
}

/**
 * `dealWnd` calls this after a success for as long as the window is in `windows`.
 */
export interface PaymentWindow {
  czVipAfterDo(): void;
}

/** Purchases for real money, prices and paid privileges. The game server delivers the goods. */
export class VipManager {
  private static ins: VipManager | undefined;

  static get Ins(): VipManager {
    VipManager.ins ??= new VipManager();
    return VipManager.ins;
  }

  /**
   * Belongs to the order accepted last, and is cleared when it runs.
   */
  private onPaid: (() => void) | null = null;
  private readonly running = new RunningPayment();
  readonly windows = new Set<PaymentWindow>();

  /**
   * Private because a second instance would take over the callbacks of `SDKHandle`, while the lock
   * and the windows stayed with the first.
   */
  private constructor() {
    SDKHandle.onPayOrder = (reply) => this.paySuccuess(reply);
    SDKHandle.onPayEnd = () => this.running.end();
  }

  /** Orders a product. `onPaySuccess` only runs if the login server settles the payment itself. */
  testChongZhi(czId: number, czCost: number, taskId = 0, onPaySuccess: (() => void) | null = null): void {
    const socket = GameSocket.Ins;
    // Both refusals come before any change of state, so a refused tap leaves the running payment
    // and its callback untouched.
    if (socket.isSocketClose) {
      toast(OFFLINE, 1);
      socket.reconnect();
      return;
    }
    if (this.running.isUnderWay) {
      toast(UNDER_WAY, 1);
      return;
    }
    this.onPaid = onPaySuccess;
    // Locks before the request is sent, so that a second tap during the wait for the reply is
    // refused.
    this.running.begin(czId);
    void this.sendChongZhiData(czId, czCost, taskId).then((isPaying) => {
      // If the channel has taken over, the lock stays until the payment ends there.
      if (!isPaying) this.running.end(czId);
    });
  }

  /** Resolves to whether the channel takes the payment now. */
  private async sendChongZhiData(czId: number, czCost: number, taskId: number): Promise<boolean> {
    const { plat, version } = SDKHandle.baseLoginInfo;
    // Spreading `false` adds no key, so the last two fields are sent only in the second language
    // and for a task id above 0.
    const values = {
      platId: plat,
      serverId: SDKHandle.curServer?.Id ?? 0,
      itemId: czId,
      channelId: CONFIG.channelId,
      uId: APP.DATA.Role.id,
      version,
      ...(CONFIG.LanguageType === SECOND_LANGUAGE && { currency: CONFIG.PayType }),
      ...(taskId > 0 && { task_id: taskId }),
    };
    // A failed request becomes null and is then treated like a server that is down, so the caller
    // gets `false` and can release the lock.
    const reply = await askLoginServer<Order>('newOrder', values).catch(() => null);
    const { ret, data } = reply ?? { ret: LoginRet.DOWN };
    if (ret === LoginRet.SUCCESS && data) {
      // The server's price wins if there is one: with `info` 5 and `czCost` 6 the channel gets 5.
      SDKHandle.pay(data.orderId, czId, data.info ?? czCost);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      return true;
    }
    if (ret === PAID_ON_PLATFORM) {
      if (data?.money) {
        SDKHandle.wxPay(data.env, data.offer_id, data.money);
        return true;
      }
      toast('订单异常!', 1);
    } else {
      toast(ret === LoginRet.DOWN ? NO_ANSWER : `您的充值等级不足,请联系客服${ret}`, 1);
    }
    return false;
  }

  /** Handles the result of a payment that the login server settles itself. */
  paySuccuess(reply: LoginReply | null): void {
    if (!reply || reply.ret === LoginRet.DOWN) {
      toast(NO_ANSWER, 1);
    } else if (reply.ret === LoginRet.SUCCESS) {
      const { onPaid } = this;
      // Cleared before the call, so a repeated success can't run it again and a callback set
      // meanwhile isn't lost.
      this.onPaid = null;
      onPaid?.();
      toast('充值成功', 1);
      this.dealWnd();
    } else {
      toast('未知错误', 1);
    }
  }

  /** Tells all windows that a payment has succeeded. */
  dealWnd(): void {
    // A window may remove itself during its call; iterating a Set allows that.
    for (const window of this.windows) window.czVipAfterDo();
  }

  // Privileges: paid tracks of activities

  getTqIsOpen(tqId: number): boolean {
    // Id 0 is open without a lookup. Other ids need a purchase time and a row in the table.
    if (tqId === 0) return true;
    const { l_buy = 0 } = APP.DATA.Role.getPrerogtiveData().get(tqId) ?? {};
    return l_buy !== 0 && ResTablesConfig.Ins.getTableTqShopObjById(tqId) !== undefined;
  }

  buyTqFormId(tqId: number): void {
    const row = ResTablesConfig.Ins.getTableTqShopObjById(tqId);
    if (!row || this.getTqIsOpen(tqId)) return;
    const [kind, product, price] = row.pay;
    if (kind === ItemMajorType.RMB) {
      // The amount comes from the product's row, not from `price`: privilege 3 orders product 1013
      // for 30. The row must exist, or the destructuring throws.
      const { id, czCost } = ResTablesConfig.Ins.getTableVipCZByCzId(product)!;
      this.testChongZhi(id, czCost);
    } else if (price > APP.DATA.Role.diamond) {
      // A balance equal to the price is enough; with less, nothing is sent.
      ShowItemDetails(ItemIDEnum.DIAMOND);
    } else {
      report(C2S_BuyPrerogtiveItem, { id: tqId });
    }
  }

  // Prices as text. Format 0 ends with the currency's name, 1 starts with its sign.

  getCATqNowNumByTqCZId(tqId: number, format: 0 | 1 = 0): string {
    // An unknown privilege leaves `kind` undefined and is priced as product 0. Kinds other than
    // real money give the bare amount, without a currency.
    const [kind, product, price] = ResTablesConfig.Ins.getTableTqShopObjById(tqId)?.pay ?? [];
    return kind === undefined || kind === ItemMajorType.RMB
      ? this.getCZNum(product ?? 0, format)
      : `${price}`;
  }

  getCZNum(czId: number, format: 0 | 1 = 0): string {
    const row = ResTablesConfig.Ins.getTableVipCZByCzId(czId);
    if (!row) return '￥ 6';
    // Ignores `format`. A product without a dollar price falls through to yuan.
    if (CONFIG.LanguageType === SECOND_LANGUAGE && row.dollar !== undefined) return `$ ${row.dollar}`;
    return format === 0 ? `${row.czCost}元` : `￥ ${row.czCost}`;
  }

  /** Converts a sum of payments to the currency of the prices. */
  getDollar(amount: number): number {
    // In the second language 6 becomes 60; otherwise it stays 6.
    return CONFIG.LanguageType === SECOND_LANGUAGE ? 10 * amount : amount;
  }
}
