/*
 * Builds the rows for the towers, training rooms, tile maps, elite stages, memories, factory,
 * railway, pets and other modes. Small lists describe the stages first, and each call of fight
 * made for them records a fight in modeFights and returns its number. Only then are the leaders
 * worked out from the recorded fights, and modeRows turns the lists into table rows that refer to
 * fights, leaders and rewards by number. The order from top to bottom therefore matters: a fight
 * recorded after the leaders are computed has no leader. Each mode numbers its fights in a range
 * of its own, from 33000 for the towers to 38000 for the lessons.
 */
import { RaceType, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import { ConditionType as If } from '../../../src/card-game/tables/enums/conditions.ts';
import { SkillTarget as At, SkillType } from '../../../src/card-game/tables/enums/fights.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { type Fight, leaderOf } from './battles.ts';
import { golden, members } from './cast.ts';
import { type EnemyKind, foeRow } from './enemies.ts';
import { range } from './growth.ts';
import { chipOf, coreOf, type Goods, item, skillOf, skinOf } from './ids.ts';
import { group } from './item-groups.ts';
import { startOf, tiles } from './mode-maps.ts';
import { cure, give, hit, normal } from './skills.ts';

// One running entry of each mode beside the islands and the camp.

const always = { OpenCondition: [If.OpenServerDay], OpenParam1: [1], OpenParam2: [0] };
/**
 * The same condition as above under other column names, for the tables that call them OpenCond,
 * Param1 and Param2.
 */
const alwaysHere = { OpenCond: [If.OpenServerDay], Param1: [1], Param2: [0] };

/**
 * Filled as a side effect while this module loads, so its content is complete only after the
 * module has run to its end.
 */
export const modeFights: Fight[] = [];
/** Remembers a fight, and gives its number. */
function fight(id: number, level: number, foes: readonly EnemyKind[], hasBoss = false): number {
  // Nothing checks for a number used twice. The leaders map would keep the later fight's leader
  // for both, so each caller needs a formula that stays within its own range.
  modeFights.push({ id, level, foes, hasBoss, scene: 'alarm' });
  return id;
}
/**
 * The position in this list decides who appears where. Inserting or reordering a crowd changes the
 * foes of fights in nearly all modes, and the elite bosses ask for the last one by its index, 4.
 */
const CROWDS: readonly (readonly EnemyKind[])[] = [
  ['duck', 'rabbit', 'hamster'],
  ['crab', 'frog', 'mosquito'],
  ['turtle', 'goat', 'coffee', 'hedgehog'],
  ['guard', 'lobster', 'squid', 'koala'],
  ['goat', 'detective', 'rabbit', 'teacher', 'bear'],
];
/**
 * Wraps around, so callers can pass growing stage numbers: crowd(7) is the same as crowd(2), the
 * turtle's group. The number must be whole and not negative, or the lookup finds nothing and the
 * exclamation mark hides it.
 */
const crowd = (n: number) => CROWDS[n % CROWDS.length]!;

/**
 * Ids of item groups. Their contents are in ItemGroupConfig at the end of modeRows, and a new kind
 * of reward needs a group there, too.
 */
const REWARD = { small: 540001, good: 540002, great: 540003 };
/**
 * Looked up by position, with two conventions: a difficulty or degree of 1 or 2 is used as the
 * index directly and gives good or great, while DamageRewardTimesConfig subtracts one and uses all
 * three.
 */
const rewards = [REWARD.small, REWARD.good, REWARD.great];

// --- The tower: one for all, and one for each people

const towers = [
  { id: 1, race: 0, name: '云梯塔', floors: 30 },
  { id: 100, race: RaceType.NewPlayer, name: '青草塔', floors: 12 },
  { id: 200, race: RaceType.Change, name: '星夜塔', floors: 12 },
  { id: 300, race: RaceType.Animal, name: '齿轮塔', floors: 12 },
  { id: 400, race: RaceType.Mechine, name: '海浪塔', floors: 12 },
] as const;
/**
 * The numbers come from the tower's position t, not from its id: floor 3 of the second tower is
 * stage 2003 with fight 33103. Inserting a tower in the middle renumbers those after it. The
 * battle pass relies on the first tower's stages, since its levels 1 to 10 name 1003 to 1030. The
 * race put into the result is the tower's id, which the RaceID column takes.
 */
const towerStages = towers.flatMap(({ id, race, floors }, t) =>
  range(floors).map((floor) => {
    // The common tower has race 0 and climbs by 2 levels a floor, the others by 4 from a higher
    // start. The cap of 60 below matters only for the common one: floor 28 has level 59, floor 29
    // would have 61. The others end at 58.
    const level = race ? 10 + 4 * floor : 3 + 2 * floor;
    // Every third floor has a boss and a box. The floor counts, 30 and 12, are multiples of 3, so
    // each tower also ends with one.
    const isLast = floor % 3 === 0;
    return {
      id: (t + 1) * 1000 + floor,
      race: id,
      floor,
      isLast,
      battle: fight(33000 + t * 100 + floor, Math.min(60, level), crowd(floor + t), isLast),
    };
  }),
);

// --- Rooms to train in, each on some days of the week

const rooms: readonly { name: string; days: readonly number[]; drop: number; things: Goods }[] = [
  { name: '存钱罐房', days: [1, 3, 5, 0], drop: 541000, things: [[item.coin, 3000]] },
  { name: '早餐后厨', days: [2, 4, 6, 0], drop: 541100, things: [[item.pancakes, 3]] },
  { name: '洗漱间', days: [1, 2, 3, 4, 5, 6, 0], drop: 541200, things: [[item.toothbrush, 4]] },
];
/**
 * Lesson n is stage 10 * n, and its reward is the room's drop number plus n, with the room's
 * things multiplied by n: lesson 3 of the first room gives group 541003 with 9000 coins. The drop
 * numbers lie 100 apart, which leaves room for more lessons. The boss check in lessons names the
 * last one, 5, itself.
 */
const LESSONS = range(5);

// --- Maps that are walked tile by tile

/** With tea to rest at. */
const OUTINGS = [
  `
  S.E.R
  .  .
  R.HED`,
  `
  S.ER.
  E  .H
  .RE.E
  T  .D`,
  `
  SE.R.G
  .  . R
  R.EH.E
  O    B
  ..ER.D`,
];
/** With machines that move what stands in the way. */
const TRIALS = [
  `
  SE.R
  .
  O.GD`,
  `
  S.E.R
  R  .
  E.O.GD`,
  `
  S.RE.R
  E .
  .O  .T
  R  E B
  .ERG.D`,
];
/** With places where others take over. */
const MAZES = [
  `
  S.ER
  .  .
  R.H.ED`,
  `
  SE.R.E
  .  P .
  R.EH.D`,
  `
  S.ERE.
  E .  P
  R.EH.E
  .  . B
  E.RE.D`,
];
/**
 * Handed to tiles with each drawing. The values are ids of item groups, so they can be changed
 * here without touching the maps.
 */
const PRIZES = { small: REWARD.small, large: REWARD.great, end: REWARD.great };
/** Numbered by their mode and their place in it. */
const mapsOf = (mode: number, drawings: readonly string[]) =>
  drawings.map((drawing, i) => ({
    id: i + 1,
    start: startOf(drawing),
    battles: range(3).map((n) =>
      fight(34000 + mode * 100 + i * 10 + n, 3 + 6 * i + 2 * n, crowd(i + n + mode)),
    ),
    drawing,
  }));
/**
 * The position in the array is the mode number, so the names on the left must keep the same order.
 * The third fight of the second maze gets 34000 + 200 + 10 + 3 = 34213 and level 3 + 6 + 6 = 15. A
 * mode has numbers for ten maps before it runs into the next one. Map ids start at 1 in each mode
 * and repeat between modes, which works because each mode has its own map table. The cast to a
 * tuple tells the compiler that all three exist.
 */
const [outings, trials, mazes] = [OUTINGS, TRIALS, MAZES].map((drawings, i) => mapsOf(i, drawings)) as [
  ReturnType<typeof mapsOf>,
  ReturnType<typeof mapsOf>,
  ReturnType<typeof mapsOf>,
];
/**
 * Typed by the outings but used for all three kinds, as mapsOf gives them the same shape. It is
 * passed straight to flatMap, whose extra arguments it ignores.
 */
const tilesOf = ({ id, drawing, battles }: (typeof outings)[number]) => tiles(id, drawing, battles, PRIZES);

// --- What a golden card remembers

const MEMORIES = range(3);
/**
 * Card 91003 and memory 2 give 32. Only the last two digits of the card count, so two golden cards
 * that share them would get the same stages. As n is the last digit, the stage before or after is
 * the id minus or plus one.
 */
const memoryOf = (card: number, n: number) => (card % 100) * 10 + n;

// --- Pets: they belong to nobody, and help both sides

const pets = [
  {
    id: 99001,
    name: '打鸣学徒',
    figure: 'rooster',
    skill: ['试着叫一声', '还在变声。', hit(At.AllEnemies, 300)],
  },
  {
    id: 99002,
    name: '暖手鸭',
    figure: 'duck',
    skill: ['捂一捂', '三十七度二。', cure(At.WeakestFriend, 600)],
  },
  {
    id: 99003,
    name: '备用仓鼠',
    figure: 'hamster',
    skill: ['递上枕头', '腮帮子里掏出来的。', give(At.WeakestFriend, 'pillow', 500, 1)],
  },
] as const;

/**
 * Six stages in two chapters of three, each with a plain fight and then a boss fight. Stage 103
 * has fight 35003 at level 32 and 35103 at level 34. The picture of the stage shows the leader of
 * the second fight.
 */
const elite = range(6).map((n) => ({
  id: 100 + n,
  chapter: Math.ceil(n / 3),
  battles: [fight(35000 + n, 20 + 4 * n, crowd(n)), fight(35100 + n, 22 + 4 * n, crowd(n + 2), true)],
}));
/**
 * Levels 40 and 50 against the largest crowd. Boss i opens with elite[3 * i + 2], the last stage
 * of a chapter: 103 for the first, 106 for the second. A third boss would need a third chapter, or
 * reading that id fails while the module loads.
 */
const eliteBosses = range(2).map((n) => ({
  id: 900 + n,
  battle: fight(35200 + n, 30 + 10 * n, crowd(4), true),
}));
/**
 * The hundreds of an id are the chapter, the rest is the place in it, and the third place has the
 * boss. The fight number follows the position in this list instead, as does the stage's name, so
 * both lists must keep the same length and order. Stage 201 has no stage before it, because
 * PreStage links only within a chapter.
 */
const shelter = [101, 102, 103, 201, 202, 203].map((id, n) => ({
  id,
  battle: fight(36000 + n, 5 * n - 1, crowd(n), id % 100 === 3),
}));
/**
 * Both difficulties share these five fights and differ in cost and first bonus. The boss check
 * names 5, while the rows mark the boss by the list's length, so a longer list needs both to
 * agree.
 */
const limited = range(5).map((n) => ({
  id: 300 + n,
  battle: fight(36100 + n, 12 + 5 * n, crowd(n), n === 5),
}));
/**
 * Levels 5, 15 and 25, each with a boss.
 */
const factory = range(3).map((n) => ({ id: n, battle: fight(36200 + n, 10 * n - 5, crowd(n), true) }));
/**
 * Spreading the crowd makes a copy, so the extra mosquito doesn't end up in CROWDS and in other
 * modes' fights. Three tables use this list, with a rarity one above the id, and BattleEnemyConfig
 * takes the leader as its ID, so these fights should have different leaders.
 */
const invaders = range(3).map((n) => ({
  id: n,
  battle: fight(36300 + n, 15 + 12 * n, [...crowd(n), 'mosquito'], true),
}));
/**
 * Stages 1 to 3 are the first part of the line and 4 to 6 the second. RailwayStructureConfig finds
 * the first stage of a part as 3 * part - 2, so 1 and 4, which holds only while a part has three
 * stages.
 */
const railway = range(6).map((n) => ({ id: n, battle: fight(36400 + n, 6 * n - 3, crowd(n), n === 6) }));
/** Whoever is in the way of a patrol: `AREAS` of the rules knows them by their numbers. */
for (const n of range(4)) fight(36500 + n, 8 * n - 5, crowd(n), true);
/**
 * Memory 2 of card 91003 is stage 32 with fight 37032 at level 30. MemoryCopyConfig lists its
 * stages through the same memoryOf, which keeps the two tables in step.
 */
const memories = golden.flatMap(({ id }) =>
  MEMORIES.map((n) => ({
    id: memoryOf(id, n),
    card: id,
    n,
    battle: fight(37000 + memoryOf(id, n), 10 + 10 * n, crowd(n)),
  })),
);
/**
 * The room counts from 0 in the fight number and from 1 in the row: the last lesson of the second
 * room is room 2 with fight 38015 at level 39. The rows subtract one again to find the room's
 * drop.
 */
const lessons = rooms.flatMap((_, room) =>
  LESSONS.map((n) => ({
    room: room + 1,
    n,
    battle: fight(38000 + room * 10 + n, 9 * n - 6, crowd(n + room), n === 5),
  })),
);

/**
 * A snapshot of the fights recorded so far. It has to stay below the last call of fight, including
 * the patrols' loop, which keeps no result of its own.
 */
const leaders = new Map(modeFights.map((one) => [one.id, leaderOf(one)]));
/**
 * The exclamation mark only quiets the compiler: a number that no fight has gives undefined, which
 * would go into the row unnoticed.
 */
const leader = (battle: number) => leaders.get(battle)!;

/** Hours and minutes of each day. */
const RUNS = [7, 10, 13, 16, 19, 22].flatMap((hour) => [hour, 0]);

/**
 * References between these tables are plain numbers that nothing here checks. Stages point to
 * their neighbours by id, with 0 or an empty list at the ends. In the cube, degree 2 of map 1 is
 * level 201, follows level 101, and uses the map's third fight, as the degree is the index. Its
 * support pool is the map's id, and EnemyConfig has the pools 1 to 3, so a fourth maze needs a
 * fourth pool. Each trial takes the golden card at its own position, so there must be at least as
 * many golden cards as trials.
 */
export const modeRows: CardRows = {
  TowerRaceConfig: towers.map(({ id, race, name }) => ({ ID: id, Race: race, ...always, name })),
  TowerStageConfig: towerStages.map(({ id, race, floor, isLast, battle }) => ({
    ID: id,
    RaceID: race,
    StageID: floor,
    REC_CE: 15000 + 4000 * floor,
    BattleID: battle,
    Drop: REWARD.good,
    BossID: leader(battle),
    BoxDrop: isLast ? REWARD.great : 0,
    ...always,
  })),
  TowerBattlePassConfig: range(10).map((RewardLvl) => ({
    bpID: 1,
    RewardLvl,
    OpenCondition: [If.TowerMaxStage],
    OpenParam1: [1000 + 3 * RewardLvl],
    OpenParam2: [1],
    FreeReward: [item.diamond],
    FreeCount: [10 * RewardLvl],
    PaidReward: [item.drawTicket],
    PaidCount: [RewardLvl],
  })),
  TowerBpPriceConfig: [{ bpID: 1, ticketid: 2, ...always }],

  TrainingRoomConfig: rooms.map(({ name, days }, i) => ({
    ID: i + 1,
    TrainingTimes: 3,
    Stages: LESSONS.map((n) => 10 * n),
    AllowFightParam: [...days],
    ...always,
    name,
  })),
  TrainingRoomStageConfig: lessons.map(({ room, n, battle }) => ({
    ChapterID: room,
    StageID: 10 * n,
    CostType: item.stamina,
    CostCnt: 10,
    BattleID: battle,
    Drop: rooms[room - 1]!.drop + n,
    PreStage: n > 1 ? [10 * (n - 1)] : [],
    OpenCondition: [If.OpenServerDay],
    OpenParam1: [2 * n - 1],
    OpenParam2: [0],
  })),

  TimeTopOpenConfig: mazes.map(({ id, start }) => ({
    MapID: id,
    LastRound: id - 1,
    UniqueID: start,
    ...alwaysHere,
    PreReward: REWARD.great,
  })),
  TimeTopMapConfig: mazes.flatMap(tilesOf),
  CoopLevelConfig: outings.map(({ id, start }) => ({
    MapID: id,
    LastRound: id - 1,
    UniqueID: start,
    UnlockTime: id,
    ...alwaysHere,
  })),
  CoopMapConfig: outings.flatMap(tilesOf),
  CoopBattleConfig: outings.flatMap(({ battles }) =>
    battles.map((BattleID) => ({ BattleID, BattleRound: 15 })),
  ),
  CoopLevelDropConfig: outings.flatMap(({ id }) =>
    range(2).map((n) => ({ DropParam: id * 10000 + n, SpecialDrop: [n], CommonDrop: REWARD.good })),
  ),
  CoopSpecialDropConfig: golden.map(({ id }, Sort) => ({
    GirlID: id,
    Fragment: chipOf(id),
    Exclusive: coreOf(id),
    Gift: item.teddyBear,
    Skin: [91003, 91012, 91022, 91023, 91024].includes(id) ? skinOf(id) : 0,
    Sort,
  })),
  CoopTaskConfig: range(4).map((CubeID) => ({
    CubeID,
    PosX: CubeID,
    PosY: 1,
    TaskID: range(3, CubeID * 10 + 1),
    PassExp: 50,
    SpecialDrop: [1],
    CommonDrop: REWARD.good,
  })),
  GirlTrialLevelConfig: trials.map(({ id, start }) => ({ MapID: id, PreMap: id - 1, UniqueID: start })),
  GirlTrialMapConfig: trials.flatMap(tilesOf),
  GirlTrialMapFormConfig: [{ MapForm: 1, MapID: trials.map(({ id }) => id) }],
  GirlTrialBattleConfig: trials.flatMap(({ battles }, i) =>
    battles.map((BattleID) => ({ BattleID, Character: [golden[i]!.id], BattleRound: 15 })),
  ),
  MagicCubeLevelConfig: mazes.flatMap(({ id, start, battles }) =>
    [1, 2].map((Degree) => ({
      LevelID: Degree * 100 + id,
      ServerTime: [1, 9999],
      MapID: id,
      PreDegree: Degree > 1 ? 100 + id : 0,
      Degree,
      BattleID: battles[Degree]!,
      Reward: rewards[Degree]!,
      SupportPool: id,
      UniqueID: start,
    })),
  ),
  MagicCubeRewardConfig: range(2).map((ID) => ({
    ID,
    Degree: ID,
    Condition: If.OpenServerDay,
    Param1: 1,
    RewardGroup: REWARD.great,
    OptionalItems: ID === 1 ? [item.drawTicket, item.coreTicket, item.honey] : [],
  })),
  // Who would help in the cube
  EnemyConfig: range(3).flatMap((pool) =>
    (['coffee', 'duck', 'bear'] as const).map((kind, n) =>
      foeRow({ id: 98000 + 10 * pool + n, kind, level: 15 + 10 * pool }),
    ),
  ),

  EliteConfig: elite.map(({ id, chapter, battles }, i) => ({
    ID: id,
    ChapterID: chapter,
    Pos: 1 + (i % 3),
    EnemySpine: leader(battles[1]!),
    CostType: item.stamina,
    CostCnt: 12,
    BattleID: battles,
    IfBoss: i % 3 === 2 ? 1 : 0,
    Drop: REWARD.good,
    BoxDrop: i % 3 === 2 ? REWARD.great : 0,
  })),
  EliteBossConfig: eliteBosses.map(({ id, battle }, i) => ({
    ID: id,
    Name: `加班主管${i + 1}号`,
    EnemySpine: leader(battle),
    Suffix: String(i + 3),
    CostType: item.stamina,
    CostCnt: 20,
    PreStage: i ? [id - 1] : [],
    BattleID: battle,
    DropGroup: REWARD.great,
    MaxTimes: 2,
    OpenParam1: elite[3 * i + 2]!.id,
  })),

  ShelterStageConfig: shelter.map(({ id, battle }) => ({
    ID: id,
    ChapterID: Math.floor(id / 100),
    EnemySpine: leader(battle),
    CostType: item.stamina,
    CostCnt: 8,
    PreStage: id % 100 > 1 ? [id - 1] : [],
    BattleID: battle,
    DropGroup: REWARD.good,
    MaxTimes: 3,
    name: ['漏雨的屋顶', '借来的锅', '门口的脚印', '半夜的敲门声', '不见的钥匙', '终于有屋顶了'][
      shelter.findIndex((one) => one.id === id)
    ]!,
  })),
  LimitCopyConfig: [1, 2].map((Difficulty) => ({ ID: 1, Difficulty, Stages: limited.map(({ id }) => id) })),
  LimitCopyStageConfig: [1, 2].flatMap((Difficulty) =>
    limited.map(({ id, battle }, i) => ({
      ID: id,
      Difficulty,
      EnemySpine: leader(battle),
      CostType: item.stamina,
      CostCnt: 6 * Difficulty,
      PreStage: i ? [id - 1] : [],
      PostStage: i + 1 < limited.length ? [id + 1] : [],
      BattleID: battle,
      FirstBonus: rewards[Difficulty]!,
      MaxTimes: 3,
      IfBoss: i + 1 === limited.length ? 1 : 0,
      CE: 20000 + 8000 * i,
    })),
  ),
  // Stars, then fights
  LimitTaskConfig: [1, 2].flatMap((SeriesID) =>
    range(3).map((step) => ({
      TaskID: 10 * SeriesID + step,
      BackTaskID: step < 3 ? 10 * SeriesID + step + 1 : 0,
      SeriesID,
      Type: SeriesID,
      Value1: 5 * step,
      Rewards: [item.diamond, item.cookie],
      RewardCnts: [20 * step, 10 * step],
    })),
  ),
  // What the stall sells
  ShopItemConfig: (
    [
      [item.drawTicket, 1, 30, 5],
      [item.honey, 1, 40, 5],
      [item.coreTicket, 1, 40, 3],
      [item.friedEgg, 1, 10, 20],
      [item.alarmClock, 2, 10, 20],
    ] as const
  ).map(([ItemID, Num, price, BuyCountLimit], i) => ({
    ID: item.cookie * 1000 + i + 1,
    ItemID,
    Num,
    CostItem: [item.cookie],
    OriginCount: [price],
    FinalCount: [price],
    BuyCountLimit,
    Sort: i + 1,
  })),

  MemoryCopyConfig: golden.map(({ id }) => ({
    ID: id,
    Stages: MEMORIES.map((n) => memoryOf(id, n)),
    PatchMax: 30,
    Show: 1,
  })),
  MemoryStageConfig: memories.map(({ id, card, n, battle }) => ({
    ID: id,
    // Asked the other way round
    OpenCondition: [If.LoveLevel],
    Param1: [2 * n - 1],
    Param2: [card],
    EnemySpine: leader(battle),
    PreStage: n > 1 ? [id - 1] : [],
    PostStage: n < MEMORIES.length ? [id + 1] : [],
    BattleID: battle,
    FirstAward: REWARD.good,
    FirstBonus: REWARD.great,
    DailyMaxTimes: 3,
  })),
  ShowerAnimation: members.map(({ id }) => ({ GirlID: id, PuffType: 1, BodyType: 1, DialogNum: 3 })),
  GirlInviteConfig: members.map(({ id }) => ({
    GirlID: id,
    PlayID: range(2).map((n) => id * 10 + n),
    NormalAward: REWARD.small,
    // Asked the other way round
    OpenCondition: [If.LoveLevel, If.LoveLevel],
    Param1: [2, 5],
    Param2: [id, id],
  })),

  PartsFactoryConfig: ['烤面包机', '鸡蛋分拣机', '自动叠被机', '准点闹铃机', '太阳升降机'].map((name, i) => ({
    ID: i + 1,
    Map: i + 1,
    ItemID: [item.bread, item.friedEgg, item.screw, item.alarmClock, item.sunbeam][i]!,
    OpenCondition: [If.OpenServerDay],
    OpenParam1: [2 * i + 1],
    OpenParam2: [0],
    Showmap: i,
    TotalStep: 20 + 10 * i,
    FirstPass: REWARD.great,
    DropId: REWARD.good,
    name,
  })),
  FactoryStageConfig: factory.map(({ id, battle }) => ({
    StageID: id,
    CostType: item.stamina,
    CostNum: [5],
    BattleID: battle,
    Dropid: REWARD.good,
    ShowBoss: leader(battle),
  })),
  FactoryEventsConfig: [
    { EventType: 1, Duration: 3600 },
    { EventType: 2, Duration: 7200 },
    { EventType: 3, Duration: 1800, Params2: [item.diamond], Params3: [20] },
    { EventType: 4, Duration: 3600 },
    { EventType: 5, Duration: 3600, Params1: [Rarity.Blue, Rarity.Purple], Params2: [200, 600] },
  ],
  FactoryItemLabConfig: (
    [
      [item.pancakes, 5, 40],
      [item.magnet, 5, 60],
      [item.drawTicket, 1, 90],
      [item.alarmClock, 3, 60],
    ] as const
  ).map(([Item, Num, Price], i) => ({ Index: i + 1, Lab: 1, Item, Num, CurrencyType: item.diamond, Price })),

  // Who runs in the morning: hours and minutes in pairs
  GhostRunConfig: range(7).map((ID) => ({ ID, StartTime: RUNS })),
  GhostRunOpenConfig: range(7).map((ID) => ({ ID, StartTime: RUNS })),

  RandomBossConfig: invaders.map(({ id, battle }) => ({
    ID: id,
    BossID: leader(battle),
    BossRare: id + 1,
    BattleID: battle,
  })),
  CreamDungeonBattleConfig: invaders.map(({ id, battle }) => ({
    ID: id,
    Rare: id + 1,
    BattleID: battle,
    CompleteDropID: REWARD.great,
    BossID: leader(battle),
  })),
  BattleEnemyConfig: invaders.map(({ id, battle }) => ({ ID: leader(battle), Rare: id + 1 })),
  DamageRewardTimesConfig: range(3).map((n) => ({ Times: 5 * n, Drop: rewards[n - 1]! })),

  RailwayStructureConfig: range(2).map((AreaPart) => ({ AreaPart, StageID: 3 * AreaPart - 2 })),
  RailwayStageConfig: railway.map(({ id, battle }) => ({
    StageID: id,
    StageType: id % 3 ? 1 : 3,
    AreaPart: Math.ceil(id / 3),
    NextStage: id < railway.length ? id + 1 : 0,
    BattleID: battle,
    BattleDrop: REWARD.good,
    StagePositionX: 100 * id,
  })),
  RailwayDifficultyConfig: range(2).map((ID) => ({
    ID,
    Area: ID,
    Level: ID,
    AreaID: ID,
    Weight: 100,
    ...always,
  })),
  RailwayItemConfig: [{ ItemID: item.staminaDrink, ItemType: 1, Param1: 30, Param2: 0, Rare: Rarity.Blue }],

  WorkShopConfig: (
    [
      [item.magnet, item.screw, 10],
      [item.alarmClock, item.toothbrush, 10],
      [item.sunbeam, item.alarmClock, 10],
    ] as const
  ).map(([Product, need, count], i) => ({
    WorkShopID: 1,
    ProductID: i + 1,
    NeedMaterial: [need, item.coin],
    MaterialNum: [count, 2000 * (i + 1)],
    Product,
  })),

  PetConfig: pets.map(({ id, name, figure }, ordering) => ({
    ID: id,
    Rare: ordering + 2,
    Skill: skillOf(id, SkillType.Normal),
    ordering,
    name,
    figure,
  })),
  NewSkillConfig: pets.map(({ id, skill }) => normal(skillOf(id, SkillType.Normal), skill)),
  ItemConfig: pets.map(({ id, name, figure }, i) => ({
    ID: id,
    MajorType: Major.PET,
    Icon: `face/${figure}`,
    Rare: i + 2,
    name,
    desc: '不算队员，算气氛。',
  })),

  ItemGroupConfig: [
    group(REWARD.small, [
      [item.coin, 1000],
      [item.bread, 3],
    ]),
    group(
      REWARD.good,
      [
        [item.coin, 3000],
        [item.pancakes, 3],
      ],
      [[item.alarmClock, 1, 3000]],
    ),
    group(
      REWARD.great,
      [
        [item.diamond, 30],
        [item.friedEgg, 2],
      ],
      [[item.drawTicket, 1, 5000]],
    ),
    ...rooms.flatMap(({ drop, things }) =>
      LESSONS.map((n) =>
        group(
          drop + n,
          things.map(([id, count]) => [id, count * n] as const),
        ),
      ),
    ),
  ],

  parameters: {
    TowerRaceFightTimes: [5],
    TowerRaceFightTimes2: [3],
    TowerRaceFightTimesExtraWeek: [6, 7],
    CoopContinueTime: [14],
    MagicCubeSupportPrice: [0, 10, 20, 40],
    MagicCubeSupportCost: [item.diamond, item.diamond, item.diamond, item.diamond],
    FactoryUseElectricPower: [5],
    FactoryAddEXP: [5],
    ShelterChallengeTimes: [3],
    DailyShowerNum: [3],
    the_activity_will_close_hours: [24],
    FastTimes: [1800],
    GhostRunOpen: [1],
    GhostRunFirstDayStartTime: [1, 12, 30],
    GhostRunShowTime: [180],
    RaceSportsOpenDay: [1],
    RaceSportsOpenLevel: [2],
    RaceSportsOpenWeekDay: [1, 2, 3, 4, 5, 6, 7],
    // Sign-up, first fights, eight, four, two, champion
    RaceSportsOpenTime: [4, 12, 18, 19, 20, 21],
    RaceSportsChampion: [1],
  },
};
