import { press } from '../../../views/kit/controls.ts';
import { layout, type Options, type Place, sprite } from '../../../views/kit/node.ts';
import { pictureStates } from '../../../views/kit/states.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { rarities } from '../../style.ts';

export const GOODS_SIZE = 112;

/** Pictures behind items, by rarity from 0 to 3. */
export const TILE_PICTURES = rarities.map((_, rarity) => `card-game:tile/${rarity}`);

/** An item with its count: `goodsCell('reward', { size: 84 })`. For the widget `GoodsCell`. */
export function goodsCell(
  name: string,
  { size = GOODS_SIZE, ...place }: Place & { size?: number } = {},
): ViewNode {
  const { with: more = [], ...rest } = place;
  const box = { width: size, height: size, ...rest, with: [press, pictureStates(...TILE_PICTURES), ...more] };
  const icon = size * 0.72;
  return sprite(name, TILE_PICTURES[1]!, box, [
    sprite('icon', null, { width: icon, height: icon, y: size * 0.03 }),
    sprite('link', 'card-game:icon/heart', {
      ...{ width: size * 0.36, height: size * 0.36, x: -size * 0.38, y: size * 0.38 },
      active: false,
    }),
    label('count', '', {
      look: 'count',
      fontSize: Math.max(22, Math.round(size * 0.23)),
      horizontalAlign: 'right',
      width: size - 8,
      height: 34,
      x: -1,
      y: 19 - size / 2,
    }),
  ]);
}

/**
 * Items side by side: `goodsRow('rewards', { width: 400, size: 66 })`. For the widget `GoodsRow`, which makes as many
 * cells as it gets items.
 */
export function goodsRow(
  name: string,
  { size = 72, ...place }: Options<'Layout'> & { size?: number } = {},
): ViewNode {
  return layout(name, { width: 300, height: size, spacingX: 8, ...place }, [goodsCell('unit', { size })]);
}
