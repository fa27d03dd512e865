import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { ChapterBox, chaptersOf, dueStarBoxes, NORMAL } from '../../rules/chapters.ts';
import { ChapterConfig, StageConfig } from '../../tables/stages.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { InvasionRecord } from '../../wire/chapters.ts';
import { addFacts } from '../player/facts.ts';
import { ChapterRecords } from './chapter-records.ts';

type Done = () => void;

/** Whether the boxes on a chapter's stages can be taken. */
export enum StageBoxes {
  None = -1,
  Waits = 1,
  NotReached = 2,
  Taken = 3,
}

/** The last chapter whose key is for beginners. */
const LAST_BEGINNER_KEY = 6;
/** `Progress` of the first chapter whose key belongs to the main quests. */
const FIRST_QUEST = 2;

/** The road from one chapter to the next. */
interface ChapterUnlock {
  from?: number;
  to?: number;
  difficulty?: number;
}

/**
 * The chapter map: progress, boxes, invasions, and what the map shows first. What opens chapters and boxes:
 * `src/card-game/rules/chapters.ts`; price and attempts of a stage: `server/card-game/map/fights.ts`.
 */
export class Dungeons extends ChapterRecords {
  currentDifficult: number = NORMAL;
  /** The stage picked last, to which the map returns. */
  SelectedStageID = 0;

  Listen(): void {
    hear(S2C('mainchapter.GetChapterListPush'), ({ chapters }) => {
      this.ListeningChapterUpdate(chapters);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
    hear(S2C('mainchapter.DungeonInvade'), (invasions) => this.TriggerDungeonInvades(invasions));
  }

  /** Loads the server's notes, which the map reads as soon as it opens. */
  Begin(): void {
    APP.Helper.NetworkHelper.whenLoaded(() => {});
  }

  // --- A chapter's star boxes and treasure box

  GetDungeonBox(chid: number, type: number, box: ChapterBox, done?: Done, isQuiet = false): void {
    askWithRetry(C2S('mainchapter.DrawChapterBox'), { type, chid, box }, ({ awards, reward }) => {
      this.UpdateDungeonBox(chid, type, reward);
      if (!isQuiet) showAwards(awards);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      done?.();
    });
  }

  UpdateDungeonBox(chapter: number, difficulty: number, reward: number): void {
    const known = this.GetChapter(chapter, difficulty);
    if (known) known.reward = reward;
  }

  /** Whether the treasure box can be taken. */
  IsShowChapterBox(chapter: number, difficulty: number): boolean {
    const known = this.GetChapter(chapter, difficulty);
    const box = ChapterConfig.Get(chapter, difficulty)?.TreasureBox;
    return !!box && !!known?.is_passed && !(known.reward & ChapterBox.Treasure);
  }

  /** The star boxes that can be taken. */
  dueBoxes(chapter: number, difficulty: number): ChapterBox[] {
    const row = ChapterConfig.Get(chapter, difficulty);
    const known = this.GetChapter(chapter, difficulty);
    return row && known ? dueStarBoxes(row, known) : [];
  }

  IsREDOT(chapter: number, difficulty: number): boolean {
    return this.dueBoxes(chapter, difficulty).length > 0;
  }

  /** 1 if a star box can be taken, else 0. */
  IsHaveStarBox(chapter: number, difficulty: number): number {
    return Number(this.IsREDOT(chapter, difficulty));
  }

  /** Whether any box of the chapter can be taken, those on its stages included. */
  hasReward(chapter: number, difficulty: number): boolean {
    return (
      this.IsREDOT(chapter, difficulty) ||
      this.IsShowChapterBox(chapter, difficulty) ||
      this.hasStageBoxes(chapter, difficulty)
    );
  }

  // --- Boxes on stages. They open together at the end of their chapter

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

  // --- Key boxes: first those for beginners, then those of the main quests

  private hasUsedKey(chapter: number): boolean {
    return ((this.GetChapter(chapter, NORMAL)?.reward ?? 0) & ChapterBox.Key) !== 0;
  }

  private get openBeginnerKeys(): number[] {
    const chapters = chaptersOf(NORMAL).filter(({ ID, KeyBox }) => KeyBox && ID <= LAST_BEGINNER_KEY);
    return chapters.map(({ ID }) => ID).filter((id) => !this.hasUsedKey(id));
  }

  IsShowDungeonDestiny(): boolean {
    return this.openBeginnerKeys.length > 0;
  }

  IsShowDestinyREDOT(): boolean {
    return this.openBeginnerKeys.some((id) => this.ChapterIsClear(id, NORMAL));
  }

  /** The chapter of the current main quest, and whether its key box can be taken; the last one when all are taken. */
  GetDestinyAwardMainQuestsData(): [quest: ChapterConfig | undefined, isDue: boolean] {
    const quests = chaptersOf(NORMAL).filter(({ KeyBox, Progress }) => KeyBox && Progress >= FIRST_QUEST);
    const quest = quests.find(({ ID }) => !this.hasUsedKey(ID)) ?? quests.at(-1);
    return [quest, !!quest && !this.hasUsedKey(quest.ID) && this.ChapterIsClear(quest.ID, NORMAL)];
  }

  // --- Names of the first players who won a stage with all stars

  private readonly winners = new Map<`${number}-${number}`, string>();

  GetFirstKillMAN(stage: number, difficulty: number): string {
    return this.winners.get(`${stage}-${difficulty}`) ?? 'no_first_kill';
  }

  StageIsHaveFirstKillMAN(stage: number, difficulty: number): boolean {
    return this.winners.has(`${stage}-${difficulty}`);
  }

  /** Loads the names of a chapter, unless the stage's name is known. */
  SetChapterAllStageFirstKillMAN(chapter: number, stage: number, difficulty: number, done?: Done): void {
    if (this.StageIsHaveFirstKillMAN(stage, difficulty)) done?.();
    else this.GetChapterAllStageFirstKillMan(chapter, difficulty, done);
  }

  GetChapterAllStageFirstKillMan(chid: number, type: number, done?: Done): void {
    askWithRetry(C2S('mainchapter.StageFirst'), { type, chid }, ({ first }) => {
      for (const { sid, name } of first) this.winners.set(`${sid}-${type}`, name);
      done?.();
    });
  }

  // --- Invasions: enemies that occupy a chapter for a day

  ListDungeonInvadeInfos: InvasionRecord[] = [];
  /** The map opens the list of invasions by itself, once. */
  AutoOpenInvade = false;

  TriggerDungeonInvades({ infos }: { infos?: InvasionRecord[] }): void {
    if (infos) this.ListDungeonInvadeInfos = infos;
    EventManager.TriggerListener(EventType.OnDungeonInvade);
  }

  /** Calls back with the chapter's invasion, or null. */
  CheckIsInInvading(
    chapter: number,
    difficulty: number,
    done: (invasion: InvasionRecord | null) => void,
  ): void {
    const isThere = ({ chapterID, difficult }: InvasionRecord) =>
      chapterID === chapter && difficult === difficulty;
    done(this.ListDungeonInvadeInfos.find(isThere) ?? null);
  }

  IsAllCleared(): boolean {
    return this.ListDungeonInvadeInfos.every(({ isCleared }) => isCleared);
  }

  IsHaveInvading(): boolean {
    return !this.IsAllCleared();
  }

  // --- The road to a new chapter, which the map shows once the player's level is high enough

  private unlock: ChapterUnlock = {};
  /** The map is showing such a road, so the boxes were already taken. */
  MagicAwardsFlag = false;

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

  // Not called in this client

  GetStageBox(sid: number, type: number, done?: Done): void {
    askWithRetry(C2S('mainchapter.DrawStageBox'), { type, sid }, ({ awards }) => {
      this.UpdateStageBox(sid, type, 1);
      showAwards(awards);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      done?.();
    });
  }

  UpdateStageBox(stage: number, difficulty: number, reward: number): void {
    const known = this.GetStageInfo(stage, difficulty);
    if (known) known.reward = reward;
  }

  IsHaveChapterBox = (chapter: number, difficulty: number): number =>
    Number(this.IsShowChapterBox(chapter, difficulty));

  IsGotDestinyAward = (): boolean => this.hasUsedKey(LAST_BEGINNER_KEY);

  UpdateInvadeInfo(changed: InvasionRecord): void {
    this.ListDungeonInvadeInfos = this.ListDungeonInvadeInfos.map((one) =>
      one.chapterID === changed.chapterID && one.difficult === changed.difficult ? changed : one,
    );
  }
}

addFacts({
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

registerRecord('Dungeons', Dungeons);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Dungeons: Dungeons;
  }
}
