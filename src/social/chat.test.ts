/*
 * Plays the chat window against a server that runs inside the test: sending, the limit on length,
 * server names, private chats and a change of guild. Each test opens the window itself, acts
 * mostly by taps, and reads the outcome from the nodes on the screen. Other players speak through
 * `handleRequest`, so their messages pass through the server before they show up. Toasts are
 * replaced by a spy, whose last call tells which problem was reported.
 */
import { afterEach, beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import { diamonds } from '../../content/tables/ids.ts';
import { gain } from '../../server/features/goods.ts';
import { memberships } from '../../server/features/guild/guilds.ts';
import { users } from '../../server/features/user.ts';
import { handleRequest } from '../../server/game/answers.ts';
import { encode } from '../../server/wire/bodies.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { within } from '../../test/game/on-screen.ts';
import { APP } from '../core/app.ts';
import { NotifyType } from '../core/enums/social.ts';
import { ChatManager } from '../data/social/chat-manager.ts';
import { EditBox } from '../engine/controls/edit-box.ts';
import type { Node } from '../engine/node/node.ts';
import { pass } from '../engine/testing.ts';
import { RichText } from '../engine/text/rich-text.ts';
import { TextLook } from '../engine/text/text-look.ts';
import type { BIZChat } from './biz-chat.ts';

let game: HomeGame;
let toast: MockInstance;

const { find, press } = within('UIChat/content');
const shown = (path: string) => find(path).children.filter(({ active }) => active);
/**
 * The visible messages from top to bottom. Cells are sorted by `y`, so the result doesn't depend
 * on the order of the children. Of the two variants in a cell the active one is returned, and its
 * name tells whose message it is: `ChatCellType1` is the player's own.
 */
const messages = (list = 'root') =>
  shown(`${list}/msgList/view/content`)
    .sort((a, b) => b.y - a.y)
    .map((cell) => cell.children.find(({ active }) => active)!);
const textIn = (node: Node, path: string) => node.find(path)!.getComponent(TextLook)!.text;
const input = () => find('root/EditBox').getComponent(EditBox)!;
const say = async (text: string) => {
  input().text = text;
  await press('root/btnSend');
};
/**
 * Lets another player speak. His name holds a tag, so a test can see that names are shown as they
 * are, and his `sid` of 7 makes the server label read `【s7】`.
 */
const hear = (from: number, body: Parameters<typeof encode<'C2S_SendChatMsg'>>[1]) => {
  const other = game.world.player(from);
  game.world.act(() => Object.assign(users.of(other), { name: '<b>阿狸', level: 40, sid: 7 }));
  handleRequest(other, 'C2S_SendChatMsg', encode('C2S_SendChatMsg', body));
};

beforeEach(async () => {
  // The manager is a singleton, so messages from an earlier test would otherwise still be listed.
  ChatManager.getInstance().clear();
  game = await HomeGame.start({ level: 40 });
  toast = vi.spyOn(APP.Tips, 'Show_AutoClose').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('sends a message with emojis, and shows markup as plain text', async () => {
  await game.popUp('BIZChat');
  await press('root/btnEmoji');
  expect(find('emojiPanel').active).toBe(true);
  await press('emojiPanel/layout/face2');
  expect([find('emojiPanel').active, input().text]).toEqual([false, '[f2]']);
  // The emoji code becomes a picture and leaves the text, while each `<` turns into a full-width
  // `＜`, so the size tag has no effect. One run of text and one picture remain.
  await say(`${input().text}<size=99>早</size>`);
  const own = messages().at(-1)!;
  const { runs, pictures } = own.find('text')!.getComponent(RichText)!.layout;
  expect([own.name, runs.map(({ text }) => text), pictures.length, input().text]).toEqual([
    'ChatCellType1',
    ['＜size=99>早＜/size>'],
    1,
    '',
  ]);
});

// The limit is inclusive: 40 characters are sent and the box is emptied, 41 are refused. A refused
// text stays in the box.
it.each([
  ['', '请输入文字.....!'],
  ['字'.repeat(41), '输入文字过多.....!'],
  ['字'.repeat(40), undefined],
])('takes up to 40 characters: "%s"', async (text, problem) => {
  await game.popUp('BIZChat');
  await say(text);
  expect([toast.mock.lastCall?.[0], input().text]).toEqual([problem, problem ? text : '']);
});

it('names the servers in the world channel, and refuses the guild channel without a guild', async () => {
  await game.popUp('BIZChat', NotifyType.World);
  hear(2, { channel: NotifyType.World, content: '你好' });
  // Gives the message time to reach the window.
  await pass(0.1);
  const said = messages().at(-1);
  expect([textIn(said!, 'info/roleName'), textIn(said!, 'info/server')]).toEqual(['<b>阿狸', '【s7】']);
  await press('tapRoot/tap3');
  expect(toast.mock.lastCall![0]).toBe('还未加入公会，请先加入公会!');
  // The refused switch must leave the window on the channel it showed before.
  expect(APP.BIZ.GetBranch('BIZChat')!.showingModule).toBe(NotifyType.World);
});

it('shows a new private chat at once, and ends it', async () => {
  const heads = () => shown('_slG/_headScroll/view/content');
  const names = () => heads().map((head) => textIn(head, 'somebody/roleName'));
  await game.popUp('BIZChat', NotifyType.SiRen);
  // The single empty name belongs to the row with the add button, which is there even without
  // partners.
  expect([names(), find('_slG/nobody').active]).toEqual([[''], true]);
  await say('在吗');
  expect(toast.mock.lastCall![0]).toBe('请选择一个玩家');

  await game.ask('C2S_SearchFriend', { name: '' });
  // The search above fills this list; two of its players become the partners.
  const [first, second] = APP.DATA.Friends.getSearchFriends();
  for (const { id } of [first!, second!]) await game.ask('C2S_AddOrDelTalkList', { id, oper: 1 });
  await pass(0.1);
  // Two partners, and the row with the add button.
  expect(names()).toHaveLength(3);
  await say('在吗');
  // Made-up players answer at once.
  expect(messages('_slG').map(({ name }) => name)).toEqual(['ChatCellType1', 'ChatCellType0']);

  // Looks the row up at each use, because the list may be drawn again between the two taps.
  const other = () => heads().find((head) => textIn(head, 'somebody/roleName') === second!.name)!;
  await press(other());
  // The message went to the first partner, so the second one's chat is still empty.
  expect(messages('_slG')).toEqual([]);
  await press(other().find('somebody/close')!);
  // Ending the chosen chat falls back to the remaining partner, whose two messages are shown
  // again.
  expect([names(), messages('_slG').length]).toEqual([[first!.name, ''], 2]);
});

it('shows only the messages of the current guild', async () => {
  // Founds two guilds whose leaders each send one message with their own id, so that a message
  // from the wrong guild can be told apart.
  const [guildOf2, guildOf3] = [2, 3].map((id) => {
    const leader = game.world.player(id);
    game.world.act(() => {
      Object.assign(users.of(leader), { level: 40, sid: users.of(game.player).sid });
      gain(leader, [diamonds(2000)]);
    });
    handleRequest(
      leader,
      'C2S_CreateGuild',
      encode('C2S_CreateGuild', { guild_name: `晨光${id}`, declaration: '', isCheck: true }),
    );
    handleRequest(
      leader,
      'C2S_SendChatMsg',
      encode('C2S_SendChatMsg', { channel: NotifyType.Gang, content: `我是${id}` }),
    );
    return memberships.of(leader).guild;
  });
  // Opens the window on the guild channel and returns the texts once the messages have had time to
  // arrive.
  const talk = async () => {
    await game.popUp('BIZChat', NotifyType.Gang);
    await pass(0.3);
    return messages().map((message) => textIn(message, 'text'));
  };
  await game.ask('C2S_GuildApplication', { guild_id: guildOf2!, op: 1 });
  expect(await talk()).toEqual(['我是2']);
  await game.ask('C2S_GuildLeave', {});
  game.world.clock.skip(7200);
  await game.ask('C2S_GuildApplication', { guild_id: guildOf3!, op: 1 });
  expect(await talk()).toEqual(['我是3']);

  // An expelled player's chat returns to the server's channel.
  const leader = game.world.player(3);
  handleRequest(leader, 'C2S_GuildKick', encode('C2S_GuildKick', { uid: game.player.id }));
  // The window is still open from the last `talk`, so it has to change channel by itself.
  await pass(0.3);
  const chat = APP.BIZ.GetBranch('BIZChat') as BIZChat;
  const said = messages().map((message) => textIn(message, 'text'));
  expect([chat.showingModule, said.includes('我是3')]).toEqual([NotifyType.BenFu, false]);
});
