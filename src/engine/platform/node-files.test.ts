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
    pages: ['page.png'],
    packs: ['pack.json'],
    assets: [
      ['picture', 'leaf', 0, [0, 0, 4, 4], 2, 2],
      ['sound', 'click', 'click.wav', 0.5],
      ['json', 'numbers', 0, 0],
    ],
  };
  const png = Buffer.from('\x89PNG\r\n\x1a\n....IHDR\0\0\x01\0\0\0\0\x40', 'latin1');
  const wav = Buffer.alloc(44 + 4000);
  wav.write('RIFF....WAVE');
  wav.writeUInt32LE(8000, 28);
  mkdirSync(join(folder, 'ui'));
  writeFileSync(join(folder, 'ui/index.json'), JSON.stringify(index));
  writeFileSync(join(folder, 'ui/pack.json'), '[[1, 2]]');
  writeFileSync(join(folder, 'ui/page.png'), png);
  writeFileSync(join(folder, 'ui/click.wav'), wav);

  const files = folderFiles(folder);
  resetEngine(files);
  const loaded = assets.loadFolder('ui:');
  await pass(0);
  expect((await loaded).map((asset) => asset.name)).toEqual(['leaf', 'click', 'numbers']);
  expect(await files.picture('ui/page.png')).toEqual({ width: 256, height: 64 });
  expect(await files.sound('ui/click.wav')).toBe(0.5);
  await expect(files.picture('ui/pack.json')).rejects.toThrow('"ui/pack.json" is no PNG file');
});
