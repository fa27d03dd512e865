import type { Color } from '../../../src/engine/look/color.ts';
import { darker, lighter } from '../../style.ts';
import { css, type Drawing, draw, gradient, type Stop } from './drawing.ts';
import { ellipse, line, path } from './shapes.ts';

const light = (stops: readonly Stop[], x: number, y: number, rx: number, ry = rx): string => {
  const fill = gradient(stops, 'round');
  return `${fill.defs}<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill.paint}"/>`;
};

/** Pixels per unit. Large glows are soft enough for few pixels, and so load faster. */
const soft = (size: number): number => {
  if (size > 300) return 0.2;
  return size > 100 ? 0.4 : 1;
};

/** Light that fades out around a point. */
export function halo(color: Color, size: number, alpha = 0.7): Drawing {
  const stops: Stop[] = [
    [0, lighter(color, 0.5), alpha],
    [0.45, color, alpha * 0.55],
    [1, color, 0],
  ];
  return draw(size, size, light(stops, size / 2, size / 2, size / 2), { density: soft(size) });
}

/** A shining ball with a tail on the left, for a shot that flies to the right. */
export function shot(color: Color, length: number, thick: number): Drawing {
  const r = thick / 2;
  const x = length - r;
  const tail = (size: number, alpha: number, paint: Color) =>
    path(
      `M0 ${r} Q${length * 0.55} ${r - size} ${x} ${r - size} V${r + size} Q${length * 0.55} ${r + size} 0 ${r} Z`,
      paint,
      alpha,
    );
  const ball = light(
    [
      [0, 0xffffff],
      [0.4, lighter(color, 0.6)],
      [0.8, color],
      [1, darker(color, 0.25)],
    ],
    x,
    r,
    r * 0.8,
  );
  const svg = tail(r * 0.95, 0.3, color) + tail(r * 0.6, 0.6, lighter(color, 0.4)) + ball;
  return draw(length, thick, svg);
}

/** A short piece of a beam, which the game stretches horizontally. */
export function beam(color: Color, thick: number): Drawing {
  const fill = gradient([
    [0, color, 0],
    [0.25, color, 0.6],
    [0.42, lighter(color, 0.75)],
    [0.5, 0xffffff],
    [0.58, lighter(color, 0.75)],
    [0.75, color, 0.6],
    [1, color, 0],
  ]);
  // Wider than the picture, so that its ends don't fade when it is stretched
  return draw(16, thick, `${fill.defs}<rect x="-2" width="20" height="${thick}" fill="${fill.paint}"/>`, {
    density: 1,
  });
}

/** Lightning from left to right. `turns` are the heights of its corners, from 0 to 1. */
export function bolt(color: Color, length: number, thick: number, turns: readonly number[]): Drawing {
  const step = length / (turns.length + 1);
  const points = [0.5, ...turns, 0.5].map(
    (share, i) => `${(i * step).toFixed(1)} ${(share * thick).toFixed(1)}`,
  );
  const way = `M${points.join(' L')}`;
  const svg =
    line(way, color, thick * 0.3, 0.35) +
    line(way, lighter(color, 0.4), thick * 0.15) +
    line(way, 0xffffff, thick * 0.06);
  return draw(length, thick, svg);
}

/** A shock wave. */
export function ring(color: Color, size: number, wide = 0.12): Drawing {
  const middle = size / 2;
  const r = middle * (1 - wide);
  const circle = (width: number, paint: Color, alpha: number) =>
    `<circle cx="${middle}" cy="${middle}" r="${r}" fill="none" stroke="${css(paint)}" stroke-width="${width}" opacity="${alpha}"/>`;
  const svg = circle(size * wide, color, 0.45) + circle(size * wide * 0.5, lighter(color, 0.5), 0.9);
  return draw(size, size, svg, { density: 1 });
}

/** A star-shaped flash. */
export function flash(color: Color, size: number, rays = 8): Drawing {
  const middle = size / 2;
  const star = (outer: number, inner: number) => {
    const points = Array.from({ length: rays * 2 }, (_, i) => {
      const r = i % 2 ? inner : outer * (i % 4 ? 0.78 : 1);
      const angle = (Math.PI * i) / rays - Math.PI / 2;
      return `${(middle + r * Math.cos(angle)).toFixed(1)} ${(middle + r * Math.sin(angle)).toFixed(1)}`;
    });
    return `M${points.join(' L')} Z`;
  };
  const svg =
    path(star(middle, middle * 0.5), color, 0.9) +
    path(star(middle * 0.74, middle * 0.4), lighter(color, 0.45)) +
    path(star(middle * 0.45, middle * 0.26), 0xffffff);
  return draw(size, size, svg, { density: 1 });
}

/** A glowing spot on the ground, seen from above at an angle. */
export function pool(color: Color, width: number, height: number): Drawing {
  const svg =
    light(
      [
        [0, color, 0.75],
        [0.75, color, 0.5],
        [1, color, 0],
      ],
      width / 2,
      height / 2,
      width / 2,
      height / 2,
    ) + ellipse(width * 0.4, height * 0.42, width * 0.16, height * 0.1, lighter(color, 0.6), 0.5);
  return draw(width, height, svg, { density: 1 });
}

/**
 * Outlines of `count` wedges around the middle. `shareOf` gives half the width of each, as a share of its available
 * angle.
 */
export function wedges(size: number, count: number, shareOf: (i: number) => number): string {
  const middle = size / 2;
  const step = (2 * Math.PI) / count;
  const at = (angle: number) =>
    `${(middle * (1 + Math.sin(angle))).toFixed(1)} ${(middle * (1 - Math.cos(angle))).toFixed(1)}`;
  return Array.from({ length: count }, (_, i) => {
    const share = shareOf(i);
    return `M${middle} ${middle} L${at((i - share) * step)} L${at((i + share) * step)} Z`;
  }).join(' ');
}

/** Rays of light that fade outwards. */
export function rays(color: Color, size: number, count: number): Drawing {
  const fill = gradient(
    [
      [0, lighter(color, 0.5)],
      [0.4, color, 0.8],
      [1, color, 0],
    ],
    'round',
  );
  return draw(size, size, `${fill.defs}<path d="${wedges(size, count, () => 0.25)}" fill="${fill.paint}"/>`, {
    density: 0.5,
  });
}

/** A four-pointed sparkle. */
export function sparkle(color: Color, size: number): Drawing {
  const r = size / 2;
  const k = r * 0.16;
  const shape =
    `M${r} 0 Q${r + k} ${r - k} ${size} ${r} Q${r + k} ${r + k} ${r} ${size} ` +
    `Q${r - k} ${r + k} 0 ${r} Q${r - k} ${r - k} ${r} 0 Z`;
  return draw(size, size, path(shape, color));
}

const roundBox = (inset: number, size: number, radius: number): string => {
  const [from, to, r] = [inset, size - inset, Math.max(0.1, radius)];
  const arc = (x: number, y: number) => `A${r} ${r} 0 0 1 ${x} ${y}`;
  return `M${from + r} ${from} H${to - r} ${arc(to, from + r)} V${to - r} ${arc(to - r, to)} H${from + r} ${arc(from, to - r)} V${from + r} ${arc(from + r, from)} Z`;
};

/** Light around a square tile with round corners, which itself stays clear. */
export function aura(color: Color, tile: number, reach: number, radius = 18): Drawing {
  const size = tile + 2 * reach;
  const steps = 10;
  let svg = '';
  for (let i = 1; i <= steps; i++) {
    const grown = (reach * i) / steps;
    const outline = roundBox(reach - grown, size, radius + grown) + roundBox(reach, size, radius);
    svg += `<path fill-rule="evenodd" d="${outline}" fill="${css(color)}" opacity="0.13"/>`;
  }
  return draw(size, size, svg, { density: 0.4 });
}
