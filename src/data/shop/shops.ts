import {
  C2S_GetShopInfo,
  C2S_ResetShopInfo,
  type ItemMap,
  type Plain,
  S2C_GetAllShops,
  S2C_GetShopInfo,
  S2C_ResetShopInfo,
} from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { ask, hear } from '../../net/messages.ts';
import { requiredRow } from '../changes.ts';

const FREE = 0;

/** One slot of a shop. The object is updated when the server sends new data. */
export interface ShopEntry {
  /** `b` is the number bought in the present period, `p` the slot. */
  data: Plain<ItemMap>;
  /** Goods and price. `buyLimit` 0 means no limit. */
  table: RowOf<'TableShopPool'>;
}

export interface Shop {
  infos: ShopEntry[];
  pro: number | undefined;
  time: number | undefined;
  itemTime: number | undefined;
  leftFreeNum: number;
  freeBegin: number;
}

/**
 * The goods of the item shops, by shop type. When purchase limits start again is decided in
 * `server/features/shops.ts`.
 */
export class Shops {
  shopItemData: Record<number, Shop> = {};

  Init(): void {
    const record = (info: Plain<S2C_GetShopInfo>) => this.SetTapData({ infos: [info] });
    hear(S2C_GetShopInfo, record);
    hear(S2C_ResetShopInfo, record);
    hear(S2C_GetAllShops, (message) => this.SetTapData(message));
  }

  /** Loads a shop. `callback` runs when its new data are stored. For `atEnd` see `ask`. */
  SyncShopInfo(shopType: number, callback?: () => void, atEnd?: (isAnswered: boolean) => void): void {
    const done = () => callback?.();
    ask(C2S_GetShopInfo, { shop_type: shopType }, done, atEnd);
  }

  /** Undefined before the shop has been loaded. */
  GetShopByType(shopType: number): Shop | undefined {
    return this.shopItemData[shopType];
  }

  SetTapData({ infos = [] }: Plain<S2C_GetAllShops>): void {
    for (const info of infos) this.RecordSinglelShop(info);
    EventManager.TriggerListener(EventType.OnShopsChange);
  }

  RecordSinglelShop(info: Plain<S2C_GetShopInfo>): void {
    const { shop_type = 0, items = [] } = info;
    const known = new Map(this.shopItemData[shop_type]?.infos.map((entry) => [entry.data.id, entry]));
    this.shopItemData[shop_type] = {
      infos: items.flatMap((data) => {
        const entry = known.get(data.id);
        return entry ? Object.assign(entry, { data }) : entryOf(data);
      }),
      pro: info.reset_times,
      time: info.remaining_time,
      itemTime: info.item_remaining_time,
      leftFreeNum: info.free_times ?? 0,
      freeBegin: info.free_count_begin ?? 0,
    };
  }

  /** Whether a shop has free goods. */
  CheckRed(): boolean {
    return Object.values(this.shopItemData).some(({ infos }) =>
      infos.some(({ data: { b = 0 }, table }) => table.buyType === FREE && (b === 0 || b < table.buyLimit!)),
    );
  }

  Clear(): void {
    this.shopItemData = {};
  }

  // Not called in this client

  /** Requests new goods for a shop. */
  RefushShopInfo(shopType: number, callback?: () => void): void {
    const done = () => callback?.();
    ask(C2S_ResetShopInfo, { shop_type: shopType }, done);
  }
}

/** Empty for goods that the tables don't contain. */
function entryOf(data: Plain<ItemMap>): ShopEntry[] {
  const table = requiredRow('TableShopPool', data.id ?? 0);
  if (!table) return [];
  const places = Object.values(ResTablesConfig.Ins.getTableByName('TablePvpShop'));
  const place = places.find(({ poolID }) => poolID === table.poolId);
  // Negative limits never reset.
  table.buyLimit = Math.abs(place?.buyNum ?? 0);
  table.gap = place?.gap ?? 0;
  return [{ data, table }];
}
