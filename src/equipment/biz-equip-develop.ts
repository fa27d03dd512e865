import { registerController, resourceManager, withTabs } from '../ui/index.ts';

/** Hub of the equipment's upgrades: levels and quality. Costs: `content/tables/growth/equipment.ts`. */
class BIZEquipDevelop extends withTabs({
  name: 'UIEquipDevelop',
  load: () => resourceManager.resPrefabBag.loadUIEquipDevelop(),
  tabs: ['BIZEquipForge', 'BIZEquipQualityUp'],
  bar: 'bottom/bg/tapRoot',
  back: 'bottom/bg/btnBack',
}) {
  /** The selected part of the equipment, from 0, which both tabs show. */
  private part = 0;

  override OnOpen(tab = 0, part = 0): void {
    this.part = part;
    super.OnOpen(tab);
  }

  protected override argumentsOf(): [part: number, onSelect: (part: number) => void] {
    return [
      this.part,
      (part) => {
        this.part = part;
      },
    ];
  }
}

registerController('BIZEquipDevelop', BIZEquipDevelop);

declare module '../core/screens.ts' {
  interface Screens {
    BIZEquipDevelop: BIZEquipDevelop;
  }
}
