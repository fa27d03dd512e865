import { registerController, resourceManager, withTabs } from '../../ui/index.ts';

/** Skills that fight beside the character's own. */
class BIZArcaneSkill extends withTabs({
  name: 'UIArcaneSkill',
  load: () => resourceManager.resPrefabBag.loadUIArcaneSkill(),
  tabs: ['BIZArcaneSkillShow'],
  bar: 'bottom/bg/tapRoot',
  back: 'bottom/bg/btnClose',
}) {}

registerController('BIZArcaneSkill', BIZArcaneSkill);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZArcaneSkill: BIZArcaneSkill;
  }
}
