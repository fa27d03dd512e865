import { C2S_StageBoxAward } from '../codec/index.ts';
import { chestProgress } from '../data/index.ts';
import {
  APP,
  ask,
  EventManager,
  EventType,
  Label,
  madeOf,
  Node,
  ProgressBar,
  showAwards,
  textOf,
} from '../ui/index.ts';
import type { AwardPreview } from './award-preview.ts';
import { BoxRewardUnit } from './box-reward-unit.ts';
import type { Chapter } from './chapter-picture.ts';

/** Percentages where the two visible parts of the bar begin and end; chests cover the gaps. */
const STOPS = [0, 34, 58, 92] as const;

/**
 * How much of the wall was left in a chapter's best victory, and the three chests for it. What each chest needs:
 * `src/config/limits.ts`.
 */
export class PassInfo extends madeOf({
  hpLeft: Label,
  /** Shown before the first victory. */
  goal: Node,
  chapter_progress: ProgressBar,
  box_: [BoxRewardUnit],
}) {
  private chapter: Chapter | null = null;

  init(preview: AwardPreview): void {
    this.ui.box_.forEach((box, place) => {
      box.bind(
        () => this.takeChests(),
        (x) => {
          if (this.chapter) preview.Show(this.chapter.boxAward[place]!, x);
        },
      );
    });
  }

  /** Shows what is known so far, before the reply. */
  show(chapter: Chapter): void {
    if (!this.node.isValid) return;
    this.chapter = chapter;
    const { hpLeft, goal, chapter_progress, box_ } = this.ui;
    const { Dic, StageClearData } = APP.DATA.Stage;
    const [won, detail] = [StageClearData.get(chapter.id), Dic.get(chapter.id)];
    const rate = won?.hpRate ?? detail?.bestPassHpRate ?? null;
    const chests = won?.rd ?? detail?.awardBoxes;
    hpLeft.node.active = rate !== null;
    goal.active = rate === null;
    hpLeft.text = textOf(10753, rate ?? 0); // 剩余血量{0}%
    chapter_progress.progress = rate === null ? 0 : chestProgress(rate, STOPS);
    box_.forEach((box, place) => {
      box.RefreshState(rate, place, chests?.[place] === 1);
    });
  }

  /** Claims all ready chests: the server gives them together. */
  private takeChests(): void {
    ask(C2S_StageBoxAward, { stage_id: this.chapter!.id }, (reply) => {
      const { stage_id = 0, idx = [], awards } = reply;
      APP.DATA.Stage.SetGetProgressAward(stage_id, idx);
      showAwards(awards);
      EventManager.TriggerListener(EventType.CheckProgressRewardAvailable);
      // By now the player may have selected another chapter.
      if (this.chapter?.id === stage_id) this.show(this.chapter);
    });
  }
}
