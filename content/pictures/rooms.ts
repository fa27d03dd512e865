/*
 * Describes rooms in the form that `roomPictures` takes: a few colors, a `back` string for the
 * wall and a `things` string for what stands on the floor. Coordinates are 1200 wide, with the
 * wall ending near y 560. Larger parts such as scaffolds, screens, lanterns and crystals have
 * functions of their own that return SVG. Nothing is drawn until the table at the end calls the
 * rooms, which is why a room may use helpers defined below it.
 */
import type { Color } from '../../src/engine/look/color.ts';
import type { AssetTable } from '../asset-table.ts';
import { lighter, palette } from '../style.ts';
import { at, gradient, plain } from './draw/drawing.ts';
import { halo } from './draw/glow.ts';
import { person } from './draw/people.ts';
import {
  banner,
  evening,
  eveningWindow,
  hangingProp,
  lamp,
  shelf,
  standingProp,
  tree,
} from './draw/props.ts';
import { boards, type RoomLook, roomPictures, stones } from './draw/room.ts';
import { box, ellipse, line, path } from './draw/shapes.ts';
import { emoji, sign } from './draw/symbols.ts';

const { ink, gold, wood } = palette;

/**
 * The rug comes first among the things, so that the furniture stands on it. `rug` is a constant
 * defined further down, so this function must not be called before that line has run.
 */
const wardrobe = (): RoomLook => ({
  wall: [0x6a4034, 0x9a5f42],
  floor: 0xa86c45,
  light: 0xffc57a,
  back:
    boards(0x9a5f42) +
    eveningWindow(600, 270) +
    banner(394, 0x3f6fc4, 'crossed-swords') +
    banner(806, 0xc4473a, 'checked-shield') +
    shelf(240, 440, 170) +
    hangingProp('military-helmet', 202, 402, 82) +
    hangingProp('top-hat', 286, 398, 86) +
    shelf(960, 440, 170) +
    hangingProp('backpack', 918, 394, 90) +
    hangingProp('shield', 1002, 400, 80) +
    lamp(490, 500) +
    lamp(710, 500),
  things: rug(0xb13f4f) + standingProp('chair', 236, 640, 130) + standingProp('toolbox', 964, 640, 112),
});

/**
 * Nested ellipses: a shadow 4 lower, a golden edge, the cloth and a lighter ring. The ring is 12
 * wide at the sides but 4 at the front and back, as a flat circle looks from the side.
 */
const rug = (color: Color): string =>
  ellipse(600, 668, 372, 78, ink, 0.7) +
  ellipse(600, 664, 368, 75, gold) +
  ellipse(600, 664, 350, 69, color) +
  ellipse(600, 664, 300, 55, lighter(color, 0.18)) +
  ellipse(600, 664, 288, 51, color);

const forge = (): RoomLook => {
  // The arc joins points 340 apart with radius 170, so it is a half circle with its top at y 160.
  const mouth = 'M430 560 V330 A170 170 0 0 1 770 330 V560 Z';
  const fire = gradient([
    [0, 0x5a1d22],
    [0.4, 0xd6462a],
    [1, 0xffc04a],
  ]);
  // The outline in ink. The stone painted over it repeats this shape about 9 further in, so a
  // change here must be made there too.
  const chimney = 'M392 560 V310 Q392 150 500 110 V-4 H700 V110 Q808 150 808 310 V560 Z';
  // The mouth is used three times: ink 34 wide, stone 24 wide and the fire as a fill. The fill
  // hides the inner halves, leaving 12 of stone and 5 of ink around it. The two flames at the
  // sides are slightly transparent and lie behind the large one.
  return {
    wall: [0x3b3247, 0x5b4a5c],
    floor: 0x6e5a60,
    light: 0xff8a3d,
    ground: 'slabs',
    back:
      stones(0x5b4a5c) +
      path(chimney, ink) +
      path('M401 560 V312 Q401 158 509 118 V-4 H691 V118 Q799 158 799 312 V560 Z', 0x7a6672) +
      line(
        'M470 190 H560 M620 160 H690 M420 260 H500 M700 250 H780 M410 380 H426 M776 400 H794',
        ink,
        5,
        0.4,
      ) +
      line(mouth, ink, 34) +
      line(mouth, 0xa58c8f, 24) +
      `${fire.defs}<path d="${mouth}" fill="${fire.paint}"/>` +
      at(emoji('fire', 210, { rim: 0 }), 520, 470, { alpha: 0.85 }) +
      at(emoji('fire', 210, { rim: 0 }), 680, 470, { alpha: 0.85 }) +
      at(emoji('fire', 270, { rim: 0 }), 600, 440) +
      shelf(272, 210, 216) +
      hangingProp('crossed-swords', 224, 300, 108) +
      hangingProp('axe', 330, 300, 96) +
      shelf(928, 210, 216) +
      hangingProp('bow-and-arrow', 874, 300, 100) +
      hangingProp('hammer-and-pick', 980, 300, 104),
    things:
      standingProp('oil-drum', 240, 640, 130) +
      person('mechanic', 338, 690, 150) +
      standingProp('wood', 960, 650, 138) +
      standingProp('bucket', 872, 684, 96),
  };
};

/** Scaffolding of a building site. */
function scaffold(x: number): string {
  // Two poles 192 apart and two braces. The right ends of the braces are at 270 and 410, the
  // heights of the floors below.
  const poles = `M${x - 96} 560 V130 M${x + 96} 560 V130 M${x - 96} 400 L${x + 96} 270 M${x - 96} 540 L${x + 96} 410`;
  // A floor is 244 wide and sticks out 26 beyond each pole. The inset of -3 makes the ink box
  // larger than the plank, which gives the outline.
  const floors = [270, 410].map((y) => {
    const shape = { x: x - 122, y, width: 244, height: 18, radius: 4 };
    return box(shape, plain(ink), -3) + box(shape, plain(0xd89a5c));
  });
  // The floors come last and cover the poles where they cross.
  return line(poles, ink, 15) + line(poles, 0xb9763f, 8) + floors.join('');
}

/**
 * The bricks and the bucket are placed just above 270, the upper floor of the scaffolds. They must
 * move along if that floor does.
 */
const yard = (): RoomLook => ({
  wall: [0x2c2558, 0xffa66e],
  floor: 0x9c7350,
  light: 0xffd08a,
  ground: 'earth',
  back:
    evening() +
    scaffold(276) +
    scaffold(924) +
    hangingProp('brick', 236, 232, 72) +
    hangingProp('bucket', 316, 236, 66) +
    hangingProp('brick', 950, 232, 72) +
    at(emoji('building-construction', 260, { rim: 0.6 }), 520, 430),
  things:
    standingProp('brick', 206, 644, 110) +
    person('construction-worker', 336, 690, 150) +
    standingProp('construction', 924, 652, 128) +
    standingProp('ladder', 1010, 640, 150),
});

const hangar = (): RoomLook => {
  // Wall plates 188 wide in steps of 200, so 12 stay free between them. The first starts at 6 and
  // the last ends at 1194. The second box lightens the upper 130.
  const plates = Array.from({ length: 6 }, (_, i) => {
    const shape = { x: i * 200 + 6, y: 90, width: 188, height: 440, radius: 14 };
    return box(shape, plain(0x5b6b8c), 0, 0.5) + box({ ...shape, height: 130 }, plain(0x8296bb), 0, 0.25);
  });
  // Slanted stripes 20 wide in steps of 42, from -20 to 1240, so both ends of the wall are
  // covered. They rise from 560 to 534, the exact height of the golden bar on which they are
  // painted.
  const warning = Array.from({ length: 31 }, (_, i) => `M${i * 42 - 20} 560 l22 -26 h20 l-22 26 Z`).join(' ');
  // The shadow is the same sign, a little lower and to the right. Both need the same turn, or the
  // teeth wouldn't match.
  const cog = (x: number, y: number, size: number, turn: number) =>
    at(sign('gears', size, 0x2b3550), x + 6, y + 8, { turn, alpha: 0.4 }) +
    at(sign('gears', size, 0x9fb3d6), x, y, { turn });
  return {
    wall: [0x2b3654, 0x4a5a80],
    floor: 0x667497,
    light: 0x6fd4ff,
    ground: 'slabs',
    back:
      plates.join('') +
      line('M-4 60 H1204', ink, 44) +
      line('M-4 60 H1204', 0x8a96b2, 30) +
      line('M300 60 V170 M900 60 V170', ink, 10) +
      cog(240, 300, 190, 0) +
      cog(960, 300, 190, 40) +
      screen(420, 250, 0x6fd4ff) +
      screen(780, 250, 0x8be25c) +
      `<rect x="-4" y="534" width="1208" height="26" fill="${plain(gold).paint}"/>` +
      path(warning, ink),
    things:
      standingProp('toolbox', 226, 644, 112) +
      person('scientist', 336, 690, 150, 0x3a4a6a) +
      standingProp('mechanical-arm', 940, 640, 160) +
      standingProp('battery', 1018, 664, 100),
  };
};

function screen(x: number, y: number, color: Color): string {
  // `x` and `y` are the center of the screen, so half of 156 and of 112 is taken off.
  const shape = { x: x - 78, y: y - 56, width: 156, height: 112, radius: 14 };
  // A pulse from x - 60 to x + 58. Its steps of -30, 58, -40 and 12 add up to 0, so the line ends
  // at the height where it began.
  const wave = `M${x - 60} ${y} h26 l12 -30 l18 58 l16 -40 l10 12 h36`;
  // The wave is drawn twice, wide and faint below the thin line, to look as if it glowed.
  return (
    box(shape, plain(ink), -5) +
    box(shape, plain(0x8a96b2)) +
    box(shape, plain(0x14243c), 9) +
    line(wave, color, 12, 0.3) +
    line(wave, color, 5)
  );
}

/**
 * The hill comes before the trees and the tent, which stand on it. `string()` calls the function
 * below and comes last, so the lanterns hang in front of everything else on the wall.
 */
const garden = (): RoomLook => ({
  wall: [0x2c2558, 0xffa66e],
  floor: 0x5d8a4a,
  light: 0xffd98a,
  ground: 'earth',
  back:
    evening() +
    path('M-4 540 Q300 470 600 520 T1204 500 V564 H-4 Z', 0x3f6a48) +
    tree(110, 560, 300) +
    tree(250, 556, 220) +
    tree(1120, 560, 310) +
    tree(950, 556, 230) +
    at(emoji('tent', 240, { rim: 0.7 }), 410, 470) +
    string(),
  things:
    standingProp('wood', 900, 660, 104) +
    standingProp('paw-prints', 300, 660, 70, 30) +
    standingProp('mushroom', 212, 668, 72) +
    standingProp('tulip', 984, 668, 76) +
    standingProp('basket', 1030, 640, 96),
});

/** A string of lanterns across the sky. */
function string(): string {
  const lights = [170, 310, 450, 600, 750, 890, 1030].map((x, i) => {
    // Follows the cord, which is a curve from 150 with its control point at 330 and so sags to 240
    // in the middle. Here x 600 also gives 240, and x 170 gives about 194. Change both formulas
    // together.
    const y = 150 + 90 * (1 - ((x - 600) / 600) ** 2);
    return (
      at(halo(0xffb347, 130, 0.8), x, y + 30) +
      at(emoji('red-paper-lantern', 60 + (i % 2) * 8, { rim: 0.8 }), x, y + 30)
    );
  });
  // The cord is painted first, so the lanterns, 30 below it, cover it where they meet.
  return line('M-4 150 Q600 330 1204 150', ink, 5) + lights.join('');
}

const shrine = (): RoomLook => {
  // A stone pillar around `x` with a glowing sign. The caps at 40 and 520 are wider than the shaft
  // and painted after it, so they hide its ends at 60 and 560.
  const pillar = (x: number, color: Color, name: string) => {
    const shape = { x: x - 56, y: 60, width: 112, height: 500, radius: 8 };
    const cap = (y: number) =>
      box({ x: x - 74, y, width: 148, height: 42, radius: 8 }, plain(ink), -4) +
      box({ x: x - 74, y, width: 148, height: 42, radius: 8 }, plain(0x8d80b8));
    return (
      box(shape, plain(ink), -4) +
      box(shape, plain(0x6f6399)) +
      box({ ...shape, width: 34 }, plain(0x9a8fc4), 0, 0.6) +
      cap(40) +
      cap(520) +
      at(halo(color, 190, 0.8), x, 290) +
      at(sign(name, 84, lighter(color, 0.5)), x, 290)
    );
  };
  // A ring without a fill, so that the wall shows through. Its center, 600 300, is also the center
  // of the signs around it.
  const circle = (r: number, width: number, alpha: number) =>
    `<circle cx="600" cy="300" r="${r}" fill="none" stroke="#c9a2ff" stroke-width="${width}" opacity="${alpha}"/>`;
  const marks = [
    'rune-stone',
    'triforce',
    'yin-yang',
    'moon-orbit',
    'spiral-bloom',
    'star-formation',
    'wave-crest',
    'winged-sword',
  ];
  const around = marks.map((name, i) => {
    // The half step keeps the signs away from the exact top and sides. The first of 8 stands at
    // 22.5 degrees, at about 675, 119. The radius 196 is halfway between the rings of 156 and 236.
    const angle = (Math.PI * 2 * (i + 0.5)) / marks.length;
    return at(sign(name, 54, 0xe6d2ff), 600 + 196 * Math.sin(angle), 300 - 196 * Math.cos(angle), {
      alpha: 0.85,
    });
  });
  // The pillars follow the rings because the inner two, at 344 and 856, overlap the sides of the
  // large ring and should stand in front of it.
  return {
    wall: [0x241b45, 0x463a75],
    floor: 0x5d5190,
    light: 0xb68cff,
    ground: 'slabs',
    back:
      stones(0x463a75, 100) +
      circle(236, 10, 0.5) +
      circle(156, 6, 0.5) +
      around.join('') +
      pillar(200, 0x8fe3ff, 'snowflake-2') +
      pillar(344, 0xffe27a, 'sun') +
      pillar(856, 0x9dffa0, 'tornado') +
      pillar(1000, 0xff9ed8, 'flame'),
    things:
      standingProp('candle', 236, 650, 96) +
      person('man-mage', 340, 690, 150, 0x5a3a8a) +
      standingProp('candle', 920, 660, 96) +
      standingProp('crystal-ball', 1006, 650, 110),
  };
};

/** Crystals that grow out of the rock. */
function crystals(x: number, bottom: number, size: number, color: Color): string {
  // Draws a crystal upwards from 0 0, its foot. SVG applies the rotation before the shift, so the
  // crystal leans about its foot and then moves into place.
  const one = (dx: number, height: number, width: number, turn: number) => {
    const half = width / 2;
    const shape = `M0 ${-height} L${half} ${-height * 0.74} L${half * 0.8} 0 H${-half * 0.8} L${-half} ${-height * 0.74} Z`;
    // The lit facet: the left side of the crystal, ending just short of the middle line.
    const light = `M0 ${-height} L${-half} ${-height * 0.74} L${-half * 0.8} 0 H${-half * 0.1} L0 ${-height * 0.7} Z`;
    return `<g transform="translate(${x + dx} ${bottom}) rotate(${turn})">${line(shape, ink, 8)}${path(shape, color)}${path(light, lighter(color, 0.5), 0.8)}</g>`;
  };
  // Two shorter crystals lean outwards and the tall one stands before them. For size 120 they are
  // 90, 81.6 and 132 high.
  return (
    at(halo(color, size * 2.2, 0.6), x, bottom - size * 0.5) +
    one(-size * 0.3, size * 0.75, size * 0.3, -24) +
    one(size * 0.32, size * 0.68, size * 0.28, 26) +
    one(0, size * 1.1, size * 0.4, 2)
  );
}

const mine = (): RoomLook => {
  // `grow` moves the edge up and outwards but leaves the foot at 560. The cave with 14 in ink
  // behind the one with 0 shows as an outline.
  const cave = (grow: number) =>
    `M${170 - grow} 560 Q${150 - grow} 330 ${300 - grow} ${210 - grow} Q${430} ${90 - grow} 600 ${110 - grow} T${930 + grow} ${230 - grow} Q${1050 + grow} 360 ${1030 + grow} 560 Z`;
  // It reaches from 236 to 964, 14 beyond the posts at 250 and 906. The posts begin at 180, behind
  // the beam, which is painted after them.
  const beam = { x: 236, y: 150, width: 728, height: 44, radius: 8 };
  const post = (x: number) => ({ x, y: 180, width: 44, height: 384, radius: 6 });
  // The width tells a beam from a post. The beam is lit along its whole length, 728 by about 14.7,
  // a post on a strip of about 14.7 by 128 at its upper left.
  const timber = (shape: typeof beam) =>
    box(shape, plain(ink), -4) +
    box(shape, plain(wood)) +
    box(
      { ...shape, height: shape.height / 3, width: shape.width / (shape.width > 100 ? 1 : 3) },
      plain(lighter(wood, 0.3)),
      3,
      0.6,
    );
  // The crystals at 470 and 720 come before the timber and so lie deeper in the cave. The small
  // ones at the sides come after it.
  return {
    wall: [0x33263c, 0x54405a],
    floor: 0x6d5664,
    light: 0x7fd0ff,
    ground: 'earth',
    back:
      stones(0x54405a, 120) +
      path(cave(14), ink) +
      path(cave(0), 0x231a36) +
      crystals(470, 560, 120, 0x3c8cf0) +
      crystals(720, 560, 150, 0xb054e8) +
      timber(post(250)) +
      timber(post(906)) +
      timber(beam) +
      lamp(600, 240, 0xffc56a) +
      crystals(186, 330, 74, 0x3fbf4f) +
      crystals(1014, 310, 80, 0xe8413c),
    things:
      crystals(214, 660, 120, 0xf2b32c) +
      crystals(990, 664, 130, 0x26c4c4) +
      standingProp('pick', 336, 668, 100) +
      standingProp('rock', 862, 668, 96),
  };
};

/**
 * The keys name the rooms. A new room needs its function and an entry here, and this line must
 * stay below the constants that the rooms use, as the next one calls them.
 */
const ROOMS = { wardrobe, forge, yard, hangar, garden, shrine, mine };

export const rooms: AssetTable[] = Object.entries(ROOMS).map(([name, look]) => roomPictures(name, look()));
