import { ConditionType as If } from '../../../../src/card-game/tables/enums/conditions.ts';
import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { goldCards } from '../cast.ts';
import { foeRow } from '../enemies.ts';
import { range } from '../growth.ts';
import { chipOf, coreOf, item, skinOf } from '../ids.ts';
import { addFight, alwaysOpenCond, foesFor, REWARD, rewards } from './fights.ts';
import { startOf, tiles } from './tiles.ts';

// Modes in which the team walks over a map, tile by tile. `SIGNS` in `tiles.ts` explains the drawings. When new maps
// come: `coop.ts`, `girl-trial.ts` and `time-top.ts` in `server/card-game/modes`.

/** Maps of the outings. "H" heals the team. */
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
/** Maps of the trials. A switch "O" removes the obstacles "G". */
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
/**
 * Maps of the maze. At "P", other cards can take over. "H" comes before the first fight, because a defeated team
 * starts again from there.
 */
const MAZES = [
  `
  S.ER
  .  .
  R.H.ED`,
  `
  SE.R.E
  H  P .
  R.EH.D`,
  `
  SHERE.
  E .  P
  R.EH.E
  .  . B
  E.RE.D`,
];
const PRIZES = { small: REWARD.small, large: REWARD.great, end: REWARD.great };
/** The maps of a mode with their fights. The fights' ids contain the numbers of the mode and of the map. */
const mapsOf = (mode: number, drawings: readonly string[]) =>
  drawings.map((drawing, i) => ({
    id: i + 1,
    start: startOf(drawing),
    battles: range(3).map((n) =>
      addFight(34000 + mode * 100 + i * 10 + n, 3 + 6 * i + 2 * n, foesFor(i + n + mode)),
    ),
    drawing,
  }));
const [outings, trials, mazes] = [OUTINGS, TRIALS, MAZES].map((drawings, i) => mapsOf(i, drawings)) as [
  ReturnType<typeof mapsOf>,
  ReturnType<typeof mapsOf>,
  ReturnType<typeof mapsOf>,
];
const tilesOf = ({ id, drawing, battles }: (typeof outings)[number]) => tiles(id, drawing, battles, PRIZES);

export const walkRows: CardRows = {
  TimeTopOpenConfig: mazes.map(({ id, start }) => ({
    MapID: id,
    LastRound: id - 1,
    UniqueID: start,
    ...alwaysOpenCond,
  })),
  TimeTopMapConfig: mazes.flatMap(tilesOf),
  CoopLevelConfig: outings.map(({ id, start }) => ({
    MapID: id,
    LastRound: id - 1,
    UniqueID: start,
    UnlockTime: id,
    ...alwaysOpenCond,
  })),
  CoopMapConfig: outings.flatMap(tilesOf),
  CoopBattleConfig: outings.flatMap(({ battles }) =>
    battles.map((BattleID) => ({ BattleID, BattleRound: 15 })),
  ),
  // Rewards for small boxes, large ones, and the end of the map. The partner adds a piece to small boxes, a core to
  // large ones
  CoopLevelDropConfig: outings.flatMap(({ id, drawing }) =>
    [
      ...(drawing.includes('R') ? [{ n: 1, SpecialDrop: [1], CommonDrop: PRIZES.small }] : []),
      ...(drawing.includes('B') ? [{ n: 2, SpecialDrop: [2], CommonDrop: PRIZES.large }] : []),
      { n: 3, SpecialDrop: [0], CommonDrop: PRIZES.end },
    ].map(({ n, ...row }) => ({ DropParam: id * 10000 + n, ...row })),
  ),
  CoopSpecialDropConfig: goldCards.map(({ id }, Sort) => ({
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
    battles.map((BattleID) => ({ BattleID, Character: [goldCards[i]!.id], BattleRound: 15 })),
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
  // Helpers that can be hired in the magic cube
  EnemyConfig: range(3).flatMap((pool) =>
    (['coffee', 'duck', 'bear'] as const).map((kind, n) =>
      foeRow({ id: 98000 + 10 * pool + n, kind, level: 15 + 10 * pool }),
    ),
  ),
  parameters: {
    CoopContinueTime: [14],
    MagicCubeSupportPrice: [0, 10, 20, 40],
    MagicCubeSupportCost: [item.diamond, item.diamond, item.diamond, item.diamond],
  },
};
