import { C2S_FriendPresent, C2S_GetFriendPresent } from '../codec/index.ts';
import {
  APP,
  askOnce,
  ItemIDEnum,
  Parameter,
  parameter,
  report,
  ShowUIRewards,
  textOf,
  toast,
} from '../ui/index.ts';

const NOBODY_TO_GIVE = 10766;
const NOTHING_WAITS = 10767;
const ENOUGH_TODAY = 10768;
const COLLECTED = 10769;
const LAYER = 2;

/** Gifts that can be collected in a day. The count starts again at midnight; gifts not collected by then are lost. */
const giftLimit = () => parameter(Parameter.FriendGiftsPerDay);
/** Energy in each gift. */
const giftEnergy = () => parameter(Parameter.FriendGiftEnergy);

/** Energy collected today, and the daily limit. */
export function collectedText(): string {
  const collected = APP.DATA.Friends.getPresentNum * giftEnergy();
  return textOf(COLLECTED, collected, giftLimit() * giftEnergy());
}

export const sendGifts = (id: number[]): void => report(C2S_FriendPresent, { id });

export function sendAllGifts(): void {
  const id = APP.DATA.Friends.getMyFriends().flatMap((friend) => (friend.present ? [friend.id] : []));
  if (id.length) sendGifts(id);
  else toast(NOBODY_TO_GIVE, 1);
}

export function collectAllGifts(): void {
  const { Friends } = APP.DATA;
  const room = giftLimit() - Friends.getPresentNum;
  const waiting = Friends.getMyFriends().filter(({ getPresent }) => getPresent).length;
  const count = Math.min(room, waiting);
  if (count > 0) {
    const reward = { id: ItemIDEnum.POWER, num: count * giftEnergy() };
    askOnce(C2S_GetFriendPresent, { id: 0 }, () => ShowUIRewards([reward], LAYER, false));
  } else if (room > 0) {
    toast(NOTHING_WAITS, 1);
  } else {
    toast(textOf(ENOUGH_TODAY, giftLimit() * giftEnergy()), 1);
  }
}
