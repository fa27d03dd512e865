/*
 * Paints the smithy screen as one string of SVG: a stone wall with a big furnace in the middle,
 * beams with weapons on both sides, a window, the floor and an anvil in front. The helpers return
 * markup that is joined with +, and what comes later in the sum covers what comes earlier, so the
 * order in smithy is the depth of the scene. Furnace parts are placed from X and FLOOR, while the
 * anvil has fixed coordinates.
 */
import { darker, lighter, palette } from '../../style.ts';
import { solid } from '../draw/building.ts';
import { at, gradient, pictures } from '../draw/drawing.ts';
import { halo, rays } from '../draw/glow.ts';
import { band, clipped, ground, screenBackground, TABLET } from '../draw/place.ts';
import { hangingProp, standingProp } from '../draw/props.ts';
import { stones } from '../draw/room.ts';
import { circle, ellipse, line, path } from '../draw/shapes.ts';

const { ink, gold, wood } = palette;

/** Far above a short phone's upper edge, for tall phones. */
const TOP = -520;
const BOTTOM = 820;
/**
 * The wall ends and the ground begins here. Both also run 4 units past the picture, to TOP - 4 and
 * BOTTOM + 4, which keeps its edges covered.
 */
const FLOOR = 640;
/** Horizontal middle of the fire. */
const X = 400;

const wall = (): string =>
  band(
    gradient([
      [0, 0x241c30],
      [0.5, 0x3b3247],
      [1, 0x5b4a5c],
    ]),
    TOP - 4,
    FLOOR,
  ) +
  `<g transform="translate(${TABLET.x} ${TOP})" opacity="0.75">${stones(0x5b4a5c, 104, TABLET.width, FLOOR - TOP)}</g>`;

/**
 * Outline of a round arch: straight up to spring, then a half circle, so the crown lies half the
 * width above spring. arch(382, 330, 644) runs from x 209 to 591 with its crown at 330 - 191 =
 * 139.
 */
const arch = (width: number, spring: number, foot: number): string => {
  const half = width / 2;
  return `M${X - half} ${foot} V${spring} A${half} ${half} 0 0 1 ${X + half} ${spring} V${foot} Z`;
};

const furnace = (): string => {
  // The lower end at 150 stays hidden: the stone arch painted over it is 504 wide and has its
  // crown at 330 - 252 = 78.
  const chimney = `M${X - 130} ${TOP - 10} H${X + 130} V150 H${X - 130} Z`;
  const mouth = arch(382, 330, FLOOR + 4);
  const fire = gradient([
    [0, 0x6e1f22],
    [0.35, 0xc9452a],
    [0.7, 0xf08a34],
    [1, 0xffc04a],
  ]);
  const flame = (x: number, top: number, width: number, color: number, alpha: number) => {
    const half = width / 2;
    return path(
      `M${x - half} ${FLOOR} C${x - half * 1.3} ${top + 240} ${x - half * 0.2} ${top + 190} ${x} ${top} C${x + half * 0.3} ${top + 190} ${x + half * 1.3} ${top + 230} ${x + half} ${FLOOR} Z`,
      color,
      alpha,
    );
  };
  const stone = 0x8a747c;
  // Seams between the arch stones, 18 degrees apart from right to left. They run from radius 212
  // to 250, just inside the outer edge at 252; the sixth goes straight up from y 118 to 80.
  const joints = Array.from({ length: 11 }, (_, i) => {
    const angle = (Math.PI * i) / 10;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    return `M${X + 212 * cos} ${330 - 212 * sin} L${X + 250 * cos} ${330 - 250 * sin}`;
  });
  const posts = [400, 480, 560].map((y) => `M${X - 252} ${y} h40 M${X + 212} ${y} h40`);
  return (
    solid(chimney, darker(stone, 0.25)) +
    line(
      `M${X - 130} -360 h80 M${X + 20} -250 h110 M${X - 100} -120 h90 M${X + 40} -20 h90 M${X - 130} 60 h70`,
      ink,
      5,
      0.35,
    ) +
    solid(arch(504, 330, FLOOR), darker(stone, 0.12)) +
    line([...joints, ...posts].join(' '), ink, 5, 0.4) +
    line(mouth, ink, 30) +
    line(mouth, lighter(stone, 0.35), 18) +
    `${fire.defs}<path d="${mouth}" fill="${fire.paint}"/>` +
    clipped(
      mouth,
      flame(X - 130, 330, 210, 0xf07a2c, 0.55) +
        flame(X + 140, 320, 210, 0xf07a2c, 0.55) +
        flame(X, 230, 330, 0xf59a38, 0.6) +
        flame(X - 70, 440, 170, 0xffd25e, 0.55) +
        flame(X + 90, 420, 180, 0xffd25e, 0.55) +
        at(rays(0xffd98a, 900, 18), X, 430, { alpha: 0.5 }),
    ) +
    at(halo(0xffb050, 620, 0.4), X, 430)
  );
};

/** A window with a night sky. */
const window = (x: number, y: number): string => {
  // One shape in three sizes: grow moves the sides and the foot outwards and enlarges the arc by
  // the same amount. Painting 12, then 8, then 0 leaves 4 units of ink and 8 of stone around the
  // sky.
  const pane = (grow: number) =>
    `M${x - 46 - grow} ${y + 70 + grow} V${y - 10} A${46 + grow} ${46 + grow} 0 0 1 ${x + 46 + grow} ${y - 10} V${y + 70 + grow} Z`;
  const sky = gradient([
    [0, 0x3b2f78],
    [1, 0x8a62b8],
  ]);
  return (
    path(pane(12), ink) +
    path(pane(8), 0x8a747c) +
    `${sky.defs}<path d="${pane(0)}" fill="${sky.paint}"/>` +
    circle(x + 16, y - 14, 15, 0xfff3d2) +
    circle(x - 22, y - 28, 2.5, 0xffffff) +
    circle(x - 30, y + 6, 2, 0xffffff) +
    line(`M${x} ${y - 56} V${y + 70} M${x - 46} ${y + 18} H${x + 46}`, ink, 7)
  );
};

const beam = (x: number, y: number, width: number): string =>
  solid(`M${x} ${y} h${width} v20 h${-width} Z`, lighter(wood, 0.3));

/**
 * Built from the floor up, with overlaps of 2 units: the waist reaches from 680 to 626, while the
 * foot starts at 678 and the body ends at 628, so no floor shows between them.
 */
const anvil = (): string => {
  const steel = 0x8c86a6;
  return (
    ellipse(400, 718, 172, 24, palette.shade, 0.4) +
    solid('M292 718 L318 678 H482 L508 718 Z', darker(steel, 0.15)) +
    solid('M340 680 Q366 654 338 626 H470 Q440 654 464 680 Z', darker(steel, 0.28)) +
    solid('M188 562 H555 V628 H300 Q222 622 188 562 Z', steel) +
    line('M206 572 H546', 0xe6e2f2, 6, 0.8)
  );
};

/** The smithy. The screen shows a piece of equipment on its anvil. */
export const smithy = pictures('ui', {
  'backdrops/smithy': screenBackground(
    TOP,
    BOTTOM,
    wall() +
      furnace() +
      beam(-140, 178, 268) +
      beam(674, 178, 216) +
      hangingProp('axe', 62, 256, 92, -14) +
      hangingProp('dagger', -60, 256, 92) +
      hangingProp('hammer-and-wrench', 704, 250, 84) +
      hangingProp('shield', 820, 252, 88) +
      window(70, 386) +
      beam(-140, -132, 268) +
      beam(674, -132, 216) +
      hangingProp('crossed-swords', 56, -52, 104) +
      hangingProp('bow-and-arrow', 700, -50, 96) +
      ground(FLOOR, BOTTOM + 4, 0x6e5a60, [672, 724]) +
      ellipse(400, 700, 330, 56, gold, 0.12) +
      standingProp('oil-drum', 694, 682, 112) +
      standingProp('bucket', 622, 718, 76) +
      anvil(),
    true,
  ),
});
