// What is stored for each guild. Founding (its price) and joining: `joining.ts`; leaving, positions, an absent leader:
// `members.ts`; number of members: `maxPeople` in `content/tables/social/guild.ts`.

import { GangPosition } from '../../../src/core/enums/social.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { isMadeUp, rankOf } from '../people/made-up.ts';
import { neighbours } from '../people/people.ts';
import { users } from '../user.ts';

export interface Member {
  id: number;
  position: GangPosition;
  /** Experience that this member has brought the guild: in all, and on `day`. */
  total: number;
  day: number;
  today: number;
}

/** Types of entries in the guild's log, as clients know them. */
export enum GuildEvent {
  Damage = 2,
  Donation = 3,
  Joined = 4,
  Handed = 5,
  Left = 6,
  Impeached = 7,
  Kicked = 8,
}

export interface Guild {
  id: number;
  server: number;
  name: string;
  icon: number;
  level: number;
  /** Experience towards the next level. */
  fund: number;
  declaration: string;
  announcement: string;
  /** Whether applicants join at once, without a check. */
  isOpen: boolean;
  limitLevel: number;
  members: Member[];
  applications: number[];
  /** Newest first. */
  log: { type: GuildEvent; time: number; name: string; harm?: number }[];
  /** The made-up member to whom a player has handed over the leadership. */
  handedTo?: number;
  /** Damage to the guild boss, by day and player: `damage.ts`. */
  damage: Record<number, Record<number, number>>;
}

const FIRST_ID = 300_001;
const KEPT_EVENTS = 50;

/** All guilds by id. */
export const guilds = part<Record<number, Guild>, World>('guilds', () => ({}));
/** Id of the latest guild. Ids are never reused, since players and chat refer to them. */
const lastGuild = part<{ id: number }, World>('lastGuild', () => ({ id: FIRST_ID - 1 }));

/**
 * The player's guild (0 for none), when he joined it, and the times from which he may join or found another one.
 */
export const memberships = part('guildLife', () => ({ guild: 0, joined: 0, nextJoin: 0, nextCreate: 0 }));

export function guildOf(player: Player): Guild | null {
  return guilds.of(player.world)[memberships.of(player).guild] ?? null;
}

export function ownGuild(player: Player): Guild {
  return guildOf(player) ?? refuse(Code.NO_GUILD);
}

export function memberOf(guild: Guild, id: number): Member {
  return guild.members.find((member) => member.id === id) ?? refuse(Code.NO_MEMBER);
}

/** The members whose files can be read. */
export const membersOf = ({ members }: Guild, { world }: Player | World): Player[] =>
  world.readable(members.map(({ id }) => id));

export function nameOfGuild(player: Player): string {
  return guildOf(player)?.name ?? '';
}

export function createGuild(
  leader: Player,
  wanted: Pick<Guild, 'name'> & Partial<Pick<Guild, 'icon' | 'declaration' | 'announcement' | 'isOpen'>>,
): Guild {
  const id = ++lastGuild.of(leader.world).id;
  const guild: Guild = {
    icon: 0,
    declaration: '',
    announcement: '',
    isOpen: true,
    ...wanted,
    id,
    server: users.of(leader).sid,
    level: 1,
    fund: 0,
    limitLevel: 1,
    members: [],
    applications: [],
    log: [],
    damage: {},
  };
  guilds.of(leader.world)[id] = guild;
  addMember(guild, leader, GangPosition.huiZhang);
  return guild;
}

/** Most members at each level: `maxPeople` in `content/tables/social/guild.ts`. */
export function isFull({ level, members }: Guild): boolean {
  return members.length >= tables.TableGang[level]!.maxPeople;
}

/** Adds a member, which ends all his applications. His contributions count from 0. */
export function addMember(guild: Guild, player: Player, position = GangPosition.chengYuan): void {
  for (const other of Object.values(guilds.of(player.world))) {
    other.applications = other.applications.filter((id) => id !== player.id);
  }
  guild.members.push({ id: player.id, position, total: 0, day: 0, today: 0 });
  if (!isMadeUp(player.id)) delete guild.handedTo;
  replaceMadeUpLeader(guild);
  Object.assign(memberships.of(player), { guild: guild.id, joined: player.world.clock.now() });
  addToGuildLog(guild, player, GuildEvent.Joined);
}

/** Removes a member with his contributions. The guild keeps the experience. */
export function removeMember(guild: Guild, player: Player): void {
  guild.members = guild.members.filter(({ id }) => id !== player.id);
  memberships.of(player).guild = 0;
}

export function addToGuildLog(guild: Guild, player: Player, type: GuildEvent, harm?: number): void {
  const entry = { type, time: player.world.clock.now(), name: users.of(player).name };
  guild.log.unshift(harm === undefined ? entry : { ...entry, harm });
  guild.log.length = Math.min(guild.log.length, KEPT_EVENTS);
}

// Guilds of made-up players

const MADE_UP_GUILDS: [
  name: string,
  declaration: string,
  level: number,
  isOpen: boolean,
  limitLevel: number,
][] = [
  ['长夜守望', '墙在人在，每天都打BOSS', 6, false, 20],
  ['铁锅骑士团', '打完怪物一起吃夜宵', 3, true, 1],
  ['慢慢来公会', '不催不赶，有空就来砍一刀', 1, true, 1],
  ['早睡早起', '十点以后请保持安静', 2, false, 10],
];
/** How many of a server's made-up players are in a guild at first. */
const MADE_UP_MEMBERS = 20;

/** All guilds on the player's server. Founds those of the made-up players at first use. */
export function guildsOnServer(player: Player): Guild[] {
  const { sid } = users.of(player);
  const found = () => Object.values(guilds.of(player.world)).filter(({ server }) => server === sid);
  if (!found().some(isMadeUpGuild)) foundMadeUpGuilds(player);
  return found();
}

export function leaderOf({ members }: Guild): number {
  return members.find(({ position }) => position === GangPosition.huiZhang)?.id ?? 0;
}

/** The next leader: real players come first, then the highest position, then who has contributed most. */
export function heirOf({ members }: Guild): Member | undefined {
  const [heir] = members.toSorted(
    (a, b) => Number(isMadeUp(a.id)) - Number(isMadeUp(b.id)) || a.position - b.position || b.total - a.total,
  );
  return heir;
}

/**
 * Lets a real member lead a guild that players have founded. If all of them had left it, a made-up player leads, who
 * would never leave nor be absent for long. The made-up players' own guilds keep their leaders. So do those that a
 * player has handed over, until another one joins.
 */
function replaceMadeUpLeader(guild: Guild): void {
  const leader = leaderOf(guild);
  const heir = heirOf(guild);
  const isOwn = rankOf(leader) < MADE_UP_GUILDS.length || leader === guild.handedTo;
  if (!isMadeUp(leader) || isOwn || !heir || isMadeUp(heir.id)) return;
  memberOf(guild, leader).position = GangPosition.chengYuan;
  heir.position = GangPosition.huiZhang;
}

/** Whether a made-up player leads the guild. */
export const isMadeUpGuild = (guild: Guild) => isMadeUp(leaderOf(guild));

function foundMadeUpGuilds(player: Player): void {
  const founders = neighbours(player).filter(({ id }) => isMadeUp(id) && rankOf(id) < MADE_UP_MEMBERS);
  MADE_UP_GUILDS.forEach(([name, declaration, level, isOpen, limitLevel], i) => {
    const [leader, vice, ...others] = founders.filter(({ id }) => rankOf(id) % MADE_UP_GUILDS.length === i);
    const guild = createGuild(leader!, { name, icon: i, declaration, announcement: '欢迎回家！', isOpen });
    Object.assign(guild, { level, limitLevel });
    addMember(guild, vice!, GangPosition.fuHuiZhang);
    for (const other of others) addMember(guild, other);
  });
}
