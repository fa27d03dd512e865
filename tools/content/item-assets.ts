import { itemType } from '../../content/tables/items.ts';
import type { Rule } from '../../content/tables/seed.ts';
import { PetType } from '../../src/config/kinds.ts';

/** Folder of an item's icon, by item type. All other types use `ItemIcon`. */
const ICONS: Record<number, string> = {
  [itemType.gem]: 'GemIcon',
  [itemType.rune]: 'GemIcon',
  [itemType.equipment]: 'EquipIcon',
};
/** Folder of an item's figure, by item type. */
const FIGURES: Record<number, string> = {
  [itemType.wallSkin]: 'Wall/',
  [itemType.coreSkin]: 'Pet/',
  [itemType.costume]: 'Role/',
  [itemType.weaponSkin]: 'Role/Weapon/',
};
const PETS: Record<number, string> = {
  [PetType.character]: 'Role/',
  [PetType.partner]: 'Pet/',
  [PetType.monster]: 'Animal/',
};

/** Checks that every item has its pictures, and the figures that its row names. */
export const itemAssets: Rule = ({ TableItem, TablePet }, at) => {
  const petTypes = new Map(Object.values(TablePet).map(({ itemId, type }) => [itemId, type]));
  for (const { id, type, icon, spinePath = [] } of Object.values(TableItem)) {
    const look = at('TableItem', id, 'icon');
    look.pointsAtAsset('picture', `Textures/${ICONS[type] ?? 'ItemIcon'}/${icon}`);
    if (type === itemType.equipment) look.pointsAtAsset('picture', `Textures/EquipImage/${icon}`);
    if (type === itemType.frame) look.pointsAtAsset('picture', `Textures/FrameIcon/${icon}`);
    if (type === itemType.costume) look.pointsAtAsset('picture', `Textures/Image/${icon}`);
    const pet = petTypes.get(id);
    const isCharacter = type === itemType.costume || pet === PetType.character;
    if (isCharacter) look.pointsAtAsset('picture', `Textures/HeadIcon/${id}`);
    const folder = FIGURES[type] ?? (pet === undefined ? undefined : PETS[pet]);
    for (const name of spinePath) {
      at('TableItem', id, 'spinePath').pointsAtAsset('figure', `${folder}${name}`);
    }
  }
};
