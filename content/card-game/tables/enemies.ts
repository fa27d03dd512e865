/*
 * Describes the enemies as one table of kinds and derives from it both their skills and their
 * values in battle. A kind's position in the table gives its number, and the number gives the ids
 * of its two skills. `enemyRows` writes the skills under these ids, while `foeRow` builds an enemy
 * of a given kind and level that refers to them. Both must therefore compute skill ids in the same
 * way, or enemies would point to skills that have no row.
 */
import { CardRole } from '../../../src/card-game/tables/enums/cards.ts';
import { SkillTarget as At, SkillType } from '../../../src/card-game/tables/enums/fights.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { growthFactor, MAIN_ATTRIBUTES } from './growth.ts';
import { skillOf } from './ids.ts';
import { anger, buff, cure, dispel, hit, normalRow, rageRow, type Skill } from './skills.ts';

// Enemies and their skills. Their levels on the map: `FOE_LEVELS` in `stages.ts`.

interface Kind {
  /**
   * Goes into each enemy row of this kind, and is what `enemyName` returns.
   */
  name: string;
  /**
   * Selects the factors in `ROLE_FACTORS`, and is handed to `normalRow` for the ordinary blow. The
   * rage skill doesn't receive it.
   */
  role: CardRole;
  /** Its skill at full anger. */
  rage: Skill;
  /**
   * Only the texts of the ordinary blow. Its effect is the same for all kinds and is added in
   * `enemyRows`.
   */
  blow: readonly [name: string, joke: string];
}

/**
 * Must stand above `kinds` and `ROLE_FACTORS`, which read these constants as soon as the module
 * loads.
 */
const { Wall, Striker, Nuisance, Helper } = CardRole;

/** Kinds of enemies, by the names of their figures. */
const kinds = {
  crab: {
    name: '插队螃蟹',
    role: Wall,
    blow: ['横着来', '它说这叫直行。'],
    rage: ['夹住不放', '钳子里还有号码牌。', hit(At.Opposite, 1900)],
  },
  lobster: {
    name: '红脸龙虾',
    role: Striker,
    blow: ['大钳子', '其实是害羞。'],
    rage: ['水要开了', '越说脸越红。', hit(At.FrontRow, 1400)],
  },
  squid: {
    name: '写差评的乌贼',
    role: Nuisance,
    blow: ['墨水', '一星。'],
    rage: [
      '全网差评',
      '字很多，都是黑的。',
      hit(At.TwoRandomEnemies, 1100),
      buff(At.TwoRandomEnemies, 'bleary', 200, 2),
    ],
  },
  octopus: {
    name: '八碗面章鱼',
    role: Striker,
    blow: ['端稳了', '汤洒了算你的。'],
    rage: ['八碗齐上', '小心烫，小心烫。', hit(At.AllEnemies, 1000)],
  },
  turtle: {
    name: '早高峰乌龟',
    role: Wall,
    blow: ['慢慢撞', '你躲得开，但你懒得躲。'],
    rage: ['缩进壳里', '请勿按喇叭。', buff(At.Self, 'pillow', 2200, 2)],
  },
  snail: {
    name: '背着房贷的蜗牛',
    role: Wall,
    blow: ['挪一下', '三十年的力气。'],
    rage: ['房子落地', '先付首付。', hit(At.Opposite, 1600), buff(At.Self, 'quilt', 300, 2)],
  },
  frog: {
    name: '报站青蛙',
    role: Nuisance,
    blow: ['呱', '下一站，呱。'],
    rage: ['请往里走', '里面也没位置。', hit(At.BackRow, 1300)],
  },
  duck: {
    name: '加塞鸭子',
    role: Striker,
    blow: ['嘎', '转向灯是什么？'],
    rage: ['全家过马路', '一只接一只，请耐心。', hit(At.ThreeRandomEnemies, 1200)],
  },
  hamster: {
    name: '囤早点的仓鼠',
    role: Helper,
    blow: ['吐瓜子壳', '腮帮子里还有两个包子。'],
    rage: ['分你一口', '心疼，但还是分了。', cure(At.WeakestFriend, 2000)],
  },
  blowfish: {
    name: '一点就炸的河豚',
    role: Striker,
    blow: ['鼓起来', '你再说一遍？'],
    rage: ['炸了', '事后它也很后悔。', hit(At.AllEnemies, 900), buff(At.AllEnemies, 'leftovers', 150, 2)],
  },
  shark: {
    name: '收费鲨鱼',
    role: Striker,
    blow: ['找零', '牙缝里找的。'],
    rage: ['只收硬币', '没有？那留下别的。', hit(At.WeakestEnemy, 2200), anger(At.WeakestEnemy, -1)],
  },
  mosquito: {
    name: '凌晨三点的蚊子',
    role: Nuisance,
    blow: ['嗡', '就在耳边，打不着。'],
    rage: ['嗡嗡嗡嗡', '今晚别想睡。', hit(At.AngriestEnemy, 1700), cure(At.Self, 800)],
  },
  rooster: {
    name: '报晓公鸡',
    role: Nuisance,
    blow: ['啄', '醒了没？醒了没？'],
    rage: ['喔喔喔——', '方圆十里，无一幸免。', hit(At.AllEnemies, 1000), dispel(At.AllEnemies, 1)],
  },
  goat: {
    name: '周末装修的山羊',
    role: Wall,
    blow: ['冲击钻', '早上八点，合法。'],
    rage: ['砸墙', '图纸上说这不是承重墙。', hit(At.Column, 1700)],
  },
  coffee: {
    name: '烫嘴咖啡',
    role: Striker,
    blow: ['溅一滴', '正好在白衬衫上。'],
    rage: ['续杯', '第五杯了，手开始抖。', hit(At.FrontRow, 1500), buff(At.Self, 'coffee', 1, 2)],
  },
  guard: {
    name: '站着睡的卫兵',
    role: Wall,
    blow: ['长枪', '靠着它才没倒下。'],
    rage: ['口令', '“……嗯？” “口令正确。”', buff(At.AllFriends, 'pillow', 900, 2)],
  },
  detective: {
    name: '查岗侦探',
    role: Nuisance,
    blow: ['放大镜', '黑眼圈在放大。'],
    rage: [
      '真相只有一个',
      '你昨晚没睡。',
      hit(At.StrongestEnemy, 1900),
      buff(At.StrongestEnemy, 'hungry', 250, 2),
    ],
  },
  teacher: {
    name: '点名老师',
    role: Nuisance,
    blow: ['粉笔头', '百步穿杨，专打后排。'],
    rage: ['没到的举手', '举手的也记名字。', hit(At.BackRow, 1500), buff(At.BackRow, 'gagged', 0, 1, 500)],
  },
  bear: {
    name: '没睡够的熊',
    role: Striker,
    blow: ['一巴掌', '梦里打的，算不算？'],
    rage: ['谁吵我', '冬天还没过完呢。', hit(At.Opposite, 2600), buff(At.Opposite, 'outside', 0, 1, 300)],
  },
  rabbit: {
    name: '永远迟到的兔子',
    role: Striker,
    blow: ['撞上来', '来不及解释了。'],
    rage: ['要迟到了', '表是停的。', hit(At.TwoRandomEnemies, 1500)],
  },
  hedgehog: {
    name: '抢被子的刺猬',
    role: Nuisance,
    blow: ['滚过去', '被子上多了六个洞。'],
    rage: ['裹成一团', '分不清哪边是头。', hit(At.FrontRow, 1200), buff(At.FrontRow, 'uncovered', 250, 2)],
  },
  koala: {
    name: '抱枕头的考拉',
    role: Helper,
    blow: ['换个姿势', '顺便踢了你一脚。'],
    rage: [
      '哄睡歌',
      '唱到一半自己先睡了。',
      hit(At.AllEnemies, 700),
      buff(At.AllEnemies, 'dizzy', 0, 1, 200),
    ],
  },
  sun: {
    name: '刺眼的太阳',
    role: Striker,
    blow: ['晃一下', '窗帘是谁拉开的？'],
    rage: [
      '日上三竿',
      '这次没有再睡五分钟。',
      hit(At.AllEnemies, 1350),
      buff(At.AllEnemies, 'bleary', 150, 2),
    ],
  },
} as const satisfies Record<string, Kind>;

/**
 * The union of the literal keys, from 'crab' to 'sun'. It works because `kinds` is checked with
 * `satisfies`; a type annotation of `Record<string, Kind>` would widen it to any string.
 */
export type EnemyKind = keyof typeof kinds;

/**
 * The order of the keys in `kinds` matters: 'crab' is 96001, 'lobster' 96002 and 'sun' 96023. Add
 * new kinds at the end, since one inserted earlier shifts the image and skill ids of all that
 * follow.
 */
const names = Object.keys(kinds) as EnemyKind[];
/** A kind's number. It is part of the ids of the kind's skills. */
export const enemyNumber = (kind: EnemyKind): number => 96001 + names.indexOf(kind);

/**
 * Narrows a plain string, so that `enemyName` and `enemyNumber` accept it afterwards.
 */
export const isEnemy = (figure: string): figure is EnemyKind => figure in kinds;

export const enemyName = (kind: EnemyKind): string => kinds[kind].name;

/** Life, attack and defence of an enemy at level 1. Enemies are weaker than cards, but more numerous. */
const BASE = [760, 112, 52] as const;
/**
 * Columns are life, attack and defence, in the order of `BASE` and `BOSS_FACTORS`, because
 * `foeRow` multiplies the three lists by index.
 */
const ROLE_FACTORS: Readonly<Record<CardRole, readonly [number, number, number]>> = {
  [Wall]: [1.35, 0.75, 1.3],
  [Striker]: [0.85, 1.2, 0.85],
  [Nuisance]: [0.95, 1, 1],
  [Helper]: [1, 0.85, 1],
};

export interface Foe {
  /**
   * Becomes the row's `ID` unchanged. It is independent of the kind's number, so many rows can
   * share a kind.
   */
  id: number;
  kind: EnemyKind;
  /** Level of the row's base values. `Wave1Level` of a battle adds further levels. */
  level: number;
  isBoss?: boolean;
}

/** Factors on a boss's life, attack and defence. */
const BOSS_FACTORS = [2.2, 1.15, 1.1] as const;

/** The row of an enemy: `foeRow({ id: 98000, kind: 'crab', level: 12, isBoss: true })`. */
export function foeRow({
  id,
  kind,
  level,
  isBoss = false,
}: Foe): NonNullable<CardRows['EnemyConfig']>[number] {
  const { name, role } = kinds[kind];
  // Kept unrounded, so that the growth values below don't build on rounded ones. With a growth
  // factor of 1, a crab boss has 760 * 1.35 * 2.2 = 2257.2 life, 96.6 attack and 74.36 defence.
  const values = BASE.map(
    (value, i) => value * ROLE_FACTORS[role][i]! * growthFactor(level) * (isBoss ? BOSS_FACTORS[i]! : 1),
  );
  // `PropBases` are whole numbers and `PropAdds` are about 4.5% of the values, to one decimal:
  // 2257.2 life gives 2257 and 101.6. Both follow the order of `MAIN_ATTRIBUTES`.
  return {
    ID: id,
    ImageID: enemyNumber(kind),
    Level: level,
    Skills: [skillOf(enemyNumber(kind), SkillType.Normal), skillOf(enemyNumber(kind), SkillType.Rage)],
    PropTypes: MAIN_ATTRIBUTES,
    PropBases: values.map(Math.round),
    PropAdds: values.map((value) => Math.round(value * 0.45) / 10),
    figure: kind,
    name,
  };
}

export const enemyRows: CardRows = {
  NewSkillConfig: names.flatMap((kind) => {
    // Two rows per kind. The common hit is appended to `blow` to give it the shape of a `Skill`:
    // name, joke, effects.
    const { blow, rage: skill, role } = kinds[kind];
    return [
      normalRow(skillOf(enemyNumber(kind), SkillType.Normal), [...blow, hit(At.Opposite, 1000)], role),
      rageRow(skillOf(enemyNumber(kind), SkillType.Rage), skill),
    ];
  }),
};
