import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { ask, askOnce, C2S, hear, S2C } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import {
  ChapterBox,
  chaptersOf,
  dueStarBoxes,
  isChapterUnlocked,
  isStageUnlocked,
  lastStageOf,
  NORMAL,
} from '../../rules/chapters.ts';
import { ChapterConfig, StageConfig } from '../../tables/stages.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { ChapterNews, ChapterRecord, InvasionRecord, StageRecord } from '../../wire/chapters.ts';
import { knowFacts } from '../player/facts.ts';

interface ServerChapter extends ChapterRecord {
  is_passed: boolean;
  /** By their ids: those that were won. */
  stages: Map<number, StageRecord>;
}

/** Whether the boxes on a chapter's stages can be taken. */
export enum StageBoxes {
  None = -1,
  Waits = 1,
  NotReached = 2,
  Taken = 3,
}

/** Behind the last chapter that there is. */
export const FINISHED = 99999999;

/** Behind it the keys are those of the main quests. */
const LAST_WITH_KEY = 6;
const FIRST_QUEST = 2;

type Done = () => void;

/** The road from one chapter to the next. */
interface ChapterUnlock {
  from?: number;
  to?: number;
  difficulty?: number;
}

interface ChapterChanges {
  type: number;
  update?: ChapterRecord[];
  insert?: ChapterRecord[];
  ustage?: StageRecord[];
}
type Key = `${number}-${number}`;

/** The player's way over the islands. A chapter and a stage are named by their id and their difficulty. */
export class Dungeons {
  /** What the map shows first. */
  currentDifficult: number = NORMAL;
  /** Picked last on the map: it comes back to it. */
  SelectedStageID = 0;
  /** A chapter whose road was not shown yet, as the player's level was too low for it. */
  private unlock: ChapterUnlock = {};
  /** Its road is shown later: its boxes were emptied the first time. */
  MagicAwardsFlag = false;
  /** The map leads to them by itself, once. */
  AutoOpenInvade = false;
  /** Who has moved into chapters today. */
  ListDungeonInvadeInfos: InvasionRecord[] = [];
  private readonly chapters = new Map<Key, ServerChapter>();
  private readonly winners = new Map<Key, string>();

  Listen(): void {
    hear(S2C('mainchapter.GetChapterListPush'), ({ chapters }) => {
      this.ListeningChapterUpdate(chapters);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
    hear(S2C('mainchapter.DungeonInvade'), (invasions) => this.TriggerDungeonInvades(invasions));
  }

  /** The map reads the server's notes as soon as it opens. */
  Begin(): void {
    APP.Helper.NetworkHelper.onceKnown(() => {});
  }

  Clear(): void {
    this.chapters.clear();
  }

  // --- What the server tells

  ListeningChapterUpdate(news: readonly ChapterNews[]): void {
    for (const { type, chapter, stage } of news) {
      this.UpdateChapter([chapter], type);
      this.UpdateOpObjectStage(stage, type);
    }
  }

  /** The same, as a message about one difficulty has it. */
  UpdateChapterAlways({ type, update = [], insert = [], ustage = [] }: ChapterChanges): void {
    this.UpdateChapter([...update, ...insert], type);
    this.UpdateOpObjectStage(ustage, type);
  }

  UpdateChapter(chapters: readonly ChapterRecord[], difficulty: number): void {
    for (const chapter of chapters) {
      const row = ChapterConfig.Get(chapter.chid, difficulty);
      const is_passed = row !== undefined && row !== null && chapter.maxsid === lastStageOf(row);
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
    const begun = { chid, star: 0, maxsid: 0, reward: 0, is_passed: false, stages: new Map() };
    this.chapters.set(`${chid}-${difficulty}`, begun);
    return begun;
  }

  /** All chapters of a difficulty. */
  SyncChaptersByDifficultFromServer(type: number): void {
    ask(C2S('mainchapter.GetChapterList'), { type }, ({ chapters }) => {
      for (const { type, chapter } of chapters) this.UpdateChapter(chapter, type);
    });
  }

  /** Asks only for a chapter of which nothing is known. */
  GetStagesFromServer(chid: number, type: number, done?: Done): void {
    if (this.GetChapter(chid, type)?.stages.size) {
      done?.();
      return;
    }
    ask(C2S('mainchapter.GetChapter'), { type, chid }, ({ stages }) => {
      this.UpdateOpObjectStage(stages, type);
      done?.();
    });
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
    return (
      !!row &&
      isChapterUnlocked({ isChapterPassed: this.ChapterIsClear, isStagePassed: this.IsStageClear }, row)
    );
  }

  GetAllChaptersWithDifficult(difficulty: number): ChapterConfig[] {
    return chaptersOf(difficulty);
  }

  /** The first that isn't passed, or the last. */
  GetFightingChapterID(difficulty: number): number {
    const chapters = chaptersOf(difficulty);
    return (chapters.find(({ ID }) => !this.ChapterIsClear(ID, difficulty)) ?? chapters.at(-1))?.ID ?? 0;
  }

  /** With its first stage. */
  GetFightingChapterAndStage(difficulty: number): [chapter: number, stage: number] {
    return [this.GetFightingChapterID(difficulty), 1];
  }

  // --- Stages

  GetStageInfo(stage: number, difficulty: number): StageRecord | undefined {
    const row = StageConfig.Get(stage, difficulty);
    return row ? this.GetChapter(row.ChapterID, difficulty)?.stages.get(stage) : undefined;
  }

  readonly IsStageClear = (stage: number, difficulty: number): boolean => {
    const row = StageConfig.Get(stage, difficulty);
    return !!row && (this.GetChapter(row.ChapterID, row.Difficulty)?.maxsid ?? 0) >= stage;
  };

  StageIsUnlock(stage: number, difficulty: number): boolean {
    const row = StageConfig.Get(stage, difficulty);
    return (
      !row || isStageUnlocked({ isChapterPassed: this.ChapterIsClear, isStagePassed: this.IsStageClear }, row)
    );
  }

  /** Where the player fights next, if there is anything left. */
  nextStage(difficulty: number): StageConfig | undefined {
    const chapter = ChapterConfig.Get(this.GetFightingChapterID(difficulty), difficulty);
    const next = chapter?.Stages.find((stage) => !this.IsStageClear(stage, difficulty));
    return (next && StageConfig.Get(next, difficulty)) || undefined;
  }

  /** Its number over the whole way. */
  GetTotalStage(stage: number, difficulty: number): number {
    const row = StageConfig.Get(stage, difficulty);
    const own = row && ChapterConfig.Get(row.ChapterID, difficulty);
    if (!own) return 0;
    const before = chaptersOf(NORMAL).filter(({ ID }) => ID < own.ID);
    return before.reduce((sum, { Stages }) => sum + Stages.length, 0) + own.Stages.indexOf(stage) + 1;
  }

  // --- Who has won a stage with all stars before anybody else

  GetFirstKillMAN(stage: number, difficulty: number): string {
    return this.winners.get(`${stage}-${difficulty}`) ?? 'no_first_kill';
  }

  StageIsHaveFirstKillMAN(stage: number, difficulty: number): boolean {
    return this.winners.has(`${stage}-${difficulty}`);
  }

  SetChapterAllStageFirstKillMAN(chapter: number, stage: number, difficulty: number, done?: Done): void {
    if (this.StageIsHaveFirstKillMAN(stage, difficulty)) done?.();
    else this.GetChapterAllStageFirstKillMan(chapter, difficulty, done);
  }

  /** All names of the chapter come at once. */
  GetChapterAllStageFirstKillMan(chid: number, type: number, done?: Done): void {
    askOnce(C2S('mainchapter.StageFirst'), { type, chid }, ({ first }) => {
      for (const { sid, name } of first) this.winners.set(`${sid}-${type}`, name);
      done?.();
    });
  }

  // --- Boxes

  GetDungeonBox(chid: number, type: number, box: ChapterBox, done?: Done, isQuiet = false): void {
    askOnce(C2S('mainchapter.DrawChapterBox'), { type, chid, box }, ({ awards, reward }) => {
      this.UpdateDungeonBox(chid, type, reward);
      if (!isQuiet) showAwards(awards);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      done?.();
    });
  }

  GetStageBox(sid: number, type: number, done?: Done): void {
    askOnce(C2S('mainchapter.DrawStageBox'), { type, sid }, ({ awards }) => {
      this.UpdateStageBox(sid, type, 1);
      showAwards(awards);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      done?.();
    });
  }

  UpdateDungeonBox(chapter: number, difficulty: number, reward: number): void {
    const known = this.GetChapter(chapter, difficulty);
    if (known) known.reward = reward;
  }

  UpdateStageBox(stage: number, difficulty: number, reward: number): void {
    const known = this.GetStageInfo(stage, difficulty);
    if (known) known.reward = reward;
  }

  IsShowChapterBox(chapter: number, difficulty: number): boolean {
    const known = this.GetChapter(chapter, difficulty);
    const box = ChapterConfig.Get(chapter, difficulty)?.TreasureBox;
    return !!box && !!known?.is_passed && !(known.reward & ChapterBox.Treasure);
  }

  // The same questions, for whoever counts

  IsHaveChapterBox(chapter: number, difficulty: number): number {
    return Number(this.IsShowChapterBox(chapter, difficulty));
  }

  IsHaveStarBox(chapter: number, difficulty: number): number {
    return Number(this.IsREDOT(chapter, difficulty));
  }

  /** The star boxes that are full. */
  dueBoxes(chapter: number, difficulty: number): ChapterBox[] {
    const row = ChapterConfig.Get(chapter, difficulty);
    const known = this.GetChapter(chapter, difficulty);
    return row && known ? dueStarBoxes(row, known) : [];
  }

  IsREDOT(chapter: number, difficulty: number): boolean {
    return this.dueBoxes(chapter, difficulty).length > 0;
  }

  /** Whether a box of the chapter can be opened. Stage boxes count once the chapter is over: they open together. */
  hasReward(chapter: number, difficulty: number): boolean {
    return (
      this.IsREDOT(chapter, difficulty) ||
      this.IsShowChapterBox(chapter, difficulty) ||
      this.hasStageBoxes(chapter, difficulty)
    );
  }

  /** Of a chapter that is over. */
  hasStageBoxes(chapter: number, difficulty: number): boolean {
    return (
      this.ChapterIsClear(chapter, difficulty) &&
      this.StageRootBoxState(chapter, difficulty) === StageBoxes.Waits
    );
  }

  StageRootBoxState(chapter: number, difficulty: number): StageBoxes {
    const stages = ChapterConfig.Get(chapter, difficulty)?.Stages ?? [];
    const records = stages
      .filter((stage) => StageConfig.Get(stage, difficulty)?.TreasureBox)
      .map((stage) => this.GetStageInfo(stage, difficulty));
    if (!records.length) return StageBoxes.None;
    if (records.some((record) => record?.reward === 0)) return StageBoxes.Waits;
    return records.at(-1) ? StageBoxes.Taken : StageBoxes.NotReached;
  }

  IsHaveStageBox(chapter: number, stage: number, difficulty: number): boolean {
    return (
      this.StageRootBoxState(chapter, difficulty) === StageBoxes.Waits &&
      !!StageConfig.Get(stage, difficulty)?.TreasureBox &&
      this.GetStageInfo(stage, difficulty)?.reward === 0
    );
  }

  // --- Invasions

  TriggerDungeonInvades({ infos }: { infos?: InvasionRecord[] }): void {
    if (infos) this.ListDungeonInvadeInfos = infos;
    EventManager.TriggerListener(EventType.OnDungeonInvade);
  }

  UpdateInvadeInfo(news: InvasionRecord): void {
    this.ListDungeonInvadeInfos = this.ListDungeonInvadeInfos.map((one) =>
      one.chapterID === news.chapterID && one.difficult === news.difficult ? news : one,
    );
  }

  /** Tells who has moved in there, or null. */
  CheckIsInInvading(
    chapter: number,
    difficulty: number,
    tell: (invasion: InvasionRecord | null) => void,
  ): void {
    const isThere = ({ chapterID, difficult }: InvasionRecord) =>
      chapterID === chapter && difficult === difficulty;
    tell(this.ListDungeonInvadeInfos.find(isThere) ?? null);
  }

  IsAllCleared(): boolean {
    return this.ListDungeonInvadeInfos.every(({ isCleared }) => isCleared);
  }

  IsHaveInvading(): boolean {
    return !this.IsAllCleared();
  }

  // --- Keys on the road of the main quests

  private get withKeys(): (ServerChapter | undefined)[] {
    return chaptersOf(NORMAL)
      .filter(({ ID, KeyBox }) => ID <= LAST_WITH_KEY && KeyBox)
      .map(({ ID }) => this.GetChapter(ID, NORMAL));
  }

  IsShowDungeonDestiny(): boolean {
    return this.withKeys.some((chapter) => !((chapter?.reward ?? 0) & ChapterBox.Key));
  }

  IsShowDestinyREDOT(): boolean {
    return this.withKeys.some((chapter) => chapter?.is_passed && !(chapter.reward & ChapterBox.Key));
  }

  IsGotDestinyAward(): boolean {
    return this.hasUsedKey(LAST_WITH_KEY);
  }

  private hasUsedKey(chapter: number): boolean {
    return ((this.GetChapter(chapter, NORMAL)?.reward ?? 0) & ChapterBox.Key) !== 0;
  }

  /** The chapter of the main quest that the player is at, and whether its key waits; the last one when all are done. */
  GetDestinyAwardMainQuestsData(): [quest: ChapterConfig | undefined, isDue: boolean] {
    const quests = chaptersOf(NORMAL).filter(({ KeyBox, Progress }) => KeyBox && Progress >= FIRST_QUEST);
    const quest = quests.find(({ ID }) => !this.hasUsedKey(ID)) ?? quests.at(-1);
    return [quest, !!quest && !this.hasUsedKey(quest.ID) && this.ChapterIsClear(quest.ID, NORMAL)];
  }

  // --- A road that is shown later

  GetChapterUnlockAnimRecord(): ChapterUnlock {
    return this.unlock;
  }

  SetChapterUnlockAnimRecord(from?: number, to?: number, difficulty: number = NORMAL): void {
    this.unlock = { from, to, difficulty };
  }

  IsAllowPlayChapterUnlockAnim(): boolean {
    const { from, to, difficulty = NORMAL } = this.unlock;
    const row = to && ChapterConfig.Get(to, difficulty);
    return !!from && !!row && APP.DATA.Player.level >= row.UnlockLevel;
  }
}

knowFacts({
  isChapterPassed: (chapter, difficulty) => APP.DATA.Dungeons.ChapterIsClear(chapter, difficulty),
  isStagePassed: (stage, difficulty) => APP.DATA.Dungeons.IsStageClear(stage, difficulty),
  isStageOpen: (stage, difficulty) => {
    const { Dungeons } = APP.DATA;
    const chapter = StageConfig.Get(stage, difficulty)?.ChapterID ?? 0;
    return Dungeons.ChapterIsUnlock(chapter, difficulty) && Dungeons.StageIsUnlock(stage, difficulty);
  },
  get stars() {
    const { Dungeons } = APP.DATA;
    return ChapterConfig.rows().reduce(
      (sum, { ID, Difficulty }) => sum + Dungeons.GetChapterAssessment(ID, Difficulty),
      0,
    );
  },
});

keep('Dungeons', Dungeons);

declare module '../../ground/app.ts' {
  interface CardSlots {
    Dungeons: Dungeons;
  }
}
