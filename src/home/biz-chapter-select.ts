import { chestProgress, earnedChests } from '../data/index.ts';
import {
  APP,
  Button,
  GetChapterName,
  ImageChange,
  Label,
  Node,
  onClick,
  ProgressBar,
  type Row,
  registerController,
  resourceManager,
  rows,
  Sprite,
  TextChange,
  textOf,
  toast,
  withView,
} from '../ui/index.ts';
import { CHAPTER_PICTURES, type Chapter } from './chapter-picture.ts';

const CELL = {
  btnTip: Button,
  chapterShow: Sprite,
  lock: Node,
  title: Label,
  passInfo: TextChange,
  perfectClear: Node,
  hpLeft: Label,
  chapter_progress: ProgressBar,
  box_: [ImageChange],
  effect_: [Node],
} as const;

/** Percentages where the two visible parts of the bar begin and end; chests cover the gaps. */
const STOPS = [0, 32, 62, 91] as const;

const isReached = ({ id }: Chapter): boolean => id <= (APP.DATA.Stage.highestStage?.id ?? 0);

/**
 * Lists all chapters with their best results. A victory opens the next one. What the chests ask for: `CHEST_PERCENTS`
 * in `src/config/limits.ts`.
 */
export class BIZChapterSelect extends withView({
  name: 'UIChapterSelect',
  load: () => resourceManager.resPrefabHome.loadChapterSelect(),
  layer: 2,
  isFull: true,
  back: ['BottomBack/bg/CommonBack'],
  ui: { chapterList: rows(CELL) },
}) {
  /** Receives the index of the chosen chapter. */
  onClick: ((index: number) => void) | null = null;

  private chapters: readonly Chapter[] = [];
  /** Index of the chapter to scroll to. */
  private first: number | undefined;

  override OnOpen(chapters: readonly Chapter[] = [], index?: number): void {
    this.chapters = chapters;
    this.first = index;
  }

  override OnRefresh(): void {
    // The results of won chapters may have to be requested first.
    APP.DATA.Stage.GetProgressRewardAvailableStages(() => {
      const { chapterList, isOpen } = this.ui;
      if (!isOpen) return;
      chapterList.show(this.chapters, (row, chapter, place) => this.fill(row, chapter, place));
      if (this.first !== undefined) chapterList.list.scrollTo(this.first);
      this.first = undefined;
    });
  }

  private fill(row: Row<typeof CELL>, chapter: Chapter, index: number): void {
    onClick(row.node, () => this.pick(chapter, index));
    onClick(row.btnTip, () => APP.BIZ.Additive('BIZChapterInfo', chapter));
    resourceManager.putSprite$(CHAPTER_PICTURES + chapter.icon, row.chapterShow);
    row.chapterShow.isGrey = row.lock.active = !isReached(chapter);
    row.title.text = GetChapterName(chapter.id);
    const won = APP.DATA.Stage.StageClearData.get(chapter.id);
    const rate = won?.hpRate ?? 0;
    const isPerfect = rate === 100;
    row.hpLeft.node.active = won !== undefined;
    row.hpLeft.text = isPerfect ? textOf(10752) : textOf(10753, rate); // 完美通关 / 剩余血量{0}%
    row.hpLeft.hasOutline = isPerfect;
    row.passInfo.ChangeStatus(isPerfect ? 1 : 0);
    row.perfectClear.active = isPerfect;
    row.chapter_progress.progress = chestProgress(rate, STOPS);
    row.box_.forEach((box, place) => {
      const isTaken = won?.rd[place] === 1;
      box.ShowImage(isTaken ? 1 : 0);
      row.effect_[place]!.active = !isTaken && earnedChests(rate) > place;
    });
  }

  private pick(chapter: Chapter, index: number): void {
    if (isReached(chapter)) this.OnSelect(index);
    else toast(10751, 1); // 请先通过上一关卡
  }

  OnSelect(index: number): void {
    this.onClick?.(index);
    this.Leave();
  }
}

registerController('BIZChapterSelect', BIZChapterSelect);

declare module '../core/screens.ts' {
  interface Screens {
    BIZChapterSelect: BIZChapterSelect;
  }
}
