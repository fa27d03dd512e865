import { registerController, resourceManager, withTabs } from '../../ui/index.ts';

/** The wall's workshop. */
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
