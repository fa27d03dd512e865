/*
 * Lets the player select things of one kind, adds up what they give back and sends them off to be
 * decomposed. The selection is a set of keys that the tabs, the pieces and the buttons for several
 * pieces change; each of them then calls `Refresh`, and `makeRecord` works out the chosen things
 * and their returns again. `resolve` takes these two from the last draw and passes them through up
 * to two questions before the request is sent. `BIZDecompose` is the last question, and runs the
 * callback it was given when the player agrees.
 */
import { type Amount, asGained, mergeAmounts } from '../../rules/goods.ts';
import { Rarity } from '../../tables/enums/cards.ts';
import {
  type Action,
  APP,
  askWithRetry,
  C2S,
  confirm,
  registerController,
  shortCount,
  showAwards,
  toast,
  word,
} from '../../toolbox/index.ts';
import { filtered, type GemFilter, NO_FILTER } from '../gems/gem-filter.ts';
import { pieceLines } from '../look/lines.ts';
import { WearPopUp, type WearPopUpRecord } from '../look/wear-pop-ups.ts';
import { WearListScreen, type WearScreenRecord } from '../look/wear-screen.ts';
import { kinds, type Resolvable, rarityOf } from './resolvable.ts';

/**
 * These four numbers are keys of `kinds` and have to change together with them.
 */
const CORES = 5;
const IMPRINTS = 7;
const GEMS = 10;
const FEATURE_GEMS = 11;
/**
 * The request carries all five lists. The body of a kind is spread over this and fills its own
 * one.
 */
const NOTHING = { exclusiveids: [], markids: [], gems: [], gemfeatures: [], items: [] };

const piecesOf = (goods: readonly Amount[]) =>
  goods.map(([item, count]) => ({ item, level: shortCount(count) }));

/**
 * Decomposes items and worn things that the player doesn't need, and shows what comes out. What that is:
 * `content/card-game/tables/salvage.ts`. There is no daily limit.
 */
export class BIZResolve extends WearListScreen {
  private kind = 0;
  private onClose?: () => void;
  /**
   * Keys and not the things themselves, because `all()` builds new objects on each draw.
   */
  private readonly chosen = new Set<number>();

  /**
   * Without a kind, the first one that holds something is opened. Whole-number keys are listed in
   * ascending order, so 0 is tried before 2. A kind that is passed in wins even if it is empty,
   * and then the screen says so and leaves.
   */
  override OnOpen(kind?: number, onClose?: () => void): void {
    const filled = Object.keys(kinds)
      .map(Number)
      .find((each) => kinds[each]!.all().length);
    // Set before the check below, so that the opener is told even when the screen leaves at once.
    this.onClose = onClose;
    this.show(kind ?? filled ?? 0);
    if (kinds[this.kind]?.all().length) return;
    toast(word(this.kind ? 'no_piece_can_resolve' : 'no_item_can_resolve'));
    this.Leave();
  }

  /**
   * The callback is dropped after its call, so leaving again doesn't run it twice.
   */
  override Leave(): void {
    super.Leave();
    this.onClose?.();
    this.onClose = undefined;
  }

  /**
   * Keys are unique just within a kind: 12 may be an item in one and a gem in another, so the
   * selection can't outlive a change of kind.
   */
  private show(kind: number): void {
    this.kind = kind;
    this.chosen.clear();
  }

  protected override makeRecord(): WearScreenRecord | null {
    const kind = kinds[this.kind];
    if (!kind) return null;
    const all = kind.all();
    // Starts from what is there now, so keys of things that are gone have no effect.
    const chosen = all.filter(({ key }) => this.chosen.has(key));
    const returns = mergeAmounts(chosen.flatMap((one) => one.returns));
    return {
      title: '分解',
      line: '拆开看看，通常就装不回去了',
      hero: { picture: 'item/hammer', name: kind.name },
      people: ['builder', 'otter'],
      tabs: Object.entries(kinds)
        .filter(([id, each]) => Number(id) === this.kind || each.all().length)
        .map(([id, { name }]) => ({
          name,
          isChosen: Number(id) === this.kind,
          go: () => {
            this.show(Number(id));
            this.Refresh();
          },
        })),
      lines: returns.length
        ? [{ head: '能拿回', note: word('chosen_count', chosen.length) }, ...pieceLines(piecesOf(returns))]
        : [{ text: word('choose_resolve_hint') }],
      pieces: all.map(({ key, piece }) => ({
        ...piece,
        isChosen: this.chosen.has(key),
        // `delete` tells whether the key was there, which makes this a switch: a selected piece is
        // removed, any other is added.
        go: () => {
          if (!this.chosen.delete(key)) this.chosen.add(key);
          this.Refresh();
        },
      })),
      nothing: word('nothing_to_resolve'),
      actions: [
        ...this.choosers(all),
        { text: '分解', tone: 'gold', go: () => this.resolve(chosen, returns) },
      ],
    };
  }

  /** Buttons that select several pieces: gems by a filter, most other things by rarity. */
  private choosers(all: readonly Resolvable[]): Action[] {
    if (this.kind === FEATURE_GEMS) return [];
    if (this.kind !== GEMS) {
      // Feature gems can only be selected one by one
      const rarities = [Rarity.Blue, Rarity.Purple, ...(this.kind === CORES ? [Rarity.Gold] : [])];
      const whole = rarities.filter((rarity) => this.isWhole(rarity, all));
      return rarities.map((rarity) => this.ofRarity(rarity, whole, all));
    }
    // The result of the filter replaces the earlier selection instead of adding to it. `NO_FILTER`
    // selects nothing, not everything.
    const choose = (filter: GemFilter) => {
      this.chosen.clear();
      const gems = filter === NO_FILTER ? [] : filtered(APP.DATA.CardGems.GetResolveList(), filter);
      for (const { uniqueID } of gems) this.chosen.add(uniqueID);
      this.Refresh();
    };
    return [{ text: '筛选', tone: 'teal', go: () => APP.BIZ.Additive('BIZGemFilter', NO_FILTER, choose) }];
  }

  /** Whether everything of a rarity is selected. */
  private isWhole(rarity: Rarity, all: readonly Resolvable[]): boolean {
    // Precious pieces don't count: of three blue ones with one precious, the other two are enough.
    // The length is tested because `every` is true for an empty list, which would light up a
    // button for a rarity the player has none of.
    const own = all.filter((one) => !one.isPrecious && rarityOf(one) === rarity);
    return own.length > 0 && own.every(({ key }) => this.chosen.has(key));
  }

  /** Selects everything of a rarity, or nothing of it any more. `whole` are the rarities that are selected now. */
  private ofRarity(rarity: Rarity, whole: readonly Rarity[], all: readonly Resolvable[]): Action {
    const isOn = whole.includes(rarity);
    return {
      text: word(`all_of_rarity_${rarity}`),
      tone: isOn ? 'green' : 'teal',
      // Works out the full set of wanted rarities and applies it to all pieces. With blue on, a
      // click on purple wants both, and another on blue leaves purple. Pieces picked singly from
      // other rarities are deselected, while precious ones stay as they are.
      go: () => {
        const wanted = isOn ? whole.filter((one) => one !== rarity) : [...whole, rarity];
        for (const one of all) {
          if (one.isPrecious) continue;
          if (wanted.includes(rarityOf(one))) this.chosen.add(one.key);
          else this.chosen.delete(one.key);
        }
        this.Refresh();
      },
    };
  }

  private resolve(chosen: readonly Resolvable[], returns: readonly Amount[]): void {
    // Kept for the callback: the player may have moved to another tab by the time the answer
    // comes.
    const { kind } = this;
    const { name, body } = kinds[kind]!;
    // Covers an empty selection as well as one that gives nothing back.
    if (!returns.length) {
      toast(word('choose_resolve', name));
      return;
    }
    // Counts copies, not entries: stacks of 30 and 5 make 35 in the question.
    const count = chosen.reduce((sum, one) => sum + one.count, 0);
    const send = () =>
      askWithRetry(C2S('cs.DecomposeFragments'), { ...NOTHING, ...body(chosen) }, () => {
        // What the player has selected since stays selected
        if (kind === this.kind) for (const { key } of chosen) this.chosen.delete(key);
        this.Refresh();
        showAwards(asGained(returns));
      });
    const ask = () =>
      APP.BIZ.Additive('BIZDecompose', word('ensure_to_resolve_tips', count, name), returns, send);
    // Worn imprints get a question of their own first; the usual one follows when it is confirmed.
    if (kind === IMPRINTS && chosen.some(({ piece }) => piece.wearer))
      confirm(word('DNA_equiped_check'), ask);
    else ask();
  }
}

/** Shows what comes out, and asks before anything is decomposed. */
class BIZDecompose extends WearPopUp {
  private question = '';
  private returns: readonly Amount[] = [];
  /**
   * Run by the second button. The first one closes the pop-up and sends nothing.
   */
  private ensure!: () => void;

  override OnOpen(question: string, returns: readonly Amount[], ensure: () => void): void {
    Object.assign(this, { question, returns, ensure });
  }

  protected override makeRecord(): WearPopUpRecord {
    return {
      title: '拆了？',
      piece: { item: 0, picture: 'item/hammer' },
      name: this.question,
      note: word('resolve_is_final'),
      lines: pieceLines(piecesOf(this.returns)),
      actions: [this.leaveTo('再想想', () => {}, 'teal'), this.leaveTo('拆', this.ensure, 'gold')],
    };
  }
}

registerController('BIZResolve', BIZResolve);
registerController('BIZDecompose', BIZDecompose);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZResolve: BIZResolve;
    BIZDecompose: BIZDecompose;
  }
}
