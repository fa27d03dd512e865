import {
  C2S_CardLuckDraw,
  type CardInfo,
  type OpCardPool,
  type Plain,
  type S2C_CardLuckDraw,
  type S2C_GetCardInfo,
} from '../../codec/index.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { GachaType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { askOnce } from '../../net/messages.ts';
import { type Award, showDrawnGems, showDrawnPartners } from '../../ui/rewards/show-ui-rewards.ts';
import { ShowUIQuickGet } from '../../ui/toolbox/navigation.ts';
import { showIfLost } from './gains-since.ts';

// Types of pools. Drawn partners have their own screen.
const ADVANCED_GEMS = 2;
const PARTNER_POOL = 3;
/** Number of draws that are paid with tickets, by type. */
const DRAWS: Partial<Record<GachaType, number>> = { [GachaType.One]: 1, [GachaType.Ten]: 10 };

/** The pools from which gems and partners are drawn. Their prices, chances and limits: `server/features/draws.ts`. */
export class DrawCard {
  /** State of the pools by id of `TableDrawCard`. `fAdNum` is the number of draws left for an advertisement. */
  cardPoolData: Record<number, Plain<CardInfo>> = {};

  SetPoolData({ infos = [] }: Plain<S2C_GetCardInfo>): void {
    for (const pool of infos) this.cardPoolData[pool.id ?? 0] = pool;
    EventManager.TriggerListener(EventType.OnCardPoolDataChange);
  }

  OpPoolData({ update = [] }: Plain<OpCardPool>): void {
    if (update.length) this.SetPoolData({ infos: update });
  }

  /**
   * Draws from a pool. Without enough tickets it offers to buy some, or only says so if `quickGet` is false.
   * `againCallback` runs when the result is shown, and after such a purchase.
   */
  Gacha(
    pool: RowOf<'TableDrawCard'>,
    gachaType: GachaType,
    againCallback: (() => void) | null = null,
    quickGet = true,
  ): void {
    // The server decides whether an advertisement pays for a draw.
    if (gachaType !== GachaType.AdFree) {
      const price = pool.ncost.find(([, , , draws]) => draws === DRAWS[gachaType]);
      if (!price) return;
      const [, ticket, count] = price;
      if (APP.DATA.ItemBag.GetCount(ticket) < count) {
        if (quickGet) ShowUIQuickGet(ticket, againCallback);
        else APP.Tips.ShowItemNotEnough(ticket);
        return;
      }
    }
    const show = (awards: readonly Award[]) => {
      if (pool.type === PARTNER_POOL) showDrawnPartners(awards, pool, gachaType, againCallback);
      else showDrawnGems(awards, pool.type === ADVANCED_GEMS ? 'advancedGems' : 'gems');
    };
    const onReply = ({ pawards = [] }: Plain<S2C_CardLuckDraw>) => {
      show(pawards);
      againCallback?.();
    };
    askOnce(C2S_CardLuckDraw, { id: pool.id, type: gachaType }, onReply, showIfLost(show));
  }

  Clear(): void {
    this.cardPoolData = {};
  }
}
