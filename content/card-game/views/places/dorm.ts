/*
 * Lays out a house with six rooms in two rows, with a sign above it and three wardens standing in
 * front. The rooms go through `ROOMS` three times, for walls, rooms and alarms, so that each layer
 * is complete before the next one covers it. All three passes add 1 to the index, because names
 * and pictures such as `blanket1` count from 1. A room contains the nodes of all its conditions at
 * once: sleeper, thrown blanket, plan and nailed boards overlap in the same box.
 */
import {
  component,
  label,
  layout,
  moving,
  node,
  panel,
  pictureStates,
  placeScreen,
  speech,
  spot,
  sprite,
  thing,
  type ViewNode,
  views,
} from '../kit/index.ts';

const picture = (name: string) => `card-game:dorm/${name}`;

/** Middles of the rooms in the picture, row by row. */
const ROOMS = [462, 694].flatMap((y) => [151, 375, 599].map((x) => [x, y] as const));

/** Covers the wallpaper of rooms that aren't bought. Only the next one to buy is lit. */
const wall = (i: number, x: number, y: number): ViewNode =>
  sprite(`wall${i}`, picture('bare'), {
    ...spot(x, y),
    with: [pictureStates(picture('bare'), picture('dark'))],
  });

/** A room with a sleeping card, a free bed, or the boards of an unbuilt room. For the widget `Room`. */
const room = (i: number, x: number, y: number): ViewNode =>
  thing(
    `room${i}`,
    [
      sprite('bed', picture('bed'), { y: -16 }),
      node('asleep', {}, [
        moving('sleeper', 'breathe', { y: -40 }, [sprite('who', null, { width: 136, height: 136, y: 46 })]),
        sprite('blanket', picture(`blanket${i}`), { y: -66 }),
        label('levels', '', { look: 'count', fontSize: 27, width: 164, height: 36, y: -65 }),
        moving('dream', 'bob', { x: 80, y: 76 }, [
          sprite('zzz', 'card-game:icon/zzz', { width: 46, height: 46 }),
        ]),
      ]),
      sprite('thrown', picture(`thrown${i}`), { y: -56 }),
      sprite('plan', picture('plan'), { x: 4, y: -15 }),
      node('nailed', {}, [
        sprite('planks', picture('nailed'), { scaleX: 0.86, scaleY: 0.86 }),
        panel('notice', 'card-game:panel/card', { width: 172, height: 56 }, [
          label('wait', '先搭左边的', { look: 'heading', fontSize: 26, width: 150, height: 36 }),
        ]),
      ]),
    ],
    { ...spot(x, y), width: 214, height: 222, motion: null, tagY: 14 },
  );

/**
 * Takes the middle of the room and moves to its upper left corner: 151, 462 gives 77, 390. The
 * alarm isn't a child of the room, so it sways on its own and lies over every room.
 */
const alarm = (i: number, x: number, y: number): ViewNode =>
  thing(`alarm${i}`, picture('alarm'), { ...spot(x - 74, y - 72), width: 60, height: 60, motion: 'sway' });

/** Height of a warden's name above his middle. The one between the others is lower, so that long names don't touch. */
const NAME = 134;
/**
 * Applies to the warden with `i` 3, which only `weakest` passes.
 */
const NAME_BETWEEN = 110;

/**
 * `foot` is the line in the picture on which the warden stands. The node's middle lies 86 above
 * it, and the figure goes down by the same 86 with its anchor at the bottom: 1152 gives a middle
 * at 1066 and feet at 1152 again. Change one 86 and the figure floats or sinks. `more` is drawn
 * over the figure.
 */
const warden = (name: string, i: number, x: number, foot: number, more: ViewNode[] = []): ViewNode =>
  thing(
    name,
    [
      sprite(`shade${i}`, 'card-game:place/shade', { width: 180, height: 34, y: -86 }),
      node(`figure${i}`, { width: 190, height: 178, y: -86, anchorY: 0 }),
      ...more,
    ],
    { ...spot(x, foot - 86), width: 170, height: 180, motion: null, tagY: i === 3 ? -NAME_BETWEEN : -NAME },
  );

/**
 * The rooms are 224 apart across and 232 down, with boxes of 214 by 222, so neighbours keep 10
 * between them and their touches don't mix. The sign grows with the text of `level`, and the five
 * stars move along in its row.
 */
export const dormPlace = views('card-game', {
  'places/UIDorm': placeScreen(
    [
      sprite('ground', 'card-game:place/ground', spot(375, 1398)),
      sprite('house', picture('house'), spot(375, 638)),
      sprite('chains', picture('chains'), spot(375, 186)),
      layout(
        'sign',
        {
          ...spot(375, 258),
          ...{ height: 88, resize: 'container', spacingX: 4, paddingLeft: 34, paddingRight: 34 },
          with: [component('Sprite', { picture: { asset: 'card-game:place/board' }, mode: 'sliced' })],
        },
        [
          label('level', '', { look: 'title', fontSize: 42 }),
          ...[1, 2, 3, 4, 5].map((i) => sprite(`star${i}`, picture('star'))),
        ],
      ),
      ...ROOMS.map(([x, y], i) => wall(i + 1, x, y)),
      ...ROOMS.map(([x, y], i) => room(i + 1, x, y)),
      ...ROOMS.map(([x, y], i) => alarm(i + 1, x, y)),
      moving('key', 'sway', spot(250, 1010), [sprite('hung', picture('key'))]),
      warden('strong1', 1, 146, 1152),
      warden('strong2', 2, 589, 1152),
      warden('weakest', 3, 375, 1164, [
        sprite('plus', 'card-game:btn/plus', { width: 54, height: 54, x: 76, y: 40 }),
      ]),
      speech('line', { ...spot(375, 872), width: 240, height: 62 }),
    ],
    { hasSpeaker: true, sun: [0, 330] },
  ),
});
