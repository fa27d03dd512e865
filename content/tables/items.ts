import type { RowSeedOf } from '../../src/config/tables/index.ts';
import { type Seed, seed } from './seed.ts';

type Item = RowSeedOf<'TableItem'>;
type Named = [id: number, name: string, desc: string, quality: number, more?: Partial<Item>];

/** Items of one type. Their pictures are named after their ids. */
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

/** Functions where an item is to be had. */
export const getWay = (...functions: number[]) => ({
  get_way: functions.map((id) => [id, 0, 0] as [number, number, number]),
});

/** The types of items. */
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

/** The effect of boxes that wait in the bag until the player opens them. A reward group comes with it. */
export const BOX = 10;
