/*
 * Holds the two upgrade tabs of one partner in a pop-up. `OnOpen` keeps the partner, and
 * `argumentsOf` passes it on with the node in which a tab's view is placed.
 */
import { type Node, registerController, resourceManager, withTabs } from '../ui/index.ts';
import type { Partner } from './partner.ts';

/** Hub of a partner's upgrades: quality and level. */
class BIZPartnerDevelop extends withTabs({
  name: 'UIPartnerDevelop',
  load: () => resourceManager.resPrefabBag.loadUIPartnerDevelop(),
  pop: 'content',
  tabs: ['BIZPartnerQualityUpComp', 'BIZPartnerLevelUpComp'],
  bar: 'content/tapRoot',
  back: ['mask', 'content/btnClose'],
}) {
  private partner: Partner | undefined;

  override OnOpen(tab = 0, partner?: Partner): void {
    // Set before the tabs open, because `argumentsOf` reads it.
    this.partner = partner;
    super.OnOpen(tab);
  }

  protected override argumentsOf(): [partner: Partner, root: Node] {
    return [this.partner!, this.ui.node.find('content/root')!];
  }
}

registerController('BIZPartnerDevelop', BIZPartnerDevelop);

declare module '../core/screens.ts' {
  interface Screens {
    BIZPartnerDevelop: BIZPartnerDevelop;
  }
}
