import { C2S_FriendPresent, C2S_GetFriendPresent } from '../codec/index.ts';
import { APP, askOnce, ItemIDEnum, parameter, report, ShowUIRewards, textOf, toast } from '../ui/index.ts';

const NOBODY_TO_GIVE = 10766;
const NOTHING_WAITS = 10767;
const ENOUGH_TODAY = 10768;
const COLLECTED = 10769;
const LAYER = 2;

/** Gifts that can be collected in a day. */
const most = () => parameter(100156);
/** Energy in each gift. */
const size = () => parameter(100163);

/** Energy collected today, and the daily limit. */
export function collectedText(): string {
  const collected = APP.DATA.Friends.getPresentNum * size();
  return textOf(COLLECTED, collected, most() * size());
}

export const give = (id: number[]): void => report(C2S_FriendPresent, { id });

export function giveAll(): void {
  const id = APP.DATA.Friends.getMyFriends().flatMap((friend) => (friend.present ? [friend.id] : []));
  if (id.length) give(id);
  else toast(NOBODY_TO_GIVE, 1);
}

export function collectAll(): void {
  const { Friends } = APP.DATA;
  const room = most() - Friends.getPresentNum;
  const waiting = Friends.getMyFriends().filter(({ getPresent }) => getPresent).length;
  const count = Math.min(room, waiting);
  if (count > 0) {
    const reward = { id: ItemIDEnum.POWER, num: count * size() };
    askOnce(C2S_GetFriendPresent, { id: 0 }, () => ShowUIRewards([reward], LAYER, false));
  } else if (room > 0) {
    toast(NOTHING_WAITS, 1);
  } else {
    toast(textOf(ENOUGH_TODAY, most() * size()), 1);
  }
}
