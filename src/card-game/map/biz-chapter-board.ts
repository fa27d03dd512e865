/*
 * Shows the unlocked chapters of one difficulty in a pop-up and reports the chosen one to the
 * caller. `OnOpen` does the whole work: it filters the chapters, may add a closing row, fills the
 * rows from the player's records, and scrolls to the current chapter. A tap on a closed chapter
 * explains why; a tap on an open one leaves the board and calls `choose`.
 */
import { FINISHED } from '../data/map/chapter-records.ts';
import { chaptersOf } from '../rules/chapters.ts';
import { ChapterConfig, StageConfig } from '../tables/stages.ts';
import {
  APP,
  at,
  cardView,
  GetStagePieces,
  GoodsRow,
  Guest,
  ImageChange,
  Label,
  Node,
  onClick,
  Pictures,
  ProgressBar,
  put,
  registerController,
  rows,
  Sprite,
  toast,
  withPopUp,
  word,
} from '../toolbox/index.ts';
import { whyClosed } from './island.ts';

/** Lists all unlocked chapters of a difficulty, to jump to one. */
export class BIZChapterBoard extends withPopUp({
  name: 'UIChapterBoard',
  load: cardView('map/UIChapterBoard'),
  ui: {
    guest: Guest,
    chapters: rows({
      look: at('', ImageChange),
      house: Sprite,
      name: Label,
      slider: ProgressBar,
      stars: at('slider/text', Label),
      lock: Label,
      rewards: GoodsRow,
      clear: Node,
      dot: Node,
    }),
  },
}) {
  override OnOpen(difficulty: number, here: number, choose: (chapter: number) => void): void {
    const { Dungeons } = APP.DATA;
    const unlocked = chaptersOf(difficulty).filter(({ ID }) => Dungeons.ChapterIsUnlock(ID, difficulty));
    // After the last chapter follows a city that isn't built yet
    const isEnd = unlocked.length > 0 && !unlocked.at(-1)!.PostChapter.length;
    // A chapter row made on the spot, so that the end goes through the same drawing code as real
    // chapters. Its ID tells it apart there.
    const end = new ChapterConfig({ ID: FINISHED, name: word('the_finised_chapter') });
    this.ui.chapters.show(isEnd ? [...unlocked, end] : unlocked, (row, chapter) => {
      const { ID, name, Stages } = chapter;
      const isFinished = ID === FINISHED;
      // An unlocked chapter can still be closed. The reason is text, and its absence means that
      // the chapter can be chosen.
      const why = whyClosed(chapter);
      const stars = Dungeons.GetChapterAssessment(ID, difficulty);
      const all = Dungeons.GetTotalChapterStars(ID, difficulty);
      // The rewards shown are those of the furthest stage won, or of the first stage if none is.
      // With stages 1, 2 and 3, of which 1 and 2 are won, it is stage 2.
      const last = Stages.findLast((stage) => Dungeons.IsStageClear(stage, difficulty)) ?? Stages[0]!;
      if (isFinished) put(row.house, 'map/finished');
      else Pictures.GetChapterIcon(ID, row.house);
      // Image 1 marks the chapter where the player is, image 0 the others.
      row.look.ShowImage(Number(ID === here));
      row.name.text = isFinished ? name : `${ID}. ${name}`;
      row.slider.node.active = !why;
      row.slider.progress = stars / all;
      row.stars.text = `★ ${stars}/${all}`;
      row.lock.text = isFinished ? '' : (why ?? '');
      row.rewards.Show(GetStagePieces(StageConfig.Get(last, difficulty)?.DropGroup ?? 0));
      row.clear.active = Dungeons.ChapterIsClear(ID, difficulty);
      row.dot.active = Dungeons.IsREDOT(ID, difficulty);
      onClick(row.node, () => {
        if (why) {
          toast(why);
          return;
        }
        // Leaves before calling back, so that the caller's redraw starts after the board was told
        // to close. The callback gets no difficulty; the caller has to remember which one it asked
        // for.
        this.Leave();
        choose(ID);
      });
    });
    this.ui.guest.ShowBelow(this.ui.chapters, unlocked.length, this.Name);
    // Leaves two rows visible above the current chapter: index 5 scrolls to 3. Index 0 or 1, and
    // -1 for a chapter that isn't listed, end at the top.
    this.ui.chapters.list.scrollTo(Math.max(0, unlocked.findIndex(({ ID }) => ID === here) - 2));
  }
}

registerController('BIZChapterBoard', BIZChapterBoard);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZChapterBoard: BIZChapterBoard;
  }
}
