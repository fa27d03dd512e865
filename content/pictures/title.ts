import type { Color } from '../../src/engine/look/color.ts';
import { darker, palette } from '../style.ts';
import { css, type Drawing, draw } from './draw/drawing.ts';
import { line } from './draw/shapes.ts';

interface Letter {
  /** Strokes in a box of 100 by 100, as the machine that builds the pictures may have no fonts. */
  strokes: readonly string[];
  /** Width of the strokes. Characters with many strokes need thinner ones. */
  thick: number;
  x: number;
  y: number;
  turn: number;
}

/** The part 土 at the left of a character. */
const EARTH = ['M3 38 H30', 'M17 10 V78', 'M1 86 L33 76'];

/** 守住城墙, in an arc. */
const LETTERS: readonly Letter[] = [
  {
    strokes: ['M50 5 V16', 'M12 38 V24 H88 V38', 'M16 55 H86', 'M62 42 V86 Q62 96 46 92', 'M31 68 L39 79'],
    ...{ thick: 13, x: 50, y: 62, turn: -5 },
  },
  {
    strokes: [
      ...['M31 6 Q25 28 7 46', 'M22 36 V94'],
      ...['M61 6 L69 15', 'M43 30 H94', 'M46 60 H90', 'M40 93 H97', 'M68 30 V93'],
    ],
    ...{ thick: 12.5, x: 213, y: 42, turn: -1.5 },
  },
  {
    strokes: [
      ...EARTH,
      ...['M43 31 H101', 'M44 31 V58 Q44 80 33 96', 'M45 53 H61 Q61 74 54 80'],
      ...['M71 4 Q72 66 95 95 L101 79', 'M95 46 Q88 72 64 96', 'M87 6 L95 15'],
    ],
    ...{ thick: 10.5, x: 376, y: 42, turn: 1.5 },
  },
  {
    strokes: [
      ...EARTH,
      ...['M44 15 H98', 'M71 2 V40', 'M52 25 L56 33', 'M91 25 L86 33', 'M39 42 H103'],
      ...['M46 57 H98 V98 H46 Z', 'M62 70 H82 V85 H62 Z'],
    ],
    ...{ thick: 9.2, x: 542, y: 62, turn: 5 },
  },
];

const SCALE = 1.46;

/**
 * One layer of all letters. Each layer is drawn completely before the next, so that no letter's outline covers
 * another letter.
 */
function coat(paint: (strokes: string, thick: number, letter: number) => string): string {
  return LETTERS.map(({ strokes, thick, x, y, turn }, i) => {
    const place = `translate(${x} ${y}) scale(${SCALE}) rotate(${turn} 50 50)`;
    return `<g transform="${place}">${paint(strokes.join(' '), thick, i)}</g>`;
  }).join('');
}

const lowered = (svg: string, by: number): string => `<g transform="translate(0 ${by})">${svg}</g>`;

/**
 * Gradients over the height of each letter's box, not of its strokes. They stay upright while letters are turned:
 * with one colour in each row of pixels, the file is smaller.
 */
const run = (id: string, stops: string): string =>
  LETTERS.map(
    ({ turn }, i) =>
      `<linearGradient id="${id}${i}" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="100" gradientTransform="rotate(${-turn} 50 50)">${stops}</linearGradient>`,
  ).join('');

const stop = (offset: number, color: Color, alpha = 1): string =>
  `<stop offset="${offset}" stop-color="${css(color)}" stop-opacity="${alpha}"/>`;

const painted = (strokes: string, thick: number, paint: string): string =>
  `<path d="${strokes}" fill="none" stroke="url(#${paint})" stroke-width="${thick}" stroke-linejoin="round" stroke-linecap="round"/>`;

/** The game's title: glowing letters with a light edge, a thick lower side and a dark outline. */
export function gameTitle(): Drawing {
  const fire = stop(0, 0xffe76a) + stop(0.5, palette.yellow) + stop(0.56, 0xff9d1c) + stop(1, 0xf2622a);
  const shine = stop(0, 0xffffff, 0.8) + stop(0.45, 0xffffff, 0.1) + stop(0.47, 0xffffff, 0);
  const svg =
    `<defs>${run('title-fire', fire)}${run('title-shine', shine)}</defs>` +
    coat((d, thick) => lowered(line(d, palette.ink, thick + 17), 5) + line(d, palette.ink, thick + 17)) +
    coat((d, thick) => lowered(line(d, darker(0xc0441f, 0.3), thick + 6), 4)) +
    coat((d, thick) => line(d, palette.textOnDark, thick + 5)) +
    coat(
      (d, thick, i) =>
        painted(d, thick, `title-fire${i}`) + lowered(painted(d, thick - 5, `title-shine${i}`), -1),
    );
  return draw(750, 260, svg, { density: 1.4 });
}
