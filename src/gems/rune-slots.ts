/*
 * Draws one row for each weapon table entry that unlocks a slot, and lets the player fill or empty
 * the slots that are open. `Show` reads the weapon's level and the worn runes anew on each call,
 * and nothing here listens for changes, so the owner has to call it again after either changes.
 * `fill` then chooses between the empty and the filled look of a row.
 */
import {
  APP,
  GetItemIcon$,
  ItemMajorType,
  Label,
  type List,
  Node,
  onClick,
  type Report,
  ResTablesConfig,
  type Row,
  type Rows,
  rows,
  ShowItemDetail,
  Sprite,
  StateButton,
  textOf,
} from '../ui/index.ts';
import { PUT_ON, putSlotIcon, runeEffect, TAKE_OFF } from './runes.ts';

const ROW = {
  level: Sprite,
  rune: Node,
  icon: Sprite,
  slot: Sprite,
  desc: Label,
  btnUp: StateButton,
  red: Node,
  mask: Node,
  unlockDesc: Label,
};
type SlotRow = Row<typeof ROW>;

const OPENS_AT = 10818;

/**
 * The rune slots that the weapon's levels unlock (`content/tables/growth/weapon.ts`), with the runes of the plan in
 * use.
 */
export class RuneSlots {
  static make(node: Node, report: Report): RuneSlots {
    return new RuneSlots(rows(ROW).make(node, report));
  }

  private constructor(private readonly slots: Rows<typeof ROW>) {}

  get list(): List {
    return this.slots.list;
  }

  Show(): void {
    const level = APP.DATA.PetData.GetWeaponStren() ?? 0;
    const worn = APP.DATA.PetData.GetRuneSchema();
    const opening = ResTablesConfig.Ins.getTableWepons().filter(
      ({ unlock_slot_level }) => unlock_slot_level > 0,
    );
    this.slots.show(opening, (row, { unlock_slot_level: slot, intensify_level }) => {
      putSlotIcon(slot, row.level);
      // The level itself counts: an entry with `intensify_level` 5 is closed at level 4 and open
      // at 5. A missing level counts as 0.
      const isOpen = level >= intensify_level;
      row.mask.active = !isOpen;
      row.unlockDesc.text = textOf(OPENS_AT, intensify_level);
      row.btnUp.node.active = row.desc.node.active = isOpen;
      fill(row, slot, worn.get(slot));
    });
  }
}

function fill(row: SlotRow, slot: number, rune: number | undefined): void {
  row.rune.active = rune !== undefined;
  // The red mark needs both an empty slot and a rune in the bag that fits it.
  row.red.active = rune === undefined && hasRuneFor(slot);
  row.desc.text = rune === undefined ? '' : runeEffect(rune);
  if (rune === undefined) {
    row.btnUp.ShowSecond(textOf(PUT_ON));
    onClick(row.btnUp.node, () => APP.BIZ.Additive('BIZWeaponSkillSelect', slot));
    return;
  }
  row.btnUp.Show(textOf(TAKE_OFF));
  // Rune id 0 is the request to empty the slot.
  onClick(row.btnUp.node, () => APP.Helper.GemHelper.SendRuneOn(0, slot));
  GetItemIcon$(rune, null, row.icon);
  putSlotIcon(slot, row.slot);
  // `||` rather than `??`: a count of 0 also becomes 1.
  onClick(row.icon, () => ShowItemDetail(rune, APP.DATA.ItemBag.DisplayRunes.get(rune)?.num || 1));
}

const hasRuneFor = (slot: number): boolean =>
  APP.DATA.ItemBag.GetItemsByType(ItemMajorType.Rune).some(({ cfg }) => cfg.slot === slot);
