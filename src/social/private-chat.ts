/*
 * Starts and ends private chats. Both functions change the local list of partners first and then
 * report it to the server, without a callback for the answer.
 */
import { C2S_AddOrDelTalkList } from '../codec/index.ts';
import type { FriendVo } from '../data/index.ts';
import { APP, NotifyType, report } from '../ui/index.ts';

const ADD = 1;
const REMOVE = 2;

/** Opens the private chat with a friend, also if the chat is already open. */
export function openPrivateChat(friend: FriendVo): void {
  const { Friends } = APP.DATA;
  // A partner who is already listed is neither added nor reported a second time.
  if (!Friends.getRecFriendById(friend.id)) {
    Friends.addRecFriend(friend);
    report(C2S_AddOrDelTalkList, { id: friend.id, oper: ADD });
  }
  const chat = APP.BIZ.GetBranch('BIZChat');
  if (chat?.IsActive) chat.showPrivateChat(friend.id);
  else APP.BIZ.Additive('BIZChat', NotifyType.SiRen, friend.id);
}

export function endPrivateChat(id: number): void {
  APP.DATA.Friends.delRecFriend(id);
  report(C2S_AddOrDelTalkList, { id, oper: REMOVE });
}
