import { registerController, resourceManager, withTabs } from '../ui/index.ts';

/** Where the equipment grows. */
class BIZEquipDevelop extends withTabs({
  name: 'UIEquipDevelop',
  load: () => resourceManager.resPrefabBag.loadUIEquipDevelop(),
  tabs: ['BIZEquipForge', 'BIZEquipQualityUp'],
  bar: 'bottom/bg/tapRoot',
  back: 'bottom/bg/btnBack',
}) {
  private part = 0;

  /** The first tab shows the part, from 0. */
  override OnOpen(tab = 0, part = 0): void {
    this.part = part;
    super.OnOpen(tab);
    this.part = 0;
  }

  protected override argumentsOf(): [part: number] {
    return [this.part];
  }
}

registerController('BIZEquipDevelop', BIZEquipDevelop);

declare module '../core/screens.ts' {
  interface Screens {
    BIZEquipDevelop: BIZEquipDevelop;
  }
}
