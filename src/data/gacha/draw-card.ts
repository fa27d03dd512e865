import type { CardInfo, OpCardPool, Plain, S2C_GetCardInfo } from '../../codec/index.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';

/** The pools that gems and partners are drawn from. */
export class DrawCard {
  /** As the server last told them, by the rows of `TableDrawCard`. `fAdNum`: draws left that cost an advertisement. */
  cardPoolData: Record<number, Plain<CardInfo>> = {};

  SetPoolData({ infos = [] }: Plain<S2C_GetCardInfo>): void {
    for (const pool of infos) this.cardPoolData[pool.id ?? 0] = pool;
  }

  OpPoolData({ update = [] }: Plain<OpCardPool>): void {
    if (!update.length) return;
    this.SetPoolData({ infos: update });
    EventManager.TriggerListener(EventType.OnCardPoolDataChange);
  }

  Clear(): void {
    this.cardPoolData = {};
  }
}
