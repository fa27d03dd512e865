import type { ShopEntry } from '../data/index.ts';
import {
  APP,
  at,
  Button,
  canPay,
  cell,
  EventType,
  FunctionType,
  GetFormatCountStr,
  GetItemIcon$,
  GetItemName,
  ItemUnit,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  type Row,
  type RowOf,
  registerController,
  resourceManager,
  rows,
  ShowItemDetail,
  Sprite,
  TapGroup,
  textOf,
  UpdateButtonLabel,
  withPopUp,
} from '../ui/index.ts';

export enum GameplayStoreType {
  AbyssChallenge = 14,
  Mutation = 12,
  FreeMode = 15,
  Arena = 16,
}

interface Tab {
  shopType: GameplayStoreType;
  title: number;
  /** The function that must be unlocked for this shop. */
  type: FunctionType;
}

const TABS: readonly Tab[] = [
  { shopType: GameplayStoreType.AbyssChallenge, title: 12000, type: FunctionType.AbyssChallenge },
  { shopType: GameplayStoreType.Mutation, title: 12001, type: FunctionType.Mutation },
  { shopType: GameplayStoreType.FreeMode, title: 12002, type: FunctionType.FreeMode },
  { shopType: GameplayStoreType.Arena, title: 12004, type: FunctionType.Arena },
];

/** Text ids by the days after which the purchase limit resets. */
const PERIODS: Record<number, number> = { [-1]: 10682, 1: 10679, 7: 10680, 30: 10681 };
const LIMITED = 10683;

const GOODS = {
  goods: at('goods/content', ItemUnit),
  title: Label,
  limitLabel: Label,
  soldOut: Node,
  btnBuy: cell({ button: at('', Button), icon: Sprite, num: Label }),
};

/**
 * Shops for the battle modes' own currencies: a single shop, or tabs with those of all unlocked modes. Prices,
 * purchase limits and the days after which these start again: `content/tables/goods/shops.ts`. The goods never change.
 */
class BIZGameplayStore extends withPopUp({
  name: 'UIGameplayStore',
  load: () => resourceManager.resPrefabCommon.loadUIGameplayStore(),
  close: 'content/boarder/btnClose',
  ui: {
    title: at('content/boarder/title', Label),
    list: at('content/list', rows(GOODS)),
    currencyList: rows({ icon: Sprite, num: Label }),
    scroll: at('content/scroll', Node),
    tapGroup: TapGroup,
  },
}) {
  private ShopType = 0;
  /** Whether a tab's shop is loading. */
  private inputBlock = false;
  /** Whether the server has answered for this shop. After a refusal, another tap on the tab requests it again. */
  private isLoaded = false;

  /** Opens one shop, or tabs without `shopType`. */
  override OnOpen(shopType = 0, title = ''): void {
    const fixed = TABS.find((tab) => tab.shopType === shopType);
    this.ui.title.text = fixed ? textOf(fixed.title) : title;
    this.ui.scroll.active = shopType === 0;
    this.Listen(EventType.OnShopsChange, this.RefushList);
    this.Listen(EventType.OnBagChanged, this.RefushList);
    if (shopType === 0) {
      this.showTabs();
    } else {
      this.growList();
      this.open(shopType);
    }
  }

  /** Extends the list into the space of the tabs. A part of the next row shows that there is more. */
  private growList(): void {
    const { list, scroll } = this.ui;
    const { node } = list.list;
    node.height += scroll.height;
    node.y -= scroll.height / 2;
  }

  private showTabs(): void {
    const { tapGroup, title } = this.ui;
    const tabs = TABS.filter(({ type }) => APP.Helper.ConditionHelper.IsFunctionOpenNew(type, true));
    tapGroup.SetCount(tabs.length);
    tapGroup.items.forEach((item, i) =>
      UpdateButtonLabel(item.node, textOf(tabs[i]?.title ?? TABS[0]!.title)),
    );
    tapGroup.OnClick = (index) => {
      const tab = tabs[index];
      if (this.inputBlock)
        tapGroup.SetShowIndex(tabs.findIndex(({ shopType }) => shopType === this.ShopType));
      else if (tab && (tab.shopType !== this.ShopType || !this.isLoaded)) {
        title.text = textOf(tab.title);
        this.open(tab.shopType);
      }
    };
    tapGroup.SetTags(0);
  }

  private open(shopType: number): void {
    const { ui } = this;
    this.ShopType = shopType;
    this.inputBlock = true;
    // Shows the shop's known goods before the reply, instead of the previous shop's.
    this.RefushList();
    APP.DATA.Shops.SyncShopInfo(shopType, undefined, (isAnswered) => {
      this.isLoaded = isAnswered;
      this.inputBlock = false;
      if (ui.isOpen) this.RefushList();
    });
  }

  RefushList(): void {
    const { infos = [] } = APP.DATA.Shops.GetShopByType(this.ShopType) ?? {};
    const entries = [...infos].sort((a, b) => (a.data.p ?? 0) - (b.data.p ?? 0));
    const currencies = [...new Set(entries.map(({ table }) => table.buyId))];
    this.ui.currencyList.show(currencies, ({ node, icon, num }, currency) => {
      const count = APP.DATA.ItemBag.GetCount(currency);
      GetItemIcon$(currency, null, icon);
      num.text = GetFormatCountStr(count)[0];
      onClick(node, () => ShowItemDetail(currency, count));
    });
    this.ui.list.show(entries, (row, entry) => this.showGoods(row, entry));
  }

  private showGoods(
    { goods, title, limitLabel, soldOut, btnBuy }: Row<typeof GOODS>,
    entry: ShopEntry,
  ): void {
    const { randItemId, randItemNum, buyId, buyNum } = entry.table;
    const { b: bought = 0, p: slot = 0 } = entry.data;
    const place = ResTablesConfig.Ins.getTablePvpShop(this.ShopType, slot);
    const limit = Math.abs(place?.buyNum ?? 0);
    const isSoldOut = limit > 0 && bought >= limit;
    goods.Show(randItemId, randItemNum, () => ShowItemDetail(randItemId, 0, false));
    title.text = GetItemName(randItemId);
    limitLabel.text = limit ? `${periodOf(place!)}${textOf(LIMITED)}: ${bought}/${limit}` : '';
    soldOut.active = isSoldOut;
    btnBuy.node.active = !isSoldOut;
    btnBuy.num.text = String(buyNum);
    GetItemIcon$(buyId, null, btnBuy.icon);
    onClick(btnBuy.node, () => this.buy(entry));
  }

  private buy(entry: ShopEntry): void {
    const { buyId, buyNum } = entry.table;
    if (!canPay(buyId, buyNum)) return;
    APP.Helper.ShopHelper.Buy(this.ShopType, entry, (count) => {
      entry.data.b = (entry.data.b ?? 0) + count;
      this.RefushList();
    });
  }
}

/** The name of the period in which the limit resets. Negative limits never do. */
function periodOf({ buyNum, gap }: RowOf<'TablePvpShop'>): string {
  const period = PERIODS[gap];
  return buyNum > 0 && period ? textOf(period) : '';
}

registerController('BIZGameplayStore', BIZGameplayStore);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGameplayStore: BIZGameplayStore;
  }
}
