import {
  GetSkillIcon$,
  Label,
  registerController,
  resourceManager,
  Sprite,
  withView,
} from '../../ui/index.ts';

/** Describes one option of a skill. `text` is its name and its description, joined by "_". */
class BIZSkillDesc extends withView({
  name: 'UIskillDescPanel',
  load: () => resourceManager.resCore.loadSkillDesc(),
  layer: 2,
  back: ['mask'],
  ui: { icon: Sprite, skillName: Label, desc: Label },
}) {
  override OnOpen(skillId: number, text: string): void {
    const [name = '', description = ''] = text.split('_');
    GetSkillIcon$(skillId, this.ui.icon);
    this.ui.skillName.text = name;
    this.ui.desc.text = description;
  }
}

registerController('BIZSkillDesc', BIZSkillDesc);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSkillDesc: BIZSkillDesc;
  }
}
