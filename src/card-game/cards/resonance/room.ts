import type { Card } from '../../data/cards/card.ts';
import { bindParts, figureOf, Label, Node, put, Sprite, Thing, tween } from '../../toolbox/index.ts';

/** Seconds until a sleeper notices that he has grown. */
const NOTICED = 0.6;
/** From how far above his bed somebody drops into it. */
const DROP = 120;

/** How much larger than other tags it says that a bed is free. */
const INVITING = 1.35;

/** A room of the house: with a bed in it, or what there is as long as it has none. */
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
  /** Who was in the bed; undefined before the first look. */
  private guest: number | undefined;

  /** `before` is the level up to which the house had lifted him when the player last looked. */
  LayBed(card: Card | undefined, before: number): void {
    const { bed, asleep, sleeper, who, levels, thrown, plan, nailed } = this.parts;
    plan.active = nailed.active = false;
    bed.active = true;
    asleep.active = card !== undefined;
    thrown.active = !card;
    this.ui.tag.node.setScale(INVITING);
    const isNew = this.guest === 0 && card !== undefined;
    this.guest = card?.id ?? 0;
    if (!card) return;
    put(who, `masked/${figureOf(card.id)}`);
    const tell = (level: number) => {
      levels.text = `${card.originLevel}→${level}级`;
    };
    tell(before);
    if (isNew) {
      sleeper.y = this.bedside + DROP;
      tween(sleeper).to(0.4, { y: this.bedside }, 'bounceOut').start();
    }
    if (before === card.level) return;
    tween(levels.node)
      .delay(NOTICED)
      .call(() => {
        tell(card.level);
        this.Hop();
      })
      .start();
  }

  /** Without a bed: the next one to be built, or one that has to wait. */
  LayBoards(isNext: boolean): void {
    const { bed, asleep, thrown, plan, nailed } = this.parts;
    bed.active = asleep.active = thrown.active = false;
    plan.active = isNext;
    nailed.active = !isNext;
    this.ui.tag.node.setScale(1.1);
  }
}
