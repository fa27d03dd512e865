/*
 * Holds the weapon's three tabs under one view. Unlike the wall's hub, it names the paths of its
 * tab bar and back button itself.
 */
import { registerController, resourceManager, withTabs } from '../../ui/index.ts';

/** Hub of the weapon's upgrades. Costs: `content/tables/growth/weapon.ts`. */
class BIZWeapon extends withTabs({
  name: 'UIWeapon',
  load: () => resourceManager.resPregabGem.loadUIWeapon(),
  tabs: ['BIZWeaponUpgrade', 'BIZWeaponSkin', 'BIZWeaponSkillEquip'],
  bar: 'bottom_area/bg/tapGroup',
  back: 'bottom_area/bg/btn_close',
}) {}

registerController('BIZWeapon', BIZWeapon);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWeapon: BIZWeapon;
  }
}
