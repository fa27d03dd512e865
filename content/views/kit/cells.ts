import { spacing } from '../../style.ts';
import { press } from './controls.ts';
import { node, type Place, panel, row, sprite } from './node.ts';
import { label } from './text.ts';
import type { ViewNode } from './view-node.ts';

export const ITEM = 112;

export interface ItemCellOptions extends Place {
  /** To show something before code fills the cell. */
  icon?: string;
  quality?: number;
  count?: string;
}

/** One item with its quality, its count and the marks of its kind, which code shows as they are needed. */
export function itemCell(name: string, options: ItemCellOptions = {}): ViewNode {
  const { icon = null, quality, count = '', with: more = [], ...place } = options;
  const frame = quality ? `resources:Quality/pic_Qualitybox_${quality}` : null;
  const edge = ITEM / 2;
  const badge = (child: string, text: string, x: number, y: number, look: Place = {}) =>
    panel(child, 'common:panel/tip', { width: 64, height: 30, x, y, active: false, ...look }, [
      label(text, '', { look: 'count', width: 60, height: 28 }),
    ]);
  const box = { width: ITEM, height: ITEM };
  return node(name, { ...box, ...place, with: [press, ...more] }, [
    sprite('qualityBg', frame, box),
    sprite('icon', icon, { width: 88, height: 88 }),
    sprite('block', null, { ...box, enabled: false }),
    badge('gradeBg', 'grade', 24 - edge + 10, edge - 17),
    badge('levelBg', 'level', 0, 17 - edge),
    sprite('partBg', null, { width: 40, height: 40, x: 20 - edge, y: edge - 20, active: false }, [
      sprite('partIcon', null, { width: 32, height: 32 }),
    ]),
    sprite('runeSlot', null, { width: 40, height: 40, x: edge - 20, y: edge - 20, active: false }),
    label('num', count, {
      look: 'count',
      horizontalAlign: 'right',
      width: 96,
      height: 30,
      x: -2,
      y: 18 - edge,
    }),
    node('effect', { ...box, active: false }, [sprite('frame', 'common:item/glow')]),
    panel('lock', 'common:panel/tip', { ...box, active: false }, [sprite('lockIcon', 'common:icon/lock')]),
    panel('select', 'common:panel/tip', { ...box, active: false }, [sprite('check', 'common:icon/check')]),
    sprite('redDot', 'common:icon/dot', { x: edge - 8, y: edge - 8, enabled: false }),
  ]);
}

export interface CostOptions extends Place {
  icon?: string;
  iconName?: string;
  textName?: string;
  light?: boolean;
}

/** What something costs: a small picture and a number beside it. */
export function costCell(name: string, text: string, options: CostOptions = {}): ViewNode {
  const { icon = 'common:icon/coin', iconName = 'icon', textName = 'num', light = false, ...place } = options;
  return row(name, { gap: spacing.tight, ...place }, [
    sprite(iconName, icon, { width: 44, height: 44 }),
    label(textName, text, { look: light ? 'light' : 'body', horizontalAlign: 'left' }),
  ]);
}

export interface StarOptions extends Place {
  count?: number;
  lit?: number;
  size?: number;
  /** By place, from 1. */
  starName?: (star: number) => string;
}

/** Stars of which the first ones are lit: each has a child "on" that covers it. */
export function stars(name: string, options: StarOptions = {}): ViewNode {
  const { count = 5, lit = 0, size = 48, starName = (star) => `star${star}`, ...place } = options;
  const box = { width: size, height: size };
  const each = Array.from({ length: count }, (_, i) =>
    sprite(starName(i + 1), 'common:icon/star-off', box, [
      sprite('on', 'common:icon/star', { ...box, active: i < lit }),
    ]),
  );
  return row(name, { gap: 4, ...place }, each);
}
