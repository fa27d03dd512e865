import { palette } from '../../style.ts';
import { ITEM, stars } from './cells.ts';
import { component } from './component.ts';
import { press } from './controls.ts';
import { layout, node, type Options, type Place, panel, row, sprite } from './node.ts';
import { pictureStates } from './states.ts';
import { label, richText } from './text.ts';
import type { ViewNode } from './view-node.ts';

// What the screens share on which something of the player's grows.

const COST_HEIGHT = 60;

/** What is owned and needed of an item, for code's `CostUnit`: a small picture and a text, which reads on any ground. */
export function costUnit(name: string, place: Place = {}): ViewNode {
  const { with: more = [], ...rest } = place;
  const follows = component('Layout', {
    resize: 'container',
    spacingX: 6,
    paddingLeft: 10,
    paddingRight: 18,
  });
  return panel(
    name,
    'common:panel/count',
    { width: 190, height: COST_HEIGHT, ...rest, with: [press, follows, ...more] },
    [
      sprite('icon', 'common:icon/coin', { width: 48, height: 48 }),
      richText('num', '12/50', { look: 'light', height: 40 }),
    ],
  );
}

/** The same as an item in the frame of its quality, for a cost that is the point of a screen. */
export function costItem(name: string, place: Place = {}): ViewNode {
  const { with: more = [], ...rest } = place;
  const box = { width: ITEM, height: ITEM, y: 20 };
  return node(name, { width: 132, height: 152, ...rest, with: [press, ...more] }, [
    sprite('qualityBg', null, box),
    sprite('icon', null, { ...box, width: 88, height: 88 }),
    panel('numBg', 'common:panel/count', { width: 132, height: 40, y: -56 }),
    richText('num', '12/50', { look: 'light', width: 116, height: 34, x: 0, y: -56 }),
  ]);
}

/** The same in one line: the item in its frame, and how much of it. */
export function costBar(name: string, place: Place = {}): ViewNode {
  const { with: more = [], ...rest } = place;
  const x = -86;
  return node(name, { width: 232, height: COST_HEIGHT, ...rest, with: [press, ...more] }, [
    panel('numBg', 'common:panel/count', { width: 204, height: 44, x: 14 }),
    sprite('qualityBg', null, { width: COST_HEIGHT, height: COST_HEIGHT, x }),
    sprite('icon', null, { width: 46, height: 46, x }),
    richText('num', '12/50', { look: 'light', width: 158, height: 36, x: 30, y: 0 }),
  ]);
}

/** All that something costs, for code's `CostList`: as many of these side by side as it takes. */
export function costList(
  name: string,
  place: Options<'Layout'> = {},
  cell: ViewNode = costUnit('cost'),
): ViewNode {
  return layout(name, { width: 600, height: cell.height, spacingX: 14, ...place }, [cell]);
}

/** Two prices, of which either will do, for code's `PriceChoice`. */
export const priceChoice = (name: string, place: Place = {}): ViewNode =>
  layout(name, { width: 500, height: 152, spacingX: 30, ...place }, [
    costItem('costItem1'),
    label('orLabel', '或', { look: 'heading', width: 40, height: 40 }),
    costItem('costItem2'),
  ]);

/** What is and what comes, for code's `BoostRow`. */
export function boostRow(name: string, place: Place = {}): ViewNode {
  const { width = 580, height = 60, ...rest } = place;
  const side = { width: width / 2 - 48, height: height - 10, y: 0 };
  const x = width / 4 + 8;
  return panel(name, 'common:panel/card', { width, height, ...rest }, [
    label('curLevel', '', { ...side, x: -x }),
    sprite('arrow', 'common:icon/next', { x: 0 }),
    label('nextLevel', '', { ...side, x, color: palette.good }),
    label('same', '', { ...side, width: width - 48, height: height - 18 }),
  ]);
}

/** What a part of the equipment waits for while it is empty: code's `ImageChange` shows it, by the parts from 0. */
export function partSilhouette(place: Place = {}): ViewNode {
  const shades = pictureStates(...[1, 2, 3, 4, 5, 6].map((part) => `ui:growth/part/${part}`));
  return sprite('part', null, { width: 76, height: 76, ...place, with: [shades] });
}

/** A skin in its gallery, for code's `SkinCell`. */
export function skinCell(name: string, place: Place = {}): ViewNode {
  const { with: more = [], ...rest } = place;
  // What marks it stands over the card's edge, and inside the cell: lists cut off what lies beyond.
  const cell = { width: 164, height: 194 };
  const frame = { width: 132, height: 132, y: 14 };
  return node(name, { ...cell, ...rest, with: [press, ...more] }, [
    panel('card', 'common:panel/card', { width: 148, height: 178 }),
    sprite('qualityBg', null, frame),
    sprite('icon', null, { ...frame, width: 104, height: 104 }),
    panel('block', 'common:panel/tip', { ...frame, active: false }),
    sprite('lock', 'common:icon/lock', { y: frame.y, active: false }),
    stars('stars', { size: 25, x: 0, y: -68 }),
    panel('select', 'common:panel/chosen', { ...cell, active: false }),
    panel('cur', 'common:panel/count', { width: 76, height: 34, x: -36, y: 72, active: false }, [
      label('curText', '当前', { look: 'count', width: 66, height: 28 }),
    ]),
    sprite('red', 'common:icon/dot', { x: 64, y: 80, active: false }),
  ]);
}

export const EQUIP_SLOT = { width: 124, height: 152 };
const GEM = 26;

/** One part of the equipment, with the gems in it below. */
export function equipSlot(name: string, cell: ViewNode[]): ViewNode {
  const gems = Array.from({ length: 5 }, (_, i) => sprite(String(i), null, { width: GEM, height: GEM }));
  return node(name, { ...EQUIP_SLOT, with: [press] }, [
    sprite('empty', 'ui:growth/slot', { y: 14 }),
    partSilhouette({ y: 14 }),
    ...cell,
    panel('gems', 'common:tag', { width: 5 * GEM, height: GEM, y: -58 }),
    row('gemSlots', { y: -58 }, gems),
  ]);
}
