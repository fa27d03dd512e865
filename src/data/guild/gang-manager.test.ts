/*
 * Checks how the guild manager reacts to server messages, which are passed in through `deliver`,
 * and to direct calls. Events and toasts go into one shared list, so a single comparison covers
 * both what happened and in which order. The manager is one instance for the whole run, so it is
 * cleared before each test and the player gets a fixed id.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { startGame } from '../../start/testing.ts';
import { deliver } from '../testing.ts';
import { GangManager } from './gang-manager.ts';

const OWN_ID = 7;
const EVENTS = [
  EventType.OnJoinGuild,
  EventType.OnQuitGuild,
  EventType.UITASK_BEQUITGANG,
  EventType.UPDATEOWNGANGINFO,
  EventType.UPDATEOWNGANGMEMBER,
  EventType.GUILDAPPLICATION,
  EventType.DEALGANGAPPLYLIST,
  EventType.OnNeedCheckRedPoint,
];

const guild = GangManager.getInstance();
/** Events and toasts in the order of their appearance. */
let seen: string[];

beforeAll(async () => {
  await startGame();
  // The first argument of an event is appended to its name, so an event with the argument 1 ends
  // in "1". The listeners read `seen` anew at each event, which allows each test to start with a
  // new array.
  for (const event of EVENTS) EventManager.AddListener(event, ([value = '']) => seen.push(event + value));
});
beforeEach(() => {
  guild.clear();
  APP.DATA.Role.id = OWN_ID;
  // Emptied after `clear`, so that nothing from the preparation is counted.
  seen = [];
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(async (text) => void seen.push(text));
});

const members = () => guild.getMyGuildMember().map(({ uid }) => uid);
const fetchMembers = (...ids: number[]) =>
  deliver('S2C_GetGuildMember', { ret: 1, members: ids.map((uid) => ({ uid })) });

test('joining a guild triggers one event and clears the data of the old guild', () => {
  fetchMembers(1, 2);
  guild.refushGuildVoData({ id: 3, name: 'a', level: 1 });
  deliver('S2C_GetUserGuildInfo', { joined: true });
  // Being told of the membership again triggers no second `OnJoinGuild`. The position comes from
  // the user's guild info here, because no own member entry has been set.
  deliver('S2C_GetUserGuildInfo', { joined: true, guild_info: { position: 7, has_applicaiton: true } });
  expect(seen).toEqual([EventType.OnJoinGuild, EventType.UPDATEOWNGANGINFO]);
  expect([guild.isJoinGang, guild.myGuildPos, guild.applicationRed]).toEqual([true, 7, true]);
  expect([guild.getMyGuildVo(), members()]).toEqual([null, []]);
});

test('after the player’s own removal, further removals are ignored', () => {
  fetchMembers(1, OWN_ID, 2);
  // The ids are handled in order: 1 leaves the list, then the player's own id ends the membership.
  // The rest is skipped, so 7 and 2 remain in the list.
  deliver('S2C_SimpleGuildChangedNotify', { member: { delete: [1, OWN_ID, 2] } });
  expect(seen).toEqual(['您已被踢出公会!', EventType.UITASK_BEQUITGANG, EventType.UPDATEOWNGANGMEMBER]);
  expect([guild.isJoinGang, members()]).toEqual([false, [OWN_ID, 2]]);
});

test('changes of members apply after the list has loaded; before, only to the own entry', () => {
  const insert = [{ uid: OWN_ID }, { uid: 3, position: 2 }];
  // No list has been loaded, so member 3 is dropped, while the own entry still marks the player as
  // a guild member. No number of members is stored either, which leaves the guild null.
  deliver('S2C_SimpleGuildChangedNotify', { member: { insert } });
  expect([guild.isJoinGang, members(), guild.getMyGuildVo()]).toEqual([true, [], null]);
  fetchMembers(1);
  guild.setSelfMember({ uid: OWN_ID, position: 7 });
  const update = [{ uid: OWN_ID, position: 2 }, { uid: 99 }];
  // Members 7 and 3 are added, 7 is raised to position 2, the unknown 99 is ignored and 1 is
  // removed. That leaves two members, both of them vice leaders.
  deliver('S2C_SimpleGuildChangedNotify', { member: { insert, update, delete: [1] } });
  expect(members()).toEqual([OWN_ID, 3]);
  expect([guild.myGuildPos, guild._colLeaderNum, guild.getMyGuildVo()!.member_num]).toEqual([2, 2, 2]);
});

test('answering the last application turns the red point off', () => {
  guild.refushGuildVoData({ has_application: 1 });
  deliver('S2C_GetGuildApplication', { ret: 1, applications: [{ uid: 1 }, { uid: 2 }] });
  // Drops the event that lighting the red point has just triggered.
  seen = [];
  // Application 2 is still open, so the red point stays on.
  deliver('S2C_GuildCheckApplication', { ret: 1, application_ids: [1], userName: ['安娜'] });
  expect([seen, guild.applicationRed]).toEqual([['安娜加入公会', EventType.DEALGANGAPPLYLIST], true]);
  seen = [];
  // Now the list is empty. The red point event comes first and only once, although the manager
  // turns the point off in two places.
  deliver('S2C_GuildCheckApplication', { ret: 1, application_ids: [2] });
  expect(seen).toEqual([EventType.OnNeedCheckRedPoint, EventType.DEALGANGAPPLYLIST]);
  expect([guild.applicationRed, guild.getApplyListInfo()]).toEqual([false, []]);
  // A refusal still triggers the event, this time with the argument 1.
  deliver('S2C_GuildCheckApplication', { ret: 2 });
  expect(seen.at(-1)).toBe(`${EventType.DEALGANGAPPLYLIST}1`);
});

test('the guild’s record follows changes, and its level limits the members', () => {
  guild.refushGuildVoData({ name: 'a', level: 2 });
  deliver('S2C_SetGuildMessage', { ret: 1, type: 3, content: 'b' });
  deliver('S2C_SetGuildMessage', { ret: 1, type: 1, content: '' });
  // Has no `ret` of 1, so the name stays "b".
  deliver('S2C_SetGuildMessage', { type: 3, content: 'c' });
  // A change contains only some fields. The name and level from before must survive it.
  deliver('S2C_SimpleGuildChangedNotify', { guild: { update: [{ fund: 0, limit_lv: 5 }] } });
  expect(guild.getMyGuildVo()).toMatchObject({ name: 'b', level: 2, limit_lv: 5, member_limit: 22 });
  deliver('S2C_SimpleGuildChangedNotify', { guild: { delete: [1] } });
  expect([guild.getMyGuildVo(), seen.at(-1)]).toEqual([null, '公会已解散！']);
});

test('an application marks the guild in the list of guilds to join', () => {
  guild.setjoinUIGangList([{ id: 1 }, { id: 2 }]);
  guild.setChaXunGangList([{ id: 3 }]);
  deliver('S2C_GuildApplication', { ret: 1, guild_id: 2 });
  // Guild 3 is only in the search results, which are not marked. The event is triggered all the
  // same.
  deliver('S2C_GuildApplication', { ret: 1, guild_id: 3 });
  expect(guild.getjoinUIGangList().map(({ has_application }) => has_application)).toEqual([undefined, 1]);
  expect(guild.getcxUIGangList()[0]!.has_application).toBeUndefined();
  expect(seen).toEqual([EventType.GUILDAPPLICATION, EventType.GUILDAPPLICATION]);
});

test.each([
  [-10, true, []],
  [59, false, ['59秒后才能申请加入公会!']],
  [3599, false, ['59分钟后才能申请加入公会!']],
  [7300, false, ['2小时后才能申请加入公会!']],
])('%i seconds before applying is possible again: %j', (wait, mayApply, toasts) => {
  const user = guild.getUserGuildInfo();
  // Without a connection, applying is refused silently. The mock answers once, so the second check
  // below gets past this point.
  vi.spyOn(GameSocket.Ins, 'getSocket').mockReturnValueOnce(null);
  expect([user.isCanApplayJoinGang(), seen]).toEqual([false, []]);
  vi.spyOn(APP.TIME, 'Now').mockReturnValue(1000);
  // The wait is rounded down to the largest whole unit: 3599 seconds are shown as 59 minutes and
  // 7300 seconds as 2 hours.
  user.refushData({ next_join: 1000 + wait });
  expect([user.isCanApplayJoinGang(), seen]).toEqual([mayApply, toasts]);
});

test('daily guild data add up and are reset the next day', () => {
  const user = guild.getUserGuildInfo();
  expect([user.donate_num, user.free_donate_num]).toEqual([0, 0]);
  user.free_donate_num = 1;
  // Marks reward 1 as taken locally. The rewards 3 and 5 from the next message join it instead of
  // replacing it.
  user.getBossReward(1);
  deliver('S2C_GetUserGuildInfo', { guild_info: { stren: 3, bossrd: [{ k: 3 }, { k: 5 }] } });
  // Fields that are absent keep their values, so `stren` stays 3.
  deliver('S2C_GetUserGuildInfo', { guild_info: { position: 0 } });
  expect([...user.bossrd]).toEqual([1, 3, 5]);
  expect([user.stren, user.free_donate_num]).toEqual([3, 1]);
  // One day later, the next message empties the rewards even though it doesn't mention them.
  vi.spyOn(APP.TIME, 'Now').mockReturnValue(APP.TIME.Now() + 86_400);
  deliver('S2C_GetUserGuildInfo', { guild_info: { total_hurt: 0 } });
  expect(user.bossrd.size).toBe(0);

  // The boss record is created when first asked for and starts with zeros.
  expect(guild.getGuildBossInfo()).toMatchObject({ totalHurt: 0, stren: 0, nxtRstTm: 0 });
  deliver('S2C_GetGuildBossInfo', { totalHurt: 9 });
  expect(guild.getGuildBossInfo()).toMatchObject({ totalHurt: 9, stren: 0 });
});

test('members can bargain once and buy once', () => {
  const record = (uid: number, state?: number) => ({ uid, ...(state !== undefined && { state }) });
  const answers = () => [guild.getSelfBargained(), guild.getSelfGroupPurchased()];
  expect(answers()).toEqual([false, false]);
  deliver('S2C_GetTeamBuyInfo', { teamBuy: { itemId: 2, price: 500 }, rd: [record(1)] });
  expect(answers()).toEqual([false, false]);
  // A record of the player without a state means bargained, but not bought.
  deliver('S2C_UpdateTeamBuyInfo', { teamBuy: { price: 480 }, rd: [record(OWN_ID)] });
  expect(answers()).toEqual([true, false]);
  // Both members are already known, so their records are updated and the counter stays at 2. The
  // price of 480 stays too, as this message has none.
  deliver('S2C_UpdateTeamBuyInfo', { rd: [record(OWN_ID, 1), record(1)] });
  expect(answers()).toEqual([true, true]);
  const deal = guild.getGuildBuyInfo()!;
  expect([deal.itemId, deal.price, deal.counter, deal.records.map(({ uid }) => uid)]).toEqual([
    2,
    480,
    2,
    [1, OWN_ID],
  ]);
  guild.clear();
  expect(answers()).toEqual([false, false]);
});

test.each([
  // position, actions that it allows
  [0, []],
  [1, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]],
  [2, [1, 2, 3, 4, 5, 6, 7, 8, 12]],
  [3, [1, 3, 4]],
  [6, [1]],
  [7, []],
])('position %i allows the actions %j', (position, allowed) => {
  // For 0 no own entry is set, which tests the fallback to the user's guild info.
  if (position) guild.setSelfMember({ position });
  // Runs from 0 to 13, one beyond the valid actions on either side.
  const actions = Array.from({ length: 14 }, (_, action) => action);
  expect(actions.filter((action) => guild.checkOwnAbility(action))).toEqual(allowed);
});
