import { Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import {
  ActivityStatus,
  ActivityType,
  CampsiteThrones as May,
  CampsitePostion as Rank,
} from '../../../src/card-game/tables/enums/modes.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { type Fight, leaderOf } from './battles.ts';
import { buffs } from './buffs.ts';
import { type EnemyKind, enemyName, foeRow } from './enemies.ts';
import { range } from './growth.ts';
import { item } from './ids.ts';
import { group } from './item-groups.ts';
import { DRINK_STAMINA } from './items.ts';

// The camp: rights of its ranks, its boss, its quiz, and the abyss. Who may join, and the wait after leaving: `camp.ts`
// in `server/card-game/camps` and `src/card-game/rules`.

const everybody = [May.Operating_Impeach, May.Operating_See_Car];
const captain = [...everybody, May.Operating_Approval, May.Opreating_TeamName, May.Opreating_Team_Member];
const deputy = [
  ...captain,
  May.Operating_captain_Any,
  May.Operating_captain_Out,
  May.Opreating_Team_V_captain,
];
const command = [
  ...deputy,
  May.Operating_V_captain_Any,
  May.Operating_V_captain_Out,
  May.Operating_Declaration,
  May.Operating_Notice,
  May.Operating_TeamName_Any,
  May.Operating_Mail,
  May.Operating_Member,
  May.Opreating_AutoAdit,
];
const leader = [
  ...command,
  May.Operating_Leader,
  May.Operating_Command,
  May.Operating_Command_Out,
  May.Opreating_SetCampName,
];
const rights = {
  [Rank.Normal]: everybody,
  [Rank.V_captain]: captain,
  [Rank.Captain]: deputy,
  [Rank.Command]: command,
  [Rank.Leader]: leader,
};

/** Daily events of all camps: the hours at which they start, and how many hours they last. */
export const campHours = {
  boss: { starts: [12, 20], hours: 2 },
  quiz: { starts: [8, 18], hours: 1 },
} as const;
/** Seconds between two attacks of a player on the camp's boss. */
export const BOSS_COOLDOWN = 300;

/** The camp's bosses. Their ids are also those of their figures in the client. */
export const bosses: readonly (readonly [id: number, name: string, kind: EnemyKind, says: string])[] = [
  [91062, '营地门口的熊', 'bear', '它以为帐篷是它的。'],
  [91063, '收摊鲨鱼', 'shark', '八点以后，这里归它。'],
  [91065, '巨无霸河豚', 'blowfish', '不要挠它痒痒。'],
  [91068, '落山的太阳', 'sun', '下班前最后瞪你一眼。'],
];
/**
 * The bosses' strengths: the last server day of each, their level, and the damage that opens the three boxes. New teams
 * reach the first box; the last one is for teams that are stronger than those of players who play for an hour a day.
 */
export const bossStrengths: readonly (readonly [
  until: number,
  level: number,
  boxes: readonly [number, number, number],
])[] = [
  [1, 15, [1500, 15_000, 60_000]],
  [2, 15, [1500, 25_000, 90_000]],
  [3, 15, [1500, 35_000, 130_000]],
  [5, 15, [1500, 50_000, 200_000]],
  [7, 15, [1500, 60_000, 250_000]],
  [14, 30, [4000, 80_000, 340_000]],
  [30, 30, [4000, 100_000, 450_000]],
  [9999, 50, [8000, 120_000, 600_000]],
];
const FIRST_BOSS_LEVEL = bossStrengths[0]![1];
/**
 * Life of the first bosses, and of each further level. They survive every attack, so that each team's damage counts in
 * full: a team with everything at its highest level does a million in its ten rounds.
 */
const [BOSS_LIFE, LIFE_PER_LEVEL] = [1_000_000, 100_000];

const fightOf = (boss: number, time: number): number => 31000 + boss * 10 + time;

/** Questions of the camp's quiz: text, four answers, number of the right one (from 1). */
const questions: readonly (readonly [string, string, string, string, string, number])[] = [
  ['闹钟响了，应该怎么办？', '关掉', '再关掉', '起床', '怪月亮', 3],
  ['企鹅为什么怕冷？', '没戴围巾', '天生的', '南极停暖了', '没人问过它', 3],
  ['一年有几个星期一？', '太多', '大约五十二个', '一个，但很长', '零个，周末说的', 2],
  ['豆浆和油条，谁先下锅？', '豆浆', '油条', '都不下，去排队', '看老板心情', 2],
  ['早餐岛有几座城？', '一座', '两座', '三座', '吃完再数', 3],
  ['公鸡几点打鸣？', '五点', '天亮前后', '你刚睡着的时候', '它没有表', 2],
  ['熊冬眠时在想什么？', '春天', '蜂蜜', '什么都没想', '谁在敲门', 3],
  ['猫头鹰的早饭是几点？', '早上六点', '中午', '傍晚', '它吃夜宵', 3],
  [
    '一杯热豆浆能回多少体力？',
    `${DRINK_STAMINA / 10}`,
    `${DRINK_STAMINA}`,
    `${DRINK_STAMINA * 10}`,
    '看杯子',
    2,
  ],
  ['近视狮王的眼镜有几片？', '一片', '两片', '三片', '在草原上', 1],
  ['法棍放三天会怎样？', '变软', '变硬', '变长', '变成骑士', 2],
  ['地铁沼泽的下一站是？', '沼泽中心', '沼泽边上', '公司', '终点', 1],
];

/**
 * Lines of the quiz's hostess. Mood 1: a question waits, 2: right answer, 3: wrong answer, 4: end with all answers right, 5:
 * other ends.
 */
const hostLines: readonly (readonly [mood: number, string])[] = [
  [1, '都醒着吧？慢慢想。'],
  [1, '答对有奖，答错有笑。'],
  [2, '对！你昨晚睡了吧？'],
  [2, '答对了。连我都没想到。'],
  [3, '不对。但是很自信。'],
  [3, '差一点。差的是对的那一点。'],
  [4, '全对！请各位现在就去睡。'],
  [4, '满分。下次我出难一点。'],
  [5, '今天就到这儿，错的那几题梦里再想。'],
  [5, '没全对，但是全到了。'],
];

const STAGES = range(5);
const LAYERS = range(3);
/** Monsters in each layer of the abyss. The last one is the layer's boss. */
const abyssMonsters: readonly (readonly [EnemyKind, EnemyKind, EnemyKind, EnemyKind])[] = [
  ['snail', 'squid', 'turtle', 'octopus'],
  ['crab', 'mosquito', 'goat', 'shark'],
  ['lobster', 'koala', 'blowfish', 'bear'],
];
const monsterOf = (stage: number, layer: number, place: number) => stage * 100 + layer * 10 + place;

const monsters = STAGES.flatMap((stage) =>
  LAYERS.flatMap((layer) =>
    abyssMonsters[layer - 1]!.map((kind, i) => {
      const id = monsterOf(stage, layer, i + 1);
      const fight: Fight = {
        id: 32000 + id,
        level: 8 * stage + 3 * layer + (i === 3 ? 4 : 0) - 6,
        foes: i === 3 ? ['hamster', 'guard', kind] : [kind],
        hasBoss: true,
        life: i === 3 ? 8 : stage === 1 ? 4 : 5,
        scene: 'abyss',
      };
      return { id, stage, layer, place: i + 1, fight };
    }),
  ),
);

const REWARDS = { boss: 530000, abyss: 531000, firstAbyss: 532000, score: 533000, box: 535000 };
export const campFights = monsters.map(({ fight }) => fight);

/** What the monsters of the abyss give: for each fight, for the first victory, and in their boxes. */
const abyssGroups = {
  fight: (stage: number, layer: number) =>
    group(REWARDS.abyss + stage * 10 + layer, [[item.abyssCoin, 5 * layer * stage]]),
  first: (stage: number) =>
    group(REWARDS.firstAbyss + stage, [
      [item.diamond, 20 * stage],
      [item.thankYouCard, stage],
    ]),
  // Each box holds one of several random items, which the player sees when he opens it
  box: (stage: number) =>
    group(
      REWARDS.box + stage,
      [[item.abyssCoin, 10 * stage]],
      [
        [item.diamond, 10 * stage, 2500],
        [item.magnet, stage, 2500],
        [item.bread, 3, 5000],
      ],
    ),
};

/** The items that a monster gives: the least is for a lost fight, the most for the first victory and a box. */
function abyssRewards(stage: number, layer: number): { Reward: number[]; Num: string[] } {
  const fight = abyssGroups.fight(stage, layer);
  const all = [fight, abyssGroups.first(stage), abyssGroups.box(stage)];
  const countIn = (ids: number[] = [], counts: number[] = [], id: number) =>
    ids.reduce((sum, one, i) => sum + (one === id ? counts[i]! : 0), 0);
  const Reward = [...new Set(all.flatMap(({ Items = [], RandomItems = [] }) => [...Items, ...RandomItems]))];
  const Num = Reward.map((id) => {
    const most = all.reduce(
      (sum, { Items, Cnts, RandomItems, RandomCnts }) =>
        sum + countIn(Items, Cnts, id) + countIn(RandomItems, RandomCnts, id),
      0,
    );
    return `0-${countIn(fight.Items, fight.Cnts, id)}-${most}`;
  });
  return { Reward, Num };
}

export const campRows: CardRows = {
  CampsiteThronesConfig: Object.entries(rights).map(([Thrones, ThronesNums]) => ({
    Thrones: Number(Thrones),
    ThronesNums,
  })),
  CampsiteLevelConfig: range(10).map((Level) => ({
    Level,
    Popularity: 1000 * Level ** 2,
    PeopleNum: 20 + 2 * Level,
    CaptainNum: 4,
    SecondCaptain: 2,
    TeamNum: 4,
  })),
  CampsiteTalkConfig: [
    { Logo: 1, Key: '本营地不设起床时间，只设开饭时间。' },
    { Logo: 2, Key: '招人：会搭帐篷的，会拆帐篷的，会睡帐篷的。' },
  ],

  CampsiteBOSSConfig: bosses.map(([bossID], i) => ({ ID: i + 1, bossID })),
  CampsiteWantedConfig: bosses.map(([bossID], b) => ({
    ID: b + 1,
    startTime: campHours.boss.starts[0] * 3600,
    lastTime: campHours.boss.hours * 3600,
    runningDay: bossStrengths.map(([until]) => until),
    BattleID: bossStrengths.map((_, time) => fightOf(b, time)),
    attackTimes: 5,
    attackCD: BOSS_COOLDOWN,
    bossID,
    buffEffect1: [buffs.eager.id],
    buffEffect2: [buffs.uncovered.id],
    ShowReward: [item.campCoin, item.sunbeam, item.diamond],
    RankReward: REWARDS.boss,
    DamgeReward: range(3).map((box) => REWARDS.boss + box),
    pos: [0, 0, 0],
    scale: [1, 1, 1],
  })),
  BattleConfig: bosses.flatMap(([id], b) =>
    bossStrengths.map(([, level], time) => ({
      ID: fightOf(b, time),
      Scene: 'breakfast',
      Wave1: [0, id, 0, 0, 0, 0],
      Wave1Level: [0, level - FIRST_BOSS_LEVEL + 1, 0, 0, 0, 0],
    })),
  ),
  EnemyConfig: bosses.map(([id, name, kind]) => {
    const row = foeRow({ id, kind, level: FIRST_BOSS_LEVEL, isBoss: true });
    const [, ...bases] = row.PropBases!;
    const [, ...adds] = row.PropAdds!;
    return { ...row, name, PropBases: [BOSS_LIFE, ...bases], PropAdds: [LIFE_PER_LEVEL, ...adds] };
  }),

  CampsiteAnswerConfig: [
    {
      ID: ActivityType.CampExam,
      startTime: campHours.quiz.starts[0] * 3600,
      SubjectNum: 10,
      RightReward: 534001,
      LoseReward: 534002,
    },
  ],
  QuestionConfig: questions.map(([content, a, b, c, d, answer], i) => ({
    id: i + 1,
    Lab: 1,
    Type: 1,
    content,
    a,
    b,
    c,
    d,
    answer,
  })),
  HostLinesConfig: hostLines.map(([Occasion, Content], i) => ({ Id: i + 1, Occasion, Content, Weight: 100 })),
  PushMessageConfig: [
    ActivityType.CampBoss,
    ActivityType.CampExam,
    ActivityType.ZombieRunaway,
    ActivityType.RaceBattle,
  ].map((ID) => ({ ID, ActivityStatus: ActivityStatus.NeedPreAnnouncement, Time1: 5 })),

  AbyssLayerConfig: STAGES.flatMap((Diff) =>
    LAYERS.map((Layer) => ({
      Diff,
      Layer,
      Monster: range(4).map((place) => monsterOf(Diff, Layer, place)),
      BackGround: `layer${Layer}`,
      ...abyssRewards(Diff, Layer),
    })),
  ),
  AbyssMonsterConfig: monsters.map(({ id, stage, layer, place, fight }) => ({
    ID: id,
    Monster: leaderOf(fight),
    BattleID: fight.id,
    RewardID: REWARDS.abyss + stage * 10 + layer,
    FirstWinReward: REWARDS.firstAbyss + stage,
    // The second one names the layer's description
    Stagebuffs: [layer, 10 + layer],
    BuffID: place,
    BoxReward: REWARDS.box + stage,
    BoxTime: 2 * 24 * 3600,
    name: enemyName(fight.foes.at(-1)!),
  })),
  AbyssScoreRewardConfig: STAGES.flatMap((ChapterID) =>
    range(5).map((step) => ({
      ChapterID,
      // A claimed reward is stored by its score alone, so each stage needs other scores
      AllScore: 200 * step * ChapterID + 50 * (ChapterID - 1),
      ItemGroup: REWARDS.score + step,
    })),
  ),

  ItemConfig: bosses.map(([ID, name, figure, desc]) => ({
    ID,
    MajorType: Major.Item,
    Icon: `face/${figure}`,
    Rare: Rarity.Gold,
    name,
    desc,
  })),
  ItemGroupConfig: [
    // Rewards for the first places, for damage, and for taking part
    group(REWARDS.boss, [
      [item.campCoin, 150],
      [item.diamond, 50],
      [item.sunbeam, 2],
    ]),
    ...range(3).map((box) =>
      group(REWARDS.boss + box, [
        [item.campCoin, 30 + 30 * box],
        [item.coin, box === 1 ? 8000 : 1000],
      ]),
    ),
    group(REWARDS.boss + 9, [
      [item.campCoin, 10],
      [item.coin, 1000],
    ]),
    ...STAGES.flatMap((stage) => [
      ...LAYERS.map((layer) => abyssGroups.fight(stage, layer)),
      abyssGroups.first(stage),
      abyssGroups.box(stage),
    ]),
    ...range(5).map((step) =>
      group(REWARDS.score + step, [
        [item.diamond, 20 * step],
        [item.magnet, 2 * step],
      ]),
    ),
    group(534001, [
      [item.campCoin, 10],
      [item.bread, 2],
    ]),
    group(534002, [[item.bread, 1]]),
  ],

  parameters: {
    AbyssAttackTimes: [3],
    AbyssBattleRound: [15],
    AbyssOpenDay: [1],
    AbyssRandomTalkTimes: [12],
    AbyssRandomTalkLastTimes: [4],
    BaseTeamCaptain: [4],
    BaseTeamViceCaptain: [2],
    BaseTeamNum: [4],
    CreatBaseLevel: [1],
    CreatBaseCost: [item.coin, 5000],
    ApplyBaseLimit: [5],
    BaseBossBattleRoundMax: [10],
    BaseBossRound: [2],
    BuffOpenDay: [3],
    BaseQuizInterval: [20],
  },
};
