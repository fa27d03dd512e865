import { lightOfQuality } from '../../config/quality-lights.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import type { DevelopType } from '../../core/enums/game.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { tween } from '../../engine/clock/tween.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { registerController } from '../controller/registry.ts';
import { inTime } from '../loading/in-time.ts';
import { loadSuccessMessage } from '../tips/success-message.ts';
import { GetQualityName } from '../toolbox/quality.ts';
import { withView } from '../view/screen.ts';
import { StarRow } from '../widgets/star-row.ts';
import { fillPlate, hop, land } from './hero-moves.ts';

/** Seconds for which the hero has the stage. */
const STAY = 1.3;

/** What has grown. */
export interface Triumph {
  name: string;
  quality: number;
  /** All its stars, if it has just got the last one. */
  stars?: number;
  /** Draws its figure on `place`, or its picture. */
  draw(place: Node, picture: Sprite): void;
}

/**
 * Gives the stage to what the player has waited for, such as a new costume. It closes by itself, or on a tap. Frequent
 * steps only have a success message.
 */
export class BIZTriumph extends withView({
  name: 'UITriumph',
  load: () => resourceManager.resPrefabCommon.loadUITriumph(),
  layer: 2,
  back: ['mask'],
  ui: {
    scene: Node,
    light: Skeleton,
    confetti: Skeleton,
    hero: Node,
    picture: Sprite,
    plate: Node,
    quality: Sprite,
    heroName: Label,
    stars: StarRow,
  },
}) {
  protected override layer(): number {
    return Math.max(2, APP.GUI.topPopUp);
  }

  override OnOpen({ name, quality, stars = 0, draw }: Triumph): void {
    const { ui } = this;
    audioManager.playEffect('rewardOpen');
    ui.light.color = lightOfQuality(quality);
    draw(ui.hero, ui.picture);
    hop(ui.hero);
    hop(ui.picture.node);
    fillPlate(ui, name, quality);
    land(ui.plate, 0.2);
    ui.stars.node.active = stars > 0;
    ui.stars.lit = stars;
    ui.stars.node.children.forEach((star, i) => land(star, 0.3 + 0.08 * i));
    ui.confetti.setAnimation(0, 'burst');
    tween(ui.node)
      .delay(STAY)
      .to(0.15, { opacity: 0 })
      .call(() => this.Leave())
      .start();
  }
}

registerController('BIZTriumph', BIZTriumph);

/** Loads the stage and its success message ahead, on screens that may need them. */
export const loadTriumph = (kind: DevelopType): Promise<void> =>
  inTime(() => Promise.all([resourceManager.resPrefabCommon.loadUITriumph(), loadSuccessMessage(kind)]));

/** Shows a rare step of growth with its success message: `showTriumph(DevelopType.ItemActive, { name, quality, draw })`. */
export function showTriumph(kind: DevelopType, triumph: Triumph): void {
  APP.Tips.DevelopFeedback(kind);
  APP.BIZ.Additive('BIZTriumph', triumph);
}

/** Qualities from orange on. */
const PRECIOUS = 5;

/** Shows that a quality was raised. The first step of a precious one has the stage. */
export function showQualityUp(kind: DevelopType, before: number, now: number, draw: Triumph['draw']): void {
  if (now > before && now >= PRECIOUS) showTriumph(kind, { name: GetQualityName(now), quality: now, draw });
  else APP.Tips.DevelopFeedback(kind);
}

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTriumph: BIZTriumph;
  }
}
