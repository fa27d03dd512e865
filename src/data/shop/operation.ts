import type { MonthCard, OpMonthCard, Plain, S2C_GetMonthCardInfo } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import type { PrivilegeSubType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { DAY } from '../../core/time/calendar.ts';
import { celebrateCard } from '../../ui/rewards/bought-cards.ts';
import { applyChanges, requiredRow } from '../changes.ts';

export interface WeekMonthCard {
  /** Id in `TableVipYK`. */
  recharge_id: number;
  /** In seconds since 1970. */
  expired_time: number;
  /** The daily reward can be claimed. */
  awarded: boolean;
  nextreward_time: number;
  /** 1 while the card is valid. The server decides when it ends. */
  state: number;
  awarded_times: number;
}

const IN_FORCE = 1;

/** The player's month cards and the privileges that they grant (`content/tables/activity/privileges.ts`). */
export class Operation {
  /** By product id (1001 and 1002). */
  week_month: Record<number, WeekMonthCard> = {};
  /** Later cards are new. The account also loads again after a lost link, during which a payment may have arrived. */
  private isLoaded = false;

  OnWeekMonth({ cards = [] }: Plain<S2C_GetMonthCardInfo>): void {
    this.OpWeekMonth({ insert: cards });
    this.isLoaded = true;
  }

  OpWeekMonth(changes: Plain<OpMonthCard>): void {
    applyChanges(
      changes,
      (card) => this.UpdateWeekMonth(card),
      (id) => {
        const row = requiredRow('TableVipYK', id);
        if (row) delete this.week_month[row.czId];
      },
    );
    EventManager.TriggerListener(EventType.OnExchangeSendNotify);
  }

  UpdateWeekMonth(card: Plain<MonthCard>): void {
    const row = requiredRow('TableVipYK', card.recharge_id ?? 0);
    if (!row) return;
    const { expired_time: end = 0, state } = card;
    const known = this.week_month[row.czId]?.expired_time ?? 0;
    // A purchase adds many days, a correction of the server's clock less than one.
    const isBought = state === IN_FORCE && end - Math.max(known, APP.TIME.Now()) > DAY;
    if (this.isLoaded && isBought) celebrateCard(row.id);
    this.week_month[row.czId] = {
      recharge_id: row.id,
      expired_time: end,
      awarded: card.awarded ?? false,
      nextreward_time: card.nextreward_time ?? 0,
      state: state ?? 0,
      awarded_times: card.awarded_times ?? 0,
    };
  }

  IsMonthCardActive(czId: number): boolean {
    return this.week_month[czId]?.state === IN_FORCE;
  }

  CheckPrivilege(kind: PrivilegeSubType): boolean {
    const row = ResTablesConfig.Ins.getTableByName('TablePrivilege')[kind];
    return row !== undefined && this.IsMonthCardActive(row.czId);
  }

  Clear(): void {
    this.week_month = {};
    this.isLoaded = false;
  }

  // Not called in this client

  GetWeekMonthData(): Record<number, WeekMonthCard> {
    return this.week_month;
  }

  /** Offers of skins only exist in the card game. */
  GetSkinRecommendInfo(_skinId: number): { isBuy: boolean } | null {
    return null;
  }
}
