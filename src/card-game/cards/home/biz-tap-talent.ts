/*
 * Shows the talents of a card, describes one of them and lets the player learn the next. One
 * field, the selected talent, steers the page: a refresh turns it into a talent number and passes
 * that to the description, the heart's bonus and the costs. Pressing a place changes the selection
 * and refreshes. Learning sends the request, notes that the following talent's lock should break,
 * and resets the selection, so that the next refresh moves on by itself.
 */
import type { Card } from '../../data/cards/card.ts';
import { canOpenTalent } from '../../data/cards/card-actions.ts';
import { held } from '../../data/goods/items.ts';
import { registerCardTab, withCardPage } from '../../panels/card-pages.ts';
import type { Amount } from '../../rules/goods.ts';
import { canLearnTalents, firstTalentAwakening, talentCosts, talentsOf } from '../../rules/talents.ts';
import {
  GiftCostConfig,
  GiftPassiveConfig,
  GirlHeartConfig,
  HeartPassiveConfig,
} from '../../tables/cards.ts';
import { GirlFlowType } from '../../tables/enums/cards.ts';
import {
  APP,
  askWithRetry,
  audioManager,
  Button,
  C2S,
  cardView,
  cell,
  FunctionType,
  faceOf,
  GetCostItemNum,
  GetHaveColorStr,
  Label,
  Node,
  onClick,
  openCoinSource,
  Pictures,
  PriceButton,
  passiveText,
  put,
  RepeatTriggerItemUnit,
  RichText,
  registerController,
  ShowHowToPlay,
  ShowItemDetails,
  Sprite,
  toast,
  tween,
  word,
} from '../../toolbox/index.ts';

/** Height of the talent's description: alone, or above the bonus from the card's heart. */
const DESCRIPTION_HEIGHT = { whole: 236, less: 140 };

const LOCK_SECONDS = 0.5;

/** Places of a card with two talents; others use all four. */
const PLACES_OF_TWO = [0, 1];

/**
 * The card home's page of talents, which are learned one after the other. Prices: `content/card-game/tables/growth.ts`.
 * There is no daily limit.
 */
class BIZTapTalent extends withCardPage({
  name: 'TapTalent',
  load: cardView('cards/TapTalent'),
  ui: {
    face: Sprite,
    talent: [cell({ glow: Node, select: Node, icon: Sprite, lock: Node, text: Label })],
    btnPreview: Button,
    btnHelp: Sprite,
    chosenIcon: Sprite,
    chosenName: Label,
    chosenText: RichText,
    about: Node,
    additive: Node,
    additiveTitle: Label,
    additiveText: Label,
    btnUnlock: Button,
    costWell: Node,
    cost: [RepeatTriggerItemUnit],
    maxTip: Label,
    advance: Node,
    btnAdcance: PriceButton,
  },
}) {
  /** The talent that is described, from 1; 0 for the next one to learn. */
  private selected = 0;

  override OnOpen(): void {
    this.host.showCard(false);
  }

  /**
   * A refill with the same record keeps the player's selection; another card starts at its next
   * talent. The comparison has to come before the base method takes over the new card.
   */
  override FillData(card: Card): void {
    if (card !== this.card) this.selected = 0;
    super.FillData(card);
  }

  private get count(): number {
    return talentsOf(this.card.cfg.Rarity);
  }

  /** Stars that a card needs for its first talent. */
  private get firstStar(): number {
    return firstTalentAwakening();
  }

  private isOpen(talent: number): boolean {
    // The stars matter only for the first talent of a card that has learned none. After that, the
    // number of learned talents decides.
    const { awakeLevel, upgradelevel } = this.card;
    // Learned talents stay open after a rebirth has taken the stars
    if (talent === 1 && !upgradelevel) return canLearnTalents(awakeLevel);
    // With 2 talents learned, talents 1 to 3 are open and talent 4 is locked.
    return talent <= upgradelevel + 1;
  }

  override OnRefresh(): void {
    const { ui, card, count } = this;
    const { CharacterHelper } = APP.Helper;
    // The cap matters once all are learned: 4 of 4 would point to a fifth talent, so the page
    // describes the fourth.
    const selected = this.selected || Math.min(card.upgradelevel + 1, count);
    put(ui.face, faceOf(card.id));
    // Picks the cells that may be used, and the loop below hides those beyond the count. A card
    // with two talents uses cells 0 and 1, one with three uses the first three of all cells.
    const places = ui.talent.filter((_, i) => count > 2 || PLACES_OF_TWO.includes(i));
    for (const place of ui.talent)
      place.node.active = places.indexOf(place) >= 0 && places.indexOf(place) < count;
    for (const [i, place] of places.slice(0, count).entries()) {
      const talent = i + 1;
      const row = GiftPassiveConfig.Get(card.id, talent, 1);
      // A talent without a row still gets a place, with the default icon 11 and an empty name.
      Pictures.GetTalentIcon(row?.Icon ?? 11, place.icon);
      place.text.text = row?.name ?? '';
      place.glow.active = card.upgradelevel >= talent;
      place.icon.isGrey = card.upgradelevel < talent;
      place.lock.active = !this.isOpen(talent);
      place.select.active = talent === selected;
      // Has to follow the line that sets the lock: `breakLock` switches it on again for the length
      // of the animation, though the talent is already open.
      if (CharacterHelper.NeedShowTalentUnlock(card.uniqueId, talent)) breakLock(place.lock);
      onClick(place.node, () => {
        this.selected = talent;
        this.Refresh();
      });
    }
    onClick(ui.btnPreview, () => APP.BIZ.Additive('BIZTalentAdvancePreview', card));
    onClick(ui.btnHelp, () => ShowHowToPlay(word('how_to_play_talent')));
    this.describe(selected);
    this.showHeart(selected);
    this.showCost(selected);
  }

  private describe(talent: number): void {
    const { ui, card } = this;
    const row = GiftPassiveConfig.Get(card.id, talent, 1);
    if (!row) return;
    Pictures.GetTalentIcon(row.Icon, ui.chosenIcon);
    ui.chosenName.text = row.name;
    const text = passiveText(row);
    // The colour marks what is in effect: the whole text for a learned talent, only the note that
    // it isn't active for the others.
    ui.chosenText.text =
      card.upgradelevel >= talent
        ? GetHaveColorStr(text)
        : text + GetHaveColorStr(`（${word('TapTalent_notActive')}）`);
  }

  /** Shows the heart's entry that improves this talent, if there is one. */
  private showHeart(talent: number): void {
    const { ui, card } = this;
    // Types and parameters are parallel lists, so a match needs the awakening type and this
    // talent's number at the same index. If several entries match, the last one wins.
    const entry = GirlHeartConfig.rows().findLast(({ ActiveType, ActivePara1 }) =>
      ActiveType.some((type, i) => type === GirlFlowType.AwakeNum && ActivePara1[i] === talent),
    )?.Entry;
    // JavaScript lists integer keys in ascending order, so the last value is the row with the
    // highest key. Without a row the bonus is hidden and the description gets the full height.
    const best = Object.values(HeartPassiveConfig.data?.[card.id]?.[entry ?? 0] ?? {}).at(-1);
    ui.additive.active = best !== undefined;
    ui.about.height = best ? DESCRIPTION_HEIGHT.less : DESCRIPTION_HEIGHT.whole;
    if (!best || !entry) return;
    // A heart entry that the card doesn't have yet counts as level 0.
    const isReached = (card.heartlevel[entry]?.value ?? 0) >= best.Level;
    const title = `${word('bar_flow')} · ${word(`girl_flow_title_${entry}`)} Lv.${best.Level}`;
    ui.additiveTitle.text = isReached ? title + word('girl_flow_unlock_title3') : title;
    ui.additiveText.text = passiveText(best);
    onClick(ui.btnUnlock, () => {
      if (APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.GirlFlow))
        APP.BIZ.Active('BIZGirlFlow', card.id);
    });
  }

  /**
   * A talent without costs gives an empty list. `showCost` then finds no coins and leaves the
   * button alone.
   */
  private costsOf(talent: number): Amount[] {
    return talentCosts(this.card.id, talent) ?? [];
  }

  private showCost(talent: number): void {
    const { ui, card } = this;
    const isNext = talent === card.upgradelevel + 1;
    // Costs appear for the next talent only. The first one shows them even before the card has
    // enough stars, so that the button can name the star that is missing.
    const isShown = isNext && (talent === 1 || this.isOpen(talent));
    // The first amount has to be the coins, which go onto the button; the rest fill the cost
    // cells.
    const [coins, ...pieces] = this.costsOf(talent);
    ui.costWell.active = ui.advance.active = isShown;
    ui.maxTip.node.active = !isShown;
    // With 1 talent learned, choosing talent 1 says that it is open, and choosing talent 3 says
    // that talent 2 has to come first.
    ui.maxTip.text =
      isNext || talent <= card.upgradelevel
        ? word('talent_is_open')
        : word('talent_advance_pre_condition', talent - 1);
    // Runs before the early return, so that 0 replaces the gain of a talent chosen earlier.
    this.host.ShowNext(isShown ? card.powerGain({ talent }) : 0);
    if (!isShown || !coins) return;
    for (const [i, cost] of ui.cost.entries()) {
      cost.node.active = i < pieces.length;
      if (i >= pieces.length) continue;
      const [item, need] = pieces[i]!;
      cost.SetIcon(item);
      cost.SetRBNum('');
      cost.SetBNum(GetCostItemNum(held(item), need));
      onClick(cost.node, () => ShowItemDetails(item, true, need));
    }
    const [value, size] = coins;
    const isAsleep = !canLearnTalents(card.awakeLevel);
    // The grey button can still be pressed; `advance` then explains which star is missing.
    ui.btnAdcance.Show({
      text: isAsleep ? word('talent_advance_condition', this.firstStar) : word('talent_advance'),
      tone: isAsleep ? 'grey' : 'gold',
      price: { value, size },
      go: () => this.advance(talent),
    });
  }

  /**
   * Checks in the order stars, coins, pieces, and answers with the first obstacle only. For
   * pieces, that is the first one that falls short, with its details opened.
   */
  private advance(talent: number): void {
    const { card } = this;
    const { CostItem, CostNum } = GiftCostConfig.Get(card.cfg.Rarity, card.cfg.Rarity2, talent)!;
    const isShort = ([item, need]: Amount) => held(item) < need;
    const [coins, ...pieces] = this.costsOf(talent);
    const short = pieces.find(isShort);
    if (!canLearnTalents(card.awakeLevel)) toast(word('talent_advance_condition', this.firstStar));
    else if (coins && isShort(coins)) openCoinSource();
    else if (short) {
      toast(word('cost_not_enough'));
      ShowItemDetails(short[0], true, short[1]);
    } else {
      // Pairs the two lists of the cost row by index, so a number is needed for each item.
      const items = CostItem.map((id, i) => ({ id, num: CostNum[i]! }));
      askWithRetry(C2S('cultivate.KnightUpGrade'), { baseid: card.uniqueId, items }, () => {
        // Noted before the check for an active page, so the lock of the following talent can still
        // break when the player comes back later.
        APP.Helper.CharacterHelper.AddShowTalentUnlock(card.uniqueId, talent + 1);
        if (!this.IsActive || card !== this.card) return;
        // Back to 0, which the refresh reads as the talent that is now next.
        this.selected = 0;
        audioManager.playEffect('Break');
        this.host.RefreshAll(card);
      });
    }
  }
}

/** Lets the lock of a talent that can now be learned fly apart. */
function breakLock(lock: Node): void {
  lock.active = true;
  tween(lock)
    .to(LOCK_SECONDS, { scaleX: 2, scaleY: 2, opacity: 0 }, 'sineOut')
    .call(() => {
      // The cell is used again, and a refresh only switches the lock on or off. Without the reset,
      // a later lock would appear at double size and fully transparent.
      lock.active = false;
      lock.setScale(1);
      lock.opacity = 255;
    })
    .start();
}

registerController('BIZTapTalent', BIZTapTalent);
registerCardTab({
  index: 2,
  screen: 'BIZTapTalent',
  name: '天赋',
  picture: 'tab/talent',
  isShown: ({ cfg }) =>
    talentsOf(cfg.Rarity) > 0 && APP.Helper.ConditionHelper.IsFunctionCanShow(FunctionType.Talent),
  // Runs when the tab is visible but its function may still be closed, and tells the player why
  // with a toast of its own.
  isOpen() {
    const isOpen = APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Talent, true);
    if (!isOpen) toast(word('unlock_talent_tips'));
    return isOpen;
  },
  hasNews: canOpenTalent,
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapTalent: BIZTapTalent;
  }
}
