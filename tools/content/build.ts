import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { mkdir, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { alone } from './alone.ts';
import { runModule } from './run-module.ts';

// The page server's settings import this file, and it starts anew when anything that they import changes: what makes
// the bundles stays in a file of its own.

export const TARGET = 'build/bundles';
const STAMP = join(TARGET, 'stamp');
/** What the bundles are made from: unchanged, there is nothing to do. Texts are measured for the views. */
export const INPUTS = [
  ...['content', 'tools/content', 'src/config', 'src/core/enums', 'src/engine/text'],
  // Its language.
  'src/core/config.ts',
  'package-lock.json',
];

/** Makes the bundles, unless they are there already; what was made from the same before stays as it is. */
export async function buildContent(): Promise<void> {
  if (isBuilt()) return;
  await mkdir('build', { recursive: true });
  await alone('build/bundles.lock', async () => {
    if (isBuilt()) return;
    console.log('Building the content …');
    await rm(STAMP, { force: true });
    // Before the sources are loaded: what changes after that is built the next time.
    const stamp = inputsMark();
    // A process of its own: this one keeps the modules that it has loaded, whatever becomes of their files.
    await runModule('tools/content/make-bundles.ts');
    await writeFile(STAMP, stamp);
  });
}

function isBuilt(): boolean {
  return existsSync(STAMP) && readFileSync(STAMP, 'utf8') === inputsMark();
}

function inputsMark(): string {
  const hash = createHash('sha256');
  for (const input of INPUTS) {
    if (!existsSync(input)) continue;
    const files = input.includes('.')
      ? ['']
      : readdirSync(input, { recursive: true, encoding: 'utf8' }).sort();
    for (const file of files) {
      if (file && !file.includes('.')) continue;
      hash.update(file).update(readFileSync(join(input, file)));
    }
  }
  return hash.digest('hex');
}
