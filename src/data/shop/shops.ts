import {
  C2S_GetShopInfo,
  C2S_ResetShopInfo,
  type ItemMap,
  type Plain,
  S2C_GetAllShops,
  S2C_GetShopInfo,
  S2C_ResetShopInfo,
} from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { ask, hear } from '../../net/messages.ts';
import { knownRow } from '../changes.ts';

const FREE = 0;

/** One slot of a shop. Whoever holds it sees what the server tells of it later. */
export interface ShopEntry {
  /** `b`: how many were bought in the present period, `p`: the slot. */
  data: Plain<ItemMap>;
  /** The goods and their price. `buyLimit` 0 sets no limit. */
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

/** What the item shops have on sale, by their types. */
export class Shops {
  shopItemData: Record<number, Shop> = {};

  Init(): void {
    const record = (info: Plain<S2C_GetShopInfo>) => this.SetTapData({ infos: [info] });
    hear(S2C_GetShopInfo, record);
    hear(S2C_ResetShopInfo, record);
    hear(S2C_GetAllShops, (message) => this.SetTapData(message));
  }

  /** Asks for a shop's present state, which is stored before `callback` runs. `atEnd` as `ask` takes it. */
  SyncShopInfo(shopType: number, callback?: () => void, atEnd?: (isAnswered: boolean) => void): void {
    const done = () => callback?.();
    ask(C2S_GetShopInfo, { shop_type: shopType }, done, atEnd);
  }

  /** Asks for new goods. */
  RefushShopInfo(shopType: number, callback?: () => void): void {
    const done = () => callback?.();
    ask(C2S_ResetShopInfo, { shop_type: shopType }, done);
  }

  /** Nothing before the shop was synced. */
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

  /** Whether something free waits in a shop. */
  CheckRed(): boolean {
    return Object.values(this.shopItemData).some(({ infos }) =>
      infos.some(({ data: { b = 0 }, table }) => table.buyType === FREE && (b === 0 || b < table.buyLimit!)),
    );
  }

  Clear(): void {
    this.shopItemData = {};
  }
}

/** None for goods that the tables don't know. */
function entryOf(data: Plain<ItemMap>): ShopEntry[] {
  const table = knownRow('TableShopPool', data.id ?? 0);
  if (!table) return [];
  const places = Object.values(ResTablesConfig.Ins.getTableByName('TablePvpShop'));
  const place = places.find(({ poolID }) => poolID === table.poolId);
  // Below 0 it holds for ever.
  table.buyLimit = Math.abs(place?.buyNum ?? 0);
  table.gap = place?.gap ?? 0;
  return [{ data, table }];
}
