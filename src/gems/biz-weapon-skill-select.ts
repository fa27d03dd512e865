/*
 * Lists runes by slot, each with a lock button and a button that wears it or takes it off. Every
 * redraw takes the rows from the bag and the plan in use, so the handlers in showRune can keep the
 * state that they were drawn with. Taps only send requests; the list changes when the events for
 * bag, character or pet data arrive.
 */
import type { BagItem } from '../data/index.ts';
import {
  APP,
  Button,
  EventType,
  ImageChange,
  ItemUnit,
  Label,
  Node,
  onClick,
  type Row,
  registerController,
  resourceManager,
  rows,
  StateButton,
  textOf,
  toast,
  withPopUp,
} from '../ui/index.ts';
import { isSlotOpen, lockRune, mergeRunes, PUT_ON, runeEffect, TAKE_OFF } from './runes.ts';

const WAKES_AT = 10843;
const TAKEN_OFF = 10817;
const ON = 10820;

const ROW = {
  titleBg: Node,
  title: Label,
  ItemUnit,
  attr_title: Label,
  btnLock: ImageChange,
  btnUp: StateButton,
};

/** Pop-up that lists the runes for one slot, or for all slots, with buttons to wear them. */
class BIZWeaponSkillSelect extends withPopUp({
  name: 'UIWeaponSkillSelect',
  load: () => resourceManager.resPregabGem.loadUIWeaponSkillSelect(),
  ui: { scroll: rows(ROW), NoData: Node, btnSynthesis: Button },
}) {
  private slot: number | null = null;

  override OnOpen(slot: number | null = null): void {
    this.slot = slot;
    onClick(this.ui.btnSynthesis, mergeRunes);
    for (const event of [EventType.OnBagChanged, EventType.OnCharacterInfoChange, EventType.OnPetDataChange])
      this.Listen(event, () => this.Refresh());
  }

  override OnRefresh(): void {
    const { scroll, NoData } = this.ui;
    const runes = APP.DATA.ItemBag.GetDisplayRune()
      .filter(({ cfg }) => cfg.slot && (this.slot === null || cfg.slot === this.slot))
      .sort((a, b) => a.cfg.slot! - b.cfg.slot!);
    NoData.active = runes.length === 0;
    // Sorting put the runes of one slot together, so a title is due where the slot differs from
    // the row before. Slots 1, 1, 2 give titles to rows 0 and 2; row 0 has no predecessor, and
    // undefined differs from any slot.
    scroll.show(runes, (row, rune, i) => showRune(row, rune, runes[i - 1]?.cfg.slot !== rune.cfg.slot));
  }
}

/** The first rune of each slot has a title that says when the slot becomes active in a battle. */
function showRune(row: Row<typeof ROW>, { id, num, state, cfg }: BagItem, isFirst: boolean): void {
  const slot = cfg.slot!;
  const isWorn = APP.DATA.PetData.GetRuneSchema().get(slot) === id;
  row.titleBg.active = isFirst;
  // A row without a title shrinks to the item's height, so no gap stays where the title would be.
  row.node.height = row.ItemUnit.node.height + (isFirst ? row.titleBg.height : 0);
  row.title.text = textOf(WAKES_AT, slot);
  row.ItemUnit.ShowGoods(id, num);
  row.ItemUnit.SetBNum(`x${num}`);
  row.attr_title.text = runeEffect(id);
  row.btnLock.ShowImage(state);
  onClick(row.btnLock, () => lockRune(id, state !== 1));
  if (isWorn) row.btnUp.Show(textOf(TAKE_OFF));
  else row.btnUp.ShowSecond(textOf(PUT_ON));
  onClick(row.btnUp.node, () => {
    if (!isSlotOpen(slot)) return;
    // Id 0 in place of a rune empties the slot. The toast is left to the callback, not shown on
    // the tap.
    APP.Helper.GemHelper.SendRuneOn(isWorn ? 0 : id, slot, () => toast(isWorn ? TAKEN_OFF : ON, 1));
  });
}

registerController('BIZWeaponSkillSelect', BIZWeaponSkillSelect);

declare module '../core/screens.ts' {
  interface Screens {
    BIZWeaponSkillSelect: BIZWeaponSkillSelect;
  }
}
