/*
 * Lays out a cube with three visible faces, each with a bed, an enemy and a sign, below a bubble
 * that shows an offer. `face` assembles the nodes of one side from a `FaceLook`, whose points are
 * given in the screen's picture and converted by `onCube`. Everything inside the `cube` node has
 * to use that conversion, because the node itself already stands at `MIDDLE`. Outside it, `spot`
 * does the same job for the whole screen.
 */
import {
  component,
  goodsCell,
  goodsRow,
  label,
  layout,
  moving,
  node,
  panel,
  pictureStates,
  placeScreen,
  spot,
  sprite,
  tag,
  thing,
  type ViewNode,
  views,
} from '../kit/index.ts';

const picture = (name: string) => `card-game:cube/${name}`;

/**
 * The origin of the `cube` node in the picture. `onCube` subtracts it and flips y, since y grows
 * downwards in the picture and upwards in the view: 600, 715 becomes x 225, y 24. With `spot`
 * inside the cube, the offset of the node would count twice.
 */
const MIDDLE = [375, 739] as const;
/** Like `spot`, for objects on the cube: converts a point of the picture to a position from the cube's middle. */
const onCube = (x: number, y: number) => ({ x: x - MIDDLE[0], y: MIDDLE[1] - y });

/**
 * Both backgrounds of a sign, in the order of its states. The first is also the one it starts
 * with. They are drawn sliced because the sign's width follows its text, with the padding added on
 * both sides.
 */
const CHIPS = ['teal', 'night'].map((tone) => `card-game:place/chip/${tone}`);

/** The name of the enemy in a bed, or the time until the bed opens. */
const sign = (x: number, y: number): ViewNode =>
  layout(
    'sign',
    {
      ...{
        height: 46,
        resize: 'container',
        spacingX: 6,
        paddingLeft: 14,
        paddingRight: 14,
        paddingBottom: 5,
      },
      ...onCube(x, y),
      with: [component('Sprite', { picture: { asset: CHIPS[0]! }, mode: 'sliced' }), pictureStates(...CHIPS)],
    },
    [
      sprite('clock', 'card-game:item/alarm-clock', { width: 30, height: 30 }),
      label('signText', '', { look: 'count', fontSize: 25 }),
    ],
  );

/**
 * What differs from face to face. `face` takes the nodes as they are and places the rest itself.
 * The offsets in `badge` use the picture's direction, so a negative y moves the swords up: on the
 * top face 375, 522 and 76, -34 lead to 451, 488.
 */
interface FaceLook {
  /**
   * Comes with two states, the plain wall and the won one, and is drawn first, behind everything
   * else on the face.
   */
  wall: ViewNode;
  /**
   * Drawn before the enemy, who therefore lies on it.
   */
  bed: ViewNode;
  /**
   * Drawn after the enemy and covers the lower part of the bed. It has the same position as the
   * bed, so both must be moved together.
   */
  blanket: ViewNode;
  /** The enemy's position in the picture. */
  at: readonly [x: number, y: number];
  /**
   * Side of the enemy's square, 136 if left out. The height of the tag follows from it: 136 / 2 +
   * 20 = 88, or 80 for the top bed with its 120.
   */
  size?: number;
  /** Position of the crossed swords, from the enemy. */
  badge: readonly [x: number, y: number];
  /**
   * A point of the picture like `at`, and not an offset from the enemy like `badge`. If the enemy
   * moves, the sign stays.
   */
  signAt: readonly [x: number, y: number];
}

/** A face of the cube with a bed and its enemy. For the widget `Face`. */
const face = (i: number, name: string, { wall, bed, blanket, at, size = 136, ...look }: FaceLook): ViewNode =>
  node(`face${i}`, {}, [
    wall,
    bed,
    // A defeated enemy leaves a chest in the middle of the wall
    node('who', onCube(...at), [
      sprite('glow', picture('glow')),
      thing(name, null, { width: size, height: size, motion: 'breathe', tagY: size / 2 + 20 }),
    ]),
    blanket,
    moving('badge', 'beckon', onCube(at[0] + look.badge[0], at[1] + look.badge[1]), [
      sprite('swords', picture('badge')),
    ]),
    sprite('zzz', 'card-game:icon/zzz', { width: 56, height: 56, ...onCube(at[0] + 62, at[1] - 62) }),
    sign(...look.signAt),
  ]);

/**
 * Lets one picture serve both sides. The wall is drawn for the left and mirrored on the right, the
 * bed and its blanket the other way round. The flip happens around the sprite's own middle and
 * doesn't move it, so the positions are mirrored by hand: the beds at 600 and 150 both lie 225
 * from 375.
 */
const mirrored = { scaleX: -1 };

/**
 * The faces are listed as 2, 0, 1, and the number in the name, not the place in the list, tells
 * which is which. `edges` and `gap` follow them and cover the seams. In the offer, the `inside`
 * row, `chosen` and the three extras share the line at y -20, so they overlap when shown together.
 * The prize cells climb to the right, from 431, 955 to 655, 876, along the slant of the right
 * wall. `away` starts inactive.
 */
export const cubePlace = views('card-game', {
  'places/UICube': placeScreen(
    [
      sprite('far1', 'card-game:sky/far1', spot(78, 300)),
      sprite('far2', 'card-game:sky/far3', spot(140, 1056)),
      sprite('cloud', picture('cloud'), spot(200, 352)),
      tag('tally', '', { ...spot(200, 372), width: 130, height: 42 }),
      thing('big', [sprite('picture', null, { width: 150, height: 150 })], {
        ...spot(200, 268),
        width: 134,
        height: 120,
        amountY: -103,
        tagY: 100,
      }),
      panel('offer', 'card-game:panel/bubble', { ...spot(506, 262), width: 360, height: 152 }, [
        sprite('offerTail', 'card-game:place/tail', { x: -189, angle: -90, scaleX: -1 }),
        label('offerText', '', { fontSize: 25, width: 330, height: 36, y: 46 }),
        goodsRow('inside', { width: 330, size: 76, y: -20 }),
        sprite('chosen', picture('chosen'), { y: -20 }),
        ...[-110, 0, 110].map((x, i) =>
          thing(
            `extra${i}`,
            [
              sprite('tile', 'card-game:tile/2', { width: 78, height: 78 }),
              sprite('picture', null, { width: 56, height: 56, y: 3 }),
              label('one', '1', { look: 'count', fontSize: 24, x: 26, y: -26 }),
            ],
            { width: 78, height: 78, x, y: -20, motion: 'breathe' },
          ),
        ),
      ]),
      node('cube', spot(...MIDDLE), [
        sprite('outline', picture('outline'), onCube(375, 740)),
        face(2, 'topBed', {
          wall: sprite('wall', picture('lid'), {
            ...onCube(375, 565),
            with: [pictureStates(picture('lid'), picture('lidWon'))],
          }),
          bed: sprite('bed', picture('shade'), { ...onCube(375, 598), width: 150, height: 34 }),
          blanket: sprite('blanket', picture('quilt'), onCube(375, 598)),
          at: [375, 522],
          size: 120,
          badge: [76, -34],
          signAt: [375, 632],
        }),
        face(0, 'rightBed', {
          wall: sprite('wall', picture('side'), {
            ...onCube(543, 800),
            ...mirrored,
            with: [pictureStates(picture('side'), picture('sideWon'))],
          }),
          bed: sprite('bed', picture('bed'), onCube(600, 715)),
          blanket: sprite('blanket', picture('blanket'), onCube(600, 715)),
          at: [600, 684],
          badge: [88, -88],
          signAt: [588, 820],
        }),
        face(1, 'leftBed', {
          wall: sprite('wall', picture('side'), {
            ...onCube(207, 800),
            with: [pictureStates(picture('side'), picture('sideWon'))],
          }),
          bed: sprite('bed', picture('bed'), { ...onCube(150, 715), ...mirrored }),
          blanket: sprite('blanket', picture('blanket'), { ...onCube(150, 715), ...mirrored }),
          at: [150, 684],
          badge: [-88, -88],
          signAt: [162, 820],
        }),
        sprite('edges', picture('edges'), onCube(375, 800)),
        sprite('gap', picture('gap'), onCube(431, 777)),
        thing(
          'helper',
          [
            sprite('ring', picture('ring'), { y: 34 }),
            sprite('picture', null, { width: 58, height: 58, y: 34 }),
            label('fee', '', { fontSize: 24, color: 0x2f7d3a, width: 100, height: 32, y: -66 }),
          ],
          { ...onCube(431, 785), width: 100, height: 220, motion: 'breathe', nameY: 34, nameLook: 'heading' },
        ),
        ...[
          [431, 955],
          [543, 915],
          [655, 876],
        ].map(([x, y], i) => goodsCell(`prize${i}`, { ...onCube(x!, y!), size: 74 })),
      ]),
      panel('away', 'card-game:panel/bubble', { ...spot(375, 760), width: 330, height: 96, active: false }, [
        label('awayText', '', { fontSize: 27, width: 300, height: 50 }),
      ]),
      layout(
        'saying',
        {
          ...{ height: 46, resize: 'container', paddingLeft: 16, paddingRight: 16, ...spot(196, 1142) },
          with: [component('Sprite', { picture: { asset: 'card-game:panel/tag' }, mode: 'sliced' })],
        },
        [label('line', '', { look: 'count', fontSize: 24 })],
      ),
      thing('turn', [sprite('small', picture('turn'))], {
        ...spot(640, 1052),
        width: 140,
        height: 120,
        tagY: 90,
      }),
    ],
    { hasSpeaker: true, sun: [225, 200] },
  ),
});
