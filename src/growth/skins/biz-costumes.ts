/*
 * Connects the character's costumes to the shared gallery, star-up dialog and hub. The wardrobe
 * sends the requests for the current character, and the gallery and the dialog both work on that
 * one object.
 */
import { C2S_PetSkinAct, C2S_PetSkinStarUp, C2S_UnWearPetSkin, C2S_WearPetSkin } from '../../codec/index.ts';
import { APP, askOnce, GetRoleSpine, registerController, resourceManager, withTabs } from '../../ui/index.ts';
import { type Gallery, withGallery } from './gallery.ts';
import { SkillTip } from './skill-tip.ts';
import { type StarUp, withStarUp } from './star-up.ts';
import type { Wardrobe } from './wardrobe.ts';

const load = () => resourceManager.resPrefabBag.loadUICostume();
/**
 * Looked up at each request, since no character need exist while this module loads. By the time a
 * costume is put on or taken off there must be one.
 */
const wearer = () => APP.DATA.PetData.GetCharacterId()!;

const wardrobe: Wardrobe = {
  table: 'TableMainCharacterSkin',
  skins: () => APP.DATA.Skin,
  hasCards: true,
  draw: (place, skinId) => GetRoleSpine(place, skinId, APP.DATA.PetData.GetCharacter()?.wpSkinId),
  unlock: (petSkinId, done) => askOnce(C2S_PetSkinAct, { petSkinId }, done),
  wear: (petSkinId, done) => askOnce(C2S_WearPetSkin, { ptId: wearer(), petSkinId }, done),
  takeOff: (done) => askOnce(C2S_UnWearPetSkin, { ptId: wearer() }, done),
  // Passes no star on, in contrast to the wall's wardrobe. `StarUp` then leaves the skin's star as
  // the data has it and only refreshes.
  addStar: (petSkinId, done) => askOnce(C2S_PetSkinStarUp, { petSkinId }, () => done()),
};

/**
 * Hub of the character's costumes: what it wears, and which costume skills are equipped. What a star costs:
 * `content/tables/growth/skins.ts`. Activated ones strengthen the player even if he doesn't wear them.
 */
class BIZCostume extends withTabs({
  name: 'UICostume',
  load,
  tabs: ['BIZCostumeShow', 'BIZCostumeSkillEquip'],
}) {}

registerController('BIZCostume', BIZCostume);

// With `starUp` null the gallery hides its star button, centres the other one and shows no red
// point for a possible star.
registerController(
  'BIZCostumeShow',
  withGallery({
    name: 'UICostumeShow',
    load,
    wardrobe,
    nameLabel: 'wpName',
    figure: 'spine',
    bonus: SkillTip,
    starUp: null,
  }),
);

registerController(
  'BIZCostumeUp',
  withStarUp({
    name: 'UICostumeUp',
    load: () => resourceManager.resPrefabBag.loadUICostumeUp(),
    wardrobe,
    caption: 10092,
  }),
);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCostume: BIZCostume;
    BIZCostumeShow: Gallery;
    BIZCostumeUp: StarUp;
  }
}
