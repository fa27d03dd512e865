/*
 * Draws many pictures onto one PNG, so that they can be looked at together. All drawings are
 * collected first, since a figure's pose is composed from them. Then each matching picture becomes
 * one tile and each animation of a figure several, and the tiles are set in lines from left to
 * right. The finished SVG is rendered once at the end.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import type { Drawing } from '../../content/pictures/draw/drawing.ts';
import type { Figure } from '../../src/engine/assets/asset.ts';
import type { Body } from '../../src/engine/assets/bundle-index.ts';
import { collectTables } from './collect.ts';
import { drawPose } from './draw-pose.ts';

/**
 * Draws all pictures whose address begins with the given text, and figures at several moments of each animation:
 *
 *     npx tsx tools/content/sheet.ts resources:Animal/ build/sheet.png
 */
const [start = '', target = 'build/sheet.png', scale = '1'] = process.argv.slice(2);
const WIDTH = 1400;
const MOMENTS = 6;

interface Tile {
  name: string;
  width: number;
  height: number;
  svg: string;
}

const tables = (await collectTables()).map(({ table }) => table);
const drawings = new Map<string, Drawing>();
// This loop must end before the next one begins, because `momentsOf` hands the map to `drawPose`.
// It ignores the wanted address, so a figure finds pictures outside the selection, too.
for (const { bundle, sources } of tables) {
  for (const { type, path, source } of sources) {
    if (type === 'picture') drawings.set(`${bundle}:${path}`, source);
  }
}

const tiles: Tile[] = [];
for (const { bundle, sources } of tables) {
  // A bundle with figures shows only these; its single pictures get no tiles.
  const isFigures = sources.some(({ type }) => type === 'figure');
  for (const { type, path, source } of sources) {
    const address = `${bundle}:${path}`;
    if (!address.startsWith(start)) continue;
    if (type === 'figure') tiles.push(...momentsOf(path, source));
    else if (type === 'picture' && !isFigures) tiles.push({ name: path.split('/').pop()!, ...source });
  }
}

function momentsOf(path: string, figure: Body<Figure>): Tile[] {
  return Object.entries(figure.animations).flatMap(([name, { length }]) =>
    Array.from({ length: MOMENTS }, (_, i) => {
      const width = figure.width * 1.4;
      const height = figure.height * 1.3;
      // Dividing by one less than the number of moments includes both ends: an animation of 1
      // second is drawn at 0, 0.2, 0.4, 0.6, 0.8 and 1. `MOMENTS` must therefore be at least 2.
      const parts = drawPose(figure, drawings, name, (length * i) / (MOMENTS - 1));
      const svg = `<g transform="translate(${width / 2} ${height * 0.88})">${parts}</g>`;
      return { name: i ? name : `${path.split('/').pop()} ${name}`, width, height, svg };
    }),
  );
}

let x = 0;
let y = 0;
let line = 0;
let svg = '';
for (const { name, width, height, svg: inner } of tiles) {
  // Narrow tiles still take 70, which leaves room for the name, and 6 on either side: a picture of
  // 100 at scale 0.5 takes 82.
  const w = Math.max(70, width * Number(scale)) + 12;
  if (x + w > WIDTH) {
    x = 0;
    y += line + 24;
    line = 0;
  }
  const at = `translate(${x + 6} ${y + 6}) scale(${scale})`;
  svg += `<g transform="${at}">${inner}</g><text x="${x + 6}" y="${y + height * Number(scale) + 20}" font-size="12" fill="#fff">${name}</text>`;
  x += w;
  line = Math.max(line, height * Number(scale));
}
/**
 * The last line is never closed by a wrap, so its height is added here.
 */
const height = y + line + 30;
const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${height}"><rect width="${WIDTH}" height="${height}" fill="#6b8f5c"/>${svg}</svg>`;
mkdirSync(dirname(target), { recursive: true });
writeFileSync(target, new Resvg(sheet, { font: { defaultFontFamily: 'Noto Sans CJK SC' } }).render().asPng());
console.log(`${tiles.length} drawn to ${target}`);
