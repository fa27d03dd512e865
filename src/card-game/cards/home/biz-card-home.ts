/*
 * Hosts the pages that improve a card, around a stage with the card's figure, its power and the
 * tab bar. OnOpen fixes the list, the current card and the first tab. `choose` then checks the
 * tab, opens its page if needed and refreshes. Pages get this object as their host and report back
 * through RefreshAll, ShowNext, SetRecordLevel and Cheer. The current card and tab index are
 * shared by nearly everything here, so they have to be set before anything is drawn.
 */
import { attempt } from '../../../core/utils/attempt.ts';
import type { BIZBase } from '../../../ui/controller/biz-base.ts';
import type { Card } from '../../data/cards/card.ts';
import { GetShowExclusive } from '../../data/cards/helper/identity.ts';
import { hasFreeOwnCore } from '../../data/red-points/of-cards.ts';
import { isOpen } from '../../ground/places.ts';
import { CARD_PAGES, type CardHost, type CardPage, type CardTab, cardTabs } from '../../panels/card-pages.ts';
import { openCore } from '../../panels/open-core.ts';
import { openWardrobe } from '../../panels/open-wardrobe.ts';
import {
  APP,
  at,
  bindParts,
  cardView,
  EventManager,
  EventType,
  FunctionType,
  ItemIDEnum,
  itemPath,
  Label,
  Layout,
  Node,
  PowerMeter,
  Purse,
  put,
  registerController,
  Sprite,
  TapGroup,
  TEAM_POWER,
  toast,
  withView,
  word,
} from '../../toolbox/index.ts';
import { CardStage, type StageButton } from './card-stage.ts';

/** Preference: whether a card is shown as a figure or as a picture. The team screen uses it, too. */
const SHOW_TYPE = 'ShowType';
/**
 * These numbers are saved in the player's preferences. Renumbering them would change what a stored
 * choice means.
 */
enum Shown {
  Figure = 1,
  Picture,
}

/** Cards of the screen that opens this one, by place. Some places are empty. */
type Cards = Readonly<Record<number, Card | null | undefined>>;

/**
 * The home of a card: its figure and power, and a page for each way to improve it. The arrows step through the list
 * that it was opened from.
 */
export class BIZCardHome
  extends withView({
    name: 'UICardHome',
    load: cardView('cards/UICardHome'),
    layer: 2,
    isFull: true,
    back: ['content/shelf/btnBack'],
    refreshOn: [EventType.OnDungeonInvade, EventType.OnNeedCheckRedPoint],
    ui: {
      stage: at('content/RootCard', CardStage),
      RootDetailInfo: Node,
      purse: Purse,
      power: at('content/sheet/power', PowerMeter),
      tabs: TapGroup,
    },
  })
  implements CardHost
{
  cardList: Card[] = [];
  currentCard!: Card;
  /**
   * The `index` of the open tab, not its place in the bar. The bar differs from card to card, so
   * the same index can stand at another place.
   */
  currentSelectIndex = 0;
  /** Whether the card is outside the main line-up. */
  isOutside = false;
  /**
   * Tabs of the current card in the order of the bar. A click gives a place in this list.
   */
  private tabs: CardTab[] = [];
  private page: CardPage | null = null;
  /** Power that the next step on the open page would add. */
  private nextPower = 0;

  /** Without arguments, as on the way back, the card, its list and the open page stay. */
  override OnOpen(
    cards?: Cards,
    uniqueId?: number,
    tab: number | null = cards || uniqueId ? 0 : null,
    isOutside: boolean | number = cards ? false : this.isOutside,
  ): void {
    // Drops the empty places and keeps the order: { 1: A, 2: null, 4: B } becomes [A, B]. The
    // arrows thus never stop at a gap.
    if (cards) this.cardList = Object.values(cards).filter((card) => card !== null && card !== undefined);
    if (!this.cardList.length) this.cardList = APP.DATA.CardBag.Array;
    // Without an id the current card stays, provided that it is in the list. Otherwise the first
    // card is shown.
    const shown = uniqueId ?? this.currentCard?.uniqueId;
    this.currentCard = this.cardList.find((card) => card.uniqueId === shown) ?? this.cardList[0]!;
    if (!this.currentCard) {
      this.Leave();
      return;
    }
    this.isOutside = Boolean(isOutside);
    // Makes `choose` open a new page even if its tab is the one that was open last.
    this.page = null;
    this.ui.purse.Show([ItemIDEnum.Coin, ItemIDEnum.Stamina, TEAM_POWER]);
    // Looks the tab up at the click, since `showTabs` replaces the list whenever the screen is
    // drawn.
    this.ui.tabs.OnClick = (place) => this.choose(this.tabs[place]!);
    // Has to precede the choice of a tab, as it fills `tabs` for this card.
    this.RefreshCurrentCard();
    const first = tab ?? this.currentSelectIndex;
    this.choose(this.tabs.find(({ index }) => index === first) ?? this.tabs[0]!);
    // The requested page may be locked
    if (!this.page) this.choose(this.tabs[0]!);
  }

  // --- The card

  /**
   * Announces the card's place in the line-up, as red points are worked out for that place. The card is no longer
   * marked as new.
   */
  private RefreshCurrentCard(): void {
    const { CollectionBag, GirlLoveContent, Team } = APP.DATA;
    const { id } = this.currentCard;
    if (CollectionBag.IsNew(id)) GirlLoveContent.WatchTheGirl(id);
    const [isThere, place] = Team.CardContains(id);
    // Place 0 is sent for a card that isn't in the line-up.
    EventManager.TriggerListener(EventType.OnSwitchCard, isThere ? place : 0);
    this.showTabs();
  }

  private turn(step: number): void {
    const card = this.cardList[this.cardList.indexOf(this.currentCard) + step];
    // A step beyond either end of the list finds no card and changes nothing.
    if (!card) return;
    this.currentCard = card;
    // The gains shown belong to the former card, so both are cleared before the new one is drawn.
    this.nextPower = 0;
    this.SetRecordLevel(0);
    this.RefreshCurrentCard();
    // The screen below learns of the new card if it has a ChangeSelect. Others are passed over.
    const before: (BIZBase & Partial<SelectsCard>) | null | undefined = APP.BIZ.GetPreBIZ();
    before?.ChangeSelect?.(card.id);
    // The new card may lack the open page
    const open = this.tabs.find(({ index }) => index === this.currentSelectIndex);
    if (open) this.RefreshAll(card);
    else this.choose(this.tabs[0]!);
  }

  /**
   * Draws everything around the page but doesn't fill the page itself. RefreshAll does both.
   */
  override OnRefresh(): void {
    const { ui, cardList, currentCard: card } = this;
    if (!card) return;
    const isPicture = this.showType === Shown.Picture;
    ui.stage.Show(card.cfg.ID, card.awakeLevel, isPicture);
    ui.stage.ShowButtons(this.buttons());
    const place = cardList.indexOf(card);
    ui.stage.ShowArrows(place > 0, place < cardList.length - 1, (step) => this.turn(step));
    this.RefreshCardSmart(card);
    this.showTabs();
  }

  RefreshAll(card: Card): void {
    // A reply may arrive after the player has turned to another card. Its refresh must not put the
    // former card on the page.
    if (card !== this.currentCard) return;
    this.page?.FillData(card);
    this.OnRefresh();
  }

  RefreshCardSmart(card: Card): void {
    this.ui.power.Show(card, card.ce, this.nextPower);
    this.ui.purse.Refresh();
  }

  ShowNext(power: number): void {
    // Kept until the page reports another value, the card changes or another page opens, so each
    // redraw of the power shows it again.
    this.nextPower = power;
    this.RefreshCardSmart(this.currentCard);
  }

  SetRecordLevel(levels: number): void {
    this.ui.stage.ShowGain(levels ? `+${levels}级` : '');
  }

  Cheer(card: Card): void {
    if (card === this.currentCard) this.ui.stage.Cheer();
  }

  private get showType(): Shown {
    return APP.PlayerPrefsManager.GetInt(SHOW_TYPE, Shown.Figure);
  }

  /**
   * The first button names the view that a press leads to: while the picture is shown, it offers
   * the figure.
   */
  private buttons(): StageButton[] {
    const { ConditionHelper } = APP.Helper;
    const { Resonance, CardSkins } = APP.DATA;
    const { id } = this.currentCard;
    const isPicture = this.showType === Shown.Picture;
    const buttons: (StageButton | false)[] = [
      {
        name: word(isPicture ? 'battle' : 'card_img'),
        picture: isPicture ? 'item/crossed-swords' : 'item/joker',
        go: () => {
          // The choice lives in the preference alone, and the redraw reads it from there. It has
          // to be saved first.
          APP.PlayerPrefsManager.SetInt(SHOW_TYPE, isPicture ? Shown.Figure : Shown.Picture);
          this.OnRefresh();
        },
      },
      ConditionHelper.IsFunctionOpen(FunctionType.Skin, true) && {
        name: '换装',
        picture: 'item/t-shirt',
        hasNews: CardSkins.HaveNoWaredSkin(id)[0],
        go: () => openWardrobe(id),
      },
      {
        name: '共鸣',
        picture: 'item/bell',
        hasNews: Resonance.ShowRedot(),
        go: () => {
          if (Resonance.isOpenResonance()) APP.BIZ.Active('BIZGirlResonance');
          else toast(Resonance.ShowConditionStr());
        },
      },
      { name: '首页', picture: 'item/tent', go: () => APP.BIZ.Active('BIZSwitchShowGirl', id, 1) },
      this.coreSlot(),
    ];
    return buttons.filter((button) => button !== false);
  }

  /** The worn core, beside the pages of information and growth. */
  private coreSlot(): StageButton | false {
    // The button depends on the open tab, so it comes and goes as the player changes pages. A worn
    // core at level 0 has its own picture but the plain word as its name, and without a core there
    // is a plus.
    const { currentCard: card, currentSelectIndex } = this;
    const { exclusive } = card;
    const isOpen = APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.ExclusiveCore, true);
    return (
      isOpen &&
      GetShowExclusive(card) > 0 &&
      currentSelectIndex <= CARD_PAGES.growth && {
        name: exclusive?.level ? `+${exclusive.level}` : word('core'),
        picture: exclusive ? itemPath(exclusive.id) : 'btn/plus',
        hasNews: hasFreeOwnCore(card),
        go: () => openCore(card, this),
      }
    );
  }

  // --- Pages

  private showTabs(): void {
    const { tabs } = this.ui;
    this.tabs = cardTabs(this.currentCard);
    tabs.SetCount(this.tabs.length);
    const { length } = this.tabs;
    const bar = tabs.node.getComponent(Layout)!;
    // In a bar of 600 with tabs of 100, four tabs leave 200, shared by five gaps of 40. Seven tabs
    // leave -100, and each of the six gaps between them becomes about -17.
    const free = tabs.node.width - length * tabs.items[0]!.node.width;
    // Many tabs overlap a little
    bar.spacingX = free / (free > 0 ? length + 1 : length - 1);
    bar.updateLayout();
    for (const [i, tab] of this.tabs.entries()) {
      // A tab may bring a name and picture for this very card. Otherwise its general ones are
      // used.
      const { name, picture } = tab.lookFor?.(this.currentCard) ?? tab;
      const parts = tabParts(tabs.items[i]!.node);
      // A locked tab stays in the bar, dimmed and with a lock, and isn't asked for news.
      const isLocked = !isOpen(tab);
      for (const icon of [parts.icon, parts.chosenIcon]) put(icon, picture);
      for (const label of [parts.text, parts.chosenText]) label.text = name;
      parts.lock.active = isLocked;
      parts.icon.node.opacity = isLocked ? 130 : 255;
      parts.dot.active =
        (!isLocked && attempt(`card tab ${name}`, () => tab.hasNews?.(this.currentCard))) ?? false;
    }
    this.markTab();
  }

  private markTab(): void {
    // Looks the place up by index, because the bar may have changed with the card.
    this.ui.tabs.SetShowIndex(this.tabs.findIndex(({ index }) => index === this.currentSelectIndex));
  }

  private choose(tab: CardTab): void {
    // A tab must be open to the player and, if it has a rule of its own, to this card. On refusal
    // the mark goes back to the page that is really open.
    if (!isOpen(tab, false) || !(tab.isOpen?.(this.currentCard) ?? true)) {
      this.markTab();
      return;
    }
    // A press on the tab of the open page refreshes it instead of building it again.
    const isShown = this.page?.IsActive && tab.index === this.currentSelectIndex;
    // Set before the refresh, which marks the tab and decides about the core button by this index.
    this.currentSelectIndex = tab.index;
    if (!isShown) this.open(tab);
    this.RefreshAll(this.currentCard);
  }

  OpenPage(index: number): void {
    const tab = this.tabs.find((each) => each.index === index);
    // An index that the current card has no tab for is ignored.
    if (tab) this.choose(tab);
  }

  private open({ screen }: CardTab): void {
    const { ui } = this;
    // The old page is closed first, so that two pages never share the same root.
    if (this.page?.IsActive) APP.BIZ.BranchClose(this.page);
    // Cleared before the new page is attached. Done afterwards, it would wipe out what that page
    // reports while it opens.
    this.nextPower = 0;
    this.SetRecordLevel(0);
    // A page can hide the island through `showCard`, so the next one starts with it shown.
    this.showCard(true);
    this.page = this.Additive(screen as string, ui.RootDetailInfo, this) as CardPage | null;
  }

  showCard(isShown: boolean): void {
    this.ui.stage.ShowIsland(isShown);
  }
}

/** A screen that selects the same card when the player returns to it. */
interface SelectsCard {
  /**
   * Receives the card's `id`, not the `uniqueId` by which this screen finds its cards.
   */
  ChangeSelect(cardId: number): void;
}

/**
 * Each tab has a plain and a chosen look with an icon and a label of its own, so both have to be
 * filled.
 */
const tabParts = (node: Node) =>
  bindParts(node, {
    icon: at('plain/icon', Sprite),
    text: at('plain/text', Label),
    chosenIcon: at('chosen/icon', Sprite),
    chosenText: at('chosen/text', Label),
    lock: Node,
    dot: Node,
  });

registerController('BIZCardHome', BIZCardHome);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCardHome: BIZCardHome;
  }
}
