import { audioManager } from '../../core/audio/audio-manager.ts';
import { assetLoader } from '../../core/resources/asset-loader.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { stopTweens, tween } from '../../engine/clock/tween.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { screen } from '../../engine/platform/screen.ts';
import { Label } from '../../engine/text/label.ts';
import { inTime } from '../loading/in-time.ts';
import { GetPartnerOrCoreSpine } from '../toolbox/figures.ts';
import { GetItemName } from '../toolbox/names.ts';
import { qualityOf } from '../toolbox/quality.ts';
import { View, type ViewOf } from '../view/view.ts';
import { fillPlate, hop, land } from './hero-moves.ts';

const parts = {
  theatre: Node,
  hero: Node,
  left: Node,
  right: Node,
  heading: Node,
  plate: Node,
  quality: Sprite,
  heroName: Label,
  confetti: Skeleton,
};
const view = new View({
  name: 'PartnerStage',
  load: () => resourceManager.resBases.loadPartnerEntrance(),
  layer: 2,
  ui: parts,
});

/**
 * Loads the entrance and the partners' figures ahead, or waits for them for a moment: without them, a draw shows its
 * results at once.
 */
export const loadPartnerEntrance = (): Promise<void> =>
  inTime(() =>
    Promise.all([resourceManager.resBases.loadPartnerEntrance(), assetLoader.loadResDir('Pet', 'prefab')]),
  );

/** Seconds for which each partner has the stage. */
const STAY = 1.2;
/** Scale of the closed curtain. */
const CLOSED = 1.7;
const HERO_SCALE = 1.36;
/** Screen height for which the stage is drawn. */
const HEIGHT = 1624;

/** New partners hop onto a stage, one after the other. */
export class PartnerEntrance {
  private readonly ui: ViewOf<typeof parts>;
  private shown = 0;

  /**
   * Its view must be loaded. It fills `parent`, and calls `onEnd` after the last partner or after `end`. The curtain
   * opens after `delay` seconds.
   */
  constructor(
    parent: Node,
    private readonly partners: readonly number[],
    private readonly onEnd: () => void,
    private delay = 0,
  ) {
    this.ui = view.open(parent) as ViewOf<typeof parts>;
    this.ui.theatre.setScale(Math.max(1, screen.height / HEIGHT, screen.width / screen.designWidth));
    this.next();
  }

  private next(): void {
    const partner = this.partners[this.shown++];
    if (partner === undefined) {
      this.end();
      return;
    }
    const { theatre, hero, left, right, heading, plate, confetti } = this.ui;
    const { delay } = this;
    this.delay = 0;
    for (const [side, scale] of [
      [left, 1],
      [right, -1],
    ] as const) {
      side.scaleX = scale * CLOSED;
      tween(side).delay(delay).to(0.25, { scaleX: scale }, 'sineOut').start();
    }
    hero.destroyAllChildren();
    GetPartnerOrCoreSpine(partner, hero);
    hop(hero, { delay: delay + 0.1, scale: HERO_SCALE });
    fillPlate(this.ui, GetItemName(partner), qualityOf(partner));
    land(heading, delay + 0.1);
    land(plate, delay + 0.2);
    stopTweens(theatre);
    tween(theatre)
      .delay(delay)
      .call(() => {
        audioManager.playEffect('sound_fightsuccess');
        confetti.setAnimation(0, 'burst');
      })
      .delay(STAY)
      .call(() => this.next())
      .start();
  }

  end(): void {
    if (!this.ui.isOpen) return;
    stopTweens(this.ui.theatre);
    this.ui.Close();
    this.onEnd();
  }
}
