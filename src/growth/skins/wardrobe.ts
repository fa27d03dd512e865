import type { SkinCollection } from '../../data/index.ts';
import {
  GetItemName,
  gainsUpTo,
  type Node,
  qualityOf,
  ResTablesConfig,
  type Triumph,
} from '../../ui/index.ts';

type Done = () => void;

/** One kind of skins (wall, weapon, core or character): its table, its records and its requests. */
export interface Wardrobe {
  table: 'TableWallSkin' | 'TableWeaponSkin' | 'TableCoreSkin' | 'TableMainCharacterSkin';
  skins(): SkinCollection;
  /** Show cards instead of icons. */
  hasCards?: boolean;
  /** Draws the skin on its wearer, or by itself. */
  draw(place: Node, skinId: number): void;
  unlock(skinId: number, done: Done): void;
  wear(skinId: number, done: Done): void;
  takeOff(done: Done): void;
  /** `star` is the new star from the reply; costumes' replies have none. */
  addStar(skinId: number, done: (star?: number) => void): void;
}

/** A skin on the stage that celebrates it. */
export const portraitOf = (wardrobe: Wardrobe, skinId: number): Triumph => ({
  name: GetItemName(skinId),
  quality: qualityOf(skinId),
  draw: (place) => wardrobe.draw(place, skinId),
});

/** A skin's star rows, in ascending order. */
export function starRows({ table }: Wardrobe, skin: number) {
  const rows = Object.values(ResTablesConfig.Ins.getTableByName(`${table}Up`));
  return rows.filter(({ skinId }) => skinId === skin);
}

/** The attributes of a skin with this number of stars, by `kind_id`. */
export function gainsAt(wardrobe: Wardrobe, skinId: number, star: number): Record<string, number> {
  return gainsUpTo(star, starRows(wardrobe, skinId));
}
