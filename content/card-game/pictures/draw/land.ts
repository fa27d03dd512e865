import type { Color } from '../../../../src/engine/look/color.ts';
import { at, css, type Drawing, draw, gradient } from '../../../pictures/draw/drawing.ts';
import { seededRandom } from '../../../pictures/draw/seeded-random.ts';
import { circle, ellipse, line, path } from '../../../pictures/draw/shapes.ts';
import { emoji } from '../../../pictures/draw/symbols.ts';
import { darker, lighter, mix } from '../../../style.ts';
import { morning } from '../../style.ts';

const { ink, cloud: white, cloudShade, grass, grassDeep, earth, earthDeep } = morning;

/** Circles of a cloud that is 200 wide: x, y and radius. Its lower edge is at 84. */
const PUFFS = [
  [
    [34, 62, 24],
    [66, 42, 32],
    [108, 34, 34],
    [146, 52, 28],
    [174, 66, 18],
  ],
  [
    [28, 66, 18],
    [58, 56, 26],
    [94, 38, 36],
    [136, 48, 32],
    [170, 64, 21],
  ],
] as const;

const puffs = (kind: number, color: Color): string =>
  `<path d="M20 84 Q100 90 184 84 V66 H20 Z" fill="#${color.toString(16)}"/>` +
  PUFFS[kind % 2]!.map(([x, y, r]) => ellipse(x, Math.min(y, 84 - r * 0.72), r * 1.12, r, color)).join('');

/** A cloud, white with a peach-coloured shade: `cloud(300, 1)`. There are several shapes. */
export function cloud(width: number, kind = 0, alpha = 1): Drawing {
  const scale = width / 200;
  const clip = `cloud-${width}-${kind}`;
  const svg =
    `<clipPath id="${clip}"><rect y="-20" width="200" height="106"/></clipPath>` +
    `<g transform="scale(${scale}) translate(0 14)" opacity="${alpha}"><g clip-path="url(#${clip})">` +
    `${puffs(kind, cloudShade)}<g transform="translate(-2 -8)">${puffs(kind, white)}</g></g></g>`;
  return draw(width, 102 * scale, svg, { density: 1.2 });
}

/** SVG of a wavy edge of clouds across the whole width. */
export function cloudEdge(
  y: number,
  seed: number,
  paint: Color | string,
  width: number,
  bottom: number,
): string {
  const roll = seededRandom(seed * 7919 + 3);
  let d = `M-10 ${bottom} V${y}`;
  let x = -10;
  while (x < width + 10) {
    const step = 60 + 90 * roll();
    const rise = 22 + 26 * roll();
    d += ` q${(step / 2).toFixed(1)} ${(-rise * 1.5).toFixed(1)} ${step.toFixed(1)} ${((roll() - 0.5) * 12).toFixed(1)}`;
    x += step;
  }
  const fill = typeof paint === 'string' ? paint : css(paint);
  return `<path d="${d} V${bottom} Z" fill="${fill}"/>`;
}

export type Thing = readonly [name: string, x: number, foot: number, size: number];

export interface IslandLook {
  width: number;
  /** Near islands have an outline, far ones are pale. */
  isNear?: boolean;
  /** Objects on the island, positioned in a width of 600 from its upper left corner. */
  things?: readonly Thing[];
  /** Adds a trodden place in the middle. */
  hasPlace?: boolean;
  density?: number;
}

const TOP =
  'M14 92 C52 34 180 16 300 16 C430 16 560 36 588 80 C594 98 562 108 544 124 C480 150 390 160 300 160 C200 160 96 150 44 126 C26 114 4 108 14 92 Z';
const UNDER =
  'M34 116 C60 170 96 206 142 222 L186 212 L224 240 L282 226 L326 250 L372 224 L430 232 L470 204 C520 186 552 156 568 106 Z';

/** An island in the sky, seen from above at an angle: `island({ width: 600, isNear: true })`. */
export function island(look: IslandLook): Drawing {
  const { width, isNear = false, things = [], hasPlace = false, density = 1.4 } = look;
  const scale = width / 600;
  const haze = (color: Color) => (isNear ? color : mix(color, 0xfff3e4, 0.42));
  const rim = isNear ? 8 : 0;
  const soil = gradient([
    [0, haze(earth)],
    [1, haze(earthDeep)],
  ]);
  const green = gradient([
    [0, haze(lighter(grass, 0.1))],
    [1, haze(mix(grass, grassDeep, 0.2))],
  ]);
  const id = `under-${width}-${isNear}`;
  const stripes = [92, 168, 246, 330, 404, 486].map((x, i) =>
    path(`M${x} 90 h${i % 2 ? 34 : 46} L${x + 26 + (300 - x) * 0.22} 250 h-12 Z`, haze(earthDeep), 0.45),
  );
  const things$ = [...things].sort((a, b) => a[2] - b[2]).map((each) => standing(each, isNear));
  const svg =
    (rim ? line(UNDER, ink, rim) : '') +
    `${soil.defs}<path d="${UNDER}" fill="${soil.paint}"/>` +
    `<clipPath id="${id}"><path d="${UNDER}"/></clipPath><g clip-path="url(#${id})">${stripes.join('')}</g>` +
    `<g transform="translate(0 15)">${rim ? line(TOP, ink, rim) : ''}${path(TOP, haze(grassDeep))}</g>` +
    (rim ? line(TOP, ink, rim) : '') +
    `${green.defs}<path d="${TOP}" fill="${green.paint}"/>` +
    line(
      'M30 92 C70 46 190 28 300 28 C430 28 548 46 574 82',
      haze(lighter(grass, 0.5)),
      isNear ? 5 : 7,
      0.7,
    ) +
    (hasPlace
      ? ellipse(300, 98, 176, 42, haze(0xf7ecc0), 0.55) + ellipse(300, 98, 140, 31, haze(0xf3e2ae), 0.7)
      : '') +
    things$.join('');
  // Room for trees and towers that rise above the island
  const head = Math.max(0, ...things.map(([, , foot, size]) => size * 0.96 - foot));
  return draw(width, (262 + head) * scale, `<g transform="scale(${scale}) translate(0 ${head})">${svg}</g>`, {
    density,
  });
}

function standing([name, x, foot, size]: Thing, isNear: boolean, isFlying = false): string {
  const look = isNear ? { rim: size > 60 ? 0.9 : 0.5 } : { rim: 0 };
  return (
    (isFlying ? '' : ellipse(x, foot, size * 0.44, size * 0.12, 0x4b6b35, 0.3)) +
    at(emoji(name, size, look), x, foot - size * 0.45, isNear ? {} : { alpha: 0.72 })
  );
}

export const SCENE = { width: 680, height: 250 };

export interface SceneLook {
  /** Time of day, from 0 for the early morning to 1. The later, the bluer the sky. */
  hour?: number;
  ground?: Color;
  things: readonly Thing[];
  /** SVG between the hills and the objects. */
  behind?: string;
}

/** A scene for the head of a panel: objects on the ground, under the morning sky. */
export function scene(name: string, { hour = 0.8, ground = grass, things, behind = '' }: SceneLook): Drawing {
  const { width, height } = SCENE;
  const sky = gradient([
    [0, mix(0x8fd3ee, 0x62c1f0, hour)],
    [0.62, mix(0xffe3c6, 0xeaf8f2, hour)],
    [1, mix(0xffc79c, 0xfff1d8, hour)],
  ]);
  const hill = gradient([
    [0, lighter(ground, 0.12)],
    [1, mix(ground, darker(ground, 0.2), 0.8)],
  ]);
  const clip = `scene-${name}`;
  const sun = gradient(
    [
      [0, 0xfff7d6, 1],
      [0.3, 0xfff0b8, 0.8],
      [0.34, 0xfff0b8, 0.3],
      [1, 0xfff0b8, 0],
    ],
    'round',
  );
  const svg =
    `<clipPath id="${clip}"><rect width="${width}" height="${height}"/></clipPath><g clip-path="url(#${clip})">` +
    `${sky.defs}<rect x="-4" y="-4" width="${width + 8}" height="${height + 8}" fill="${sky.paint}"/>` +
    `${sun.defs}<circle cx="548" cy="70" r="120" fill="${sun.paint}"/>` +
    at(cloud(160), 100, 66) +
    at(cloud(120, 1), 430, 42) +
    at(cloud(190, 1), 634, 128) +
    path('M0 190 Q110 116 250 172 T520 158 T680 172 V250 H0 Z', mix(ground, 0xfff3dc, 0.5)) +
    `${hill.defs}<path d="M-4 212 Q180 168 350 192 T684 196 V254 H-4 Z" fill="${hill.paint}"/>` +
    behind +
    [...things]
      .sort((a, b) => a[2] - b[2])
      .map(([thing, x, foot, size]) => standing([thing, x, foot, size * 1.14], true, foot < 200))
      .join('') +
    '</g>';
  return draw(width, height, svg, { density: 1.25 });
}

/** A small light in the air. */
export const spark = (): Drawing => {
  const glow = gradient(
    [
      [0, 0xffffff, 1],
      [0.2, 0xfff2a8, 0.9],
      [1, 0xffe680, 0],
    ],
    'round',
  );
  return draw(
    40,
    40,
    `${glow.defs}<circle cx="20" cy="20" r="20" fill="${glow.paint}"/>${circle(20, 20, 4, 0xffffff)}`,
  );
};
