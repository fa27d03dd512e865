import type { RowSeedOf } from '../../src/config/tables/index.ts';
import { type Seed, seed } from './seed.ts';

type Item = RowSeedOf<'TableItem'>;
type Named = [id: number, name: string, desc: string, quality: number, more?: Partial<Item>];

/**
 * Rows of `TableItem` for items of one type: id, name, description, quality. The icon has the same name as the id.
 *
 *     const materials = items(textId, itemType.material, [[item.crystal, '水晶', '…', 3]]);
 */
export function items(textId: (text: string) => number, type: number, rows: Named[]): Seed {
  return seed(
    'TableItem',
    rows.map(([id, name, desc, quality, more]) => ({
      id,
      name: textId(name),
      desc: textId(desc),
      quality,
      type,
      icon: String(id),
      ...more,
    })),
  );
}

/** Functions where players get an item, which its description lists. */
export const getWay = (...functions: number[]) => ({
  get_way: functions.map((id) => [id, 0, 0] as [number, number, number]),
});

/** Types of items. */
export const itemType = {
  gem: 10,
  rune: 11,
  material: 13,
  currency: 15,
  wallSkin: 19,
  coreSkin: 21,
  shard: 22,
  pet: 24,
  costume: 25,
  guildExperience: 27,
  random: 32,
  equipment: 37,
  weaponSkin: 40,
  frame: 48,
} as const;

/** First number of `effect_type` for boxes that players open in the bag. The second is the reward group inside. */
export const BOX = 10;
