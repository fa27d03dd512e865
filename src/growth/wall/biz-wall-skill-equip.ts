/*
 * Opens the tab where skills of wall skins are switched on: it shows the current skin's name and
 * figure, then hands its controls to `SkinSkills`, which does the rest with the wall's table and
 * records.
 */
import { SkinKind } from '../../core/enums/game.ts';
import {
  APP,
  GetItemName,
  GetWallDisplay,
  Label,
  Node,
  registerController,
  resourceManager,
  withView,
} from '../../ui/index.ts';
import { SKIN_SKILL_PARTS, SkinSkills } from '../skills/skin-skills.ts';

/** Which skills of the wall's skins are on. */
class BIZWallSkillEquip extends withView({
  name: 'UIWallSkillEquip',
  load: () => resourceManager.resBases.loadWall(),
  layer: 1,
  ui: { ...SKIN_SKILL_PARTS, wallName: Label, wall: Node },
}) {
  override OnOpen(): void {
    const { Wall, PetData } = APP.DATA;
    const skin = Wall.GetWallCurSkinId()!;
    this.ui.wallName.text = GetItemName(skin);
    GetWallDisplay(this.ui.wall, skin);
    new SkinSkills(this.ui, {
      kind: SkinKind.Wall,
      table: 'TableWallSkin',
      limit: 120007,
      skins: Wall,
      // A function, so that the list is read at each call and not fixed at opening.
      on: () => PetData.GetCharacter()?.wallSkinSkills,
    }).Show();
  }
}

registerController('BIZWallSkillEquip', BIZWallSkillEquip);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWallSkillEquip: BIZWallSkillEquip;
  }
}
