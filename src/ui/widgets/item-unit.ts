import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { Button } from '../../engine/controls/button.ts';
import { setRecord } from '../../engine/controls/cell-record.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { ShowItemDetail } from '../toolbox/navigation.ts';
import { at, type Bound, cachedParts, type Report } from '../view/parts.ts';
import { KIND_MARKS, markKind } from './kind-marks.ts';

const PARTS = {
  root: at('', Button),
  qualityBg: Sprite,
  icon: Sprite,
  block: Sprite,
  num: Label,
  levelBg: Node,
  level: Label,
  ...KIND_MARKS,
  redDot: Sprite,
  lock: Node,
  select: Node,
  effect: Node,
};

type Click = (itemId: number) => void;

const partsOf = cachedParts(PARTS);

/**
 * An item cell: the icon in the frame of its quality, the count and the marks of its kind. As a part of a view,
 * `{ ItemUnit }`, it is already bound to its node: call `Show` or `ShowGoods`.
 */
export class ItemUnit {
  cfg: RowOf<'TableItem'> | undefined;
  id = 0;
  number = 0;
  onClick: Click | null = null;
  ui!: Bound<typeof PARTS>;

  static make(node: Node, report: Report): ItemUnit {
    const unit = new ItemUnit();
    unit.ui = partsOf(node, report);
    return unit;
  }

  get node(): Node {
    return this.ui.root.node;
  }

  /** Shows an item and resets everything from the previous one. */
  Show(id: number, count = 0, onClick: Click | null = null): void {
    this.number = 0;
    this.onClick = null;
    this.SetData(id, count, onClick);
    this.ui.lock.active = this.ui.select.active = false;
    this.BindTrans(this.node);
  }

  /** Like `Show`, with the item's description on a tap. */
  ShowGoods(id: number, count = 0): void {
    this.Show(id, count, () => ShowItemDetail(id, count));
  }

  /** Without `count` or `onClick`, the previous ones stay. */
  SetData(id: number, count?: number, onClick?: Click | null): void {
    this.id = id;
    this.cfg = ResTablesConfig.Ins.getItemData(id);
    this.number = count || this.number;
    this.onClick = onClick ?? this.onClick;
  }

  /** Shows the item in this cell. Doesn't change `lock` and `select`. */
  BindTrans(node: Node): void {
    this.ui = partsOf(node);
    setRecord(node, this.id);
    this.Init();
    if (this.onClick) onClick(node, () => this.onClick?.(this.id));
    else this.SetInteractable(false);
    this.loadIcon();
  }

  /** Resets all marks that screens can set. */
  Init(): void {
    const { block, redDot, num, effect, levelBg } = this.ui;
    block.enabled = redDot.enabled = false;
    num.node.active = this.number !== 0;
    if (this.number) num.text = String(this.number);
    effect.active = levelBg.active = false;
    markKind(this.ui, this.cfg);
  }

  private loadIcon(): void {
    const { icon, qualityBg } = this.ui;
    icon.picture = qualityBg.picture = null;
    GetItemIcon$(this.cfg ?? this.id, null, icon, qualityBg);
  }

  // --- Marks set by screens

  SetBNum(text: string | number): void {
    this.ui.num.text = String(text);
    this.SetNumActive(true);
  }

  /** Shows the level; 0 hides it. */
  SetLevel(level: number): void {
    this.SetLevelNodeActive(level > 0);
    this.ui.level.text = `Lv.${level}`;
  }

  SetLock(isShown: boolean): void {
    this.ui.lock.active = isShown;
  }

  /** Marks the item as claimed or chosen. */
  SetSelect(isShown: boolean): void {
    this.ui.select.active = isShown;
  }

  ShowEffect(isShown: boolean): void {
    this.ui.effect.active = isShown;
  }

  SetRedShow(isShown: boolean, scale?: number): void {
    const { redDot } = this.ui;
    redDot.enabled = isShown;
    if (scale) redDot.node.setScale(scale);
  }

  SetInteractable(isOn: boolean): void {
    this.ui.root.interactable = isOn;
  }

  SetLevelNodeActive(isShown: boolean): void {
    this.ui.levelBg.active = isShown;
  }

  SetNumActive(isShown: boolean): void {
    this.ui.num.node.active = isShown;
  }

  // Not called in this client

  SetIcon(id: number): void {
    this.id = id;
    this.cfg = ResTablesConfig.Ins.getItemData(id);
    this.Init();
    this.loadIcon();
  }

  SetIconScale(scale: number): void {
    this.ui.icon.node.setScale(scale);
  }

  SetGradeNodeActive(isShown: boolean): void {
    this.ui.gradeBg.active = isShown;
  }

  SetpartNodeActive(isShown: boolean): void {
    this.ui.partBg.node.active = isShown;
  }
}
