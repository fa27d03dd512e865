/*
 * Lets a card eat, either item by item during a hold or with one tap for whole levels. Both ways
 * book the items in the shared `APP.DATA.Meals` with `Eat` and then call `Send`; its `onEnd` leads
 * to `finish`, which celebrates and refreshes the host. Meanwhile the shown counts and the bar
 * combine the bag and the card with what `Meals` has counted. `Show` has to run first, because the
 * other methods use the card and host it sets.
 */
import type { Card } from '../../data/cards/card.ts';
import { foodHeld } from '../../data/cards/helper/growing.ts';
import { hasChoice } from '../../data/cards/step.ts';
import type { CardHost } from '../../panels/card-pages.ts';
import { type Food, itemsToFeed, worthOf } from '../../rules/feeding.ts';
import { experienceFor, levelCap } from '../../rules/levels.ts';
import {
  APP,
  at,
  audioManager,
  FastGet,
  ItemIDEnum,
  Label,
  madeOf,
  PriceButton,
  ProgressBar,
  RepeatTriggerItemUnit,
  ShowItemDetails,
  toast,
  word,
} from '../../toolbox/index.ts';

/** Widths of the buttons for one and for five levels: alone, and beside the button for a higher rarity. */
const WIDE = [300, 374];
/**
 * Same order as `WIDE`: the button for one level, then the one for several.
 */
const NARROW = [200, 290];

/** Feeds a card: one item after the other while the player holds it, or all that one or five levels need. */
export class Feeding extends madeOf({
  exp: ProgressBar,
  expText: at('now/exp/text', Label),
  food: [RepeatTriggerItemUnit],
  btnUp1: PriceButton,
  btnUp5: PriceButton,
}) {
  private card!: Card;
  private host!: CardHost;
  /** The card's level when the player began to hold an item; null while none is held. */
  private heldFrom: number | null = null;

  Show(card: Card, host: CardHost, canEat: boolean): void {
    // Also true at the first call. `heldFrom` is a level of the previous card, so keeping it would
    // make `celebrate` subtract levels of two different cards.
    if (card !== this.card) {
      this.heldFrom = null;
      this.sendEaten();
    }
    Object.assign(this, { card, host });
    // `onEnd` holds one callback, so the `Feeding` shown last gets the replies.
    APP.DATA.Meals.onEnd = (eater, hasGrown) => this.finish(eater, hasGrown);
    if (canEat) {
      this.showFood();
      this.showButtons();
    } else this.release();
    this.showBar();
  }

  /** The items left, less those eaten already. */
  private get food(): Food[] {
    return foodHeld().map((each) => ({ ...each, held: each.held - APP.DATA.Meals.countOf(each.id) }));
  }

  private get need(): number {
    return experienceFor(this.card.cfg.Rarity, this.card.level);
  }

  private get experience(): number {
    const { card } = this;
    const { Meals } = APP.DATA;
    // Starts from the card's own experience and adds what this card has eaten: 30 and two items
    // worth 50 make 130.
    return this.food.reduce((sum, { id, worth }) => sum + worth * Meals.countOf(id, card), card.exp);
  }

  private showBar(): void {
    const { ui, need, experience } = this;
    const isOver = !Number.isFinite(need);
    // The last item may overshoot the need. At 130 of 100 the bar stops at full, while the text
    // shows both numbers. A need that isn't finite means there is no next level.
    ui.exp.progress = isOver ? 1 : Math.min(1, experience / need);
    ui.expText.text = isOver ? word('MAX') : `${experience}/${need}`;
  }

  private showFood(): void {
    const { food } = this;
    for (const [i, cell] of this.ui.food.entries()) {
      const each = food[i];
      cell.node.active = each !== undefined;
      if (!each) continue;
      cell.SetIcon(each.id);
      // A count of 0 shows as no number, and the cell fades.
      cell.SetRBNum(each.held || '');
      cell.SetBNum(`${word('exp')}+${each.worth}`);
      cell.node.opacity = each.held ? 255 : 130;
      cell.Hold(
        () => this.eatOne(cell, each.id),
        () => this.sendEaten(),
        () => this.release(),
      );
    }
  }

  private showButtons(): void {
    const { ui, card } = this;
    // The second button stops at the level cap: at level 17 with a cap of 20 it offers 3 levels.
    // It hides when it would offer no more than the first.
    const most = Math.min(5, levelCap(card.cfg.Rarity, card.awakeLevel) - card.level);
    ui.btnUp5.node.active = most > 1;
    const widths = hasChoice(card) ? NARROW : WIDE;
    for (const [i, { node }] of [ui.btnUp1, ui.btnUp5].entries()) node.width = widths[i]!;
    for (const [button, levels] of [
      [ui.btnUp1, 1],
      [ui.btnUp5, most],
    ] as const) {
      const meal = new Map(this.itemsFor(levels).map(({ id, num }) => [id, num]));
      // Replaces each food's held count by the number in the meal, so the price is the worth of
      // the items that would be eaten. If that is 0, the button shows no price.
      const size = worthOf(this.food.map((each) => ({ ...each, held: meal.get(each.id) ?? 0 })));
      button.Show({
        text: `+${levels}级`,
        tone: levels > 1 ? 'gold' : 'green',
        ...(size && { price: { value: ItemIDEnum.UserExp, size } }),
        go: () => this.feedLevels(levels),
      });
    }
  }

  // --- Eating while an item is held

  private eatOne(cell: RepeatTriggerItemUnit, id: number): void {
    const { card } = this;
    const { ItemBag, Meals } = APP.DATA;
    const isLeft = () => ItemBag.GetCount(id) > Meals.countOf(id);
    // Runs for each item of a hold, but `??=` keeps the level from the first.
    this.heldFrom ??= card.level;
    if (card.level >= APP.Helper.SystemHelper.CardCurrentMaxLevel()) {
      toast(word('prompt_cardlv_max'));
      cell.PointerUp();
    } else if (!ItemBag.GetCount(id)) {
      ShowItemDetails(id);
      cell.PointerUp();
    } else {
      // Both conditions are tested again after eating, because this item may have been the last or
      // may have filled the level. With 90 of 100 and an item worth 50, one is eaten, the total is
      // 140 and the meal is sent. Further calls eat nothing until the card's level or experience
      // changes.
      if (isLeft() && this.experience < this.need) {
        Meals.Eat(card, id);
        this.showFood();
        this.showBar();
      }
      if (!isLeft() || this.experience >= this.need) this.sendEaten();
    }
  }

  /**
   * Ends the hold, so that a later growth cheers instead of showing a number of levels.
   */
  private release(): void {
    this.heldFrom = null;
    this.host.SetRecordLevel(0);
  }

  sendEaten(): void {
    APP.DATA.Meals.Send();
  }

  // --- Buttons for whole levels

  private itemsFor(levels: number): { id: number; num: number }[] {
    // `food` already excludes the items booked in `Meals`, so none is planned twice.
    const { cfg, level, exp } = this.card;
    return itemsToFeed({ rarity: cfg.Rarity, level, exp }, level + levels, this.food);
  }

  private feedLevels(levels: number): void {
    const { card } = this;
    const { Meals } = APP.DATA;
    // The plan starts from `card.exp`, which doesn't include a meal still under way; a second tap
    // would plan the same levels again.
    if (Meals.isEating(card)) return;
    const meal = this.itemsFor(levels);
    if (meal.length) {
      for (const { id, num } of meal) Meals.Eat(card, id, num);
      this.sendEaten();
      return;
    }
    toast(word('item_not_enough_to_levelup'));
    // Relies on `foodHeld` listing at least one food, even when none is held.
    FastGet(this.food[0]!.id);
  }

  // --- Replies

  private finish(eater: Card, hasGrown: boolean): void {
    // The reply may come after the view was destroyed.
    if (!this.node.isValid) return;
    const { card, host } = this;
    if (eater === card && hasGrown) this.celebrate(card);
    // Refreshes the shown card even if another one ate or nothing grew, so that counts and bar
    // match the data again.
    host.RefreshAll(card);
  }

  private celebrate(card: Card): void {
    audioManager.playEffect('LevelUP');
    // During a hold, shows the levels gained since it began: from 10 to 13 gives 3.
    if (this.heldFrom === null) this.host.Cheer(card);
    else this.host.SetRecordLevel(card.level - this.heldFrom);
  }
}
