/*
 * Hands out what the map's boxes hold and answers requests to look at progress. A box request
 * looks up the table row and the player's record, checks that the box is earned and still closed,
 * marks it, and only then works out the goods for `gain`. Opened chapter boxes are bits of one
 * number in the chapter's record; a stage's box is a 0 or 1 in its own record. The request for
 * several boxes uses the same two helpers as the single ones, so the same checks apply.
 */
import {
  ChapterBox,
  dueStarBoxes,
  isStarBoxEarned,
  lastStageOf,
  STAR_BOXES,
} from '../../../src/card-game/rules/chapters.ts';
import type { ChapterUpdate, StageRecord } from '../../../src/card-game/wire/chapters.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { type Amount, gain, goodsOf } from '../goods.ts';
import { answerNamed } from '../named.ts';
import { type Chapter, chapterAt, chapterRow, chapters, stageAt, stageRow, takeBox } from './progress.ts';

// The map's boxes. Each opens once, without a time limit. Stars and goods (`Stars`, `DropGroup`, `TreasureBox`,
// `KeyBox`) are in `content/card-game/tables/stages.ts`.

answerNamed('mainchapter.C2S_GetChapterList', (player, { type }) => ({
  chapters: [
    {
      type,
      chapter: Object.values(chapters.of(player))
        .filter((known) => known.type === type)
        .map(({ chapter }) => chapter),
    },
  ],
}));

// Only looks: a chapter without a record gives an empty list and stays without one.
answerNamed('mainchapter.C2S_GetChapter', (player, { type, chid }) => ({
  stages:
    Object.values(chapters.of(player)).find((known) => known.type === type && known.chapter.chid === chid)
      ?.stage ?? [],
}));

/** Marks a box as opened and returns its goods. Refuses the request if it isn't earned yet. */
function openBox(player: Player, row: Chapter, known: ChapterUpdate, box: ChapterBox): Amount[] {
  const { maxsid, star } = known.chapter;
  // The place is -1 for a box that isn't earned by stars; such a box needs the chapter's last
  // stage instead.
  const place = STAR_BOXES.indexOf(box);
  const isEarned = place >= 0 ? isStarBoxEarned(row, star, box) : maxsid >= lastStageOf(row);
  if (!isEarned) refuse(Code.NOT_YET);
  takeBox(known, box);
  const groups = { [ChapterBox.Treasure]: row.TreasureBox, [ChapterBox.Key]: row.KeyBox } as Record<
    number,
    number
  >;
  // `DropGroup` runs parallel to `STAR_BOXES`, so the second star box takes the second group.
  return goodsOf(player, place >= 0 ? row.DropGroup[place]! : (groups[box] ?? 0));
}

answerNamed('mainchapter.C2S_DrawChapterBox', (player, { type, chid, box }) => {
  const row = chapterRow(chid, type);
  const known = chapterAt(player, row);
  const awards = gain(player, openBox(player, row, known, box));
  // `openBox` has already set the new bit, so the client gets the updated number.
  return { reward: known.chapter.reward, awards };
});

function openStageBox(player: Player, record: StageRecord, group: number): Amount[] {
  if (record.reward) refuse(Code.TAKEN);
  record.reward = 1;
  return goodsOf(player, group);
}

answerNamed('mainchapter.C2S_DrawStageBox', (player, { type, sid }) => {
  const stage = stageRow(sid, type);
  const record = stageAt(player, stage) ?? refuse(Code.NOT_YET);
  return { awards: gain(player, openStageBox(player, record, stage.TreasureBox)) };
});

answerNamed('mainchapter.C2S_OneKeyDrawChapterReward', (player, { type, chid }) => {
  const row = chapterRow(chid, type);
  const known = chapterAt(player, row);
  const ofStars = dueStarBoxes(row, known.chapter).flatMap((box) => openBox(player, row, known, box));
  const ofStages = known.stage.flatMap((record) => {
    const { TreasureBox } = stageRow(record.sid, type);
    // Stages without a box, or with an opened one, are skipped here, because a refusal in
    // `openStageBox` would end the whole request.
    return TreasureBox && !record.reward ? openStageBox(player, record, TreasureBox) : [];
  });
  return { awards: gain(player, [...ofStars, ...ofStages]) };
});
