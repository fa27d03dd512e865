// Finding, founding and joining guilds. Founding costs `Parameter.GuildFoundingPrice` diamonds; after leaving a guild,
// players must wait (`WAIT_AFTER_LEAVING` in `members.ts`).

import { diamonds } from '../../../content/tables/ids.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { GangPosition, GuildQuery } from '../../../src/core/enums/social.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameter } from '../../tables.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { checkOpen } from '../functions.ts';
import { spend } from '../goods.ts';
import { madeUpNeighbours, personOf, publicProfile } from '../people/people.ts';
import { checkName, checkText } from '../texts.ts';
import { users } from '../user.ts';
import {
  addMember,
  createGuild,
  type Guild,
  guildOf,
  guilds,
  guildsOnServer,
  isFull,
  isMadeUpGuild,
  memberOf,
  memberships,
  membersOf,
  ownGuild,
  removeMember,
} from './guilds.ts';
import { guildRecord, memberRecord, memberRecords, sendGuild, sendToMembers } from './records.ts';

const PRICE = parameter(Parameter.GuildFoundingPrice);
const PAGE_SIZE = 20;
/** Number of badges to choose from. */
const BADGES = 4;
const ACCEPT = 1;

answer('C2S_QueryGuild', (player, { op, guild_name, skip }) => {
  const isWanted = ({ id, name }: Guild) => name.includes(guild_name) || String(id) === guild_name;
  const found = guildsOnServer(player).filter((guild) => op !== GuildQuery.Search || isWanted(guild));
  const page = found.toSorted((a, b) => b.level - a.level || b.fund - a.fund).slice(skip, skip + PAGE_SIZE);
  return { op, skip, total_num: found.length, guild: page.map((guild) => guildRecord(guild, player)) };
});

answer('C2S_QueryGuildMall', (player) => {
  const guild = ownGuild(player);
  return { guild: guildRecord(guild, player), member: memberRecord(player, memberOf(guild, player.id)) };
});

answer('C2S_GetGuildDetails', (player, { guild_id }) => {
  const guild = guilds.of(player.world)[guild_id] ?? refuse(Code.GUILD_GONE);
  return {
    guild: guildRecord(guild, player),
    member: memberRecords(guild, player),
  };
});

// --- Founding, for `Parameter.GuildFoundingPrice` diamonds

answer('C2S_CreateGuild', (player, { guild_name, declaration, announcement, isCheck, icon }) => {
  checkOpen(player, FunctionType.Guild);
  if (guildOf(player)) refuse(Code.IN_GUILD);
  if (memberships.of(player).nextCreate > player.world.clock.now()) refuse(Code.GUILD_PAUSE);
  checkName(
    guild_name,
    guildsOnServer(player).map(({ name }) => name),
  );
  checkText(declaration + announcement);
  if (icon >= BADGES) refuse(Code.NOT_FOUND);
  spend(player, [diamonds(PRICE)]);
  const guild = createGuild(player, { name: guild_name, declaration, announcement, isOpen: isCheck, icon });
  // Sent after the reply, which makes the client open the guild: an earlier update would open it twice.
  player.tellLast(memberships);
  for (const other of takeMadeUpMembers(player)) {
    if (isCheck) addMember(guild, other);
    else guild.applications.push(other.id);
  }
  return { guild: guildRecord(guild, player) };
});

/** Made-up players who join a new guild. */
const MADE_UP_MEMBERS = 4;

/**
 * Takes made-up players for a new guild: those without a guild first, then plain members of made-up players' guilds.
 */
function takeMadeUpMembers(player: Player): Player[] {
  const others = madeUpNeighbours(player);
  const members = others.filter((other) => {
    const guild = guildOf(other);
    return guild && isMadeUpGuild(guild) && memberOf(guild, other.id).position === GangPosition.chengYuan;
  });
  const found = [...others.filter((other) => !guildOf(other)), ...members.reverse()].slice(
    0,
    MADE_UP_MEMBERS,
  );
  for (const other of found) {
    const guild = guildOf(other);
    if (guild) removeMember(guild, other);
  }
  return found;
}

// --- Joining, for free. Each guild sets the least level itself. The wait after leaving another guild:
// `WAIT_AFTER_LEAVING` in `members.ts`

answer('C2S_GuildApplication', (player, { guild_id, op }) => {
  checkOpen(player, FunctionType.Guild);
  const guild = guilds.of(player.world)[guild_id] ?? refuse(Code.GUILD_GONE);
  const { level, sid } = users.of(player);
  if (guildOf(player)) refuse(Code.IN_GUILD);
  if (guild.server !== sid) refuse(Code.NOT_FOUND);
  if (level < guild.limitLevel) refuse(Code.LOW_LEVEL);
  if (memberships.of(player).nextJoin > player.world.clock.now()) refuse(Code.GUILD_PAUSE);
  if (isFull(guild)) refuse(Code.GUILD_FULL);
  if (guild.applications.includes(player.id)) refuse(Code.APPLIED);
  applyToGuild(guild, player);
  return { guild_id, op };
});

export function applyToGuild(guild: Guild, player: Player): void {
  if (guild.isOpen) {
    addApplicant(guild, player);
    return;
  }
  guild.applications.push(player.id);
  updateOfficers(guild, player);
  // Also updates the leader, whose record may still say that no application is waiting.
  sendGuild(guild, player);
}

function addApplicant(guild: Guild, player: Player): void {
  addMember(guild, player);
  sendToMembers(guild, player, { member: { insert: [memberRecord(player, memberOf(guild, player.id))] } });
  sendGuild(guild, player);
}

/**
 * Updates the leader and vice leaders, whose records say whether applications are waiting. Reading a player's part is
 * enough: the server then compares his record with the one sent last.
 */
function updateOfficers(guild: Guild, player: Player): void {
  for (const member of membersOf(guild, player)) {
    if (memberOf(guild, member.id).position <= GangPosition.fuHuiZhang) memberships.of(member);
  }
}

// Guilds led by made-up players accept an application as time passes, if there is room.
asTimePasses((player) => {
  if (guildOf(player)) return;
  const guild = Object.values(guilds.of(player.world)).find(
    (other) => other.applications.includes(player.id) && isMadeUpGuild(other) && !isFull(other),
  );
  if (guild) addApplicant(guild, player);
});

answer('C2S_GetGuildApplication', (player) => {
  const applicants = player.world.readable(managedGuild(player).applications);
  return { applications: applicants.map((one) => ({ uid: one.id, ...publicProfile(one) })) };
});

answer('C2S_GuildCheckApplication', (player, { application_ids, op }) => {
  const guild = managedGuild(player);
  const applicants = guild.applications.filter((id) => application_ids.includes(id));
  if (applicants.length === 0) refuse(Code.NOT_FOUND);
  guild.applications = guild.applications.filter((id) => !applicants.includes(id));
  updateOfficers(guild, player);
  if (op !== ACCEPT) return { application_ids, op };
  for (const id of applicants) {
    if (isFull(guild)) refuse(Code.GUILD_FULL);
    addApplicant(guild, personOf(player.world, id));
  }
  const userName = applicants.map((id) => users.of(player.world.player(id)).name);
  return { application_ids, op, userName };
});

/** The player's guild, or a refusal unless he is its leader or vice leader. `lowest` is the lowest position allowed. */
export function managedGuild(player: Player, lowest = GangPosition.fuHuiZhang): Guild {
  const guild = ownGuild(player);
  if (memberOf(guild, player.id).position > lowest) refuse(Code.NO_RIGHT);
  return guild;
}
