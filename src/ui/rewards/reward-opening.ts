import { tween } from '../../engine/clock/tween.ts';
import type { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';
import { screen } from '../../engine/platform/screen.ts';
import { isTreasure } from '../widgets/treasure-glow.ts';
import type { RevealParts } from './reveal-parts.ts';
import type { Reward } from './show-ui-rewards.ts';
import type { StarStage } from './star-flight.ts';

/** What plays before and above received goods. `RewardAnimation` places the goods themselves. */
export interface RewardOpening {
  /** Starts. `showBand` brings the band for the goods, `begin` the first of them. */
  play(showBand: () => void, begin: () => void): void;
  /** Uses a tap to go on to the next part. False if the tap is for the goods. */
  skip?(): boolean;
  /** The player has skipped the rest: shows the last state at once, and doesn't call `begin` any more. */
  finish?(): void;
  /** Goods that shine in their cells. */
  isPrecious?(reward: Reward): boolean;
  /** The first of them has a sound of its own. */
  hasTreasureSound?: boolean;
  /** A last reward that is precious shows here before it drops into its cell. */
  star?: StarStage;
}

/** The usual opening: a flash and confetti. */
export class Celebration implements RewardOpening {
  readonly hasTreasureSound = true;

  constructor(private readonly figure: Skeleton) {}

  play(showBand: () => void, begin: () => void): void {
    showBand();
    this.figure.onComplete = begin;
    this.figure.setAnimation(0, 'VFX_UI_Congratulation_Gain');
  }

  isPrecious({ id }: Reward): boolean {
    return isTreasure(id);
  }
}

/** Seconds after which the band is wide enough for its title. */
const TITLE_SECONDS = 0.1;
/** Distance of the band's upper edge from the screen's middle if there is a stage above it. */
const BAND_TOP = 112;
/** Height for which stages are drawn. */
const STAGE_HEIGHT = 700;

/** A stage above the goods, which are moved down for it. The title shows on the band. */
export class StageAbove {
  /** Below 1 on short phones. */
  readonly scale: number;
  isBandThere = false;
  private readonly heading: Node;

  constructor(
    { content, heading, shine }: RevealParts,
    stage: Node,
    private readonly bandArrives: () => void,
  ) {
    const top = screen.height / 2 - BAND_TOP;
    content.y = BAND_TOP - content.height / 2;
    this.scale = Math.min(1, top / STAGE_HEIGHT);
    stage.y = content.height / 2;
    stage.setScale(this.scale);
    shine.active = false;
    this.heading = heading;
    heading.active = false;
  }

  showBand(): void {
    if (this.isBandThere) return;
    this.isBandThere = true;
    this.bandArrives();
    const show = () => {
      this.heading.active = true;
    };
    tween(this.heading).delay(TITLE_SECONDS).call(show).start();
  }
}
