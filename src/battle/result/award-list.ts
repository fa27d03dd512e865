import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { clone } from '../../engine/assets/instantiate.ts';
import { tween } from '../../engine/clock/tween.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Node } from '../../engine/node/node.ts';
import { rarestFirst } from '../../ui/rewards/rarest-first.ts';
import { ShowItemInRoot } from '../../ui/toolbox/cells.ts';
import { ShowItemDetail } from '../../ui/toolbox/navigation.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { ItemUnit } from '../../ui/widgets/item-unit.ts';
import { addTreasureGlow, isTreasure } from '../../ui/widgets/treasure-glow.ts';

/** Most rewards in a single row. More are shown in a grid. */
const ROW_LIMIT = 5;
/** Cells that land one after the other. The others follow them together. */
const LANDING_COUNT = 15;
/** Cells that pop up when they are doubled. */
const POP_COUNT = 10;
/** Seconds between two of them. */
const POP_INTERVAL = 0.06;

const PARTS = {
  ItemUnit: Node,
  awardScrollH: Node,
  awardLayoutH: Node,
  awardScroll: ScrollView,
  awardLayout: Node,
  noAwards: Node,
};

export interface Goods {
  id: number;
  count: number;
}

/** Shows the rewards of a battle. Which ones it brings: `server/features/battle/finish.ts`. */
export class AwardList {
  private readonly ui: Bound<typeof PARTS>;
  private cells: ItemUnit[] = [];
  /** 2 once the rewards are doubled, perhaps before they have arrived. */
  private times = 1;
  /** The panel has unfolded. */
  private isSeen = false;

  constructor(view: Node) {
    this.ui = bindParts(view, PARTS);
    this.ui.ItemUnit.active = false;
  }

  get length(): number {
    return this.cells.length;
  }

  show(goods: readonly Goods[]): void {
    const { ItemUnit: template, awardScrollH, awardLayoutH, awardScroll, awardLayout } = this.ui;
    for (const { node } of this.cells) node.destroy();
    const isRow = goods.length <= ROW_LIMIT;
    this.ui.noAwards.active = goods.length === 0;
    awardScrollH.active = isRow;
    awardScroll.node.active = !isRow;
    this.cells = inOrder(goods).map(({ id, count: single }) => {
      const count = single * this.times;
      const unit = new ItemUnit();
      unit.SetData(id, count, () => ShowItemDetail(id, count, false));
      ShowItemInRoot(isRow ? awardLayoutH : awardLayout, unit, clone(template));
      if (isTreasure(id)) addTreasureGlow(unit.node, id);
      return unit;
    });
    if (this.isSeen) this.land();
    // They may arrive while the panel still unfolds.
    else for (const { node } of this.cells) node.setScale(0);
  }

  /** Lets the rewards land, also those that arrive later. */
  appear(): void {
    this.isSeen = true;
    this.land();
  }

  /** Doubles all rewards on the screen. Returns the seconds until the animation is over. */
  double(): number {
    this.ui.awardScroll.scrollToTop(0.2);
    this.times = 2;
    for (const unit of this.cells) unit.SetBNum(2 * unit.number);
    const popping = this.cells.slice(0, POP_COUNT);
    popping.forEach(({ node }, i) => popUp(node, i));
    return POP_INTERVAL * (popping.length + 2);
  }

  private land(): void {
    this.cells.forEach(({ node }, i) => popUp(node, Math.min(i, LANDING_COUNT)));
  }
}

function popUp(node: Node, order: number): void {
  node.setScale(0);
  tween(node)
    .delay(POP_INTERVAL * order)
    .to(0.08, { scaleX: 1.1, scaleY: 1.1 })
    .to(0.04, { scaleX: 1, scaleY: 1 })
    .start();
}

const isEquipment = (id: number) => ResTablesConfig.Ins.getItemData(id)?.type === ItemMajorType.Equip;

/** Equipment comes first, and the rarest goods of each kind. */
function inOrder(goods: readonly Goods[]): Goods[] {
  return rarestFirst(goods).toSorted((a, b) => Number(isEquipment(b.id)) - Number(isEquipment(a.id)));
}
