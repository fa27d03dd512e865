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

/** Seconds before the player can close the view. */
const READING_SECONDS = 1.5;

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
    ui.summary.text = desc;
    ui.gain.active = DnaReward > 0;
    ui.exp.text = word('chapter_exp', DnaReward);
    tween(ui.rays).by(60, { angle: -180 }).start();
    let canQuit = false;
    ui.scheduleOnce(() => {
      canQuit = true;
    }, READING_SECONDS);
    for (const button of [ui.mask, ui.btnQuit])
      onClick(button, () => {
        if (!canQuit) return;
        this.Leave();
        onQuit();
      });
  }
}

registerController('BIZGetGeneTemplate', BIZGetGeneTemplate);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGetGeneTemplate: BIZGetGeneTemplate;
  }
}
