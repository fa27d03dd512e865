import type { Equip } from '../../config/equip.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { Button } from '../../engine/controls/button.ts';
import { setRecord } from '../../engine/controls/record.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { GetQualityBg$ } from '../toolbox/quality.ts';
import { GetLvString } from '../toolbox/texts.ts';
import { at, partsOnce } from '../view/parts.ts';
import { KIND_MARKS, markKind } from './kind-marks.ts';

/** What a cell shows: all items, gems or runes of one kind, or a piece of equipment, which has its own quality. */
export interface BagRecord extends Partial<Pick<Equip, 'quality' | 'level'>> {
  id: number;
  num: number;
  cfg: RowOf<'TableItem'>;
  /** Of gems. */
  locked?: boolean;
  newGet?: boolean;
  /** Of runes: 1 when they are locked. */
  state?: number;
}

/** A screen that has one of its cells selected. */
export interface Selecting {
  curSelectUnit: BagUnit | null;
}

const partsOf = partsOnce({
  root: at('', Button),
  qualityBg: Sprite,
  icon: Sprite,
  block: Sprite,
  num: Label,
  levelBg: Node,
  level: Label,
  ...KIND_MARKS,
  btnLock: Node,
  new: Node,
  select: Sprite,
  redDot: Sprite,
});

/** Lists use their cells again: whose turn it is. */
const shownIn = new WeakMap<Node, BagUnit>();

/**
 * One of the player's own things. It belongs to a row of a list and is bound to whichever cell shows that row; while none
 * does, what is marked shows nowhere.
 */
export class BagUnit {
  data: BagRecord | null = null;
  index = 0;
  manager: Selecting | null = null;
  private cell: Node | null = null;

  private get ui() {
    return this.cell && shownIn.get(this.cell) === this ? partsOf(this.cell) : null;
  }

  /** Without a callback the cell leaves taps to what it lies on. */
  BindTrans(node: Node, onTap?: ((unit: BagUnit) => void) | null): void {
    this.cell = node;
    shownIn.set(node, this);
    setRecord(node, this.data);
    partsOf(node).root.enabled = Boolean(onTap);
    if (onTap) onClick(node, () => onTap(this));
    this.RefreshItemInfo();
    this.SetSelect(this.manager?.curSelectUnit === this);
  }

  /** Nothing but what the record says; without one the cell is empty. */
  RefreshItemInfo(): void {
    const { ui, data } = this;
    if (!ui) return;
    const kind = data?.cfg.type;
    ui.block.enabled = ui.redDot.enabled = ui.select.enabled = ui.levelBg.active = false;
    ui.icon.picture = ui.qualityBg.picture = null;
    markKind(ui, data?.cfg);
    this.RefreshNewFlag();
    ui.btnLock.active = data?.locked === true || (kind === ItemMajorType.Rune && data?.state === 1);
    ui.num.node.active = data !== null;
    if (!data) return;
    ui.num.text = String(data.num);
    GetItemIcon$(data.cfg, null, ui.icon);
    GetQualityBg$(data.quality ?? data.cfg.quality, ui.qualityBg);
  }

  /** Lit where the player would gain by wearing it. */
  RefreshRedot(): void {
    if (this.ui && this.data) this.ui.redDot.enabled = isGain(this.data);
  }

  RefreshNewFlag(): void {
    if (this.ui) this.ui.new.active = this.data?.newGet === true;
  }

  SetSelect(isSelected: boolean): void {
    if (this.ui) this.ui.select.enabled = isSelected;
  }

  /** Darkens the cell. */
  SetBlockActive(isShown: boolean): void {
    if (this.ui) this.ui.block.enabled = isShown;
  }

  SetLevel(level: number): void {
    if (!this.ui) return;
    this.ui.level.text = GetLvString(level);
    this.ui.levelBg.active = true;
  }

  SetNumActive(isShown: boolean): void {
    if (this.ui) this.ui.num.node.active = isShown;
  }

  Clear(): void {
    this.cell = null;
  }
}

/** Gives each row of a list its record. The units are made as they are needed, and used again. */
export function fillUnits(units: BagUnit[], records: readonly BagRecord[], manager: Selecting): void {
  records.forEach((data, index) => {
    units[index] ??= new BagUnit();
    Object.assign(units[index], { data, index, manager });
  });
}

function isGain(record: BagRecord): boolean {
  const { Helper, DATA } = APP;
  const { type, slot } = record.cfg;
  if (type === ItemMajorType.Gem) return Helper.GemHelper.CheckInlayRed(record.id);
  if (type === ItemMajorType.Equip) return DATA.EquipmentBag.IsBetter(record as Equip);
  return type === ItemMajorType.Rune && DATA.PetData.HasRoomForRune(slot);
}
