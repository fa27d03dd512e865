/*
 * Carries out a payment once the publisher has accepted the order. `MiniSDK.pay` picks a function
 * by `payway` from its platform's table and passes itself and the order. The function usually
 * fetches details by `out_trade_no`, opens something on the platform and returns the outcome;
 * errors go on to the caller. Only `payInCurrency` also keeps the order in `orders`, because it
 * has to be delivered after the payment.
 */
import type { MiniSDK } from './mini-sdk.ts';
import { Refusal } from './publisher-api.ts';

/** "shown": the player can pay outside the game, which gets no notice of the payment. */
export type PayOutcome = 'paid' | 'shown' | 'nothing';

/**
 * `MiniSDK.pay` builds this from the publisher's reply and sets `amount` from the purchased item.
 */
export interface Order {
  out_trade_no: string;
  payway: number;
  /** Hundredths of the currency unit. */
  amount: number;
}

/** Ways to pay, by the `payway` number in the publisher's reply to an order. */
export type Payways = Record<number, (sdk: MiniSDK, order: Order) => Promise<PayOutcome>>;

/** Error code of an expired sign-in. */
const EXPIRED = 90010;

/**
 * Spread before other fields, so these can replace it, as `currencyType` does in `payInGame`.
 */
const GAME = { mode: 'game', env: 0, currencyType: 'CNY', platform: 'android' };
const I_SEE = '我知道了';

async function payInCurrency(sdk: MiniSDK, { out_trade_no }: Order): Promise<PayOutcome> {
  const { api, orders, runtime } = sdk;
  const paid = await api
    .ask<{ offer_id: string; coin_amount: number }>('h5pay/wxmini_midas_order', { out_trade_no })
    .catch(async (error) => {
      // Only an expired sign-in is handled here, by signing in again. The payment isn't resumed:
      // it ends as "nothing", and the player has to start it anew.
      if (!(error instanceof Refusal && error.code === EXPIRED)) throw error;
      await sdk.login();
      return null;
    });
  if (!paid) return 'nothing';
  const note = (callback: string) =>
    void api.tryAsk('h5pay/wxmini_midas_callback_log', { out_trade_no, callback, info: '{}' });
  // Stored before the platform takes money, so that a later sign-in or return can deliver the
  // order if the game ends during the payment.
  orders.add(out_trade_no);
  try {
    await runtime.pay({ ...GAME, offerId: paid.offer_id, buyQuantity: paid.coin_amount });
  } catch (error) {
    // No money was taken, so no later delivery should ask for this order.
    orders.remove(out_trade_no);
    note('fail');
    throw error;
  } finally {
    // Runs in both cases: after "fail", but before "success".
    note('complete');
  }
  note('success');
  // Paid, even if the delivery fails at first: an error would lead the player to pay again.
  await orders.deliver(out_trade_no);
  return 'paid';
}

export const wechatPayways: Payways = {
  1: payInCurrency,
  async 2({ runtime, config }, { amount }) {
    const { openCustomerServiceConversation: talk = {} } = config;
    // An amount of 600 gives the title 充值6元. `talk` comes last, so the publisher's settings can
    // replace the title.
    await runtime.customerService({ sendMessageTitle: `充值${amount / 100}元`, ...talk });
    return 'shown';
  },
  async 3({ api, runtime }, { out_trade_no }) {
    const { qr_code } = await api.ask<{ qr_code: string }>('h5pay/qeminipay/unified', { out_trade_no });
    await runtime.previewImage(qr_code);
    return 'shown';
  },
};

const payInGame =
  (currencyType: string): Payways[number] =>
  async ({ api, runtime }, { out_trade_no }) => {
    const { coin_amount } = await api.ask<{ coin_amount: number }>('h5pay/dyminigame_order', {
      out_trade_no,
    });
    // `customId` passes the publisher's order number to the platform along with the payment.
    const order = { buyQuantity: coin_amount, zoneId: '1', customId: out_trade_no };
    await runtime.pay({ ...GAME, currencyType, ...order });
    return 'paid';
  };

/** Says that this player can't pay on this platform. */
const tellLimit =
  (content: string): Payways[number] =>
  async ({ runtime, config }) => {
    // The publisher's texts come first. `??` replaces only missing ones, so an empty text stays
    // empty.
    await runtime.modal({
      title: config.pay_limit_title ?? '',
      content: config.pay_limit_content ?? content,
      showCancel: false,
      confirmText: config.pay_limit_confirm_text ?? I_SEE,
    });
    return 'nothing';
  };

export const douyinPayways: Payways = {
  [-1]: tellLimit('暂时不支持该功能，若有问题可以点击右上角联系客服'),
  1: payInGame('CNY'),
  2: payInGame('DIAMOND'),
  async 3({ api }, { out_trade_no }) {
    const { url } = await api.ask<{ url?: string }>('h5pay/dyminigame_unified', { out_trade_no });
    if (!url) throw new Refusal(0, '没有收到支付地址');
    return 'shown';
  },
};

export const alipayPayways: Payways = {
  async 1({ api, runtime }, { out_trade_no }) {
    const { coin_amount } = await api.ask<{ coin_amount: number }>('alimini/order', { out_trade_no });
    await runtime.pay({ buyQuantity: coin_amount, customId: out_trade_no });
    return 'paid';
  },
  2: tellLimit('iOS充值服务暂未开放，敬请期待'),
};

export const qqPayways: Payways = {
  async 1({ api, runtime }, { out_trade_no }) {
    const order = await api.ask<{ prepay_id: string; star_currency: number }>('h5pay/qqminigame_order', {
      out_trade_no,
    });
    // 1 in development, otherwise 0.
    const env = Number(api.isDevelopment);
    await runtime.pay({ prepayId: order.prepay_id, starCurrency: order.star_currency, env });
    return 'paid';
  },
  async 3({ runtime, config }, { out_trade_no }) {
    const { appId = '', envVersion } = config.navigateToMiniProgram ?? {};
    // Encoded so that special characters in the order number can't break up the query.
    const path = `pages/pay/index?out_trade_no=${encodeURIComponent(out_trade_no)}`;
    await runtime.openMiniProgram({ appId, path, envVersion });
    return 'shown';
  },
  async 4({ api, runtime }, { out_trade_no }) {
    // Copied first, since the dialog tells the player that the link is on the clipboard. If
    // copying fails, the dialog doesn't appear.
    await runtime.copy(`${api.base}qqmini/h5pay/${out_trade_no}`);
    const content = '充值链接已复制到剪切板，请到浏览器粘贴完成充值';
    await runtime.modal({ title: '充值教程', content, showCancel: false });
    return 'shown';
  },
};
