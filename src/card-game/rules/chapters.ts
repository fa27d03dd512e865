import { ChapterConfig, type StageConfig } from '../tables/stages.ts';
import type { Gained } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

type Chapter = InstanceType<typeof ChapterConfig>;
type Stage = InstanceType<typeof StageConfig>;

/** Difficulties: every chapter is there in both. */
export const [NORMAL, HARD] = [1, 2] as const;

/** What a chapter has to give, as bits of its record. */
export enum ChapterBox {
  Star1 = 1,
  Star2 = 2,
  Star3 = 4,
  /** For the whole chapter. */
  Treasure = 8,
  /** On the road of the main quests. */
  Key = 16,
}

export const STAR_BOXES = [ChapterBox.Star1, ChapterBox.Star2, ChapterBox.Star3];

export interface Progress {
  isChapterPassed(chapter: number, difficulty: number): boolean;
  isStagePassed(stage: number, difficulty: number): boolean;
}

/** All chapters that have to be passed before are. 0 stands for none. */
export const isChapterUnlocked = ({ isChapterPassed }: Progress, chapter: Chapter): boolean =>
  chapter.PreChapter.every((id, i) => !id || isChapterPassed(id, chapter.PreDifficulty[i]!));

export const isStageUnlocked = ({ isStagePassed }: Progress, { PreStage, Difficulty }: Stage): boolean =>
  PreStage.every((id) => isStagePassed(id, Difficulty));

/** Chapters of a difficulty, in their order. */
export const chaptersOf = (difficulty: number): Chapter[] =>
  ChapterConfig.rows()
    .filter(({ Difficulty }) => Difficulty === difficulty)
    .sort((a, b) => a.ID - b.ID);

export const lastStageOf = (chapter: Chapter): number => chapter.Stages.at(-1) ?? 0;

/** A star box opens once the chapter has as many stars as its place in the row's `Stars` says. */
export const isStarBoxEarned = ({ Stars }: Chapter, star: number, box: ChapterBox): boolean =>
  star >= (Stars[STAR_BOXES.indexOf(box)] ?? Number.POSITIVE_INFINITY);

/** The star boxes that are earned and not yet taken. */
export const dueStarBoxes = (row: Chapter, { star, reward }: { star: number; reward: number }) =>
  STAR_BOXES.filter((box) => isStarBoxEarned(row, star, box) && !(reward & box));

declare module '../wire/messages.ts' {
  interface Bodies {
    /** `suc` tells that the stage was won. */
    'mainchapter.S2C_ChallengeStage': { report: BattleReport; awards: Gained[]; suc: boolean; star: number };
    'mainchapter.S2C_DungeonInvadeBattle': { report: BattleReport; awards: Gained[]; suc: boolean };
  }
}
