/*
 * Registers the fights around the refuge while loading and then builds the rows that start them.
 * Each group has its own block of fight ids, and the lists made first carry the ids over to
 * `refugeRows`. The patrol's fights get no rows here, as only their registration matters.
 */
import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { range } from '../growth.ts';
import { item } from '../ids.ts';
import { addFight, foesFor, leaderOfFight, REWARD, rewards } from './fights.ts';

// Fights around the refuge: elite stages with two teams, the roof, invaders, and the railway. Daily limits, and when
// they start again: `elite.ts`, `shelter.ts`, `railway.ts` and `invasion.ts` in `server/card-game/refuge`.

const elite = range(6).map((n) => ({
  id: 100 + n,
  chapter: Math.ceil(n / 3),
  battles: [
    addFight(35000 + n, 20 + 4 * n, foesFor(n)),
    addFight(35100 + n, 22 + 4 * n, foesFor(n + 2), true),
  ],
}));
/**
 * Both bosses bring the same team, the one of `foesFor(4)`, and differ in level: 40 and 50.
 */
const eliteBosses = range(2).map((n) => ({
  id: 900 + n,
  battle: addFight(35200 + n, 30 + 10 * n, foesFor(4), true),
}));
/**
 * The hundreds of an id are the chapter and the rest is the place in it, so 103 and 203 are the
 * last stages and have a boss. `n` is an array index and starts at 0, unlike in the lists made
 * with `range`.
 */
const shelter = [101, 102, 103, 201, 202, 203].map((id, n) => ({
  id,
  battle: addFight(36000 + n, 5 * n - 1, foesFor(n), id % 100 === 3),
}));
/**
 * Spreading makes a new array, which leaves the shared team of `foesFor` unchanged.
 */
const invaders = range(3).map((n) => ({
  id: n,
  battle: addFight(36300 + n, 15 + 12 * n, [...foesFor(n), 'mosquito'], true),
}));
/**
 * Levels go from 3 to 33 in steps of 6, and only the sixth fight has a boss.
 */
const railway = range(6).map((n) => ({ id: n, battle: addFight(36400 + n, 6 * n - 3, foesFor(n), n === 6) }));
/** Fights of the patrol. `AREAS` in `src/card-game/rules/patrol.ts` refers to their ids. */
for (const n of range(4)) addFight(36500 + n, 8 * n - 5, foesFor(n), true);

/**
 * Elite stages come in threes: the third of a chapter is the boss stage and adds a box. Elite boss
 * i refers to that stage through `3 * i + 2`, so 901 points to 103 and 902 to 106; a different
 * chapter size would break this. Railway areas also hold three stages and start at stages 1 and 4,
 * and a `NextStage` of 0 ends the line.
 */
export const refugeRows: CardRows = {
  EliteConfig: elite.map(({ id, chapter, battles }, i) => ({
    ID: id,
    ChapterID: chapter,
    Pos: 1 + (i % 3),
    EnemySpine: leaderOfFight(battles[1]!),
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
    EnemySpine: leaderOfFight(battle),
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
    EnemySpine: leaderOfFight(battle),
    CostType: item.stamina,
    CostCnt: 8,
    PreStage: id % 100 > 1 ? [id - 1] : [],
    BattleID: battle,
    DropGroup: REWARD.good,
    name: ['漏雨的屋顶', '借来的锅', '门口的脚印', '半夜的敲门声', '不见的钥匙', '终于有屋顶了'][
      shelter.findIndex((one) => one.id === id)
    ]!,
  })),
  RandomBossConfig: invaders.map(({ id, battle }) => ({
    ID: id,
    BossID: leaderOfFight(battle),
    BossRare: id + 1,
    BattleID: battle,
  })),
  CreamDungeonBattleConfig: invaders.map(({ id, battle }) => ({
    ID: id,
    Rare: id + 1,
    BattleID: battle,
    CompleteDropID: REWARD.great,
    BossID: leaderOfFight(battle),
  })),
  BattleEnemyConfig: invaders.map(({ id, battle }) => ({ ID: leaderOfFight(battle), Rare: id + 1 })),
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
  parameters: {
    ShelterChallengeTimes: [3],
  },
};
