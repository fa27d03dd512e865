/*
 * Turns a table of scene descriptions into pictures. An entry in looks lists things with two
 * coordinates and a size, and may add an hour, a ground colour and SVG to go behind them; scene
 * builds the drawing from that. The entries of eventPlaces take another way and are passed to
 * framed. Both lists are then joined, and every drawing gets a pictures call of its own with a
 * single key, so the export is an array of sets.
 */
import type { SceneName } from '../../../src/card-game/tables/enums/scenes.ts';
import { block, pane, roof } from '../../pictures/draw/building.ts';
import { pictures } from '../../pictures/draw/drawing.ts';
import { ellipse, line } from '../../pictures/draw/shapes.ts';
import { darker, lighter } from '../../style.ts';
import { morning } from '../style.ts';
import { type SceneLook, scene } from './draw/land.ts';
import { framed } from './draw/settings.ts';
import { eventPlaces } from './scenes/event-places.ts';
import { eventScenes } from './scenes/events.ts';
import { modeScenes } from './scenes/modes.ts';
import { shopScenes } from './scenes/shops.ts';

const { ink } = morning;
const SAND = 0xf2d296;
const STONE = 0xc9c3cf;

/** The tower with its many floors. */
function tower(): string {
  // The floors are built from the bottom up, so each one is painted over the roof of the one
  // below. Even floors get the orange roof, odd ones the teal.
  const floors = [0, 1, 2, 3].map((floor) => {
    // Each floor is 14 narrower and its foot 62 higher: 186 and 226 for the lowest, 144 and 40 for
    // the last. Walls 52 high leave 10 units open below the next floor, which the roof has to
    // fill.
    const [width, foot] = [186 - floor * 14, 226 - floor * 62];
    // The outer windows sit at 0.3 of the width from the middle, so they move in with the walls: x
    // 304.2 and 415.8 on the lowest floor, 316.8 and 403.2 on the last.
    const windows = [-1, 0, 1].map((side) => pane(360 + side * (width * 0.3), foot - 12, 24, 32));
    return (
      block(360, foot, width, 52, 0xfff0d2) +
      windows.join('') +
      roof(360, foot - 46, width + 40, 18, floor % 2 ? 0x2a9d96 : 0xe0683c)
    );
  });
  // Both rails go 58 to the right and 104 up, which keeps them parallel. A rung moves by a fifth
  // of that, 11.6 and 20.8, so the five rungs follow the slope. They are painted after the rails
  // and lie over them.
  const ladder =
    line('M476 226 L534 122 M504 238 L562 134', ink, 16) +
    line('M476 226 L534 122 M504 238 L562 134', 0x9a6038, 9) +
    [0, 1, 2, 3, 4]
      .map((i) => `M${484 + i * 11.6} ${208 - i * 20.8} l30 14`)
      .map((d) => line(d, ink, 12) + line(d, 0x9a6038, 6))
      .join('');
  return floors.join('') + ladder;
}

/**
 * A round platform from three ellipses, with x and y at the middle of its top. The ink one lies
 * lowest, then the darker side, then the light top. For y 214 their lower edges are at 243, 238
 * and 232, which leaves 5 units of ink and 6 of side in view.
 */
const stage = (x: number, y: number, width: number, color: number) =>
  ellipse(x, y + 9, width / 2, 20, ink) +
  ellipse(x, y + 6, width / 2 - 4, 18, darker(color, 0.25)) +
  ellipse(x, y, width / 2 - 4, 18, lighter(color, 0.1));

/**
 * The type asks for a look for every SceneName that eventPlaces doesn't have, so a new name that
 * is in neither fails to compile. The spread tables come first, and a key written out below
 * replaces the same key from them. A look may leave out hour, ground and behind, as cards does.
 * Things on the ground have a second coordinate of about 214 to 240, and smaller values lift them
 * into the air, like the balloons at 150.
 */
const looks: Readonly<Record<Exclude<SceneName, keyof typeof eventPlaces>, SceneLook>> = {
  ...eventScenes,
  ...modeScenes,
  ...shopScenes,
  draws: {
    hour: 0.3,
    things: [
      ['person-in-bed', 346, 236, 158],
      ['alarm-clock', 474, 230, 78],
      ['joker', 204, 224, 84],
      ['sparkles', 270, 120, 48],
      ['sparkles', 438, 112, 40],
      ['teddy-bear', 590, 234, 70],
    ],
  },
  cards: {
    things: [
      ['open-book', 342, 232, 130],
      ['owl', 196, 228, 100],
      ['lion', 492, 228, 100],
      ['potted-plant', 612, 232, 68],
      ['books', 92, 232, 76],
    ],
  },
  team: {
    things: [
      ['panda', 344, 234, 118],
      ['penguin', 228, 226, 96],
      ['lion', 464, 226, 98],
      ['owl', 124, 222, 82],
      ['rabbit-face', 570, 222, 82],
    ],
  },
  camp: {
    hour: 0.2,
    things: [
      ['camping', 320, 228, 150],
      ['fire', 470, 234, 70],
      ['wood', 536, 236, 56],
      ['evergreen-tree', 152, 222, 116],
      ['evergreen-tree', 610, 216, 104],
      ['hedgehog', 214, 238, 54],
    ],
  },
  boss: {
    hour: 0.1,
    ground: SAND,
    behind: stage(340, 214, 300, 0xe8b45c),
    things: [
      ['rooster', 340, 218, 168],
      ['alarm-clock', 186, 232, 84],
      ['alarm-clock', 500, 232, 84],
      ['bell', 590, 236, 58],
    ],
  },
  quiz: {
    things: [
      ['woman-teacher', 340, 234, 150],
      ['thinking-face', 178, 228, 82],
      ['raised-hand', 238, 150, 48],
      ['sleeping-face', 510, 230, 82],
      ['books', 608, 234, 66],
    ],
  },
  shelter: {
    hour: 0.4,
    things: [
      ['house', 330, 226, 164],
      ['bathtub', 480, 236, 76],
      ['ladder', 216, 226, 98],
      ['deciduous-tree', 598, 222, 110],
      ['broom', 84, 232, 72],
      ['beaver', 142, 238, 84],
    ],
  },
  tower: {
    behind: tower(),
    things: [
      ['woman-firefighter', 140, 238, 92],
      ['woman-superhero', 224, 240, 100],
      ['panda', 616, 238, 92],
      ['tulip', 66, 240, 34],
    ],
  },
  factory: {
    hour: 0.7,
    ground: STONE,
    things: [
      ['factory', 330, 226, 160],
      ['gear', 188, 230, 78],
      ['construction-worker', 484, 236, 96],
      ['toolbox', 576, 238, 60],
      ['oil-drum', 112, 236, 60],
    ],
  },
  arena: {
    hour: 0.6,
    ground: SAND,
    behind: stage(340, 216, 380, 0xf0cf8e),
    things: [
      ['lion', 240, 222, 112],
      ['unicorn', 444, 222, 112],
      ['crossed-swords', 342, 190, 70],
      ['trophy', 592, 234, 70],
      ['party-popper', 92, 234, 64],
    ],
  },
  abyss: {
    hour: 0,
    ground: 0x8fa7c9,
    behind:
      ellipse(340, 220, 210, 32, ink) +
      ellipse(340, 222, 202, 27, 0x2a3158) +
      ellipse(340, 230, 150, 16, 0x141a38),
    things: [
      ['octopus', 340, 232, 112],
      ['ladder', 480, 226, 104],
      ['flashlight', 204, 238, 60],
      ['rock', 590, 236, 64],
      ['rock', 96, 236, 58],
    ],
  },
  shop: {
    hour: 0.7,
    things: [
      ['convenience-store', 340, 226, 156],
      ['shopping-cart', 486, 236, 78],
      ['koala', 208, 236, 84],
      ['zzz', 256, 150, 40],
      ['bread', 120, 236, 60],
      ['wrapped-gift', 590, 236, 68],
    ],
  },
  fair: {
    hour: 0.4,
    things: [
      ['ferris-wheel', 340, 222, 160],
      ['panda', 108, 238, 92],
      ['balloon', 156, 150, 62],
      ['balloon', 484, 150, 58],
      ['wrapped-gift', 210, 236, 72],
      ['popcorn', 486, 236, 78],
      ['party-popper', 592, 236, 62],
    ],
  },
  /** An animal already sits in the pot. */
  kitchen: {
    hour: 0.3,
    things: [
      ['pot-of-food', 344, 234, 124],
      ['man-cook', 216, 236, 118],
      ['hamster', 466, 238, 92],
      ['steaming-bowl', 558, 240, 64],
      ['chair', 100, 236, 84],
    ],
  },
  roof: {
    hour: 0.9,
    things: [
      ['cloud-with-rain', 330, 96, 104],
      ['house', 330, 232, 142],
      ['umbrella-with-rain-drops', 482, 236, 96],
      ['duck', 566, 240, 70],
      ['construction-worker', 196, 238, 104],
      ['bucket', 106, 238, 62],
    ],
  },
  memories: {
    hour: 0.5,
    things: [
      ['framed-picture', 342, 226, 126],
      ['owl', 214, 236, 100],
      ['unicorn', 474, 236, 106],
      ['thought-balloon', 552, 124, 58],
      ['teapot', 590, 238, 58],
      ['books', 104, 236, 70],
    ],
  },
  stall: {
    hour: 0.1,
    things: [
      ['red-paper-lantern', 220, 132, 62],
      ['red-paper-lantern', 462, 132, 62],
      ['pot-of-food', 342, 226, 116],
      ['raccoon', 224, 238, 108],
      ['oden', 448, 238, 74],
      ['owl', 548, 238, 92],
      ['cookie', 112, 236, 56],
    ],
  },
  treasure: {
    hour: 0.5,
    ground: STONE,
    things: [
      ['gem-stone', 340, 230, 128],
      ['badger', 214, 238, 108],
      ['pick', 132, 232, 76],
      ['gem-stone', 450, 238, 66],
      ['money-bag', 536, 238, 78],
      ['flashlight', 612, 238, 46],
    ],
  },
  bench: {
    hour: 0.6,
    things: [
      ['hammer-and-wrench', 342, 222, 116],
      ['beaver', 220, 238, 112],
      ['man-mechanic', 468, 238, 112],
      ['toolbox', 570, 238, 68],
      ['wood', 116, 238, 66],
    ],
  },
  invasion: {
    hour: 0.1,
    things: [
      ['mosquito', 240, 150, 88],
      ['mosquito', 436, 126, 74],
      ['bed', 340, 234, 142],
      ['shield', 196, 236, 68],
      ['sleeping-face', 500, 232, 70],
    ],
  },
};

/** Each scene has a texture page of its own, because a panel shows only one. */
export const scenes = [
  ...Object.entries(looks).map(([name, look]) => [name, scene(name, look)] as const),
  ...Object.entries(eventPlaces).map(([name, svg]) => [name, framed(name, svg)] as const),
].map(([name, drawing]) => pictures('card-game', { [`scene/${name}`]: drawing }));
