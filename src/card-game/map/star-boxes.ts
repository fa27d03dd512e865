/*
 * Shows a chapter's stars on a bar and stands the reward boxes along it. `StarBoxes` reads the
 * totals, the due boxes and a bit mask of the taken ones from `Dungeons`, then hands each box its
 * goal, state, position and click action. `StarBox` merely displays these. A click claims a due
 * box; on another box it previews the goods.
 */
import { type ChapterBox, STAR_BOXES } from '../rules/chapters.ts';
import type { ChapterConfig } from '../tables/stages.ts';
import {
  APP,
  at,
  Button,
  ImageChange,
  Label,
  madeOf,
  Node,
  onClick,
  ProgressBar,
  word,
} from '../toolbox/index.ts';

class StarBox extends madeOf({
  button: at('', Button),
  light: Node,
  chest: ImageChange,
  goal: at('goal/text', Label),
  dot: Node,
}) {
  Show(
    goal: number,
    { isDue, isTaken, x, open }: { isDue: boolean; isTaken: boolean; x: number; open(): void },
  ): void {
    const { ui, node } = this;
    node.x = x;
    ui.light.active = ui.dot.active = isDue;
    ui.chest.ShowImage(Number(isTaken));
    ui.goal.text = `★${goal}`;
    onClick(ui.button, open);
  }
}

/** Width and position of the bar along which the boxes stand. */
const BAR = { width: 520, x: 46 };

/**
 * The stars won in a chapter, and the boxes that they open. Stars for each box: `Stars` in
 * `content/card-game/tables/stages.ts`.
 */
export class StarBoxes extends madeOf({
  starCount: Label,
  progress_bg: ProgressBar,
  box: [StarBox],
}) {
  Show({ ID, Difficulty, Stars, DropGroup }: ChapterConfig): void {
    const { ui } = this;
    const { Dungeons } = APP.DATA;
    const stars = Dungeons.GetChapterAssessment(ID, Difficulty);
    const all = Dungeons.GetTotalChapterStars(ID, Difficulty);
    const due = Dungeons.dueBoxes(ID, Difficulty);
    const taken = Dungeons.GetChapter(ID, Difficulty)?.reward ?? 0;
    ui.starCount.text = `${stars}/${all}`;
    ui.progress_bg.progress = stars / all;
    for (const [i, box] of ui.box.entries()) {
      const goal = Stars[i];
      // A chapter with fewer goals than the screen has boxes hides the surplus ones, and the loop
      // skips them.
      box.node.active = goal !== undefined;
      if (goal === undefined) continue;
      const bit: ChapterBox = STAR_BOXES[i]!;
      // `taken` is a bit mask: if it is 5, the boxes with bits 1 and 4 are taken and the one with
      // bit 2 is not.
      const isTaken = (taken & bit) !== 0;
      const isDue = due.includes(bit);
      // `BAR.x` is the middle of the bar: half of the stars gives 46 + 0 - 26 = 20, all of them 46
      // + 260 - 26 = 280.
      const x = BAR.x + BAR.width * (goal / all - 0.5) - 26;
      const open = () =>
        isDue ? Dungeons.GetDungeonBox(ID, Difficulty, bit) : this.preview(DropGroup[i]!, isTaken);
      box.Show(goal, { isDue, isTaken, x, open });
    }
  }

  private preview(group: number, isTaken: boolean): void {
    APP.BIZ.Additive('BIZGetItem', group)?.SetTitle(word(isTaken ? 'reward_is_gained' : 'awards_preview'));
  }
}
