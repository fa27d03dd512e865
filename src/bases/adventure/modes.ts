import { RankVo } from '../../data/index.ts';
import {
  APP,
  BattleType,
  EnterBattle,
  FunctionType,
  GetChapterName,
  GuidePrefs,
  ifStaying,
  type Mode,
  RankType,
  ResTablesConfig,
  TimeUtil,
  textOf,
  toast,
} from '../../ui/index.ts';
import { requestRanking } from '../world-boss/ranking.ts';
import { Challenges } from './challenges.ts';

const NO_STAGE = 10747;
const NO_PLACE = 10825;
const PLACE = 10826;
/** The last place that is shown as a number. */
const LAST_PLACE = 50;
/** An abyss run starts this many levels before the deepest one reached. */
const ABYSS_LEVELS_BACK = 3;

/** "第3名", or "unranked" for places that don't count. */
export function placeText(place = 0): string {
  return place > 0 && place <= LAST_PLACE ? textOf(PLACE, place) : textOf(NO_PLACE);
}

const showRanking = (rank: RankType) => () => APP.Helper.ConditionHelper.Goto(FunctionType.Rank, rank);

const farthestStage = (battle: BattleType): number => APP.DATA.Stage.Stage.get(battle)?.maxPassedStage ?? 0;

/** A mode with a line of stages and a few challenges a day. */
function stageMode(
  type: FunctionType,
  battle: BattleType,
  rank: RankType,
  next = () => farthestStage(battle),
): Mode {
  return {
    type,
    stage: () => GetChapterName(farthestStage(battle), false),
    isReady: () => APP.DATA.Stage.GetCanChallenge(battle),
    showRanking: showRanking(rank),
    challenges: () => Challenges.of(battle),
    enter(refresh) {
      if (!Challenges.of(battle)?.take(refresh)) return;
      const stage = next();
      if (stage) enterStage(type, stage);
      else toast(NO_STAGE, 1);
    },
  };
}

/** Waits until the tap is handled: the tap may end a step of the guide, and entering a battle stops the guide. */
function enterStage(type: FunctionType, stage: number): void {
  const enter = ifStaying(() => {
    APP.GUIDE.SetGuidePlayerPrefs(GuidePrefs.GUIDE_FUNC_CHECKED + type, 1);
    EnterBattle(stage);
  });
  TimeUtil.setTimeout(0, enter);
}

function abyssEntry(): number {
  const stages = ResTablesConfig.Ins.getTableByName('battleInfoTable');
  const reached = stages[farthestStage(BattleType.Abyss)]?.levId ?? 1;
  const level = Math.max(1, reached - ABYSS_LEVELS_BACK);
  const entry = Object.values(stages).find(
    ({ functionId, levId }) => functionId === BattleType.Abyss && levId === level,
  );
  return entry?.id ?? 0;
}

const worldBoss: Mode = {
  type: FunctionType.WorldBoss,
  stage() {
    const ranking = APP.DATA.Rank.Dic[RankType.WorldBoss];
    return placeText(ranking && RankVo.Create(ranking).SelfRank);
  },
  isReady() {
    const { Stage } = APP.DATA;
    const isTime = Stage.GetIsInChallengeTimeRange(BattleType.WorldBoss) !== null;
    return isTime && !Stage.GetIsWorldBossChanllengedToday();
  },
  showRanking: showRanking(RankType.WorldBoss),
  /** Requests the ranking first, since others change it. */
  enter: () => requestRanking(ifStaying(() => APP.BIZ.Active('BIZWorldBoss'))),
};

/** The battle modes beside the main stages. */
export const modes = {
  abyss: stageMode(FunctionType.AbyssChallenge, BattleType.Abyss, RankType.Abyss, abyssEntry),
  mutation: stageMode(FunctionType.Mutation, BattleType.Mutation, RankType.Mutation),
  worldBoss,
  maze: { type: FunctionType.Maze },
  freeMode: stageMode(FunctionType.FreeMode, BattleType.FreeMode, RankType.FreeMode),
};
