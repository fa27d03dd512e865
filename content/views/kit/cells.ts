import { spacing, type TextStyleName } from '../../style.ts';
import { press } from './controls.ts';
import { node, type Place, panel, row, sprite } from './node.ts';
import { pictureStates } from './states.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

export const ITEM = 112;

export interface ItemCellOptions extends Place {
  /** To show something before code fills the cell. */
  icon?: string;
  quality?: number;
  count?: string;
}

const box = { width: ITEM, height: ITEM };
const edge = ITEM / 2;

/** One item with its quality, its count and the marks of its kind, which code shows as they are needed. */
export function itemCell(name: string, options: ItemCellOptions = {}): ViewNode {
  return cellWith(name, options, [
    node('effect', { ...box, active: false }, [sprite('frame', 'common:item/glow')]),
    panel('lock', 'common:panel/tip', { ...box, active: false }, [sprite('lockIcon', 'common:icon/lock')]),
    panel('select', 'common:panel/tip', { ...box, active: false }, [sprite('check', 'common:icon/check')]),
  ]);
}

/** One of the player's own things, for code's `BagUnit`. `chosen` marks it where the player chooses some. */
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

/** What code marks beyond the usual stands over it. */
function cellWith(name: string, options: ItemCellOptions, marks: ViewNode[]): ViewNode {
  const { icon = null, quality, count = '', with: more = [], ...place } = options;
  const frame = quality ? `resources:Quality/pic_Qualitybox_${quality}` : null;
  const tag = (child: string, text: string, place: Place) =>
    panel(child, 'common:tag', { width: 56, height: 28, active: false, ...place }, [
      label(text, '', { look: 'count', width: 50, height: 26 }),
    ]);
  return node(name, { ...box, ...place, with: [press, ...more] }, [
    sprite('qualityBg', frame, box),
    sprite('icon', icon, { width: 88, height: 88 }),
    panel('block', 'common:panel/tip', { ...box, opacity: 190, enabled: false }),
    tag('gradeBg', 'grade', { x: 32 - edge, y: edge - 18 }),
    tag('levelBg', 'level', { x: 32 - edge, y: 18 - edge }),
    sprite('partBg', null, { width: 40, height: 40, x: 20 - edge, y: edge - 20, active: false }, [
      sprite('partIcon', null, { width: 32, height: 32 }),
    ]),
    sprite('runeSlot', null, { width: 40, height: 40, x: 20 - edge, y: edge - 20, active: false }),
    label('num', count, {
      look: 'count',
      horizontalAlign: 'right',
      width: 96,
      height: 30,
      x: -2,
      y: 18 - edge,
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

/** What something costs: a small picture and a number beside it. */
export function costCell(name: string, text: string, options: CostOptions = {}): ViewNode {
  const { icon = 'common:icon/coin', iconName = 'icon', textName = 'num', look = 'body', ...place } = options;
  return row(name, { gap: spacing.tight, ...place }, [
    sprite(iconName, icon, { width: 44, height: 44 }),
    label(textName, text, { look, horizontalAlign: 'left' }),
  ]);
}

export interface StarOptions extends Place {
  count?: number;
  lit?: number;
  size?: number;
  /** By place, from 0. */
  starName?: (place: number) => string;
}

/** Stars in a row, each with the states 0, dark, and 1, lit. */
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
