import { ChapterConfig } from '../tables/stages.ts';
import {
  at,
  Button,
  cardView,
  Label,
  Node,
  onClick,
  Pictures,
  registerController,
  Sprite,
  tween,
  withView,
  word,
} from '../toolbox/index.ts';

/** Seconds until the summary appears, and until the player can close the view. */
const SUMMARY_DELAY = 1;
const READING_SECONDS = 3;
/** Opacity of the button until then. */
const WAITING_OPACITY = 110;

/**
 * The end of a chapter, with its summary and experience. How much: `DnaReward` in `content/card-game/tables/stages.ts`.
 */
export class BIZGetGeneTemplate extends withView({
  name: 'UIGetGeneTemplate',
  load: cardView('map/UIGetGeneTemplate'),
  layer: 2,
  pop: 'content',
  ui: {
    house: Sprite,
    rays: Node,
    chapterName: Label,
    summary: Label,
    gain: Node,
    exp: Label,
    mask: Button,
    btnQuit: at('content/btnQuit', Button),
  },
}) {
  override OnOpen(chapter: number, difficulty: number, onQuit: () => void): void {
    const { ui } = this;
    const { name, desc, DnaReward } = ChapterConfig.Get(chapter, difficulty)!;
    Pictures.GetChapterIcon(chapter, ui.house);
    ui.chapterName.text = `${word('the_stage', chapter)} ${name}`;
    ui.summary.text = '';
    ui.scheduleOnce(() => {
      ui.summary.text = desc;
    }, SUMMARY_DELAY);
    ui.gain.active = DnaReward > 0;
    ui.exp.text = word('chapter_exp', DnaReward);
    tween(ui.rays).by(60, { angle: -180 }).start();
    const quit = () => {
      this.Leave();
      onQuit();
    };
    ui.btnQuit.node.opacity = WAITING_OPACITY;
    ui.scheduleOnce(() => {
      ui.btnQuit.node.opacity = 255;
      for (const button of [ui.mask, ui.btnQuit]) onClick(button, quit);
    }, READING_SECONDS);
  }
}

registerController('BIZGetGeneTemplate', BIZGetGeneTemplate);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGetGeneTemplate: BIZGetGeneTemplate;
  }
}
