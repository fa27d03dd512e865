// Guild members: who may do what, what happens when the leader is absent, and leaving. Who leaves loses his
// contribution to the guild, and must wait before he joins another one (`WAIT_AFTER_LEAVING`). Number of members:
// `maxPeople` in `content/tables/social/guild.ts`.

import { diamonds } from '../../../content/tables/ids.ts';
import { GangPosition, GuildText } from '../../../src/core/enums/social.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameter, tables } from '../../tables.ts';
import { DAY } from '../../world/clock.ts';
import type { Player } from '../../world/player.ts';
import { keepInPast } from '../../world/stored-times.ts';
import { spend } from '../goods.ts';
import { sendMail } from '../mail.ts';
import { awaySince, personOf } from '../people/people.ts';
import { checkName, checkText } from '../texts.ts';
import { payBeforeExpulsion } from './boss.ts';
import {
  addToGuildLog,
  type Guild,
  GuildEvent,
  guilds,
  guildsOnServer,
  heirOf,
  leaderOf,
  memberOf,
  memberships,
  ownGuild,
  removeMember,
} from './guilds.ts';
import { managedGuild } from './joining.ts';
import { memberRecord, memberRecords, sendGuild, sendToMembers } from './records.ts';

const RENAMING_PRICE = parameter(Parameter.GuildRenamingPrice);
const LONGEST_ABSENCE = DAY * parameter(Parameter.LeaderAbsenceDays);
/**
 * Seconds after leaving a guild until the player may join or found another one. Expelled players needn't wait, as they
 * didn't choose to leave.
 */
const WAIT_AFTER_LEAVING = 3600;

keepInPast(memberships, (life, latest) => {
  life.joined = latest(life.joined);
  life.nextJoin = latest(life.nextJoin, WAIT_AFTER_LEAVING);
  life.nextCreate = latest(life.nextCreate, WAIT_AFTER_LEAVING);
});

/** The mail whose text is a parameter. */
const GUILD_MAIL = 1003;

answer('C2S_GetGuildMember', (player) => ({
  members: memberRecords(ownGuild(player), player),
}));

answer('C2S_GetGuildLog', (player, { tp }) => {
  const { log } = ownGuild(player);
  const notice = log.map(({ name, ...entry }) => ({ ...entry, UserName: name }));
  return { tp, notices: notice.length > 0 ? [{ date: notice[0]!.time, notice }] : [] };
});

// --- Positions

/**
 * Only the leader appoints and dismisses vice leaders, hands over the leadership and renames the guild. Vice leaders
 * also answer applications and change the guild's texts. Anybody can expel members of a lower position. When the leader
 * leaves, `heirOf` takes over. A guild without members is deleted.
 */
function promote(guild: Guild, player: Player, id: number, position: GangPosition): void {
  const member = memberOf(guild, id);
  member.position = position;
  // Reading the part makes the server send his own record, too.
  for (const one of player.world.readable([id])) memberships.of(one);
  sendToMembers(guild, player, { member: { update: [memberRecord(player, member)] } });
}

function transferLeadership(guild: Guild, player: Player, id: number): void {
  promote(guild, player, leaderOf(guild), GangPosition.chengYuan);
  promote(guild, player, id, GangPosition.huiZhang);
}

/** Most vice leaders: `colLeaderumn` in `content/tables/social/guild.ts`. */
answer('C2S_GuildPromote', (player, { uid, position }) => {
  const guild = managedGuild(player, GangPosition.huiZhang);
  if (uid === player.id || position <= GangPosition.huiZhang || position > GangPosition.chengYuan)
    refuse(Code.NOT_FOUND);
  const places = tables.TableGang[guild.level]!.colLeaderumn;
  const held = guild.members.filter((member) => member.position === GangPosition.fuHuiZhang).length;
  if (position === GangPosition.fuHuiZhang && held >= places) refuse(Code.NO_PLACE);
  promote(guild, player, uid, position);
  return { uid, position };
});

answer('C2S_GuildTransfer', (player, { uid }) => {
  const guild = managedGuild(player, GangPosition.huiZhang);
  if (uid === player.id) refuse(Code.NOT_FOUND);
  transferLeadership(guild, player, uid);
  guild.handedTo = uid;
  addToGuildLog(guild, player, GuildEvent.Handed);
});

/**
 * Any member takes over the leadership when the leader has been offline for three days
 * (`Parameter.LeaderAbsenceDays`). He must have been a member for as long: otherwise a stranger could join and take
 * the guild at once.
 */
answer('C2S_LeaderImpeachment', (player) => {
  const guild = ownGuild(player);
  const { world } = player;
  const leader = leaderOf(guild);
  const since = awaySince(world, leader);
  const { joined } = memberships.of(player);
  if (!since || world.clock.now() - Math.max(since, joined) < LONGEST_ABSENCE) refuse(Code.NOT_YET);
  transferLeadership(guild, player, player.id);
  for (const one of world.readable([leader])) addToGuildLog(guild, one, GuildEvent.Impeached);
});

// --- Leaving

answer('C2S_GuildKick', (player, { uid }) => {
  const guild = ownGuild(player);
  if (memberOf(guild, uid).position <= memberOf(guild, player.id).position) refuse(Code.NO_RIGHT);
  sendToMembers(guild, player, { member: { delete: [uid] } });
  const member = personOf(player.world, uid);
  payBeforeExpulsion(member);
  removeMember(guild, member);
  addToGuildLog(guild, member, GuildEvent.Kicked);
  sendGuild(guild, player);
  sendMail(member, GUILD_MAIL, { content: `你已离开公会“${guild.name}”。` }, [], player.id);
});

answer('C2S_GuildLeave', (player) => {
  const guild = ownGuild(player);
  const isLeader = leaderOf(guild) === player.id;
  removeMember(guild, player);
  const until = player.world.clock.now() + WAIT_AFTER_LEAVING;
  Object.assign(memberships.of(player), { nextJoin: until, nextCreate: until });
  addToGuildLog(guild, player, GuildEvent.Left);
  const next = heirOf(guild);
  if (!next) delete guilds.of(player.world)[guild.id];
  else if (isLeader) promote(guild, player, next.id, GangPosition.huiZhang);
  sendToMembers(guild, player, { member: { delete: [player.id] } });
  sendGuild(guild, player);
});

// --- The guild's texts and settings

/** A new name costs `Parameter.GuildRenamingPrice` diamonds; the other texts are free. No limit. */
answer('C2S_SetGuildMessage', (player, { content, type }) => {
  checkText(content);
  const isName = type === GuildText.Name;
  const guild = managedGuild(player, isName ? GangPosition.huiZhang : GangPosition.fuHuiZhang);
  if (isName) {
    checkName(
      content,
      guildsOnServer(player).map(({ name }) => name),
    );
    spend(player, [diamonds(RENAMING_PRICE)]);
    guild.name = content;
  } else if (type === GuildText.Declaration) guild.declaration = content;
  else if (type === GuildText.Announcement) guild.announcement = content;
  else refuse(Code.NOT_FOUND);
  sendGuild(guild, player);
  return { content, type };
});

answer('C2S_SetGuildAutoCheck', (player, { auto_check, limit_lv }) => {
  const guild = managedGuild(player);
  guild.isOpen = auto_check === 0;
  guild.limitLevel = limit_lv || guild.limitLevel;
  sendGuild(guild, player);
  return { auto_check, limit_lv };
});
