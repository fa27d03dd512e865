import { registerController, resourceManager, withTabs } from '../ui/index.ts';

/** Hub of the equipment's upgrades: levels and quality. Costs: `content/tables/growth/equipment.ts`. */
class BIZEquipDevelop extends withTabs({
  name: 'UIEquipDevelop',
  load: () => resourceManager.resPrefabBag.loadUIEquipDevelop(),
  tabs: ['BIZEquipForge', 'BIZEquipQualityUp'],
  bar: 'bottom/bg/tapRoot',
  back: 'bottom/bg/btnBack',
}) {
  private part = 0;

  /** `part`: the part of the equipment, from 0, that the first tab shows. */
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
