import {
  at,
  Button,
  type Goods,
  ImageChange,
  ItemUnit,
  madeOf,
  Node,
  onClick,
  tween,
} from '../../ui/index.ts';

/** Seconds until a turning card is seen edge-on, and its prize appears. */
const HALF_TURN = 0.12;

/** A card that lies face down until it is turned over. */
export class Card extends madeOf({
  button: at('', Button),
  face: Node,
  cover: at('face/card', ImageChange),
  item: ItemUnit,
}) {
  private layer = 0;
  private prize: Goods | undefined;

  set onTap(turnOver: () => void) {
    onClick(this.ui.button, turnOver);
  }

  /** Animates a card that is turned over or back. Changing to another layer isn't animated. */
  Show(layer: number, prize: Goods | undefined): void {
    const turns = layer === this.layer && !prize !== !this.prize;
    this.layer = layer;
    this.prize = prize;
    this.ui.button.interactable = !prize;
    if (!turns) {
      this.showSide();
      return;
    }
    tween(this.ui.face)
      .to(HALF_TURN, { scaleX: 0 })
      .call(() => this.showSide())
      .to(HALF_TURN, { scaleX: 1 })
      .start();
  }

  private showSide(): void {
    const { prize } = this;
    const { cover, item } = this.ui;
    cover.ShowImage(this.layer - 1);
    cover.node.active = !prize;
    item.node.active = prize !== undefined;
    if (prize) item.ShowGoods(prize[1], prize[2]);
  }
}
