// The records and rules that screens use beside `APP.DATA`. Files in this folder import each other directly, never this.

export type { BagItem } from './account/item-bag.ts';

// Activities and their tasks
export { Act_BigType, Act_Id } from './activity/activity-ids.ts';
export { ActivityManager } from './activity/activity-manager.ts';
export type { ActComModule, ChargeReward } from './activity/activity-vo.ts';
export type { ActFanpaiInfo } from './activity/card-flip.ts';
export type { ModuleTask } from './activity/module-task.ts';
export { isOpenDay, lastOpenDay, tasksOfDay } from './activity/seven-days.ts';
export { taskLook, taskProgress, taskTitle } from './activity/task-look.ts';
export { TaskKind, TaskManager } from './activity/task-manager.ts';
export { currentSteps, sortTasks } from './activity/task-order.ts';
export { TaskList } from './activity/task-set.ts';

// Prices, equipment, partners, skins
export { type Cost, isEitherCovered } from './costs.ts';
// Draws
export { showIfLost } from './gacha/gains-since.ts';
export { Equipment, QUALITY_UP_SEEN } from './growth/equipment.ts';
export { qualitySteps } from './growth/partners.ts';
export type { Pet } from './growth/pet.ts';
export { showPowerChange } from './growth/power.ts';
export type { SkinCollection } from './growth/skin-collection.ts';

// The guild
export * from './guild/boss-rewards.ts';
export { GangManager } from './guild/gang-manager.ts';
export type { GuildApplicationVo, GuildMemberVo } from './guild/guild-vo.ts';

// Shops
export type { OnBought } from './shop/helper-shop.ts';
export type { ShopEntry } from './shop/shops.ts';
export { VipManager } from './shop/vip-manager.ts';

// Arena, chat, friends, mails, rankings
export type { FormationSlot } from './social/arena-data.ts';
export { ArenaInfo, type ArenaMatchLog, ArenaTeamInfo } from './social/arena-records.ts';
export { ChatAndNotifyVo, type ChatRoleVo } from './social/chat-entry.ts';
export { ChatManager } from './social/chat-manager.ts';
export { noticeLine } from './social/chat-texts.ts';
export type { EmailVo } from './social/email-vo.ts';
export type { FriendVo } from './social/friend-vo.ts';
export { RankVo, type UserRankVo } from './social/rank-vo.ts';

// Stages and their opening hours
export { chestProgress, earnedChests } from './stages/chests.ts';
export { longestIdleHours } from './stages/idle-timer.ts';
export { secondsUntilClosing } from './stages/opening-hours.ts';
export { RecordType } from './stages/records.ts';
