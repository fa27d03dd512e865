import { WHITE } from '../../engine/look/color.ts';
import { ChapterConfig } from '../tables/stages.ts';
import {
  at,
  audioManager,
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

/** Seconds for which the town still sleeps, and its colour until it wakes up. */
const ASLEEP = 0.6;
const NIGHT = 0x5c62a8;
/** Seconds until the summary appears, and until the player can close the view. */
const SUMMARY_DELAY = 1;
const READING_SECONDS = 3;
/** Opacity of the button until then. */
const WAITING_OPACITY = 110;

/**
 * The end of a chapter: its town wakes up. Below it are the chapter's summary and experience (`DnaReward` in
 * `content/card-game/tables/stages.ts`).
 */
export class BIZGetGeneTemplate extends withView({
  name: 'UIGetGeneTemplate',
  load: cardView('map/UIGetGeneTemplate'),
  layer: 2,
  pop: 'content',
  ui: {
    house: Sprite,
    rays: Node,
    zzz: Node,
    confetti: Node,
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
    ui.house.color = NIGHT;
    ui.rays.setScale(0);
    ui.scheduleOnce(() => this.wake(), ASLEEP);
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

  private wake(): void {
    const { house, rays, zzz, confetti } = this.ui;
    audioManager.playEffect('LevelUP');
    house.color = WHITE;
    tween(house.node)
      .to(0.08, { scaleX: 1.12, scaleY: 0.84 })
      .to(0.12, { scaleX: 0.92, scaleY: 1.14 }, 'quadOut')
      .to(0.2, { scaleX: 1, scaleY: 1 }, 'backOut')
      .start();
    tween(rays).to(0.3, { scaleX: 1, scaleY: 1 }, 'backOut').by(60, { angle: -180 }).start();
    tween(zzz).by(0.35, { x: 190, y: 130, angle: -40, opacity: -255 }, 'quadIn').start();
    confetti.active = true;
  }
}

registerController('BIZGetGeneTemplate', BIZGetGeneTemplate);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZGetGeneTemplate: BIZGetGeneTemplate;
  }
}
