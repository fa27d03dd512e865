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
import { DAY } from '../../world/clock.ts';
import { tell } from '../../world/copies.ts';
import { dailyPart } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { gain, goodsOf } from '../goods.ts';
import { bossDamage, damageOf } from '../people/boss-damage.ts';
import { rankingOf } from '../people/ranking.ts';
import { addToGuildLog, type Guild, GuildEvent, guildOf, memberships, ownGuild } from './guilds.ts';
import { guildDay } from './records.ts';

const boss = Object.values(tables.TableGangBoss)[0]!;
const OWN = 1;

/** Today's layers of the attack boost, by guild. Each member may buy some. */
const layers = dailyPart<Record<number, number>, World>('guildBoosts', () => ({}));

const layersOf = (guild: Guild | null, { world }: Player) => (guild && layers.of(world)[guild.id]) ?? 0;

const damageBy = (player: Player) => damageOf(player, BattleType.GuildBoss);

function damageOfAll({ members }: Guild, { world }: Player): number {
  return members.reduce((sum, { id }) => sum + damageBy(world.player(id)), 0);
}

tell([memberships, guildDay, bossDamage], (player) => {
  const guild = guildOf(player);
  const stren = layersOf(guild, player);
  return message('S2C_GetGuildBossInfo', {
    bossId: boss.id,
    totalHurt: guild ? damageOfAll(guild, player) : 0,
    stren,
    nxtRstTm: stren ? player.world.clock.midnight() + DAY : 0,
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

export function logBossDamage(player: Player, damage: number): void {
  const guild = guildOf(player);
  if (guild) addToGuildLog(guild, player, GuildEvent.Damage, Math.floor(damage));
}

answer('C2S_GuildBossDamageRank', (player, { num }) => {
  const members = ownGuild(player).members.map(({ id }) => player.world.player(id));
  const { ranks, place, value } = rankingOf(player, members, damageBy, num);
  return { num, rank_data: ranks, self_rank: place, last_damage_hp: value, mem_num: members.length };
});

/** Claims all ready rewards for today's damage: those of the named one's kind, up to the named one. */
answer('C2S_GuildBossAward', (player, { id }) => {
  const guild = ownGuild(player);
  const { awardType } = tables.TableHurtReward[id] ?? refuse(Code.NOT_FOUND);
  const damage = awardType === OWN ? damageBy(player) : damageOfAll(guild, player);
  const { rewards } = guildDay.of(player);
  const ready = Object.values(tables.TableHurtReward).filter(
    (row) => row.awardType === awardType && row.id <= id && row.hurt <= damage && !rewards.includes(row.id),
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
