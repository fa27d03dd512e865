// Damage to the guild boss. It stays with the guild for which it was done, when the member leaves. A player's own damage
// of a day, whatever his guild: `../people/boss-damage.ts`. Rewards: `boss.ts`.

import { BattleType } from '../../../src/core/enums/game.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { activeHourOf, damageOf } from '../people/boss-damage.ts';
import { isMadeUp } from '../people/made-up.ts';
import { onDayEnd } from '../people/people.ts';
import { addToGuildLog, type Guild, GuildEvent, guildOf, guilds } from './guilds.ts';

/** As long as mails: who returns later finds no rewards for the guild's damage. */
const KEPT_DAYS = 30;

/** Stands for all members, in place of a player's id. */
const ALL = 0;

const sumOf = (damages: Readonly<Record<number, number>> = {}): number =>
  Object.values(damages).reduce((sum, damage) => sum + damage, 0);

/** Counts a player's damage for a guild, by default his own, and logs it there. */
export function addGuildDamage(player: Player, damage: number, guild = guildOf(player)): void {
  if (!guild) return;
  const days = guild.damage;
  const today = player.world.clock.day();
  for (const day of Object.keys(days).map(Number)) {
    if (day < today - KEPT_DAYS) delete days[day];
    // Rewards of past days only need the sum
    else if (day < today - 1) days[day] = { [ALL]: sumOf(days[day]) };
  }
  days[today] ??= {};
  days[today][player.id] = (days[today][player.id] ?? 0) + damage;
  addToGuildLog(guild, player, GuildEvent.Damage, damage);
}

/** What one player has done for the guild today. */
export const damageFor = (guild: Guild, { id, world }: Player): number =>
  guild.damage[world.clock.day()]?.[id] ?? 0;

/** All damage for the guild on a day, also by members who have left it since. */
export const guildDamage = (guild: Guild, world: World, day = world.clock.day()): number =>
  sumOf(guild.damage[day]);

// Computer-run members fight as time passes (`made-up-members.ts`). The others of the day follow when it ends.
onDayEnd((players, day) => {
  const late = players.filter((player) => isMadeUp(player.id) && !hasFoughtOn(player, day));
  for (const player of late.sort((a, b) => activeHourOf(a) - activeHourOf(b))) {
    const guild = guildOf(player);
    if (!guild || guild.members.every(({ id }) => isMadeUp(id))) continue;
    const { clock } = player.world;
    clock.at(clock.atHour(activeHourOf(player), clock.daysLater(day - clock.day())), () =>
      addGuildDamage(player, damageOf(player, BattleType.GuildBoss)),
    );
  }
});

const hasFoughtOn = ({ id, world }: Player, day: number) =>
  Object.values(guilds.of(world)).some((guild) => guild.damage[day]?.[id]);
