import { at, type Bound, bindParts, ItemUnit, Node, onClick, type Report, rows } from '../ui/index.ts';
import { rewardsByQuality } from './stage-rewards.ts';

const PARTS = { bg: Node, list: rows({ item: at('', ItemUnit) }), mask: Node };
/** Pixels between the items and the bubble's edges. */
const PADDING = 26;

/**
 * Shows a chest's content above it, until the player taps anywhere. Goods: `content/tables/battle/stages/main.ts`.
 */
export class AwardPreview {
  private readonly ui: Bound<typeof PARTS>;

  constructor(
    private readonly node: Node,
    report?: Report,
  ) {
    this.ui = bindParts(node, PARTS, report);
    onClick(this.ui.mask, () => this.Hide());
    this.Hide();
  }

  static make(node: Node, report: Report): AwardPreview {
    return new AwardPreview(node, report);
  }

  /** Shows the reward as close to `x` as the screen's edges allow. */
  Show(rewardId: number, x: number): void {
    const { bg, list } = this.ui;
    const rewards = rewardsByQuality(rewardId);
    const cell = list.list.template as Node;
    list.list.columns = rewards.length;
    list.show(rewards, ({ item }, { id, count }) => item.ShowGoods(id, count));
    bg.width = rewards.length * (cell.width + list.list.spacingX) + 2 * PADDING;
    const room = (this.node.width - bg.width) / 2;
    bg.x = Math.max(-room, Math.min(room, x));
    this.node.active = true;
  }

  Hide(): void {
    this.node.active = false;
  }
}
