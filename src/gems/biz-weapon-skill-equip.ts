/*
 * Shows the weapon's rune slots and the list of runes, and opens one details panel that later taps
 * reuse. A refresh redraws slots and list, while a bag change redraws the list alone. The filter
 * by slot isn't kept here but in GemHelper, as screen_Index_Rune: the menu writes it, RefreshBag
 * reads it, and this screen clears it on opening and on leaving.
 */
import { C2S_SwitchFuwenSlot } from '../codec/index.ts';
import {
  APP,
  ask,
  at,
  BagList,
  type BagRecord,
  Button,
  CURRENCIES,
  choosePlan,
  Event_Name_UI,
  EventType,
  FunctionType,
  ItemMajorType,
  Node,
  onClick,
  registerController,
  resourceManager,
  ShowAssets,
  ShowUIFunctionDesc,
  TapGroup,
  UIRoleHead,
  withView,
} from '../ui/index.ts';
import type { BIZRuneDetail } from './biz-rune-detail.ts';
import { RuneSlots } from './rune-slots.ts';
import { mergeRunes } from './runes.ts';

/** Rows to keep visible above a chosen slot. */
const ROWS_ABOVE = 2;

/**
 * The weapon's ten rune slots, and the list of free runes. Weapon levels that open the slots:
 * `content/tables/growth/weapon.ts`. When runes take effect in a battle: `src/battle/cards/ui-select-data.ts`.
 */
export class BIZWeaponSkillEquip extends withView({
  name: 'UIWeaponSkillEquip',
  load: () => resourceManager.resPregabGem.loadUIWeapon(),
  layer: 1,
  ui: {
    assets: Node,
    UIRoleInfo: UIRoleHead,
    btnTip: Button,
    slots: at('content/up/slots/list', RuneSlots),
    BtnSynthesis: Button,
    BtnScreen: Button,
    SchemeTapGroup: TapGroup,
    itemList: BagList,
    NoData: Node,
    RootDetailInfo: Node,
  },
}) {
  /**
   * Opened once, then shown and hidden for each rune. It belongs to another screen's layer, so this screen closes it.
   */
  private detail: BIZRuneDetail | null = null;

  override OnOpen(): void {
    const { ui } = this;
    const { GemHelper } = APP.Helper;
    ShowAssets(ui, ui.assets, CURRENCIES);
    GemHelper.DeleScreenIndex(ItemMajorType.Rune);
    onClick(ui.btnTip, () => ShowUIFunctionDesc(FunctionType.WeaponSkillEquip));
    // When Deselect returns true, the tap ends there, so merging takes a second tap.
    onClick(ui.BtnSynthesis, () => ui.itemList.Deselect() || mergeRunes());
    onClick(ui.BtnScreen, () => ui.itemList.Deselect() || this.chooseSlot());
    choosePlan(
      ui.SchemeTapGroup,
      'slotPos',
      (pos, _, done, atEnd) => {
        // BIZRuneDetail compares its rune with the plan in use but itself listens only for bag
        // changes, so the rune is deselected before the plan switches.
        ui.itemList.Deselect();
        ask(C2S_SwitchFuwenSlot, { pos }, done, atEnd);
      },
      () => this.Refresh(),
    );
    ui.itemList.ShowBeside(
      ({ data }) => this.showRune(data!),
      () => this.detail?.Hide(),
    );
    ui.itemList.onDraw = (unit) => {
      const { id, cfg } = unit.data!;
      unit.SetBlockActive(APP.DATA.PetData.GetRuneSchema().get(cfg.slot!) === id);
      unit.RefreshRedot();
    };
    this.Listen(Event_Name_UI.Bag_Click_Item_Reset, () => ui.itemList.Select());
    this.Listen(EventType.OnCharacterInfoChange, () => this.Refresh());
    this.Listen(EventType.OnPetDataChange, () => this.Refresh());
    this.Listen(EventType.OnBagChanged, this.RefreshBag);
  }

  override OnRefresh(): void {
    this.ui.slots.Show();
    this.RefreshBag();
  }

  override OnPassive(): void {
    super.OnPassive();
    if (this.detail) APP.BIZ.BranchClose(this.detail);
    // A later showRune must open a new panel, since SetData does nothing on a closed one.
    this.detail = null;
    APP.Helper.GemHelper.DeleScreenIndex(ItemMajorType.Rune);
  }

  /** Lists the free runes, the best first. */
  RefreshBag(): void {
    const { itemList, NoData } = this.ui;
    const { screen_Index_Rune: slot } = APP.Helper.GemHelper;
    // Filtering comes first and makes a new array, so the sort doesn't reorder the bag's own list.
    // Slot 0 lets every rune through.
    const runes = APP.DATA.ItemBag.GetDisplayRune()
      .filter(({ cfg }) => slot === 0 || cfg.slot === slot)
      .sort((a, b) => b.cfg.quality - a.cfg.quality);
    NoData.active = runes.length === 0;
    itemList.Show(runes);
    itemList.list.scrollToTop();
  }

  private chooseSlot(): void {
    APP.BIZ.Additive('BIZRuneScreen', this.ui.BtnScreen.node, () => {
      const { screen_Index_Rune: slot } = APP.Helper.GemHelper;
      // Rows count from 0 and slots from 1: slot 5 is row 4, and scrolling to 5 - 1 - 2 = 2 leaves
      // rows 2 and 3 above it. Slot 0 means all slots and doesn't scroll.
      if (slot) this.ui.slots.list.scrollTo(slot - 1 - ROWS_ABOVE);
      this.RefreshBag();
    });
  }

  private showRune(rune: BagRecord): void {
    this.ui.itemList.Select(rune.id);
    if (this.detail) {
      this.detail.SetData(rune);
      this.detail.Show();
    } else {
      this.detail = APP.BIZ.Additive('BIZRuneDetail', this.ui.RootDetailInfo, rune);
    }
  }
}

registerController('BIZWeaponSkillEquip', BIZWeaponSkillEquip);

declare module '../core/screens.ts' {
  interface Screens {
    BIZWeaponSkillEquip: BIZWeaponSkillEquip;
  }
}
