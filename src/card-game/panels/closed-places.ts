/** A place that isn't open yet: what it is about, and what one will do there. */
export interface ClosedPlace {
  /**
   * Entries that spread another place list their own fields after the spread, because the later
   * key wins.
   */
  title: string;
  line: string;
  /**
   * Not unique to a place: `BIZBaseAnswer` and `BIZWarToken` both use `quiz`.
   */
  scene: string;
  /**
   * The order inside a tuple matters, as its strings are told apart only by position.
   */
  rows: readonly (readonly [picture: string, name: string, text: string])[];
}

/**
 * The numbers in these texts are plain words, not read from the game's tables, so they have to be
 * edited by hand when the rules change.
 */
const dungeon: ClosedPlace = {
  title: '出征',
  line: '三座岛，每座都起得很早',
  scene: 'map',
  rows: [
    ['item/world-map', '一座岛三章', '打完一章，岛民请吃早饭'],
    ['item/star', '三颗星', '全员醒着打完，才算满星'],
    ['item/package', '星星换宝箱', '箱子很沉，钥匙很轻'],
  ],
};
const team: ClosedPlace = {
  title: '队伍',
  line: '前排挨打，后排喊加油',
  scene: 'team',
  rows: [
    ['item/shield', '六个位子', '先开三个，椅子还在路上'],
    ['item/red-heart', '搭档加成', '认识的人站一起，吵架也整齐'],
    ['item/crossed-swords', '一键上阵', '谁醒着谁上'],
  ],
};
/**
 * Three keys of `closedPlaces` point to this same object, so an edit here shows under all of them.
 */
const camp: ClosedPlace = {
  title: '营地',
  line: '一起早起，痛苦减半',
  scene: 'camp',
  rows: [
    ['item/tent', '搭一顶帐篷', '或者挤进别人的'],
    ['face/rooster', '营地大公鸡', '全营一起劝它小点声'],
    ['item/megaphone', '营地喊话', '早安要说得有气无力'],
  ],
};
/**
 * `BIZBaseBossClose` copies this and replaces only `line`. The copy is shallow, so both entries
 * share one `rows` array.
 */
const boss: ClosedPlace = {
  title: '大公鸡',
  line: '它每天五点上班，从不请假',
  scene: 'boss',
  rows: [
    ['face/rooster', '全营一起上', '伤害加在一起算'],
    ['item/trophy', '伤害榜', '前三名可以补觉'],
    ['item/wrapped-gift', '见面礼', '打没打赢都有一份'],
  ],
};
/**
 * Has to be defined before `closedPlaces`, which spreads it while the module loads. `BIZOperation`
 * uses it whole and `BIZLotteryMachine` keeps its `scene` and `rows`. `BIZSevenDays` and
 * `BIZWarToken` replace all four fields, so an edit here doesn't reach them.
 */
const fair: ClosedPlace = {
  title: '活动',
  line: '热闹是明天的，今天先搭台子',
  scene: 'fair',
  rows: [
    ['item/party-popper', '限时热闹', '过时不候，候也没用'],
    ['item/wrapped-gift', '来了就有', '迟到的也有，小一号'],
  ],
};

/** By the screen that will open there. */
export const closedPlaces: Readonly<Record<string, ClosedPlace>> = {
  BIZDungeon: dungeon,
  BIZResolve: {
    title: '分解',
    line: '用不上的，拆成用得上的',
    scene: 'factory',
    rows: [
      ['item/puzzle-piece', '多余的碎片', '第三只左脚，确实多了'],
      ['item/nut-and-bolt', '旧装备', '拧下来的螺丝都算数'],
    ],
  },
  BIZTeam: team,
  BIZCampJoin: camp,
  BIZCampsiteMap: camp,
  BIZCreatCamp: camp,
  BIZBaseBoss: boss,
  BIZBaseBossClose: { ...boss, line: '它下班了。嘘' },
  BIZBaseAnswer: {
    title: '早读',
    line: '题目很简单，难的是睁眼',
    scene: 'quiz',
    rows: [
      ['item/open-book', '四选一', '蒙也要蒙得有精神'],
      ['item/1st-place-medal', '答得快有奖', '答得对更有奖'],
    ],
  },
  BIZAbysm: {
    title: '起床气深渊',
    line: '越往下，脾气越大',
    scene: 'abyss',
    rows: [
      ['face/octopus', '一层一个不高兴', '哄好了才能下去'],
      ['item/package', '深渊宝箱', '全营一起翻'],
      ['item/trophy', '积分榜', '按耐心排名'],
    ],
  },
  BIZSevenDays: {
    ...fair,
    title: '签到',
    scene: 'draws',
    line: '七天早起，第八天随意',
    rows: [
      ['item/alarm-clock', '一天一份', '睁眼就领，不用下床'],
      ['item/wrapped-gift', '第七天的大礼', '值得为它定闹钟'],
    ],
  },
  BIZOperation: fair,
  BIZWarToken: {
    ...fair,
    title: '任务',
    line: '今日清单：一，起床',
    scene: 'quiz',
    rows: [
      ['item/notebook', '每日任务', '划掉一条，舒服一天'],
      ['item/sports-medal', '成就', '连续赖床不算'],
    ],
  },
  BIZLotteryMachine: { ...fair, title: '扭蛋机', line: '它吃硬币，偶尔吐一点' },
};

/** For all that is smaller than a place, by turns. */
export const notYet = [
  '里面的人说，再睡五分钟就开门。',
  '门牌挂好了，门还在路上。',
  '负责这里的人按掉了闹钟。',
  '油漆没干，椅子没到，老板没醒。',
] as const;
