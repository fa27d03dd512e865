/*
 * Runs the screen for a single core: its attributes, its next level and the gems of its wearer.
 * `OnOpen` chooses the core, card and page, and `makeRecord` derives the whole view from those
 * fields, so a handler changes the fields first and then calls `Refresh`. Arrows and tabs stay
 * usable while a request is pending, which is why the callbacks check what is on show before they
 * replace or clear it. Previews go through the same code with temporary cores that are not in the
 * bag.
 */
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import type { Card } from '../../data/cards/card.ts';
import { held } from '../../data/goods/items.ts';
import { Exclusive } from '../../data/worn/exclusives.ts';
import { canFillGemSlot, gemsLostWith } from '../../data/worn/gem-slots.ts';
import { coreCosts, redLevel, substituteFor } from '../../rules/cores.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import {
  type Action,
  APP,
  askWithRetry,
  C2S,
  FastGet,
  itemPath,
  plainName,
  registerController,
  SetColorText,
  shortCount,
  toast,
  word,
} from '../../toolbox/index.ts';
import { cardGemLines, confirmGemsLost, gemSlots } from '../gems/card-gems.ts';
import { attributeLines, costPiece, type Line, pieceLines, valuesOf } from '../look/lines.ts';
import type { Piece } from '../look/piece.ts';
import { type Tab, WearScreen, type WearScreenRecord } from '../look/wear-screen.ts';
import { capOf, coreLines, fullText, levelRow, nextStep, stepsOf } from './core-lines.ts';

/**
 * Pages are compared for equality only. The values have a gap, 0, 1 and then 4, so adding 1 to a
 * page doesn't lead to the next one.
 */
enum Page {
  Info,
  Grow,
  Gems = 4,
}

/** What the screen shows: the core of a card, one from the bag, or cores that the player doesn't have. */
enum Shown {
  OfCard = 1,
  FromBag,
  Preview,
}

/** A card and the core made for her. She puts it on as soon as this screen opens. */
const [PRINCESS, HER_CORE] = [91003, 65003];

/**
 * Does nothing if the card is missing, already wears a core, or the bag lacks this one, so calling
 * it at each opening is harmless. The request isn't awaited: `OnOpen` goes on choosing its core
 * before the answer arrives.
 */
function dressPrincess(): void {
  const princess = APP.DATA.CardBag.Get(PRINCESS);
  const core = APP.DATA.ExclusiveBag.Array.find(({ id }) => id === HER_CORE);
  if (!princess || princess.exclusive || !core) return;
  const body = { id: core.uniqueId, baseid: princess.uniqueId };
  askWithRetry(C2S('cultivate.ExclusiveOnBattle'), body, () => console.log('______穿戴专属核心成功_____'));
}

/**
 * A core: its attributes and passives, its levels, and its wearer's gems. Prices: `content/card-game/tables/cores.ts`;
 * highest levels: `ExclusiveLevelLimit` in `parameters.ts` beside it. There is no daily limit. Unlock level:
 * `ExclusiveCore` in `content/card-game/tables/functions.ts`.
 */
export class BIZExclusive extends WearScreen {
  /**
   * Null for a preview and for a core without a wearer. It is also null right after opening from
   * the bag, even if the core is worn, because only `show` looks the wearer up.
   */
  card: Card | null = null;
  /**
   * Public because `BIZExclusivePutOn` replaces it after a change. It is null only when there is
   * nothing to show.
   */
  exclusive: Exclusive | null = null;
  private openViewType = Shown.OfCard;
  private page = Page.Info;
  /**
   * The cores of a preview, in the order in which the arrows step through them. Empty otherwise,
   * unless the opener passes some.
   */
  private ids: readonly number[] = [];
  /**
   * When true, the screen has no action buttons, just as in a preview.
   */
  private isOutside = false;
  /** Previews the core as if it were red already. */
  private RedTap = false;

  /**
   * `subject` is a card or a core from the bag; to preview cores, pass `ids`. Without arguments, as on the way back,
   * it keeps its core.
   */
  override OnOpen(
    subject?: Card | Exclusive | null,
    kind?: Shown,
    ids: readonly number[] = [],
    isOutside = false,
  ): void {
    dressPrincess();
    if (kind === undefined) {
      // Keeps the present core if there is one. After `takeOff` has cleared it, the card's core is
      // tried next, then the first one in the bag.
      this.exclusive ??= this.card?.exclusive ?? APP.DATA.ExclusiveBag.Array[0] ?? null;
      if (this.card) this.page = Page.Grow;
    } else {
      this.openViewType = kind;
      this.ids = ids;
      this.isOutside = isOutside;
      this.page = Page.Info;
      // Must be set before `exclusive`, which reads the card's core from it when the screen opens
      // for a card.
      this.card = kind === Shown.OfCard ? (subject as Card) : null;
      this.exclusive =
        kind === Shown.Preview
          ? previewOf(ids[0] ?? 0)
          : kind === Shown.FromBag
            ? (subject as Exclusive)
            : (this.card?.exclusive ?? null);
    }
    // A card without a core or an empty bag ends here. `makeRecord` returns null in that state, so
    // there is nothing to draw.
    if (this.exclusive) return;
    toast(word('no_core'));
    this.Leave();
  }

  /**
   * The entry point for `BIZExclusivePutOn`, which redraws this screen after its request.
   */
  RefreshUI(): void {
    this.Refresh();
  }

  private get isPreview(): boolean {
    return this.openViewType === Shown.Preview;
  }

  protected override makeRecord(): WearScreenRecord | null {
    const { exclusive: core, page } = this;
    if (!core) return null;
    const { CharactorID } = core.cfg;
    const owner = CharacterConfig.Get(CharactorID)?.name;
    // The gem page needs a card. Without one, the Gems value falls through to the attribute page
    // below, and the assertions on `this.card` are reached only when this is true.
    const isGems = page === Page.Gems && this.card !== null;
    return {
      title: '核心',
      line: owner ? word('exclusive_by', owner) : word('exclusive_for_all'),
      card: APP.DATA.CardBag.Get(core.ownerId ?? 0),
      hero: {
        picture: itemPath(core.id),
        name: this.nameOf(core),
        owner: core.ownerId ?? CharactorID,
      },
      slots: isGems ? gemSlots(this.card!, this) : undefined,
      arrows: isGems ? undefined : this.arrows(core),
      tabs: this.tabs(),
      lines: isGems
        ? cardGemLines(this.card!)
        : page === Page.Grow
          ? this.growLines(core)
          : this.infoLines(core),
      actions: this.isPreview || this.isOutside ? [] : this.actions(core, isGems),
      help: () => toast(word('how_to_grow_core'), 3),
    };
  }

  /** Red names are for cores that have reached the red level, and for their preview. */
  private nameOf({ cfg, level, isRed }: Exclusive): string {
    // Level 0 adds nothing to the name, while level 3 adds " +3".
    const name = `${cfg.name}${level ? ` +${level}` : ''}`;
    return isRed || this.RedTap ? SetColorText(cfg.Rare, name, true) : name;
  }

  private turnTo(page: Page): void {
    this.page = page;
    this.Refresh();
  }

  private tabs(): Tab[] {
    const { page, card } = this;
    const tab = (name: string, to: Page, hasNews = false): Tab => ({
      name,
      hasNews,
      isChosen: page === to,
      go: () => this.turnTo(to),
    });
    if (this.isPreview) return [];
    // Falsy without a card, so `canFillGemSlot` below is called only with a real one.
    const gems = card && APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Gem, true);
    return [
      tab('信息', Page.Info),
      tab('升级', Page.Grow),
      ...(gems ? [tab('宝石', Page.Gems, canFillGemSlot(card))] : []),
    ];
  }

  /** Steps through the player's cores, or through those of the preview. */
  private arrows(core: Exclusive): WearScreenRecord['arrows'] {
    const all = this.isPreview ? this.ids.map(previewOf) : APP.DATA.ExclusiveBag.Array;
    // `previewOf` makes new objects on each call, so previews can be matched only by id. Cores
    // from the bag are matched by identity, because the player may own several with the same id.
    const place = all.findIndex((one) => (this.isPreview ? one.id === core.id : one === core));
    const to = (next?: Exclusive) => next && (() => this.show(next));
    // At either end the index falls outside the array, the neighbour is undefined and that arrow
    // gets no handler. At place 0, `all[-1]` is undefined, so there is no left arrow.
    return { left: to(all[place - 1]), right: to(all[place + 1]) };
  }

  private show(core: Exclusive): void {
    this.RedTap = false;
    this.exclusive = core;
    // The card follows the core, so that the actions and the gem page concern the wearer of what
    // is now on show.
    this.card = APP.DATA.CardBag.Get(core.ownerId ?? 0) ?? null;
    // Moving from a worn core to an unworn one would leave the gem page without a card.
    if (!this.card && this.page === Page.Gems) this.page = Page.Info;
    this.Refresh();
  }

  // --- Attributes and passives

  private infoLines(core: Exclusive): Line[] {
    // A preview of one core needs no list, since its only entry would be the core already shown.
    const others = this.isPreview && this.ids.length > 1 ? this.ids : [];
    const turn = () => {
      this.RedTap = !this.RedTap;
      this.Refresh();
    };
    return [
      ...coreLines(core, this.RedTap, turn),
      ...(others.length ? [{ head: word('other_cores') }] : []),
      ...pieceLines(others.map((id) => this.other(id, core))),
    ];
  }

  /** Another core of the preview. A tap shows it. */
  private other(id: number, shown: Exclusive): Piece {
    const go = () => {
      this.show(previewOf(id));
      // Its description is at the top
      this.ui.scroll.scrollToTop();
    };
    return { item: id, isChosen: id === shown.id, go };
  }

  private actions(core: Exclusive, isGems: boolean): Action[] {
    const { card, page } = this;
    if (isGems) {
      return [
        { text: '方案', tone: 'blue', go: () => APP.BIZ.Active('BIZGemProgramme', card!.id) },
        { text: '挑宝石', tone: 'gold', go: () => APP.BIZ.Active('BIZGemChange', false, 1, card!.id, this) },
      ];
    }
    const isFull = core.level >= capOf(core);
    if (page === Page.Grow) {
      // Compares the level that the tap would lead to. If the red level were 6, the button would
      // change its text at level 5.
      const turnsRed = core.level + 1 === redLevel(core.cfg);
      return isFull ? [] : [{ text: turnsRed ? '变红' : '升级', tone: 'gold', go: () => this.grow(core) }];
    }
    const toGrow: Action[] = isFull
      ? []
      : [{ text: '去升级', tone: 'gold', go: () => this.turnTo(Page.Grow) }];
    // A core made for one character can't be taken off or exchanged, so only growth is offered.
    // The same holds for a core without a card here.
    if (!card || core.cfg.CharactorID) return toGrow;
    return [
      { text: '摘下', tone: 'coral', go: () => this.takeOff(card) },
      { text: '换一枚', tone: 'blue', go: () => APP.BIZ.Additive('BIZExclusivePutOn', this) },
      ...toGrow,
    ];
  }

  private takeOff(card: Card): void {
    // Gems that need the core's slots are lost with it, so the player is asked first. In the
    // request, id 0 in place of a core means taking it off.
    confirmGemsLost(gemsLostWith(card), () =>
      askWithRetry(C2S('cultivate.ExclusiveOnBattle'), { id: 0, baseid: card.uniqueId }, () => {
        // The player may have gone on to another core
        if (this.card !== card) return;
        // Cleared so that a later opening without arguments picks a core afresh instead of keeping
        // the one taken off.
        this.exclusive = null;
        this.Leave();
      }),
    );
  }

  // --- Levels

  private growLines(core: Exclusive): Line[] {
    const { level } = core;
    // At the cap there is no next row to compare with, so the arrow, the second column and the
    // costs all disappear. Below it, level 4 is headed "+4 → +5".
    const isFull = level >= capOf(core);
    const next = nextStep(core);
    return [
      { head: isFull ? `+${level}` : `+${level} → +${level + 1}`, note: `最高${capOf(core)}级` },
      ...attributeLines(valuesOf(levelRow(core), isFull ? undefined : levelRow(core, 1))),
      ...(next ? [{ effect: `+${next.level}　${next.text}`, isReached: false }] : []),
      ...(isFull ? [{ text: fullText(core) }] : [{ head: '要用' }, ...pieceLines(this.costs(core))]),
    ];
  }

  private costs(core: Exclusive): Piece[] {
    const spare = substituteFor(core.cfg.Rare);
    // `Same_Exclusive` is a marker for further copies of this very core, so it is replaced by the
    // core's own id and the number of copies held. If the rarity has a substitute item, that one
    // cost becomes two pieces, hence `flatMap`.
    return coreCosts(core.id, core.level).flatMap(([item, count]) => {
      if (item !== ItemIDEnum.Same_Exclusive) return costPiece(item, count);
      const own = costPiece(core.id, count, APP.DATA.ExclusiveBag.copiesOf(core));
      if (!spare) return own;
      return [own, { ...costPiece(spare, 1), level: shortCount(held(spare)), note: word('or_this') }];
    });
  }

  /** Whether all items for the next level are there. If not, shows what is missing. */
  private canGrow(core: Exclusive): boolean {
    // Undefined means that nothing is missing. For missing copies there is only a message, since
    // the marker is no item that `FastGet` could lead to.
    const missing = APP.DATA.ExclusiveBag.missingFor(core);
    if (missing === ItemIDEnum.Same_Exclusive) toast(word('exclusive_not_enough'), 1);
    else if (missing !== undefined) {
      toast(word('exclusive_item_not_enough', plainName(missing)), 1);
      FastGet(missing);
    }
    return missing === undefined;
  }

  private grow(core: Exclusive): void {
    if (!this.canGrow(core)) return;
    // Each tap asks for one level, which the search for newly learned passives below relies on.
    askWithRetry(C2S('cultivate.ExclusiveLevelUp'), { id: core.uniqueId, uplevel: 1 }, () => {
      // Looks the core up again by its unique id, so that the new level is read even if the bag
      // now holds another object for it.
      const grown = APP.DATA.ExclusiveBag.GetData(core.uniqueId) ?? core;
      // Compares unique ids, not objects, and leaves the screen alone if the player has moved on
      // to another core.
      if (this.exclusive?.uniqueId === core.uniqueId) this.exclusive = grown;
      // Turning red needs no further message
      const learned = stepsOf(grown).filter(
        ({ level }) => level === grown.level && level !== redLevel(grown.cfg),
      );
      // Only passives of exactly the new level are announced: going from 4 to 5 shows those with
      // level 5 and none learned earlier.
      for (const { text } of learned) toast(text, 2);
      this.Refresh();
      // Sent after the change, so that listeners judge their red points by the new level and the
      // items that remain.
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
  }
}

/** A core that the player doesn't have. */
function previewOf(id: number): Exclusive {
  // The unique id 0 matches no entry that a request could name. `makeRecord` gives previews no
  // actions, so such a core is never sent to the server.
  const core = new Exclusive();
  core.InitByServer({ base_id: id, id: 0, level: 0 });
  return core;
}

registerController('BIZExclusive', BIZExclusive);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZExclusive: BIZExclusive;
  }
}
