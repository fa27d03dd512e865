import type { Card } from '../../data/cards/card.ts';
import { bindParts, figureOf, Label, Node, put, Sprite, Thing, tween } from '../../toolbox/index.ts';

/** Seconds until a guest's label changes to his new level. */
const LEVEL_DELAY = 0.6;
/** Height from which a new guest drops into his bed. */
const DROP_HEIGHT = 120;

/** Scale of the label of a free bed. */
const FREE_BED_SCALE = 1.35;

/** A room of the house: with a bed, which may have a guest, or boarded up. */
export class Room extends Thing {
  private readonly parts = bindParts(this.node, {
    bed: Node,
    asleep: Node,
    sleeper: Node,
    who: Sprite,
    levels: Label,
    thrown: Node,
    plan: Node,
    nailed: Node,
  });
  private readonly bedside = this.parts.sleeper.y;
  /** Card id of the guest, 0 for none; undefined until the room is first shown. */
  private guest: number | undefined;

  /** Shows the room with a bed. `before` is the level that the house lent when the player last saw it. */
  LayBed(card: Card | undefined, before: number): void {
    const { bed, asleep, sleeper, who, levels, thrown, plan, nailed } = this.parts;
    plan.active = nailed.active = false;
    bed.active = true;
    asleep.active = card !== undefined;
    thrown.active = !card;
    this.ui.tag.node.setScale(FREE_BED_SCALE);
    const isNew = this.guest === 0 && card !== undefined;
    this.guest = card?.id ?? 0;
    if (!card) return;
    put(who, `masked/${figureOf(card.id)}`);
    const showLevel = (level: number) => {
      levels.text = `${card.originLevel}→${level}级`;
    };
    showLevel(before);
    if (isNew) {
      sleeper.y = this.bedside + DROP_HEIGHT;
      tween(sleeper).to(0.4, { y: this.bedside }, 'bounceOut').start();
    }
    if (before === card.level) return;
    tween(levels.node)
      .delay(LEVEL_DELAY)
      .call(() => {
        showLevel(card.level);
        this.Hop();
      })
      .start();
  }

  /** Shows the room without a bed: as a plan if it is the next one to buy, else nailed up. */
  LayBoards(isNext: boolean): void {
    const { bed, asleep, thrown, plan, nailed } = this.parts;
    bed.active = asleep.active = thrown.active = false;
    plan.active = isNext;
    nailed.active = !isNext;
    this.ui.tag.node.setScale(1.1);
  }
}
