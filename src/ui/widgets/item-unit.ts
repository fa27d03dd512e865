import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { Button } from '../../engine/controls/button.ts';
import { setRecord } from '../../engine/controls/record.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../nodes/clicks.ts';
import { GetItemIcon$ } from '../toolbox/icons.ts';
import { ShowItemDetail } from '../toolbox/navigation.ts';
import { at, type Bound, partsOnce, type Report } from '../view/parts.ts';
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

const partsOf = partsOnce(PARTS);

/**
 * An item as it looks everywhere: its icon in the frame of its quality, its count and the marks of its kind. As a part
 * of a view (`{ ItemUnit }`) it is bound to its node and only needs a `Show`.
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

  /** This item alone: nothing stays of the one before. */
  Show(id: number, count = 0, onClick: Click | null = null): void {
    this.number = 0;
    this.onClick = null;
    this.SetData(id, count, onClick);
    this.ui.lock.active = this.ui.select.active = false;
    this.BindTrans(this.node);
  }

  /** The same with its description behind a tap, as most screens have it. */
  ShowGoods(id: number, count = 0): void {
    this.Show(id, count, () => ShowItemDetail(id, count));
  }

  /** Without a count or a click the earlier ones stay. */
  SetData(id: number, count?: number, onClick?: Click | null): void {
    this.id = id;
    this.cfg = ResTablesConfig.Ins.getItemData(id);
    this.number = count || this.number;
    this.onClick = onClick ?? this.onClick;
  }

  /** Leaves `lock` and `select` as they are. */
  BindTrans(node: Node): void {
    this.ui = partsOf(node);
    setRecord(node, this.id);
    this.Init();
    if (this.onClick) onClick(node, () => this.onClick?.(this.id));
    else this.SetInteractable(false);
    this.loadIcon();
  }

  SetIcon(id: number): void {
    this.id = id;
    this.cfg = ResTablesConfig.Ins.getItemData(id);
    this.Init();
    this.loadIcon();
  }

  /** As it looks for an item of this kind before a screen marks it. */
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

  // --- What screens mark

  SetBNum(text: string | number): void {
    this.ui.num.text = String(text);
    this.SetNumActive(true);
  }

  /** None for 0. */
  SetLevel(level: number): void {
    this.SetLevelNodeActive(level > 0);
    this.ui.level.text = `Lv.${level}`;
  }

  SetLock(isShown: boolean): void {
    this.ui.lock.active = isShown;
  }

  /** Claimed, or chosen. */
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

  SetIconScale(scale: number): void {
    this.ui.icon.node.setScale(scale);
  }

  SetInteractable(isOn: boolean): void {
    this.ui.root.interactable = isOn;
  }

  SetGradeNodeActive(isShown: boolean): void {
    this.ui.gradeBg.active = isShown;
  }

  SetLevelNodeActive(isShown: boolean): void {
    this.ui.levelBg.active = isShown;
  }

  SetpartNodeActive(isShown: boolean): void {
    this.ui.partBg.node.active = isShown;
  }

  SetNumActive(isShown: boolean): void {
    this.ui.num.node.active = isShown;
  }
}
