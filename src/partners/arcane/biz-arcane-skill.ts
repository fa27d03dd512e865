import { registerController, resourceManager, withTabs } from '../../ui/index.ts';

/**
 * Hub of the arcane skills, which fight beside the character's own ones. Costs: `content/tables/growth/arcane.ts`;
 * energy in battle: `src/battle/hud/hand-skill.ts`.
 */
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
