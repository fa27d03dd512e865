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

declare module './messages.ts' {
  interface Bodies {
    /** When the game is opened, and before the reply to whatever changes it. */
    'mainchapter.S2C_GetChapterListPush': { chapters: ChapterNews[] };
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
