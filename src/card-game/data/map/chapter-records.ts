import { ask, C2S } from '../../ground/requests.ts';
import { chaptersOf, isChapterUnlocked, isStageUnlocked, lastStageOf, NORMAL } from '../../rules/chapters.ts';
import { ChapterConfig, StageConfig } from '../../tables/stages.ts';
import type { ChapterRecord, ChapterUpdate, StageRecord } from '../../wire/chapters.ts';

interface ServerChapter extends ChapterRecord {
  is_passed: boolean;
  /** Stages that the player has won, by id. */
  stages: Map<number, StageRecord>;
}

type Key = `${number}-${number}`;

/** Id of the placeholder that the map shows after the last chapter. */
export const FINISHED = 99999999;

/** What the player has reached in each chapter and stage. Both are found by id and difficulty. */
export class ChapterRecords {
  private readonly chapters = new Map<Key, ServerChapter>();

  Clear(): void {
    this.chapters.clear();
  }

  // --- Records from the server

  ListeningChapterUpdate(updates: readonly ChapterUpdate[]): void {
    for (const { type, chapter, stage } of updates) {
      this.UpdateChapter([chapter], type);
      this.UpdateOpObjectStage(stage, type);
    }
  }

  UpdateChapter(chapters: readonly ChapterRecord[], difficulty: number): void {
    for (const chapter of chapters) {
      const row = ChapterConfig.Get(chapter.chid, difficulty);
      const is_passed = !!row && chapter.maxsid === lastStageOf(row);
      Object.assign(this.recordOf(chapter.chid, difficulty), chapter, { is_passed });
    }
  }

  UpdateOpObjectStage(stages: readonly StageRecord[], difficulty: number): void {
    for (const stage of stages) {
      const row = StageConfig.Get(stage.sid, difficulty);
      if (row) this.recordOf(row.ChapterID, difficulty).stages.set(stage.sid, stage);
    }
  }

  private recordOf(chid: number, difficulty: number): ServerChapter {
    const known = this.GetChapter(chid, difficulty);
    if (known) return known;
    const created = { chid, star: 0, maxsid: 0, reward: 0, is_passed: false, stages: new Map() };
    this.chapters.set(`${chid}-${difficulty}`, created);
    return created;
  }

  // --- Chapters

  GetChapter(chapter: number, difficulty: number): ServerChapter | undefined {
    return this.chapters.get(`${chapter}-${difficulty}`);
  }

  /** Stars won. */
  GetChapterAssessment(chapter: number, difficulty: number): number {
    return this.GetChapter(chapter, difficulty)?.star ?? 0;
  }

  GetTotalChapterStars(chapter: number, difficulty: number): number {
    return 3 * (ChapterConfig.Get(chapter, difficulty)?.Stages.length ?? 0);
  }

  readonly ChapterIsClear = (chapter: number, difficulty: number): boolean =>
    this.GetChapter(chapter, difficulty)?.is_passed ?? false;

  ChapterIsUnlock(chapter: number, difficulty: number): boolean {
    const row = chapter === FINISHED ? null : ChapterConfig.Get(chapter, difficulty);
    return !!row && isChapterUnlocked(this.progress, row);
  }

  /** The first chapter that isn't passed, or the last one. */
  GetFightingChapterID(difficulty: number): number {
    const chapters = chaptersOf(difficulty);
    return (chapters.find(({ ID }) => !this.ChapterIsClear(ID, difficulty)) ?? chapters.at(-1))?.ID ?? 0;
  }

  // --- Stages

  GetStageInfo(stage: number, difficulty: number): StageRecord | undefined {
    const row = StageConfig.Get(stage, difficulty);
    return row ? this.GetChapter(row.ChapterID, difficulty)?.stages.get(stage) : undefined;
  }

  /** Ids grow along a chapter, so a stage is won if the furthest one is at or behind it. */
  readonly IsStageClear = (stage: number, difficulty: number): boolean => {
    const row = StageConfig.Get(stage, difficulty);
    return !!row && (this.GetChapter(row.ChapterID, row.Difficulty)?.maxsid ?? 0) >= stage;
  };

  StageIsUnlock(stage: number, difficulty: number): boolean {
    const row = StageConfig.Get(stage, difficulty);
    return !row || isStageUnlocked(this.progress, row);
  }

  /** The stage to fight next; undefined after the last one. */
  nextStage(difficulty: number): StageConfig | undefined {
    const chapter = ChapterConfig.Get(this.GetFightingChapterID(difficulty), difficulty);
    const next = chapter?.Stages.find((stage) => !this.IsStageClear(stage, difficulty));
    return (next && StageConfig.Get(next, difficulty)) || undefined;
  }

  private readonly progress = { isChapterPassed: this.ChapterIsClear, isStagePassed: this.IsStageClear };

  // Not called in this client

  UpdateChapterAlways({
    type,
    update = [],
    insert = [],
    ustage = [],
  }: {
    type: number;
    update?: ChapterRecord[];
    insert?: ChapterRecord[];
    ustage?: StageRecord[];
  }): void {
    this.UpdateChapter([...update, ...insert], type);
    this.UpdateOpObjectStage(ustage, type);
  }

  SyncChaptersByDifficultFromServer(type: number): void {
    ask(C2S('mainchapter.GetChapterList'), { type }, ({ chapters }) => {
      for (const { type, chapter } of chapters) this.UpdateChapter(chapter, type);
    });
  }

  /** Asks the server only if no stage of the chapter is known. */
  GetStagesFromServer(chid: number, type: number, done?: () => void): void {
    if (this.GetChapter(chid, type)?.stages.size) {
      done?.();
      return;
    }
    ask(C2S('mainchapter.GetChapter'), { type, chid }, ({ stages }) => {
      this.UpdateOpObjectStage(stages, type);
      done?.();
    });
  }

  GetAllChaptersWithDifficult = (difficulty: number): ChapterConfig[] => chaptersOf(difficulty);

  /** Always with the chapter's first stage. */
  GetFightingChapterAndStage(difficulty: number): [chapter: number, stage: number] {
    return [this.GetFightingChapterID(difficulty), 1];
  }

  /** A stage's number if the stages of all chapters are counted on. */
  GetTotalStage(stage: number, difficulty: number): number {
    const row = StageConfig.Get(stage, difficulty);
    const own = row && ChapterConfig.Get(row.ChapterID, difficulty);
    if (!own) return 0;
    const before = chaptersOf(NORMAL).filter(({ ID }) => ID < own.ID);
    return before.reduce((sum, { Stages }) => sum + Stages.length, 0) + own.Stages.indexOf(stage) + 1;
  }
}
