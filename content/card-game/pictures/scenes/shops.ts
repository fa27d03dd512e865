import type { SceneName } from '../../../../src/card-game/tables/enums/scenes.ts';
import { at } from '../../../pictures/draw/drawing.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import type { SceneLook } from '../draw/land.ts';
import { asleep, booth, counter, podium } from '../draw/props.ts';

/** Scenes for shops, offers and exchanges. Their names are the `scene` of the records in `src/card-game`. */
export const shopScenes = {
  auction: {
    hour: 0.5,
    behind: podium(340, 238, 220, 0x8f5bd0),
    things: [
      ['judge', 340, 198, 128],
      ['raising-hands', 172, 176, 62],
      ['frog', 172, 238, 84],
      ['pig-face', 528, 238, 88],
      ['money-with-wings', 530, 144, 56],
      ['amphora', 426, 216, 62],
    ],
  },
  basket: {
    hour: 0.7,
    behind: asleep('bear', 456, 236, 112, 0xf2694d),
    things: [
      ['basket', 340, 236, 124],
      ['baguette-bread', 326, 160, 92],
      ['hedgehog', 222, 238, 88],
      ['glass-of-milk', 552, 238, 60],
      ['spiral-calendar', 126, 234, 74],
    ],
  },
  stamps: {
    hour: 0.7,
    things: [
      ['admission-tickets', 340, 226, 122],
      ['postbox', 456, 234, 104],
      ['love-letter', 238, 234, 72],
      ['dove', 152, 234, 86],
      ['croissant', 560, 238, 66],
    ],
  },
  piggy: {
    hour: 0.4,
    things: [
      ['pig', 340, 236, 138],
      ['coin', 340, 128, 46],
      ['bed', 196, 236, 104],
      ['alarm-clock', 460, 234, 74],
      ['sun-with-face', 566, 226, 80],
    ],
  },
  imprints: {
    hour: 0.5,
    things: [
      ['paw-prints', 340, 218, 104],
      ['dog', 224, 238, 112],
      ['cat', 462, 238, 98],
      ['credit-card', 556, 236, 62],
      ['alarm-clock', 126, 234, 68],
    ],
  },
  tickets: {
    hour: 0.6,
    behind: booth(340, 240, 220, [0x3d9df0, 0xfff4e0], at(emoji('owl', 104, { rim: 0.9 }), 340, 142)),
    things: [
      ['ticket', 212, 196, 76],
      ['hippopotamus', 506, 238, 108],
      ['yen-banknote', 590, 180, 56],
      ['mouse', 142, 238, 62],
    ],
  },
  guestbook: {
    hour: 0.2,
    behind: asleep('bear', 210, 236, 116, 0x3d9df0),
    things: [
      ['hotel', 340, 228, 142],
      ['love-letter', 462, 236, 78],
      ['old-key', 548, 234, 62],
      ['luggage', 120, 238, 66],
    ],
  },
  parcels: {
    hour: 0.5,
    things: [
      ['package', 340, 238, 104],
      ['package', 346, 168, 70],
      ['beaver', 222, 238, 110],
      ['ticket', 448, 232, 72],
      ['delivery-truck', 552, 236, 108],
      ['spiral-calendar', 118, 236, 62],
    ],
  },
  reheated: {
    hour: 0.3,
    things: [
      ['shallow-pan-of-food', 340, 228, 120],
      ['woman-cook', 222, 238, 118],
      ['ambulance', 472, 236, 110],
      ['fire', 340, 242, 44],
      ['face-savoring-food', 580, 236, 74],
      ['bell', 122, 234, 56],
    ],
  },
  /** The night stall, where biscuits pay. */
  counter: {
    hour: 0.1,
    behind: asleep('raccoon', 340, 196, 116, 0x21a09a) + counter(340, 240, 280),
    things: [
      ['red-paper-lantern', 150, 124, 62],
      ['red-paper-lantern', 530, 124, 62],
      ['cookie', 248, 190, 54],
      ['bellhop-bell', 430, 190, 48],
      ['mouse-face', 546, 238, 82],
      ['sake', 134, 238, 64],
    ],
  },
  boxes: {
    hour: 0.7,
    things: [
      ['toolbox', 340, 234, 124],
      ['robot', 222, 238, 104],
      ['gear', 338, 140, 56],
      ['monkey', 474, 238, 104],
      ['party-popper', 574, 236, 66],
      ['package', 120, 238, 66],
    ],
  },
  lostAndFound: {
    hour: 0.6,
    behind: booth(340, 240, 240, [0x21a09a, 0xfff4e0], at(emoji('raccoon', 104, { rim: 0.9 }), 340, 142)),
    things: [
      ['umbrella', 188, 234, 86],
      ['socks', 120, 238, 58],
      ['old-key', 500, 236, 62],
      ['teddy-bear', 574, 238, 84],
    ],
  },
  medals: {
    hour: 0.5,
    behind: asleep('lion', 340, 196, 118, 0xe0683c) + counter(340, 240, 280),
    things: [
      ['1st-place-medal', 246, 190, 58],
      ['2nd-place-medal', 434, 190, 58],
      ['trophy', 150, 236, 86],
      ['unicorn', 546, 238, 98],
    ],
  },
  favours: {
    hour: 0.6,
    things: [
      ['handshake', 340, 214, 104],
      ['panda', 216, 238, 114],
      ['penguin', 466, 238, 110],
      ['heart-with-ribbon', 566, 236, 62],
      ['hot-beverage', 114, 238, 58],
    ],
  },
  campShop: {
    hour: 0.2,
    behind: booth(340, 240, 240, [0x66c23f, 0xfff4e0], at(emoji('bear', 106, { rim: 0.9 }), 340, 142)),
    things: [
      ['camping', 534, 232, 108],
      ['fire', 178, 238, 68],
      ['canned-food', 434, 190, 44],
      ['evergreen-tree', 92, 228, 112],
    ],
  },
  parts: {
    hour: 0.7,
    things: [
      ['gear', 340, 228, 118],
      ['otter', 218, 238, 104],
      ['nut-and-bolt', 446, 234, 78],
      ['screwdriver', 120, 234, 70],
      ['robot', 552, 238, 92],
    ],
  },
  faces: {
    hour: 0.7,
    behind: asleep('cat-face', 340, 236, 124, 0xa85ce6),
    things: [
      ['face-with-tears-of-joy', 214, 236, 86],
      ['zipper-mouth-face', 466, 236, 86],
      ['star-struck', 116, 238, 66],
      ['yawning-face', 566, 238, 66],
      ['speech-balloon', 436, 122, 58],
    ],
  },
} as const satisfies Partial<Record<SceneName, SceneLook>>;
