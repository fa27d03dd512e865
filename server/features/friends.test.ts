/*
 * Checks friend lists, requests, blocking, gifts and recommendations through the messages of
 * clients that share one world. Anna (id 1) and Ben (id 2) are created anew before each test, so
 * no ties carry over. Most tests send requests from one side and then read the lists of both,
 * because a change to a friendship must reach both players. State that would take too long to
 * build by requests is written into `relations` inside `world.act`.
 */
import { beforeEach, expect, test } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import type { Friend } from '../../src/codec/index.ts';
import { TestPlayer } from '../testing.ts';
import type { Plain } from '../wire/bodies.ts';
import { relations } from './friends.ts';
import { count } from './goods.ts';
import { neighbours } from './people/people.ts';

type List = 'friends' | 'blacklists' | 'requests' | 'recommends' | 'contacts';

let anna: TestPlayer;
let ben: TestPlayer;

beforeEach(() => {
  anna = new TestPlayer();
  ben = new TestPlayer(anna.world, 2);
  // Gifts start again at midnight, so a fixed noon keeps a test within one day unless it moves the
  // clock itself.
  anna.world.clock.set('2024-05-14T12:00');
});

/**
 * Asks the server for the lists anew, so it shows the stored state and not what was pushed to the
 * client.
 */
const of = (client: TestPlayer, list: List) =>
  (client.ask('C2S_GetFriendList', {})[list] ?? []) as Plain<Friend>[];
const ids = (client: TestPlayer, list: List) => of(client, list).map(({ id }) => id);
const hears = (client: TestPlayer) => client.heard.some(({ name }) => name === 'S2C_GetFriendList');

/**
 * Needs Ben not to have blocked Anna, or her request wouldn't reach him and his confirmation would
 * be refused.
 */
const befriend = () => {
  anna.ask('C2S_AddFriend', { uids: [2], tp: 1 });
  ben.ask('C2S_ConfirmAddFriend', { id: 1, accept: true });
};

test('a friendship is requested, accepted and ended, and both players are informed', () => {
  ben.heard = [];
  anna.ask('C2S_AddFriend', { uids: [2], tp: 1 });
  expect([hears(anna), hears(ben)]).toEqual([true, true]);
  expect(anna.ask('C2S_SearchFriend', { name: '2' })).toMatchObject({ friends: [{ id: 2, applied: true }] });
  // Made-up players have also sent requests to each newcomer, so the list holds more than Anna's.
  expect(ids(ben, 'requests')).toContain(1);
  anna.heard = [];
  ben.ask('C2S_ConfirmAddFriend', { id: 1, accept: true });
  expect(hears(anna)).toBe(true);
  expect([ids(anna, 'friends'), ids(ben, 'friends')]).toEqual([[2], [1]]);
  expect(() => anna.ask('C2S_AddFriend', { uids: [2], tp: 1 })).toThrow('code 1031');
  // Accepting removed the request, so there is nothing left to confirm.
  expect(() => ben.ask('C2S_ConfirmAddFriend', { id: 1, accept: true })).toThrow('code 1003');
  anna.ask('C2S_DelFriend', { id: 2, tp: 1 });
  expect([ids(anna, 'friends'), ids(ben, 'friends')]).toEqual([[], []]);
  expect(() => anna.ask('C2S_DelFriend', { id: 2, tp: 1 })).toThrow('code 1003');
});

test('blocking ends a friendship, and later requests are ignored', () => {
  befriend();
  anna.ask('C2S_AddFriend', { uids: [2], tp: 2 });
  expect([ids(anna, 'blacklists'), ids(anna, 'friends'), ids(ben, 'friends')]).toEqual([[2], [], []]);
  // Ben gets no refusal, which would reveal that he is blocked; the request just never enters
  // Anna's list.
  ben.ask('C2S_AddFriend', { uids: [1], tp: 1 });
  expect(ids(anna, 'requests')).not.toContain(2);
  anna.ask('C2S_DelFriend', { id: 2, tp: 2 });
  expect(ids(anna, 'blacklists')).toEqual([]);
  anna.ask('C2S_AddFriend', { uids: [2], tp: 2 });
  // Anna asks while she still blocks Ben. That works, as only the receiver's blacklist stops a
  // request, and becoming friends clears the block.
  befriend();
  expect([ids(anna, 'blacklists'), ids(anna, 'friends')]).toEqual([[], [2]]);
});

test('a refused player can send another request', () => {
  anna.ask('C2S_AddFriend', { uids: [2], tp: 1 });
  ben.ask('C2S_ConfirmAddFriend', { id: 1, accept: false });
  expect(anna.ask('C2S_SearchFriend', { name: '2' })).toMatchObject({ friends: [{ applied: false }] });
});

test("a refusal also reaches a client to which the other player isn't recommended", () => {
  // Called for its effect, before Carl exists, so that he isn't among Anna's strangers.
  neighbours(anna.player);
  const carl = new TestPlayer(anna.world, 3);
  carl.ask('C2S_KeepAlive', {});
  expect(ids(anna, 'recommends')).not.toContain(3);
  anna.ask('C2S_AddFriend', { uids: [3], tp: 1 });
  anna.heard = [];
  carl.ask('C2S_ConfirmAddFriend', { id: 1, accept: false });
  const lists = anna.heard.find(({ name }) => name === 'S2C_GetFriendList')?.body;
  // The first list after the reset is the one from `tellRefusal`, which appends Carl to the
  // recommendations so that the client sees `applied: false`.
  expect(lists?.recommends).toContainEqual(expect.objectContaining({ id: 3, applied: false }));
});

test('a full list of friends refuses further ones', () => {
  const strangers = ids(anna, 'recommends') as number[];
  anna.ask('C2S_AddFriend', { uids: strangers, tp: 1 });
  anna.world.act(() => {
    relations.of(anna.player).friends = Array.from({ length: 100 }, (_, i) => 1000 + i);
  });
  // Lets time pass while requests to strangers are open. Made-up ones who are online must be
  // skipped for lack of room, since `befriend` would refuse and fail this unrelated request.
  anna.ask('C2S_KeepAlive', {});
  ben.ask('C2S_AddFriend', { uids: [1], tp: 1 });
  expect(() => anna.ask('C2S_ConfirmAddFriend', { id: 2, accept: true })).toThrow('code 1020');
});

test('gifts are sent once a day and give energy', () => {
  expect(() => anna.ask('C2S_FriendPresent', { id: [2] })).toThrow('code 1017');
  befriend();
  // The repeated id counts as one gift; otherwise Ben would have two waiting.
  anna.ask('C2S_FriendPresent', { id: [2, 2] });
  expect(() => anna.ask('C2S_FriendPresent', { id: [2] })).toThrow('code 1017');
  expect(of(anna, 'friends')[0]).toMatchObject({ present: false });
  expect(of(ben, 'friends')[0]).toMatchObject({ present: true, getpresent: true });
  const before = count(ben.player, item.energy);
  // An id of 0 collects from all friends at once.
  expect(ben.ask('C2S_GetFriendPresent', { id: 0 })).toMatchObject({ uid: [1] });
  expect(ben.heard[0]!.name).toBe('S2C_OpObject');
  expect(count(ben.player, item.energy)).toBe(before + 5);
  expect(ben.ask('C2S_GetFriendList', {})).toMatchObject({ get_present_num: 1 });
  expect(() => ben.ask('C2S_GetFriendPresent', { id: 0 })).toThrow('code 1014');
  // A minute into the next day the gifts start empty, so sending to Ben again isn't refused.
  anna.world.clock.set('2024-05-15T00:01');
  anna.ask('C2S_FriendPresent', { id: [2] });
});

test('ending a friendship removes waiting gifts', () => {
  befriend();
  anna.ask('C2S_FriendPresent', { id: [2] });
  anna.ask('C2S_DelFriend', { id: 2, tp: 1 });
  expect(() => ben.ask('C2S_GetFriendPresent', { id: 0 })).toThrow('code 1014');
  expect(ben.ask('C2S_GetFriendList', {})).toMatchObject({ get_present_num: 0 });
});

test('made-up players send requests, can be found, and accept when they are online', () => {
  const [asking] = ids(anna, 'requests');
  // A made-up friend's gift waits as soon as the friendship begins, without waiting for the next
  // day.
  anna.ask('C2S_ConfirmAddFriend', { id: asking, accept: true });
  expect(of(anna, 'friends')[0]).toMatchObject({ id: asking, getpresent: true });
  expect(anna.ask('C2S_GetFriendPresent', { id: 0 })).toMatchObject({ uid: [asking] });

  const { friends: [cat] = [] } = anna.ask('C2S_SearchFriend', { name: '老墙根' }) as {
    friends?: Plain<Friend>[];
  };
  expect(cat).toMatchObject({ name: '老墙根的猫', guild_name: expect.any(String) });
  anna.ask('C2S_AddFriend', { uids: [cat!.id!], tp: 1 });
  // Made-up players accept only while online, so the clock moves hour by hour, with a request at
  // each step to let time pass.
  for (let hour = 13; hour < 20; hour++) {
    anna.world.clock.set(`2024-05-14T${hour}:00`);
    anna.ask('C2S_KeepAlive', {});
  }
  expect(ids(anna, 'friends')).toContain(cat!.id);
  expect(() => anna.ask('C2S_AddFriend', { uids: [77], tp: 1 })).toThrow('code 1026');
});

test('each request adds recommendations, and starts again after the last', () => {
  const told = [of(anna, 'recommends').length];
  for (let i = 0; i < 4; i++) {
    anna.ask('C2S_RecommendFriend', { init: false });
    told.push(of(anna, 'recommends').length);
  }
  // There are 23 strangers: 10 at first, then 15 and 20, then a limit of 25 that yields only 23.
  // As 23 is below 25, the next request returns to 10.
  expect(told).toEqual([10, 15, 20, 23, 10]);
});

test('the lists also arrive if no strangers are left to recommend', () => {
  const strangers = neighbours(anna.player).map(({ id }) => id);
  anna.world.act(() => {
    // Leaves at most four strangers, fewer than the first ten, so the number recommended stays the
    // same with each request.
    relations.of(anna.player).blocked = strangers.slice(0, -4);
  });
  for (let i = 0; i < 2; i++) {
    anna.heard = [];
    anna.ask('C2S_RecommendFriend', { init: false });
    // With nothing changed, the only list is the one that the answer pushes itself; a second would
    // mean that it was sent twice.
    expect(anna.heard.filter(({ name }) => name === 'S2C_GetFriendList')).toHaveLength(1);
  }
});
