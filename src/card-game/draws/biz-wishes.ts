import { BIBehaviourEnum } from '../../net/report/behaviour.ts';
import { type DrawPool, findDrawPool } from '../data/draws/draw-pool.ts';
import { fitsWishes, type Prize } from '../rules/draws.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { BiweeklyCardConfig } from '../tables/draws.ts';
import { DrawCardType, DrawType, RACES } from '../tables/enums/cards.ts';
import {
  APP,
  Button,
  CardCell,
  cardView,
  confirm,
  Label,
  onClick,
  registerController,
  rows,
  toast,
  withPopUp,
  word,
} from '../toolbox/index.ts';

/** Who may be chosen, and who is told of it. */
interface Wish {
  line: string;
  candidates: readonly Pick<Prize, 'id'>[];
  chosen: readonly number[];
  all: number;
  /** Without a choice there is nothing to save. */
  isNeeded?: boolean;
  /** The choice with one more; nothing when there is no place for it. */
  add(ids: readonly number[], id: number): number[] | null;
  save(ids: readonly number[], done: () => void): void;
}

/** Seconds over a choice. */
const LONG = 60;

/** The player chooses among all that may be chosen, and it counts once he says so. */
class WishChooser extends withPopUp({
  name: 'UISelectUpRareCard',
  load: cardView('draws/UISelectUpRareCard'),
  layer: 3,
  ui: { line: Label, cards: rows({ card: CardCell }), count: Label, btnOK: Button },
}) {
  /** Of an undecided player the studio wants to hear. */
  protected readonly behaviour: BIBehaviourEnum = BIBehaviourEnum.NormalPoolWishList;
  private openedAt = 0;

  override OnPassive(): void {
    super.OnPassive();
    if (APP.TIME.Now() - this.openedAt >= LONG) APP.Helper.BIHelper.Send(this.behaviour, APP.TIME.Now());
  }

  protected choose(wish: Wish, done?: () => void): void {
    const { ui } = this;
    this.openedAt = APP.TIME.Now();
    let ids = [...wish.chosen];
    const show = () => {
      ui.cards.show(wish.candidates, ({ card }, { id }) => {
        card.Show(id, { isChosen: ids.includes(id) });
        onClick(card.node, () => turn(id));
      });
      ui.count.text = word('already_select', ids.length, wish.all);
      const canSave = ids.length > 0 || !wish.isNeeded;
      ui.btnOK.interactable = canSave;
      ui.btnOK.node.opacity = canSave ? 255 : 150;
    };
    const turn = (id: number) => {
      const next = ids.includes(id) ? ids.filter((each) => each !== id) : wish.add(ids, id);
      if (!next) toast(word('rare_up_card_full'));
      ids = next ?? ids;
      show();
    };
    ui.line.text = wish.line;
    const save = () =>
      wish.save(ids, () => {
        if (this.IsActive) this.Leave();
        done?.();
      });
    onClick(ui.btnOK, () => {
      const left = wish.all - ids.length;
      if (left > 0) confirm(word('exit_wish_list_tips', left), save);
      else save();
    });
    show();
  }
}

const raceOf = (id: number): number => CharacterConfig.Get(id)?.Race ?? 0;
const racePool = (race: number) => findDrawPool(DrawType.card, DrawCardType.RacePool, race)!;

/** Each people has a wish of its own. They count in its pool and in that of all cards. */
function ofPeoples(): Wish {
  const chosen = RACES.flatMap((race) => racePool(race).wishes);
  return {
    line: word('select_wish_tip'),
    candidates: RACES.flatMap((race) => racePool(race).wishRule.candidates),
    chosen,
    all: RACES.reduce((sum, race) => sum + racePool(race).wishRule.all, 0),
    add(ids, id) {
      const race = raceOf(id);
      const own = ids.filter((each) => raceOf(each) === race);
      const { wishRule } = racePool(race);
      if (fitsWishes(wishRule, [...own, id])) return [...ids, id];
      // Where there is one place, the next one takes it
      return wishRule.all === 1 ? [...ids.filter((each) => !own.includes(each)), id] : null;
    },
    save(ids, done) {
      const changed = RACES.filter(
        (race) =>
          String(chosen.filter((id) => raceOf(id) === race)) !==
          String(ids.filter((id) => raceOf(id) === race)),
      );
      const next = () => {
        const race = changed.shift();
        if (race)
          racePool(race).wish(
            ids.filter((id) => raceOf(id) === race),
            next,
          );
        else done();
      };
      next();
    },
  };
}

const ofPool = (pool: DrawPool): Wish => ({
  line: word(pool.isOfCards ? 'select_rare_tip' : 'select_core_tip'),
  candidates: pool.wishRule.candidates,
  chosen: pool.wishes,
  all: pool.wishRule.all,
  add(ids, id) {
    if (fitsWishes(pool.wishRule, [...ids, id])) return [...ids, id];
    return pool.wishRule.all === 1 ? [id] : null;
  },
  save: (ids, done) => pool.wish(ids, done),
});

/** For peoples' pools and that of all cards. */
class BIZSelectWishCard extends WishChooser {
  override OnOpen(pool: DrawPool, done?: () => void): void {
    pool.seeCandidates();
    this.choose(ofPeoples(), done);
  }
}
class OfOnePool extends WishChooser {
  protected override readonly behaviour = BIBehaviourEnum.ShiningPoolWishList as BIBehaviourEnum;

  override OnOpen(pool: DrawPool, done?: () => void): void {
    pool.seeCandidates();
    this.choose(ofPool(pool), done);
  }
}
class BIZSelectShiningWishCard extends OfOnePool {}
class BIZSelectActWishCard extends OfOnePool {}
class BIZSelectWishCore extends OfOnePool {
  protected override readonly behaviour = BIBehaviourEnum.ExclusiveWishList;
}
/** Whoever has drawn often enough names one himself. */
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
    this.choose(wish, done);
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
