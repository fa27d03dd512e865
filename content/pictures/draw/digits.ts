import type { Color } from '../../../src/engine/look/color.ts';
import { line } from './shapes.ts';

/** Digits as strokes in a box of 10 by 16, as the machine that builds the pictures may have no fonts. */
const STROKES = [
  'M5 1 C0 1 0 15 5 15 C10 15 10 1 5 1',
  'M2 4 L6 1 V15',
  'M1 4 C2 0 9 0 9 5 C9 8 1 12 1 15 H9',
  'M1 3 C3 0 9 0 9 4 C9 8 4 8 4 8 C4 8 9 8 9 12 C9 16 2 16 1 13',
  'M7 15 V1 L1 11 H10',
  'M9 1 H2 L1 7 C4 5 9 6 9 11 C9 16 2 16 1 13',
  'M8 1 C3 3 1 8 1 11 C1 16 9 16 9 11 C9 7 2 7 1 11',
  'M1 1 H9 C6 5 4 10 4 15',
  'M5 1 C0 1 0 7 5 7 C11 7 11 15 5 15 C-1 15 -1 7 5 7 C10 7 10 1 5 1',
  'M9 5 C9 0 1 0 1 5 C1 9 8 9 9 5 C9 9 7 13 3 15',
];

/** A number centred on a point, `height` high. */
export function digits(text: string, x: number, y: number, height: number, color: Color, rim: Color): string {
  const scale = height / 16;
  const step = 13;
  const left = x - ((text.length * step - 3) / 2) * scale;
  return Array.from(text, (digit, i) => {
    const stroke = STROKES[Number(digit)]!;
    const place = `translate(${left + i * step * scale} ${y - height / 2}) scale(${scale})`;
    return `<g transform="${place}">${line(stroke, rim, 5.4)}${line(stroke, color, 2.6)}</g>`;
  }).join('');
}
