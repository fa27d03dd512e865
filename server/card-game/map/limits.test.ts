/*
 * Lists the map's rewards and fights for `testLimits`: how to ask for each, what it costs, how
 * often it can be had and which value it needs. The setup steps write into the progress records
 * directly, so each case reaches its limit without playing up to it. A last test compares the star
 * boxes that the shared rules offer with those that the server really opens.
 */
import { expect, test } from 'vitest';
import { item } from '../../../content/card-game/tables/ids.ts';
import { ChapterBox, dueStarBoxes, STAR_BOXES } from '../../../src/card-game/rules/chapters.ts';
import { ConditionType as If } from '../../../src/card-game/tables/enums/conditions.ts';
import { ENDLESS, Limited, testLimits } from '../limits-testing.ts';
import { privilegesOf } from '../shops/ranks.ts';
import { chapterAt, chapterRow, stageAt, stageRow } from './progress.ts';

/**
 * The difficulty, as requests and table lookups take it.
 */
const type = 1;
/** A chapter of which the player has won only the first two stages. */
const chapter = chapterRow(4, type);
const stage = stageRow(chapter.Stages[0]!, type);
/**
 * The player must already have a record of this stage, because the case below changes it without
 * creating one.
 */
const boxStage = stageRow(103, type);

/**
 * Changes only the chapter's totals, not its stages, so `star` and `maxsid` can be set to values
 * that the stage records don't add up to.
 */
const reach = (me: Limited, progress: Partial<ReturnType<typeof chapterAt>['chapter']>) =>
  me.change(() => Object.assign(chapterAt(me.player, chapter).chapter, progress));
/** Sets a stage to all stars and a number of remaining attempts. */
const leave = (me: Limited, cnt: number) =>
  me.change(() => Object.assign(stageAt(me.player, stage)!, { star: 3, cnt, reset_cnt: 0 }));

/**
 * One case for each star box. `Stars` runs parallel to `STAR_BOXES`, so the same index gives the
 * box and the stars it needs.
 */
const boxes = Object.fromEntries(
  STAR_BOXES.map((box, i) => [
    `box ${i + 1} for the stars of a chapter`,
    {
      needs: [chapter.Stars[i]!, (me: Limited, star: number) => reach(me, { star })] as const,
      ask: (me: Limited) => me.named('mainchapter.C2S_DrawChapterBox', { type, chid: chapter.ID, box }),
    },
  ]),
);

testLimits(['map'], {
  ...boxes,
  'the box of a whole chapter': {
    needs: [chapter.Stages.at(-1)!, (me, maxsid) => reach(me, { maxsid })],
    // This box looks at `maxsid`, not at stars: the ID of the last stage is just enough.
    ask: (me) =>
      me.named('mainchapter.C2S_DrawChapterBox', { type, chid: chapter.ID, box: ChapterBox.Treasure }),
  },
  'the box of a stage': {
    // Closes the box again, whatever state the player starts with.
    prepare: (me) => me.change(() => Object.assign(stageAt(me.player, boxStage)!, { reward: 0 })),
    ask: (me) => me.named('mainchapter.C2S_DrawStageBox', { type, sid: boxStage.ID }),
  },

  'fights on a stage': {
    costs: ['stamina'],
    times: stage.MaxTimes,
    isDaily: true,
    prepare: (me) => leave(me, stage.MaxTimes),
    ask: (me) => me.named('mainchapter.C2S_ChallengeStage', { type, sid: stage.ID }),
  },
  'sweeps of a stage': {
    costs: ['stamina'],
    times: stage.MaxTimes,
    isDaily: true,
    prepare: (me) => leave(me, stage.MaxTimes),
    // One sweep per request, so that the number of requests equals the number of attempts.
    ask: (me) => me.named('mainchapter.C2S_FastChallengeStage', { type, sid: stage.ID, cnt: 1 }),
  },
  'sweeps for an item': {
    costs: ['stamina'],
    isDaily: true,
    // The count is far more than the stages can give, so one request goes on until stamina or
    // attempts run out.
    ask: (me) =>
      me.named('mainchapter.C2S_FastChallengeStageOptimization', { itemid: item.toothbrush, count: 1e6 }),
  },
  'new fights for a stage that has none left': {
    costs: ['diamond'],
    times: privilegesOf(Limited.begin().player).MainChapterResetTimes,
    needs: [1, (me, missing) => leave(me, 1 - missing)],
    // The needed value is the number of missing attempts: 1 leaves 1 - 1 = 0 attempts and allows
    // the purchase, while 0 leaves one attempt and it is refused.
    ask: (me) => me.named('mainchapter.C2S_ResetStageCnt', { type, sid: stage.ID }),
    // A purchase fills the attempts up, and the next would be refused for that. Emptying them
    // leaves `reset_cnt` alone, so the rank's limit is what ends the series.
    between: (me) => me.change(() => Object.assign(stageAt(me.player, stage)!, { cnt: 0 })),
  },
  'new fights before the others are used up': {
    costs: ['diamond'],
    prepare: (me) => leave(me, 0),
    // Nothing empties the attempts between requests here, so a second purchase meets a full stage.
    ask: (me) => me.named('mainchapter.C2S_ResetStageCnt', { type, sid: stage.ID }),
  },

  'an invasion': {
    // The record is built anew on each call, because a victory sets `isCleared` on it.
    prepare(me) {
      const invasions = [{ chapterID: 1, difficult: 2, isCleared: false, invadeID: 1 }];
      me.set('card invasions', Object.assign([], invasions));
    },
    ask: (me) => me.named('mainchapter.C2S_DungeonInvadeBattle', { type: 2, chid: 1 }),
  },
  'the box of a stage that nobody has won': {
    times: 0,
    // The third stage has no record, as only the first two were won.
    ask: (me) => me.named('mainchapter.C2S_DrawStageBox', { type, sid: chapter.Stages[2]! }),
  },
  'a sweep without all stars': {
    costs: ['stamina'],
    times: ENDLESS,
    needs: [3, (me, star) => me.change(() => Object.assign(stageAt(me.player, stage)!, { star }))],
    ask: (me) => me.named('mainchapter.C2S_FastChallengeStage', { type, sid: stage.ID, cnt: 1 }),
  },
  'a stage behind others': {
    costs: ['stamina'],
    times: ENDLESS,
    needs: [chapter.Stages[2]!, (me, maxsid) => reach(me, { maxsid })],
    // The fourth stage opens when `maxsid` reaches the ID of the third.
    ask: (me) => me.named('mainchapter.C2S_ChallengeStage', { type, sid: chapter.Stages[3]! }),
  },
  'a chapter that comes with a level': {
    times: ENDLESS,
    needs: [chapter.UnlockLevel, (me, level) => me.reachCardLevel(level)],
    ask: (me) => me.named('mainchapter.C2S_ChallengeStage', { type, sid: stage.ID }),
  },
  'a stage with a condition of its own': {
    costs: ['stamina'],
    times: ENDLESS,
    prepare: (me) => {
      // This changes the table row itself, since the server looks the stage up again by its ID.
      // Nothing puts the row back afterwards.
      Object.assign(stage, { OpenCondition: [If.OpenServerDay], OpenParam1: [30], OpenParam2: [0] });
      // Remove the victory: a stage that was won stays open
      me.change(() => Object.assign(stageAt(me.player, stage)!, { star: 0 }));
    },
    needs: [30, (me, level) => me.reachCardLevel(level)],
    ask: (me) => me.named('mainchapter.C2S_ChallengeStage', { type, sid: stage.ID }),
  },
});

test('clients offer exactly the star boxes that the server opens', () => {
  for (const star of chapter.Stars.flatMap((needed) => [needed - 1, needed])) {
    // Opened boxes stay open, so each number of stars needs a new player.
    const me = Limited.begin();
    reach(me, { star });
    const offered = dueStarBoxes(chapter, chapterAt(me.player, chapter).chapter);
    // Asking really opens the box; a refusal arrives as an exception.
    const isGiven = (box: ChapterBox) => {
      try {
        me.named('mainchapter.C2S_DrawChapterBox', { type, chid: chapter.ID, box });
        return true;
      } catch {
        return false;
      }
    };
    // `offered` was worked out before this filter opens the boxes. Afterwards nothing may be left
    // to offer.
    expect(offered).toEqual(STAR_BOXES.filter(isGiven));
    expect(dueStarBoxes(chapter, chapterAt(me.player, chapter).chapter)).toEqual([]);
  }
});
