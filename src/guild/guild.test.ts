/*
 * Plays the guild screens from the outside, against a game server running in the same process.
 * Before each test a level 30 player with diamonds opens the guild screen from the base, and
 * `found` gives him a guild of his own where a test needs one. Tests then tap and type through
 * `press` and `write`, read the result from visible texts, recorded toasts and the requests in
 * `game.sent`, and change `GangManager` directly for states that are slow to reach by play.
 * `game.refusing` and `game.losesReplies` decide how the server's answers go wrong.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { diamonds } from '../../content/tables/ids.ts';
import { guildOf } from '../../server/features/guild/guilds.ts';
import { ask } from '../../server/pasts/ask.ts';
import { decode, encode } from '../../server/wire/bodies.ts';
import { HomeGame, POPPED } from '../../test/game/home-game.ts';
import { C2S_LeaderImpeachment } from '../codec/index.ts';
import { GangPosition, GuildText } from '../core/enums/social.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { DAY } from '../core/time/calendar.ts';
import { GangManager } from '../data/guild/gang-manager.ts';
import { EditBox } from '../engine/controls/edit-box.ts';
import type { Node } from '../engine/node/node.ts';
import { pass, tap, until } from '../engine/testing.ts';
import { TextLook } from '../engine/text/text-look.ts';
import { APP, report, resourceManager } from '../ui/index.ts';

/**
 * Put into `game.refusing` to have the server turn a request down.
 */
const BUSY = 1005;

const guilds = GangManager.getInstance();
let game: HomeGame;
let toast: MockInstance;

/**
 * Takes only nodes that are visible along with all their parents, so pressing a hidden button
 * fails here, with its name, and not at a later expectation.
 */
const find = (view: string, name: string): Node => {
  const root = APP.GUI.Search(view, '')!;
  const found = [...root.descendants()].find((node) => node.name === name && node.activeInHierarchy);
  if (!found) throw new Error(`${view} shows no ${name}`);
  return found;
};
/**
 * Waits after the tap, so that a view it opens or closes has settled before the next `find`.
 */
const press = async (view: string, name: string) => {
  await tap(find(view, name));
  await pass(POPPED);
};
const write = (view: string, name: string, text: string) => {
  find(view, name).getComponent(EditBox)!.text = text;
};
/**
 * Visible texts in the order of the tree. Empty ones are dropped, as `'' || []` flattens to
 * nothing.
 */
const texts = (node: Node) =>
  [...node.descendants()].flatMap(
    (each) => (each.activeInHierarchy && each.getComponent(TextLook)?.text) || [],
  );
/**
 * Finds a node by its exact text, for rows that have no name of their own. Without a match it
 * gives undefined despite the type, and the caller fails on using it.
 */
const textNode = (text: string, view = 'UICreateOrJoin') =>
  [...APP.GUI.Search(view, '')!.descendants()].find(
    (node) => node.activeInHierarchy && node.getComponent(TextLook)?.text === text,
  )!;
/**
 * Counts requests since the start of the test, or since the test last emptied `game.sent`.
 */
const asked = (name: string) => game.sent.filter((request) => request.name === name).length;
const isOpen = (view: string) => Boolean(APP.GUI.Search(view, ''));
const said = () => toast.mock.calls.map(([text]) => text);
/**
 * Answers yes to later questions at once, without showing a dialog. Call it before the press that
 * asks.
 */
const confirmAll = () =>
  vi.spyOn(APP.DIALOG, 'ShowMsg').mockImplementation((_, __, onEnsure) => onEnsure?.());

/** Opens the guild from the base, as players do. */
async function visit(): Promise<void> {
  await until(resourceManager.resPrefabHome.load());
  APP.BIZ.Active('BIZBases');
  await pass(POPPED);
  await press('UIBases', 'btnGuild');
}

async function found(): Promise<void> {
  await press('UICreateOrJoin', 'create_btn');
  write('UIGangCreate', 'name_edit', '晨光');
  write('UIGangCreate', 'xuanyan_edit', '来吧');
  await press('UIGangCreate', 'get_btn');
  await pass(1);
}

// The toast is replaced before the first screen opens, so `said` knows every message of the test,
// and none is really shown.
beforeEach(async () => {
  game = await HomeGame.start({ level: 30 });
  toast = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(async () => {});
  game.give(diamonds(400));
  await visit();
});
// Without this, the answers of `confirmAll` would carry over into later tests.
afterEach(() => {
  vi.restoreAllMocks();
});

it('founds a guild, edits its texts, and leaves it', async () => {
  await found();
  expect([isOpen('UICreateOrJoin'), isOpen('UIGangCreate')]).toEqual([false, false]);
  expect(texts(find('UIGang', 'bottom'))).toEqual(['晨光', 'Lv.1', '5/20']);
  await press('UIGang', 'gang_center');
  await press('UIGangMain', 'mgr_btn');
  await press('UIGangManage', 'btnClose');
  // Closing the dialog is what saves, so closing it unedited must send neither request.
  expect([asked('C2S_SetGuildMessage'), asked('C2S_SetGuildAutoCheck')]).toEqual([0, 0]);
  await press('UIGangMain', 'mgr_btn');
  // The unclosed tag must come out as typed, and neither format the text nor vanish.
  write('UIGangManage', 'gonggao_edit', '<b>今晚');
  await press('UIGangManage', 'btnClose');
  expect(texts(find('UIGangMain', 'news'))).toContain('<b>今晚');
  confirmAll();
  await press('UIGangMain', 'mgr_btn');
  await press('UIGangManage', 'leave_btn');
  expect([isOpen('UIGangMain'), isOpen('UIGang'), isOpen('UIBases')]).toEqual([false, false, true]);
});

// `applyTo` marks the guild only in the reply's callback. The refused attempt therefore leaves the
// button as it was, and the second attempt goes through. The list behind the dialog must show the
// mark as well.
it('confirms an application only after the reply, and allows another one after a refusal', async () => {
  game.refusing.set('C2S_GuildApplication', BUSY);
  await tap(textNode('长夜守望'));
  await pass(POPPED);
  await press('UIGangInfo', 'join_btn');
  expect(said()).not.toContain('申请成功');
  expect(texts(find('UIGangInfo', 'join_btn'))).toEqual(['申请']);
  game.refusing.clear();
  await press('UIGangInfo', 'join_btn');
  expect(said()).toContain('申请成功');
  expect(texts(find('UIGangInfo', 'join_btn'))).toEqual(['已申请']);
  await press('UIGangInfo', 'btnClose');
  expect(texts(APP.GUI.Search('UICreateOrJoin', '')!)).toContain('已申请');
});

it.each([
  ['says so with 0', { auto_check_app: 0 }],
  ['leaves it out', {}],
])('joins quickly where nobody decides, whether the server %s', async (_, told) => {
  // Picks one guild whose officers check applications, and one that admits at once.
  const [checks, open] = [true, false].map((isChecked) =>
    guilds.getjoinUIGangList().find(({ auto_check_app }) => Boolean(auto_check_app) === isChecked),
  );
  // Admits at once but has no room: 99 members are above its limit.
  const full = { ...open, id: 1, member_num: 99 };
  guilds.setjoinUIGangList([checks!, full]);
  await press('UICreateOrJoin', 'join_btn');
  // One guild checks and the other is full, so nothing may be sent.
  expect([asked('C2S_GuildApplication'), said().at(-1)]).toEqual([0, '没有符合要求的公会哦!']);
  // `told` is spread last. It either sets the field to 0 or leaves it undefined, and `joinsAtOnce`
  // must take both as admitting at once.
  guilds.setjoinUIGangList([checks!, full, { ...open, auto_check_app: undefined, ...told }]);
  await press('UICreateOrJoin', 'join_btn');
  await pass(1);
  expect([isOpen('UICreateOrJoin'), guilds.getMyGuildVo()?.name]).toEqual([false, open!.name]);
  expect(isOpen('UIGang')).toBe(true);
});

// The empty reply is sent by hand, without the news that would make the player a member. The
// screen stays open, and the second press must not send another request.
it('joins once, though the reply comes before the news of having joined', async () => {
  game.refusing.set('C2S_GuildApplication', 0);
  await press('UICreateOrJoin', 'join_btn');
  game.send('S2C_GuildApplication', encode('S2C_GuildApplication', {}));
  await pass(0.5);
  await press('UICreateOrJoin', 'join_btn');
  expect(asked('C2S_GuildApplication')).toBe(1);
});

const { huiZhang, fuHuiZhang, chengYuan } = GangPosition;

// Columns: who looks, his position, the member's position, the days that member has been offline,
// the number of vice leaders, and the buttons expected. The rows with 2.9 and 3 days enclose the
// absence after which a leader can be impeached.
it.each([
  ['leader', huiZhang, fuHuiZhang, 0, 1, ['玩家信息', '转让会长', '罢免', '踢出公会']],
  ['leader', huiZhang, chengYuan, 0, 1, ['玩家信息', '转让会长', '任命副会长', '踢出公会']],
  ['leader without a free post', huiZhang, chengYuan, 0, 2, ['玩家信息', '转让会长', '踢出公会']],
  ['vice leader', fuHuiZhang, chengYuan, 0, 1, ['玩家信息', '踢出公会']],
  ['member', chengYuan, chengYuan, 9, 0, ['玩家信息']],
  ['member', chengYuan, huiZhang, 2.9, 0, ['玩家信息']],
  ['member', chengYuan, huiZhang, 3, 0, ['玩家信息', '弹劾']],
  ['newcomer', chengYuan, huiZhang, 3, 0, ['玩家信息']],
])('offers a %s (%i) what he may do about a member (%i)', async (who, own, position, days, vices, tools) => {
  await found();
  await press('UIGang', 'gang_center');
  const [member, ...others] = guilds.getMyGuildMember().filter(({ uid }) => uid !== APP.DATA.Role.id);
  // With 0 days `offline` stays 0, which `isLongGone` takes as not being away.
  const offline = days && APP.TIME.Now() - days * DAY;
  // The member himself may be one of the vice leaders. With 1 wanted and him holding the post, 0
  // others are promoted; with 2 wanted and him an ordinary member, 2 are.
  const left = vices - Number(position === fuHuiZhang);
  for (const other of others.slice(0, left)) other.position = fuHuiZhang;
  Object.assign(member!, { position, offline });
  guilds.setSelfMember({ uid: APP.DATA.Role.id, position: own });
  // The player has just founded the guild
  if (who !== 'newcomer') guilds.getUserGuildInfo().JoinTime = 0;
  await tap(textNode(member!.name, 'UIGangMain').parent!.find('head/UIRoleHead')!);
  await pass(0);
  expect(texts(find('UIGangMain', 'tools'))).toEqual(tools);
});

it('unlocks the tabs after a refused log, and shows a refused impeachment', async () => {
  await found();
  await press('UIGang', 'gang_center');
  // The log is refused while its tab is opening. The next tab must still open and list the other
  // guilds.
  game.refusing.set('C2S_GetGuildLog', BUSY).set('C2S_LeaderImpeachment', BUSY);
  await press('UIGangMain', 'tap1');
  await press('UIGangMain', 'tap2');
  expect(texts(find('UIGangMain', 'all_gang_root'))).toContain('长夜守望');
  // Counted first, because the refused log may have left a message too.
  const before = said().length;
  // Sent directly, since the founder is the leader and is offered no button for it.
  report(C2S_LeaderImpeachment, {});
  await pass(0.1);
  expect(said()).toHaveLength(before + 1);
});

it.each([
  ['closes after an expulsion', true],
  ['stays open otherwise, and shows the new texts', false],
])('the hall, after a lost connection: %s', async (_, isExpelled) => {
  await found();
  await press('UIGang', 'gang_center');
  const { player } = game;
  const other = guildOf(player)!.members.find(({ id }) => id !== player.id)!.id;
  // The server carries out what follows, but the client hears nothing of it and has to catch up
  // after reconnecting.
  game.losesReplies = true;
  ask(player, 'C2S_SetGuildMessage', { content: '守夜', type: GuildText.Announcement });
  // Must come before the expulsion: only as the new leader does the other member stand above the
  // player and may expel him.
  ask(player, 'C2S_GuildTransfer', { uid: other });
  if (isExpelled) ask(player.world.player(other), 'C2S_GuildKick', { uid: player.id });
  game.loseLink();
  // Replies have to work again before connecting, or the client could not fetch the new state.
  game.losesReplies = false;
  game.connect();
  await pass(POPPED);
  expect([isOpen('UIGang'), isOpen('UIGangMain')]).toEqual([!isExpelled, !isExpelled]);
  if (!isExpelled) expect(texts(APP.GUI.Search('UIGangMain', '')!)).toContain('守夜');
});

it('saves the texts that a vice leader has edited', async () => {
  await found();
  await press('UIGang', 'gang_center');
  // Changes the position on the client only; for the server he is still the leader.
  guilds.setSelfMember({ uid: APP.DATA.Role.id, position: fuHuiZhang });
  await press('UIGangMain', 'mgr_btn');
  write('UIGangManage', 'xuanyan_edit', '都来');
  await press('UIGangManage', 'btnClose');
  expect(guilds.getMyGuildVo()!.declaration).toBe('都来');

  // Another officer changes the texts while this one looks at them.
  await press('UIGangMain', 'mgr_btn');
  // The dialog still holds the old texts, which now differ from the guild's. As nothing was edited
  // in it, closing must not write them back over the other officer's.
  guilds.refushGuildVoData({ declaration: '先来后到', announcement: '八点集合', auto_check_app: 1 });
  // Forgets the save above, so that only this closing is counted.
  game.sent.length = 0;
  await press('UIGangManage', 'btnClose');
  expect([asked('C2S_SetGuildMessage'), asked('C2S_SetGuildAutoCheck')]).toEqual([0, 0]);
});

it('accepts as many applicants as there is room for', async () => {
  await found();
  guilds.setSelfMember({ uid: APP.DATA.Role.id, position: fuHuiZhang });
  EventManager.TriggerListener(EventType.UPDATEOWNGANGMEMBER);
  await press('UIGang', 'btnApplication');
  // 18 of 20 places are taken, so 2 of the 5 applicants fit: the first two are accepted, and 3, 4
  // and 5 stay on the list.
  guilds.refushGuildVoData({ member_num: 18 });
  guilds.setApplyListInfo([1, 2, 3, 4, 5].map((uid) => ({ uid })));
  await press('UIGangApplication', 'btnAgreeAll');
  const { name, body } = game.sent.at(-1)!;
  expect(decode(name, body)).toMatchObject({ application_ids: [1, 2], op: 1 });
  expect(guilds.getApplyListInfo().map(({ uid }) => uid)).toEqual([3, 4, 5]);
  guilds.refushGuildVoData({ member_num: 20 });
  await press('UIGangApplication', 'btnAgreeAll');
  // The count is still 1: a full guild gets the message instead of a second request.
  expect([asked('C2S_GuildCheckApplication'), said().at(-1)]).toEqual([1, '公会人数已达上限']);
});
