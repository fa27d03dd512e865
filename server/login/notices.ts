// Notices about rare prizes, during the game: `content/tables/system/notices.ts`.

import { mealTimes } from '../../content/tables/system/parameters.ts';

/** Notices shown before the sign-in. One with a newer date than the last seen opens by itself. */
export const notices = [
  {
    Title: '欢迎来到前线',
    Msg: [
      '守城人，城墙已经修好，怪物也已经在路上了。打完第一仗，这些好东西都等着你：',
      '<color=#d8402f>见面礼。</color>邮箱里有一封欢迎信，礼物就夹在信里。',
      `<color=#d8402f>热便当。</color>食堂每天${mealTimes}开饭，别忘了来领体力！`,
      '<color=#d8402f>登录有礼。</color>前七天，每天都有奖励。',
      '<color=#d8402f>幸运转盘。</color>每天第一次免费，手气好不好，转了才知道。',
    ].join('\n\n'),
    Date: '2024-05-01 10:00:00',
  },
  {
    Title: '守城新手指南',
    Msg: [
      '第一次上城墙？记住六件小事，心里就有底了：',
      '<color=#d8402f>一、挑对技能卡。</color>每打倒一批怪物就能挑一张。先把新技能学齐，再一个个强化，火力才铺得开。',
      '<color=#d8402f>二、看清属性。</color>有的怪物怕火，有的怪物怕冷。打不动的时候别较劲，换个属性试试。',
      '<color=#d8402f>三、照顾好城墙。</color>墙还站着，戏就没完。过关时墙越完整，能开的宝箱越多。',
      '<color=#d8402f>四、回营锻造。</color>卡关不丢人，先锻造装备、强化武器，再镶上几颗宝石，回头找怪物算账。',
      '<color=#d8402f>五、放心休息。</color>你睡你的，小队接着攒奖励，醒了记得来领。',
      '<color=#d8402f>六、叫上朋友。</color>公会里砍价有人帮，打首领有人陪。',
      '祝各位守城顺利！',
    ].join('\n\n'),
    Date: '2024-05-01 10:00:00',
  },
  {
    Title: '健康游戏提示',
    Msg: '夜深了，怪物也要睡觉。\n请合理安排游戏时间，城墙有伙伴们轮流看守，明天见！',
    Date: '2024-05-01 10:00:00',
  },
];
