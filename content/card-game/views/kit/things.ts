import { autoplayClip } from '../../../views/kit/clips.ts';
import { component } from '../../../views/kit/component.ts';
import { press, touchableDownTo } from '../../../views/kit/controls.ts';
import { layout, node, type Place, panel, sprite } from '../../../views/kit/node.ts';
import { pictureStates } from '../../../views/kit/states.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { buttonColors } from '../../style.ts';
import { goodsRow } from './goods.ts';

// Objects for places: see `placeScreen` in `place.ts`

/**
 * Converts a point of a picture of 750 x 1334, counted from its upper left corner, to a position in the scene:
 * `sprite('oven', 'card-game:bakery/oven', spot(375, 700))`.
 */
export const spot = (x: number, y: number): { x: number; y: number } => ({ x: x - 375, y: 667 - y });

/** Names of the looping motions in `clips.ts`. */
export type Motion = 'bob' | 'breathe' | 'sway' | 'beckon' | 'turn' | 'drift';

/**
 * Moves its children together in a loop:
 *
 *     moving('flag', 'sway', spot(680, 190), [sprite('cloth', 'card-game:run/flag')])
 */
export const moving = (name: string, motion: Motion, place: Place, children: ViewNode[]): ViewNode =>
  node(name, { ...place, with: [autoplayClip(`card-game:place/${motion}`)] }, [node('body', {}, children)]);

const CHIP_PICTURES = Object.keys(buttonColors).map((tone) => `card-game:place/chip/${tone}`);

const TAG_HEIGHT = 54;
const TAG_WIDTH = 176;

/** Height and anchor of a node whose touch area reaches from `above` its middle to `below` it. */
const touchArea = (above: number, below: number) => ({
  height: above + below,
  anchorY: below / (above + below),
});

/**
 * Text and price of an action, in a frame as wide as both: `priceTag('tag', { y: -80 })`. For the widget `PriceTag`.
 */
export const priceTag = (name: string, place: Place = {}): ViewNode =>
  layout(
    name,
    {
      ...{
        height: TAG_HEIGHT,
        resize: 'container',
        spacingX: 5,
        paddingLeft: 16,
        paddingRight: 16,
        paddingBottom: 6,
      },
      ...place,
      with: [
        component('Sprite', { picture: { asset: CHIP_PICTURES[2]! }, mode: 'sliced' }),
        pictureStates(...CHIP_PICTURES),
        ...(place.with ?? []),
      ],
    },
    [
      label('text', '', { look: 'button', fontSize: 26 }),
      layout('price', { height: 34, resize: 'container', spacingX: 3 }, [
        sprite('icon', null, { width: 30, height: 30 }),
        label('count', '', { look: 'count', fontSize: 26 }),
      ]),
    ],
  );

interface ThingOptions extends Place {
  /** How the object moves while it waits. Null if its parts have motions of their own. */
  motion?: Motion | null;
  /**
   * Distance of the price tag below the object's middle; negative above it. If it is given, the object's touch area
   * covers the tag's whole width and the progress, too.
   */
  tagY?: number;
  /** Height of the progress above the object's middle. */
  amountY?: number;
  /** Shows the row's name at this distance below the object's middle. */
  nameY?: number;
  nameLook?: 'count' | 'heading';
  /** Height of the red point above the object's middle. By default it is at the upper corner. */
  dotY?: number;
}

/**
 * An object of a place. It shows a row of the place's record, with its progress above and its action below, and can
 * be tapped. Without a picture it shows that of the row. For the widget `Thing`.
 *
 *     thing('bread', 'card-game:item/bread', { ...spot(375, 640), motion: 'sway' })
 */
export function thing(
  name: string,
  picture: string | null | ViewNode[],
  { motion = 'bob', tagY, amountY, nameY, dotY, nameLook = 'count', ...place }: ThingOptions,
): ViewNode {
  const { width = 110, height = 110 } = place;
  const below = tagY ?? height / 2 + 12;
  const body = Array.isArray(picture) ? picture : [sprite('picture', picture, { width, height })];
  const above = amountY ?? height / 2 + 14;
  const touched =
    tagY === undefined
      ? touchableDownTo(below + TAG_HEIGHT / 2, height)
      : {
          ...touchArea(
            Math.max(height / 2, above + 17, TAG_HEIGHT / 2 - below),
            Math.max(height / 2, below + TAG_HEIGHT / 2),
          ),
          width: Math.max(TAG_WIDTH, width),
        };
  return node(name, { width, ...place, ...touched, with: [press, ...(place.with ?? [])] }, [
    motion ? moving('moving', motion, {}, body) : node('moving', {}, [node('body', {}, body)]),
    label('amount', '', { look: 'count', fontSize: 26, y: above }),
    priceTag('tag', { y: -below }),
    sprite('dot', 'card-game:icon/dot', { x: width / 2 - 4, y: dotY ?? height / 2 - 4, active: false }),
    ...(nameY === undefined ? [] : [label('name', '', { look: nameLook, fontSize: 25, y: -nameY })]),
  ]);
}

/**
 * A speech bubble with one line: `speech('line', { ...spot(420, 500), tail: -40 })`. `tail` is the distance of its
 * tail from the middle of its lower edge, or the side to which it points.
 */
export const speech = (
  name: string,
  { tail = 0, ...place }: Place & { tail?: number | 'left' | 'right' } = {},
): ViewNode => {
  const { width = 240, height = 92 } = place;
  const side = tail === 'left' ? -1 : 1;
  const end =
    typeof tail === 'number'
      ? { x: tail, y: -height / 2 - 9 }
      : { x: side * (width / 2 + 9), angle: side * 90, scaleX: side };
  return panel(`${name}Bubble`, 'card-game:panel/bubble', { width, height, ...place }, [
    sprite('tail', 'card-game:place/tail', end),
    label(name, '', { fontSize: 25, isBalanced: true, width: width - 36, height: height - 24, y: 1 }),
  ]);
};

/**
 * A board with a name and goods, golden for the next one: `goodsSign('here', { isNext: true })`. For the widget
 * `GoodsSign`.
 */
export const goodsSign = (
  name: string,
  { isNext = false, ...place }: Place & { isNext?: boolean } = {},
): ViewNode => {
  const { width = 224, height = 130 } = place;
  return panel(name, `card-game:place/board${isNext ? '-gold' : ''}`, { width, height, ...place }, [
    label('name', '', { look: 'button', fontSize: 26, width: width - 30, height: 34, y: height / 2 - 26 }),
    goodsRow('goods', { width: width - 20, size: 60, spacingX: 5, y: 47 - height / 2 }),
  ]);
};

/**
 * A sleeping, breathing figure: `sleeper('guard', 'card-game:asleep/owl', spot(140, 900))`. Without a picture, the
 * controller sets one.
 */
export const sleeper = (name: string, picture: string | null, place: Place): ViewNode => {
  const { width = 120, height = 120 } = place;
  return node(name, { width, height, ...place }, [
    moving('moving', 'breathe', { y: -height / 2 }, [
      sprite('picture', picture, { width, height, y: height / 2 }),
    ]),
    sprite('zzz', 'card-game:icon/zzz', { width: 52, height: 52, x: width * 0.5, y: height * 0.45 }),
  ]);
};
