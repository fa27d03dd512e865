import type { Rule } from '../../content/tables/seed.ts';

/** Where code looks for an item's picture, by its type; the others are plain things. */
const ICONS: Record<number, string> = { 10: 'GemIcon', 11: 'GemIcon', 37: 'EquipIcon' };
/** … and for its figure. */
const FIGURES: Record<number, string> = { 19: 'Wall/', 21: 'Pet/', 25: 'Role/', 40: 'Role/Weapon/' };
const PETS: Record<number, string> = { 1: 'Role/', 2: 'Pet/', 3: 'Animal/' };
const FRAME = 48;
const COSTUME = 25;

/** Every item has its pictures, and its figure when it has one. */
export const itemAssets: Rule = ({ TableItem, TablePet }, at) => {
  const petTypes = new Map(Object.values(TablePet).map(({ itemId, type }) => [itemId, type]));
  for (const { id, type, icon, spinePath = [] } of Object.values(TableItem)) {
    const look = at('TableItem', id, 'icon');
    look.pointsAtAsset('picture', `Textures/${ICONS[type] ?? 'ItemIcon'}/${icon}`);
    if (type === FRAME) look.pointsAtAsset('picture', `Textures/FrameIcon/${icon}`);
    if (type === COSTUME) look.pointsAtAsset('picture', `Textures/Image/${icon}`);
    const pet = petTypes.get(id);
    const isCharacter = type === COSTUME || pet === 1;
    if (isCharacter) look.pointsAtAsset('picture', `Textures/HeadIcon/${id}`);
    const folder = FIGURES[type] ?? (pet === undefined ? undefined : PETS[pet]);
    for (const name of spinePath) {
      at('TableItem', id, 'spinePath').pointsAtAsset('figure', `${folder}${name}`);
    }
  }
};
