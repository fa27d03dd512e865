/*
 * Connects the weapon's skins to the shared gallery and star-up dialog by one wardrobe of requests
 * and data. The gallery is extended by a row of currencies and the role's head, and it describes a
 * skin's bonus with `WeaponBonus` instead of the skill tip.
 */
import {
  C2S_UnWearWeaponSkin,
  C2S_WeaponSkinAct,
  C2S_WeaponSkinStarUp,
  C2S_WearWeaponSkin,
} from '../../codec/index.ts';
import {
  APP,
  askOnce,
  CURRENCIES,
  GetWeaponSpine,
  Node,
  registerController,
  resourceManager,
  ShowAssets,
  UIRoleHead,
} from '../../ui/index.ts';
import { withGallery } from './gallery.ts';
import { type StarUp, withStarUp } from './star-up.ts';
import type { Wardrobe } from './wardrobe.ts';
import { WeaponBonus } from './weapon-bonus.ts';

const load = () => resourceManager.resPregabGem.loadUIWeapon();
const holder = () => APP.DATA.PetData.GetCharacterId()!;

const wardrobe: Wardrobe = {
  table: 'TableWeaponSkin',
  skins: () => APP.DATA.WeaponSkinData,
  draw: GetWeaponSpine,
  unlock: (weaponId, done) => askOnce(C2S_WeaponSkinAct, { weaponId }, done),
  wear: (weaponId, done) => askOnce(C2S_WearWeaponSkin, { ptId: holder(), weaponId }, done),
  takeOff: (done) => askOnce(C2S_UnWearWeaponSkin, { ptId: holder() }, done),
  // The parameter's name is also the message's field, by shorthand: this request says `wpSkinId`
  // where the others say `weaponId`. Renaming the parameter alone would change what is sent.
  addStar: (wpSkinId, done) => askOnce(C2S_WeaponSkinStarUp, { wpSkinId }, ({ star }) => done(star)),
};

/**
 * The weapon's skins. What a star costs: `content/tables/growth/skins.ts`. Activated ones strengthen the player even
 * if he doesn't wear them.
 */
class BIZWeaponSkin extends withGallery({
  name: 'UIWeaponSkin',
  load,
  wardrobe,
  nameLabel: 'wpName',
  figure: 'weapon',
  bonus: WeaponBonus,
  starUp: 'BIZWeaponSkinUp',
  more: { assets: Node, UIRoleInfo: UIRoleHead },
}) {
  /**
   * The currencies are set up once per opening, as the gallery's refresh doesn't touch the parts
   * under `more`. The base call must stay: it connects the buttons and chooses the first skin.
   */
  override OnOpen(): void {
    ShowAssets(this.ui, this.ui.node.find('content/assets')!, CURRENCIES);
    super.OnOpen();
  }
}

registerController('BIZWeaponSkin', BIZWeaponSkin);
registerController('BIZWeaponSkinUp', withStarUp({ name: 'UIWeaponSkinUp', load, wardrobe, caption: 10091 }));

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWeaponSkin: BIZWeaponSkin;
    BIZWeaponSkinUp: StarUp;
  }
}
