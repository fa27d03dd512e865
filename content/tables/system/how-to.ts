import { rowsOf } from '../seed.ts';
import { textsById } from '../texts.ts';
import { parameters } from './parameters.ts';

const BOSS_HOURS = 120022;
const { value: hours } = rowsOf('TablePara', [parameters]).find(({ id }) => id === BOSS_HOURS)!;

/** Numbered lines; tables write a line break as two characters. */
const rules = (...lines: string[]) => lines.map((line, i) => `${i + 1}.${line}`).join('\\n');

/** What the help buttons of functions show. */
export const howTo = textsById({
  4201: rules(
    '深渊由连续的战斗组成，守住城墙就会直接进入下一层。',
    '每次挑战开始时会出现四条怪物特性，看清楚再选技能。',
    '每次可以同时挑选两张技能卡。',
    '每天的免费次数用完后，可以花费钻石继续挑战。',
  ),
  4202: rules(
    '防守阵容由小怪、精英和首领的槽位组成。',
    '挑战者需要击败全部防守怪物才算获胜，战斗超过15分钟不计入排名。',
    '挑战成功后取代对方的名次，挑战失败名次不变。',
  ),
  4203: rules(
    `世界BOSS每天${hours.replaceAll('_', '至').replaceAll(';', '、')}开放，可以挑战一次。`,
    '战斗时间结束或城墙倒下时，按造成的伤害总量排名。',
    '排名越高，奖励越丰厚，奖励通过邮件发放。',
  ),
  4207: '迷宫的大门还没有打开，敬请期待。',
  4208: rules(
    '变异的怪物被击中后可能变大、变小，甚至穿上风火轮。',
    '点击战斗中的变异图标，可以查看每种变异的效果。',
    '击退全部怪物后进入下一关，难度和奖励也会提高。',
  ),
  4209: rules(
    '按住屏幕左右滑动，主角会跟着手指移动。',
    '技能卡装在瓶子里，用普通子弹击碎瓶子就能获得。',
    '击碎一波中的所有瓶子，城墙会恢复全部血量。',
  ),
  4211: rules(
    '装配符文后，主角的普通攻击会获得新的效果。',
    '武器每强化5级解锁一个槽位。',
    '进入战斗后，达到槽位要求的等级，符文才会生效。',
  ),
});
