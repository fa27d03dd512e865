/*
 * Builds the static view for `places/UIPatrol`, a night island with four areas. An area is spread
 * over several objects that share its number: a road with lights, a building, a post for whoever
 * stands there, and a sign. They are listed separately instead of under one parent, so that near
 * objects can follow far ones in the list. Code that opens or locks an area therefore has to
 * address each of them by number.
 */
import {
  label,
  moving,
  node,
  panel,
  pictureStates,
  placeScreen,
  speech,
  spot,
  sprite,
  thing,
  tintStates,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Full path of a picture in the patrol folder; `picture('home2')` gives `card-game:patrol/home2`.
 */
const picture = (name: string) => `card-game:patrol/${name}`;

/** Tints that darken a locked area. */
const dark = { with: [tintStates(0x7f7cb0, 0xffffff)] };

/**
 * The building of an area, starting with the tint states of `dark`: first the darkening colour,
 * then white, which leaves the picture's own colours. Only areas 1, 2 and 4 are made here. Area 3
 * has the boat as its building, and its sprite is named `home3` by hand, so the name exists for
 * all four.
 */
const home = (i: number, x: number, y: number): ViewNode =>
  sprite(`home${i}`, picture(`home${i}`), { ...spot(x, y), ...dark });

/**
 * Divisor that turns the wanted size of a light into a scale. The light of road 1 asks for 680 by
 * 420 and gets the scales 1.7 and 1.05. The sizes come out right only while the light picture
 * itself measures 400 each way, so change both together.
 */
const GLOW = 400;

/** A part of the road. Its light and lamps are only visible in an open area. */
const road = (
  i: number,
  [x, y]: readonly [number, number],
  light: readonly [x: number, y: number, width: number, height: number],
  lamps: readonly (readonly [number, number])[],
): ViewNode =>
  node(`road${i}`, {}, [
    sprite('glow', picture('light'), {
      ...spot(light[0], light[1]),
      scaleX: light[2] / GLOW,
      scaleY: light[3] / GLOW,
    }),
    sprite('way', picture(`road${i}`), spot(x, y)),
    ...lamps.flatMap(([lampX, lampY], n) => [
      moving(`shine${n}`, 'breathe', { ...spot(lampX, lampY - 34), scaleX: 0.4, scaleY: 0.4 }, [
        sprite('halo', picture('light')),
      ]),
      sprite(`lamp${n}`, picture('lamp'), spot(lampX, lampY)),
    ]),
  ]);

/** A card on patrol, an enemy, or the free place of an area. For the widget `Post`. */
const post = (i: number, x: number, foot: number): ViewNode =>
  thing(
    `post${i}`,
    [
      sprite('shade', 'card-game:place/shade', { width: 130, height: 24, y: -66 }),
      sprite('free', picture('free'), { y: -2 }),
      node('figure', { width: 150, height: 136, y: -66, anchorY: 0 }),
      moving('torch', 'sway', { x: 58, y: -8 }, [sprite('flame', picture('torch'))]),
      sprite('fight', 'card-game:place/fight', { x: -52, y: -42 }),
      panel('wait', 'card-game:panel/tag', { width: 160, height: 42, y: 94 }, [
        sprite('clock', 'card-game:item/alarm-clock', { width: 30, height: 30, x: -58 }),
        label('time', '', { look: 'count', fontSize: 24, width: 112, height: 34, x: 14 }),
      ]),
    ],
    { ...spot(x, foot - 66), width: 124, height: 140, motion: 'breathe', tagY: -98 },
  );

/**
 * Size shared by the open board, the closed board and the touchable sign around them. Both boards
 * lie in the same place, so the sign keeps its size whichever one is shown. Half the height, 42,
 * puts the tag on the upper edge.
 */
const BOARD = { width: 146, height: 84 };

/** An area's name and the patrol's reward, or the level that unlocks the area. For the widget `Sign`. */
const sign = (i: number, x: number, y: number): ViewNode => {
  // Common size of the area's name on both boards. It leaves 10 units free on each side of the 146
  // wide board.
  const line = { width: 126, height: 32 };
  return thing(
    `sign${i}`,
    [
      panel(
        'open',
        picture('paper'),
        { ...BOARD, with: [pictureStates(picture('paper'), picture('ready'))] },
        [
          label('area', '', { ...line, look: 'heading', fontSize: 26, y: 18 }),
          sprite('pay', null, { width: 28, height: 28, x: -42, y: -14 }),
          label('coins', '', { look: 'heading', fontSize: 25, width: 80, height: 30, x: 16, y: -14 }),
        ],
      ),
      panel('closed', picture('closed'), BOARD, [
        label('closedArea', '', { ...line, look: 'count', fontSize: 26, y: 18 }),
        sprite('lock', picture('lock'), { x: -36, y: -14 }),
        label('level', '', { look: 'count', fontSize: 25, width: 80, height: 30, x: 16, y: -14 }),
      ]),
    ],
    // The touch area includes the building above the sign
    { ...spot(x, y), ...BOARD, amountY: 130, tagY: BOARD.height / 2 },
  );
};

/**
 * Odd numbers drift and even ones bob, so neighbours in the list don't move alike.
 */
const firefly = (i: number, x: number, y: number): ViewNode =>
  moving(`firefly${i}`, i % 2 ? 'drift' : 'bob', spot(x, y), [sprite('spark', 'card-game:sky/spark')]);

/**
 * Held by the bottom edge and the centre rather than by a spot, so the mist stays at the lower
 * edge when the screen's height changes.
 */
const mist = (name: string, hold: { bottom: number; centerX: number }): ViewNode =>
  sprite(name, 'card-game:sky/cloud3', { hold, color: 0xb3a5ea });

/**
 * A pair of eyes in the dark. The name goes to the moving node, so it must differ for each pair,
 * while the picture inside is `pair` in both.
 */
const eyes = (name: string, x: number, y: number): ViewNode =>
  moving(name, 'breathe', spot(x, y), [sprite('pair', picture('eyes'))]);

/**
 * Roads and areas are listed from the far one, 4, to the near one, 1, and the posts of areas 2 and
 * 1 come after the signs of the areas behind them. The third argument of `post` is the height of
 * the feet: 1074 for post 1 puts its middle at 1008. The assertions on `x` and `y` are there
 * because the inner arrays are typed as plain number lists, not as pairs.
 */
export const patrolPlace = views('card-game', {
  'places/UIPatrol': placeScreen(
    [
      sprite('moonlight', picture('moonlight'), spot(650, 226)),
      sprite('island', picture('island'), spot(375, 717)),
      moving('moon', 'bob', spot(650, 226), [sprite('face', picture('moon'))]),
      moving('boat', 'sway', spot(84, 512), [sprite('home3', picture('boat'), dark)]),
      eyes('bush', 220, 306),
      eyes('tree', 331, 326),
      road(4, [382, 543], [420, 500, 460, 360], []),
      road(3, [297, 736], [250, 720, 440, 380], [[322, 696]]),
      road(2, [492, 839], [480, 800, 620, 420], [[540, 908]]),
      road(1, [426, 963], [330, 1000, 680, 420], [[318, 858]]),
      home(4, 560, 330),
      home(2, 600, 650),
      home(1, 172, 889),
      ...[
        [120, 470],
        [300, 660],
        [470, 600],
        [690, 660],
        [250, 860],
        [520, 940],
      ].map(([x, y], i) => firefly(i, x!, y!)),
      post(4, 388, 530),
      post(3, 235, 660),
      sign(4, 560, 502),
      sign(3, 105, 690),
      sign(2, 640, 782),
      post(2, 430, 862),
      sign(1, 150, 1014),
      post(1, 404, 1074),
      thing('note', picture('note'), {
        ...spot(612, 1030),
        width: 92,
        height: 92,
        motion: 'beckon',
        nameY: 62,
      }),
      speech('line', { width: 256, height: 62 }),
      mist('mist1', { bottom: 96, centerX: -280 }),
      mist('mist2', { bottom: 60, centerX: 10 }),
      mist('mist3', { bottom: 84, centerX: 360 }),
    ],
    { hasSpeaker: true, sun: null, background: picture('night') },
  ),
});
