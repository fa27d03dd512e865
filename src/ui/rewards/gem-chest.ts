import { lightOfQuality } from '../../config/quality-lights.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { stopTweens, tween } from '../../engine/clock/tween.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { inTime } from '../loading/in-time.ts';
import { qualityOf } from '../toolbox/quality.ts';
import { View, type ViewOf } from '../view/view.ts';
import type { RevealParts } from './reveal-parts.ts';
import { type RewardOpening, StageAbove } from './reward-opening.ts';
import type { Reward } from './show-ui-rewards.ts';
import type { StarStage } from './star-flight.ts';

const parts = { light: Skeleton, beam: Sprite, sparks: Node, chest: Skeleton };
const view = new View({
  name: 'GemChest',
  load: () => resourceManager.resPrefabShop.loadGemChest(),
  layer: 2,
  ui: parts,
});

/** Loads the chest ahead, or waits for it for a moment: without it, drawn gems show like other goods. */
export const loadGemChest = (): Promise<void> => inTime(() => resourceManager.resPrefabShop.loadGemChest());

/** Gems of this quality or better shine. */
const ORANGE = 5;
/** The closed chest stands nearer to the player. */
const NEAR = 1.2;
// Seconds until the band arrives, and until the chest is open
const BAND = 0.4;
const OPEN = 0.6;
/** The light around the chest after it has opened, and around the star. */
const CALM = { y: 185, opacity: 120, scaleX: 1, scaleY: 1 };
const BRIGHT = { y: 474, opacity: 255, scaleX: 1.3, scaleY: 1.3 };

/** Drawn gems come out of a chest. The light in its gap has the colour of the best one. */
export class GemChest implements RewardOpening {
  star: StarStage | undefined;
  private readonly stage: ViewOf<typeof parts>;
  private above!: StageAbove;

  /** Its view must be loaded. */
  constructor(
    private readonly ui: RevealParts,
    rewards: readonly Reward[],
    paint: 'blue' | 'purple',
  ) {
    this.stage = view.open(ui.content) as ViewOf<typeof parts>;
    this.stage.node.siblingIndex = 0;
    const best = Math.max(1, ...rewards.map(({ id }) => qualityOf(id)));
    const { light, beam, chest } = this.stage;
    light.color = beam.color = lightOfQuality(best);
    chest.skin = paint + best;
  }

  play(showBand: () => void, begin: () => void): void {
    const { node, chest } = this.stage;
    this.above = new StageAbove(this.ui, node, showBand);
    this.star = { scale: this.above.scale, light: (isStarThere) => this.light(isStarThere) };
    chest.node.setScale(NEAR);
    chest.setAnimation(0, 'open');
    tween(node)
      .delay(BAND)
      .call(() => this.bringBand())
      .delay(OPEN - BAND)
      .call(begin)
      .start();
  }

  private bringBand(): void {
    const { chest, light } = this.stage;
    this.above.showBand();
    tween(chest.node).to(0.2, { scaleX: 1, scaleY: 1 }).start();
    tween(light.node).to(0.4, { opacity: CALM.opacity }).start();
  }

  finish(): void {
    stopTweens(this.stage.node);
    if (!this.above.isBandThere) this.bringBand();
    this.stage.chest.setAnimation(0, 'open').time = OPEN;
  }

  isPrecious({ id }: Reward): boolean {
    return qualityOf(id) >= ORANGE;
  }

  private light(isStarThere: boolean): void {
    const { light, beam, sparks } = this.stage;
    const look = isStarThere ? BRIGHT : CALM;
    tween(light.node).to(0.2, look).start();
    tween(sparks).to(0.2, { y: look.y }).start();
    tween(beam.node)
      .to(0.2, { opacity: isStarThere ? 200 : 0 })
      .start();
  }
}
