import {
  GetSkillIcon$,
  Label,
  registerController,
  resourceManager,
  Sprite,
  withView,
} from '../../ui/index.ts';

/** What an option of a skill is about: its name and its description come as one text, with "_" between them. */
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
