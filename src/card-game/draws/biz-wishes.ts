import { BIBehaviourEnum } from '../../net/report/behaviour.ts';
import { type DrawPool, findDrawPool } from '../data/draws/draw-pool.ts';
import { AddHopeCard, DeleteHopecard, IsHopecard } from '../data/draws/pool-questions.ts';
import { fitsWishes, type Prize } from '../rules/draws.ts';
import { BiweeklyCardConfig } from '../tables/draws.ts';
import { DrawCardType, DrawType } from '../tables/enums/cards.ts';
import {
  APP,
  Button,
  CardCell,
  cardView,
  confirm,
  EventType,
  Label,
  onClick,
  registerController,
  rows,
  toast,
  withPopUp,
  word,
} from '../toolbox/index.ts';

interface Choice {
  line: string;
  candidates: readonly Pick<Prize, 'id'>[];
  /** How many of them can be chosen. */
  all: number;
}

/** A choice that is saved when the player confirms it. */
interface Wish extends Choice {
  chosen: readonly number[];
  /** The choice can't be empty. */
  isNeeded?: boolean;
  /** Returns the choice with one more id, or null if it is full. */
  add(ids: readonly number[], id: number): number[] | null;
  save(ids: readonly number[], done: () => void): void;
}

/** Seconds without a change, after which a player counts as undecided. */
const UNDECIDED_SECONDS = 60;

/** Lists the candidates of a choice. */
class WishChooser extends withPopUp({
  name: 'UISelectUpRareCard',
  load: cardView('draws/UISelectUpRareCard'),
  layer: 3,
  ui: { line: Label, cards: rows({ card: CardCell }), count: Label, btnOK: Button },
}) {
  /** Reported when the player leaves undecided. */
  protected readonly behaviour: BIBehaviourEnum = BIBehaviourEnum.NormalPoolWishList;
  protected chosen: readonly number[] = [];
  private lastChange = 0;

  override OnPassive(): void {
    super.OnPassive();
    if (APP.TIME.Now() - this.lastChange >= UNDECIDED_SECONDS)
      APP.Helper.BIHelper.Send(this.behaviour, APP.TIME.Now());
  }

  protected show(
    { line, candidates, all }: Choice,
    chosen: readonly number[],
    tap: (id: number) => void,
  ): void {
    const { ui } = this;
    this.lastChange = APP.TIME.Now();
    ui.line.text = line;
    ui.cards.show(candidates, ({ card }, { id }) => {
      card.Show(id, { isChosen: chosen.includes(id) });
      onClick(card.node, () => tap(id));
    });
    ui.count.text = word('already_select', chosen.length, all);
  }

  protected choose(wish: Wish): void {
    const { ui } = this;
    this.chosen = wish.chosen;
    const show = () => {
      this.show(wish, this.chosen, turn);
      const canSave = this.chosen.length > 0 || !wish.isNeeded;
      ui.btnOK.interactable = canSave;
      ui.btnOK.node.opacity = canSave ? 255 : 150;
    };
    const turn = (id: number) => {
      const { chosen } = this;
      const next = chosen.includes(id) ? chosen.filter((each) => each !== id) : wish.add(chosen, id);
      if (!next) toast(word('rare_up_card_full'));
      this.chosen = next ?? chosen;
      show();
    };
    show();
  }

  /** Shows a choice that only the button below the list saves. */
  protected chooseAndConfirm(wish: Wish, done?: () => void): void {
    const save = () => {
      const { chosen } = this;
      wish.save(chosen, () => {
        // The player may have changed his choice since
        if (this.IsActive && this.chosen === chosen) this.Leave();
        done?.();
      });
    };
    onClick(this.ui.btnOK, () => askIfFewer(wish.all - this.chosen.length, save));
    this.choose(wish);
  }
}

/** `extra` is a second line for the question. */
function askIfFewer(left: number, goOn: () => void, extra?: string): void {
  if (left <= 0) {
    goOn();
    return;
  }
  confirm(word('exit_wish_list_tips', left), goOn);
  if (extra) APP.DIALOG.SetExtraMsg(extra);
}

/** Adds a wish. If the pool has one wish for prizes of this rank, the new one replaces it. */
function addWish({ wishRule }: DrawPool, ids: readonly number[], id: number): number[] | null {
  if (fitsWishes(wishRule, [...ids, id])) return [...ids, id];
  const { candidates, all, rare, others } = wishRule;
  const isRare = (each: number) => candidates.some((prize) => prize.id === each && prize.isRare);
  if ((isRare(id) ? rare : others) > 1) return null;
  return [...ids.filter((each) => all > 1 && isRare(each) !== isRare(id)), id];
}

const wishOfPool = (pool: DrawPool): Wish => ({
  line: word(pool.isOfCards ? 'select_rare_tip' : 'select_core_tip'),
  candidates: pool.wishRule.candidates,
  chosen: pool.wishes,
  all: pool.wishRule.all,
  add: (ids, id) => addWish(pool, ids, id),
  save: (ids, done) => pool.wish(ids, done),
});

/**
 * Wishes for the race pools and the pool of all cards. Each race has its own limit (`HopeNum` in
 * `content/card-game/tables/draws.ts`), and a tap saves at once. Changing wishes is free.
 */
class BIZSelectWishCard extends WishChooser {
  private get pool(): DrawPool | undefined {
    return findDrawPool(DrawType.card, DrawCardType.Normal, 1);
  }

  override OnOpen(pool: DrawPool): void {
    pool.seeCandidates();
    this.Listen(EventType.OnCardPoolDataChange, () => this.Refresh());
    onClick(this.ui.btnOK, () => this.Leave());
  }

  override Leave(): void {
    const { pool } = this;
    const left = pool ? pool.wishRule.all - pool.wishes.length : 0;
    askIfFewer(left, () => super.Leave(), word('ensure_exit_wish_list'));
  }

  override OnRefresh(): void {
    const { pool } = this;
    if (!pool) return;
    const { wishes, wishRule } = pool;
    this.show({ ...wishRule, line: word('select_wish_tip') }, wishes, (id) =>
      IsHopecard(id) ? DeleteHopecard(id) : AddHopeCard(id),
    );
  }
}

class PoolWishChooser extends WishChooser {
  protected override readonly behaviour = BIBehaviourEnum.ShiningPoolWishList as BIBehaviourEnum;

  override OnOpen(pool: DrawPool, done?: () => void): void {
    pool.seeCandidates();
    this.chooseAndConfirm(wishOfPool(pool), done);
  }
}
class BIZSelectShiningWishCard extends PoolWishChooser {}
class BIZSelectActWishCard extends PoolWishChooser {}

/**
 * Wishes for cores. Both buttons save a complete list. An incomplete one can't be saved: after a question, the wishes
 * stay as they were.
 */
class BIZSelectWishCore extends WishChooser {
  protected override readonly behaviour = BIBehaviourEnum.ExclusiveWishList;
  private wish: Wish | null = null;
  private onSaved: (() => void) | undefined;

  override OnOpen(pool: DrawPool, done?: () => void): void {
    pool.seeCandidates();
    this.wish = wishOfPool(pool);
    this.onSaved = done;
    this.choose(this.wish);
    onClick(this.ui.btnOK, () => this.Leave());
  }

  override Leave(): void {
    const { wish, chosen, onSaved } = this;
    const left = wish ? wish.all - chosen.length : 0;
    if (left > 0) {
      confirm(word('drawCore_18', left), () => super.Leave());
      return;
    }
    super.Leave();
    if (chosen.some((id) => !wish?.chosen.includes(id))) wish?.save(chosen, () => onSaved?.());
  }
}

/**
 * The card that the player wants as a reward for many draws. How many: `TwoWeekDraws` in
 * `content/card-game/tables/parameters.ts`.
 */
class BIZSelectSecondWeekWishCard extends WishChooser {
  override OnOpen(row: number, chosen: number, done?: () => void): void {
    const wish: Wish = {
      line: word('own_choice_line'),
      candidates: BiweeklyCardConfig.Get(row)?.DefaultGirl.map((id) => ({ id })) ?? [],
      chosen: chosen ? [chosen] : [],
      all: 1,
      isNeeded: true,
      add: (_, id) => [id],
      save: ([id = 0], then) => APP.DATA.SecondWeekCardPool.SelectGirl(row, id, then),
    };
    this.chooseAndConfirm(wish, done);
  }
}

registerController('BIZSelectSecondWeekWishCard', BIZSelectSecondWeekWishCard);
registerController('BIZSelectWishCard', BIZSelectWishCard);
registerController('BIZSelectShiningWishCard', BIZSelectShiningWishCard);
registerController('BIZSelectActWishCard', BIZSelectActWishCard);
registerController('BIZSelectWishCore', BIZSelectWishCore);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSelectSecondWeekWishCard: BIZSelectSecondWeekWishCard;
    BIZSelectWishCard: BIZSelectWishCard;
    BIZSelectShiningWishCard: BIZSelectShiningWishCard;
    BIZSelectActWishCard: BIZSelectActWishCard;
    BIZSelectWishCore: BIZSelectWishCore;
  }
}
