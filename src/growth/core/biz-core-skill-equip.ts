/*
 * Shows the name and model of the core's current skin and leaves the list of skills to
 * `SkinSkills`, which gets the screen's nodes and the data for the core. A current skin has to
 * exist when the screen opens.
 */
import { SkinKind } from '../../core/enums/game.ts';
import {
  APP,
  GetItemName,
  GetPartnerOrCoreSpine,
  Label,
  Node,
  registerController,
  resourceManager,
  withView,
} from '../../ui/index.ts';
import { SKIN_SKILL_PARTS, SkinSkills } from '../skills/skin-skills.ts';

/** Which skills of the core's skins are on. */
class BIZCoreSkillEquip extends withView({
  name: 'UICoreSkillEquip',
  load: () => resourceManager.resCore.loadCoreSkin(),
  layer: 1,
  ui: { ...SKIN_SKILL_PARTS, cName: Label, spine: Node },
}) {
  override OnOpen(): void {
    const { Core, PetData } = APP.DATA;
    const skin = Core.GetCoreCurSkinId()!;
    this.ui.cName.text = GetItemName(skin);
    GetPartnerOrCoreSpine(skin, this.ui.spine);
    new SkinSkills(this.ui, {
      kind: SkinKind.Core,
      table: 'TableCoreSkin',
      limit: 120006,
      skins: Core,
      // A function, so that each call reads the character's present settings. It gives undefined
      // while there is no character.
      on: () => PetData.GetCharacter()?.coreSkinSkills,
    }).Show();
  }
}

registerController('BIZCoreSkillEquip', BIZCoreSkillEquip);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCoreSkillEquip: BIZCoreSkillEquip;
  }
}
