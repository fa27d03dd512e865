import { playing } from '../../../views/kit/clips.ts';
import { component } from '../../../views/kit/component.ts';
import { downTo, press } from '../../../views/kit/controls.ts';
import { COVER, layout, node, type Place, panel, SAFE, screen, sprite } from '../../../views/kit/node.ts';
import { pictureStates } from '../../../views/kit/states.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { buttonColors, morning } from '../../style.ts';
import { button, shelf } from './controls.ts';
import { ribbon } from './frames.ts';
import { goodsCell, goodsRow } from './goods.ts';
import { purse } from './purse.ts';
import { type SkyLook, sky } from './scenery.ts';

/**
 * Places to play in: scenes in which each object shows one row of the screen's record. Code's `withPlace`
 * (`src/card-game/panels/place.ts`) fills them.
 *
 *     'places/UIBakery': placeScreen([
 *       sprite('oven', 'card-game:bakery/oven', spot(375, 700)),
 *       thing('bread', 'card-game:item/bread', { ...spot(375, 640), moves: 'bob' }),
 *     ]),
 */

/** A point of a picture of 750 x 1334, counted from its upper left, as a place in the scene. */
export const spot = (x: number, y: number): { x: number; y: number } => ({ x: x - 375, y: 667 - y });

/** Ways to move without any input. */
export type Moves = 'bob' | 'breathe' | 'sway' | 'beckon' | 'turn' | 'drift';

/** Children that move together, for as long as the place is open. */
export const moving = (name: string, moves: Moves, place: Place, children: ViewNode[]): ViewNode =>
  node(name, { ...place, with: [playing(`card-game:place/${moves}`)] }, [node('body', {}, children)]);

const CHIPS = Object.keys(buttonColors).map((tone) => `card-game:place/chip/${tone}`);

const TAG = 54;
const TAG_WIDTH = 176;

/** A node that is tapped from so far above its middle to so far below. */
const reaching = (above: number, below: number) => ({
  height: above + below,
  anchorY: below / (above + below),
});

/** What an object does and costs, in one line as wide as its text. For code's `PriceTag`. */
export const priceTag = (name: string, place: Place = {}): ViewNode =>
  layout(
    name,
    {
      ...{
        height: 54,
        resize: 'container',
        spacingX: 5,
        paddingLeft: 16,
        paddingRight: 16,
        paddingBottom: 6,
      },
      ...place,
      with: [
        component('Sprite', { picture: { asset: CHIPS[2]! }, mode: 'sliced' }),
        pictureStates(...CHIPS),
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

interface ThingLook extends Place {
  moves?: Moves;
  /** From its middle to that of its price, downwards. With it, price and progress answer as the object does. */
  tagY?: number;
  /** The same for its progress, upwards. */
  amountY?: number;
  /** With the row's name so far below its middle. */
  nameY?: number;
  nameLook?: 'count' | 'heading';
}

/**
 * An object that waits and can be tapped, with its progress above and its action below. Without a picture it shows that
 * of its row. For code's `Thing`.
 */
export function thing(
  name: string,
  picture: string | null | ViewNode[],
  { moves = 'bob', tagY, amountY, nameY, nameLook = 'count', ...place }: ThingLook,
): ViewNode {
  const { width = 110, height = 110 } = place;
  const below = tagY ?? height / 2 + 12;
  const body = Array.isArray(picture) ? picture : [sprite('picture', picture, { width, height })];
  const above = amountY ?? height / 2 + 14;
  const touched =
    tagY === undefined
      ? downTo(below + TAG / 2, height)
      : { ...reaching(Math.max(height / 2, above + 17), below + TAG / 2), width: Math.max(TAG_WIDTH, width) };
  return node(name, { width, ...place, ...touched, with: [press, ...(place.with ?? [])] }, [
    moving('moving', moves, {}, body),
    label('amount', '', { look: 'count', fontSize: 26, y: above }),
    priceTag('tag', { y: -below }),
    sprite('dot', 'card-game:icon/dot', { x: width / 2 - 4, y: height / 2 - 4, active: false }),
    ...(nameY === undefined ? [] : [label('name', '', { look: nameLook, fontSize: 25, y: -nameY })]),
  ]);
}

/** Somebody says one line. The tail points down from so far beside the middle, or to a side. */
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
    label(name, '', { fontSize: 25, width: width - 36, height: height - 24, y: 1 }),
  ]);
};

/** A board with a name and goods. For code's `GoodsSign`. */
export const goodsSign = (name: string, place: Place = {}): ViewNode => {
  const { width = 210, height = 120 } = place;
  return panel(name, 'card-game:place/board', { width, height, ...place }, [
    label('name', '', { look: 'button', fontSize: 26, width: width - 30, height: 34, y: height / 2 - 26 }),
    goodsRow('goods', { width: width - 20, size: 60, spacingX: 5, y: 38 - height / 2 }),
  ]);
};

/** Somebody who sleeps and breathes. */
export const sleeper = (name: string, picture: string, place: Place): ViewNode => {
  const { width = 120, height = 120 } = place;
  return node(name, { width, height, ...place }, [
    moving('moving', 'breathe', { y: -height / 2 }, [
      sprite('picture', picture, { width, height, y: height / 2 }),
    ]),
    sprite('zzz', 'card-game:icon/zzz', { width: 52, height: 52, x: width * 0.5, y: height * 0.45 }),
  ]);
};

interface FrameLook extends SkyLook {
  /** Somebody in the scene says the record's line, in a `speech('line')`. */
  hasSpeaker?: boolean;
  /** Of the golden button, between the way back and what else lies on the shelf. */
  next?: { width: number; x?: number };
  /** More buttons on the shelf. */
  shelf?: ViewNode[];
}

/** A whole screen: the scene under the sky, and around it the purse, the ribbon and the shelf with the next step. */
export function placeScreen(scene: ViewNode[], look: FrameLook = {}): ViewNode {
  const { hasSpeaker = false, next = { width: 400 }, shelf: more = [], ...skyLook } = look;
  const line = panel(
    'saying',
    'card-game:panel/tag',
    { width: 392, height: 56, hold: { top: 138, centerX: 0 } },
    [label('line', '', { look: 'count', fontSize: 24, width: 366, height: 34, y: -5 })],
  );
  return screen(
    [
      sky(skyLook),
      node('scene', COVER, scene),
      node('content', SAFE, [
        purse('purse', { hold: { top: 10, centerX: 0 }, alignX: 'center' }),
        ...(hasSpeaker ? [] : [line]),
        ribbon('ribbon', '', { hold: { top: 72, centerX: 0 }, textName: 'title' }),
        shelf([
          button(
            'btnNext',
            '',
            { tone: 'gold', height: 112, ...next, hold: { centerX: next.x ?? 0, top: 20 } },
            [
              layout('nextPrice', { width: next.width - 30, height: 34, spacingX: 5, y: -20 }, [
                sprite('nextIcon', null, { width: 34, height: 34 }),
                label('nextNote', '', { look: 'count', fontSize: 27 }),
              ]),
            ],
          ),
          label('rest', '', {
            look: 'count',
            fontSize: 27,
            ...next,
            height: 44,
            hold: { centerX: next.x ?? 0, top: 56 },
          }),
          sprite('btnHelp', 'card-game:btn/help', { hold: { right: 32, top: 34 }, with: [press] }),
          ...more,
        ]),
        layout('prizes', { width: 700, height: 90, spacingX: 10, active: false }, [
          goodsCell('won', { size: 84 }),
        ]),
        panel('bubble', 'card-game:panel/bubble', { width: 420, height: 120, active: false }, [
          sprite('tail', 'card-game:place/tail', { y: -69 }),
          label('about', '', { look: 'heading', fontSize: 28, width: 380, height: 36, y: 26 }),
          label('words', '', { width: 384, height: 56, fontSize: 25, y: -20, color: morning.textSoft }),
        ]),
      ]),
    ],
    { with: [component('TouchBlocker')] },
  );
}
