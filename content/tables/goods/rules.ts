import { itemType } from '../items.ts';
import type { Rule } from '../seed.ts';
import { givenOnce, goodsFlow } from './flow.ts';

const ICONS = 'Textures/ItemIcon/';
/** Folders of the icons, by type of item. Costumes and frames need two pictures. */
const FOLDERS: Record<number, string[]> = {
  [itemType.gem]: ['Textures/GemIcon/'],
  [itemType.rune]: ['Textures/GemIcon/'],
  [itemType.equipment]: ['Textures/EquipIcon/'],
  [itemType.costume]: [ICONS, 'Textures/Image/'],
  [itemType.frame]: [ICONS, 'Textures/FrameIcon/'],
};

const pictures: Rule = (tables, at) => {
  for (const { id, type, icon } of Object.values(tables.TableItem)) {
    for (const folder of FOLDERS[type] ?? [ICONS])
      at('TableItem', id, 'icon').pointsAtAsset('picture', folder + icon);
  }
};

const FIGURES: Record<number, string> = {
  [itemType.wallSkin]: 'Wall/',
  [itemType.coreSkin]: 'Pet/',
  [itemType.costume]: 'Role/',
  [itemType.weaponSkin]: 'Role/Weapon/',
};
/**
 * The character, partners and monsters all have the item type `pet`; these are their folders by the type in
 * `TablePet`.
 */
const PET_FIGURES: Record<number, string> = { 1: 'Role/', 2: 'Pet/', 3: 'Animal/' };

const figures: Rule = (tables, at) => {
  for (const { id, type, spinePath } of Object.values(tables.TableItem)) {
    const [figure] = spinePath;
    if (!figure) continue;
    const folder = FIGURES[type] ?? PET_FIGURES[tables.TablePet[id]?.type ?? 0];
    const column = at('TableItem', id, 'spinePath');
    if (folder) column.pointsAtAsset('figure', folder + figure);
    else column.wrong('items of this type have no figure');
  }
};

/** The second number of `effect_type` is the reward group that a box contains, or that goods turn into. */
const contents: Rule = (tables, at) => {
  for (const { id, effect_type } of Object.values(tables.TableItem)) {
    if (effect_type.length)
      at('TableItem', id, 'effect_type').pointsAtRow('TableReward.aid', effect_type[1]!);
  }
};

/** The server reads a group up to the first row with a greater `aid`. */
const groupsLieTogether: Rule = (tables, at) => {
  let last = 0;
  for (const { id, aid } of Object.values(tables.TableReward)) {
    if (aid < last) at('TableReward', id, 'aid').wrong(`${aid} comes after ${last}`);
    last = Math.max(last, aid);
  }
};

/** The purchase limit of a slot is looked up by its pool, so two slots can't share one. */
const poolsHaveOneSlot: Rule = (tables, at) => {
  const sold = new Set<number>();
  for (const { id, poolID } of Object.values(tables.TablePvpShop)) {
    if (sold.has(poolID)) at('TablePvpShop', id, 'poolID').wrong(`another slot sells pool ${poolID}`);
    sold.add(poolID);
  }
};

export const goodsRules: Rule[] = [
  pictures,
  figures,
  contents,
  groupsLieTogether,
  poolsHaveOneSlot,
  goodsFlow,
  givenOnce,
];
