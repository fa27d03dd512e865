import { assetLoader } from '../../../core/resources/asset-loader.ts';
import { openAwaited } from '../../../ui/controller/openings.ts';
import type { Card } from '../../data/cards/card.ts';
import { IsAboveAwakeLevel } from '../../data/cards/helper/growing.ts';
import { CARD_GAME } from '../../ground/views.ts';
import type { CardHost } from '../../panels/card-pages.ts';
import type { Amount } from '../../rules/goods.ts';
import { type Awakening, nextAwakening, rareUpCosts } from '../../rules/levels.ts';
import {
  APP,
  askWithRetry,
  audioManager,
  C2S,
  FunctionType,
  GetCostItemNum,
  ItemIDEnum,
  madeOf,
  onClick,
  openCoinSource,
  PriceButton,
  RepeatTriggerItemUnit,
  ShowItemDetails,
  toast,
  watchScreen,
  word,
} from '../../toolbox/index.ts';
import type { GivenPieces } from '../details/biz-select-girl-by-race-and-rare.ts';

const noPieces = (): GivenPieces => ({ card: [], total: 0 });

/**
 * Awakens a card that has reached its level limit: raises the limit and gives it a star. Prices:
 * `content/card-game/tables/growth.ts`.
 */
export class Waking extends madeOf({ cost: [RepeatTriggerItemUnit], btnAwake: PriceButton }) {
  private card!: Card;
  private host!: CardHost;
  /** Pieces of other cards that the player has chosen for the price. */
  private given = noPieces();

  Show(card: Card, host: CardHost): void {
    if (card !== this.card) this.given = noPieces();
    Object.assign(this, { card, host });
    this.showCosts();
    // So that the awakening starts right after the reply. If it fails, opening the screen loads it again
    if (this.next) assetLoader.loadResArray(['cards/UIAwakening'], null, CARD_GAME).catch(() => {});
  }

  private get next(): Awakening | undefined {
    return nextAwakening(this.card.id, this.card.awakeLevel);
  }

  private get costs(): Amount[] {
    const { id, awakeLevel, limitLevel } = this.card;
    return this.next?.costs ?? rareUpCosts(id, awakeLevel, limitLevel) ?? [];
  }

  private held(item: number): number {
    return item === ItemIDEnum.Same_RaceAndRareGirl ? this.given.total : APP.DATA.ItemBag.GetCount(item);
  }

  private showCosts(): void {
    const { ui, costs } = this;
    const others = costs.filter(([item]) => item !== ItemIDEnum.Coin);
    for (const [i, cell] of ui.cost.entries()) {
      const cost = others[i];
      cell.node.active = cost !== undefined;
      if (!cost) continue;
      const [item, need] = cost;
      cell.SetIcon(item);
      cell.SetRBNum('');
      cell.SetBNum(GetCostItemNum(this.held(item), need));
      onClick(cell.node, () => this.findItem(cost));
    }
    const [value, size] = costs.find(([item]) => item === ItemIDEnum.Coin) ?? [ItemIDEnum.Coin, 0];
    ui.btnAwake.Show({
      text: word(this.next ? 'awake_now' : 'rare_up_now'),
      tone: 'gold',
      price: { value, size },
      go: () => this.awaken(),
    });
  }

  /** Lets the player choose cards that give the pieces, or shows the sources of any other item. */
  private findItem([item, need]: Amount): void {
    if (item === ItemIDEnum.Same_RaceAndRareGirl) this.choose();
    else ShowItemDetails(item, true, need);
  }

  private choose(): void {
    APP.BIZ.Additive('BIZSelectGirlByRaceAndRare', this.given, this.card, (given) => {
      this.given = given;
      this.showCosts();
    });
  }

  private awaken(): void {
    const { card, given, costs, next } = this;
    const missing = costs.filter(([item, need]) => this.held(item) < need);
    const { CardAwake, RareUp } = FunctionType;
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(next ? CardAwake : RareUp)) return;
    if (missing.some(([item]) => item === ItemIDEnum.Coin)) openCoinSource();
    else if (missing[0]) {
      toast(word('cost_not_enough'));
      this.findItem(missing[0]);
    } else if (APP.DATA.Player.level < (next?.playerLevel ?? 0)) toast(word('role_level_not_enought'));
    else if (next) {
      const body = { baseid: card.id, cost_items: given.card };
      const [paid] = costs.find(([item]) => item !== ItemIDEnum.Coin)!;
      const isWaiting = watchScreen();
      askWithRetry(C2S('cultivate.KnightPotentialUp'), body, () =>
        this.celebrate(card, isWaiting() ? paid : undefined),
      );
    } else askWithRetry(C2S('cultivate.KnightRareUp'), { baseid: card.id }, () => this.celebrate(card));
  }

  /**
   * A new star, which was paid with the item `paid`, has a screen of its own if the player has waited for it. A higher
   * rarity brings no star.
   */
  private celebrate(card: Card, paid?: number): void {
    const { host } = this;
    // The player may have gone on to another card
    if (!this.node.isValid || card !== this.card) return;
    this.given = noPieces();
    host.RefreshAll(card);
    const cheer = () => {
      host.Cheer(card);
      const { CardClone } = APP.DATA;
      if (CardClone.IsCloneGirl(card.uniqueId) && IsAboveAwakeLevel(card))
        APP.BIZ.Additive('BIZCloneDialogTips', card);
    };
    if (paid) openAwaited(() => APP.BIZ.Additive('BIZAwakening', card, paid, host, cheer));
    else {
      audioManager.playEffect('Break');
      cheer();
    }
  }
}
