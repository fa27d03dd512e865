/*
 * Registers the skin screens of weapons, cores and costumes, which share their builders and differ
 * in the `Subject` they pass. Weapons have a single gallery, whereas cores and costumes have a hub
 * with two tabs.
 */
import { hub, views } from '../kit/index.ts';
import { skinSkills } from './skin-skills.ts';
import { skillGallery, starUp, weaponGallery } from './skins.ts';
import type { Subject } from './strengthen.ts';

const weapon: Subject = { room: 'forge', figure: 'weapon', nameLabel: 'wpName' };
const core: Subject = { room: 'hangar', figure: 'spine', nameLabel: 'cName' };
/**
 * Its name label is called `wpName`, like the weapon's. These strings become node names, so
 * renaming one breaks lookups by that name.
 */
const costume: Subject = { room: 'wardrobe', figure: 'spine', nameLabel: 'wpName' };

const skins = () =>
  hub([
    ['外观', 'ui:growth/tab/skin'],
    ['技能', 'ui:growth/tab/skill'],
  ]);

/**
 * `starUp(2)` doubles the list of gains from 78 to 156, enough for two rows of 70 with a gap of 8.
 */
export const skinViews = views('ui', {
  'weapon/UIWeaponSkin': weaponGallery(weapon),
  'weapon/UIWeaponSkinUp': starUp(),

  'core/UICoreSkin': skins(),
  'core/UICoreSkinShow': skillGallery(core),
  // Two kinds of gains, as stars of a core also list its skill.
  'core/UICoreStarUp': starUp(2),

  'costume/UICostume': skins(),
  'costume/UICostumeShow': skillGallery(costume),
  'costume/UICostumeSkillEquip': skinSkills(costume),
  'costume/UICostumeUp': starUp(),
});
