/*
 * Covers what players and the game say to each other: sent messages, private chats and the news
 * that run across the screen. Messages are checked in the client's chat content, where news carry
 * the role id 0, and news also in the marquee that shows them. announcementLine turns an event
 * type and its parameters into the text of such news; AddData takes the same pair and puts the
 * result in both places.
 */
import { beforeEach, expect, test } from 'vitest';
import { announcementLine } from '../../src/card-game/data/talk/announcement-lines.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { word } from '../../src/card-game/ground/words.ts';
import { RaceLampConfig } from '../../src/card-game/tables/draws.ts';
import { ChatWithOne } from '../../src/card-game/toolbox/index.ts';
import { ChatManager } from '../../src/data/social/chat-manager.ts';
import { pass } from '../../src/engine/testing.ts';
import { EditBox, ItemIDEnum as LiveItem, ShowItemDetail } from '../../src/ui/index.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { find, isThere, press, textOf } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

let game: HomeGame;
beforeEach(async () => {
  game = await CardGame.start();
});

test('a sent message appears once at the end of the chat, unchanged', async () => {
  APP.BIZ.Active('BIZChatArea');
  await game.until(() => APP.GUI.Search('UICardChat'));
  await pass(POPPED);
  const input = find('UICardChat/content/shelf/input').getComponent(EditBox)!;
  input.text = '<b>早</b>';
  await press('UICardChat/content/shelf/btnSend');
  // The second press follows at once, and the list below must still hold a single message.
  await press('UICardChat/content/shelf/btnSend');
  await pass(POPPED);
  const own = APP.DATA.ChatContent.GetAllTypeChat().filter(({ roleId }) => roleId === APP.DATA.Role.id);
  expect(own.map(({ content }) => content)).toEqual(['<b>早</b>']);
  expect(input.text).toBe('');
});

test('a message whose reply was lost is posted once, and leaves the input field', async () => {
  APP.BIZ.Active('BIZChatArea');
  await game.until(() => APP.GUI.Search('UICardChat'));
  await pass(POPPED);
  const input = find('UICardChat/content/shelf/input').getComponent(EditBox)!;
  input.text = '早';
  // Replies are lost during this press alone. The link is then dropped and made again, and the
  // input field empties only when the client has learned that its message was posted.
  game.losesReplies = true;
  await press('UICardChat/content/shelf/btnSend');
  game.losesReplies = false;
  game.loseLink();
  game.connect();
  await game.until(() => input.text === '');
  // Counts after Init and another second, not in the list as the sending left it, so a message
  // posted twice would show.
  APP.DATA.ChatContent.Init();
  await pass(1);
  const own = APP.DATA.ChatContent.GetAllTypeChat().filter(({ roleId }) => roleId === APP.DATA.Role.id);
  expect(own).toHaveLength(1);
});

test('answering another player opens a private chat', async () => {
  const said = APP.DATA.ChatContent.GetAllTypeChat().find(
    ({ roleId }) => roleId && roleId !== APP.DATA.Role.id,
  )!;
  ChatWithOne(said.roleId);
  await pass(POPPED);
  expect(APP.DATA.Friends.getRecentFriends()).toMatchObject([{ id: said.roleId, name: said.nickName }]);
  expect(APP.BIZ.GetBranch('BIZChat')!.ui.nobody.active).toBe(false);
});

test("energy from a friend has no links to the live game's shops", async () => {
  ShowItemDetail(LiveItem.POWER, 5);
  await game.until(() => APP.GUI.Search('UIItemDetail'));
  expect(find('UIItemDetail/content/getWay').active).toBe(false);
});

// Each row gives an event type, its parameters and the line expected without tags. For type 99 the
// words are "%s得到%s", and the name "$&" must come out as typed: in a plain replacement string it
// would stand for the matched text and give "%s得到" once more.
test.each([
  ['cards of a pool', 30, ['小明', '1', '91003,91005', '1'], /^小明在“豪华早餐”叫醒了[^、]+、[^、]+$/],
  ['nothing when nobody has come', 30, ['小明', '1', '', '1'], /^$/],
  ['winners of a race in their order', 133, ['1', '甲|0', '乙|1', '丙|2'], /：甲、乙、丙$/],
  ['whatever has no form of its own', 99, ['$&', '1', '', '91003'], /^\$&得到[^、]+$/],
  ['a name that looks like a tag as it is written', 99, ['<size=99>', '1', '', '91003'], /^＜size=99>得到/],
  ['nothing of an unknown kind', 77, ['小明'], /^$/],
])('tells %s', (_, eventtype, param, line) => {
  RaceLampConfig.fill([
    ...(RaceLampConfig.rows() as never[]),
    { ID: 133, Type: 133, Words: '[race]：[name]' },
    { ID: 99, Type: 99, Words: '%s得到%s' },
  ] as never);
  // Colour and size tags are cut out before the comparison. A name written as a raw tag would
  // vanish with them, so the expected line has a full-width "＜" in its place.
  const plain = announcementLine({ eventtype, param }).replace(/<[^>]+>/g, '');
  expect(plain).toMatch(line);
});

test('news run across the screen and stay in the chat', async () => {
  const news = () => APP.DATA.ChatContent.GetAllTypeChat().filter(({ roleId }) => roleId === 0);
  expect(news().map(({ content }) => content)).toEqual([word('first_talk')]);
  APP.DATA.Announcement.AddData({ eventtype: 30, param: ['小明', '1', '91003', '1'] });
  await game.until(() => APP.GUI.Search('UIRaceLamp'));
  expect(news()).toHaveLength(2);
  await game.until(() => !APP.GUI.Search('UIRaceLamp'));
});

test('news of both games run one after the other in one marquee', async () => {
  // Counts the marquees side by side under one parent, as a search by name would find just one of
  // them.
  const lamps = () => find('UIRaceLamp').parent!.children.filter(({ name }) => name === 'UIRaceLamp');
  const shown = new Set<string>();
  // Sends a notice through the chat manager of the other game, not through the card game's own
  // announcements.
  const tellLive = (name: string) =>
    ChatManager.getInstance().addRaceLamp({ notice: { id: 101, nkv: [{ key: 'name', value: name }] } }, 9);
  APP.DATA.Announcement.AddData({ eventtype: 30, param: ['甲', '1', '91003', '1'] });
  tellLive('乙');
  await game.until(() => isThere('UIRaceLamp'));
  APP.DATA.Announcement.AddData({ eventtype: 30, param: ['丙', '1', '91003', '1'] });
  tellLive('丁');
  // Looks at the marquee until it is gone, and gathers its texts on the way. 丙 and 丁 were added
  // while it was already running, and must neither open a second one nor jump the queue. The set
  // keeps the order in which texts first appeared, so the list below is also the order of showing.
  await game.until(() => {
    if (!isThere('UIRaceLamp')) return true;
    expect(lamps()).toHaveLength(1);
    shown.add(textOf('UIRaceLamp/content/lampLab'));
    return false;
  });
  expect([...shown].map((line) => line.match(/[甲乙丙丁]/)?.[0])).toEqual(['甲', '乙', '丙', '丁']);
});

test('a text of the operator runs across the screen and is listed in the chat', async () => {
  const { Announcement, ChatContent } = APP.DATA;
  for (const text of ['', '今晚停电', '又来电了']) Announcement.AddContent(text);
  expect(ChatContent.GetAllTypeChat().slice(-2)).toMatchObject([
    { content: '今晚停电' },
    { content: '又来电了' },
  ]);
  await game.until(() => APP.GUI.Search('UIRaceLamp'));
  // The marquee has already taken 今晚停电 from the queue, so the first call gives the second text and
  // the next one an empty string, as nothing is left.
  const taken = [1, 2].map(() => Announcement.GetLastesdAnnouncement());
  expect(taken).toEqual(['又来电了', '']);
});
