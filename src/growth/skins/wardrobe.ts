import type { SkinCollection } from '../../data/index.ts';
import { gainsUpTo, type Node, ResTablesConfig } from '../../ui/index.ts';

type Done = () => void;

/** What differs between the skins of the wall, the weapon, the core and the character. */
export interface Wardrobe {
  table: 'TableWallSkin' | 'TableWeaponSkin' | 'TableCoreSkin' | 'TableMainCharacterSkin';
  skins(): SkinCollection;
  /** They are shown by their cards. */
  hasCards?: boolean;
  /** Shows the one who wears it, or the thing itself. */
  draw(place: Node, skinId: number): void;
  unlock(skinId: number, done: Done): void;
  wear(skinId: number, done: Done): void;
  takeOff(done: Done): void;
  /** The server tells the new star, except for costumes. */
  addStar(skinId: number, done: (star?: number) => void): void;
}

/** In the order of their levels. */
export function starRows({ table }: Wardrobe, skin: number) {
  const rows = Object.values(ResTablesConfig.Ins.getTableByName(`${table}Up`));
  return rows.filter(({ skinId }) => skinId === skin);
}

/** What a skin gives with so many stars, by kind and attribute. */
export function gainsAt(wardrobe: Wardrobe, skinId: number, star: number): Record<string, number> {
  return gainsUpTo(star, starRows(wardrobe, skinId));
}
