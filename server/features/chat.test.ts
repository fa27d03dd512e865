/*
 * Sends chat messages between two players of one world and checks who hears them, what the
 * histories keep and which messages are refused. Each test starts with a new world, where anna has
 * id 1 and ben id 2. Messages go through `say`, which first forgets what both have heard, so
 * `heardBy` shows the outcome of the latest message.
 */
import { beforeEach, expect, test } from 'vitest';
import { NotifyType } from '../../src/core/enums/social.ts';
import { TestPlayer } from '../testing.ts';
import { users } from './user.ts';

const { World, BenFu, Gang, SiRen, DuiWu } = NotifyType;

let anna: TestPlayer;
let ben: TestPlayer;

beforeEach(() => {
  anna = new TestPlayer();
  ben = new TestPlayer(anna.world, 2);
});

function say(client: TestPlayer, channel: NotifyType, content: string, receiver_id = 0): void {
  for (const { heard } of [anna, ben]) heard.length = 0;
  client.ask('C2S_SendChatMsg', { channel, content, receiver_id });
}

type Told = { channel: number; msg_notices: { chat_msg: { content: string; uid: number } } };
const heardBy = (client: TestPlayer) =>
  client.heard
    .filter(({ name }) => name === 'S2C_UpdateChatMsg')
    .map(({ body }) => (body as unknown as Told).msg_notices.chat_msg.content);

function history(client: TestPlayer, channel: NotifyType): string[] {
  const { chatHistoryMsg } = client.ask('C2S_GetAllChatHistoryMsg', {}) as {
    chatHistoryMsg: { channel: number; msg_notices?: Told['msg_notices'][] }[];
  };
  const found = chatHistoryMsg.find((room) => room.channel === channel);
  return (found?.msg_notices ?? []).map(({ chat_msg }) => chat_msg.content);
}

test('a message reaches all players in its channel, including the sender, and stays in the history', () => {
  say(anna, BenFu, '早');
  expect([heardBy(anna), heardBy(ben)]).toEqual([['早'], ['早']]);
  expect(history(ben, BenFu).at(-1)).toBe('早');
  // A new server's chat already holds messages of made-up players.
  expect(history(ben, BenFu).length).toBeGreaterThan(3);

  // The room of the server channel is named after `sid`, so this moves ben out of anna's room.
  // Both still share the one room of the world channel.
  anna.world.act(() => Object.assign(users.of(ben.player), { sid: 5001 }));
  say(anna, BenFu, '只有我们');
  expect([heardBy(anna), heardBy(ben)]).toEqual([['只有我们'], []]);
  expect(history(anna, World).length).toBeGreaterThan(3);
  say(anna, World, '大家好');
  expect([heardBy(anna), heardBy(ben)]).toEqual([['大家好'], ['大家好']]);
});

test('a private message reaches both players, unless the receiver has blocked the sender', () => {
  say(anna, SiRen, '在吗', 2);
  expect([heardBy(anna), heardBy(ben), history(ben, SiRen)]).toEqual([['在吗'], ['在吗'], ['在吗']]);
  expect(ben.ask('C2S_GetFriendList', {})).toMatchObject({ contacts: [{ id: 1 }] });
  ben.ask('C2S_AddOrDelTalkList', { id: 1, oper: 2 });
  ben.ask('C2S_AddFriend', { uids: [1], tp: 2 });
  say(anna, SiRen, '喂', 2);
  // With the sender blocked, `whisper` stores and pushes the message for anna alone, and ben
  // doesn't get her back as a contact.
  expect([heardBy(anna), heardBy(ben)]).toEqual([['喂'], []]);
  expect(ben.ask('C2S_GetFriendList', {}).contacts).toBeUndefined();
  // This id belongs to a made-up player, who answers within the same request. So anna hears two
  // messages: her own and the answer.
  say(anna, SiRen, '你好', 900_003);
  expect(heardBy(anna)).toHaveLength(2);
});

// Columns: title, channel, content, receiver, code. The guild is checked before the room, hence 14
// and not the 7 of a channel without a room.
test.each([
  ['nothing', BenFu, '', 0, 1003],
  ['to nobody', SiRen, 'a', 77, 1026],
  ['to oneself', SiRen, 'a', 1, 1003],
  ['to a guild without one', Gang, 'a', 0, 14],
  ['on a channel that nobody has', DuiWu, 'a', 0, 7],
])('who says something %s is refused', (_, channel, content, receiver, code) => {
  expect(() => say(anna, channel, content, receiver)).toThrow(`code ${code}`);
});
