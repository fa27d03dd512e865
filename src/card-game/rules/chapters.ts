import { ChapterConfig, type StageConfig } from '../tables/stages.ts';
import type { Gained } from '../wire/records.ts';
import type { BattleReport } from './report.ts';

// What opens chapters, stages and star boxes: `PreChapter`, `UnlockLevel` and `Stars` in
// `content/card-game/tables/stages.ts`. Each box opens once, and waits for ever. `server/card-game/map/fights.ts`
// counts the daily attempts at a stage (`MaxTimes`). Stars of a victory: `starsOf` in `report.ts`.

type Chapter = InstanceType<typeof ChapterConfig>;
type Stage = InstanceType<typeof StageConfig>;

/** Difficulties. Every chapter exists in both. */
export const [NORMAL, HARD] = [1, 2] as const;

/** A chapter's boxes, as bits of `reward` in its record. */
export enum ChapterBox {
  Star1 = 1,
  Star2 = 2,
  Star3 = 4,
  /** For passing the chapter. */
  Treasure = 8,
  /** For passing a chapter with a `KeyBox`. */
  Key = 16,
}

export const STAR_BOXES = [ChapterBox.Star1, ChapterBox.Star2, ChapterBox.Star3];

export interface Progress {
  isChapterPassed(chapter: number, difficulty: number): boolean;
  isStagePassed(stage: number, difficulty: number): boolean;
}

/** A chapter opens when all chapters in its row's `PreChapter` are passed; 0 there stands for none. */
export const isChapterUnlocked = ({ isChapterPassed }: Progress, chapter: Chapter): boolean =>
  chapter.PreChapter.every((id, i) => !id || isChapterPassed(id, chapter.PreDifficulty[i]!));

export const isStageUnlocked = ({ isStagePassed }: Progress, { PreStage, Difficulty }: Stage): boolean =>
  PreStage.every((id) => isStagePassed(id, Difficulty));

/** The chapters of a difficulty, by their ids. */
export const chaptersOf = (difficulty: number): Chapter[] =>
  ChapterConfig.rows()
    .filter(({ Difficulty }) => Difficulty === difficulty)
    .sort((a, b) => a.ID - b.ID);

export const lastStageOf = (chapter: Chapter): number => chapter.Stages.at(-1) ?? 0;

/** A star box opens when the chapter has as many stars as the row's `Stars` asks for that box. */
export const isStarBoxEarned = ({ Stars }: Chapter, star: number, box: ChapterBox): boolean =>
  star >= (Stars[STAR_BOXES.indexOf(box)] ?? Number.POSITIVE_INFINITY);

/** The star boxes that the player can open now. */
export const dueStarBoxes = (row: Chapter, { star, reward }: { star: number; reward: number }) =>
  STAR_BOXES.filter((box) => isStarBoxEarned(row, star, box) && !(reward & box));

declare module '../wire/messages.ts' {
  interface Bodies {
    /** `suc` is true after a victory. */
    'mainchapter.S2C_ChallengeStage': { report: BattleReport; awards: Gained[]; suc: boolean; star: number };
    'mainchapter.S2C_DungeonInvadeBattle': { report: BattleReport; awards: Gained[]; suc: boolean };
  }
}
