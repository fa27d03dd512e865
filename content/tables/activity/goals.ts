/*
 * Builds the goals of tasks, each with a title, what is counted, how much of it is needed, and the
 * screen to go to. Task files call a function of `goals` and pass the result to `task` or
 * `activityTask`, which add the id and the award. The number given by the caller goes into both
 * the title and the target, so the two can't drift apart.
 */
import { FunctionType as Place } from '../../../src/core/enums/function-type.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { TaskTarget } from '../../../src/core/enums/task-target.ts';
import { item, mainStage } from '../ids.ts';
import { textBlock } from '../texts.ts';

/**
 * Titles are asked for only when a task file calls one of the `goals`, which happens after this
 * line has run.
 */
const { textId, texts } = textBlock(50);
export const goalTexts = texts;

/** What a task asks for, and the screen on which the player can do it (`gotoID`). */
export interface Goal {
  title: number;
  tarType: TaskTarget;
  /** Narrows the target down, for example to one item or monster. Progress is counted by this key. */
  key: number;
  comNum: number;
  /**
   * 0 when there is no screen to go to, as for signing in.
   */
  gotoID: number;
}

function goal(tarType: TaskTarget, key: number, comNum: number, title: string, gotoID = 0): Goal {
  return { title: textId(title), tarType, key, comNum, gotoID };
}

const FIGHTS: Partial<Record<BattleType, [name: string, place: Place]>> = {
  [BattleType.Main]: ['主线关卡', Place.Stage],
  [BattleType.WorldBoss]: ['世界BOSS', Place.WorldBoss],
  [BattleType.FreeMode]: ['自由模式', Place.FreeMode],
  [BattleType.Mutation]: ['变异作战', Place.Mutation],
};

export const goals = {
  reachLevel: (level: number) => goal(TaskTarget.Level, 0, level, `等级达到${level}级`, Place.Stage),
  signIn: (days: number) => goal(TaskTarget.Days, 0, days, `累计登录${days}天`),
  // The title shows the plain number, but the target is the value that `mainStage` makes of it,
  // not a count of stages.
  passStage: (number: number) =>
    goal(TaskTarget.PassStage, 0, mainStage(number), `通关主线第${number}关`, Place.Stage),
  clearPerfectly: (stages: number) =>
    goal(TaskTarget.PerfectClear, 0, stages, `完美通关${stages}个主线关卡`, Place.Stage),
  spendEnergy: (count: number) =>
    goal(TaskTarget.Spend, item.energy, count, `消耗体力${count}点`, Place.Stage),
  // Works only for the types listed in `FIGHTS`; for another one, taking the pair apart throws
  // while the tables are being built.
  fight(type: BattleType, times: number) {
    const [name, place] = FIGHTS[type]!;
    return goal(TaskTarget.Fight, type, times, `挑战${times}次${name}`, place);
  },
  sweep: (times: number) => goal(TaskTarget.Sweep, 0, times, `扫荡${times}次`, Place.StageRaid),
  eat: (times: number) => goal(TaskTarget.Eat, 0, times, `在食堂用餐${times}次`, Place.Canteen),

  forge: (times: number) => goal(TaskTarget.ForgeEquip, 0, times, `完成${times}次装备锻造`, Place.EquipForge),
  reachWeaponLevel: (level: number) =>
    goal(TaskTarget.WeaponLevel, 0, level, `武器强化到${level}级`, Place.WeaponDevelop),
  mergeGems: (times: number) =>
    goal(TaskTarget.MergeGems, 0, times, `合成${times}次宝石`, Place.GemSynthesis),
  raiseSkills: (times: number) =>
    goal(TaskTarget.RaiseSkill, 0, times, `升级${times}次机甲技能`, Place.SkillLevelUp),

  // The key tells the kinds of draws apart: 1 and 2 for the two gem chests, 3 for partners.
  openGemChests: (times: number) =>
    goal(TaskTarget.Draw, 1, times, `开启${times}次普通宝石箱`, Place.ShopNormalGacha),
  openFineGemChests: (times: number) =>
    goal(TaskTarget.Draw, 2, times, `开启${times}次高级宝石箱`, Place.ShopAdvancedGacha),
  recruit: (times: number) => goal(TaskTarget.Draw, 3, times, `招募${times}次伙伴`, Place.PartnerGacha),
};
