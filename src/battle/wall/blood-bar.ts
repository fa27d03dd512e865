import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';
import { PlaySoundManager } from '../core/play-sound-manager.ts';

/** Share of the lost blood that is still shown in the next battle frame. */
const FADING = 0.93;
/** The wall is in danger below this share of its blood: its heart beats, and the lower edge of the screen glows. */
const DANGER = 0.3;
/** Battle frames of a heartbeat, and how much the heart grows. */
const BEAT_FRAMES = 30;
const BEAT_GROWTH = 0.3;
/** Battle frames between two sounds of the heart: one for every other beat. */
const SOUND_INTERVAL = 2 * BEAT_FRAMES;

const PARTS = {
  bloodValue: Label,
  bloodProgress: ProgressBar,
  bloodIcon: Node,
  bloodLost: Node,
  danger: Node,
};

/** The wall's blood bar. For a moment it also shows the blood that a hit has taken. */
export class BloodBar {
  private readonly ui: Bound<typeof PARTS>;
  private readonly length: number;
  private share = 1;
  private lost = 0;
  private readonly sounds = new PlaySoundManager();

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.length = this.ui.bloodProgress.totalLength;
    this.ui.bloodLost.active = false;
  }

  /** `shield`: what is left of the wall's shield, shown in parentheses. */
  show(shield: number): void {
    const share = Math.max(0, MyTS.leftBlood / MyTS.wallBlood);
    this.lost = Math.max(0, this.lost + this.share - share);
    this.share = share;
    this.ui.bloodProgress.progress = share;
    const more = shield > 0 ? `(${Math.ceil(shield)})` : '';
    this.ui.bloodValue.text = `${Math.ceil(MyTS.leftBlood)}${more}`;
  }

  hide(): void {
    const { bloodValue, bloodProgress, bloodIcon } = this.ui;
    for (const node of [bloodValue.node, bloodProgress.node, bloodIcon]) node.active = false;
  }

  run(): void {
    const { bloodLost, bloodIcon, danger } = this.ui;
    this.lost *= FADING;
    const width = this.lost * this.length;
    bloodLost.active = width >= 1;
    if (bloodLost.active) {
      bloodLost.width = width;
      bloodLost.x = (this.share - 0.5) * this.length;
    }
    const isInDanger = this.share < DANGER && !MyTS.isBattleOver;
    const beat = isInDanger ? Math.abs(Math.sin((Math.PI * MyTS.frame) / BEAT_FRAMES)) : 0;
    bloodIcon.setScale(1 + BEAT_GROWTH * beat);
    danger.opacity = 255 * beat;
    if (isInDanger) this.sounds.play('wallDanger', { sound: 'wallDanger' }, SOUND_INTERVAL);
  }
}
