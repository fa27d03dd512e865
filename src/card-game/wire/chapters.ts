import type { Gained } from './records.ts';

/** A player's progress in a chapter. In all messages about chapters, `type` is the difficulty. */
export interface ChapterRecord {
  chid: number;
  /** Stars won in all its stages. */
  star: number;
  /** The furthest stage won. */
  maxsid: number;
  /** Taken boxes, as bits of `ChapterBox`. */
  reward: number;
}

export interface StageRecord {
  sid: number;
  star: number;
  cnt: number;
  reset_cnt: number;
  /** The stage's box: 0 can be taken, 1 is taken. */
  reward: number;
}

/** A chapter with all its won stages. */
export interface ChapterUpdate {
  type: number;
  chapter: ChapterRecord;
  stage: StageRecord[];
}

/** Enemies that occupy a chapter for a day. */
export interface InvasionRecord {
  chapterID: number;
  difficult: number;
  isCleared: boolean;
  /** A row of `CreamDungeonBattleConfig`. */
  invadeID: number;
}

declare module './messages.ts' {
  interface Bodies {
    /** Sent when the game opens, and before the reply to a request that has changed a chapter. */
    'mainchapter.S2C_GetChapterListPush': { chapters: ChapterUpdate[] };
    'mainchapter.S2C_DungeonInvade': { infos: InvasionRecord[] };
    'mainchapter.S2C_GetChapterList': { chapters: { type: number; chapter: ChapterRecord[] }[] };
    'mainchapter.S2C_GetChapter': { stages: StageRecord[] };
    'mainchapter.S2C_StageFirst': { first: { sid: number; name: string }[] };
    'mainchapter.S2C_DrawChapterBox': { reward: number; awards: Gained[] };
    'mainchapter.S2C_DrawStageBox': { awards: Gained[] };
    'mainchapter.S2C_OneKeyDrawChapterReward': { awards: Gained[] };
    'mainchapter.S2C_FastChallengeStage': { awards: Gained[] };
    'mainchapter.S2C_FastChallengeStageOptimization': { fawards: { sid: number; award: Gained[] }[] };
  }
}
