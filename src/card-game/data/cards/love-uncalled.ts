/**
 * Keeps love levels and story chapters by id, and adds up the marks of the chapters' stages.
 * SetData turns both lists into lookups and replaces what was there. OnLoveLevelUp then changes
 * single levels, and the other methods work out their answers from the lookups when they are
 * asked.
 */
interface LoveInfo {
  girlCardId: number;
  exp: number;
  level: number;
  echos: Record<number, unknown>;
}

interface ChapterInfo {
  characterId: number;
  stageInfo?: readonly { assessment: number }[];
}

const newInfo = (girlCardId: number, level = 1): LoveInfo => ({ girlCardId, exp: 0, level, echos: {} });

/** The chapters of the cards' own stories, and the marks that the player got in their stages. */
export class LoveContent {
  dicLoveInfos: Record<number, LoveInfo> = {};
  remainderTimes = 0;
  chapterInfos: Record<number, ChapterInfo> = {};

  SetData(
    infos: readonly LoveInfo[] = [],
    chapters: { remainderTimes?: number; chapterInfo?: readonly ChapterInfo[] } = {},
  ): void {
    // If a card is listed twice, the later record wins.
    this.dicLoveInfos = Object.fromEntries(infos.map((info) => [info.girlCardId, info]));
    this.remainderTimes = chapters.remainderTimes ?? 0;
    this.chapterInfos = Object.fromEntries(
      (chapters.chapterInfo ?? []).map((info) => [info.characterId, info]),
    );
  }

  GetLoveInfo(cardId: number): LoveInfo {
    // An unknown card gets a fresh record at level 1. It isn't stored, so changes to it are lost.
    return this.dicLoveInfos[cardId] ?? newInfo(cardId);
  }

  OnLoveLevelUp(cardId: number, level: number): void {
    const known = this.dicLoveInfos[cardId];
    // Changes the record in place, so `exp` and `echos` stay as they are.
    if (known) known.level = level;
    else this.dicLoveInfos[cardId] = newInfo(cardId, level);
  }

  GetLoveChapterAssessment(characterId: number): number {
    // An unknown character, or a chapter without stages, adds up to 0.
    const stages = this.chapterInfos[characterId]?.stageInfo ?? [];
    return stages.reduce((sum, { assessment }) => sum + assessment, 0);
  }

  GetTotalLoveAssessment(): number {
    return Object.keys(this.chapterInfos).reduce(
      (sum, id) => sum + this.GetLoveChapterAssessment(Number(id)),
      0,
    );
  }
}
