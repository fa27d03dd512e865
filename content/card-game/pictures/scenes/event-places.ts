/*
 * Builds whole-scene pictures as strings of SVG markup, one for each scene name in the exported
 * object. Small helpers return a fragment for given coordinates, while fixed pieces such as the
 * week of suns or the van are put together once, when the module loads. The scenes join both kinds
 * with plus signs, and the order of joining is the order of painting: backgrounds come first and
 * whatever stands in front comes later. Because the fixed pieces are evaluated on import, the
 * helpers and colours they use must be declared above them. Full-width shapes run from x -4 to
 * 684, around a middle of 340.
 */
import type { SceneName } from '../../../../src/card-game/tables/enums/scenes.ts';
import { awning, block, solid } from '../../../pictures/draw/building.ts';
import { at } from '../../../pictures/draw/drawing.ts';
import { lookingOver, person } from '../../../pictures/draw/people.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker } from '../../../style.ts';
import { morning } from '../../style.ts';
import { booth } from '../draw/props.ts';
import { bed, bigWindow, bunting, coins, rays, room, sky, tableCloth, tiles } from '../draw/settings.ts';
import { sleepyHead } from '../draw/tents.ts';

/**
 * Read once on import, so the finished strings keep these values even if the style object changes
 * later. Ink makes the outlines, usually as a wider shape beneath a coloured one, and also the
 * faint shadows under figures.
 */
const { ink, gold, grass, grassDeep } = morning;
/**
 * Colours just the desk in the receipts scene. The other browns are written where they are used,
 * so a change here leaves them as they are.
 */
const WOOD = 0xb97a48;

/** An object that lies, hangs or stands at this point. */
const thing = (name: string, x: number, y: number, size: number, turn = 0): string =>
  at(emoji(name, size, { rim: size > 60 ? 0.9 : 0.6 }), x, y, { turn });

/** An animal or a person with legs of its own. */
const figure = (name: string, x: number, foot: number, size: number): string =>
  ellipse(x, foot, size * 0.42, size * 0.09, ink, 0.25) + thing(name, x, foot - size * 0.43, size);

/** Red envelopes that hang from a rope. */
const envelopes = (x: number, end: number): string =>
  line(`M${x} 8 Q${(x + end) / 2} 62 ${end} 8`, ink, 4) +
  [0.18, 0.5, 0.82]
    .map((u, i) => thing('red-envelope', x + (end - x) * u, 54 + (i % 2) * 12, 52, (i - 1) * -8))
    .join('');

/** Seven suns for seven days, some of which have risen. */
const week = Array.from({ length: 7 }, (_, i) => {
  // The seven places run from 130 to 550 in steps of 70, so the fourth, 130 + 3 * 70 = 340, is in
  // the middle of the scene.
  const x = 130 + i * 70;
  // Indexes 0 to 3 give risen suns, at 130 to 340; the other three, at 410, 480 and 550, sleep. A
  // sleeping sun is an ink disc of radius 20 under a pale one of 16, which leaves a rim of 4, and
  // the sign goes on last so that the discs don't cover it.
  return i < 4
    ? thing('sun', x, 84, 48)
    : circle(x, 84, 20, ink) + circle(x, 84, 16, 0xe9dfcd) + thing('zzz', x, 84, 20);
}).join('');

/** The lanes of a running track. */
const track =
  path('M-4 166 H684 V254 H-4 Z', 0xd9694a) +
  line('M-4 166 H684', ink, 5) +
  line('M-4 188 H684 M-4 216 H684', 0xffffff, 4, 0.85);

/**
 * The caller passes a closed outline and decides how far down it reaches. In the exercise scene it
 * may stop at 180, because the track is painted afterwards and covers everything from 166 down;
 * elsewhere it goes on to 254 so that no sky shows below the grass.
 */
const hill = (d: string, color: number = grass): string => solid(d, color, 6);

/**
 * Nine posts, 82 apart, run from 20 to 676 and so fill the whole width. The rails are separate,
 * because each scene sets their heights itself and adds them after the posts to make them run in
 * front.
 */
const fence = [0, 1, 2, 3, 4, 5, 6, 7, 8].map((i) => block(20 + i * 82, 176, 16, 60, 0xe9c79a)).join('');
/**
 * Draws a single rail, so a fence needs one call per height. The same line is stroked twice: 15
 * wide in ink, then 8 wide in the light colour, which leaves 3.5 of outline above and below. In
 * the reverse order the ink would hide the colour.
 */
const rails = (y: number) => line(`M-4 ${y} H684`, ink, 15) + line(`M-4 ${y} H684`, 0xe9c79a, 8);

/**
 * The x is the middle of the house, and its foot is fixed at 190, where the street begins. Windows
 * sit a quarter of the width to either side, with their feet at 0.3 and 0.65 of the height,
 * counted from the roof. For a height of 120 that gives 190 - 120 * 0.7 = 106 and 190 - 120 * 0.35
 * = 148. The windows are 28 high whatever the house, so a house lower than about 94 would have its
 * upper ones stick out over the roof.
 */
const house = (x: number, width: number, height: number, color: number): string =>
  block(x, 190, width, height, color) +
  [-0.25, 0.25]
    .flatMap((u) => [0.3, 0.65].map((v) => block(x + u * width, 190 - height * (1 - v), 24, 28, 0xffe9a0)))
    .join('');

/**
 * Starts at 190, the foot of the houses. Add it after them, so that its ink line runs over their
 * lower edges and joins them to the ground.
 */
const street = (color: number): string =>
  path('M-4 190 H684 V254 H-4 Z', color) + line('M-4 190 H684', ink, 5);

/** A step of the stairs in the sky, with grass on top. */
const step = (x: number, y: number): string =>
  solid(
    `M${x - 50} ${y} H${x + 50} L${x + 30} ${y + 38} L${x} ${y + 52} L${x - 34} ${y + 34} Z`,
    0xb98a62,
    6,
  ) +
  solid(
    `M${x - 56} ${y - 8} Q${x} ${y - 22} ${x + 56} ${y - 8} Q${x + 50} ${y + 12} ${x} ${y + 12} Q${x - 50} ${y + 12} ${x - 56} ${y - 8} Z`,
    grass,
    6,
  );

/**
 * The ends at 70 and 610 are bare. The ring scene hides them under the corner posts, which are 22
 * wide around 66 and 614 and are painted after the ropes; if the posts move, these ends must move
 * too.
 */
const rope = (y: number, color: number) => line(`M70 ${y} H610`, ink, 12) + line(`M70 ${y} H610`, color, 6);

/** The crowd around the ring. */
const crowd = Array.from({ length: 18 }, (_, i) =>
  ellipse(i * 40 + 4, 134 + (i % 3) * 5, 24, 26, i % 2 ? 0x4a3570 : 0x3d2b60),
).join('');

/**
 * The x is the outer edge, and the side is the direction in which the cloth spreads: 1 to the
 * right, -1 to the left. Each horizontal offset is multiplied by it, so one outline serves both
 * halves. With x 190 and side 1 the top reaches 278 and the tie at y 138 is at 210; with 490 and
 * -1 they are at 402 and 470, the mirror image around 340. An offset added without the factor
 * would break the symmetry.
 */
const curtain = (x: number, side: 1 | -1, color: number): string =>
  solid(
    `M${x} 22 H${x + side * 88} Q${x + side * 66} 120 ${x + side * 20} 138 L${x + side * 30} 206 H${x} Z`,
    color,
    7,
  ) + line(`M${x + side * 26} 30 Q${x + side * 26} 90 ${x + side * 10} 130`, darker(color, 0.3), 4, 0.6);

/** A receipt so long that it runs over the whole desk. */
const receipt =
  solid('M286 26 H394 V150 Q398 186 470 188 H640 V232 H440 Q290 232 286 160 Z', 0xfffdf6, 7) +
  line('M306 52 H374 M306 72 H352 M306 92 H374 M306 112 H344 M306 132 H374', 0xb9a7a0, 6) +
  line('M470 206 H520 M540 206 H610', 0xb9a7a0, 6);

/**
 * The discs go from large to small, since each one covers the middle of the one before. The centre
 * height is fixed for the van, whose body ends at 214, so the wheels must be joined after the body
 * to overlap its lower edge.
 */
const wheel = (x: number): string =>
  circle(x, 220, 27, ink) + circle(x, 220, 20, 0x6b6478) + circle(x, 220, 9, 0xe8e2ea);

/** The breakfast van with its open hatch. */
const van =
  ellipse(270, 244, 210, 10, ink, 0.25) +
  solid('M96 214 V78 Q96 58 116 58 H376 V214 Z', 0xffb84a, 8) +
  solid('M376 214 V96 H424 Q436 96 442 108 L462 150 V214 Z', 0xfff0d0, 8) +
  solid('M390 146 V110 H420 L438 146 Z', 0x9fdcf0, 5) +
  path('M96 184 H462 v12 H96 Z', 0xe8503f) +
  block(228, 166, 196, 74, 0x6b3f2c) +
  at(emoji('man-cook', 84, { rim: 0.8 }), 196, 130) +
  thing('croissant', 274, 140, 40) +
  thing('baguette-bread', 304, 134, 44) +
  block(228, 176, 216, 13, 0xf3d3a0) +
  awning(228, 76, 220, [0xf2694d, 0xfff4e0]) +
  wheel(166) +
  wheel(396);

/**
 * Five pieces hang 58 apart, from 224 to 456, with the kimono's neighbour at 340 in the middle.
 * The hooks start at 54, the height of the wardrobe's rail, and end at 68, about where a garment
 * of size 66 centred on 102 begins. The tilt grows outwards from -4 to 4. Join this after the
 * wardrobe, or its dark inside would cover the clothes.
 */
const clothes = ['dress', 'coat', 't-shirt', 'kimono', 'jeans']
  .map((name, i) => line(`M${224 + i * 58} 54 v14`, ink, 4) + thing(name, 224 + i * 58, 102, 66, (i - 2) * 2))
  .join('');

/** A wardrobe with both doors open. */
const wardrobe =
  block(340, 226, 324, 200, 0xa8683e, 10) +
  block(340, 216, 296, 180, 0x5a3038) +
  line('M196 54 H484', ink, 9) +
  line('M196 54 H484', gold, 4) +
  [-1, 1]
    .map(
      (side) =>
        solid(
          `M${340 + side * 166} 28 L${340 + side * 246} 44 V240 L${340 + side * 166} 224 Z`,
          0xc98a54,
          7,
        ) +
        circle(340 + side * 232, 140, 7, ink) +
        circle(340 + side * 232, 140, 4, gold),
    )
    .join('');

/**
 * A wall of 12 columns and 3 rows, counted row by row. The vault is painted over its middle later,
 * so the boxes there needn't be left out.
 */
const boxesOfBank = Array.from({ length: 36 }, (_, i) => {
  // The remainder gives the column and the quotient the row. Index 14, for example, is column 2 of
  // row 1, so x is 2 * 60 + 10 = 130 and y is 58 + 62 = 120.
  const [x, y] = [(i % 12) * 60 + 10, Math.floor(i / 12) * 58 + 62];
  // Here y is the foot of the box, so the keyhole goes 24 higher, at half of the height of 48.
  return block(x, y, 50, 48, 0x8fa9c4) + circle(x, y - 24, 5, ink);
}).join('');

/**
 * Discs from large to small form the ring and the gold inside. The clip circle repeats the centre
 * and the radius 68 of the gold disc, so that the rays stop at its edge; change both together. The
 * clip is found by its id, which must stay unique within the document that holds this markup.
 */
const vault =
  circle(340, 128, 98, ink) +
  circle(340, 128, 90, 0xc3cfdd) +
  circle(340, 128, 74, ink) +
  circle(340, 128, 68, 0xffd75a) +
  `<clipPath id="vault"><circle cx="340" cy="128" r="68"/></clipPath><g clip-path="url(#vault)">${rays(340, 150, 0xfff6cf, 0.7, 16)}</g>` +
  Array.from({ length: 8 }, (_, i) => {
    // Eight bolts, an eighth of a turn apart. The extra 0.4 radians, about 23 degrees, keep them
    // off the exact top, bottom and sides.
    const angle = (i * Math.PI) / 4 + 0.4;
    // The distance 82 is halfway between the radii 74 and 90, so a bolt of radius 5 stays inside
    // the pale ring. The first one lands near 416, 160.
    return circle(340 + 82 * Math.cos(angle), 128 + 82 * Math.sin(angle), 5, ink);
  }).join('');

/** Marks of a growing child beside a door. */
const heights =
  block(470, 188, 96, 168, 0xc98a54) +
  block(470, 188, 72, 152, 0xe3ad78) +
  circle(494, 116, 6, gold) +
  [60, 84, 112, 132, 156]
    .map((y) => line(`M552 ${y} h34`, ink, 5) + line(`M552 ${y} h34`, 0xf2694d, 2))
    .join('');

/**
 * The top of the belt is 226 - 30 = 196, where the yellow line runs. Twelve rollers from 48 to 631
 * fit between its ends at 20 and 660. The lions have their feet at 202 and are joined after the
 * belt, so they stand on it rather than behind it.
 */
const belt =
  block(340, 226, 640, 30, 0x5a6478, 15) +
  Array.from({ length: 12 }, (_, i) => circle(48 + i * 53, 212, 8, 0xcfd6e2)).join('') +
  line('M30 196 H650', 0xffc83d, 5);

/**
 * Scenes of events: each is a place of its own. Their names are the `scene` of the records in `src/card-game`. The
 * ribbon covers the middle of the upper edge.
 */
export const eventPlaces = {
  envelopes:
    room(0xf2bd72, 0x9a5a3c) +
    envelopes(8, 230) +
    envelopes(450, 672) +
    bed('tiger-face', 340, 236, 190, 0xffb62a) +
    figure('rooster', 170, 238, 92) +
    thing('red-envelope', 222, 206, 44, -14) +
    thing('firecracker', 92, 208, 62) +
    coins(540, 236, [2, 4, 3]),
  attendance:
    tiles(0x9fd8e0, 196) +
    week +
    [
      ['polar-bear', 166, 0xf1f1f4],
      ['rabbit-face', 340, 0xe2dde6],
      ['penguin', 514, 0x44425a],
    ]
      .map(
        ([who, x, fur]) =>
          lookingOver(who as string, x as number, 196, 100, fur as number) +
          thing('toothbrush', (x as number) + 62, 160, 52, 20),
      )
      .join('') +
    block(340, 260, 700, 62, 0xfffaf0, 8) +
    [166, 340, 514]
      .map(
        (x) =>
          ellipse(x, 226, 62, 15, ink) +
          ellipse(x, 226, 57, 11, 0xbfe6f2) +
          ellipse(x - 12, 224, 22, 4, 0xffffff, 0.8),
      )
      .join('') +
    thing('soap', 253, 216, 46) +
    thing('sponge', 427, 218, 44) +
    thing('teacup-without-handle', 610, 212, 46) +
    thing('alarm-clock', 66, 204, 62),
  exercise:
    sky([0x62c1f0, 0xfff1d8], [566, 62]) +
    hill('M-4 150 Q170 96 340 140 T684 128 V180 H-4 Z') +
    track +
    bunting(-10, 12, 210) +
    bunting(470, 12, 690) +
    ['sloth', 'panda', 'penguin', 'frog', 'koala']
      .map(
        (who, i) =>
          `<g transform="rotate(${i % 2 ? 9 : -9} ${140 + i * 96} 232)">${person(who, 140 + i * 96, 236, 88, 0xffffff)}</g>`,
      )
      .join('') +
    thing('megaphone', 622, 196, 66, -10),
  clover:
    sky([0x6cc4f0, 0xe9f8ea], [120, 70]) +
    hill('M-4 146 Q180 108 350 136 T684 120 V254 H-4 Z', 0xa9dc7c) +
    fence +
    rails(134) +
    rails(158) +
    thing('cow-face', 340, 128, 150) +
    hill('M-4 206 Q170 176 340 196 T684 190 V254 H-4 Z', grassDeep) +
    [36, 98, 166, 236, 312, 392, 462, 530, 596, 650]
      .map((x, i) => thing('four-leaf-clover', x, 214 + (i % 3) * 10, 50 + (i % 2) * 12, (i % 4) * 14 - 20))
      .join('') +
    thing('lady-beetle', 430, 196, 34, 20),
  eggs:
    tiles(0xffd98a, 180) +
    bigWindow(150, 134, 150, 104) +
    lookingOver('raccoon', 470, 172, 122, 0x6c6570) +
    tableCloth(172, 0xf2694d) +
    ellipse(324, 214, 96, 22, ink, 0.25) +
    thing('cooking', 320, 176, 122, -10) +
    person('guard', 166, 246, 128) +
    thing('shield', 232, 206, 66) +
    thing('fork-and-knife', 540, 212, 62, 16),
  growth:
    room(0x9fd2b4, 0xc08a58) +
    heights +
    figure('giraffe', 618, 240, 164) +
    person('hamster', 470, 238, 74, 0xd98a4a) +
    thing('straight-ruler', 92, 118, 104, 45) +
    bed('koala', 240, 236, 140, 0x62bd3d) +
    thing('potted-plant', 366, 206, 62),
  savings:
    path('M-4 -4 H684 V254 H-4 Z', 0x7390b0) +
    boxesOfBank +
    path('M-4 196 H684 V254 H-4 Z', 0xc9b8a4) +
    line('M-4 196 H684', ink, 5) +
    vault +
    person('pig-face', 340, 234, 108, 0xf0879a) +
    coins(190, 236, [2, 5, 7, 4]) +
    coins(500, 236, [5, 8, 3, 2]) +
    thing('hatching-chick', 596, 206, 70),
  market:
    sky([0x7fc8ee, 0xffd9b0], [340, 150]) +
    house(64, 130, 120, 0xf0b49a) +
    house(612, 140, 136, 0xb9d3ea) +
    street(0xd8c0a4) +
    booth(150, 232, 170, [0x3d9df0, 0xfff4e0], at(emoji('bear', 86, { rim: 0.9 }), 150, 138)) +
    booth(530, 232, 170, [0x62bd3d, 0xfff4e0], at(emoji('owl', 86, { rim: 0.9 }), 530, 138)) +
    booth(340, 244, 200, [0xf2694d, 0xfff4e0], at(emoji('fox', 100, { rim: 0.9 }), 340, 146)) +
    thing('bread', 120, 180, 38) +
    thing('cheese-wedge', 178, 180, 36) +
    thing('label', 404, 196, 40, 12) +
    thing('red-apple', 508, 180, 34) +
    thing('carrot', 552, 178, 36) +
    figure('hedgehog', 246, 238, 60),
  roadside:
    sky([0x74c3ea, 0xffcf9c], [430, 112]) +
    hill('M-4 142 Q140 88 300 128 T684 116 V254 H-4 Z') +
    solid('M150 256 Q360 196 372 126 H408 Q430 196 560 256 Z', 0x8d8798, 6) +
    line('M392 140 V154 M390 172 V192 M374 214 L364 244', 0xfff0a0, 7) +
    thing('bus-stop', 120, 152, 116) +
    figure('kangaroo', 232, 240, 128) +
    thing('backpack', 166, 216, 54) +
    thing('wrapped-gift', 572, 188, 104, 6) +
    thing('wrapped-gift', 646, 214, 58, -8) +
    thing('deciduous-tree', 500, 116, 72),
  strides:
    sky([0x4fb4ea, 0xfff0d8], [600, 54]) +
    step(92, 206) +
    step(216, 176) +
    step(340, 146) +
    step(464, 116) +
    step(588, 92) +
    figure('turtle', 92, 204, 70) +
    person('penguin', 216, 174, 84, 0xf59b2c) +
    thing('wrapped-gift', 340, 112, 62) +
    thing('star', 464, 82, 54) +
    thing('wrapped-gift', 588, 54, 72),
  ring:
    path('M-4 -4 H684 V254 H-4 Z', 0x2c1f4c) +
    path('M90 -4 L10 254 H350 Z M590 -4 L330 254 H670 Z', 0xffe9a8, 0.2) +
    crowd +
    solid('M60 160 H620 L670 256 H10 Z', 0xf2d296, 7) +
    rope(96, 0xffffff) +
    rope(122, 0xf2694d) +
    rope(148, 0x3d9df0) +
    block(66, 176, 22, 104, 0xf2694d) +
    block(614, 176, 22, 104, 0x3d9df0) +
    figure('kangaroo', 224, 238, 136) +
    thing('boxing-glove', 292, 168, 52) +
    person('bear', 462, 238, 124, 0x8a5a44) +
    at(emoji('boxing-glove', 52, { rim: 0.6 }), 392, 174, { scaleX: -1 }) +
    thing('pancakes', 342, 216, 62),
  curtains:
    room(0xf3c6a0, 0xa8683e) +
    bigWindow(340, 166, 250, 136) +
    line('M178 24 H502', ink, 14) +
    line('M178 24 H502', gold, 7) +
    curtain(190, 1, 0xe7719b) +
    curtain(490, -1, 0x62bd3d) +
    thing('ladder', 566, 134, 190, -12) +
    thing('raccoon', 572, 74, 84) +
    bed('cat-face', 104, 238, 126, 0x3d9df0) +
    thing('potted-plant', 340, 140, 56) +
    thing('yarn', 430, 220, 46),
  receipts:
    room(0x8fb4c8, 0xc08a58) +
    line('M560 -4 V40', ink, 5) +
    thing('light-bulb', 560, 70, 66, 180) +
    rays(560, 70, 0xfff2a8, 0.16) +
    thing('chipmunk', 196, 118, 126) +
    solid('M-4 176 H684 V256 H-4 Z', WOOD, 6) +
    receipt +
    thing('abacus', 204, 206, 82) +
    thing('pencil', 256, 166, 56, 12) +
    coins(82, 236, [4, 2, 5]) +
    thing('shopping-bags', 560, 150, 82),
  van:
    sky([0x7fc8ee, 0xffe0b8], [606, 60]) +
    house(40, 120, 116, 0xb9d3ea) +
    house(640, 150, 100, 0xf0b49a) +
    street(0xb9b2c0) +
    van +
    person('rabbit-face', 508, 242, 84, 0xe2dde6) +
    person('penguin', 574, 244, 78, 0xf59b2c) +
    figure('hedgehog', 638, 244, 68),
  wardrobe:
    room(0xb8a3dc, 0xa8683e) +
    wardrobe +
    clothes +
    thing('raccoon', 340, 192, 96) +
    thing('scarf', 268, 204, 54, -14) +
    thing('top-hat', 340, 146, 46, -8) +
    thing('high-heeled-shoe', 428, 216, 46) +
    thing('socks', 56, 216, 56, 12) +
    thing('running-shoe', 628, 222, 54),
  pets:
    sky([0x62c1f0, 0xfff1d8], [110, 58]) +
    hill('M-4 138 Q180 104 360 130 T684 116 V254 H-4 Z') +
    bunting(450, 14, 690) +
    fence +
    rails(138) +
    rails(162) +
    person('dog-face', 214, 238, 108, 0xe0a060) +
    person('cat-face', 340, 240, 116, 0xf0b04a) +
    person('rabbit-face', 462, 238, 96, 0xe2dde6) +
    thing('parrot', 576, 108, 84) +
    thing('basket', 576, 208, 84) +
    thing('front-facing-baby-chick', 576, 172, 48) +
    thing('bone', 112, 216, 56, -14) +
    thing('red-heart', 276, 128, 36, -10) +
    thing('red-heart', 408, 130, 30, 12),
  standIns:
    path('M-4 -4 H684 V254 H-4 Z', 0x8fb0b8) +
    bigWindow(110, 118, 130, 82) +
    bigWindow(570, 118, 130, 82) +
    line('M196 44 Q340 168 484 44', ink, 12) +
    line('M196 44 Q340 168 484 44', 0xf2694d, 6) +
    at(sleepyHead('lion', 84, 0x5b3f95), 340, 76, { turn: 14 }) +
    thing('zzz', 404, 52, 44) +
    belt +
    [120, 266, 414, 560]
      .map(
        (x, i) =>
          person('lion', x, 202, 86, 0x7d4533) +
          thing('billed-cap', x + 2, 120, 50) +
          (i % 2 ? '' : thing('gear', x + 74, 184, 40)),
      )
      .join(''),
} satisfies Partial<Record<SceneName, string>>;
