// Who reads which message, and how many are kept. Messages are free, without a daily limit or a wait between two; the
// player's level unlocks them (`content/tables/system/functions.ts`). Longest message: `LONGEST` in
// `src/social/biz-chat.ts`. The world channel reaches all servers. Blocking a player: `friends.ts`.

import type { ChatMsgOrNotice } from '../../src/codec/index.ts';
import { FunctionType } from '../../src/core/enums/function-type.ts';
import { NotifyType } from '../../src/core/enums/social.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { areas } from '../login/areas.ts';
import type { Plain } from '../wire/bodies.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import type { World } from '../world/world.ts';
import { relations } from './friends.ts';
import { checkOpen } from './functions.ts';
import { guildOf, ownGuild } from './guild/guilds.ts';
import { isMadeUp, rankOf } from './people/made-up.ts';
import { neighbours, personOf, playersOfServer } from './people/people.ts';
import { checkText } from './texts.ts';
import { users } from './user.ts';

type Entry = Plain<ChatMsgOrNotice>;

/** Distance between the speakers of two made-up messages: enough to reach the next server in the world channel. */
const SPEAKER_STEP = 29;

/** Messages kept in each channel, as many as clients keep. A new one replaces the oldest. */
const KEPT_MESSAGES = 100;

/** Messages of the shared channels by room, oldest first. */
const rooms = part<Record<string, Entry[]>, World>('chat', () => ({}));
/** Private messages that the player has sent or received. */
const privateMessages = part<{ entries: Entry[] }>('privateChat', () => ({ entries: [] }));

/** Messages of made-up players in a server's channel. */
const SMALL_TALK = [
  '早安，城墙还在吗？',
  '第十二关的大块头怎么打啊',
  '先选冰，冻住就好说了',
  '有人一起砍一刀吗[f3]',
  '今天食堂的饭不错',
  '刚合出一颗紫宝石！',
];
/** Messages of made-up players in the world channel, which all servers share. */
const NEWS = [
  '各位邻居好，你们服的世界BOSS打到多少伤害了？',
  '哪个服的公会砍价最狠',
  '我们这儿刚开服，大佬轻点[f18]',
  '跨服报到，顺便晒一下新时装[f8]',
  '深渊后面几层有过的吗，求指点',
];
const ANSWERS = ['在的在的', '好嘞！', '等我守完这一波', '哈哈[f1]', '晚点再聊，怪物来了'];

function roomOf(player: Player, channel: NotifyType): string | null {
  if (channel === NotifyType.World) return 'world';
  if (channel === NotifyType.BenFu) return `server ${users.of(player).sid}`;
  const guild = channel === NotifyType.Gang ? guildOf(player) : null;
  return guild && `guild ${guild.id}`;
}

function entriesIn(player: Player, channel: NotifyType): Entry[] {
  const room = roomOf(player, channel);
  if (!room) return [];
  const all = rooms.of(player.world);
  all[room] ??= madeUpHistory(player, channel);
  return all[room];
}

function madeUpHistory(player: Player, channel: NotifyType): Entry[] {
  if (channel === NotifyType.BenFu) return smallTalk(SMALL_TALK, neighbours(player));
  if (channel !== NotifyType.World) return [];
  return smallTalk(
    NEWS,
    areas.flatMap(({ ServerId }) => playersOfServer(player.world, ServerId)),
  );
}

function smallTalk(lines: readonly string[], people: readonly Player[]): Entry[] {
  const speakers = people.filter(({ id }) => isMadeUp(id));
  return lines.map((content, i) => {
    const minutesAgo = 7 * (lines.length - i);
    return chatEntry(speakers[(SPEAKER_STEP * i) % speakers.length]!, content, { minutesAgo });
  });
}

function chatEntry(
  player: Player,
  content: string,
  { msg_type = 0, receiver_id = 0, minutesAgo = 0 } = {},
): Entry {
  const { id: uid, name, level, head, frame, sid, server_name: server = '', vip = 0 } = users.of(player);
  const time = player.world.clock.now() - 60 * minutesAgo;
  return {
    chat_msg: { uid, name, level, head, frame, sid, server, vip, content, time, msg_type, receiver_id },
  };
}

function addEntry(entries: Entry[], entry: Entry): void {
  entries.push(entry);
  if (entries.length > KEPT_MESSAGES) entries.shift();
}

/** Players online who can read this channel. */
function readersOf(player: Player, channel: NotifyType): Player[] {
  const room = roomOf(player, channel);
  return player.world.online().filter((other) => roomOf(other, channel) === room);
}

answer('C2S_SendChatMsg', (player, { channel, content, receiver_id, msg_type }) => {
  checkOpen(player, FunctionType.SendChatMessage);
  if (!content) refuse(Code.NOT_FOUND);
  checkText(content);
  if (channel === NotifyType.SiRen) {
    const receiver = personOf(player.world, receiver_id);
    if (receiver === player) refuse(Code.NOT_FOUND);
    whisper(player, receiver, chatEntry(player, content, { msg_type, receiver_id }));
    if (isMadeUp(receiver_id)) {
      const answer = ANSWERS[(rankOf(receiver_id) + content.length) % ANSWERS.length]!;
      whisper(receiver, player, chatEntry(receiver, answer, { receiver_id: player.id }));
    }
    return { channel };
  }
  if (channel === NotifyType.Gang) ownGuild(player);
  if (!roomOf(player, channel)) refuse(Code.NO_CHANNEL);
  const entry = chatEntry(player, content, { msg_type });
  addEntry(entriesIn(player, channel), entry);
  for (const hearer of readersOf(player, channel)) {
    hearer.push('S2C_UpdateChatMsg', { channel, msg_notices: entry });
  }
  return { channel };
});

/** Stores a private message for both players, unless the receiver has blocked the sender. */
function whisper(sender: Player, receiver: Player, entry: Entry): void {
  const isUnwanted = relations.of(receiver).blocked.includes(sender.id);
  for (const one of isUnwanted ? [sender] : [sender, receiver]) {
    addEntry(privateMessages.of(one).entries, entry);
    one.push('S2C_UpdateChatMsg', { channel: NotifyType.SiRen, msg_notices: entry });
    const other = one === sender ? receiver : sender;
    const { contacts } = relations.of(one);
    if (!contacts.includes(other.id)) contacts.push(other.id);
  }
}

/** The client opens the chat when this reply arrives. */
answer('C2S_GetAllChatHistoryMsg', (player) => {
  const shared = [NotifyType.World, NotifyType.BenFu, NotifyType.Gang].map((channel) => ({
    channel,
    msg_notices: entriesIn(player, channel),
  }));
  const own = { channel: NotifyType.SiRen, msg_notices: privateMessages.of(player).entries };
  return { chatHistoryMsg: [...shared, own] };
});
