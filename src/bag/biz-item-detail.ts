/*
 * Shows a pop-up for one item with its description, amount, sources and a use button. OnOpen looks
 * up the item's row and fills these parts in turn. Source links and items with a target screen
 * both end in goTo, which leaves the pop-up and navigates. Boxes are opened in place: each reply
 * shows the awards, then updates the count or closes the pop-up.
 */
import { C2S_OpenBoxAward } from '../codec/index.ts';
import {
  APP,
  askEach,
  at,
  Button,
  copies,
  Event_Name_UI,
  EventManager,
  FunctionType,
  GetItemDes,
  GetItemName,
  GetQualityBanner$,
  ItemMajorType,
  ItemUnit,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  type RowOf,
  registerController,
  resourceManager,
  Sprite,
  showAwards,
  textOf,
  withPopUp,
} from '../ui/index.ts';

type Item = RowOf<'TableItem'>;
type OnLeave = (() => void) | null;

/** The `effect_type` of boxes that the player can open. */
const BOX = 10;

/**
 * An item's description, its sources, and a button to use it. Goods in boxes: `content/tables/goods/random.ts`. Each
 * tap opens one box.
 */
class BIZItemDetail extends withPopUp({
  name: 'UIItemDetail',
  load: () => resourceManager.resPrefabBag.loadUIItemDetail(),
  ui: {
    item: ItemUnit,
    banner: at('content/up/qualityBg', Sprite),
    itemName: Label,
    quality: at('content/up/qualityNode/quality', Label),
    numNode: Node,
    num: at('content/up/numNode/num', Label),
    desc: at('content/desc/desc', Label),
    getWay: Node,
    ways: at('content/getWay/ways', copies({ text: Label })),
    btnUse: Button,
  },
}) {
  /**
   * Kept for the taps that come later: openBox and the link to the material shop read it.
   */
  private id = 0;

  /** `onLeave` runs when the player follows a link to another screen. */
  override OnOpen(id: number, count = 0, withGetWays = true, withUse = false, onLeave: OnLeave = null): void {
    const item = ResTablesConfig.Ins.getItemData(id);
    if (!item) return;
    this.id = id;
    this.describe(item);
    this.showCount(count);
    this.showWays(withGetWays ? item.get_way : [], onLeave);
    // `count` is what the caller passed; for boxes, offerUse asks the bag itself.
    this.offerUse(item, withUse && count > 0, onLeave);
  }

  override OnPassive(): void {
    super.OnPassive();
    EventManager.TriggerListener(Event_Name_UI.Bag_Click_Item_Reset);
  }

  private describe({ id, type, quality }: Item): void {
    const { ui } = this;
    // A pet shows the quality it has grown to. For other items, or when that quality is missing or
    // 0, the table's quality applies.
    const grown = type === ItemMajorType.PET && APP.DATA.PetData.GetPetQuality(id)?.qu;
    ui.item.Show(id);
    GetQualityBanner$(grown || quality, ui.banner);
    ui.quality.text = APP.moreLanguageMgr.getQuality(grown || quality);
    ui.itemName.text = GetItemName(id);
    ui.desc.text = type === ItemMajorType.Gem ? APP.Helper.GemHelper.GetGemDesc(id) : GetItemDes(id);
  }

  private showCount(count: number): void {
    this.ui.numNode.active = count > 0;
    this.ui.num.text = String(count);
  }

  private showWays(ways: Item['get_way'], onLeave: OnLeave): void {
    const functions = ResTablesConfig.Ins.getTableFunOpen();
    const { hasLinks } = APP.Helper.ConditionHelper;
    // Just the first entry of each way counts. Types without a row in the function table drop out,
    // and if none is left the whole section hides.
    const known = hasLinks ? ways.flatMap(([type]) => functions[type] ?? []) : [];
    this.ui.getWay.active = known.length > 0;
    this.ui.ways.show(known, ({ node, text }, { id, name }) => {
      text.text = textOf(name);
      onClick(node, () => this.goTo(id, onLeave, id === FunctionType.MaterialShop ? [this.id] : []));
    });
  }

  private goTo(type: FunctionType, onLeave: OnLeave, args: unknown[] = []): void {
    // The pop-up closes and the caller's `onLeave` runs before the next screen is asked for.
    this.Leave();
    onLeave?.();
    APP.Helper.ConditionHelper.Goto(type, ...args);
  }

  private offerUse({ id, useto, effect_type }: Item, isAllowed: boolean, onLeave: OnLeave): void {
    const { btnUse } = this.ui;
    // A box needs one in the bag but not the caller's consent, so an owned box shows the button
    // even when `isAllowed` is false.
    const isBox = effect_type[0] === BOX && APP.DATA.ItemBag.GetCount(id) > 0;
    btnUse.node.active = isBox || (isAllowed && useto !== 0);
    // A target screen takes precedence. If there is none to go to, the button can only be visible
    // because of a box.
    onClick(btnUse, () => (isAllowed && useto ? this.goTo(useto, onLeave) : this.openBox()));
  }

  /** Opens one box per tap. Doesn't wait for the previous reply. */
  private openBox(): void {
    const { id } = this;
    const { ItemBag } = APP.DATA;
    // The last box closes the pop-up without waiting for the reply: with two boxes, the first tap
    // keeps it open and the second, at a count of 1, closes it.
    if (ItemBag.GetCount(id) <= 1) this.Leave();
    askEach(C2S_OpenBoxAward, { id }, ({ awards }) => {
      showAwards(awards);
      // Awards show even after the pop-up has closed, but the lines below work on the open pop-up.
      if (!this.ui.isOpen) return;
      if (this.ui.numNode.active) this.showCount(ItemBag.GetCount(id));
      // Quick taps can send several requests while the count is still above 1, so the boxes may
      // run out here instead of at the check before the request.
      if (!ItemBag.GetCount(id)) this.Leave();
    });
  }
}

registerController('BIZItemDetail', BIZItemDetail);

declare module '../core/screens.ts' {
  interface Screens {
    BIZItemDetail: BIZItemDetail;
  }
}
