import {
  BIZBase,
  type Node,
  type Parts,
  resourceManager,
  tween,
  type UIViewBase,
  View,
  type ViewOf,
} from '../ui/index.ts';

export const loadShop = () => resourceManager.resPrefabShop.load();

/** What lies behind a tab of the shop. Once opened it stays, and hides behind the others. */
export class ShopTap<V extends UIViewBase = UIViewBase> extends BIZBase {
  ui!: V;

  constructor(private readonly view: View) {
    super();
  }

  OnOpen?(): void;

  /** Gets the node of the shop that holds the tabs' views. All of the shop's views have come before. */
  override OnActive(root: Node): void {
    this.ui = this.view.open(root) as V;
    this.OnOpen?.();
    this.Show();
  }

  override OnPassive(): void {
    this.ui.Close();
  }

  /** Something was paid for, or the player comes to this tab. */
  RefreshTap(): void {}

  Show(): void {
    this.ui.Show();
    this.ui.node.opacity = 0;
    tween(this.ui.node).to(0.15, { opacity: 255 }).start();
  }

  Hide(): void {
    this.ui.Hide();
  }
}

/** What such a controller begins with. */
export function withTap<Ui extends Parts>(name: string, ui: Ui): new () => ShopTap<ViewOf<Ui>> {
  const view: View = new View({ name, load: loadShop, layer: 1, ui });
  return class extends ShopTap<ViewOf<Ui>> {
    constructor() {
      super(view);
    }
  };
}
