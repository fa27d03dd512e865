/*
 * Keeps each player's progress on the map and decides from it which chapters and stages are open.
 * Records are created by `chapterAt`; the other lookups leave a missing chapter missing and treat
 * it as not won. Attempts belong to a stored day, so `resetAttempts` has to run before they are
 * read or used. The unlocking rules get a `Progress` object that reads the records when asked, and
 * the same answers are passed on as facts for conditions.
 */
import {
  type ChapterBox,
  isChapterUnlocked,
  isStageUnlocked,
  type Progress,
} from '../../../src/card-game/rules/chapters.ts';
import { ChapterConfig, StageConfig } from '../../../src/card-game/tables/stages.ts';
import type { ChapterUpdate, StageRecord } from '../../../src/card-game/wire/chapters.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { addFacts } from '../conditions.ts';
import { tellRecords } from '../named.ts';
import { profiles } from '../player.ts';

export type Stage = InstanceType<typeof StageConfig>;
export type Chapter = InstanceType<typeof ChapterConfig>;

/**
 * Chapter 4 on difficulty 2 becomes 2004. Keys stay distinct as long as chapter IDs are below
 * 1000.
 */
const keyOf = (chapter: number, difficulty: number) => 1000 * difficulty + chapter;

/** The player's progress on the map, by chapter. Only chapters with a victory have a record. */
export const chapters = tellRecords(
  'mainchapter.S2C_GetChapterListPush',
  part<Record<number, ChapterUpdate>>('card chapters', () => ({})),
  ({ all, insert = [], update = [] }) => ({ chapters: all ?? [...insert, ...update] }),
);

/** The day that the remaining attempts of the stages belong to. */
const attemptsDay = part('card stage day', ({ world }) => ({ day: world.clock.day() }));

/** Restores the attempts of all stages on a new day: `MaxTimes` in `content/card-game/tables/stages.ts`. */
export function resetAttempts(player: Player): void {
  const state = attemptsDay.of(player);
  const today = player.world.clock.day();
  // Without this, every request would fill the attempts up again. Clearing `reset_cnt` below also
  // makes the day's purchases available again.
  if (state.day === today) return;
  state.day = today;
  for (const { type, stage } of Object.values(chapters.of(player)))
    for (const record of stage)
      Object.assign(record, { cnt: StageConfig.Get(record.sid, type)!.MaxTimes, reset_cnt: 0 });
}

asTimePasses((player) => {
  if (player.has(chapters.name)) resetAttempts(player);
});

export const chapterAt = (player: Player, { ID, Difficulty }: Chapter): ChapterUpdate => {
  const all = chapters.of(player);
  // Creates an empty record on first use, so the caller can change the result directly.
  all[keyOf(ID, Difficulty)] ??= {
    type: Difficulty,
    chapter: { chid: ID, star: 0, maxsid: 0, reward: 0 },
    stage: [],
  };
  return all[keyOf(ID, Difficulty)]!;
};

const knownChapter = (player: Player, id: number, difficulty: number): ChapterUpdate | undefined =>
  chapters.of(player)[keyOf(id, difficulty)];

/**
 * IDs come from requests, so an unknown one is refused here and callers can rely on a row.
 */
export const chapterRow = (id: number, difficulty: number): Chapter =>
  ChapterConfig.Get(id, difficulty) ?? refuse(Code.NOT_FOUND);

export const stageRow = (id: number, difficulty: number): Stage =>
  StageConfig.Get(id, difficulty) ?? refuse(Code.NOT_FOUND);

/** The player's record of a stage; undefined before the first victory. */
export function stageAt(player: Player, { ID, ChapterID, Difficulty }: Stage): StageRecord | undefined {
  return knownChapter(player, ChapterID, Difficulty)?.stage.find(({ sid }) => sid === ID);
}

const progressOf = (player: Player): Progress => ({
  isChapterPassed(id, difficulty) {
    const last = ChapterConfig.Get(id, difficulty)?.Stages.at(-1);
    // Relies on stage IDs that rise within a chapter: the highest one won must reach the last. A
    // chapter without stages never counts as passed.
    return last !== undefined && (knownChapter(player, id, difficulty)?.chapter.maxsid ?? 0) >= last;
  },
  isStagePassed(id, difficulty) {
    const stage = StageConfig.Get(id, difficulty);
    // With `maxsid` 403, stage 403 and those before it in the chapter count as passed, and 404
    // doesn't.
    return (knownChapter(player, stage?.ChapterID ?? 0, difficulty)?.chapter.maxsid ?? 0) >= id;
  },
});

export const isPassed = (player: Player, chapter: number, difficulty: number): boolean =>
  progressOf(player).isChapterPassed(chapter, difficulty);

function isOpen(player: Player, stage: Stage): boolean {
  const chapter = chapterRow(stage.ChapterID, stage.Difficulty);
  const progress = progressOf(player);
  return (
    profiles.of(player).level >= chapter.UnlockLevel &&
    isChapterUnlocked(progress, chapter) &&
    isStageUnlocked(progress, stage)
  );
}

/** Refuses a stage that the player hasn't unlocked yet. */
export function checkStage(player: Player, stage: Stage): void {
  if (!isOpen(player, stage)) refuse(Code.NOT_YET);
}

/** Marks a box as opened. Refuses the request if it was open. */
export function takeBox({ chapter }: ChapterUpdate, box: ChapterBox): void {
  // Each box must be a single bit. With `reward` 5, box 4 is refused, and box 2 makes it 7.
  if (chapter.reward & box) refuse(Code.TAKEN);
  chapter.reward |= box;
}

// The methods of `progressOf` use the player they were created for and not `this`, so they can be
// spread into another object.
addFacts((player) => ({
  ...progressOf(player),
  isStageOpen: (id, difficulty) => isOpen(player, stageRow(id, difficulty)),
  // A getter, so the sum over all chapters and difficulties is made only when a condition reads
  // it.
  get stars() {
    return Object.values(chapters.of(player)).reduce((sum, { chapter }) => sum + chapter.star, 0);
  },
}));
