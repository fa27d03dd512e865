import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { mkdir, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { withLock } from './lock.ts';
import { runModule } from './run-module.ts';

// The page server restarts when a file changes that its settings import. They import this file, so the code that
// makes the bundles lies in `make-bundles.ts`.

export const TARGET = 'build/bundles';
const STAMP = join(TARGET, 'stamp');
/**
 * Files and folders from which the bundles are built. The engine's text code measures labels for the layout of views.
 */
export const INPUTS = [
  ...['content', 'tools/content', 'src/config', 'src/core/enums', 'src/engine/text'],
  // Contains the language of the texts.
  'src/core/config.ts',
  'package-lock.json',
];

/** Builds the bundles if any of `INPUTS` has changed since the last build. Unchanged files are kept. */
export async function buildContent(): Promise<void> {
  if (isBuilt()) return;
  await mkdir('build', { recursive: true });
  await withLock('build/bundles.lock', async () => {
    if (isBuilt()) return;
    console.log('Building the content …');
    await rm(STAMP, { force: true });
    // Computed before the sources are read, so that later changes cause another build.
    const stamp = inputsMark();
    // A new process, because Node caches imported modules even after their files have changed.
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
