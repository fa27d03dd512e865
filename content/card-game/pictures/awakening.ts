/*
 * Draws the backdrops and loose pictures for the awakening scene and collects them under one
 * folder. Night and dawn share the helper `air`, which fills the full screen with a gradient and
 * lays stars or clouds over it. Sun, foam, bubble and star are separate pictures, so that a scene
 * can place them independently of the sky.
 */
import {
  at,
  type Drawing,
  draw,
  folder,
  gradient,
  pictures,
  type Stop,
} from '../../pictures/draw/drawing.ts';
import { flash, halo, ring } from '../../pictures/draw/glow.ts';
import { circle, ellipse, line } from '../../pictures/draw/shapes.ts';
import { emoji, silhouette } from '../../pictures/draw/symbols.ts';
import { morning } from '../style.ts';
import { cloudEdge } from './draw/land.ts';

// Pictures of a card's awakening: it sleeps and brushes its teeth, the sun rises, and becomes a star.

// Larger than any screen, which shows its middle.
const WIDTH = 1080;
const HEIGHT = 1760;

/**
 * The rectangle extends 4 units beyond each side, so the picture's edges are fully covered. `over`
 * must be SVG in the same coordinates of 1080 by 1760.
 */
const air = (stops: readonly Stop[], over: string): Drawing => {
  const fill = gradient(stops);
  const all = `${fill.defs}<rect x="-4" y="-4" width="${WIDTH + 8}" height="${HEIGHT + 8}" fill="${fill.paint}"/>${over}`;
  return draw(WIDTH, HEIGHT, all, { density: 0.5 });
};

const STARS = [
  [235, 250, 6],
  [325, 400, 5],
  [415, 190, 7],
  [685, 220, 5],
  [775, 370, 7],
  [855, 190, 6],
  [865, 540, 5],
  [225, 630, 6],
  [905, 820, 5],
  [120, 420, 5],
  [980, 330, 6],
] as const;

const night = air(
  [
    [0, 0x15113a],
    [0.5, 0x2f2a6b],
    [1, 0x15113a],
  ],
  at(halo(0x8fa8ff, 1100, 0.75), 540, 900) +
    STARS.map(([x, y, r]) => circle(x, y, r, 0xfff4d0, 0.9)).join('') +
    cloudEdge(1640, 4, 0x4a4684, WIDTH, HEIGHT + 8),
);

/**
 * The cloud banks are painted from the highest to the lowest, with paler colours further down, so
 * that nearer banks cover farther ones.
 */
const dawn = air(
  [
    [0, 0x4b3a8c],
    [0.2, 0x9a5aa8],
    [0.42, 0xff8f6b],
    [0.62, 0xffc75a],
    [0.8, 0xffe9a6],
    [1, 0xffd08a],
  ],
  cloudEdge(1200, 3, 0xff9f7a, WIDTH, HEIGHT + 8) +
    cloudEdge(1320, 8, 0xffc3a0, WIDTH, HEIGHT + 8) +
    cloudEdge(1470, 5, 0xffe2ca, WIDTH, HEIGHT + 8) +
    cloudEdge(1590, 11, 0xfff6ea, WIDTH, HEIGHT + 8),
);

const sun = draw(800, 800, circle(400, 400, 398, 0xfff3c0, 0.5) + circle(400, 400, 340, 0xfffbe6), {
  density: 0.6,
});

const FOAM = [
  [52, 70, 32],
  [90, 104, 36],
  [144, 114, 30],
  [30, 46, 22],
  [184, 82, 28],
  [222, 62, 20],
  [104, 66, 30],
  [156, 70, 30],
] as const;
/**
 * All dark circles, 4 units larger, come before the first white one. They merge into a single
 * outline around the foam; painted in pairs, they would leave dark rings inside it.
 */
const foam = draw(
  250,
  150,
  FOAM.map(([x, y, r]) => circle(x, y, r + 4, morning.ink)).join('') +
    FOAM.map(
      ([x, y, r]) =>
        circle(x, y, r, 0xffffff) + ellipse(x - r * 0.3, y - r * 0.35, r * 0.3, r * 0.2, 0xbfe6ff, 0.9),
    ).join(''),
  { density: 1 },
);

/**
 * The stroke of 4 is centred on the radius 33, so the ring reaches 35 and just fits into the half
 * width of 36.
 */
const bubble = draw(
  72,
  72,
  circle(36, 36, 33, 0xd9f3ff, 0.35) +
    '<circle cx="36" cy="36" r="33" fill="none" stroke="#fff" stroke-width="4"/>' +
    ellipse(24, 23, 9, 6, 0xffffff, 0.95),
  { density: 1 },
);

/** A large star with a light front. */
const star = draw(
  320,
  320,
  at(emoji('star', 320, { rim: 0.9 }), 160, 160) +
    at(silhouette(emoji('star', 232, { rim: 0 }), 0xffe566), 160, 157) +
    line('M92 140 Q104 133 124 130', 0xffffff, 13, 0.95) +
    circle(73, 146, 7, 0xffffff, 0.95),
  { density: 1 },
);

export const awakening = pictures(
  'card-game',
  folder('awakening/', {
    night,
    dawn,
    sun,
    foam,
    bubble,
    star,
    flash: flash(0xffb02e, 620, 12),
    ring: ring(0xffe27a, 130, 0.16),
    // What stars cost
    toothbrush: emoji('toothbrush', 330, { rim: 0.8 }),
    alarmClock: emoji('alarm-clock', 180),
    sunbeam: emoji('sun', 180),
  }),
);
