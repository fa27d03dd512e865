import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { BundleIndex } from '../../src/engine/assets/bundle-index.ts';
import { collectTables } from '../content/collect.ts';
import { renderSound } from '../content/sound.ts';

/**
 * Replaces the looping sounds in a copy of the bundle `music`. The platform always repeats whole files, so these end
 * where the loop ends.
 */
export async function cutLoops(folder: string): Promise<void> {
  const { assets }: BundleIndex = JSON.parse(readFileSync(join(folder, 'index.json'), 'utf8'));
  const files = new Map(assets.flatMap(([type, path, file]) => (type === 'sound' ? [[path, file]] : [])));
  for (const { table } of await collectTables()) {
    for (const { type, path, source } of table.sources) {
      if (type !== 'sound' || !source.loop) continue;
      writeFileSync(join(folder, files.get(path)!), await renderSound(path, source, { overlap: 0 }));
    }
  }
}
