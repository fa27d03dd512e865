/*
 * Lights the red points of the guild, provided that the guild function is unlocked. One rule
 * invites players without a guild; the others are wrapped in `member`, which checks membership
 * first, so that their conditions read guild data only for members. The boss reward has two more
 * gates: its own function and its opening hours.
 */
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { BattleType } from '../core/enums/game.ts';
import { RedPointType as Type } from '../core/enums/red-point-type.ts';
import { GangPosition } from '../core/enums/social.ts';
import { TaskGroup } from '../core/enums/task-group.ts';
import { TaskTarget } from '../core/enums/task-target.ts';
import { TaskKind } from '../data/activity/task-manager.ts';
import { claimableBossRewards, GUILD_DAMAGE, OWN_DAMAGE } from '../data/guild/boss-rewards.ts';
import { GangManager } from '../data/guild/gang-manager.ts';
import { hasTaskReward, isOpen, ruleGroup } from './rules.ts';

const manager = () => GangManager.getInstance();
/** A rule that applies to guild members only. */
const member = (isSo: () => boolean, type: Type) => () => manager().isJoinGang && isSo() && [type];

export const guild = ruleGroup(
  {
    joinGuild: () => !manager().isJoinGang && [Type.Bases_CanJoinGuild],
    guildTask: member(
      () =>
        hasTaskReward(TaskKind.Daily, TaskGroup.Guild) ||
        hasTaskReward(TaskKind.Daily, TaskGroup.GuildChests, TaskTarget.Tasks),
      Type.Guild_Task,
    ),
    application: member(
      () => manager().myGuildPos === GangPosition.huiZhang && manager().applicationRed,
      Type.Guild_Application,
    ),
    donation: member(() => {
      // Row 1 of the table must exist, or the rule throws. If it allows 1 free donation, a count
      // of 0 lights the point and 1 doesn't.
      const { dailyFree } = ResTablesConfig.Ins.getTableByName('TableGangJXBox')[1]!;
      return manager().getUserGuildInfo().free_donate_num < dailyFree;
    }, Type.Guild_JuanXian),
    bossReward: member(isBossRewardWaiting, Type.Guild_BossDamageReward),
    groupBuying: member(() => {
      // Null means outside the buying hours. Comparing with null instead of testing for truth lets
      // a result of 0 count as inside.
      const isNow = APP.DATA.Stage.GetIsInChallengeTimeRange(0, manager().buyingHours) !== null;
      return isNow && !manager().getSelfBargained();
    }, Type.Guild_TuanGou),
  },
  FunctionType.Guild,
);

/** Rewards come from the player's own damage and from the whole guild's. */
function isBossRewardWaiting(): boolean {
  // Both gates come before the rewards are looked at, so a reward outside the boss's hours lights
  // nothing.
  if (!isOpen(FunctionType.GuildBoss)) return false;
  if (APP.DATA.Stage.GetIsInChallengeTimeRange(BattleType.GuildBoss) === null) return false;
  // One claimable reward from either source is enough.
  return [OWN_DAMAGE, GUILD_DAMAGE].some((doer) => claimableBossRewards(doer).length > 0);
}
