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
/** Least distance of the middle of the name's plate from the screen's lower edge, on the scale of the stage. */
const ROOM_FOR_PLATE = 86;

/** New partners hop onto a stage, one after the other. */
export class PartnerEntrance {
  private readonly ui: ViewOf<typeof parts>;
  private shown = 0;

  /**
   * Its view must be loaded. It fills `parent`, and calls `onEnd` after the last partner or when the player skips them.
   * The curtain opens after `delay` seconds.
   */
  constructor(
    parent: Node,
    private readonly partners: readonly number[],
    private readonly onEnd: () => void,
    delay = 0,
  ) {
    this.ui = view.open(parent) as ViewOf<typeof parts>;
    const { theatre, plate } = this.ui;
    theatre.setScale(Math.max(1, screen.height / HEIGHT, screen.width / screen.designWidth));
    plate.y = Math.max(plate.y, ROOM_FOR_PLATE - screen.height / 2 / theatre.scaleY);
    if (delay === 0) this.next();
    else this.wait(delay);
  }

  private wait(seconds: number): void {
    const { theatre, heading, plate } = this.ui;
    this.closeCurtain();
    for (const node of [heading, plate]) node.setScale(0);
    tween(theatre)
      .delay(seconds)
      .call(() => this.next())
      .start();
  }

  private closeCurtain(): void {
    const { left, right } = this.ui;
    left.scaleX = CLOSED;
    right.scaleX = -CLOSED;
  }

  private next(): void {
    const partner = this.partners[this.shown++];
    if (partner === undefined) {
      this.end();
      return;
    }
    const { theatre, hero, left, right, heading, plate, confetti } = this.ui;
    audioManager.playEffect('sound_fightsuccess');
    this.closeCurtain();
    tween(left).to(0.25, { scaleX: 1 }, 'sineOut').start();
    tween(right).to(0.25, { scaleX: -1 }, 'sineOut').start();
    hero.destroyAllChildren();
    GetPartnerOrCoreSpine(partner, hero);
    hop(hero, { delay: 0.1, scale: HERO_SCALE });
    fillPlate(this.ui, GetItemName(partner), qualityOf(partner));
    land(heading, 0.1);
    land(plate, 0.2);
    confetti.setAnimation(0, 'burst');
    stopTweens(theatre);
    tween(theatre)
      .delay(STAY)
      .call(() => this.next())
      .start();
  }

  /** A tap opens the curtain, and the next one ends the entrance. */
  skip(): void {
    if (this.shown === 0) this.next();
    else this.end();
  }

  private end(): void {
    if (!this.ui.isOpen) return;
    stopTweens(this.ui.theatre);
    this.ui.Close();
    this.onEnd();
  }
}
