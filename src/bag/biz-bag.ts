/*
 * Runs the bag screen: the character, a list with tabs for gems, equipment and items, and buttons
 * to related screens. Each tab has a BagTap that supplies the records and shows details, while
 * BIZBag keeps the open tab, the list and the marks on its cells. A tab change passes through
 * openTab, RefreshBag and switchTap to refreshList, whereas bag and pet events call refreshList
 * alone. That method needs `curTap`, so a tab must be open before it runs.
 */
import { C2S_UseJewellPlan } from '../codec/index.ts';
import {
  APP,
  ask,
  at,
  BagList,
  type BagUnit,
  Button,
  CURRENCIES,
  choosePlan,
  Event_Name_UI,
  EventManager,
  EventType,
  FunctionType,
  GetItemIcon$,
  Label,
  Node,
  onClick,
  registerController,
  resourceManager,
  ShowAssets,
  TapGroup,
  textOf,
  toast,
  UIRoleHead,
  withView,
} from '../ui/index.ts';
import { Character } from './character.ts';
import './tabs.ts';
import type { BagTap } from './tabs.ts';

const GEMS = 0;
const EQUIPMENT = 1;
const ITEMS = 2;

/** Text ids of the list's caption: "plans" above the gems, "bag" above the rest. */
const PLANS = 10891;
const BAG = 10890;
const NOTHING_TO_MERGE = 10846;

/** Also loads the icons of worn equipment, so that they don't appear one by one. */
async function loadBag(): Promise<void> {
  // Without a character there are no icons to wait for, just the prefab.
  const worn = Object.values(APP.DATA.PetData.GetCharacter()?.equips ?? {});
  await Promise.all([resourceManager.resPrefabBag.load(), ...worn.map(({ cfg }) => GetItemIcon$(cfg))]);
}

/**
 * The character with its equipment, buttons to everything that strengthens it, and the list of what the player owns.
 * The bag has no size limit. How power is calculated: `server/features/growth/power.ts`.
 */
export class BIZBag extends withView({
  name: 'UIBag',
  load: loadBag,
  layer: 1,
  hidesBackground: true,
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
    itemList: BagList,
    RootDetailInfo: Node,
  },
}) {
  /**
   * Null until the first tab opens and again after OnPassive.
   */
  currentSelectIndex: number | null = null;
  curTap: BagTap | null = null;
  /**
   * Tab objects by index, made on the first visit to a tab and reused until OnPassive drops them.
   */
  private taps: Record<number, BagTap> = {};

  override OnOpen(tab = GEMS): void {
    const { ui } = this;
    ShowAssets(ui, ui.assets, CURRENCIES);
    APP.Helper.GemHelper.DeleScreenIndex();
    ui.up.show(ui, (part) => this.Additive('BIZGemInlay', part));
    this.bindButtons();
    // The second callback hides the details when the selection is dropped; no tab may be open yet
    // at that point.
    ui.itemList.ShowBeside(
      (unit) => this.tapUnit(unit),
      () => this.curTap?.HideDetail(),
    );
    ui.itemList.onDraw = (unit) => this.mark(unit);
    ui.tabs.OnClick = (index) => this.openTab(index);
    // Opens the first tab through `OnClick`, so the handlers above must be set by now.
    ui.tabs.SetTags(tab);
    this.bindPlans();
    // BIZItemDetail fires this event without an id when it closes, so `id` may be undefined.
    this.Listen(Event_Name_UI.Bag_Click_Item_Reset, ([id]) => ui.itemList.Select(id));
    this.Listen(EventType.OnBagChanged, this.refreshList);
    // Which pieces are marked as better depends on what is worn.
    this.Listen(EventType.OnPetDataChange, this.refreshList);
  }

  override OnRefresh(): void {
    const { up, plans } = this.ui;
    plans.SetShowIndex(APP.DATA.PetData.GetCharacter()?.schPid ?? 0);
    up.Refresh();
    this.refreshList();
  }

  override OnPassive(): void {
    super.OnPassive();
    APP.Helper.GemHelper.DeleScreenIndex();
    this.taps = {};
    // Without this reset, openTab would ignore the next opening on the same tab, since it skips
    // the current index.
    this.curTap = this.currentSelectIndex = null;
  }

  private bindButtons(): void {
    const { ui } = this;
    onClick(ui.btnWeapon, () => this.Additive('BIZWeapon'));
    onClick(ui.btnCostume, () => APP.BIZ.Active('BIZCostume'));
    onClick(ui.btnGem, () => this.Additive('BIZGemOverview'));
    this.bindIfOpen(ui.btnPartner, FunctionType.PartnerDevelop, 'BIZPartner');
    this.bindIfOpen(ui.btnArcane, FunctionType.ArcaneSkill, 'BIZArcaneSkill');
    onClick(ui.BtnDecompose, () => this.Additive('BIZEquipDecompose'));
    // While a cell is selected, a tap just deselects it. Merging runs when Deselect reports that
    // there was nothing to drop.
    onClick(ui.BtnSynthesis, () => ui.itemList.Deselect() || this.merge());
    onClick(ui.BtnScreen, () => ui.itemList.Deselect() || this.chooseGemPart());
  }

  private bindIfOpen(button: Button, type: FunctionType, screen: string): void {
    const { ConditionHelper } = APP.Helper;
    // Visibility is settled once, when the bag opens; the condition is asked again on each tap.
    button.node.active = ConditionHelper.IsFunctionOpenNew(type, true);
    onClick(button, () => ConditionHelper.IsFunctionOpenNew(type) && this.Additive(screen));
  }

  private merge(): void {
    const gems = APP.Helper.GemHelper.GetComposeGems();
    if (gems.length) this.Additive('BIZSynthesis', gems);
    else toast(NOTHING_TO_MERGE, 1);
  }

  private chooseGemPart(): void {
    this.Additive('BIZGemScreen', this.ui.BtnScreen.node, [], () => this.RefreshBag());
  }

  /** Switching the gem plan changes which gems are inlaid, and so which ones the list shows as free. */
  private bindPlans(): void {
    const { ui } = this;
    choosePlan(
      ui.plans,
      'schPid',
      (plan, { id: petId }, done, atEnd) => {
        // The switch lists the gems anew, so the details of a selected one must not stay beside
        // them.
        ui.itemList.Deselect();
        // Tabs count plans from 0, the request from 1: the second plan, index 1, is sent as 2.
        ask(C2S_UseJewellPlan, { petId, idx: plan + 1 }, done, atEnd);
      },
      () => {
        // The reply may arrive after the bag was closed, when RefreshBag would create a tab for a
        // closed screen.
        if (!ui.isOpen) return;
        ui.up.showGems();
        this.RefreshBag();
      },
    );
  }

  // --- The list

  private openTab(index: number): void {
    // A tap on the open tab keeps its selection and scroll position.
    if (index === this.currentSelectIndex) return;
    this.ui.itemList.Deselect();
    this.RefreshBag(index);
  }

  /** Lists a tab from its top, by default the open one. */
  RefreshBag(index = this.currentSelectIndex ?? GEMS): void {
    const { ui } = this;
    // Must be set before the list is drawn, since `mark` reads it for each cell.
    this.currentSelectIndex = index;
    ui.BtnScreen.node.active = ui.BtnSynthesis.node.active = ui.plans.node.active = index === GEMS;
    ui.BtnDecompose.node.active = index === EQUIPMENT;
    ui.caption.text = textOf(index === GEMS ? PLANS : BAG);
    this.switchTap(index);
    this.refreshList();
    ui.itemList.list.scrollToTop();
  }

  private switchTap(index: number): void {
    // The names end in the tab's index, so GEMS, EQUIPMENT and ITEMS must match the numbers of the
    // registered tabs.
    const name = `BagTap${index}`;
    this.taps[index] ??= this.Additive(name) as BagTap;
    // The old tab goes off before the new one goes on. After a plan switch both are the same
    // object, which has to end up active.
    if (this.curTap) this.curTap.IsActive = false;
    this.curTap = this.taps[index];
    this.curTap.IsActive = true;
    EventManager.TriggerListener(EventType.OnBIZActive, name);
    APP.GUIDE.OnStartJudgment();
  }

  private refreshList(): void {
    const records = this.curTap!.RefreshShowList();
    this.ui.NoData.active = records.length === 0;
    this.ui.itemList.Show(records);
  }

  /**
   * Runs as a cell is drawn, so marks are worked out anew when the list refreshes. Items get
   * neither mark.
   */
  private mark(unit: BagUnit): void {
    if (this.currentSelectIndex === GEMS) {
      unit.SetBlockActive(APP.Helper.GemHelper.IsHasSameTypeGemInCurSchema(unit.data!.id, true));
    }
    if (this.currentSelectIndex !== ITEMS) unit.RefreshRedot();
  }

  /** Details of gems show beside the list, all others in a pop-up. */
  private tapUnit(unit: BagUnit): void {
    const { itemList, RootDetailInfo } = this.ui;
    // Just gems stay selected, because their details remain next to the list until Deselect.
    if (this.currentSelectIndex === GEMS) itemList.Select(unit.data!.id);
    this.curTap!.ShowDetail(RootDetailInfo, unit);
  }
}

registerController('BIZBag', BIZBag);

declare module '../core/screens.ts' {
  interface Screens {
    BIZBag: BIZBag;
  }
}
