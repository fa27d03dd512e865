import type { Guild as GuildBody, GuildMember } from '../../../src/codec/index.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { GangPosition } from '../../../src/core/enums/social.ts';
import type { Body, Plain } from '../../wire/bodies.ts';
import { message } from '../../wire/message.ts';
import { tell } from '../../world/copies.ts';
import { dailyPart } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { bossDamage, damageOf } from '../people/boss-damage.ts';
import { lostProfile, nameOf, publicProfile } from '../people/people.ts';
import { type Guild, guildOf, leaderOf, type Member, memberOf, memberships, membersOf } from './guilds.ts';

/** What a member has done for the guild today. The limits are decided in `boss.ts` and `donations.ts`. */
export const guildDay = dailyPart('guildDay', () => ({
  /** Boost layers bought against the guild boss. */
  boosts: 0,
  /** Claimed damage rewards. */
  rewards: [] as number[],
  /** A guild has expelled the player. */
  isExpelled: false,
  paidDonations: 0,
  freeDonations: 0,
}));

/** A guild's record as sent to `viewer`. Members also see whether applications are waiting. */
export function guildRecord(guild: Guild, viewer: Player): Plain<GuildBody> {
  const { id, name, icon, level, fund, declaration, announcement, members, applications } = guild;
  const isMember = members.some((member) => member.id === viewer.id);
  const leader = leaderOf(guild);
  return {
    id,
    name,
    icon,
    level,
    fund,
    exp: fund,
    declaration,
    announcement,
    leader,
    leader_name: nameOf(viewer.world, leader),
    member_num: members.length,
    has_application: Number(isMember ? applications.length > 0 : applications.includes(viewer.id)),
    // For other players, only guilds that check applicants have this field: the client's quick joining goes by it.
    ...(isMember || !guild.isOpen ? { auto_check_app: guild.isOpen ? 0 : 1 } : {}),
    limit_lv: guild.limitLevel,
  };
}

/** All members whose files can be read, and the leader in any case: members can replace him. */
export function memberRecords(guild: Guild, viewer: Player): Plain<GuildMember>[] {
  const readable = new Set(membersOf(guild, viewer).map(({ id }) => id));
  return guild.members
    .filter(({ id, position }) => readable.has(id) || position === GangPosition.huiZhang)
    .map((member) => memberRecord(viewer, member));
}

export function memberRecord(
  { world }: Player,
  { id, position, total, day, today }: Member,
): Plain<GuildMember> {
  const [player] = world.readable([id]);
  return {
    uid: id,
    ...(player ? publicProfile(player) : lostProfile(world, id)),
    position,
    today_contribution: day === world.clock.day() ? today : 0,
    max_contribution: total,
  };
}

// Sent at the sign-in, and after changes with the next keep-alive at the latest.

tell([memberships, guildDay, bossDamage], (player) => {
  const guild = guildOf(player);
  const { joined: JoinTime, nextJoin: next_join, nextCreate: next_create } = memberships.of(player);
  const { boosts, rewards, paidDonations, freeDonations } = guildDay.of(player);
  const guild_info: Body<'S2C_GetUserGuildInfo'>['guild_info'] = {
    next_join,
    next_create,
    JoinTime,
    stren: boosts,
    total_hurt: damageOf(player, BattleType.GuildBoss),
    bossrd: rewards.map((k) => ({ k, v: 1 })),
    donation_info: { donate_num: paidDonations, freeNum: freeDonations },
    position: 0,
    has_applicaiton: false,
  };
  if (guild) {
    const { position } = memberOf(guild, player.id);
    const mayAnswer = position <= GangPosition.fuHuiZhang;
    Object.assign(guild_info, {
      position,
      has_applicaiton: mayAnswer && guild.applications.length > 0,
      guild_name: guild.name,
      guild_level: guild.level,
      auto_check_app: guild.isOpen ? 0 : 1,
    });
  }
  return message('S2C_GetUserGuildInfo', { ret: 1, joined: guild !== null, guild_info, status: 0 });
});

/** Sends the guild's record to its members. */
export function sendGuild(guild: Guild, player: Player): void {
  const [member] = membersOf(guild, player);
  if (member) sendToMembers(guild, player, { guild: { update: [guildRecord(guild, member)] } });
}

/** Sends a change to all members who are online. */
export function sendToMembers(guild: Guild, player: Player, body: Body<'S2C_SimpleGuildChangedNotify'>) {
  for (const member of membersOf(guild, player)) {
    if (member.isOnline) member.push('S2C_SimpleGuildChangedNotify', body);
  }
}
