import type { Gained } from './records.ts';

/** What a player has reached in a chapter. `type` is the difficulty wherever chapters are told. */
export interface ChapterRecord {
  chid: number;
  /** Of all its stages. */
  star: number;
  /** The furthest stage that was won. */
  maxsid: number;
  /** Bits of the boxes that are taken: `ChapterBox`. */
  reward: number;
}

export interface StageRecord {
  sid: number;
  star: number;
  /** Fights left today. */
  cnt: number;
  /** Resets bought today. */
  reset_cnt: number;
  /** Its box: 0 waits, 1 is taken. */
  reward: number;
}

/** One chapter with all stages that were won. */
export interface ChapterNews {
  type: number;
  chapter: ChapterRecord;
  stage: StageRecord[];
}

/** Somebody has moved into a chapter for a day. */
export interface InvasionRecord {
  chapterID: number;
  difficult: number;
  isCleared: boolean;
  /** A row of `CreamDungeonBattleConfig`. */
  invadeID: number;
}

interface StagePlace {
  type: number;
  sid: number;
}

interface ChapterPlace {
  type: number;
  chid: number;
}

declare module './messages.ts' {
  interface Bodies {
    /** When the game is opened, and before the reply to whatever changes it. */
    'mainchapter.S2C_GetChapterListPush': { chapters: ChapterNews[] };
    'mainchapter.S2C_DungeonInvade': { infos: InvasionRecord[] };
    'mainchapter.C2S_GetChapterList': { type: number };
    'mainchapter.S2C_GetChapterList': { chapters: { type: number; chapter: ChapterRecord[] }[] };
    'mainchapter.C2S_GetChapter': ChapterPlace;
    'mainchapter.S2C_GetChapter': { stages: StageRecord[] };
    /** Who was the first to win each stage with three stars. */
    'mainchapter.C2S_StageFirst': ChapterPlace;
    'mainchapter.S2C_StageFirst': { first: { sid: number; name: string }[] };
    'mainchapter.C2S_DrawChapterBox': ChapterPlace & { box: number };
    'mainchapter.S2C_DrawChapterBox': { reward: number; awards: Gained[] };
    'mainchapter.C2S_DrawStageBox': StagePlace;
    'mainchapter.S2C_DrawStageBox': { awards: Gained[] };
    'mainchapter.C2S_OneKeyDrawChapterReward': ChapterPlace;
    'mainchapter.S2C_OneKeyDrawChapterReward': { awards: Gained[] };
    'mainchapter.C2S_ResetStageCnt': StagePlace;
    /** Wins a stage again, so many times, without a fight. */
    'mainchapter.C2S_FastChallengeStage': StagePlace & { cnt: number };
    'mainchapter.S2C_FastChallengeStage': { awards: Gained[] };
    /** The same wherever an item may be found, until there are as many of it as wanted. */
    'mainchapter.C2S_FastChallengeStageOptimization': { itemid: number; count: number };
    'mainchapter.S2C_FastChallengeStageOptimization': { fawards: { sid: number; award: Gained[] }[] };
  }
}
