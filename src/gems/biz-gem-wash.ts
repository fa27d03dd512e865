import { C2S_WashJewell } from '../codec/index.ts';
import {
  APP,
  askOnce,
  at,
  audioManager,
  Button,
  CostUnit,
  canPay,
  Event_Name_UI,
  EventManager,
  GetGemPartIcon$,
  GetItemIcon$,
  Label,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  Sprite,
  showAwards,
  type WashPrice,
  withPopUp,
} from '../ui/index.ts';
import type { BIZGemDetail } from './biz-gem-detail.ts';

/**
 * Washes a gem: turns it into another random one for a price (`Parameter.GemWashingPrices`), as often as the player
 * likes.
 */
class BIZGemWash extends withPopUp({
  name: 'UIGemWash',
  load: () => resourceManager.resPrefabBag.loadUIGemWash(),
  ui: {
    icon: at('content/gem/icon', Sprite),
    qualityBg: at('content/gem/qualityBg', Sprite),
    partBg: Sprite,
    partIcon: Sprite,
    desc: Label,
    cost: CostUnit,
    btnWash: Button,
  },
}) {
  private gem = 0;
  private washed = false;
  private detail: BIZGemDetail | null = null;

  override OnOpen(gem: number, [, , item, count]: WashPrice, detail: BIZGemDetail): void {
    this.gem = gem;
    this.washed = false;
    this.detail = detail;
    onClick(this.ui.btnWash, () => this.wash());
    this.showGem(item, count);
  }

  /** After a lost reply, the gem may have become another one. */
  override OnRefresh(): void {
    if (APP.DATA.GemsBag.Get(this.gem)) return;
    this.washed = false;
    this.Leave();
  }

  /** Selects the washed gem in the bag, in place of the one that it was. */
  override OnPassive(): void {
    super.OnPassive();
    if (!this.washed) return;
    this.detail?.SetData(ResTablesConfig.Ins.getItemData(this.gem)!);
    EventManager.TriggerListener(Event_Name_UI.Bag_Click_Item_Reset, this.gem);
  }

  private showGem(item: number, count: number): void {
    const { ui, gem } = this;
    GetItemIcon$(gem, null, ui.icon, ui.qualityBg);
    GetGemPartIcon$(gem, ui.partIcon, ui.partBg);
    ui.cost.Show(item, count);
    ui.desc.text = APP.Helper.GemHelper.GetGemDesc(gem);
  }

  private wash(): void {
    const { cost } = this.ui;
    if (!canPay(cost.itemId, cost.need)) return;
    const { gem, detail } = this;
    askOnce(C2S_WashJewell, { id: gem }, ({ awards = [] }) => {
      if (!awards[0]?.value) return;
      if (!this.ui.isOpen || this.gem !== gem) {
        // The player has left. The details may still show the gem that no longer exists.
        detail?.Refresh();
        showAwards(awards);
        return;
      }
      this.gem = awards[0].value;
      this.washed = true;
      audioManager.playEffect('sound_change');
      this.showGem(cost.itemId, cost.need);
    });
  }
}

registerController('BIZGemWash', BIZGemWash);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGemWash: BIZGemWash;
  }
}
