/*
 * Draws one small floating island for each entry of `FIELDS` and gives each a page of its own in
 * `lands`. `island` stacks the layers from below: rocks, the edge of the soil, grass, path and
 * portal, then the standing things sorted by depth. One seeded generator is passed through `coast`
 * and `roots` and used again for the plants, so the result depends on the order of the calls. An
 * extra or missing roll changes everything that is placed after it. The seed is the position in
 * `FIELDS`, so reordering the fields also reshapes their islands.
 */
import type { AssetTable } from '../asset-table.ts';
import { darker, lighter, mix, palette } from '../style.ts';
import { at, type Drawing, draw, gradient, pictures, plain } from './draw/drawing.ts';
import { seededRandom } from './draw/seeded-random.ts';
import { box, ellipse, line, path } from './draw/shapes.ts';
import { emoji } from './draw/symbols.ts';
import { FIELDS, type Field } from './scenes.ts';

const WIDTH = 620;
const HEIGHT = 470;
/** The upper side of the island, seen from above at an angle. */
const TOP = { x: WIDTH / 2, y: 212, across: 288, deep: 142 };

type Point = readonly [x: number, y: number];

/** A smooth line through points. */
function curve(points: readonly Point[], isClosed: boolean): string {
  const count = points.length;
  // A closed line wraps around at the ends, so -1 means the last point. An open one repeats its
  // first or last point, which lets the curve end there without neighbours.
  const at = (i: number): Point =>
    isClosed ? points[(i + count) % count]! : points[Math.min(count - 1, Math.max(0, i))]!;
  let d = `M${points[0]![0].toFixed(1)} ${points[0]![1].toFixed(1)}`;
  // A closed line needs one more piece, from the last point back to the first.
  for (let i = 0; i < (isClosed ? count : count - 1); i++) {
    const [before, from, to, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    // Catmull-Rom spline as Bézier pieces: the handles follow the line between the neighbours, a
    // sixth of its length, so adjoining pieces share a direction and no corner shows. With before
    // (0, 0), from (6, 0) and to (12, 6), the first handle is (8, 1).
    const ends = [
      [from[0] + (to[0] - before[0]) / 6, from[1] + (to[1] - before[1]) / 6],
      [to[0] - (after[0] - from[0]) / 6, to[1] - (after[1] - from[1]) / 6],
      to,
    ];
    d += ` C${ends.map(([x, y]) => `${x!.toFixed(1)} ${y!.toFixed(1)}`).join(' ')}`;
  }
  return isClosed ? `${d} Z` : d;
}

/** Points of the coast, clockwise from the east. */
function coast(roll: () => number): Point[] {
  const steps = 18;
  return Array.from({ length: steps }, (_, i) => {
    const angle = (2 * Math.PI * i) / steps;
    // For rolls from 0 to 1 the reach is 0.94 to 1.04. At most that is 299.5 to either side of x
    // 310, so the coast keeps about 10 away from the picture's edge.
    const reach = 0.94 + 0.1 * roll();
    return [TOP.x + TOP.across * reach * Math.cos(angle), TOP.y + TOP.deep * reach * Math.sin(angle)];
  });
}

/** Rocks below the island, longest in the middle. */
function roots(shore: readonly Point[], roll: () => number): Point[] {
  // As y points down, the first half of the shore is the front side. With 18 points the slice
  // holds 0 to 9, from due east to due west, and only these two ends are used.
  const front = shore.slice(0, shore.length / 2 + 1);
  const [east, west] = [front[0]!, front.at(-1)!];
  const crags = Array.from({ length: 10 }, (_, i): Point => {
    const share = (i + 0.6) / 10.2;
    // The sine makes the middle longest, and odd crags hang lower than even ones, which gives the
    // jagged look. The deepest one, i = 5, gets a depth of about 236 and so lies near y 448, still
    // above the bottom at 470.
    const depth = 70 + Math.sin(Math.PI * share) * (i % 2 ? 168 : 118);
    return [east[0] + (west[0] - east[0]) * share, TOP.y + depth + 22 * (roll() - 0.5)];
  });
  return [east, ...crags, west];
}

/** The monsters' path, which winds and gets wider towards the wall. */
function road(widen: number): string {
  const steps = Array.from({ length: 7 }, (_, i) => i / 6);
  // One edge of the path. Half the width grows from 20 at the portal to 50 at the wall, plus
  // `widen`. At -20 or less both edges would meet or cross at the top.
  const side = (sign: number) =>
    steps.map((t): Point => {
      const x = TOP.x + 34 * Math.sin(2 * Math.PI * t);
      return [x + sign * (20 + 30 * t + widen), TOP.y - TOP.deep * 0.74 + t * 214];
    });
  // Down one edge and back up the other, so that the points form a single closed outline.
  return `${curve([...side(-1), ...side(1).reverse()], true)}`;
}

/** The portal at the start of the path. */
const portal = (x: number, y: number): string =>
  ellipse(x, y, 54, 25, 0xb478ff, 0.35) +
  ellipse(x, y, 43, 19, darker(0x6b3fb0, 0.55)) +
  ellipse(x, y, 39, 16, 0xc58bff) +
  ellipse(x, y + 1, 31, 12, 0x6b3fb0) +
  ellipse(x, y + 2, 21, 7, 0x2a1450);

const BRICK = 0xd9673f;

/** The small wall at the end of the path. */
function wall(x: number, y: number): string {
  const half = 104;
  const rim = darker(BRICK, 0.66);
  const stone = gradient([
    [0, lighter(BRICK, 0.3)],
    [1, darker(BRICK, 0.12)],
  ]);
  const block = (left: number, top: number, width: number, height: number) =>
    box({ x: left, y: top, width, height, radius: 5 }, plain(rim)) +
    box({ x: left, y: top, width, height, radius: 5 }, stone, 3);
  let svg = ellipse(x, y + 4, half + 40, 14, palette.shade, 0.25);
  for (let i = 0; i < 7; i++) svg += block(x - half + 2 + i * 30, y - 50, 22, 20);
  svg += block(x - half - 4, y - 38, 2 * half + 8, 40);
  for (let row = 0; row < 2; row++) {
    for (let i = 0; i < 6; i++) {
      const left = x - half + 8 + i * 33 + row * 16;
      // Leaves out bricks around the gate. In the upper row the middles lie at -86, -53, -20, 13,
      // 46 and 79 from x, so the two at -20 and 13 are skipped.
      if (Math.abs(left + 10 - x) < 34) continue;
      svg += box({ x: left, y: y - 30 + row * 14, width: 20, height: 7, radius: 3 }, plain(rim), 0, 0.3);
    }
  }
  const gate = `M${x - 20} ${y + 3} V${y - 16} Q${x - 20} ${y - 33} ${x} ${y - 33} Q${x + 20} ${y - 33} ${x + 20} ${y - 16} V${y + 3} Z`;
  svg += line(gate, rim, 7) + path(gate, palette.woodDark) + line(`M${x} ${y - 30} V${y}`, palette.wood, 3);
  // The towers follow the wall to cover its ends, and each pole comes before its tower, whose top
  // hides the pole's foot.
  for (const side of [-1, 1]) {
    const foot = x + side * (half + 8);
    const flag = `M${foot} ${y - 98} l26 8 l-26 9 Z`;
    svg += line(`M${foot} ${y - 64} V${y - 98}`, rim, 4) + line(flag, rim, 5) + path(flag, palette.yellow);
    svg += block(foot - 21, y - 56, 42, 58) + block(foot - 26, y - 66, 52, 18);
    svg += box({ x: foot - 5, y: y - 38, width: 10, height: 17, radius: 5 }, plain(rim));
  }
  return svg;
}

/** A chapter as a floating island, with the path that its monsters take to the wall. */
function island({ ground, lane, tall, small, landmark }: Field, seed: number): Drawing {
  // Keep the order of everything that calls `roll` below, as all of it draws from this one
  // sequence.
  const roll = seededRandom(seed * 104729 + 7);
  const shore = coast(roll);
  const edge = curve(shore, true);
  const soil = mix(0x8a5a3c, ground[1], 0.25);
  const deep = gradient([
    [0, lighter(soil, 0.12)],
    [0.45, soil],
    [1, darker(soil, 0.62)],
  ]);
  // The rocks start and end on the coast itself. The straight closing line between them disappears
  // under the grass.
  const under = `${curve(roots(shore, roll), false)} Z`;
  const grass = gradient([
    [0, ground[0]],
    [1, lighter(ground[1], 0.1)],
  ]);
  const rim = darker(ground[1], 0.72);
  const fill = (d: string, paint: { defs: string; paint: string }) =>
    `${paint.defs}<path d="${d}" fill="${paint.paint}"/>`;
  const lower = (svg: string, by: number) => `<g transform="translate(0 ${by})">${svg}</g>`;

  let svg = line(under, rim, 9) + fill(under, deep);
  for (const y of [74, 112]) {
    // Lower layers are shorter, as the rock narrows: half is about 176 at 74 and 118 at 112.
    const half = TOP.across * (1 - y / 190);
    const layer = `M${TOP.x - half} ${TOP.y + y} Q${TOP.x} ${TOP.y + y + 84} ${TOP.x + half} ${TOP.y + y}`;
    svg += line(layer, darker(soil, 0.5), 8, 0.3);
  }
  // A darker copy of the coast, 18 further down, shows below the grass as the thickness of the
  // ground.
  svg += lower(line(edge, rim, 9) + path(edge, darker(ground[1], 0.3)), 18);
  svg += line(edge, rim, 9) + fill(edge, grass) + line(edge, lighter(ground[1], 0.45), 4, 0.7);

  svg +=
    path(road(7), darker(lane, 0.35), 0.55) + path(road(0), lane) + path(road(-13), lighter(lane, 0.4), 0.4);
  svg += portal(TOP.x + 6, TOP.y - TOP.deep * 0.74);

  const things: { y: number; svg: string }[] = [];
  // Here y is where the thing touches the ground, so the emoji is lifted by 0.44 of its size.
  // Things are collected and not drawn at once, because their order is known only after sorting.
  const put = (name: string, x: number, y: number, size: number, isTall: boolean) => {
    const shadow = ellipse(x, y, size * 0.42, size * 0.12, palette.shade, 0.28);
    const look = { rim: isTall ? 1 : 0.6, rimColor: rim };
    things.push({ y, svg: shadow + at(emoji(name, size, look), x, y - size * 0.44) });
  };
  put(landmark, TOP.x - 160, TOP.y + 6, 138, true);
  const spots = 10;
  for (let i = 0; i < spots; i++) {
    // Along the edge, from the front left around the back to the front right.
    const angle = Math.PI * (0.86 + (1.28 * i) / (spots - 1));
    const x = TOP.x + TOP.across * 0.84 * Math.cos(angle) + 14 * (roll() - 0.5);
    const y = TOP.y + TOP.deep * 0.8 * Math.sin(angle) + 12 * roll();
    // Keeps the path and the surroundings of the landmark free. Doubling the vertical distance
    // makes the free area around the landmark an ellipse, 70 to the sides and 35 up and down.
    if (Math.abs(x - TOP.x) < 70 || Math.hypot(x - TOP.x + 160, (y - TOP.y) * 2) < 70) continue;
    put(tall[i % tall.length]!, x, y, 80 + 20 * roll() + (y - TOP.y) * 0.16, true);
  }
  for (let i = 0; i < 9; i++) {
    const side = i % 2 ? 1 : -1;
    // Alternating sides, with at least 92 from the middle to keep off the winding path.
    const x = TOP.x + side * (92 + 130 * roll());
    put(small[i % small.length]!, x, TOP.y - 40 + 100 * roll(), 24 + 10 * roll(), false);
  }
  things.push({ y: TOP.y + 112, svg: wall(TOP.x, TOP.y + 112) });
  // Things further down are nearer and must be drawn later. The wall has the greatest y and ends
  // up in front.
  things.sort((a, b) => a.y - b.y);
  return draw(WIDTH, HEIGHT, svg + things.map((thing) => thing.svg).join(''), { density: 1.4 });
}

/** Each has a page of its own, as a screen shows few of them. */
export const lands: AssetTable[] = Object.entries(FIELDS).map(([name, field], i) =>
  pictures('resources', { [`Textures/Chapter/BattleSceneMini/${name}`]: island(field, i + 1) }),
);
