import { APP } from '../../core/app.ts';
import { GetItemName } from '../toolbox/names.ts';

const CONFIRM_OR_CANCEL = 0;
const NONE_LEFT = 10745;
const OFFER = 10746;

/**
 * Sells one more challenge of today. The prices are as tables write them, "1_15_999999_50;3_15_999999_100": the first
 * one 50 diamonds, up to the third 100 each.
 */
export function offerChallenge(prices: string, bought: number, buy: () => void): void {
  const rule = prices
    .split(';')
    .map((entry) => entry.split('_').map(Number))
    .find(([limit = 0]) => limit > bought);
  if (!rule) {
    APP.Tips.Show_AutoCloseById(NONE_LEFT, 1);
    return;
  }
  const [, , itemId = 0, price = 0] = rule;
  const question = APP.moreLanguageMgr.getMoreStr(OFFER, [GetItemName(itemId), price]);
  APP.DIALOG.ShowMsg(CONFIRM_OR_CANCEL, question, () => {
    if (APP.DATA.ItemBag.GetCount(itemId) < price) APP.Tips.ShowItemNotEnough(itemId);
    else buy();
  });
}
