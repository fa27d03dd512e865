/*
 * Lets a player fight shelter stages in order and collect one box per chapter. Progress is kept as
 * the highest stage won, from which the next open stage and the finished chapters are derived.
 * Victories are counted apart by stage, in a record that lasts a day.
 */
import { RewardGroup } from '../../../src/card-game/tables/enums/rewards.ts';
import { ShelterStageConfig } from '../../../src/card-game/tables/modes.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { playStage } from '../first-team.ts';
import { gain, goodsOf } from '../goods.ts';
import { answerNamed, pairsOf } from '../named.ts';

// The shelter. `ShelterChallengeTimes` victories a day in all stages together, until midnight. Only victories cost
// stamina (`CostCnt`). A chapter's box opens once. The numbers are in `content/card-game/tables/modes/refuge.ts`.

const shelterProgress = part('card shelter', () => ({ last: 0, boxes: [] as number[] }));
/** Today's victories by stage. */
const today = dailyPart<Record<number, number>>('card shelter today', () => ({}));

/**
 * Takes the first row above the last stage won, so rows must be in ascending order of ID. With
 * stages 1, 2 and 3, a `last` of 2 gives 3, and a `last` of 3 gives 0: nothing is left to unlock.
 */
const nextOf = (player: Player): number =>
  ShelterStageConfig.rows().find(({ ID }) => ID > shelterProgress.of(player).last)?.ID ?? 0;

const stateOf = (player: Player) => ({
  count: Object.values(today.of(player)).reduce((sum, times) => sum + times, 0),
  stageid: nextOf(player),
  todayfinishstageids: pairsOf(today.of(player)),
});

answerNamed('useract.C2S_ShelterInfo', (player) => ({
  ...stateOf(player),
  chapteraward: shelterProgress.of(player).boxes,
}));

answerNamed('useract.C2S_ShelterChallenge', (player, { stageid }) => {
  const stage = ShelterStageConfig.Get(stageid) ?? refuse(Code.NOT_FOUND);
  const next = nextOf(player);
  // A `next` of 0 means that all stages are won, so none is locked. Lower stages can be repeated.
  if (next && stageid > next) refuse(Code.NOT_YET);
  if (stateOf(player).count >= settingOf('ShelterChallengeTimes')) refuse(Code.USED_UP);
  const { report, awards, suc } = playStage(player, stage, () => goodsOf(player, stage.DropGroup));
  if (suc) {
    const roof = shelterProgress.of(player);
    // Repeating an earlier stage must not lower the progress.
    roof.last = Math.max(roof.last, stageid);
    today.of(player)[stageid] = (today.of(player)[stageid] ?? 0) + 1;
  }
  return { report, award: awards, ...stateOf(player) };
});

answerNamed('useract.C2S_ShelterGetChapterAward', (player, { chapterid }) => {
  const { last, boxes } = shelterProgress.of(player);
  const stages = ShelterStageConfig.rows().filter(({ ChapterID }) => ChapterID === chapterid);
  if (!stages.length) refuse(Code.NOT_FOUND);
  // Stages open one after another, so reaching the chapter's last ID means that the whole chapter
  // is won.
  if (last < stages.at(-1)!.ID) refuse(Code.NOT_YET);
  if (boxes.includes(chapterid)) refuse(Code.TAKEN);
  boxes.push(chapterid);
  return { chapteraward: boxes, award: gain(player, goodsOf(player, RewardGroup.Great)) };
});
