import { ItemMajorType } from '../../../core/enums/game.ts';
import { registerController } from '../../../ui/index.ts';
import { APP } from '../../ground/app.ts';
import { word } from '../../ground/words.ts';
import { BattleResult } from '../../panels/battle-result.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { VIPConfig } from '../../tables/shops.ts';

/** The first stage introduces its card in another way. */
const FIRST_STAGE = 100101;
/** Type of the card display after a fight. */
const AFTER_FIGHT = 3;

/** The result of a stage, with the VIP rank's bonus gold and an introduction of new cards. */
class BIZBattleResult_Dungeon extends BattleResult {
  private cards: readonly number[] = [];

  override OnRefresh(battle?: unknown, isWin = APP.BattleHandler?.isWin): void {
    super.OnRefresh(battle, isWin);
  }

  override ShowGold(gold: number): void {
    super.ShowGold(gold + this.VipRewards(gold));
  }

  /** The bonus gold of the player's VIP rank, which a line of text explains. */
  private VipRewards(gold: number): number {
    // In thousandths
    const bonus = VIPConfig.Get(APP.DATA.Role.vip)?.LineGoldBonus ?? 0;
    if (bonus) this.SetDesc(word('VIP_military_1', `${bonus / 10}%`));
    return Math.floor((gold * bonus) / 1000);
  }

  override ShowItems(ids: readonly number[], counts: readonly number[]): void {
    this.cards = ids.filter(
      // The bag contains them already, as its update arrives before the result
      (id) => ItemConfig.Get(id)?.MajorType === ItemMajorType.Card && APP.DATA.CollectionBag.IsNew(id),
    );
    super.ShowItems(ids, counts);
  }

  /** Introduces new cards, then calls `then`. */
  TryShowCardGetAni(stage: number, then: () => void): void {
    const display =
      this.cards.length && stage !== FIRST_STAGE
        ? this.Additive('BIZGachaCardDisplay', this.cards, AFTER_FIGHT)
        : null;
    if (display) display.onBack = then;
    else then();
  }
}

registerController('BIZBattleResult_Dungeon', BIZBattleResult_Dungeon);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZBattleResult_Dungeon: BIZBattleResult_Dungeon;
  }
}
