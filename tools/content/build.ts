import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { folder } from '../../content/pictures/draw/drawing.ts';
import { type Table, tableOf } from '../../content/table.ts';
import { alone } from './alone.ts';
import { BundleWriter } from './bundle-writer.ts';
import { BUNDLES, collectTables, type FoundTable } from './collect.ts';
import { addPictures, type NamedDrawing } from './pages.ts';
import { placeChildren, type SizeOf } from './place-children.ts';
import { runModule } from './run-module.ts';
import { addSound } from './sound.ts';
import { buildTables } from './tables.ts';

export const TARGET = 'build/bundles';
const STAMP = join(TARGET, 'stamp');
/** What the bundles are made from: unchanged, there is nothing to do. */
export const INPUTS = ['content', 'tools/content', 'src/config', 'src/core/enums', 'package-lock.json'];

/** Makes the bundles, unless they are there already; what was made from the same before stays as it is. */
export async function buildContent(): Promise<void> {
  // A process of its own: this one keeps the modules that it has loaded, whatever becomes of their files.
  if (!isBuilt()) await runModule(fileURLToPath(import.meta.url));
}

function isBuilt(): boolean {
  return existsSync(STAMP) && readFileSync(STAMP, 'utf8') === inputsMark();
}

async function build(): Promise<void> {
  if (isBuilt()) return;
  rmSync(STAMP, { force: true });
  // Before the sources are loaded: what changes after that is built the next time.
  const stamp = inputsMark();
  const found = [...(await collectTables()), gameTables()];
  const sizeOf = sizesOf(found.map(({ table }) => table));
  await Promise.all(
    BUNDLES.map(async (bundle) => {
      const writer = new BundleWriter(bundle, join(TARGET, bundle));
      for (const { file, table } of found) {
        if (table.bundle === bundle) await addTable(writer, basename(file, '.ts'), table, sizeOf);
      }
      await writer.write();
    }),
  );
  await writeFile(STAMP, stamp);
}

/** The game's own tables: code loads the whole folder in one go. */
function gameTables(): FoundTable {
  return { file: 'content/tables', table: tableOf('config', 'json', folder('table/', buildTables())) };
}

async function addTable(writer: BundleWriter, name: string, table: Table, sizeOf: SizeOf): Promise<void> {
  const drawings: NamedDrawing[] = [];
  for (const { type, path, source } of table.sources) {
    if (type === 'picture') drawings.push({ path, drawing: source });
    else if (type === 'sound') await addSound(writer, path, source);
    else if (type === 'prefab') writer.addPacked(type, path, placeChildren(source, sizeOf));
    else if (type === 'figure') writer.addPacked(type, path, source);
    else if (type === 'clip') writer.addPacked(type, path, source);
    else writer.addPacked(type, path, source);
  }
  if (drawings.length) await addPictures(writer, name, drawings);
}

function sizesOf(tables: readonly Table[]): SizeOf {
  const sizes = new Map<string, { width: number; height: number }>();
  for (const { bundle, sources } of tables) {
    for (const { type, path, source } of sources) {
      if (type === 'picture') sizes.set(`${bundle}:${path}`, source);
    }
  }
  return (address) => sizes.get(address);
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

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  await mkdir('build', { recursive: true });
  await alone('build/bundles.lock', build);
}
