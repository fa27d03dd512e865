/*
 * Raises a card's level with food and its stars with materials, and shows the gains of the step
 * that comes next. A refresh puts the card into one of four states: lent by resonance, ready to
 * wake, able to eat, or full. Held food is first counted on this side, bite by bite, and then sent
 * as one meal; the level buttons send a ready-made meal through the same `feed`. Two maps keep
 * track of this, one for bites not yet sent and one for the meal under way, and a second meal
 * waits until the first is answered. Waking has a request of its own, which also takes the cards
 * chosen as material.
 */
import type { Card } from '../../data/cards/card.ts';
import { canAwake, canLevelUp } from '../../data/cards/news.ts';
import { registerCardTab, withCardPage } from '../../panels/card-pages.ts';
import { costsOf } from '../../rules/costs.ts';
import { type Food, mealFor, worthOf } from '../../rules/feeding.ts';
import { experienceFor, levelCap } from '../../rules/levels.ts';
import {
  CharacterAwakeCostConfig,
  CharacterAwakeDataConfig,
  CharactorLevelDataConfig,
} from '../../tables/cards.ts';
import {
  APP,
  AttrUnit,
  ask,
  askOnce,
  at,
  audioManager,
  Button,
  C2S,
  cardView,
  FastGet,
  FunctionType,
  GetCostItemNum,
  type Goods,
  ItemIDEnum,
  Label,
  Node,
  onClick,
  PriceButton,
  ProgressBar,
  RepeatTriggerItemUnit,
  registerController,
  ShowItemDetails,
  toast,
  word,
} from '../../toolbox/index.ts';

/**
 * The two lists are parallel: the value at an index belongs to the type at the same index.
 */
type Row = { PropTypes: readonly number[]; PropValues: readonly number[] };
/**
 * A missing row or place counts as 0, so level and star values can be added without further
 * checks.
 */
const valueAt = (row: Row | null | undefined, place: number): number => row?.PropValues[place] ?? 0;

/** Feeds a card, and wakes it up when it is full. */
export class BIZTapUpLv extends withCardPage({
  name: 'TapUpLv',
  load: cardView('cards/TapUpLv'),
  ui: {
    level: Label,
    nextLevel: Label,
    exp: ProgressBar,
    expText: at('now/exp/text', Label),
    attr: [AttrUnit],
    hint: Label,
    well: Node,
    foodRow: at('well/food', Node),
    food: [RepeatTriggerItemUnit],
    costRow: at('well/cost', Node),
    cost: [RepeatTriggerItemUnit],
    full: Node,
    fullText: Label,
    levelUp: Node,
    btnUp1: PriceButton,
    btnUp5: PriceButton,
    awake: Node,
    btnAwake: PriceButton,
    btnLent: Button,
  },
}) {
  /** What has been eaten and not been told yet, and what the server is being told: by items. */
  private eaten = new Map<number, number>();
  /**
   * Doubles as the lock for requests: while it has entries, neither `stop` nor `eat` sends another
   * meal. `feed` empties it when it is done.
   */
  private asked = new Map<number, number>();
  /** The level that the card had when the player began to hold a piece of food. */
  private heldFrom: number | null = null;
  /** Other cards that the player gives up for this one. */
  private chosen: { card: { id: number; num: number }[]; total: number } = { card: [], total: 0 };

  override OnPassive(): void {
    // Sends off the bites still pending before the page goes to the background.
    this.stop();
    this.heldFrom = null;
    super.OnPassive();
  }

  override FillData(card: Card): void {
    // The meal under way is left out on purpose of this reset: it still blocks new requests, and
    // its own callback clears it. Bites, the held level and chosen cards belong to the previous
    // card.
    if (card !== this.card)
      Object.assign(this, { eaten: new Map(), heldFrom: null, chosen: { card: [], total: 0 } });
    super.FillData(card);
  }

  override OnRefresh(): void {
    const { ui, card } = this;
    const { Rarity, LevelQ, AwakeQ } = card.cfg;
    const row = CharacterAwakeCostConfig.Get(Rarity, card.awakeLevel);
    const isLent = APP.DATA.Resonance.isPositionGirl(card.id);
    // Hides the imported function of the same name within this method. It needs a cost row with a
    // needed level, and a card that has reached the row's highest level.
    const canAwake = Boolean(row?.NeedLevel) && card.level >= (row?.MaxLevel ?? 0);
    const isFull = !CharactorLevelDataConfig.Get(LevelQ, card.level + 1);
    // Resonance goes before everything else, then waking, then eating. If both are false, the card
    // is lent or has no further level.
    const [isFeeding, isWaking] = [!isLent && !canAwake && !isFull, !isLent && canAwake];

    const cap = levelCap(Rarity, card.awakeLevel);
    const nextCap = levelCap(Rarity, card.awakeLevel + 1);
    ui.level.text = `Lv.${card.level}`;
    ui.nextLevel.text = isFeeding ? `Lv.${card.level + 1}` : '';
    // Outside of feeding both rows are the same, so the attributes show no growth from the level.
    // The stars below work likewise for waking.
    const [now, next] = [
      CharactorLevelDataConfig.Get(LevelQ, card.level),
      CharactorLevelDataConfig.Get(LevelQ, card.level + (isFeeding ? 1 : 0)),
    ];
    const [stars, moreStars] = [card.awakeLevel, card.awakeLevel + (isWaking ? 1 : 0)].map((awake) =>
      CharacterAwakeDataConfig.Get(AwakeQ, awake),
    );
    // A shown value is the level's share plus the stars' share: 100 + 20 now and 110 + 20 after
    // the next level read as 120 and 130. A unit beyond the level row's types shows the level cap
    // instead.
    for (const [i, attr] of ui.attr.entries()) {
      const type = now?.PropTypes[i];
      if (type === undefined)
        attr.Show(word('lv_cap'), 'item/ladder', String(cap), isWaking ? String(nextCap) : undefined);
      else
        attr.SetGrowth(type, valueAt(now, i) + valueAt(stars, i), valueAt(next, i) + valueAt(moreStars, i));
    }

    ui.foodRow.active = isFeeding;
    ui.levelUp.active = isFeeding;
    ui.costRow.active = isWaking;
    ui.awake.active = isWaking;
    ui.full.active = !isFeeding && !isWaking;
    ui.btnLent.node.active = isLent;
    this.host.ShowNext(
      isFeeding
        ? card.gainOf({ level: card.level + 1 })
        : isWaking
          ? card.gainOf({ awake: card.awakeLevel + 1 })
          : 0,
    );
    if (isFeeding) this.showFood();
    else this.showBar(0);
    if (isWaking) this.showCosts();
    if (isLent) {
      ui.hint.text = word('GirlResonance_11');
      ui.fullText.text = `跟着大家一起长，现在是${card.level}级`;
      onClick(ui.btnLent, () => APP.BIZ.Active('BIZGirlResonance'));
    } else if (!isFeeding && !isWaking) {
      ui.hint.text = '';
      ui.fullText.text = '吃饱了，也长大了。剩下的让给别人';
    }
  }

  // --- Feeding

  private held({ id, held }: Food): number {
    // Bites count as gone before the server has answered: of 10 pieces, with 2 eaten and 3 under
    // way, 5 are left.
    return held - (this.eaten.get(id) ?? 0) - (this.asked.get(id) ?? 0);
  }

  private get food(): Food[] {
    return APP.Helper.CharacterHelper.foodHeld();
  }

  /** Experience of what has been eaten. */
  private get swallowed(): number {
    // Counts both maps, so the bar doesn't drop back when bites turn into a meal under way. Two
    // bites and one piece under way, worth 50 each, make 150.
    return this.food.reduce(
      (sum, { id, worth }) => sum + worth * ((this.eaten.get(id) ?? 0) + (this.asked.get(id) ?? 0)),
      0,
    );
  }

  private showBar(more: number): void {
    const { ui, card } = this;
    const need = experienceFor(card.cfg.Rarity, card.level);
    const exp = card.exp + more;
    // At the last level the need is infinite and the quotient 0, so the second operand fills the
    // bar. With a finite need, 0 stays 0, and an excess is cut to 1.
    ui.exp.progress = Math.min(1, exp / need || Number(need === Number.POSITIVE_INFINITY));
    ui.expText.text = Number.isFinite(need) ? `${exp}/${need}` : word('MAX');
  }

  /**
   * Also called after each bite, so numbers and bar follow the player's finger without waiting for
   * the server.
   */
  private showFood(): void {
    const { ui, card } = this;
    ui.hint.text = word('hold_to_feed');
    const food = this.food;
    for (const [i, cell] of ui.food.entries()) {
      const each = food[i];
      cell.node.active = each !== undefined;
      if (!each) continue;
      const left = this.held(each);
      cell.SetIcon(each.id);
      cell.SetRBNum(left || '');
      cell.SetBNum(`${word('exp')}+${each.worth}`);
      cell.node.opacity = left ? 255 : 130;
      cell.Hold(
        () => this.bite(cell, each.id),
        () => this.stop(),
        () => this.letGo(),
      );
    }
    this.showBar(this.swallowed);
    const cap = levelCap(card.cfg.Rarity, card.awakeLevel);
    // With a cap of 60, a card at level 57 gets a second button for 3 levels. At level 59 only 1
    // is left, so that button is hidden below; the minimum of 2 just keeps its values distinct
    // from the first.
    const five = Math.min(5, cap - card.level);
    for (const [button, levels] of [
      [ui.btnUp1, 1],
      [ui.btnUp5, Math.max(2, five)],
    ] as const) {
      const meal = mealFor(this.eater, card.level + levels, food);
      // `worthOf` reckons with what is held, so the meal's numbers take that place in copies of
      // the food records.
      const worth = worthOf(
        meal.map(({ id, num }) => ({ ...food.find((one) => one.id === id)!, held: num })),
      );
      const price: Goods = { value: ItemIDEnum.UserExp, size: worth };
      button.Show({
        text: `+${levels}级`,
        tone: levels > 1 ? 'gold' : 'green',
        ...(worth ? { price } : {}),
        go: () => this.eat(levels),
      });
    }
    ui.btnUp5.node.active = five > 1;
  }

  private get eater() {
    const { cfg, level, exp } = this.card;
    return { rarity: cfg.Rarity, level, exp };
  }

  /** One piece, as long as its cell is held. */
  private bite(cell: RepeatTriggerItemUnit, id: number): void {
    const { card } = this;
    const each = this.food.find((one) => one.id === id);
    if (!each) return;
    // Set by the first bite only. Levels gained during one long hold are therefore counted from
    // where it began.
    this.heldFrom ??= card.level;
    // The order decides the answer: the player's level limit first, then a food that isn't held at
    // all, then one used up by pending bites or a full bar, which only sends what was eaten.
    if (card.level >= APP.Helper.SystemHelper.CardCurrentMaxLevel()) {
      toast(word('prompt_cardlv_max'));
      cell.PointerUp();
    } else if (!each.held) {
      ShowItemDetails(id);
      cell.PointerUp();
    } else if (!this.held(each) || this.isFilled) {
      this.stop();
    } else {
      this.eaten.set(id, (this.eaten.get(id) ?? 0) + 1);
      this.showFood();
      // Sends as soon as the bar is full, without waiting for the player to let go.
      if (this.isFilled) this.stop();
    }
  }

  private get isFilled(): boolean {
    const { card } = this;
    // Limits a hold to one level per meal: with 80 of 100 and pieces worth 15, the second bite
    // makes 110 and ends it. Pieces under way count too, so biting can go on only after the reply
    // has updated the card.
    return card.exp + this.swallowed >= experienceFor(card.cfg.Rarity, card.level);
  }

  private letGo(): void {
    this.heldFrom = null;
    this.host.SetRecordLevel(0);
  }

  /** Tells the server what has been eaten, one meal at a time. */
  private stop(): void {
    // With a meal under way, the new bites stay in their map for a later call.
    if (this.asked.size || !this.eaten.size) return;
    // Moves the bites over before the request, and a fresh map takes those that follow. Clearing
    // the old map instead would empty both, as they are then the same object.
    this.asked = this.eaten;
    this.eaten = new Map();
    const items = [...this.asked].map(([id, num]) => ({ id, num }));
    this.feed(items);
  }

  private eat(levels: number): void {
    if (this.asked.size) return;
    const items = mealFor(this.eater, this.card.level + levels, this.food);
    // An empty meal means that the food doesn't suffice. The shortcut to more of it uses the first
    // food, so that list must not be empty.
    if (!items.length) {
      toast(word('item_not_enough_to_levelup'));
      FastGet(this.food[0]!.id);
      return;
    }
    // Marks the meal as under way, which blocks further requests and takes its pieces off the
    // numbers shown.
    this.asked = new Map(items.map(({ id, num }) => [id, num]));
    this.feed(items);
  }

  private feed(items: { id: number; num: number }[]): void {
    const { card } = this;
    const before = card.level;
    const done = () => {
      // Comes before the check for page and card: if the map kept its entries, no further meal
      // could be sent.
      this.asked = new Map();
      if (!this.IsActive || this.card !== card) return;
      if (card.level > before) this.celebrate(card);
      this.host.RefreshAll(card);
    };
    ask(C2S('cultivate.KnightLevelUp'), { baseid: card.id, items }, undefined, done);
  }

  /**
   * A level from a button gets a cheer. During a hold, the host gets the total since its start
   * instead: from level 10 to 12 it is 2.
   */
  private celebrate(card: Card): void {
    audioManager.playEffect('LevelUP');
    if (this.heldFrom === null) this.host.Cheer();
    else this.host.SetRecordLevel(card.level - this.heldFrom);
  }

  // --- Awakening

  private showCosts(): void {
    // Relies on the caller having found the card ready to wake, which includes that this cost row
    // exists.
    const { ui, card } = this;
    const { CostItems, CostItemCnts, NeedUserLevel } = CharacterAwakeCostConfig.Get(
      card.cfg.Rarity,
      card.awakeLevel,
    )!;
    const costs = costsOf(card.id, CostItems, CostItemCnts);
    // Coins go onto the button and the other costs into cells. Without a coin entry the size is 0.
    const [, coins] = costs.find(([item]) => item === ItemIDEnum.Coin) ?? [0, 0];
    const others = costs.filter(([item]) => item !== ItemIDEnum.Coin);
    const isYoung = APP.DATA.Player.level < NeedUserLevel;
    ui.hint.text = isYoung ? word('need_player_level', NeedUserLevel) : word('time_to_awake');
    for (const [i, cell] of ui.cost.entries()) {
      const cost = others[i];
      cell.node.active = cost !== undefined;
      if (!cost) continue;
      const [item, need] = cost;
      // This item stands for other cards to be given up, so its count comes from the player's
      // choice instead of the bag, and pressing it opens the selection.
      const isChoice = item === ItemIDEnum.Same_RaceAndRareGirl;
      cell.SetIcon(item);
      cell.SetRBNum('');
      cell.SetBNum(GetCostItemNum(isChoice ? this.chosen.total : APP.DATA.ItemBag.GetCount(item), need));
      onClick(cell.node, () => (isChoice ? this.chooseOthers() : ShowItemDetails(item)));
    }
    ui.btnAwake.Show({
      text: word('awake_now'),
      tone: 'gold',
      price: { value: ItemIDEnum.Coin, size: coins },
      go: () => this.awaken(coins, others, NeedUserLevel),
    });
  }

  private chooseOthers(): void {
    APP.BIZ.Additive('BIZSelectGirlByRaceAndRare', this.chosen, this.card, (chosen: BIZTapUpLv['chosen']) => {
      this.chosen = chosen;
      this.Refresh();
    });
  }

  /**
   * Checks the function, coins, other costs and player level in this order, and stops at the first
   * that fails. `others` has to come without the coins, which are passed apart.
   */
  private awaken(coins: number, others: readonly (readonly [number, number])[], playerLevel: number): void {
    const { card, chosen } = this;
    const held = (item: number) =>
      item === ItemIDEnum.Same_RaceAndRareGirl ? chosen.total : APP.DATA.ItemBag.GetCount(item);
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.CardAwake)) return;
    if (held(ItemIDEnum.Coin) < coins) {
      toast(word('coin_num_0'));
      FastGet(ItemIDEnum.Coin);
    } else if (others.some(([item, need]) => held(item) < need)) toast(word('cost_not_enough'));
    else if (APP.DATA.Player.level < playerLevel) toast(word('role_level_not_enought'));
    else {
      askOnce(C2S('cultivate.KnightPotentialUp'), { baseid: card.id, cost_items: chosen.card }, () => {
        // Clears the choice even if the page is no longer active, since those cards have been
        // given up and must not be offered again.
        this.chosen = { card: [], total: 0 };
        if (!this.IsActive) return;
        audioManager.playEffect('Break');
        this.host.Cheer();
        this.host.RefreshAll(card);
        if (
          APP.DATA.CardClone.IsCloneGirl(card.uniqueId) &&
          APP.Helper.CharacterHelper.IsAboveAwakeLevel(card)
        )
          APP.BIZ.Additive('BIZCloneDialogTips', card);
      });
    }
  }
}

registerController('BIZTapUpLv', BIZTapUpLv);
registerCardTab({
  index: 1,
  screen: 'BIZTapUpLv',
  name: '升级',
  picture: 'tab/grow',
  isOpen: () => APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.CardLevelUp),
  // Waking is news for any card, a possible level only for cards in the line-up.
  hasNews: (card) => canAwake(card) || (APP.DATA.Team.CardInsIsLineUp(card.uniqueId) && canLevelUp(card)),
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapUpLv: BIZTapUpLv;
  }
}
