/*
 * Holds the wall's three tabs under one view; each tab is a controller of its own, named here by
 * its registered name.
 */
import { registerController, resourceManager, withTabs } from '../../ui/index.ts';

/** Hub of the wall's upgrades. Costs: `content/tables/growth/wall.ts`. */
class BIZWall extends withTabs({
  name: 'UIWall',
  load: () => resourceManager.resBases.loadWall(),
  tabs: ['BIZWallUp', 'BIZWallSkin', 'BIZWallSkillEquip'],
}) {}

registerController('BIZWall', BIZWall);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWall: BIZWall;
  }
}
