/*
 * Lists the cores a card can wear and sends the request that puts the chosen one on. The abstract
 * base builds the choices from the player's bag and leads a tap through up to three questions:
 * taking the core from its wearer, binding it to its own card, and losing gems. Its two subclasses
 * supply the card, through what they store in `OnOpen`, and decide in `done` which screen is
 * redrawn afterwards.
 */
import type { Card } from '../../data/cards/card.ts';
import type { Exclusive } from '../../data/worn/exclusives.ts';
import { gemsLostWith } from '../../data/worn/gem-slots.ts';
import {
  APP,
  askWithRetry,
  C2S,
  confirm,
  GetExclusiveName,
  GetPropertyNumber,
  ifStaying,
  registerController,
  word,
} from '../../toolbox/index.ts';
import { confirmGemsLost } from '../gems/card-gems.ts';
import { valuesOf } from '../look/lines.ts';
import { ChoiceList } from '../look/wear-pop-ups.ts';
import type { BIZExclusive } from './biz-exclusive.ts';
import { bestCoreFirst, levelRow } from './core-lines.ts';

/** Cores that a card can wear, its own first. */
const coresFor = ({ id }: Card): Exclusive[] =>
  APP.DATA.ExclusiveBag.Array.filter(
    ({ ownerId, cfg }) => ownerId !== id && (!cfg.CharactorID || cfg.CharactorID === id),
  ).sort(bestCoreFirst);

/**
 * At most this many attributes appear under a core. With three, the first two share a line,
 * because the break comes after index 1, and the third stands alone on the next.
 */
const ATTRIBUTES = 3;

abstract class CoreList extends ChoiceList {
  protected abstract readonly card: Card;
  /** Whether to ask before taking the core from another card. */
  protected readonly asksWearer: boolean = false;

  /**
   * Runs in the callback of the request, after `Leave`, so it must not rely on this list still
   * being open.
   */
  protected abstract done(card: Card, core: Exclusive): void;

  protected markSeen(): void {
    APP.DATA.ExclusiveBag.MarkSeen();
  }

  protected override makeRecord() {
    return {
      title: '挑一枚核心',
      nothing: word('no_core_to_wear'),
      choices: coresFor(this.card).map((core) => ({
        piece: { item: core.id, wearer: core.ownerId, level: core.level ? `+${core.level}` : undefined },
        name: GetExclusiveName(core.id),
        text: valuesOf(levelRow(core))
          .slice(0, ATTRIBUTES)
          .map(({ type, now }) => GetPropertyNumber(type, now as number))
          // Two attributes in each line
          .map((text, i) => (i % 2 ? `　${text}\n` : text))
          .join(''),
        action: {
          text: core.ownerId === undefined ? '带上' : '借来',
          tone: 'green' as const,
          go: () => this.choose(core),
        },
      })),
    };
  }

  private choose(core: Exclusive): void {
    // An undefined `ownerId` means that no card wears the core, so there is nobody to ask about.
    // Where `asksWearer` is false, the loss of the wearer's gems is still counted in `SendPutOn`.
    if (this.asksWearer && core.ownerId !== undefined)
      confirm(word('equiped_tips'), () => this.SendPutOn(core));
    else this.SendPutOn(core);
  }

  /** Puts the core on. If it was made for this card, it can't be taken off again, so the player must confirm. */
  SendPutOn(core: Exclusive): void {
    // Read once: in `BIZExclusivePutOn` this is a getter on another screen, whose card may change
    // while a question or the request is pending.
    const { card } = this;
    const isOwn = core.cfg.CharactorID === card.id;
    const send = () => {
      const celebrate = ifStaying(() => APP.BIZ.Additive('BIZExclusiveActive', core, card));
      // Both values are unique ids of owned entries, although one field is called `baseid`. Table
      // ids would not tell two copies of a core apart.
      askWithRetry(C2S('cultivate.ExclusiveOnBattle'), { id: core.uniqueId, baseid: card.uniqueId }, () => {
        if (isOwn) celebrate();
        this.Leave();
        this.done(card, core);
      });
    };
    const wearer = APP.DATA.CardBag.Get(core.ownerId ?? 0);
    // Two cards can lose gems: this one, whose slots will follow the new core's level, and the
    // former wearer, who ends up without a core. If they lose 2 and 1, the question is about 3.
    const lost = gemsLostWith(card, core.level) + (wearer ? gemsLostWith(wearer) : 0);
    const put = () => confirmGemsLost(lost, send);
    // The question about binding comes first, then the one about gems, and only then is the
    // request sent. Refusing either leaves everything as it was.
    if (isOwn) confirm(word('exclusive_active', core.cfg.name), put);
    else put();
  }
}

/** Chooses a core for a card without one. */
export class BIZExclusiveDress extends CoreList {
  protected card!: Card;
  protected override readonly asksWearer = true;
  /**
   * Any screen may open this list. One without `RefreshAll` is simply not told.
   */
  private opener?: { RefreshAll?(card: Card): void };

  override OnOpen(card: Card, opener?: unknown): void {
    this.card = card;
    this.opener = opener as { RefreshAll?(card: Card): void } | undefined;
    this.markSeen();
  }

  protected override done(card: Card): void {
    this.opener?.RefreshAll?.(card);
  }
}

/** Chooses another core for the card that `BIZExclusive` shows. Changing it is free. */
export class BIZExclusivePutOn extends CoreList {
  private manager!: BIZExclusive;

  /**
   * Follows the manager's card instead of keeping a copy. The manager offers this list only while
   * it has a card, hence the assertion.
   */
  protected override get card(): Card {
    return this.manager.card!;
  }

  override OnOpen(manager: BIZExclusive): void {
    this.manager = manager;
    this.markSeen();
  }

  protected override done(card: Card, core: Exclusive): void {
    // The player may have gone on to another core
    if (this.manager.card === card) this.manager.exclusive = core;
    // Redraws even if another core is on show by now, because its wearer may be one of the cards
    // that this change touched.
    this.manager.RefreshUI();
  }
}

// The strings are the names by which other screens open these lists, so they must match the keys
// in `Screens` below. That declaration only adds types and registers nothing at run time.
registerController('BIZExclusiveDress', BIZExclusiveDress);
registerController('BIZExclusivePutOn', BIZExclusivePutOn);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZExclusiveDress: BIZExclusiveDress;
    BIZExclusivePutOn: BIZExclusivePutOn;
  }
}
