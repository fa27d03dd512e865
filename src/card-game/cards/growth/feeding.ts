import type { Card } from '../../data/cards/card.ts';
import { foodHeld } from '../../data/cards/helper/growing.ts';
import type { CardHost } from '../../panels/card-pages.ts';
import { type Food, itemsToFeed, worthOf } from '../../rules/feeding.ts';
import { experienceFor, levelCap } from '../../rules/levels.ts';
import {
  APP,
  askWithRetry,
  at,
  audioManager,
  C2S,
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
import { hasChoice } from './step.ts';

type Meal = Map<number, number>;

/** Widths of the buttons for one and for five levels: alone, and beside the button for a higher rarity. */
const WIDE = [300, 374];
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
  /** Items eaten but not sent yet, and items in the request under way: counts by item id. */
  private eaten: Meal = new Map();
  private sending: Meal = new Map();
  /** The card's level when the player began to hold an item; null while none is held. */
  private heldFrom: number | null = null;

  Show(card: Card, host: CardHost, canEat: boolean): void {
    if (card !== this.card) {
      this.eaten.clear();
      this.heldFrom = null;
    }
    Object.assign(this, { card, host });
    if (canEat) {
      this.showFood();
      this.showButtons();
    } else this.release();
    this.showBar();
  }

  // --- The items left, less those eaten already

  private get food(): Food[] {
    return foodHeld();
  }

  private usedOf(id: number): number {
    return (this.eaten.get(id) ?? 0) + (this.sending.get(id) ?? 0);
  }

  private get need(): number {
    return experienceFor(this.card.cfg.Rarity, this.card.level);
  }

  private get experience(): number {
    return this.food.reduce((sum, { id, worth }) => sum + worth * this.usedOf(id), this.card.exp);
  }

  private showBar(): void {
    const { ui, need, experience } = this;
    const isOver = !Number.isFinite(need);
    ui.exp.progress = isOver ? 1 : Math.min(1, experience / need);
    ui.expText.text = isOver ? word('MAX') : `${experience}/${need}`;
  }

  private showFood(): void {
    const { food } = this;
    for (const [i, cell] of this.ui.food.entries()) {
      const each = food[i];
      cell.node.active = each !== undefined;
      if (!each) continue;
      const left = each.held - this.usedOf(each.id);
      cell.SetIcon(each.id);
      cell.SetRBNum(left || '');
      cell.SetBNum(`${word('exp')}+${each.worth}`);
      cell.node.opacity = left ? 255 : 130;
      cell.Hold(
        () => this.eatOne(cell, each),
        () => this.sendEaten(),
        () => this.release(),
      );
    }
  }

  private showButtons(): void {
    const { ui, card } = this;
    const most = Math.min(5, levelCap(card.cfg.Rarity, card.awakeLevel) - card.level);
    ui.btnUp5.node.active = most > 1;
    const widths = hasChoice(card) ? NARROW : WIDE;
    for (const [i, { node }] of [ui.btnUp1, ui.btnUp5].entries()) node.width = widths[i]!;
    for (const [button, levels] of [
      [ui.btnUp1, 1],
      [ui.btnUp5, most],
    ] as const) {
      const meal = new Map(this.itemsFor(levels).map(({ id, num }) => [id, num]));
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

  private eatOne(cell: RepeatTriggerItemUnit, { id, held }: Food): void {
    const { card } = this;
    this.heldFrom ??= card.level;
    if (card.level >= APP.Helper.SystemHelper.CardCurrentMaxLevel()) {
      toast(word('prompt_cardlv_max'));
      cell.PointerUp();
    } else if (!held) {
      ShowItemDetails(id);
      cell.PointerUp();
    } else {
      if (held > this.usedOf(id) && this.experience < this.need) {
        this.eaten.set(id, (this.eaten.get(id) ?? 0) + 1);
        this.showFood();
        this.showBar();
      }
      if (held <= this.usedOf(id) || this.experience >= this.need) this.sendEaten();
    }
  }

  private release(): void {
    this.heldFrom = null;
    this.host.SetRecordLevel(0);
  }

  /** Sends what was eaten. One request at a time: items eaten meanwhile are sent by the next one. */
  sendEaten(): void {
    if (this.sending.size || !this.eaten.size) return;
    const meal = this.eaten;
    this.eaten = new Map();
    this.send(meal);
  }

  // --- Buttons for whole levels

  private itemsFor(levels: number): { id: number; num: number }[] {
    const { cfg, level, exp } = this.card;
    return itemsToFeed({ rarity: cfg.Rarity, level, exp }, level + levels, this.food);
  }

  private feedLevels(levels: number): void {
    if (this.sending.size) return;
    const meal = this.itemsFor(levels);
    if (meal.length) {
      this.send(new Map(meal.map(({ id, num }) => [id, num])));
      return;
    }
    toast(word('item_not_enough_to_levelup'));
    FastGet(this.food[0]!.id);
  }

  /** After a refusal, the items count as held again. */
  private send(meal: Meal): void {
    const { card, host } = this;
    const before = card.level;
    const items = [...meal].map(([id, num]) => ({ id, num }));
    this.sending = meal;
    askWithRetry(C2S('cultivate.KnightLevelUp'), { baseid: card.id, items }, undefined, () => {
      this.sending = new Map();
      if (!this.node.isValid || this.card !== card) return;
      if (card.level > before) this.celebrate(card);
      host.RefreshAll(card);
    });
  }

  private celebrate(card: Card): void {
    audioManager.playEffect('LevelUP');
    if (this.heldFrom === null) this.host.Cheer();
    else this.host.SetRecordLevel(card.level - this.heldFrom);
  }
}
