import { IsEmoji } from '../../src/card-game/rules/emojis.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { DrawType, Rarity } from '../../src/card-game/tables/enums/cards.ts';
import type { ChatMessage } from '../../src/card-game/wire/talk.ts';
import { SystemConfig } from '../../src/config/legacy/system-config.ts';
import { isMadeUp } from '../features/people/made-up.ts';
import { madeUpNeighbours } from '../features/people/people.ts';
import { users } from '../features/user.ts';
import { Code, refuse } from '../game/refusal.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import type { World } from '../world/world.ts';
import { campOf, ownCamp } from './camps/camps.ts';
import { events } from './events/deeds.ts';
import { answerNamed, onAnswered, pushNamed } from './named.ts';
import { profileOf } from './people.ts';
import { ownsSkinOrEmoji } from './shops/skins.ts';

// Chat with all players of the server, or with the camp. The longest message (`TalkInputMax`) and the pause between two
// (`TalkEverySeconds`) are in `content/card-game/tables/social.ts`. There is no daily limit. Each room keeps its last
// messages (`KEPT_MESSAGES`).

/** Private chats belong to the live game. */
enum Channel {
  World = 1,
  Camp = 2,
}

const KEPT_MESSAGES = 50;
const SMALL_TALK = [
  '早。谁把我的闹钟调快了？',
  '第一章的公鸡嗓门真大',
  '抽到阿狐的能借我看看吗',
  '煎蛋要翻面吗？在线等',
  '三星通关，靠的是没睡醒',
  '营地还缺一个会煮粥的',
];

/** Messages by room, the oldest first. */
const rooms = part<Record<string, ChatMessage[]>, World>('card talk', () => ({}));
const nextMessages = part<Partial<Record<Channel, number>>>('card talk breath', () => ({}));

function roomOf(player: Player, channel: Channel): string | null {
  if (channel === Channel.World) return 'world';
  const camp = channel === Channel.Camp ? campOf(player) : null;
  return camp && `camp ${camp.id}`;
}

function said(player: Player, channel: Channel, content: string, minutesAgo = 0): ChatMessage {
  const { id, world } = player;
  const { name, frame, vip = 0 } = users.of(player);
  const { level, defaulthome: head } = profileOf(player);
  return {
    ...{ sender_id: id, name, level, head, headframe: frame, militaryrank: vip },
    ...{ channel, content, position: 0, send_time: world.clock.now() - 60 * minutesAgo },
  };
}

function messagesIn(player: Player, channel: Channel): ChatMessage[] {
  const room = roomOf(player, channel);
  if (!room) return [];
  const all = rooms.of(player.world);
  if (!all[room] && channel === Channel.World) {
    const speakers = madeUpNeighbours(player);
    all[room] = SMALL_TALK.map((line, i) =>
      said(speakers[(17 * i) % speakers.length]!, channel, line, 9 * (SMALL_TALK.length - i)),
    );
  }
  all[room] ??= [];
  return all[room];
}

/** Players who are online and have opened the card game. */
const players = ({ world }: Player) => world.online().filter((other) => other.has(events.name));

/** Computer players' levels grow with the server's age, but their lines stay. */
const withPresentLevel = ({ world }: Player, message: ChatMessage): ChatMessage =>
  isMadeUp(message.sender_id)
    ? { ...message, level: profileOf(world.player(message.sender_id)).level }
    : message;

answerNamed('cs.C2S_GetLocalMsg', (player) => ({
  world_msg: messagesIn(player, Channel.World).map((message) => withPresentLevel(player, message)),
  base_msg: messagesIn(player, Channel.Camp),
}));

answerNamed('cs.C2S_ChatRequest', (player, { channel, content }) => {
  if (channel === Channel.Camp) ownCamp(player);
  const room = roomOf(player, channel) ?? refuse(Code.NO_CHANNEL);
  if (!content.trim()) refuse(Code.NOT_FOUND);
  const emoji = IsEmoji(content);
  if (emoji && !ownsSkinOrEmoji(player, emoji)) refuse(Code.NOT_FOUND);
  const [longest = 40] = SystemConfig.Get('TalkInputMax') ?? [];
  if ([...content].length > longest) refuse(Code.TOO_LONG);
  const now = player.world.clock.now();
  const next = nextMessages.of(player)[channel as Channel] ?? 0;
  const pause = SystemConfig.Get('TalkEverySeconds')?.[channel === Channel.Camp ? 2 : 0] ?? 0;
  // After a clock was set back, the pause could be far too long
  if (now < next && next - now <= pause) refuse(Code.TOO_OFTEN);
  nextMessages.of(player)[channel as Channel] = now + pause;
  const message = said(player, channel, content);
  const all = messagesIn(player, channel);
  all.push(message);
  if (all.length > KEPT_MESSAGES) all.shift();
  for (const other of players(player))
    if (roomOf(other, channel) === room) pushNamed(other, 'cs.S2C_Chat', message);
});

/** Rows of `RaceLampConfig`. */
export enum News {
  GoldenDraw = 30,
  GreatPrize = 113,
}

/** Announces a player's luck to all others online. He himself is still watching the draw. */
export function announce(player: Player, eventtype: News, ...more: (string | number)[]): void {
  const { name, vip = 0 } = users.of(player);
  const param = [name, String(vip), ...more.map(String)];
  for (const other of players(player))
    if (other !== player) pushNamed(other, 'cs.S2C_UserNotify', { eventtype, param });
}

onAnswered('cultivate.C2S_DrawCard', (player, { drawtype, gachaid }, { newItem = [] }) => {
  const golden = newItem.filter((id) => (CharacterConfig.Get(id)?.Rarity ?? 0) >= Rarity.Gold);
  if (drawtype === DrawType.card && golden.length) announce(player, News.GoldenDraw, golden.join(), gachaid);
});
