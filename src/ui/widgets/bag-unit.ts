import type { Equip } from '../../config/equip.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { Button } from '../../engine/controls/button.ts';
import { setRecord } from '../../engine/controls/cell-record.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { GetQualityBg$ } from '../toolbox/quality.ts';
import { GetLvString } from '../toolbox/texts.ts';
import { at, cachedParts } from '../view/parts.ts';
import { KIND_MARKS, markKind } from './kind-marks.ts';

/** The record that a cell shows: a stack of items, gems or runes, or one equipment, which has its own quality. */
export interface BagRecord extends Partial<Pick<Equip, 'quality' | 'level'>> {
  id: number;
  num: number;
  cfg: RowOf<'TableItem'>;
  /** Gems: protected from being used up. */
  locked?: boolean;
  newGet?: boolean;
  /** Runes: 1 if locked. */
  state?: number;
}

/** A list or screen with one selected cell. */
export interface Selecting {
  curSelectUnit: BagUnit | null;
}

const partsOf = cachedParts({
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

/** Lists reuse their cells: the unit that each cell shows at present. */
const shownIn = new WeakMap<Node, BagUnit>();

/**
 * One of the player's items in a list. It belongs to a row, and is bound to the cell that shows the row at present.
 * Without a cell, changes of its marks have no effect.
 */
export class BagUnit {
  data: BagRecord | null = null;
  index = 0;
  manager: Selecting | null = null;
  private cell: Node | null = null;

  private get ui() {
    return this.cell && shownIn.get(this.cell) === this ? partsOf(this.cell) : null;
  }

  /** Without a callback, taps pass through to the node below the cell. */
  BindTrans(node: Node, onTap?: ((unit: BagUnit) => void) | null): void {
    this.cell = node;
    shownIn.set(node, this);
    setRecord(node, this.data);
    partsOf(node).root.enabled = Boolean(onTap);
    if (onTap) onClick(node, () => onTap(this));
    this.RefreshItemInfo();
    this.SetSelect(this.manager?.curSelectUnit === this);
  }

  /** Shows only what the record contains. Without a record the cell is empty. */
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

  /** Shows the red point if the player would gain by wearing this item. */
  RefreshRedot(): void {
    if (this.ui && this.data) this.ui.redDot.enabled = isImprovement(this.data);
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

/** Assigns a record to each row's unit. Units are created when needed and reused. */
export function fillUnits(units: BagUnit[], records: readonly BagRecord[], manager: Selecting): void {
  records.forEach((data, index) => {
    units[index] ??= new BagUnit();
    Object.assign(units[index], { data, index, manager });
  });
}

function isImprovement(record: BagRecord): boolean {
  const { Helper, DATA } = APP;
  const { type, slot } = record.cfg;
  if (type === ItemMajorType.Gem) return Helper.GemHelper.CheckInlayRed(record.id);
  if (type === ItemMajorType.Equip) return DATA.EquipmentBag.IsBetter(record as Equip);
  return type === ItemMajorType.Rune && DATA.PetData.HasRoomForRune(slot);
}
