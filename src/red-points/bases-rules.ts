import { ResTablesConfig } from '../config/ResTablesConfig.ts';
import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { BattleType } from '../core/enums/game.ts';
import { ItemIDEnum } from '../core/enums/item-id.ts';
import { RedPointType as Type } from '../core/enums/red-point-type.ts';
import { GangPosition } from '../core/enums/social.ts';
import { TaskKind } from '../data/activity/task-manager.ts';
import { GUILD, OWN, readyFor } from '../data/guild/boss-rewards.ts';
import { GangManager } from '../data/guild/gang-manager.ts';
import { group, hasTaskReward, isOpen } from './rules.ts';

/** `sysType` of the guild's tasks; of the second kind only those that ask for this. */
const GUILD_TASKS = 3;
const MEMBER_TASKS = 5;
const GUILD_TARGET = 29;

export const bases = group({
  meal: () => isOpen(FunctionType.Canteen) && APP.DATA.Energy.ShowRed && [Type.Bases_CanteenOnceNotice],
  drawPartner: () =>
    isOpen(FunctionType.PartnerGacha) &&
    APP.DATA.ItemBag.GetCount(ItemIDEnum.PartnerGachaTicket) > 0 && [Type.Bases_CanPartnerGacha],
  firstPass: () =>
    isOpen(FunctionType.Rank) && APP.DATA.Stage.CanGetPassAward() && [Type.Rank_FirstPassAward],
});

const canFight = (id: FunctionType, kind: BattleType) =>
  isOpen(id) && APP.DATA.Stage.GetCanChallenge(kind) && [Type.Bases_CanChallengeAdventure];

export const adventure = group(
  {
    worldBoss: () => {
      const { Stage } = APP.DATA;
      const isThere = Stage.GetIsInChallengeTimeRange(BattleType.WorldBoss) !== null;
      const isNew = isThere && !Stage.GetIsWorldBossChanllengedToday();
      return isNew && isOpen(FunctionType.WorldBoss) && [Type.Bases_CanChallengeAdventure];
    },
    abyss: () => canFight(FunctionType.AbyssChallenge, BattleType.Abyss),
    mutation: () => canFight(FunctionType.Mutation, BattleType.Mutation),
    freeMode: () => canFight(FunctionType.FreeMode, BattleType.FreeMode),
  },
  FunctionType.Adventure,
);

export const arena = group(
  {
    arenaFight: () => APP.DATA.Arena.CanChallenge() && [Type.Bases_CanChanllengeArena],
    arenaIdleReward: () => APP.DATA.Arena.CanGetAfkAward() && [Type.Bases_CanGetArenaAward],
  },
  FunctionType.Competition,
  FunctionType.Arena,
);

const manager = () => GangManager.getInstance();
/** A rule for members. */
const member = (isSo: () => boolean, type: Type) => () => manager().isJoinGang && isSo() && [type];

export const guild = group(
  {
    joinGuild: () => !manager().isJoinGang && [Type.Bases_CanJoinGuild],
    guildTask: member(
      () =>
        hasTaskReward(TaskKind.Daily, GUILD_TASKS) ||
        hasTaskReward(TaskKind.Daily, MEMBER_TASKS, GUILD_TARGET),
      Type.Guild_Task,
    ),
    application: member(
      () => manager().myGuildPos === GangPosition.huiZhang && manager().applicationRed,
      Type.Guild_Application,
    ),
    donation: member(() => {
      const { dailyFree } = ResTablesConfig.Ins.getTableByName('TableGangJXBox')[1]!;
      return manager().getUserGuildInfo().free_donate_num < dailyFree;
    }, Type.Guild_JuanXian),
    bossReward: member(isBossRewardWaiting, Type.Guild_BossDamageReward),
    groupBuying: member(() => {
      const isNow = APP.DATA.Stage.GetIsInChallengeTimeRange(0, manager().buyingHours) !== null;
      return isNow && !manager().getSelfBargained();
    }, Type.Guild_TuanGou),
  },
  FunctionType.Guild,
);

/** Damage of the player and of the whole guild both earn rewards. */
function isBossRewardWaiting(): boolean {
  if (!isOpen(FunctionType.GuildBoss)) return false;
  if (APP.DATA.Stage.GetIsInChallengeTimeRange(BattleType.GuildBoss) === null) return false;
  return [OWN, GUILD].some((doer) => readyFor(doer).length > 0);
}
