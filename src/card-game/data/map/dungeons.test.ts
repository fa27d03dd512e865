/*
 * Checks on three chapters of five stages how the server's records decide which chapters and
 * stages are open, which boxes are due, and when the road to a chapter may show. `beginRecords`
 * sets up the tables before each test, and the function it returns runs afterwards; most tests
 * then feed in progress through `tell`.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { APP } from '../../ground/app.ts';
import { beginRecords } from '../testing.ts';
import { FINISHED } from './chapter-records.ts';
import { type Dungeons, StageBoxes } from './dungeons.ts';

const stages = (chapter: number) => [1, 2, 3, 4, 5].map((place) => 100 * chapter + place);

let map: Dungeons;
let end: () => void;
beforeEach(() => {
  end = beginRecords({
    ChapterConfig: [1, 2].flatMap((Difficulty) =>
      [1, 2, 3].map((ID) => ({
        ID,
        Difficulty,
        Stages: stages(ID),
        Stars: [5, 10],
        PreChapter: [ID - 1],
        PreDifficulty: [Difficulty],
        UnlockLevel: Difficulty * 5 * (ID - 1),
      })),
    ),
    StageConfig: [1, 2, 3].flatMap((ChapterID) =>
      stages(ChapterID).map((ID, i) => ({
        ID,
        Difficulty: 1,
        ChapterID,
        PreStage: i ? [ID - 1] : [],
        TreasureBox: [1, 4].includes(i) ? 7 : 0,
      })),
    ),
  });
  map = APP.DATA.Dungeons;
});
// Wrapped, because `end` has no value yet when this line runs.
afterEach(() => end());

/** The first chapter with these records. */
const tell = (maxsid: number, star: number, reward: number, boxes: Record<number, number> = {}) =>
  map.ListeningChapterUpdate([
    {
      type: 1,
      chapter: { chid: 1, maxsid, star, reward },
      stage: Object.entries(boxes).map(([sid, taken]) => ({
        ...{ sid: Number(sid), star: 3, cnt: 1, reset_cnt: 0 },
        reward: taken,
      })),
    },
  ]);

test('a chapter or a stage opens after the one before it', () => {
  const open = () => [1, 2, 3, FINISHED].filter((id) => map.ChapterIsUnlock(id, 1));
  expect([open(), map.StageIsUnlock(101, 1), map.StageIsUnlock(102, 1)]).toEqual([[1], true, false]);
  // 104 isn't the chapter's last stage, so chapter 2 stays shut, yet 103 counts as won because 104
  // is behind it.
  tell(104, 12, 0);
  expect([open(), map.IsStageClear(103, 1), map.nextStage(1)?.ID]).toEqual([[1], true, 105]);
  tell(105, 15, 0);
  expect([open(), map.GetFightingChapterID(1), map.nextStage(1)?.ID]).toEqual([[1, 2], 2, 201]);
  // Five stages of chapter 1, then the third of chapter 2.
  expect(map.GetTotalStage(203, 1)).toBe(8);
});

test.each([
  ['too few stars', 4, 0, []],
  ['the first is full', 9, 0, [1]],
  ['both are full', 15, 0, [1, 2]],
  ['one is taken, and there is no third', 15, 1, [2]],
])('star boxes: %s', (_, star, reward, due) => {
  // Stage 103 leaves the chapter unpassed: star boxes depend on stars alone. In `reward`, bit 1
  // marks the first as taken.
  tell(103, star, reward);
  expect(map.dueBoxes(1, 1)).toEqual(due);
});

test.each([
  ['none was reached', {}, StageBoxes.NotReached],
  ['the first waits', { 102: 0 }, StageBoxes.Waits],
  ['the first is taken, the last not reached', { 102: 1 }, StageBoxes.NotReached],
  ['all are taken', { 102: 1, 105: 1 }, StageBoxes.Taken],
])('boxes on stages: %s', (_, boxes, state) => {
  // Only 102 and 105 have boxes. A missing record means not reached, a `reward` of 0 that the box
  // waits.
  tell(105, 15, 0, boxes);
  expect(map.StageRootBoxState(1, 1)).toBe(state);
});

test('the road to a hard chapter needs the level of that chapter, not of the normal one', () => {
  map.SetChapterUnlockAnimRecord(1, 2, 2);
  // Hard chapter 2 needs level 2 * 5 * 1 = 10, the normal one 5, so level 9 tells them apart.
  const allowed = [9, 10].map((level) => {
    APP.DATA.Player.level = level;
    return map.IsAllowPlayChapterUnlockAnim();
  });
  expect(allowed).toEqual([false, true]);
});
