/*
 * Delivers server messages to the chat and checks the lists, red points, texts and toasts that
 * result. The tests share one ChatManager, so its state, the player's id and the friend data are
 * reset before each of them. `say` delivers a single live entry, and `texts` reads back what a
 * channel holds, with undefined for a notice.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ChatMsg, NoticeKvPair, Plain } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { NotifyType } from '../../core/enums/social.ts';
import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { startGame } from '../../start/testing.ts';
import { deliver } from '../testing.ts';
import { ChatManager } from './chat-manager.ts';

const { BenFu, Gang, SiRen, System, HappyMoment } = NotifyType;
const OWN_ID = 7;
/**
 * The text of this notice has the placeholders #name# and #itemname#, on which the colour test
 * depends.
 */
const RARE_FIND = 101;

const chat = ChatManager.getInstance();
beforeAll(startGame);
beforeEach(() => {
  chat.clear();
  APP.DATA.Role.id = OWN_ID;
  APP.DATA.Friends.clear();
});

const message = (content: string, more: Plain<ChatMsg> = {}) => ({ chat_msg: { uid: 1, content, ...more } });
const notice = (...nkv: Plain<NoticeKvPair>[]) => ({ notice: { id: RARE_FIND, nkv } });
const say = (channel: number, entry: ReturnType<typeof message> | ReturnType<typeof notice>) =>
  deliver('S2C_UpdateChatMsg', { channel, msg_notices: entry });
const texts = (channel: number) =>
  chat.getChatInfosByModuleType(channel)?.map((entry) => entry.chat?.content);

// x, y and z come live and again in the history, where their equal content gets them skipped. The
// 100 older entries are put in front from 99 down to 0. The list is cut to its last 100, so 2, 1
// and 0 fall out at once and 3 comes first.
test('a channel keeps the latest hundred entries, with the history before newer ones', () => {
  const live = ['x', 'y', 'z'].map((text) => message(text));
  for (const entry of live) say(BenFu, entry);
  const older = [...Array(100).keys()].map((i) => message(String(i)));
  const msg_notices = [...older, ...live];
  deliver('S2C_GetAllChatHistoryMsg', { chatHistoryMsg: [{ channel: BenFu, msg_notices }] });
  expect(texts(BenFu)).toHaveLength(100);
  expect([texts(BenFu)![0], ...texts(BenFu)!.slice(-4)]).toEqual(['3', '99', 'x', 'y', 'z']);
  // Live entries aren't compared with each other: six equal notices count as six, and only the
  // limit of 5 removes one.
  for (let i = 0; i < 6; i++) say(HappyMoment, notice());
  expect(texts(HappyMoment)).toHaveLength(5);
});

test('the history is requested once per account, and its callback runs when it arrives', () => {
  let calls = 0;
  // The second call returns before it stores its callback, so only the first can run.
  expect([chat.ckIsFirstSend(() => calls++), chat.ckIsFirstSend(() => calls++)]).toEqual([true, false]);
  deliver('S2C_GetAllChatHistoryMsg', {});
  deliver('S2C_GetAllChatHistoryMsg', {});
  expect(calls).toBe(1);
  chat.clear();
  expect(chat.ckIsFirstSend(() => {})).toBe(true);
});

// `red` holds the marks for server, guild and private chat. `kept` is undefined where nothing was
// stored, as the channel then has no list at all. An own private message sets the mark like anyone
// else's.
test.each([
  ['a message on the server', BenFu, message('a'), [true, false, false], 1],
  ['a notice on the server', BenFu, notice(), [true, false, false], 1],
  ['a message in the guild', Gang, message('a'), [false, true, false], 1],
  ['a notice in the guild', Gang, notice(), [false, false, false], undefined],
  ['an own private message', SiRen, message('a', { uid: OWN_ID }), [false, false, true], 1],
  ['a message of a blocked player', BenFu, message('a', { uid: 5 }), [false, false, false], undefined],
])('%s', (_, channel, entry, red, kept) => {
  deliver('S2C_GetFriendList', { blacklists: [{ id: 5 }] });
  say(channel, entry);
  expect([chat.chatWorldRed, chat.chatGuildRed, chat.chatDMRed]).toEqual(red);
  expect(texts(channel)?.length).toBe(kept);
});

// Markup is escaped before the faces are put in, or their own img tags would be escaped too. A
// report is split off only if text precedes the plus sign: '+2@77' has none and stays whole.
test('messages show the first of each face, and no other markup', () => {
  const report = { msg_type: 1 };
  say(BenFu, message("[f1][f1][f23]<size=90>big</size><img src='x'/>"));
  say(BenFu, message('hi+2@77@x@y', report));
  say(BenFu, message('+2@77', report));
  const [face, fight, whole] = chat.getChatInfosByModuleType(BenFu)!.map((entry) => entry.chat!);
  expect(face!.content).toBe("<img src='face1'/>[f1]<img src='face23'/>＜size=90>big＜/size>＜img src='x'/>");
  expect(fight).toMatchObject({ content: 'hi', report_Type: '2', report_Id: '77', param1: 'x', param2: 'y' });
  expect(whole).toMatchObject({ content: '+2@77', report_Type: '' });
});

// `$&` and `#itemname#` inside a value must come out as written, not as a replacement pattern or a
// further placeholder. A `parm` of 7 finds no quality colour here, so the default 0x8fe3ff =
// 9430015 is used.
test('a notice colours its values and escapes their markup', () => {
  say(
    BenFu,
    notice({ key: 'name', value: '<b>$&#itemname#', parm: 7 }, { key: 'itemname', value: '剑', parm: 3 }),
  );
  // System isn't among the coloured channels, so its placeholders stay unfilled.
  say(System, notice({ key: 'name', value: 'a' }));
  const shown = (channel: number) => chat.getChatInfosByModuleType(channel)![0]!.getNotifyText();
  expect(shown(BenFu)).toContain('<font color = 9430015>＜b>$&#itemname#</font>');
  expect(shown(BenFu)).toContain('<font color = 9850587>剑</font>');
  expect(shown(System)).toContain('#name#');

  const toast = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(async () => {});
  say(10, notice({ key: 'name', value: '<b>' }, { key: 'itemname', value: '剑', parm: 7 }));
  say(10, message('a'));
  expect(toast).toHaveBeenCalledOnce();
  expect(toast.mock.lastCall![0]).toContain('<color=ffb926>＜b></color>');
  expect(toast.mock.lastCall![0]).toContain('<color=dcffe0>剑</color>');
});

test('messages with forbidden words are not sent', () => {
  const toast = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(async () => {});
  expect([chat.C2S_SendChatMsg(BenFu, '你好'), chat.C2S_SendChatMsg(BenFu, '卖外挂')]).toEqual([true, false]);
  expect(toast).toHaveBeenCalledWith('不能含有敏感词汇!', 1);
});

test('all messages of one sender can be removed', () => {
  say(BenFu, message('a'));
  say(BenFu, message('b', { uid: 2 }));
  const changed: (readonly number[])[] = [];
  const note: EventCallback<'CHAT_REFUSHINFO'> = ([channels = []]) => changed.push(channels);
  // Added only now, as storing the two messages above triggers the same event.
  EventManager.AddListener(EventType.CHAT_REFUSHINFO, note);
  chat.delSomeByUid(1);
  EventManager.RemoveListener(EventType.CHAT_REFUSHINFO, note);
  expect([texts(BenFu), changed]).toEqual([['b'], [[2, 3, 4, 5]]]);
});
