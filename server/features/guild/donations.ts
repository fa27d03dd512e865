// Donations to the guild. Free and paid ones a day (`dailyFree`, `daily`), price and reward: `TableGangJXBox` in
// `content/tables/social/guild.ts`. A privilege adds paid ones. The count starts again at midnight; unused ones
// lapse.

import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { PrivilegeSubType } from '../../../src/core/enums/game.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import type { Player } from '../../world/player.ts';
import { checkOpen } from '../functions.ts';
import { gain, goodsOf, goodsOfGroup, spend } from '../goods.ts';
import { privilege } from '../month-cards.ts';
import { progress } from '../tasks.ts';
import { addToGuildLog, type Guild, GuildEvent, ownGuild } from './guilds.ts';
import { guildDay } from './records.ts';

const box = Object.values(tables.TableGangJXBox)[0]!;
const FREE = 1;

answer('C2S_ExecGuildDonation', (player, { tp }) => {
  checkOpen(player, FunctionType.GuildDonate);
  const guild = ownGuild(player);
  const today = guildDay.of(player);
  // Any `tp` other than `FREE` is handled as a paid donation.
  if (tp === FREE) {
    if (today.freeDonations >= box.dailyFree) refuse(Code.USED_UP);
    today.freeDonations++;
  } else {
    // Without the privilege the result is undefined, which becomes 0, so `box.daily` alone is the
    // limit.
    const more = Number(privilege(player, PrivilegeSubType.AddGuildContributionCount) ?? 0);
    // Checked before the cost is taken. With `daily` 2 and no privilege, the third paid donation
    // is refused and costs nothing.
    if (today.paidDonations >= box.daily + more) refuse(Code.USED_UP);
    spend(player, box.cost.map(goodsOf));
    today.paidDonations++;
  }
  progress(player, TaskTarget.DonateToGuild, 0);
  // `donate_num` counts paid donations only, also in the reply to a free one.
  return { awards: donate(guild, player), donate_num: today.paidDonations };
});

/**
 * Logs a donation and hands out its reward, without checking or changing the day's counts: callers
 * do that first. Guild experience in the reward reaches the guild through `gain`, by the handler
 * in `experience.ts`.
 */
export function donate(guild: Guild, player: Player) {
  addToGuildLog(guild, player, GuildEvent.Donation);
  return gain(player, goodsOfGroup(player, box.award));
}
