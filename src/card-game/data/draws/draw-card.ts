import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { keep } from '../../ground/slots.ts';
import type { SeasonDraws, SeasonPool } from '../../rules/draws.ts';
import { DrawType } from '../../tables/enums/cards.ts';
import { GMActivityType } from '../../tables/enums/shops.ts';
import type { DrawInfo, PoolRecord } from '../../wire/draws.ts';
import { isIn } from '../schedule/time-windows.ts';

/** How often the player has drawn from each pool, and whom he wishes for: as the server tells it after each change. */
export class DrawCard {
  private info: DrawInfo | null = null;
  /** The page on which the player has left the draws. */
  BIZIndex = 0;

  Listen(): void {
    hear(S2C('cultivate.DrawCardInfo'), (info) => {
      this.info = info;
      EventManager.TriggerListener(EventType.OnCardPoolDataChange);
    });
  }

  /** The pools that the server has set up for a while. */
  get GMData(): SeasonDraws | undefined {
    return APP.DATA.GMActivityManager.GetGMActivityData(GMActivityType.DrawCard);
  }

  readonly recordOf = (type: DrawType, kind: number, id: number): PoolRecord => {
    const records = (type === DrawType.card ? this.info?.girldraw : this.info?.excludraw) ?? [];
    const found = records.find(({ gachaid, drawid }) => gachaid === kind && drawid === id);
    return found ?? { gachaid: kind, drawid: id, curRound: 0, total: 0 };
  };

  /** The common count of all pools with a special number. */
  countOf(type: DrawType, special: number): { curRound: number; total: number } {
    const isOfCards = type === DrawType.card;
    const rounds = (isOfCards ? this.info?.girl_num : this.info?.exclu_num) ?? [];
    const totals = (isOfCards ? this.info?.girl_total : this.info?.exclu_total) ?? [];
    return {
      curRound: rounds.find(({ key }) => key === special)?.value ?? 0,
      total: totals.find(({ key }) => key === special)?.value ?? 0,
    };
  }

  /** Of cards, from all pools. */
  get allDraws(): number {
    return (this.info?.girldraw ?? []).reduce((sum, { total }) => sum + total, 0);
  }

  /** Those that are open now, the oldest first. */
  seasonPools(type: DrawType): SeasonPool[] {
    const pools = (type === DrawType.card ? this.GMData?.OnlyDraw : this.GMData?.OnlyWeapon) ?? [];
    return pools.filter(isOpen).sort((a, b) => a.ID - b.ID);
  }
}

function isOpen(pool: SeasonPool): boolean {
  const { OpenTimeType, OpenTime, CloseTime, OpenCondition, OpenParam1, OpenParam2 } = pool;
  const day = APP.TIME.GetServerOpenDay_ByTwelve();
  return (
    APP.Helper.ConditionHelper.IsCompositeConditionEnough(OpenCondition, OpenParam1, OpenParam2) &&
    isIn({ byDay: OpenTimeType === 1, from: OpenTime, to: CloseTime, separator: '|', day })
  );
}

keep('CardDraws', DrawCard);

declare module '../../ground/app.ts' {
  interface CardSlots {
    CardDraws: DrawCard;
  }
}
