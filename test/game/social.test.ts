/*
 * Checks friends, chat, mail, arena, rankings and guilds from the client's side, against a
 * HomeGame started for each test. Requests go out through the client's managers or through
 * `game.ask`, and the results are read from the managers once the replies have arrived. Toasts and
 * the names of pop-ups are collected in `toasts` and `opened` instead of being shown. The chat and
 * guild managers are single instances shared by all tests, so they have to be cleared before each
 * start.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { diamonds } from '../../content/tables/ids.ts';
import { gain } from '../../server/features/goods.ts';
import { progressOf } from '../../server/features/stages.ts';
import { users } from '../../server/features/user.ts';
import { handleRequest } from '../../server/game/answers.ts';
import { encode } from '../../server/wire/bodies.ts';
import { encodeID } from '../../src/codec/index.ts';
import { APP } from '../../src/core/app.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { GuildQuery, NotifyType, RankType } from '../../src/core/enums/social.ts';
import { EventManager } from '../../src/core/events/event-manager.ts';
import { EventType } from '../../src/core/events/event-type.ts';
import { GangManager } from '../../src/data/guild/gang-manager.ts';
import { ChatManager } from '../../src/data/social/chat-manager.ts';
import { RankVo } from '../../src/data/social/rank-vo.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { HomeGame } from './home-game.ts';

const chat = ChatManager.getInstance();
const guild = GangManager.getInstance();
const { BenFu } = NotifyType;

let game: HomeGame;
let toasts: string[];
let opened: string[];

beforeEach(async () => {
  // Comes before the start, so that the previous test's data is gone but whatever the start loads
  // is kept.
  chat.clear();
  guild.clear();
  game = await HomeGame.start();
  toasts = [];
  opened = [];
  vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(async (text) => void toasts.push(text));
  vi.spyOn(APP.BIZ, 'Additive').mockImplementation((name) => {
    opened.push(name);
    return null;
  });
  // Changes the server's records directly, so no test has to earn the level or the diamonds first.
  game.world.act(() => {
    Object.assign(users.of(game.player), { level: 40 });
    gain(game.player, [diamonds(1000)]);
  });
});
afterEach(() => vi.restoreAllMocks());

test('an accepted friend request shows in the next friends list', async () => {
  const { Friends } = APP.DATA;
  // The test doesn't cause this request: it waits until one comes from the game's world.
  await game.until(() => Friends.HaveReqFriend(), 100);
  const [asking] = Friends.getRequestFriends();
  const refresh = vi.fn();
  EventManager.AddListener(EventType.UPDATE_FRIEND_VIEW, refresh);
  await game.ask('C2S_ConfirmAddFriend', { id: asking!.id, accept: true });
  await game.until(() => Friends.getMyFriendById(asking!.id), 100);
  // The listener would otherwise outlive this test, because the event manager isn't reset between
  // tests.
  EventManager.RemoveListener(EventType.UPDATE_FRIEND_VIEW, refresh);
  expect([toasts, Friends.HavePresent(), refresh.mock.calls.length]).toEqual([['好友添加成功'], true, 1]);
});

test('the chat loads its history, and receives new messages', async () => {
  const open = vi.fn();
  // True means that the history isn't loaded yet; the callback runs when it is.
  expect(chat.ckIsFirstSend(open)).toBe(true);
  await game.until(() => open.mock.calls.length, 100);
  const before = chat.getChatInfosByModuleType(BenFu)!.length;
  expect(before).toBeGreaterThan(0);
  chat.C2S_SendChatMsg(BenFu, '早');
  const other = game.world.player(2);
  // Hands the message straight to the server as the second player's request. The client under test
  // has no part in sending it and can only learn of it from the server.
  handleRequest(other, 'C2S_SendChatMsg', encode('C2S_SendChatMsg', { channel: BenFu, content: '你好' }));
  await game.until(() => chat.getChatInfosByModuleType(BenFu)!.length === before + 2, 100);
  const newest = chat.getChatInfosByModuleType(BenFu)!.slice(-2);
  // The two messages may arrive in either order, so the pairs are sorted. They compare as text,
  // which puts type 1, the other player's message, before type 2, the player's own.
  expect(newest.map(({ type, chat }) => [type, chat!.content]).sort()).toEqual([
    [1, '你好'],
    [2, '早'],
  ]);
  expect(chat.chatWorldRed).toBe(true);

  game.refusing.set('C2S_SendChatMsg', 1004);
  chat.C2S_SendChatMsg(BenFu, '早');
  // No toast has appeared in this test before, so the first one comes from the refusal.
  await game.until(() => toasts.length, 100);
});

test('opening the mailbox marks mails as read, and all can be claimed together', async () => {
  const { MailCenter } = APP.DATA;
  // After the sign-in the client knows that there is new mail, but the list stays empty until
  // C2S_GetMail is answered.
  expect([MailCenter._isNewEmail, MailCenter.GetMailList().length]).toEqual([true, 0]);
  await game.ask('C2S_GetMail', {});
  expect(opened).toContain('BIZMail');
  expect(MailCenter.GetMailList()[0]!.getTitle()).toBe('欢迎来到城墙');
  MailCenter.GetAllMailAnnex();
  await game.until(() => opened.includes('BIZGetItemNew'), 100);
  // Reads the rewards from the latest pop-up, so no other one may open after BIZGetItemNew.
  const [, rewards] = vi.mocked(APP.BIZ.Additive).mock.lastCall!;
  expect([MailCenter._isNewEmail, rewards]).toEqual([
    false,
    [expect.objectContaining({ num: 100 }), expect.objectContaining({ num: 1000 })],
  ]);
  // Claimed mails count as read, so this empties the whole list.
  MailCenter.DeteleAllReadedMail();
  await game.until(() => MailCenter.GetMailList().length === 0, 100);
});

test('the arena is loaded at the sign-in, and updated by each reply', async () => {
  const { Arena } = APP.DATA;
  expect([Arena.Info!.rankId, Arena.CanChallenge(), Arena.GetIsMonsterUnlocked(201010)]).toEqual([
    0,
    true,
    true,
  ]);
  const refreshed = vi.fn();
  EventManager.AddListener(EventType.OnArenaMatchListRefresh, refreshed);
  const listed = vi.fn();
  Arena.GetMatchList(listed);
  await game.until(() => listed.mock.calls.length, 100);
  EventManager.RemoveListener(EventType.OnArenaMatchListRefresh, refreshed);
  // The event wraps its data in an array: the first element of its first argument equals what the
  // callback receives.
  expect(refreshed.mock.lastCall![0][0]).toEqual(listed.mock.lastCall![0]);

  // The callback runs before the ranking is cached. Code that needs `CachedRankData` has to wait
  // until after the callback, as the next check does.
  const ranked = vi.fn((..._: unknown[]) => expect(Arena.CachedRankData).toBeNull());
  Arena.GetArenaRank(ranked);
  await game.until(() => ranked.mock.calls.length, 100);
  expect(RankVo.CreateByArenaData(Arena.CachedRankData!, Arena.Self!)).toMatchObject({
    RankId: RankType.Arena,
    SelfRank: 0,
    Ranks: expect.arrayContaining([expect.objectContaining({ Rank: 1, Name: '城头看日落', RankValue: '' })]),
  });

  const saved = vi.fn();
  Arena.SetTeam([{ k: 4, v: 11 }], saved);
  await game.until(() => saved.mock.calls.length, 100);
  // `k` counts places from 1 and the formation's array from 0, so place 4 is found at index 3.
  expect([Arena.GetFormationData()[3]!.monster, Arena.GetCanChangeFormation()]).toEqual([11, false]);
  Arena.SetTeam([{ k: 4, v: 20 }], saved);
  await game.until(() => toasts.length, 100);
  // The second team is refused with a toast. Its callback doesn't run, so the count stays at 1,
  // and monster 11 keeps its place instead of 20.
  expect([saved.mock.calls.length, Arena.GetFormationData()[3]!.monster]).toEqual([1, 11]);
});

test("rankings show the player's rank and the other players", async () => {
  game.world.act(() => {
    progressOf(game.player, BattleType.Main)!.stage_id = 1020;
  });
  const reply = await game.ask('C2S_GetEleRank', { rank_id: RankType.Main });
  const ranking = RankVo.Create(reply);
  // The ranking's value is text, and it isn't the stored stage: a record at stage 1020 gives
  // '1010'.
  expect(ranking).toMatchObject({ RankId: RankType.Main, SelfRank: 25, SelfRankValue: '1010' });
  expect(ranking.Ranks[0]).toMatchObject({ Rank: 1, Name: '城头看日落', WeaponSkinId: 4000000 });
});

test('a player can join a guild, take part in it and leave', async () => {
  const events: string[] = [];
  const all = [EventType.GUILDAPPLICATION, EventType.OnJoinGuild, EventType.OnQuitGuild];
  for (const event of all) EventManager.AddListener(event, () => events.push(event));
  guild.C2S_QuieryGuild(GuildQuery.List);
  await game.until(() => guild.getjoinUIGangList().length, 100);
  // Picks a guild without `auto_check_app`, which admits the applicant at once; one that checks
  // applications wouldn't make him a member here.
  const open = guild.getjoinUIGangList().find(({ auto_check_app }) => !auto_check_app)!;
  guild.send_GuildApplication(open.id!);
  await game.until(() => events.includes(EventType.GUILDAPPLICATION), 100);
  // Joining is announced before the application's own event, so listeners of GUILDAPPLICATION
  // already find the player in the guild.
  expect([guild.isJoinGang, events[0]]).toEqual([true, EventType.OnJoinGuild]);
  expect(toasts).toEqual(['您已加入公会!']);

  await game.ask('C2S_GetGuildMember', {});
  const { getMyGuildMember } = guild;
  // The method was taken off its object, so `call` has to supply `this`.
  expect(getMyGuildMember.call(guild).map(({ uid }) => uid)).toContain(game.player.id);
  await game.ask('C2S_CutTeamBuyPrice', {});
  expect(guild.getSelfBargained()).toBe(true);
  await game.ask('C2S_GuildBossBuyBuff', {});
  expect(guild.getGuildBossInfo().stren).toBe(1);

  // Forgets the toast about joining, which would end the wait below before the refusal arrives.
  toasts = [];
  // A request without a callback: the client must show its refusal all the same.
  GameSocket.Ins.send(encodeID.C2S_LeaderImpeachment);
  await game.until(() => toasts.length, 100);
  await game.ask('C2S_GuildLeave', {});
  expect([guild.isJoinGang, events.at(-1)]).toEqual([false, EventType.OnQuitGuild]);
  expect([guild.getMyGuildVo(), guild.myGuildPos]).toEqual([null, 0]);
});

test('another account sees no guild, mails or chats of the previous one', async () => {
  // These steps fill each store with something of the first account, so that there is something to
  // lose.
  await game.ask('C2S_CreateGuild', { guild_name: '晨光', declaration: '来吧', isCheck: true });
  await game.ask('C2S_CutTeamBuyPrice', {});
  await game.ask('C2S_GetMail', {});
  chat.C2S_SendChatMsg(NotifyType.World, '早');
  await game.until(() => chat.getChatInfosByModuleType(NotifyType.World), 100);
  // Put into the cache by hand, without a request. Only the number of keys is checked later, so an
  // empty object is enough.
  APP.DATA.Rank.Dic[RankType.WorldBoss] = {};
  // Without this check, the test would also pass if the guild had never been created.
  expect([guild.isJoinGang, guild.getSelfBargained()]).toEqual([true, true]);

  // Signs in within the same running client. Nothing here calls `clear`, so the sign-in itself has
  // to drop the old data.
  await game.signIn(game.world.player(2));
  const left = [
    guild.isJoinGang,
    guild.getGuildBuyInfo()?.counter,
    APP.DATA.MailCenter.GetMailList().length,
    chat.getChatInfosByModuleType(NotifyType.World),
    Object.keys(APP.DATA.Rank.Dic).length,
    chat.ckIsFirstSend(() => {}),
  ];
  // The counter must be 0 rather than undefined, so the new account has its own purchase record.
  // The final true means that the chat history will be loaded again for this account.
  expect(left).toEqual([false, 0, 0, undefined, 0, true]);
});
