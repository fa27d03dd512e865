import type { Color } from '../../../src/engine/look/color.ts';
import type { AssetTable } from '../../asset-table.ts';
import { darker, lighter, mix, palette } from '../../style.ts';
import { type Drawing, draw, type Fill, gradient, pictures, plain } from './drawing.ts';
import { box, ellipse, line } from './shapes.ts';

// Tablets show the full width, phones x from 160 to 1040.
const width = 1200;
const height = 940;
const middle = 600;
/** Height at which the wall meets the floor. */
const floor = 560;
const SCALE = 0.85;

const whole = (fill: Fill, y: number, bottom: number): string =>
  `${fill.defs}<rect x="-4" y="${y}" width="${width + 8}" height="${bottom - y}" fill="${fill.paint}"/>`;

export interface RoomLook {
  wall: readonly [top: Color, bottom: Color];
  floor: Color;
  /** Colour of the light in the middle, where the screen shows its subject. */
  light: Color;
  /** `boards` run away from the player, `slabs` also have seams across, `earth` has neither. */
  ground?: 'boards' | 'slabs' | 'earth';
  /** SVG of things on the wall, and on the floor in front of it. */
  back: string;
  things: string;
}

function seams(color: Color, isTiled: boolean): string {
  const dark = darker(color, 0.5);
  const ways = Array.from({ length: 15 }, (_, i) => {
    const from = middle + (i - 7) * 92;
    return `M${from} ${floor} L${middle + (i - 7) * 190} ${height}`;
  });
  const rows = isTiled ? [598, 650, 722, 820].map((y) => `M-4 ${y} H${width + 4}`) : [];
  return line([...ways, ...rows].join(' '), dark, 4, 0.4);
}

/**
 * Background of a workshop screen. It is bright in the middle and dark at its edges, where texts have to be readable.
 */
function room({ wall, floor: ground, light, ground: kind = 'boards', back, things }: RoomLook): Drawing {
  const glow = gradient(
    [
      [0, lighter(light, 0.35), 0.75],
      [0.45, light, 0.3],
      [1, light, 0],
    ],
    'round',
  );
  const end = darker(ground, 0.62);
  const svg =
    whole(
      gradient([
        [0, wall[0]],
        [1, wall[1]],
      ]),
      -4,
      floor,
    ) +
    back +
    `${glow.defs}<ellipse cx="${middle}" cy="360" rx="470" ry="400" fill="${glow.paint}"/>` +
    whole(
      gradient([
        [0, darker(ground, 0.25)],
        [0.25, ground],
        [1, mix(ground, end, 0.6)],
      ]),
      floor,
      height + 4,
    ) +
    (kind === 'earth' ? '' : seams(ground, kind === 'slabs')) +
    whole(plain(palette.shade), floor - 5, floor + 3) +
    ellipse(middle, 650, 330, 60, lighter(light, 0.3), 0.28) +
    things +
    side(0) +
    side(1) +
    whole(
      gradient([
        [0, end, 0],
        [0.85, end],
        [1, end],
      ]),
      730,
      height + 4,
    ) +
    whole(
      gradient([
        // A gradient that begins slowly, so that no edge is visible below the ceiling.
        [0, darker(wall[0], 0.6), 0.85],
        [0.1, darker(wall[0], 0.6), 0.84],
        [0.3, darker(wall[0], 0.6), 0.72],
        [1, darker(wall[0], 0.6), 0],
      ]),
      -4,
      250,
    );
  // The picture's last row is stretched downwards to extend the floor on tall screens. `ceiling` extends the wall upwards.
  return draw(width * SCALE, height * SCALE, `<g transform="scale(${SCALE})">${svg}</g>`, {
    density: 0.8,
    slice: [0, (height - 28) * SCALE, 0, 16],
  });
}

/** A room's picture, and more of its wall for tall screens. Each room has a page of its own, as a screen shows only one. */
export const roomPictures = (name: string, look: RoomLook): AssetTable =>
  pictures('ui', { [`room/${name}`]: room(look), [`ceiling/${name}`]: ceiling(look) });

/** The dark upper end of a room's wall, stretched above the room. */
function ceiling({ wall }: RoomLook): Drawing {
  const end = mix(wall[0], darker(wall[0], 0.6), 0.85);
  const svg = whole(plain(end), -4, height) + side(0) + side(1);
  return draw(width * SCALE, 16, `<g transform="scale(${SCALE})">${svg}</g>`, { density: 0.8 });
}

function side(flip: number): string {
  const fill = gradient(
    [
      [flip, palette.shade, 0.75],
      [1 - flip, palette.shade, 0],
    ].sort((a, b) => a[0]! - b[0]!) as [number, Color, number][],
    'right',
  );
  const x = flip ? width - 330 : -4;
  return `${fill.defs}<rect x="${x}" y="-4" width="334" height="${height + 8}" fill="${fill.paint}"/>`;
}

/** A wall of stones, some of which stand out. */
export function stones(color: Color, size = 76, across = width, down = floor): string {
  let svg = '';
  for (let row = 0; row * size * 0.62 < down; row++) {
    for (let i = -1; i < across / size + 1; i++) {
      const tone = (i * 7 + row * 5) % 4;
      if (tone === 1) continue;
      const x = i * size + (row % 2) * (size / 2);
      const shape = {
        x: x + 2,
        y: row * size * 0.62 + 2,
        width: size - 4,
        height: size * 0.62 - 4,
        radius: 7,
      };
      svg += box(shape, plain(tone ? lighter(color, 0.14) : darker(color, 0.2)), 0, 0.45);
    }
  }
  return svg;
}

/** A wall of vertical boards. */
export function boards(color: Color): string {
  const joints = Array.from({ length: 17 }, (_, i) => `M${i * 75} -4 V${floor}`).join(' ');
  const nails = Array.from({ length: 17 }, (_, i) => `M${i * 75 + 18} 30 v1 M${i * 75 + 56} 30 v1`).join(' ');
  return line(joints, darker(color, 0.45), 5, 0.6) + line(nails, darker(color, 0.6), 7, 0.5);
}
