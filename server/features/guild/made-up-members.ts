// What computer-run members do for their guild each day. How strong they are: `../people/made-up.ts`.

import { BattleType } from '../../../src/core/enums/game.ts';
import { dailyPart } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { World } from '../../world/world.ts';
import { activeHourOf, damageOf } from '../people/boss-damage.ts';
import { isMadeUp } from '../people/made-up.ts';
import { neighbours } from '../people/people.ts';
import { addGuildDamage } from './damage.ts';
import { donate } from './donations.ts';
import { guildOf, isFull, isMadeUpGuild } from './guilds.ts';
import { applyToGuild } from './joining.ts';

/** Made-up players who have already been active for their guild today, or applied to one. */
const busy = dailyPart<number[], World>('guildLife', () => []);

// Each made-up player is active once a day, at an hour of his own: he donates and fights the guild boss, or applies
// to a guild.
asTimePasses((player) => {
  const guild = guildOf(player);
  if (!guild) return;
  const { clock } = player.world;
  const done = busy.of(player.world);
  const atHis = (other: typeof player) => clock.atHour(activeHourOf(other));
  const present = neighbours(player)
    .filter((other) => isMadeUp(other.id) && !done.includes(other.id) && atHis(other) <= clock.now())
    .sort((a, b) => activeHourOf(a) - activeHourOf(b));
  for (const other of present) {
    const theirs = guildOf(other);
    if (theirs !== guild && (theirs || isMadeUpGuild(guild) || isFull(guild))) continue;
    done.push(other.id);
    // Nothing may happen before the guild was founded.
    const founded = guild.log.at(-1)?.time ?? 0;
    clock.at(Math.max(atHis(other), founded), () => {
      if (theirs) {
        donate(guild, other);
        addGuildDamage(other, damageOf(other, BattleType.GuildBoss));
      } else if (!guild.applications.includes(other.id)) applyToGuild(guild, other);
    });
  }
});
