import {
  at,
  audioManager,
  Button,
  type Goods,
  ItemUnit,
  madeOf,
  Node,
  onClick,
  qualityOf,
  stopTweens,
  TimeUtil,
  tween,
} from '../../ui/index.ts';

/** Seconds until the player receives the prize of a card that he has turned over. */
const REST = 0.6;
const STAR_REST = 1;
/** Seconds until a card has turned. */
const TURN = 0.24;
const RISE = 0.2;
const SCALE = 2.05;
/** Prizes of this quality or better rise to the middle. */
const ORANGE = 5;

/** Lets the player see a prize on its card before the reward view covers it. */
export class PrizeReveal extends madeOf({
  button: at('', Button),
  star: Node,
  prize: Node,
  won: ItemUnit,
}) {
  private timer = 0;
  private onEnd: (() => void) | null = null;

  /** `onEnd` also runs if the player leaves the screen meanwhile. A tap brings it at once. */
  Show([, itemId, count]: Goods, card: Node, onEnd: () => void): void {
    this.end();
    this.onEnd = onEnd;
    const isStar = qualityOf(itemId) >= ORANGE;
    this.timer = TimeUtil.setTimeout(isStar ? STAR_REST : REST, () => this.end());
    const { button, star, won } = this.ui;
    this.node.active = true;
    star.active = false;
    onClick(button, () => this.end());
    if (!isStar) return;
    won.ShowGoods(itemId, count);
    tween(star)
      .delay(TURN)
      .call(() => this.rise(card))
      .start();
  }

  private rise(card: Node): void {
    const { star, prize } = this.ui;
    audioManager.playEffect('sound_develop');
    star.active = true;
    star.opacity = 0;
    tween(star).to(RISE, { opacity: 255 }).start();
    const { x, y } = card.toWorld(0, 0);
    const from = star.toLocal(x, y);
    prize.setPosition(from.x, from.y);
    prize.setScale(1);
    tween(prize).to(RISE, { x: 0, y: 0, scaleX: SCALE, scaleY: SCALE }, 'backOut').start();
  }

  private end(): void {
    const { onEnd } = this;
    if (!onEnd) return;
    this.onEnd = null;
    TimeUtil.cancelTimeout(this.timer);
    stopTweens(this.ui.star);
    this.node.active = false;
    onEnd();
  }
}
