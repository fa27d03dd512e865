import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askWithRetry, C2S } from '../../ground/requests.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { canPay } from '../../toolbox/paying.ts';
import type { AuctionItem } from '../../wire/camp.ts';
import type { BodyOf } from '../../wire/messages.ts';
import type { Gained } from '../../wire/records.ts';
import { ifLate } from '../camp/if-late.ts';

/** `auction_state` of a sold item. */
const FINISHED = 3;
/** `item_state` of a free item that introduces the auction. */
const OFFERED = 1;

const isThere = ({ auction_id, auction_state }: AuctionItem) =>
  auction_id !== 0 && auction_state !== FINISHED;

/**
 * The camp's auction: members buy what a beaten boss has left. When goods are on sale, and how many a player can buy:
 * `server/card-game/camps/auction.ts`.
 */
export class Auction {
  private Data: readonly AuctionItem[] = [];
  private guide = false;

  Begin(): void {
    resetData(this);
    if (APP.DATA.Campsite.GetSelfCampsite()) this.GetData();
  }

  GetData(done?: () => void): void {
    ask(C2S('cs.GetAuctionList'), {}, ({ auction_list }) => {
      this.Data = auction_list;
    });
    ask(C2S('cs.GuideAuctions'), {}, ({ guide_items }) => {
      this.SetGuideData(guide_items);
      done?.();
    });
  }

  /** All items, also those that are sold. */
  get lots(): readonly AuctionItem[] {
    return this.Data;
  }

  /** `onLate` runs if another member has just bought the item. */
  Buy({ auction_id, price }: AuctionItem, done: (award: Gained[]) => void, onLate?: () => void): void {
    if (!canPay([[ItemIDEnum.CampCoin, price]])) return;
    const take = ({ auction_list, award }: BodyOf<'cs.S2C_AuctionBuy'>) => {
      this.Data = auction_list;
      this.guide = false;
      done(award);
    };
    askWithRetry(C2S('cs.AuctionBuy'), { auction_id }, take, ifLate('auction_lot_gone', onLate));
  }

  SetGuideData(items: readonly { item_state: number }[]): void {
    this.guide = this.isHour && items.some(({ item_state }) => item_state === OFFERED);
  }

  GetAuctionList(): AuctionItem[] {
    return this.Data.filter(isThere);
  }

  /** Whether the red point can appear at this hour. */
  private get isHour(): boolean {
    const [from = 0, , to = 0] = SystemConfig.Get('SpecialAuctionTime') ?? [];
    const hour = APP.TIME.Date(APP.TIME.Now()).getHours();
    return from <= hour && hour < to;
  }

  GetReDOT(): boolean {
    return this.guide || (this.isHour && this.GetAuctionList().length > 0);
  }

  // Not called in this client

  CanShow = (): boolean => this.guide;
}

registerRecord('Auction', Auction);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Auction: Auction;
  }
}
