import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';
import { PlaySoundManager } from '../core/play-sound-manager.ts';

/** Of what has been lost, so much is still to be seen in the next battle frame. */
const FADING = 0.93;
/** Below this share of its blood the wall is in danger: its heart beats, and the lower edge glows with it. */
const DANGER = 0.3;
/** Battle frames of a beat, and how much it swells. */
const BEAT = 30;
const SWELLING = 0.3;
/** Battle frames between two of its sounds: every other beat is enough. */
const SOUND = 2 * BEAT;

const PARTS = {
  bloodValue: Label,
  bloodProgress: ProgressBar,
  bloodIcon: Node,
  bloodLost: Node,
  danger: Node,
};

/** The wall's blood as the player sees it: how much there is, and for a moment how much a blow has taken. */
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

  /** `shield`: blood that is lost before the wall's own. */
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
    const beat = isInDanger ? Math.abs(Math.sin((Math.PI * MyTS.frame) / BEAT)) : 0;
    bloodIcon.setScale(1 + SWELLING * beat);
    danger.opacity = 255 * beat;
    if (isInDanger) this.sounds.play('wallDanger', { sound: 'wallDanger' }, SOUND);
  }
}
