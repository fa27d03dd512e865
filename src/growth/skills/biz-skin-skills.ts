// Equips the skills of skins, free and at any time. The parameters below say how many at once; each skill's values
// are in `content/tables/battle/skills`.

import {
  APP,
  GetPartnerOrCoreSpine,
  GetRoleSpine,
  GetWallDisplay,
  Parameter,
  registerController,
  resourceManager,
  SkinKind,
} from '../../ui/index.ts';
import { type SkinSkills, withSkinSkills } from './skin-skills.ts';

// Runs when the module is imported, so the page can be opened by this id only after that. `limit`
// is the id of a parameter, which `turn` looks up at each tap before it equips one more skill.
registerController(
  'BIZWallSkillEquip',
  withSkinSkills({
    name: 'UIWallSkillEquip',
    load: () => resourceManager.resBases.loadWall(),
    kind: SkinKind.Wall,
    table: 'TableWallSkin',
    limit: Parameter.WallSkills,
    // The accessors in these options are functions because the options are built while modules
    // load. `APP.DATA` is read only when the page asks for it.
    skins: () => APP.DATA.Wall,
    on: ({ wallSkinSkills }) => wallSkinSkills,
    worn: () => APP.DATA.Wall.GetWallCurSkinId()!,
    draw: GetWallDisplay,
    nameLabel: 'wallName',
    figure: 'wall',
  }),
);

registerController(
  'BIZCoreSkillEquip',
  withSkinSkills({
    name: 'UICoreSkillEquip',
    load: () => resourceManager.resCore.loadCoreSkin(),
    kind: SkinKind.Core,
    table: 'TableCoreSkin',
    limit: Parameter.CoreSkills,
    skins: () => APP.DATA.Core,
    on: ({ coreSkinSkills }) => coreSkinSkills,
    worn: () => APP.DATA.Core.GetCoreCurSkinId()!,
    // Swaps the arguments: the page calls `draw` with the parent first, while this function takes
    // the skin id first. `GetWallDisplay` above fits without a wrapper.
    draw: (parent, skinId) => GetPartnerOrCoreSpine(skinId, parent),
    nameLabel: 'cName',
    figure: 'spine',
  }),
);

registerController(
  'BIZCostumeSkillEquip',
  withSkinSkills({
    name: 'UICostumeSkillEquip',
    load: () => resourceManager.resPrefabBag.loadUICostume(),
    kind: SkinKind.Costume,
    table: 'TableMainCharacterSkin',
    limit: Parameter.CostumeSkills,
    skins: () => APP.DATA.Skin,
    on: ({ petSkinSkills }) => petSkinSkills,
    worn: () => APP.DATA.PetData.GetRoleCurSkinId()!,
    // The page redraws its figure only if the costume's id has changed since it opened, so
    // `wpSkinId` is read at that moment. It is undefined without a character.
    draw: (parent, costume) => GetRoleSpine(parent, costume, APP.DATA.PetData.GetCharacter()?.wpSkinId),
    nameLabel: 'wpName',
    figure: 'spine',
  }),
);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWallSkillEquip: SkinSkills;
    BIZCoreSkillEquip: SkinSkills;
    BIZCostumeSkillEquip: SkinSkills;
  }
}
