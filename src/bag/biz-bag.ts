import { C2S_UseJewellPlan } from '../codec/index.ts';
import { APP } from '../core/app.ts';
import { FunctionType } from '../core/enums/function-type.ts';
import { ItemIDEnum } from '../core/enums/item-id.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { Event_Name_UI, EventType } from '../core/events/event-type.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { Button } from '../engine/controls/button.ts';
import { List } from '../engine/controls/list.ts';
import { Node } from '../engine/node/node.ts';
import { Label } from '../engine/text/label.ts';
import { ask } from '../net/messages.ts';
import { registerController } from '../ui/controller/registry.ts';
import { onClick } from '../ui/nodes/clicks.ts';
import { ShowAssets } from '../ui/toolbox/cells.ts';
import { GetItemIcon$ } from '../ui/toolbox/icons.ts';
import { at } from '../ui/view/parts.ts';
import { withView } from '../ui/view/screen.ts';
import { type BagUnit, fillUnits, type Selecting } from '../ui/widgets/bag-unit.ts';
import { TapGroup } from '../ui/widgets/tap-group.ts';
import { UIRoleHead } from '../ui/widgets/ui-role-head.ts';
import { Character } from './character.ts';
import './tabs.ts';
import type { BagTap } from './tabs.ts';

const { DIAMOND, COIN, POWER } = ItemIDEnum;
const GEMS = 0;
const EQUIPMENT = 1;
const ITEMS = 2;

/** Captions beside the plans, and without them. */
const PLANS = 10891;
const BAG = 10890;
const NOTHING_TO_MERGE = 10846;

/** With what the character wears: nobody should see it come piece by piece. */
async function loadBag(): Promise<void> {
  const worn = Object.values(APP.DATA.PetData.GetCharacter()?.equips ?? {});
  await Promise.all([resourceManager.resPrefabBag.load(), ...worn.map(({ cfg }) => GetItemIcon$(cfg))]);
}

/** The character with all that it wears, the ways to make it stronger, and below it what the player owns. */
export class BIZBag
  extends withView({
    name: 'UIBag',
    load: loadBag,
    layer: 1,
    ui: {
      assets: Node,
      UIRoleInfo: UIRoleHead,
      up: Character,
      btnWeapon: Button,
      btnPartner: Button,
      btnCostume: Button,
      btnGem: Button,
      btnArcane: Button,
      tabs: at('down/TapGroup', TapGroup),
      plans: at('down/SchemeTapGroup', TapGroup),
      caption: at('down/label', Label),
      BtnScreen: Button,
      BtnSynthesis: Button,
      BtnDecompose: Button,
      NoData: Node,
      itemList: List,
      RootDetailInfo: Node,
    },
  })
  implements Selecting
{
  currentSelectIndex: number | null = null;
  curTap: BagTap | null = null;
  curSelectUnit: BagUnit | null = null;
  /** One for each row that any tab has had. */
  readonly UnitList: BagUnit[] = [];
  private taps: Record<number, BagTap> = {};

  override OnOpen(tab = GEMS): void {
    const { ui } = this;
    ShowAssets(ui, ui.assets, [DIAMOND, COIN, POWER]);
    APP.Helper.GemHelper.DeleScreenIndex();
    ui.up.show(ui, (part) => this.Additive('BIZGemInlay', part));
    this.bindButtons();
    ui.itemList.renderEvent = (cell, row) => this.showUnit(cell, row);
    ui.itemList.node.on('touch-start', () => this.currentSelectIndex === GEMS && this.deselect());
    ui.tabs.OnClick = (index) => this.openTab(index);
    ui.tabs.SetTags(tab);
    ui.plans.OnClick = (plan) => this.usePlan(plan);
    ui.plans.SetTags(APP.DATA.PetData.GetCharacter()?.schPid ?? 0);
    this.Listen(Event_Name_UI.Bag_Click_Item_Reset, ([id]) => this.select(id));
    this.Listen(EventType.OnBagChanged, this.refreshList);
    // What would be a gain depends on what is worn.
    this.Listen(EventType.OnPetDataChange, this.refreshList);
  }

  override OnPassive(): void {
    super.OnPassive();
    APP.Helper.GemHelper.DeleScreenIndex();
    for (const unit of this.UnitList) unit.Clear();
    this.taps = {};
    this.curTap = this.currentSelectIndex = this.curSelectUnit = null;
  }

  private bindButtons(): void {
    const { ui } = this;
    onClick(ui.btnWeapon, () => this.Additive('BIZWeapon'));
    onClick(ui.btnCostume, () => APP.BIZ.Active('BIZCostume'));
    onClick(ui.btnGem, () => this.Additive('BIZGemOverview'));
    this.bindIfOpen(ui.btnPartner, FunctionType.PartnerDevelop, 'BIZPartner');
    this.bindIfOpen(ui.btnArcane, FunctionType.ArcaneSkill, 'BIZArcaneSkill');
    onClick(ui.BtnDecompose, () => this.Additive('BIZEquipDecompose'));
    onClick(ui.BtnSynthesis, () => this.deselect() || this.merge());
    onClick(ui.BtnScreen, () => this.deselect() || this.chooseGemPart());
  }

  private bindIfOpen(button: Button, type: FunctionType, screen: string): void {
    const { ConditionHelper } = APP.Helper;
    button.node.active = ConditionHelper.IsFunctionOpenNew(type, true);
    onClick(button, () => ConditionHelper.IsFunctionOpenNew(type) && this.Additive(screen));
  }

  // --- The bag

  private merge(): void {
    const gems = APP.Helper.GemHelper.GetComposeGems();
    if (gems.length) this.Additive('BIZSynthesis', gems);
    else APP.Tips.Show_AutoCloseById(NOTHING_TO_MERGE, 1);
  }

  private chooseGemPart(): void {
    this.Additive('BIZGemScreen', this.ui.BtnScreen.node, [], () => this.RefreshBag());
  }

  /** Which gems lie in the equipment, and so which are free, is up to the plan. */
  private usePlan(plan: number): void {
    const character = APP.DATA.PetData.GetCharacter();
    if (!character || plan === character.schPid) return;
    this.deselect();
    ask(
      C2S_UseJewellPlan,
      { petId: character.id, idx: plan + 1 },
      () => {
        character.schPid = plan;
      },
      () => this.showPlan(),
    );
  }

  /** Also the old one again, when the server has refused another. */
  private showPlan(): void {
    if (!this.ui.isOpen) return;
    this.ui.plans.SetShowIndex(APP.DATA.PetData.GetCharacter()?.schPid ?? 0);
    this.ui.up.showGems();
    this.RefreshBag();
  }

  private openTab(index: number): void {
    if (index === this.currentSelectIndex) return;
    this.deselect();
    this.RefreshBag(index);
  }

  /** Lists the open tab anew from its top, or another one. */
  RefreshBag(index = this.currentSelectIndex ?? GEMS): void {
    const { ui } = this;
    if (index !== this.currentSelectIndex) this.curSelectUnit = null;
    this.currentSelectIndex = index;
    ui.BtnScreen.node.active = ui.BtnSynthesis.node.active = ui.plans.node.active = index === GEMS;
    ui.BtnDecompose.node.active = index === EQUIPMENT;
    ui.caption.text = APP.moreLanguageMgr.getMoreStr(index === GEMS ? PLANS : BAG);
    this.switchTap(index);
    this.refreshList();
    ui.itemList.scrollToTop();
  }

  private switchTap(index: number): void {
    const name = `BagTap${index}`;
    this.taps[index] ??= this.Additive(name, this.ui.RootDetailInfo, this) as BagTap;
    if (this.curTap) this.curTap.IsActive = false;
    this.curTap = this.taps[index];
    this.curTap.IsActive = true;
    EventManager.TriggerListener(EventType.OnBIZActive, name);
    APP.GUIDE.OnStartJudgment();
  }

  /** What was selected stays so wherever it is now; if it has gone, the first one takes its place. */
  private refreshList(): void {
    const records = this.curTap!.RefreshShowList();
    const selected = this.curSelectUnit?.data?.id;
    fillUnits(this.UnitList, records, this);
    this.ui.NoData.active = records.length === 0;
    if (selected !== undefined) {
      const row = records.findIndex(({ id }) => id === selected);
      this.curSelectUnit = records.length ? this.UnitList[Math.max(0, row)]! : null;
    }
    this.ui.itemList.numItems = records.length;
  }

  private showUnit(cell: Node, row: number): void {
    const unit = this.UnitList[row]!;
    unit.BindTrans(cell, (tapped) => this.tapUnit(tapped));
    if (this.currentSelectIndex === GEMS) {
      unit.SetBlockActive(APP.Helper.GemHelper.IsHasSameTypeGemInCurSchema(unit.data!.id, true));
    }
    if (this.currentSelectIndex !== ITEMS) unit.RefreshRedot();
  }

  private tapUnit(unit: BagUnit): void {
    const before = this.curSelectUnit;
    before?.SetSelect(false);
    if (unit === before) {
      this.deselect();
      return;
    }
    this.curSelectUnit = unit;
    unit.SetSelect(this.currentSelectIndex === GEMS);
    this.curTap!.ShowDetail(this.ui.RootDetailInfo, unit);
  }

  /** Hides what tells of the selected one. False when none was. */
  private deselect(): boolean {
    if (!this.curSelectUnit) return false;
    this.curTap?.HideDetail();
    this.select();
    return true;
  }

  /** The first one of an item, or none. */
  private select(id?: number): void {
    this.curSelectUnit?.SetSelect(false);
    const shown = this.UnitList.slice(0, this.ui.itemList.numItems);
    this.curSelectUnit = (id && shown.find(({ data }) => data?.id === id)) || null;
    this.curSelectUnit?.SetSelect(true);
  }
}

registerController('BIZBag', BIZBag);

declare module '../core/screens.ts' {
  interface Screens {
    BIZBag: BIZBag;
  }
}
