/*
 * Lays out the capsule machine as a stack of pictures, from the sky and the ground up to the
 * customers in front. Parts that differ from machine to machine carry a list of states, and these
 * lists run parallel, so the same index selects a matching head, body colour and trim. `capsule`
 * builds both the heap behind the glass and the single capsule in the chute. Labels with an empty
 * text and sprites with a null picture get only their place and style here.
 */
import {
  label,
  moving,
  node,
  panel,
  pictureStates,
  placeScreen,
  priceButton,
  speech,
  spot,
  sprite,
  thing,
  tintStates,
  type ViewNode,
  views,
} from '../kit/index.ts';

const picture = (name: string) => `card-game:capsules/${name}`;

/** Animal, body colour and metal colour of each machine. Their order is that of `LOOKS` in `biz-capsules.ts`. */
const ANIMALS = ['panda', 'rabbit', 'koala', 'raccoon', 'bear'].map(picture);
/**
 * One colour for each entry of `ANIMALS`, in the same order: index 0 is the panda with 0xf0604c. A
 * machine added to one list needs an entry in the other and in `trims`, or the later machines get
 * the wrong parts.
 */
const bodies = tintStates(0xf0604c, 0xffae3a, 0x8f6fd8, 0xee7fa6, 0x2ea79f);
/**
 * Gold and cream repeat in the list because it has one entry per machine, not one per metal. For
 * `plate`, indexes 0 and 2 both lead to `plate-gold`, while 1, 3 and 4 lead to `plate-cream`.
 */
const trims = (part: string) =>
  pictureStates(...['gold', 'cream', 'gold', 'cream', 'cream'].map((trim) => picture(`${part}-${trim}`)));

/** A capsule with a prize. For the widget `Capsule`. */
const capsule = (name: string, x: number, y: number, size: number): ViewNode =>
  node(name, { width: 120, height: 120, ...spot(x, y), scaleX: size / 120, scaleY: size / 120 }, [
    sprite('ball', picture('ball')),
    sprite('icon', null, { width: 74, height: 74, y: 6 }),
    sprite('half', picture('half1'), {
      with: [pictureStates(...[0, 1, 2, 3].map((i) => picture(`half${i}`)))],
    }),
  ]);

/** Position and size of the capsules. The first ones are the best, and lie on top. */
const HEAP = [
  [314, 435, 124],
  [434, 434, 124],
  [205, 436, 110],
  [545, 436, 110],
  [155, 524, 110],
  [594, 522, 110],
  [266, 534, 110],
  [485, 534, 110],
  [375, 540, 110],
  [214, 616, 110],
  [539, 614, 110],
  [322, 632, 110],
  [430, 632, 110],
] as const;

/**
 * The gold picture is only the starting state, since `trims` brings the one for each machine. The
 * box must state a width and a height because the same picture serves plates as different as 236
 * by 42 and 596 by 44. `with` follows the spread, so a box can't replace the trims.
 */
const plate = (
  name: string,
  box: ReturnType<typeof spot> & { width: number; height: number },
  children: ViewNode[] = [],
) => panel(name, picture('plate-gold'), { ...box, with: [trims('plate')] }, children);

/**
 * Shared by the two posters. `moreText` sets its own `fontSize` of 22 after spreading this, and
 * the later value wins.
 */
const notice = { look: 'heading', color: 0xb8321f, fontSize: 23 } as const;

/**
 * The order of the children is the order of drawing. The heap sits between `glass` and `shine`, so
 * the reflection falls over the capsules. `HEAP` is copied before `reverse`, which would otherwise
 * change the shared list in place. The name then counts backwards: the first one drawn is
 * `capsule12` at 430, 632, and the last one is `capsule0` at 314, 435, which therefore lies on
 * top. Each capsule is built in a box of 120 and scaled as a whole, so a size of 110 means a scale
 * of about 0.92 for ball, icon and half alike.
 */
export const capsuleMachine = views('card-game', {
  'places/UICapsules': placeScreen(
    [
      sprite('far1', 'card-game:sky/far2', spot(40, 560)),
      sprite('far2', 'card-game:sky/far1', spot(712, 630)),
      sprite('ground', 'card-game:place/ground', spot(375, 1280)),
      sprite('shade', 'card-game:place/shade', { ...spot(375, 1130), width: 700, height: 70 }),
      sprite('flowers', picture('flowers'), spot(686, 1046)),
      sprite('glass', picture('glass'), spot(375, 493)),
      // The node's origin is the middle of the glass, around which the heap shakes
      node(
        'heap',
        {},
        [...HEAP].reverse().map(([x, y, size], i) => capsule(`capsule${HEAP.length - 1 - i}`, x, y, size)),
      ),
      sprite('shine', picture('shine'), spot(375, 493)),
      plate('cap', { ...spot(375, 284), width: 236, height: 42 }),
      moving('animal', 'breathe', spot(375, 296), [
        sprite('head', ANIMALS[0]!, { y: 66, with: [pictureStates(...ANIMALS)] }),
      ]),
      sprite('shell', picture('body'), { ...spot(375, 909), with: [bodies] }),
      sprite('sheen', picture('sheen'), spot(375, 909)),
      plate('foot', { ...spot(375, 1106), width: 596, height: 44 }),
      plate('ring', { ...spot(375, 705), width: 578, height: 54 }, [
        label('left', '', { look: 'heading', fontSize: 27, width: 520, height: 38, y: 1 }),
      ]),
      sprite('arrow1', picture('arrow'), { ...spot(386, 758) }),
      sprite('arrow2', picture('arrow'), { ...spot(372, 956), angle: 180 }),
      thing(
        'crank',
        [
          sprite('knob', picture('knob'), { y: -3 }),
          sprite('handle', picture('handle-gold'), { angle: 22, with: [trims('handle')] }),
        ],
        { ...spot(384, 858), width: 212, height: 212, motion: 'beckon' },
      ),
      thing(
        'slot',
        [sprite('box', picture('slot')), sprite('picture', null, { width: 74, height: 74, y: 26 })],
        { ...spot(572, 843), width: 112, height: 180, motion: 'bob', amountY: -60 },
      ),
      thing(
        'prize',
        [
          sprite('sheet', picture('poster'), { angle: -3 }),
          sprite('picture', null, { width: 62, height: 62, x: -38, y: 18 }),
          label('prizeCount', '', { look: 'button', fontSize: 30, x: 32, y: 16 }),
          label('prizesLeft', '', { ...notice, y: -30 }),
        ],
        { ...spot(552, 1020), width: 166, height: 118, motion: 'sway', tagY: 66 },
      ),
      thing('drawn', [sprite('chute', picture('chute')), capsule('rolled', 375, 697, 122)], {
        ...spot(191, 942),
        width: 150,
        height: 164,
        motion: 'breathe',
        tagY: 92,
      }),
      moving('glitter', 'beckon', spot(258, 1008), [sprite('sparkle', picture('sparkle'))]),
      thing(
        'notice',
        [
          sprite('sheet', picture('poster'), { angle: 3, width: 146, height: 102 }),
          sprite('picture', null, { width: 52, height: 52, y: 12 }),
          label('moreText', '任务和兑换', { ...notice, fontSize: 22, y: -28 }),
        ],
        { ...spot(196, 796), width: 146, height: 102, motion: 'sway' },
      ),
      moving('customer1', 'breathe', spot(56, 1180), [
        sprite('penguin', picture('penguin'), { y: 64 }),
        sprite('fare', null, { width: 44, height: 44, x: 46, y: 44 }),
      ]),
      moving('customer2', 'sway', spot(694, 1182), [sprite('hamster', picture('hamster'), { y: 56 })]),
      speech('line', { ...spot(620, 228), width: 236, height: 100, tail: 'left' }),
    ],
    {
      hasSpeaker: true,
      sun: [240, 250],
      next: { width: 326, x: -74 },
      buttons: [priceButton('ten', '', { width: 230, height: 108, hold: { right: 28, top: 22 } })],
    },
  ),
});
