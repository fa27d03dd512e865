// Friends (`MAX_FRIENDS` at most) and their energy gifts. A player can send one a day to each friend, for free, and
// collect `Parameter.FriendGiftsPerDay` of `Parameter.FriendGiftEnergy` each. Both start again at midnight; gifts not
// collected by then are lost. Friend requests have no daily limit, and don't expire. Blocking a player ends the
// friendship; his messages and friend requests no longer appear. The card game has the same friends; there one can give
// them skins (`src/card-game/shops/biz-present-skin.ts`).

import { energy } from '../../content/tables/ids.ts';
import type { Friend } from '../../src/codec/index.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { Parameter, parameter } from '../tables.ts';
import type { Plain } from '../wire/bodies.ts';
import { message } from '../wire/message.ts';
import { tell } from '../world/copies.ts';
import { dailyPart, part } from '../world/part.ts';
import { asTimePasses } from '../world/passing.ts';
import type { Player } from '../world/player.ts';
import { gain } from './goods.ts';
import { nameOfGuild } from './guild/guilds.ts';
import { isMadeUp } from './people/made-up.ts';
import { absentSince, neighbours, personOf, publicProfile } from './people/people.ts';
import { users } from './user.ts';

/** Ids of other players. */
interface Ties {
  friends: number[];
  blocked: number[];
  /** Players with whom this one has a private chat. */
  contacts: number[];
  /** Players who want to become this one's friends. */
  requests: number[];
  /** Players who haven't answered this one's request yet. */
  asked: number[];
  /** Number of strangers sent to the client as recommendations. */
  recommended: number;
}

const MAX_FRIENDS = 100;
/** Recommendations sent at first, and added by each further request. The client shows five at a time. */
const FIRST_RECOMMENDED = 10;
const MORE_RECOMMENDED = 5;

const GIFTS_PER_DAY = parameter(Parameter.FriendGiftsPerDay);
const GIFT_ENERGY = parameter(Parameter.FriendGiftEnergy);

const ADD = 1;
const REMOVE = 2;
/** The `tp` of requests about friends. The other value is for the blacklist. */
const FRIENDSHIP = 1;

const without = (ids: number[], id: number) => ids.filter((other) => other !== id);

/** Two made-up players ask each newcomer to be friends. */
export const relations = part<Ties>('ties', (player) => ({
  friends: [],
  blocked: [],
  contacts: [],
  requests: neighbours(player)
    .map(({ id }) => id)
    .filter(isMadeUp)
    .slice(-2),
  asked: [],
  recommended: FIRST_RECOMMENDED,
}));

/**
 * Energy gifts of today: from whom they wait, to whom the player has sent one, and how many were collected. Made-up
 * friends send one each day.
 */
const gifts = dailyPart('gifts', (player) => ({
  waiting: relations.of(player).friends.filter(isMadeUp),
  sent: [] as number[],
  collected: 0,
}));

function friendRecord(player: Player, other: Player): Plain<Friend> {
  const { id } = other;
  const { friends, asked } = relations.of(player);
  return {
    id,
    ...publicProfile(other),
    guild_name: nameOfGuild(other),
    applied: asked.includes(id),
    present: friends.includes(id) && !gifts.of(player).sent.includes(id),
    getpresent: gifts.of(player).waiting.includes(id),
  };
}

function friendLists(player: Player) {
  const { friends, blocked, contacts, requests, recommended } = relations.of(player);
  const known = [player.id, ...friends, ...blocked, ...requests];
  const strangers = neighbours(player).flatMap(({ id }) => (known.includes(id) ? [] : [id]));
  const all = (ids: number[]) => player.world.readable(ids).map((other) => friendRecord(player, other));
  return {
    friends: all(friends),
    blacklists: all(blocked),
    contacts: all(contacts),
    requests: all(requests),
    recommends: all(strangers.slice(0, recommended)),
    get_present_num: gifts.of(player).collected,
  };
}

// The server sends all lists after each change: clients don't change them.
tell([relations, gifts], (player) => message('S2C_GetFriendList', { ret: 1, ...friendLists(player) }));

const haveRoom = (...both: Player[]) => both.every((one) => relations.of(one).friends.length < MAX_FRIENDS);

function befriend(player: Player, other: Player): void {
  if (!haveRoom(player, other)) refuse(Code.FRIENDS_FULL);
  endFriendship(player, other);
  for (const [one, { id }] of [[player, other] as const, [other, player] as const]) {
    const own = relations.of(one);
    own.friends.push(id);
    own.blocked = without(own.blocked, id);
    const { waiting } = gifts.of(one);
    if (isMadeUp(id) && !waiting.includes(id)) waiting.push(id);
  }
}

/** Ends a friendship with all open requests and gifts. */
function endFriendship(player: Player, other: Player): void {
  for (const [one, { id }] of [[player, other] as const, [other, player] as const]) {
    const own = relations.of(one);
    own.friends = without(own.friends, id);
    own.requests = without(own.requests, id);
    own.asked = without(own.asked, id);
    const today = gifts.of(one);
    today.waiting = without(today.waiting, id);
  }
}

// Made-up players accept a request as soon as they are online.
asTimePasses((player) => {
  for (const other of player.world.readable(relations.of(player).asked)) {
    if (isMadeUp(other.id) && absentSince(other) === 0 && haveRoom(player, other)) befriend(player, other);
  }
});

answer('C2S_GetFriendList', friendLists);

/** Once all strangers were recommended, starts again with the first ones. */
answer('C2S_RecommendFriend', (player) => {
  const own = relations.of(player);
  const before = friendLists(player).recommends.length;
  own.recommended = before < own.recommended ? FIRST_RECOMMENDED : own.recommended + MORE_RECOMMENDED;
  const lists = friendLists(player);
  // The client shows the next strangers when the lists arrive. If few are left, these don't change.
  if (lists.recommends.length === before) player.push('S2C_GetFriendList', { ret: 1, ...lists });
  return { friends: lists.recommends };
});

answer('C2S_SearchFriend', (player, { name }) => {
  const found = neighbours(player).filter(
    (other) => other !== player && (users.of(other).name.includes(name) || String(other.id) === name),
  );
  return { name, friends: found.map((other) => friendRecord(player, other)) };
});

answer('C2S_AddFriend', (player, { uids, tp }) => {
  const own = relations.of(player);
  if (tp === FRIENDSHIP && uids.every((id) => own.friends.includes(id))) refuse(Code.ALREADY_FRIENDS);
  for (const id of uids) {
    const other = personOf(player.world, id);
    if (other === player) refuse(Code.NOT_FOUND);
    if (tp !== FRIENDSHIP) {
      endFriendship(player, other);
      own.blocked = [...without(own.blocked, id), id];
    } else if (own.requests.includes(id)) {
      befriend(player, other);
    } else if (!own.friends.includes(id)) {
      own.asked = [...without(own.asked, id), id];
      const theirs = relations.of(other);
      if (isMadeUp(id) || theirs.blocked.includes(player.id)) continue;
      theirs.requests = [...without(theirs.requests, player.id), player.id];
    }
  }
  return { uids, tp };
});

answer('C2S_DelFriend', (player, { id, tp }) => {
  const own = relations.of(player);
  if (!(tp === FRIENDSHIP ? own.friends : own.blocked).includes(id)) refuse(Code.NOT_FOUND);
  if (tp === FRIENDSHIP) endFriendship(player, personOf(player.world, id));
  else own.blocked = without(own.blocked, id);
  return { id, tp };
});

answer('C2S_ConfirmAddFriend', (player, { id, accept }) => {
  if (!relations.of(player).requests.includes(id)) refuse(Code.NOT_FOUND);
  const other = personOf(player.world, id);
  if (accept) befriend(player, other);
  else {
    endFriendship(player, other);
    tellRefusal(player, other);
  }
  return { id, accept };
});

/**
 * Lets the client of the player who was refused offer a new request. It learns this from the recommended strangers, which
 * leave out most players, such as those that he has found by their names.
 */
function tellRefusal(player: Player, refused: Player): void {
  const { recommends, ...lists } = friendLists(refused);
  if (recommends.some(({ id }) => id === player.id)) return;
  const all = [...recommends, friendRecord(refused, player)];
  refused.push('S2C_GetFriendList', { ret: 1, ...lists, recommends: all });
}

answer('C2S_FriendPresent', (player, { id: ids }) => {
  const { sent } = gifts.of(player);
  const fresh = [...new Set(ids)].filter(
    (id) => relations.of(player).friends.includes(id) && !sent.includes(id),
  );
  if (fresh.length === 0) refuse(Code.DONE);
  sent.push(...fresh);
  for (const id of fresh) {
    const other = player.world.player(id);
    gifts.of(other).waiting.push(player.id);
  }
  return { id: fresh };
});

/** Collects the gift of one friend, or all waiting ones, up to the daily limit (`Parameter.FriendGiftsPerDay`). */
answer('C2S_GetFriendPresent', (player, { id }) => {
  const today = gifts.of(player);
  const uid = today.waiting.filter((other) => !id || other === id).slice(0, GIFTS_PER_DAY - today.collected);
  if (uid.length === 0) refuse(today.collected >= GIFTS_PER_DAY ? Code.USED_UP : Code.NOTHING_WAITS);
  today.waiting = today.waiting.filter((other) => !uid.includes(other));
  today.collected += uid.length;
  gain(player, [energy(GIFT_ENERGY * uid.length)]);
  return { uid };
});

answer('C2S_AddOrDelTalkList', (player, { id, oper }) => {
  if (id === player.id || (oper !== ADD && oper !== REMOVE)) refuse(Code.NOT_FOUND);
  const own = relations.of(player);
  own.contacts = without(own.contacts, id);
  if (oper === ADD) own.contacts.push(personOf(player.world, id).id);
  return { id, oper };
});
