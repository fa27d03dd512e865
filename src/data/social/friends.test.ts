/*
 * Feeds server messages to the player's `Friends` and checks the lists, marks and counts that it
 * then gives. The tests share that one object, so it is cleared before each of them, and a new
 * `toasts` array collects the texts that would have been shown. Lists are mostly compared by id,
 * in order, so the expected arrays check sorting and filtering as well.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Friend, Plain } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { startGame } from '../../start/testing.ts';
import { deliver } from '../testing.ts';
import type { FriendVo } from './friend-vo.ts';
import type { Friends } from './friends.ts';

let friends: Friends;
let toasts: string[];

beforeAll(startGame);
beforeEach(() => {
  friends = APP.DATA.Friends;
  friends.clear();
  toasts = [];
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(async (text) => void toasts.push(text));
});

const ids = (list: readonly FriendVo[]) => list.map(({ id }) => id);
/**
 * Names, gifts and times are left out, so these players differ only by id.
 */
const people = (...all: number[]): Plain<Friend>[] => all.map((id) => ({ id }));

// Player 3 is blocked and 5 is sent twice, which leaves a single 5 as recommendation.
test('a complete message replaces all lists, even if it comes twice', () => {
  const lists = {
    friends: people(1),
    contacts: [
      { id: 1, present: true },
      { id: 2, present: true },
    ],
    blacklists: people(3),
    requests: people(4),
    recommends: people(3, 5, 5),
    get_present_num: 2,
  };
  deliver('S2C_GetFriendList', lists);
  deliver('S2C_GetFriendList', lists);
  // Taken off the object, these methods lose their `this`, hence `list.call(friends)` below.
  const { getMyFriends, getRecentFriends, getBlackFriends, getRequestFriends } = friends;
  const all = [
    getMyFriends,
    getRecentFriends,
    getBlackFriends,
    getRequestFriends,
    friends.getRecommonFriends,
  ];
  expect(all.map((list) => ids(list.call(friends)))).toEqual([[1], [1, 2], [3], [4], [5]]);
  // Gifts can only be sent to friends.
  expect(friends.getRecentFriends().map(({ present }) => present)).toEqual([true, false]);
  expect([friends.getPresentNum, friends.HaveReqFriend()]).toEqual([2, true]);
  // Lists missing from a message count as empty, except the recommendations, which keep their last
  // state.
  deliver('S2C_GetFriendList', {});
  expect(all.map((list) => ids(list.call(friends)))).toEqual([[], [], [], [], [5]]);
  expect([friends.getPresentNum, friends.HaveReqFriend()]).toEqual([0, false]);
});

// The `applied` flag of a newer message wins over the mark that the answer to S2C_AddFriend has
// set, so the mark can also disappear again.
test('a player who has refused a request can be asked again', () => {
  const recommend = (applied: boolean) =>
    deliver('S2C_GetFriendList', { recommends: [{ id: 5, applied }, { id: 6 }] });
  recommend(false);
  deliver('S2C_AddFriend', { ret: 1, tp: 1, uids: [5] });
  const waits = () => friends.getRecommonFriends().map(({ hasApply }) => hasApply);
  recommend(true);
  expect(waits()).toEqual([true, false]);
  recommend(false);
  expect(waits()).toEqual([false, false]);
});

test('friends are sorted by presence, gifts and length of the name', () => {
  const one = (id: number, more: Plain<Friend> = {}) => ({ id, name: 'abc', ...more });
  const told = [
    one(1, { offline: 500 }),
    one(2, { offline: 900 }),
    one(3, { name: 'abcd' }),
    one(5),
    one(4),
    one(6, { present: true }),
    one(7, { getpresent: true }),
  ];
  deliver('S2C_GetFriendList', { friends: told, requests: told });
  // 7 has a gift to collect and 6 can be sent one. 4 and 5 are equal but for the id, which decides
  // although 5 came first. 3 has a longer name. 2 and 1 are offline, and 900 is a later time than
  // 500.
  expect(ids(friends.getMyFriends())).toEqual([7, 6, 4, 5, 3, 2, 1]);
  // Gifts don't count among requests, so 6 and 7 simply follow 4 and 5 by id.
  expect(ids(friends.getRequestFriends())).toEqual([4, 5, 6, 7, 3, 1, 2]);
});

test('recommendations are shown five at a time, and start again with a shorter list', () => {
  const many = [...Array(12).keys()].map((i) => i + 1);
  deliver('S2C_GetFriendList', { friends: people(8), recommends: people(...many) });
  // Friend 8 is left out, which leaves 11. The step skips the first five, 1 to 5, and returns the
  // whole rest rather than only the next five.
  expect(ids(friends.getRecommonFriends(true))).toEqual([6, 7, 9, 10, 11, 12]);
  deliver('S2C_GetFriendList', { recommends: people(...many, 20) });
  // 8 is no longer a friend in this message, so all 13 count, and the position of 5 is kept.
  expect([friends.recommondShowFlag, friends.getRecommonFriendsCount()]).toEqual([5, 13]);
  deliver('S2C_GetFriendList', { recommends: people(1, 30) });
  expect([friends.recommondShowFlag, ids(friends.getRecommonFriends())]).toEqual([0, [1, 30]]);
});

test('a player who was sent a request is marked in all lists', () => {
  deliver('S2C_GetFriendList', { recommends: people(1, 2) });
  deliver('S2C_SearchFriend', { ret: 1, friends: people(2) });
  // Without `ret` the search has failed: player 3 must not replace the result found before.
  deliver('S2C_SearchFriend', { friends: people(3) });
  // `tp` 2 blocks player 1 and leaves the request mark unset; `tp` 1 marks player 2 in both the
  // search result and the recommendations.
  deliver('S2C_AddFriend', { ret: 1, tp: 2, uids: [1] });
  deliver('S2C_AddFriend', { ret: 1, tp: 1, uids: [2] });
  const marks = [...friends.getSearchFriends(), ...friends.getRecommonFriends()].map((one) => one.hasApply);
  expect(marks).toEqual([true, false, true]);
  expect(toasts).toEqual(['已添加到黑名单', '申请好友成功']);
});

// The same gift is waiting both times: with 5 collected one more is allowed, with 6 none.
test('gifts can be collected up to the daily limit', () => {
  const waiting = [{ id: 1, getpresent: true }];
  deliver('S2C_GetFriendList', { friends: waiting, get_present_num: 5 });
  expect(friends.HavePresent()).toBe(true);
  deliver('S2C_GetFriendList', { friends: waiting, get_present_num: 6 });
  expect(friends.HavePresent()).toBe(false);
});

test('a chat partner is added once, and can be removed', () => {
  deliver('S2C_GetFriendList', { recommends: [{ id: 1, present: true }] });
  const [stranger] = friends.getRecommonFriends();
  friends.addRecFriend(stranger!);
  friends.addRecFriend(stranger!);
  // The partner isn't a friend, so the entry loses its `present` flag, and its type becomes Recent
  // (-1).
  expect(friends.getRecentFriends()).toMatchObject([{ id: 1, present: false, listType: -1 }]);
  friends.delRecFriend(2);
  friends.delRecFriend(1);
  expect(friends.getRecFriendById(1)).toBeUndefined();
});
