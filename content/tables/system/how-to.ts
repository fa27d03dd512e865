/*
 * Builds the help texts that rows in `functions.ts` refer to by `tip`. Most are numbered rules
 * joined into one string, and the world boss's hours come from the parameters, so the text follows
 * when they change.
 */
import { Parameter } from '../../../src/config/parameter-ids.ts';
import { textsById } from '../texts.ts';
import { parameterValue } from './parameters.ts';

/**
 * Turns "09:00_15:00;17:00_23:00" into "09:00至15:00、17:00至23:00". Each range has its own
 * underscore, so replacing only the first would leave the second range unformatted.
 */
const bossHours = parameterValue(Parameter.WorldBossHours).replaceAll('_', '至').replaceAll(';', '、');

/** Numbered lines. Tables store a line break as two characters. */
const rules = (...lines: string[]) => lines.map((line, i) => `${i + 1}.${line}`).join('\\n');

/** Texts behind the help buttons of functions. */
export const howTo = textsById({
  4201: rules(
    '深渊一层接着一层，守住城墙就直接往下走，中途不歇脚。',
    '每次挑战抽出四条怪物特性，看清再选技能。',
    '技能卡一次挑两张。',
    '当天的免费次数用完了，还可以花钻石再战。',
  ),
  4202: rules(
    '防守阵容分小怪、精英和首领，各占槽位。',
    '打倒全部怪物才算赢，超过15分钟就不计名次。',
    '打赢名次更高的对手，就取代他的名次；其余情况名次不变。',
  ),
  4203: rules(
    `世界BOSS每天${bossHours}开放，可以挑战一次。`,
    '时间到了或城墙倒下，战斗就结束，按伤害总量排名。',
    '名次越高，奖励越多，奖励会寄到邮箱。',
  ),
  4207: '迷宫的大门还没有打开，敬请期待。',
  4208: rules(
    '变异的怪物被击中后可能变大、变小，甚至穿上风火轮。',
    '点击战斗中的变异图标，可以查看每种变异的效果。',
    '打倒全部怪物就进入下一关，怪物更凶，奖励也更多。',
  ),
  4209: rules(
    '按住屏幕左右滑动，主角会跟着手指走。',
    '技能卡装在瓶子里，用普通子弹打碎瓶子就能拿到。',
    '打碎一波里的所有瓶子，城墙就恢复全部血量。',
  ),
  4211: rules(
    '装配符文，普通子弹就多一样本事。',
    '武器每强化5级解锁一个槽位。',
    '战斗中升到槽位标明的等级，符文才会生效。',
  ),
});
