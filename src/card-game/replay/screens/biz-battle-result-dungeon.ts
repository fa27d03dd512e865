import { ItemMajorType } from '../../../core/enums/game.ts';
import { registerController } from '../../../ui/index.ts';
import { APP } from '../../ground/app.ts';
import { word } from '../../ground/words.ts';
import { BattleResult } from '../../panels/battle-result.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { VIPConfig } from '../../tables/shops.ts';

/** The first stage has a card that is shown in its own way. */
const FIRST_STAGE = 100101;
/** How the display of cards is to look after a fight. */
const AFTER_FIGHT = 3;

/** Of a stage: with what friends of the house get more, and with cards that the player has never had. */
class BIZBattleResult_Dungeon extends BattleResult {
  private cards: readonly number[] = [];

  override OnRefresh(battle?: unknown, isWin = APP.BattleHandler?.isWin): void {
    super.OnRefresh(battle, isWin);
  }

  override ShowGold(gold: number): void {
    super.ShowGold(gold + this.VipRewards(gold));
  }

  /** What friends of the house get on top; the screen tells them why. */
  private VipRewards(gold: number): number {
    // In thousandths
    const bonus = VIPConfig.Get(APP.DATA.Role.vip)?.LineGoldBonus ?? 0;
    if (bonus) this.SetDesc(word('VIP_military_1', `${bonus / 10}%`));
    return Math.floor((gold * bonus) / 1000);
  }

  override ShowItems(ids: readonly number[], counts: readonly number[]): void {
    this.cards = ids.filter(
      // The bag holds them already: it is told before the result
      (id) => ItemConfig.Get(id)?.MajorType === ItemMajorType.Card && APP.DATA.CollectionBag.IsNew(id),
    );
    super.ShowItems(ids, counts);
  }

  /** New cards introduce themselves before the player goes on. */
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
