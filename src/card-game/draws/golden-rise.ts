import { stopTweens, type Tween, tween } from '../../engine/clock/tween.ts';
import { WHITE } from '../../engine/look/color.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { at, audioManager, GetCharacterQSpine, madeOf, Node, Skeleton } from '../toolbox/index.ts';
import { lightOf } from './drawn-card.ts';

/** Colour of the figure in front of the sun. */
const DARK = 0x0c0626;
/** Seconds in which the card gets up, and for which the player can guess who it is. */
const [RISING, GUESSING] = [0.36, 0.45];
/** Y and scale of the figure before and after it gets up, and y of the blanket that hides its feet. */
const LYING = -760;
const UP = -290;
const SCALE = 1.2;
const BLANKET = -430;

/** A golden card gets up behind its blanket, dark in front of the sun. Then it leans out of its card. */
export class GoldenRise extends madeOf({
  sunrise: Node,
  riser: Node,
  /** The card's picture, and the place of the figure that replaces it. */
  face: at('who/card/face', Node),
  place: at('who/card/figure', Node),
}) {
  private figure: Node | null = null;

  /** Loads the card's figure while its alarm clock rings. Other cards and cores have none. */
  prepare(id: number): void {
    const { sunrise, riser, place, face } = this.ui;
    this.figure = null;
    sunrise.active = false;
    for (const parent of [riser, place]) parent.destroyAllChildren();
    face.opacity = 255;
    if (lightOf(id) < 2 || !CharacterConfig.Get(id)) return;
    riser.active = false;
    const own = GetCharacterQSpine(id, riser, () => {
      // The player may have gone on
      if (own.isValid) this.figure = own;
    });
  }

  /** The blanket slides down, and the figure rises behind it. Null if the card has no figure, or it loads too long. */
  start(blanket: Node): Tween<Node> | null {
    const { figure } = this;
    if (!figure) return null;
    const { sunrise, riser } = this.ui;
    this.paint(DARK);
    audioManager.playEffect('LevelUP');
    sunrise.active = riser.active = true;
    sunrise.setPosition(0, -900);
    tween(sunrise).to(RISING, { y: 40 }, 'quadOut').start();
    riser.setPosition(0, LYING);
    riser.setScale(SCALE);
    tween(riser).to(RISING, { y: UP }, 'backOut').start();
    return tween(blanket).to(RISING, { y: BLANKET, angle: 0 }, 'quadOut').delay(GUESSING);
  }

  /** Puts the figure into the card, where it swings what it holds. */
  settle(): void {
    const { figure } = this;
    const { sunrise, riser, place, face } = this.ui;
    for (const node of [sunrise, riser]) stopTweens(node);
    sunrise.active = false;
    if (!figure) {
      // It would appear in a card that shows already
      riser.destroyAllChildren();
      return;
    }
    figure.setParent(place);
    this.paint(WHITE);
    face.opacity = 0;
    const skeleton = figure.getComponentInChildren(Skeleton);
    skeleton?.setAnimation(0, 'atk1');
    skeleton?.addAnimation(0, 'idle', true);
  }

  private paint(color: number): void {
    const skeleton = this.figure?.getComponentInChildren(Skeleton);
    if (skeleton) skeleton.color = color;
  }
}
