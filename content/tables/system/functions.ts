// When functions of the game unlock: the player's level (`openLv`) and further conditions (`openParam`). Daily hours of
// the world boss are in `parameters.ts`.

import type { RowSeedOf } from '../../../src/config/tables/index.ts';
import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { mainSkills } from '../battle/skills/index.ts';
import { seed } from '../seed.ts';
import { textsById } from '../texts.ts';
import { howTo } from './how-to.ts';

type Row = RowSeedOf<'TableFunOpen'>;
/**
 * What a function may set beyond its id, texts and target. The `desc` here is the text itself,
 * while the row's `desc` is a text id. That is why it isn't among the picked fields, and why
 * `gameFunction` takes it out before it spreads the rest into the row.
 */
type Plan = Partial<Pick<Row, 'icon' | 'openLv' | 'openParam' | 'production' | 'tip'>> & {
  /** Shown when a level unlocks the function, and on the cards of modes. By default its name. */
  desc?: string;
};

/** The texts of a function have the ids `NAME + n` and `DESC + n`. The client refers to some of them. */
const NAME = 4000;
/**
 * Names and descriptions lie 500 apart, so number 33 gets the texts 4033 and 4533. The help texts
 * in `how-to.ts` use ids from 4201 to 4211, between the two ranges. A number above 200 could
 * therefore run into them, and one from 500 on would reach the descriptions.
 */
const DESC = 4500;

/**
 * Filled by `gameFunction` as a side effect and handed to `textsById` at the end of the module.
 * Keys are text ids, so a number used twice would silently replace the earlier function's texts.
 */
const texts: Record<number, string> = {};

/**
 * Makes one row and records its two texts in `texts`; the row itself holds only their ids. Without
 * a plan, a function opens at level 1, has an empty icon and is described by its name. Defaults
 * replace only missing values, so the `openLv: 0` of the weapon's skill effects stays 0.
 * `openParam`, `production` and `tip` have no defaults: they come through `rest` and are absent
 * from the row when the plan leaves them out.
 */
function gameFunction(id: number, n: number, name: string, JumpTo: string, plan: Plan = {}): Row {
  const { desc = name, icon = '', openLv = 1, ...rest } = plan;
  texts[NAME + n] = name;
  texts[DESC + n] = desc;
  return { id, name: NAME + n, desc: DESC + n, JumpTo, icon, openLv, ...rest };
}

/**
 * A list with a single condition, as `openParam` holds a list of them: `serverDay(3)` gives `[[1,
 * 3]]`. It applies besides `openLv`, not instead of it.
 */
const serverDay = (day: number): Row['openParam'] => [[1, day]];

/** New skills are also announced as functions, each with its own picture. */
const FIRST_SKILL = 2201;
/**
 * Skills available from level 1 are left out, as they have nothing to unlock. The index counts
 * after the filter, so ids have no gaps: the third remaining skill gets function 2203 and the
 * texts 4082 and 4582. Ids therefore follow the order of `mainSkills`, and a skill inserted there
 * shifts the functions of all later ones. The picture uses the skill's own id and doesn't shift.
 */
const newSkills = mainSkills
  .filter(({ roleLevel }) => roleLevel > 1)
  .map(({ id, name, roleLevel }, i) =>
    gameFunction(FIRST_SKILL + i, 80 + i, `新技能·${name}`, 'BIZCore', {
      openLv: roleLevel,
      icon: `skill${id}`,
      desc: '开启后能在战斗中抽到，也能在机甲里升级',
    }),
  );

/**
 * The second argument is a fixed text number, not a position, so rows can be moved without
 * changing any text id. Numbers 1 to 70 are all taken and the new skills begin at 80, which leaves
 * 71 to 79 for further functions. Levels aren't inherited: the partner's functions each repeat 28
 * and the wall's repeat 25, so a changed unlock level has to be changed in each of them.
 */
const rows = [
  gameFunction(Type.Home, 1, '战斗', 'BIZHome'),
  gameFunction(Type.Bag, 2, '角色', 'BIZBag'),
  gameFunction(Type.CoreDevelop, 3, '机甲', 'BIZCore'),
  gameFunction(Type.Shop, 4, '商店', 'BIZShop'),
  gameFunction(Type.Base, 5, '基地', 'BIZBases'),

  gameFunction(Type.Stage, 6, '主线副本', 'BIZHome'),
  gameFunction(Type.StageInfo, 7, '关卡信息', 'BIZHome'),
  gameFunction(Type.StageSelect, 8, '章节选择', 'BIZHome'),
  gameFunction(Type.StageRaid, 9, '扫荡', 'BIZHome/BIZChapterAfk'),

  gameFunction(Type.GemBag, 10, '宝石背包', 'BIZBag'),
  gameFunction(Type.EquipBag, 11, '装备背包', 'BIZBag'),
  gameFunction(Type.MaterialBag, 12, '材料背包', 'BIZBag'),
  gameFunction(Type.GemInlay, 13, '宝石镶嵌', 'BIZBag'),
  gameFunction(Type.GemSynthesis, 14, '宝石合成', 'BIZBag'),
  gameFunction(Type.EquipReplace, 15, '装备更换', 'BIZBag'),
  gameFunction(Type.EquipForge, 16, '装备锻造', 'BIZBag/BIZEquipDevelop'),

  gameFunction(Type.WeaponDevelop, 17, '武器强化', 'BIZBag/BIZWeapon'),
  gameFunction(Type.WeaponSkin, 18, '武器外观', 'BIZBag/BIZWeapon'),
  gameFunction(Type.WeaponSkinStarUp, 19, '武器升星', 'BIZBag/BIZWeapon'),
  gameFunction(Type.WeaponSkillEquip, 20, '普攻技能效果', 'BIZBag/BIZWeapon', {
    openLv: 0,
    desc: '配置普攻技能效果，战斗中达到对应等级后该技能效果生效',
    tip: 4211,
  }),
  gameFunction(Type.RoleCostume, 21, '时装', 'BIZCostume'),
  gameFunction(Type.RoleCostumeStarUp, 22, '时装升星', 'BIZCostume'),
  gameFunction(Type.RoleCostumeSkill, 23, '时装技能', 'BIZCostume'),

  gameFunction(Type.PartnerDevelop, 24, '伙伴', 'BIZBag/BIZPartner', {
    openLv: 28,
    icon: 'partner',
    desc: '招来的伙伴可以一起上城墙了',
  }),
  gameFunction(Type.PartnerEdit, 25, '伙伴上阵', 'BIZBag/BIZPartner', { openLv: 28 }),
  gameFunction(Type.PartnerLevelUp, 26, '伙伴升级', 'BIZBag/BIZPartner', { openLv: 28 }),
  gameFunction(Type.PartnerStarUp, 27, '伙伴升品', 'BIZBag/BIZPartner', { openLv: 28 }),
  gameFunction(2065, 28, '伙伴上阵2号位', 'BIZBag/BIZPartner', { openLv: 28 }),

  gameFunction(Type.SkillLevelUp, 29, '技能升级', 'BIZCore'),
  gameFunction(Type.CoreSkin, 30, '机甲外观', 'BIZCore/BIZCoreSkin'),
  gameFunction(Type.CoreSkinStarUp, 31, '机甲升星', 'BIZCore/BIZCoreSkin'),
  gameFunction(Type.CoreSkinSkill, 32, '机甲技能', 'BIZCore/BIZCoreSkin'),

  gameFunction(Type.WallDevelop, 33, '城墙', 'BIZBases/BIZWall', {
    openLv: 25,
    icon: 'wall',
    desc: '给城墙添砖加瓦，让它站得更久',
  }),
  gameFunction(Type.WallLevelUp, 34, '城墙强化', 'BIZBases/BIZWall', { openLv: 25 }),
  gameFunction(Type.WallSkin, 35, '城墙外观', 'BIZBases/BIZWall', { openLv: 25 }),
  gameFunction(Type.WallSkinStarUp, 36, '城墙升星', 'BIZBases/BIZWall', { openLv: 25 }),
  gameFunction(Type.WallSkinSkill, 38, '城墙技能', 'BIZBases/BIZWall', { openLv: 25 }),

  gameFunction(Type.ArcaneSkill, 69, '奥术', '', {
    openLv: 40,
    icon: 'arcane',
    desc: '学会奥术，关键时刻亲手扭转战局',
  }),

  gameFunction(Type.ShopNormalGacha, 39, '普通宝石箱', 'BIZShop', { tip: 4204 }),
  gameFunction(Type.ShopAdvancedGacha, 40, '高级宝石箱', 'BIZShop', { tip: 4205 }),
  gameFunction(Type.CoinShop, 37, '金币商店', 'BIZShop'),
  gameFunction(Type.MaterialShop, 54, '材料商店', 'BIZShop'),
  gameFunction(Type.Recharge, 41, '充值', 'BIZShop'),
  gameFunction(Type.NormalMonthCard, 42, '超值月卡', 'BIZShop'),
  gameFunction(Type.AdvancedMonthCard, 45, '特权月卡', 'BIZShop'),

  gameFunction(Type.Rank, 46, '排行榜', 'BIZBases/BIZRank', {
    openLv: 5,
    icon: 'rank',
    desc: '看看谁的城墙最难攻破',
  }),
  gameFunction(Type.MonsterIllust, 47, '怪物图鉴', 'BIZBases/BIZMonsterIllust', {
    openLv: 4,
    icon: 'handbook',
    desc: '打过的怪物都记在这里，还有奖励可领',
  }),
  gameFunction(Type.PartnerGacha, 43, '伙伴招募', 'BIZBases/BIZDrawCard', {
    openLv: 20,
    icon: 'recruit',
    tip: 4206,
  }),
  gameFunction(Type.Guild, 44, '公会', 'BIZBases/BIZGang', {
    openLv: 12,
    icon: 'guild',
    desc: '找一群靠得住的朋友',
  }),
  gameFunction(Type.GuildDonate, 48, '公会捐献', 'BIZBases/BIZGang', { openLv: 12 }),
  gameFunction(Type.GuildBoss, 58, '公会BOSS', 'BIZBases/BIZGang', {
    openLv: 23,
    openParam: serverDay(3),
    icon: 'guildBoss',
    desc: '和全公会一起讨伐的大家伙',
  }),
  gameFunction(Type.GuildStore, 66, '公会商店', 'BIZBases/BIZGang'),
  gameFunction(Type.Canteen, 49, '食堂', 'BIZBases/BIZCanteen'),

  gameFunction(Type.RoleInfo, 50, '个人信息', 'BIZHome/BIZSettings'),
  gameFunction(Type.ChangeHead, 51, '更换头像', 'BIZSettings/BIZChangeHead', {
    openLv: 5,
    icon: 'head',
    desc: '换一张更威风的脸',
  }),
  gameFunction(Type.Mail, 52, '邮件', 'BIZHome/BIZMail'),
  gameFunction(Type.Chat, 53, '聊天', 'BIZHome/BIZChat'),
  gameFunction(Type.SendChatMessage, 55, '发送消息', 'BIZHome/BIZChat'),
  gameFunction(Type.Friend, 56, '好友', 'BIZHome/BIZFriend', {
    openLv: 5,
    icon: 'friend',
    desc: '加几个守墙的邻居，每天互送体力',
  }),
  gameFunction(Type.Mission, 57, '任务', 'BIZHome/BIZMission', {
    openLv: 2,
    icon: 'mission',
    desc: '每天完成几件小事，领取丰厚奖励',
  }),

  gameFunction(Type.Adventure, 61, '冒险', 'BIZBases/BIZAdventure', {
    // Before its first mode is unlocked, so that players see the cards with their unlock levels
    openLv: 8,
    icon: 'adventure',
    desc: '城墙之外还有更多战场',
  }),
  gameFunction(Type.AbyssChallenge, 59, '深渊挑战', 'BIZBases/BIZAdventure', {
    openLv: 25,
    openParam: serverDay(4),
    icon: 'abyss',
    desc: '获取伙伴升级材料',
    production: ['15_3017003', '3_3012011'],
    tip: 4201,
  }),
  gameFunction(Type.WorldBoss, 60, '世界BOSS', 'BIZBases/BIZWorldBoss', {
    openLv: 15,
    icon: 'worldBoss',
    desc: '获取城墙强化材料',
    production: ['15_3017002', '3_3012012'],
    tip: 4203,
  }),
  gameFunction(Type.Arena, 62, '竞技场', 'BIZArena', {
    openLv: 40,
    icon: 'arena',
    desc: '获取奥术技能',
    production: ['15_3017006', '15_999998'],
    tip: 4202,
  }),
  // This mode doesn't exist yet. Without an icon, its level isn't announced.
  gameFunction(Type.Maze, 63, '迷宫', 'BIZBases/BIZAdventure', {
    openLv: 80,
    desc: '获取钻石和金币',
    production: ['15_999999', '15_999998'],
    tip: 4207,
  }),
  gameFunction(Type.Mutation, 64, '变异作战', 'BIZBases/BIZAdventure', {
    openLv: 20,
    icon: 'mutation',
    desc: '获取装备升品和锻造材料',
    production: ['3_3012001', '3_3013000'],
    tip: 4208,
  }),
  gameFunction(Type.FreeMode, 65, '自由模式', 'BIZBases/BIZAdventure', {
    openLv: 10,
    icon: 'freeMode',
    desc: '获取武器强化材料',
    production: ['15_3017005', '3_3013007'],
    tip: 4209,
  }),
  // Doesn't exist yet either
  gameFunction(Type.Battlefield, 68, '战场争霸', 'BIZBases/BIZCompetition', {
    openLv: 60,
    desc: '获取高品质装备',
    production: ['15_999999', '15_999998'],
    tip: 4202,
  }),
  gameFunction(Type.Competition, 67, '竞技', 'BIZArena', {
    openLv: 20,
    icon: 'competition',
    desc: '和人一较高下的地方',
  }),
  gameFunction(Type.FirstCharge, 70, '首充', 'BIZHome/BIZFirstPay'),
  ...newSkills,
];

/**
 * `texts` is complete only here, after `newSkills` and `rows` have been built; a call to
 * `gameFunction` further down would come after the texts were handed over. `howTo` goes along
 * because the rows' `tip` values refer to its ids.
 */
export const functions = [seed('TableFunOpen', rows), textsById(texts), howTo];
