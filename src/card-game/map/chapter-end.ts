/*
 * Chains the steps at the end of a chapter by callbacks: the summary on normal difficulty, one
 * request for all boxes, the box view, then the rewards. `done` runs early if there is nothing to
 * collect. If the map has closed before the answer comes, the awards are shown at once and `done`
 * isn't called.
 */
import type { BIZBase } from '../../ui/controller/biz-base.ts';
import { NORMAL, STAR_BOXES } from '../rules/chapters.ts';
import type { ChapterConfig } from '../tables/stages.ts';
import { APP, askWithRetry, C2S, showAwards } from '../toolbox/index.ts';

/** The end of a finished chapter: shows its summary, then opens all boxes that are due. */
export function AutoGetAllAwards(map: BIZBase, chapter: ChapterConfig, done: () => void): void {
  const { ID, Difficulty, Stars, Stages } = chapter;
  const { Dungeons } = APP.DATA;
  if (Dungeons.MagicAwardsFlag) {
    done();
    return;
  }
  const collect = () => {
    // `Stars` runs parallel to `STAR_BOXES`: the box at index 1 has its goal in `Stars[1]`.
    const stars = Dungeons.dueBoxes(ID, Difficulty).map((due) => {
      const box = STAR_BOXES.indexOf(due);
      return { box, goal: Stars[box]! };
    });
    // Positions count from 1: boxes at the second and fifth stage give [2, 5].
    const stages = Stages.flatMap((stage, i) =>
      Dungeons.IsHaveStageBox(ID, stage, Difficulty) ? [i + 1] : [],
    );
    if (!Dungeons.IsHaveStarBox(ID, Difficulty) && !stages.length) {
      done();
      return;
    }
    askWithRetry(C2S('mainchapter.OneKeyDrawChapterReward'), { type: Difficulty, chid: ID }, ({ awards }) => {
      if (!map.IsActive) {
        showAwards(awards);
        return;
      }
      if (!awards.length) {
        done();
        return;
      }
      const show = () => {
        const rewards = awards.map(({ value, size }) => ({ id: value, num: size }));
        APP.BIZ.Additive('BIZGetItemNew', rewards, done);
      };
      map.Additive('BIZBoxTip', stars, stages, show);
    });
  };
  if (Difficulty === NORMAL) map.Additive('BIZGetGeneTemplate', ID, Difficulty, collect);
  else collect();
}
