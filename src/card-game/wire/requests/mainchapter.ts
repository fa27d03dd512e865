/** `type` is the difficulty. */
const CHAPTER = { type: 'number', chid: 'number' } as const;
const STAGE = { type: 'number', sid: 'number' } as const;
/** A fight of several teams, one after the other. */
const ROUNDS = { sid: 'number', team_ids: ['number'] } as const;

export const mainchapter = {
  'mainchapter.C2S_ChallengeStage': { type: 'number', sid: 'number' },
  'mainchapter.C2S_ChallengeTower': { difficult: 'number', sid: 'number' },
  'mainchapter.C2S_DrawChapterBox': { ...CHAPTER, box: 'number' },
  'mainchapter.C2S_DrawStageBox': STAGE,
  'mainchapter.C2S_DungeonInvadeBattle': { type: 'number', chid: 'number' },
  'mainchapter.C2S_EliteCopyBossChallenge': ROUNDS,
  'mainchapter.C2S_EliteCopyChallenge': ROUNDS,
  'mainchapter.C2S_EliteCopyInfo': {},
  /** Repeats a won stage `cnt` times without a fight. */
  'mainchapter.C2S_FastChallengeStage': { ...STAGE, cnt: 'number' },
  /** Repeats won stages that give an item, until the player has `count` of it. */
  'mainchapter.C2S_FastChallengeStageOptimization': { itemid: 'number', count: 'number' },
  'mainchapter.C2S_GetBoxAward': { difficult: 'number', sid: 'number' },
  'mainchapter.C2S_GetChapter': CHAPTER,
  'mainchapter.C2S_GetChapterList': { type: 'number' },
  'mainchapter.C2S_GetRaceTowerOnBattle': { stageid: 'number', flag: 'number' },
  'mainchapter.C2S_GetRaceTowerStageBattleInfo': { stageid: 'number', flag: 'number' },
  'mainchapter.C2S_GetRaceTowerStageHistoryInfo': { stageid: 'number' },
  'mainchapter.C2S_GetTowerInfo': {},
  'mainchapter.C2S_GirlStageChallenge': { baseid: 'number', sid: 'number' },
  'mainchapter.C2S_GirlStageFastChallenge': { baseid: 'number', sid: 'number', num: 'number' },
  'mainchapter.C2S_GirlStageGetInfo': { baseid: 'number' },
  'mainchapter.C2S_OneKeyDrawChapterReward': CHAPTER,
  'mainchapter.C2S_ResetStageCnt': STAGE,
  /** Asks for the first players who won each stage with three stars. */
  'mainchapter.C2S_StageFirst': CHAPTER,
  'mainchapter.C2S_TowerBattlePassGetAward': {
    level: 'number',
    id: 'number',
    allget: 'flag',
    battleid: 'number',
  },
  'mainchapter.C2S_TrainingRoomChallenge': { id: 'number', sid: 'number' },
  'mainchapter.C2S_TrainingRoomFastChallenge': { id: 'number', sid: 'number' },
  'mainchapter.C2S_TrainingRoomGetInfo': {},
} as const;
