import { audioManager } from '../../core/audio/audio-manager.ts';
import { stopTweens, tween } from '../../engine/clock/tween.ts';
import type { Node } from '../../engine/node/node.ts';
import type { RewardCell } from './reward-cell.ts';

// Seconds
const RISE = 0.2;
const REST = 0.25;
const DROP = 0.15;
const SCALE = 1.9;
/** Distance of the star from the upper edge of the goods, on a tall phone. */
const HEIGHT = 474;
/** Opacity of the other goods meanwhile. */
const DIMMED = 158;
/** Opacity of the star's own place until it lands: only its glow shows faintly. */
const EMPTY = 80;
export const STAR_SOUND = 'sound_develop';

/** The place above the goods where the star shows. */
export interface StarStage {
  /** Below 1 on short phones. */
  readonly scale: number;
  light(isStarThere: boolean): void;
}

interface Options {
  content: Node;
  stage: StarStage;
  delay: number;
}

/** The best of the drawn goods rises above the others, and then drops into its cell. */
export class StarFlight {
  private state: 'waiting' | 'flying' | 'over' = 'waiting';

  /** `star` is a copy of the cell. */
  constructor(
    private readonly star: Node,
    private readonly cell: RewardCell,
    private readonly options: Options,
    private readonly onLanded: () => void,
  ) {
    cell.ItemUnit.node.opacity = 0;
    cell.node.opacity = EMPTY;
    star.setScale(0);
    options.content.addChild(star);
    tween(star)
      .delay(options.delay)
      .call(() => this.rise())
      .start();
  }

  private rise(): void {
    this.state = 'flying';
    const { star, cell } = this;
    const { content, stage } = this.options;
    const top = content.height / 2;
    const scale = SCALE * stage.scale;
    const { x, y } = cell.node.toWorld(0, 0);
    audioManager.playEffect(STAR_SOUND);
    stage.light(true);
    this.dimOthers(DIMMED);
    star.setPosition(0, top + 0.4 * HEIGHT * stage.scale);
    tween(star)
      .to(RISE, { y: top + HEIGHT * stage.scale, scaleX: scale, scaleY: scale }, 'backOut')
      .delay(REST)
      .to(DROP, { ...content.toLocal(x, y), scaleX: 1, scaleY: 1 }, 'quadIn')
      .call(() => this.land())
      .start();
  }

  /** Lands at once if it is in the air. Before, the other goods are still growing: a next tap would close them. */
  land(): void {
    if (this.state !== 'flying') return;
    this.state = 'over';
    stopTweens(this.star);
    this.star.destroy();
    this.options.stage.light(false);
    this.dimOthers(255);
    this.cell.node.opacity = this.cell.ItemUnit.node.opacity = 255;
    this.cell.flash.active = true;
    this.onLanded();
  }

  private dimOthers(opacity: number): void {
    const { node } = this.cell;
    for (const other of node.parent?.children ?? []) if (other !== node) other.opacity = opacity;
  }
}
