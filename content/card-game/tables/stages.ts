import { Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import { ConditionType } from '../../../src/card-game/tables/enums/conditions.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { allCards, goldCards } from './cast.ts';
import { type EnemyKind, foeRow } from './enemies.ts';
import { range } from './growth.ts';
import { chipOf, type Goods, item } from './ids.ts';
import { group } from './item-groups.ts';
import { WEARABLE_DROPS } from './salvage.ts';

// The map: chapters, stages, their prices and daily attempts; and levels of the player. Sweeps and further attempts:
// `server/card-game/map/fights.ts`.

interface Chapter {
  name: string;
  summary: string;
  stages: readonly [string, string, string, string, string];
  /** Enemies of the chapter. The last one is the boss. */
  foes: readonly [EnemyKind, EnemyKind, EnemyKind, EnemyKind];
  /** The boss's line before the fight. */
  chat: string;
}

/** Islands with three chapters each. */
const ISLANDS: readonly { name: string; land: string; chapters: readonly [Chapter, Chapter, Chapter] }[] = [
  {
    name: '早餐岛',
    land: 'breakfast',
    chapters: [
      {
        name: '起床镇',
        summary: '全镇只有一只公鸡，而且它很敬业。',
        stages: ['闹钟响了三遍', '被子不肯松手', '拖鞋少了一只', '牙膏挤到最后', '镇长也没醒'],
        foes: ['snail', 'hedgehog', 'mosquito', 'rooster'],
        chat: '喔喔喔！我说第四遍了！',
      },
      {
        name: '早饭港',
        summary: '船还没靠岸，队已经排到海里。',
        stages: ['码头飘来香味', '包子先动手', '豆浆要排队', '油条有埋伏', '老板娘掌勺'],
        foes: ['crab', 'lobster', 'hamster', 'octopus'],
        chat: '八碗面，谁的？都没人认？',
      },
      {
        name: '赖床堡',
        summary: '建了三百年，主要是没人起来修。',
        stages: ['吊桥还没放下', '卫兵站着睡', '走廊铺满枕头', '国王说再等等', '床太软，打不动'],
        foes: ['guard', 'hedgehog', 'snail', 'koala'],
        chat: '嘘……你也躺下吧。',
      },
    ],
  },
  {
    name: '通勤岛',
    land: 'commute',
    chapters: [
      {
        name: '堵车桥',
        summary: '桥长五百米，车程四十分钟。',
        stages: ['前方乌龟施工', '鸭子加塞', '喇叭比车快', '桥上卖早点', '收费站只收硬币'],
        foes: ['turtle', 'duck', 'hamster', 'shark'],
        chat: '过桥费。没有零钱？牙也行。',
      },
      {
        name: '地铁沼泽',
        summary: '下一站，沼泽中心。请先下后上。',
        stages: ['青蛙报站', '没有座位', '有人踩你的脚', '坐反了方向', '末班变首班'],
        foes: ['frog', 'rabbit', 'turtle', 'detective'],
        chat: '这位乘客，你的黑眼圈没有买票。',
      },
      {
        name: '打卡塔',
        summary: '一共三十层，电梯只到十三层。',
        stages: ['电梯停在半路', '指纹说不认识你', '会议室被占了', '咖啡机在吵架', '老板刚好在门口'],
        foes: ['coffee', 'goat', 'rabbit', 'teacher'],
        chat: '现在点名。迟到的，也点名。',
      },
    ],
  },
  {
    name: '闹钟岛',
    land: 'alarm',
    chapters: [
      {
        name: '午休沙滩',
        summary: '沙子很烫，睡意很浓。',
        stages: ['遮阳伞占座', '螃蟹横着午睡', '蚊子开演唱会', '冰棍化了', '涨潮叫醒服务'],
        foes: ['crab', 'squid', 'mosquito', 'blowfish'],
        chat: '再碰我一下试试？就一下！',
      },
      {
        name: '呼噜谷',
        summary: '回声比本人先到。',
        stages: ['山谷也打呼', '谁踢的被子', '梦话听不懂', '轻一点，再轻一点', '熊翻了个身'],
        foes: ['koala', 'guard', 'goat', 'bear'],
        chat: '……几月了？',
      },
      {
        name: '日出山',
        summary: '山顶有太阳，山脚有回头路。',
        stages: ['山路刚浇过水', '台阶多数了一级', '月亮不肯下班', '太阳还在化妆', '今天也升起来了'],
        foes: ['rooster', 'coffee', 'detective', 'sun'],
        chat: '早安。我说的是——早！安！',
      },
    ],
  },
];

export const chapters = ISLANDS.flatMap(({ land, chapters }, island) =>
  chapters.map((chapter, i) => ({ ...chapter, land, island, id: 3 * island + i + 1 })),
);
const STAGES = 5;
const difficulties = [1, 2] as const;
/** The second, hard difficulty. Its stages take place on a Monday. */
const HARD = 2;

/** Ids of stages and of their fights: `stageOf(2, 5)` is 205, and `battleOf(205, HARD)` is 20205. */
export const stageOf = (chapter: number, place: number): number => chapter * 100 + place;
export const battleOf = (stage: number, difficulty: number): number => difficulty * 10000 + stage;

/** Enemy levels on each chapter's first and last stage. */
const FOE_LEVELS: readonly (readonly [first: number, last: number])[] = [
  [1, 17],
  [14, 25],
  [28, 39],
  [42, 47],
  [47, 50],
  [50, 52],
  [53, 53],
  [55, 58],
  [58, 60],
];
/** The same for the hard difficulty. Each chapter is harder than all before it. */
const HARD_FOE_LEVELS: typeof FOE_LEVELS = [
  [46, 50],
  [50, 54],
  [54, 58],
  [58, 62],
  [62, 66],
  [66, 70],
  [70, 74],
  [75, 79],
  [81, 81],
];

const foeLevelOf = (chapter: number, place: number, difficulty: number): number => {
  const [first, last] = (difficulty === HARD ? HARD_FOE_LEVELS : FOE_LEVELS)[chapter - 1]!;
  return Math.round(first + ((last - first) * (place - 1)) / (STAGES - 1));
};

/** The factor of a stage's rewards. It rises fast during the first chapters. */
const rewardFactor = (chapter: number, place: number, difficulty: number): number => {
  const before = (chapter - 1) * STAGES + place - 1;
  return Math.round(1 + before * 0.66 + 19 * (1 - Math.exp(-before / 10)) + (difficulty === HARD ? 16 : 0));
};

/**
 * Enemies on each stage's six places: 0 is an empty place, 1 to 3 are the chapter's other enemies, 4 is its boss. The
 * first three places are the front row.
 */
const FIRST_LINE_UPS = [
  [0, 1, 0, 0, 2, 0],
  [1, 0, 1, 0, 2, 0],
  [1, 0, 2, 0, 3, 0],
  [1, 2, 1, 0, 3, 0],
  [1, 4, 2, 0, 3, 0],
] as const;
/** Line-ups from the second chapter on, when the player has more cards. */
const LINE_UPS = [
  [1, 0, 1, 0, 2, 0],
  [1, 2, 1, 0, 2, 0],
  [1, 2, 1, 3, 0, 2],
  [2, 1, 2, 3, 0, 3],
  [1, 4, 2, 3, 0, 3],
] as const;

/** Id of an enemy's row. Each stage has its own rows, because screens compute its power from them. */
const foeId = (stage: number, difficulty: number, foe: number) =>
  foe && 600000 + stage * 100 + difficulty * 10 + foe;
const lineUpOf = (chapter: number, place: number): readonly number[] =>
  (chapter === 1 ? FIRST_LINE_UPS : LINE_UPS)[place - 1]!;

/** Items that give experience to cards. Later stages drop better ones. */
const FOOD = [item.bread, item.pancakes, item.friedEgg, item.honey];

const goldOf = (worth: number): number => 100 + 50 * worth;

function drops(chapter: number, place: number, difficulty: number) {
  const worth = rewardFactor(chapter, place, difficulty);
  const sure: Goods = [
    [item.coin, goldOf(worth)],
    [FOOD[Math.min(2, Math.floor(worth / 22))]!, 2 + Math.floor((worth % 22) / 5)],
  ];
  const [wake, later] = worth < 30 ? [item.toothbrush, item.alarmClock] : [item.alarmClock, item.sunbeam];
  const pieces = chipOf(cardOfPieces(chapter, place, difficulty));
  const nth = (chapter - 1) * STAGES + place - 1;
  const find = WEARABLE_DROPS[Math.floor((nth * WEARABLE_DROPS.length) / (chapters.length * STAGES))]!;
  return {
    sure: [...sure, [wake, 3 + Math.floor((worth % 30) / 10)]] as Goods,
    maybe: [
      [later, 2, worth < 10 ? 0 : 3000],
      [pieces, 1, difficulty === HARD ? 5000 : 3000],
      [find, 1, 2500],
    ] as const,
  };
}

/** The last chapter of the first island. Up to there, each stage gives draw tickets to new players. */
const FIRST_ISLAND = 3;

/**
 * Rewards for a stage's first victory. After the first island only bosses give draw tickets, enough for about one new
 * card a day.
 */
function firstBonus(chapter: number, place: number, difficulty: number): Goods {
  const isForNewcomers = chapter <= FIRST_ISLAND && difficulty !== HARD;
  const tickets = place === STAGES ? (isForNewcomers ? 2 : 3) : isForNewcomers ? 1 : 0;
  return [
    [item.diamond, place === STAGES ? 50 : 20],
    ...(tickets ? [[item.drawTicket, tickets] as const] : []),
  ];
}

/** Cards whose pieces stages drop: first blue, then purple ones. Hard stages drop pieces of golden cards. */
const PIECES = [Rarity.Blue, Rarity.Purple].flatMap((rarity) =>
  allCards.filter((member) => member.rarity === rarity).map(({ id }) => id),
);
const HARD_PIECES = goldCards.map(({ id }) => id);

/** The card whose pieces a stage drops. */
function cardOfPieces(chapter: number, place: number, difficulty: number): number {
  const pieces = difficulty === HARD ? HARD_PIECES : PIECES;
  return pieces[((chapter - 1) * STAGES + place) % pieces.length]!;
}

const GROUP_ID = { drops: 1e5, first: 2e5, stars: 3e5, chest: 4e5, way: 5e5, key: 6e5 };
/** Up to this chapter, key boxes are for beginners. Those of later chapters belong to the main quests, one each. */
const LAST_FOR_BEGINNERS = 6;
/** The stage with a treasure box. */
const HALF_WAY = 3;

const stagePlaces = chapters.flatMap((chapter) =>
  difficulties.flatMap((difficulty) =>
    range(STAGES).map((place) => ({ chapter, difficulty, place, id: stageOf(chapter.id, place) })),
  ),
);

interface StageCondition {
  /** The condition with its two parameters: `content/card-game/words-of-records.ts` has its text. */
  is: readonly [kind: ConditionType, first: number, second: number];
  /** The screen where the player can fulfil it. */
  at: string;
}
/** Stages that ask for more than the one before them, by the ids of their fights. */
const CONDITIONS: Readonly<Record<number, StageCondition>> = {
  [battleOf(405, 1)]: { is: [ConditionType.RarityGirlNum, Rarity.Purple, 5], at: 'BIZGachaMain' },
  [battleOf(605, 1)]: { is: [ConditionType.TeamAwakeLevel, 2, 1], at: 'BIZCardList' },
  [battleOf(205, HARD)]: { is: [ConditionType.RarityGirlNum, Rarity.Gold, 3], at: 'BIZGachaMain' },
};

function conditionOf(battle: number) {
  const { is, at } = CONDITIONS[battle] ?? {};
  if (!is) return {};
  const [kind, first, second] = is;
  return { OpenCondition: [kind], OpenParam1: [first], OpenParam2: [second], JumpTo: at };
}

const nameFor = (name: string, difficulty: number) => (difficulty === HARD ? `${name}（周一）` : name);

export const stageRows: CardRows = {
  ChapterConfig: chapters.flatMap(({ id, name, summary, land, island }) =>
    difficulties.map((Difficulty) => ({
      ID: id,
      Difficulty,
      IslandBG: land,
      IslandIcon: String(island + 1),
      Icon: id,
      Stages: range(STAGES).map((place) => stageOf(id, place)),
      Stars: [5, 10, 15],
      DropGroup: range(3).map((box) => GROUP_ID.stars + Difficulty * 1000 + id * 10 + box),
      TreasureBox: GROUP_ID.chest + Difficulty * 1000 + id,
      // Hard chapters need the same chapter on normal, and the hard chapter before
      PreChapter: Difficulty === HARD ? [id, ...(id > 1 ? [id - 1] : [])] : [id - 1],
      PreDifficulty: Difficulty === HARD ? [1, ...(id > 1 ? [HARD] : [])] : [1],
      PostChapter: id < chapters.length ? [id + 1] : [],
      PostDifficulty: id < chapters.length ? [Difficulty] : [],
      KeyBox: Difficulty === HARD ? 0 : GROUP_ID.key + id,
      Progress: Math.max(1, id - LAST_FOR_BEGINNERS + 1),
      DnaReward: Difficulty === HARD ? 0 : 60 * id,
      UnlockLevel: Difficulty === HARD ? 8 + id : [1, 2, 4, 12, 13, 14, 17, 18, 19][id - 1]!,
      name: nameFor(name, Difficulty),
      desc: summary,
    })),
  ),
  StageConfig: stagePlaces.map(({ chapter, difficulty, place, id }) => ({
    ID: id,
    Difficulty: difficulty,
    ChapterID: chapter.id,
    Pos: place,
    EnemySpine: foeId(id, difficulty, place === STAGES ? 4 : Math.min(place, 3)),
    CostType: item.stamina,
    CostCnt: difficulty === HARD ? 9 : 6,
    PreStage: place > 1 ? [id - 1] : [],
    PostStage: place < STAGES ? [id + 1] : [],
    BattleID: battleOf(id, difficulty),
    DropGroup: GROUP_ID.drops + battleOf(id, difficulty),
    FirstBonus: GROUP_ID.first + battleOf(id, difficulty),
    TreasureBox: place === HALF_WAY ? GROUP_ID.way + battleOf(id, difficulty) : 0,
    Gold: goldOf(rewardFactor(chapter.id, place, difficulty)),
    MaxTimes: difficulty === HARD ? 6 : 10,
    IfJump: 1,
    IfBoss: place === STAGES ? 2 : 0,
    IfChat: place === STAGES ? 1 : 0,
    name: nameFor(chapter.stages[place - 1]!, difficulty),
    chat: place === STAGES ? chapter.chat : '',
    ...conditionOf(battleOf(id, difficulty)),
  })),
  BattleConfig: stagePlaces.map(({ chapter, difficulty, place, id }) => ({
    ID: battleOf(id, difficulty),
    Scene: chapter.land,
    Wave1: lineUpOf(chapter.id, place).map((foe) => foeId(id, difficulty, foe)),
    Wave1Level: lineUpOf(chapter.id, place).map((foe) => Math.sign(foe)),
  })),
  EnemyConfig: stagePlaces.flatMap(({ chapter, difficulty, place, id }) =>
    chapter.foes.flatMap((kind, i) =>
      lineUpOf(chapter.id, place).includes(i + 1)
        ? foeRow({
            id: foeId(id, difficulty, i + 1),
            kind,
            level: foeLevelOf(chapter.id, place, difficulty),
            isBoss: i === 3,
          })
        : [],
    ),
  ),
  ItemGroupConfig: [
    ...stagePlaces.flatMap(({ chapter, difficulty, place, id }) => {
      const { sure, maybe } = drops(chapter.id, place, difficulty);
      return [
        group(GROUP_ID.drops + battleOf(id, difficulty), sure, maybe),
        group(GROUP_ID.first + battleOf(id, difficulty), firstBonus(chapter.id, place, difficulty)),
        ...(place === HALF_WAY
          ? [
              group(GROUP_ID.way + battleOf(id, difficulty), [
                [item.staminaDrink, 1],
                [item.diamond, 20],
              ]),
            ]
          : []),
      ];
    }),
    ...chapters.map(({ id }) =>
      group(GROUP_ID.key + id, [
        [item.drawTicket, id > FIRST_ISLAND ? 2 : 2 + id],
        [item.diamond, 50 * Math.min(id, FIRST_ISLAND)],
      ]),
    ),
    ...chapters.flatMap(({ id }) =>
      difficulties.flatMap((difficulty) => [
        ...range(3).map((box) =>
          group(GROUP_ID.stars + difficulty * 1000 + id * 10 + box, [
            [item.diamond, 30 * box],
            [item.coin, 500 * box * (id + difficulty)],
            [box === 3 ? item.drawTicket : item.toothbrush, box === 3 ? 2 : 3 * box],
          ]),
        ),
        group(GROUP_ID.chest + difficulty * 1000 + id, [
          [item.diamond, 100],
          [item.shineTicket, 1],
          [item.breakfastBox, 1],
        ]),
      ]),
    ),
  ],
  ExpConfig: range(80).map((Level) => ({ Level, Exp: Level < 80 ? 60 * Level : 0, RecoverStamina: 15 })),
};
