/*
 * Shows the name and figure of the costume that is worn when the page opens, and sets out what is
 * particular to costumes for choosing skills: their table, their collection and the character's
 * set of equipped cards.
 */
import { SkinKind } from '../../core/enums/game.ts';
import {
  APP,
  GetItemName,
  GetRoleSpine,
  Label,
  Node,
  registerController,
  resourceManager,
  withView,
} from '../../ui/index.ts';
import { SKIN_SKILL_PARTS, SkinSkills } from '../skills/skin-skills.ts';

/** Which skills of the costumes are on. */
class BIZCostumeSkillEquip extends withView({
  name: 'UICostumeSkillEquip',
  load: () => resourceManager.resPrefabBag.loadUICostume(),
  layer: 1,
  ui: { ...SKIN_SKILL_PARTS, wpName: Label, spine: Node },
}) {
  override OnOpen(): void {
    const { Skin, PetData } = APP.DATA;
    // The name and the figure both need an id, so a costume must be worn at this point.
    const costume = PetData.GetRoleCurSkinId()!;
    this.ui.wpName.text = GetItemName(costume);
    GetRoleSpine(this.ui.spine, costume, PetData.GetCharacter()?.wpSkinId);
    new SkinSkills(this.ui, {
      kind: SkinKind.Costume,
      table: 'TableMainCharacterSkin',
      limit: 120005,
      skins: Skin,
      // A function, so that a later call sees the character's current set; the result is undefined
      // without a character.
      on: () => PetData.GetCharacter()?.petSkinSkills,
    }).Show();
  }
}

registerController('BIZCostumeSkillEquip', BIZCostumeSkillEquip);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCostumeSkillEquip: BIZCostumeSkillEquip;
  }
}
