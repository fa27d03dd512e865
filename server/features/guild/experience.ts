// The guild's level and experience. Experience comes from donations (`donations.ts`) and guild tasks
// (`content/tables/activity/guild-tasks.ts`), whose limits are decided there. A higher level only brings room for more
// members (`content/tables/social/guild.ts`).

import { item } from '../../../content/tables/ids.ts';
import { tables } from '../../tables.ts';
import { goodsOf, useAtOnce } from '../goods.ts';
import { type Guild, guildOf, memberOf } from './guilds.ts';
import { sendGuild } from './records.ts';

// Experience that a member gains goes to his guild.
useAtOnce(item.guildExperience, (player, amount) => {
  const guild = guildOf(player);
  if (!guild) return;
  const member = memberOf(guild, player.id);
  const day = player.world.clock.day();
  if (member.day !== day) Object.assign(member, { day, today: 0 });
  member.today += amount;
  member.total += amount;
  guild.fund += amount;
  for (let need = needOf(guild); need > 0 && guild.fund >= need; need = needOf(guild)) {
    guild.fund -= need;
    guild.level++;
  }
  sendGuild(guild, player);
});

/** Experience for the guild's next level (`upUse` in `content/tables/social/guild.ts`); 0 at the highest one. */
function needOf({ level }: Guild): number {
  const costs = tables.TableGang[level]!.upUse.map(goodsOf);
  return costs.find(([, id]) => id === item.guildExperience)?.[2] ?? 0;
}
