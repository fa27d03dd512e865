import { spacing, type TextStyleName, textLooks } from '../../style.ts';
import { press } from './controls.ts';
import { node, type Place, panel, row, sprite } from './node.ts';
import { pictureStates } from './states.ts';
import { label, legibleScale } from './text.ts';
import type { ViewNode } from './view-node.ts';

/** Width and height of an item cell. */
export const ITEM_SIZE = 112;

export interface ItemCellOptions extends Place {
  /** Shown until the game sets the item. */
  icon?: string;
  quality?: number;
  count?: string;
  /** Scale of the parent, if it isn't 1: the count is enlarged to stay readable. */
  parentScale?: number;
}

const box = { width: ITEM_SIZE, height: ITEM_SIZE };
const edge = ITEM_SIZE / 2;

/**
 * The cell of an item: icon, quality, count, and marks that the game shows when needed. Filled by the widget
 * `ItemUnit`, or by `GoodsList` in a list of rewards: `itemCell('item', { y: 20 })`.
 */
export function itemCell(name: string, options: ItemCellOptions = {}): ViewNode {
  return cellWith(name, options, [
    node('effect', { ...box, active: false }, [sprite('frame', 'common:item/glow')]),
    panel('lock', 'common:panel/tip', { ...box, active: false }, [sprite('lockIcon', 'common:icon/lock')]),
    panel('select', 'common:panel/tip', { ...box, active: false }, [sprite('check', 'common:icon/check')]),
  ]);
}

/**
 * The cell of an item that the player owns, for the widget `BagUnit`, with marks for new, locked and selected items.
 * `chosen` is the picture that marks a selected one:
 *
 *     list('items', { width: 698, height: 384, columns: 6 }, bagCell())
 */
export function bagCell(
  name = 'BagUnit',
  options: ItemCellOptions = {},
  chosen = 'common:item/glow',
): ViewNode {
  const corner = { x: 20 - edge, y: 20 - edge, active: false };
  return cellWith(name, options, [
    sprite('btnLock', 'common:icon/lock', { ...corner, width: 36, height: 36 }),
    panel('new', 'common:btn/red', { ...corner, width: 44, height: 36 }, [
      label('newText', '新', { look: 'count', width: 36, height: 26, y: 2 }),
    ]),
    sprite('select', chosen, { enabled: false }),
  ]);
}

/** The common parts of both cells, with `marks` on top. */
function cellWith(name: string, options: ItemCellOptions, marks: ViewNode[]): ViewNode {
  const { icon = null, quality, count = '', parentScale = 1, with: more = [], ...place } = options;
  const grown = legibleScale(parentScale * (place.scaleY ?? 1));
  const fontSize = textLooks.count.fontSize * grown;
  const frame = quality ? `resources:Quality/pic_Qualitybox_${quality}` : null;
  const corner = { width: 56 * grown, height: 28 * grown, active: false };
  const tag = (child: string, text: string, side: number) =>
    panel(
      child,
      'common:tag',
      { ...corner, x: corner.width / 2 + 4 - edge, y: side * (edge - 4 - corner.height / 2) },
      [label(text, '', { look: 'count', fontSize, width: 50 * grown, height: 28 * grown })],
    );
  return node(name, { ...box, ...place, with: [press, ...more] }, [
    sprite('qualityBg', frame, box),
    sprite('icon', icon, { width: 88, height: 88 }),
    panel('block', 'common:panel/tip', { ...box, opacity: 190, enabled: false }),
    tag('gradeBg', 'grade', 1),
    tag('levelBg', 'level', -1),
    sprite('partBg', null, { width: 40, height: 40, x: 20 - edge, y: edge - 20, active: false }, [
      sprite('partIcon', null, { width: 32, height: 32 }),
    ]),
    sprite('runeSlot', null, { width: 40, height: 40, x: 20 - edge, y: edge - 20, active: false }),
    label('num', count, {
      look: 'count',
      fontSize,
      horizontalAlign: 'right',
      width: 100,
      height: 30 * grown,
      x: -2,
      y: 3 + 15 * grown - edge,
    }),
    ...marks,
    sprite('redDot', 'common:icon/dot', { x: edge - 13, y: edge - 13, enabled: false }),
  ]);
}

export interface CostOptions extends Place {
  icon?: string;
  iconName?: string;
  textName?: string;
  look?: TextStyleName;
}

/**
 * A price that the view or controller sets, as an icon and a number. To compare a price with what the player owns, use
 * `costUnit`.
 *
 *     costCell('price', '100', { icon: 'common:icon/gem' })
 */
export function costCell(name: string, text: string, options: CostOptions = {}): ViewNode {
  const { icon = 'common:icon/coin', iconName = 'icon', textName = 'num', look = 'body', ...place } = options;
  return row(name, { gap: spacing.tight, ...place }, [
    sprite(iconName, icon, { width: 44, height: 44 }),
    label(textName, text, { look, horizontalAlign: 'left' }),
  ]);
}

export interface StarOptions extends Place {
  count?: number;
  /** How many are lit at the start. */
  lit?: number;
  size?: number;
  /** Name of each star's node, by its index. */
  starName?: (place: number) => string;
}

/**
 * A row of stars. The controller lights each one with `ImageChange`: 0 is dark, 1 is lit.
 *
 *     stars('stars', { lit: 3, size: 44 })
 */
export function stars(name: string, options: StarOptions = {}): ViewNode {
  const { count = 5, lit = 0, size = 48, starName = String, ...place } = options;
  const states = ['common:icon/star-off', 'common:icon/star'] as const;
  const each = Array.from({ length: count }, (_, i) =>
    sprite(starName(i), states[i < lit ? 1 : 0], {
      width: size,
      height: size,
      with: [pictureStates(...states)],
    }),
  );
  return row(name, { gap: 4, ...place }, each);
}
