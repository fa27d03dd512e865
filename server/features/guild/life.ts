import { BattleType } from '../../../src/core/enums/game.ts';
import { dailyPart } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { World } from '../../world/world.ts';
import { damageOf, hourOf } from '../people/boss-damage.ts';
import { isMadeUp } from '../people/made-up.ts';
import { neighbours } from '../people/people.ts';
import { donate } from './donations.ts';
import { GuildEvent, guildOf, isFull, isTheirs, note } from './guilds.ts';
import { apply } from './joining.ts';

/** The made-up players who have done today's share for their guild, or looked for one. */
const busy = dailyPart<number[], World>('guildLife', () => []);

// Each day, at his hour, each of them donates and fights the boss. Whoever has no guild looks for one.
asTimePasses((player) => {
  const guild = guildOf(player);
  if (!guild) return;
  const { clock } = player.world;
  const done = busy.of(player.world);
  const atHis = (other: typeof player) => clock.midnight() + 3600 * hourOf(other);
  const present = neighbours(player)
    .filter((other) => isMadeUp(other.id) && !done.includes(other.id) && atHis(other) <= clock.now())
    .sort((a, b) => hourOf(a) - hourOf(b));
  for (const other of present) {
    const theirs = guildOf(other);
    if (theirs !== guild && (theirs || isTheirs(guild) || isFull(guild))) continue;
    done.push(other.id);
    // A guild that was founded later in the day has nothing to tell of before.
    const founded = guild.log.at(-1)?.time ?? 0;
    clock.at(Math.max(atHis(other), founded), () => {
      if (theirs) {
        donate(guild, other);
        note(guild, other, GuildEvent.Damage, damageOf(other, BattleType.GuildBoss));
      } else if (!guild.applications.includes(other.id)) apply(guild, other);
    });
  }
});
