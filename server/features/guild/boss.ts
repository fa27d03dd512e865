// The guild boss: boosts, ranking and rewards for damage. Boosts are free: `dailyStrenghTime` a day for each member,
// up to `maxStrenghLayer` for the guild (`content/tables/social/guild.ts`). Rewards:
// `content/tables/battle/hurt-rewards.ts`. All of it starts again at midnight; rewards not claimed by then come by
// mail. Opening hours: `TableGangBoss.challengeTime`. Fights a day: `battle/challenges.ts`.

import type { FightUser } from '../../../src/codec/index.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import type { Plain } from '../../wire/bodies.ts';
import { message } from '../../wire/message.ts';
import { tell } from '../../world/copies.ts';
import { dailyPart, onReset } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { gain, goodsOf } from '../goods.ts';
import { mailUnclaimed } from '../mail.ts';
import { bossDamage, damageOf } from '../people/boss-damage.ts';
import { endLatestDay } from '../people/people.ts';
import { rankingOf } from '../people/ranking.ts';
import { addGuildDamage, damageFor, guildDamage } from './damage.ts';
import { type Guild, guildOf, guilds, memberships, membersOf, ownGuild } from './guilds.ts';
import { guildDay } from './records.ts';

const boss = Object.values(tables.TableGangBoss)[0]!;
/** Today's layers of the attack boost, by guild. Each member may buy some. */
const layers = dailyPart<Record<number, number>, World>('guildBoosts', () => ({}));

const layersOf = (guild: Guild | null, { world }: Player) => (guild && layers.of(world)[guild.id]) ?? 0;

tell([memberships, guildDay, bossDamage], (player) => {
  const guild = guildOf(player);
  const stren = layersOf(guild, player);
  const { clock } = player.world;
  return message('S2C_GetGuildBossInfo', {
    bossId: boss.id,
    totalHurt: guild ? guildDamage(guild, player.world) : 0,
    stren,
    nxtRstTm: stren ? clock.daysLater(1, clock.midnight()) : 0,
  });
});

answer('C2S_GuildBossBuyBuff', (player) => {
  const guild = ownGuild(player);
  const today = guildDay.of(player);
  const all = layers.of(player.world);
  const present = all[guild.id] ?? 0;
  if (today.boosts >= boss.dailyStrenghTime || present >= boss.maxStrenghLayer) refuse(Code.USED_UP);
  today.boosts++;
  all[guild.id] = present + 1;
  // Sent after the reply, since the client adds the boost itself when it arrives.
  player.tellLast(memberships);
  player.tellLast(guildDay);
});

/** Raises a member's attack against the guild boss by the guild's boost layers. */
export function applyGuildBoost(player: Player, { pets = [] }: Plain<FightUser>): void {
  const more = 1 + (boss.addAttr * layersOf(ownGuild(player), player)) / 1000;
  for (const attribute of pets.flatMap(({ attrs = [] }) => attrs)) {
    if (attribute.k === 'attack') attribute.v = Math.floor(attribute.v! * more);
  }
}

answer('C2S_GuildBossDamageRank', (player, { num }) => {
  const guild = ownGuild(player);
  const members = membersOf(guild, player);
  const { ranks, place, value } = rankingOf(player, members, (member) => damageFor(guild, member), num);
  return { num, rank_data: ranks, self_rank: place, last_damage_hp: value, mem_num: members.length };
});

// --- Rewards for damage

/** `awardType` of rewards for the player's own damage; the others are for his guild's. */
const OWN = 1;

interface Reached {
  /** The player's own damage of a day. */
  own: number;
  /** That of his guild. */
  all: number;
  /** Ids of rewards that he has claimed. */
  rewards: readonly number[];
}

const readyRewards = ({ own, all, rewards }: Reached) =>
  Object.values(tables.TableHurtReward).filter(
    ({ id, awardType, hurt }) => hurt <= (awardType === OWN ? own : all) && !rewards.includes(id),
  );

/**
 * Claims rewards for today's damage: all that are ready up to `id`, for the player's own damage or for the guild's, as
 * `id` is.
 */
answer('C2S_GuildBossAward', (player, { id }) => {
  const all = guildDamage(ownGuild(player), player.world);
  const own = damageOf(player, BattleType.GuildBoss);
  const { awardType } = tables.TableHurtReward[id] ?? refuse(Code.NOT_FOUND);
  const { rewards } = guildDay.of(player);
  const ready = readyRewards({ own, all, rewards }).filter(
    (row) => row.awardType === awardType && row.id <= id,
  );
  if (ready.length === 0) refuse(rewards.includes(id) ? Code.TAKEN : Code.NOT_YET);
  rewards.push(...ready.map((row) => row.id));
  return {
    id,
    awards: gain(
      player,
      ready.flatMap(({ award }) => award.map(goodsOf)),
    ),
  };
});

/** Mails the rewards that a player has reached and not claimed. */
function mailRewards(player: Player, reached: Reached): number[] {
  const ready = readyRewards(reached);
  mailUnclaimed(
    player,
    ['公会BOSS的伤害'],
    ready.flatMap(({ award }) => award.map(goodsOf)),
  );
  return ready.map(({ id }) => id);
}

onReset(guildDay, (player, { rewards }, day) => {
  const guild = guildOf(player);
  if (!guild) return;
  endLatestDay(player);
  const own = damageOf(player, BattleType.GuildBoss, day);
  mailRewards(player, { own, all: guildDamage(guild, player.world, day), rewards });
});

/** Mails an expelled member the rewards for his own damage of today. */
function payExpelled(player: Player): void {
  const { rewards } = guildDay.of(player);
  rewards.push(...mailRewards(player, { own: damageOf(player, BattleType.GuildBoss), all: 0, rewards }));
}

export function payBeforeExpulsion(player: Player): void {
  guildDay.of(player).isExpelled = true;
  payExpelled(player);
}

/**
 * Counts a fight's damage for the guild for which it began. If that has expelled the player meanwhile, he gets his
 * rewards by mail.
 */
export function endBossFight(player: Player, damage: number, guildId = 0): void {
  const guild = guilds.of(player.world)[guildId] ?? guildOf(player);
  addGuildDamage(player, damage, guild);
  if (guild !== guildOf(player) && guildDay.of(player).isExpelled) payExpelled(player);
}
