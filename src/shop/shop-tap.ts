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

/** A tab of the shop. Created once, then shown and hidden. */
export class ShopTap<V extends UIViewBase = UIViewBase> extends BIZBase {
  ui!: V;

  constructor(private readonly view: View) {
    super();
  }

  OnOpen?(): void;

  /** `root`: the shop's node for its tabs. The shop has loaded all views beforehand. */
  override OnActive(root: Node): void {
    this.ui = this.view.open(root) as V;
    this.OnOpen?.();
    this.Show();
  }

  override OnPassive(): void {
    this.ui.Close();
  }

  /** Runs when the tab is chosen, after a payment, and whenever the shop refreshes. */
  RefreshTap(): void {}

  override OnRefresh(): void {
    this.RefreshTap();
  }

  Show(): void {
    this.ui.Show();
    this.ui.node.opacity = 0;
    tween(this.ui.node).to(0.15, { opacity: 255 }).start();
  }

  Hide(): void {
    this.ui.Hide();
  }
}

/** Creates the base class of a tab: `class BIZShopTap2 extends withTap('UIShopTap2', { … })`. */
export function withTap<Ui extends Parts>(name: string, ui: Ui): new () => ShopTap<ViewOf<Ui>> {
  const view: View = new View({ name, load: loadShop, layer: 1, ui });
  return class extends ShopTap<ViewOf<Ui>> {
    constructor() {
      super(view);
    }
  };
}
