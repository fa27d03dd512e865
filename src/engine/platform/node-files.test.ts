/*
 * Writes a small bundle into a temporary folder and loads it through `assets` with `folderFiles`
 * as the file source. The same source then reads three WebP headers directly, one for each branch
 * of its size parser, and has to reject a file of another type.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, it } from 'vitest';
import { assets } from '../assets/assets.ts';
import type { BundleIndex } from '../assets/bundle-index.ts';
import { pass, resetEngine } from '../testing.ts';
import { folderFiles } from './node-files.ts';

const folder = mkdtempSync(join(tmpdir(), 'bundles-'));
afterAll(() => rmSync(folder, { recursive: true }));

it('loads built bundles from a folder', async () => {
  const index: BundleIndex = {
    name: 'ui',
    pages: ['page.webp'],
    packs: ['pack.json'],
    assets: [
      ['picture', 'leaf', 0, [0, 0, 4, 4], 2, 2],
      ['sound', 'click', 'click.mp3', 0.5],
      ['json', 'numbers', 0, 0],
    ],
  };
  // Headers of a 256 by 64 picture in the three WebP formats: lossless, lossy, and lossy with alpha.
  const headers = {
    exact: 'VP8L....\x2f\xff\xc0\x0f\0',
    soft: 'VP8 ....\0\0\0\x9d\x01\x2a\0\x01\x40\0',
    page: 'VP8X....\0\0\0\0\xff\0\0\x3f\0\0',
  };
  mkdirSync(join(folder, 'ui'));
  writeFileSync(join(folder, 'ui/index.json'), JSON.stringify(index));
  writeFileSync(join(folder, 'ui/pack.json'), '[[1, 2]]');
  for (const [name, header] of Object.entries(headers)) {
    // Latin-1 stores each character as one byte. UTF-8 would turn `\xff` into two and shift the
    // offsets that the parser reads. For `exact`, the four bytes from 21 give 0x0fc0ff: the low 14
    // bits are 255, the next 14 are 63, hence 256 by 64.
    writeFileSync(join(folder, `ui/${name}.webp`), `RIFF....WEBP${header}`, 'latin1');
  }
  writeFileSync(join(folder, 'ui/click.mp3'), '');

  const files = folderFiles(folder);
  resetEngine(files);
  const loaded = assets.loadFolder('ui:');
  await pass(0);
  expect((await loaded).map((asset) => asset.name)).toEqual(['leaf', 'click', 'numbers']);
  for (const name of Object.keys(headers)) {
    expect(await files.picture(`ui/${name}.webp`)).toEqual({ width: 256, height: 64 });
  }
  await expect(files.picture('ui/pack.json')).rejects.toThrow('"ui/pack.json" is no WebP file');
});
