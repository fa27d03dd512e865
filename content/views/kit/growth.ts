import { palette } from '../../style.ts';
import { ITEM_SIZE, stars } from './cells.ts';
import { component } from './component.ts';
import { press } from './controls.ts';
import { layout, node, type Options, type Place, panel, row, sprite } from './node.ts';
import { pictureStates } from './states.ts';
import { label, richText } from './text.ts';
import type { ViewNode } from './view-node.ts';

// Parts of the screens on which the player upgrades something: equipment, wall, partners, skins.

const COST_HEIGHT = 60;

/**
 * The owned and the needed amount of an item, such as "12/50", for the widget `CostUnit`. Its dark ground makes the
 * coloured numbers readable everywhere.
 *
 *     costUnit('cost', { y: 66 })
 */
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

/**
 * A larger `costUnit`, with the item in a frame of its quality and the numbers below: for the main cost of a screen.
 */
export function costItem(name: string, place: Place = {}): ViewNode {
  const { with: more = [], ...rest } = place;
  const box = { width: ITEM_SIZE, height: ITEM_SIZE, y: 20 };
  return node(name, { width: 132, height: 152, ...rest, with: [press, ...more] }, [
    sprite('qualityBg', null, box),
    sprite('icon', null, { ...box, width: 88, height: 88 }),
    panel('numBg', 'common:panel/count', { width: 132, height: 40, y: -56 }),
    richText('num', '12/50', { look: 'light', width: 116, height: 34, x: 0, y: -56 }),
  ]);
}

/** A `costUnit` in one line, with the item in a frame of its quality. */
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

/**
 * All costs of something, for the widget `CostList`, which copies `cell` for each:
 *
 *     costList('costs', { y: -200 }, costItem('cost'))
 */
export function costList(
  name: string,
  place: Options<'Layout'> = {},
  cell: ViewNode = costUnit('cost'),
): ViewNode {
  return layout(name, { width: 600, height: cell.height, spacingX: 14, ...place }, [cell]);
}

/** Two alternative prices with "or" between them, for the widget `PriceChoice`: `priceChoice('price', { y: -90 })`. */
export const priceChoice = (name: string, place: Place = {}): ViewNode =>
  layout(name, { width: 500, height: 152, spacingX: 30, ...place }, [
    costItem('costItem1'),
    label('orLabel', '或', { look: 'heading', width: 40, height: 40 }),
    costItem('costItem2'),
  ]);

/**
 * A present value, an arrow and the next value, for the widget `BoostRow`:
 *
 *     list('gains', { width: 580, height: 200 }, boostRow('boost'))
 */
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

/**
 * Silhouette of a part of the equipment, for an empty slot. The controller selects the part with `ImageChange`, from 0.
 */
export function partSilhouette(place: Place = {}): ViewNode {
  const shades = pictureStates(...[1, 2, 3, 4, 5, 6].map((part) => `ui:growth/part/${part}`));
  return sprite('part', null, { width: 76, height: 76, ...place, with: [shades] });
}

/**
 * A skin in its gallery, for the widget `SkinCell`:
 *
 *     list('skins', { width: 670, height: 388, columns: 4 }, skinCell('skin'))
 */
export function skinCell(name: string, place: Place = {}): ViewNode {
  const { with: more = [], ...rest } = place;
  // The marks lie over the card's edge, but inside the cell, as lists clip their cells.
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

/** Size of an equipment slot with its gems. */
export const EQUIP_SLOT = { width: 124, height: 152 };
const GEM = 26;

/**
 * A slot of the character's equipment, with its gems below. `cell` is what shows the equipment:
 * `equipSlot('EquipSlot1', [bagCell('BagUnit', { y: 14 })])`.
 */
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
