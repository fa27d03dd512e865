import { readdirSync } from 'node:fs';
import { join, sep } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type AssetTable, isAssetTable, type Source } from '../../content/asset-table.ts';

/** Bundles whose files take seconds each come first, so that no core still works on one when all others have finished. */
export const BUNDLES = [
  'common',
  'load',
  'login',
  'music',
  'resources',
  'card-game',
  'config',
  'main',
  'Script',
  'ui',
] as const;

const ROOT = 'content';
/** The game's tables have a builder of their own. */
const TABLES = join(ROOT, 'tables');

export interface FoundTable {
  file: string;
  table: AssetTable;
}

/** Every table that a file below `content/` exports, alone or in a list. */
export async function collectTables(): Promise<FoundTable[]> {
  const files = readdirSync(ROOT, { recursive: true, encoding: 'utf8' })
    .map((file) => join(ROOT, file))
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts') && !file.startsWith(TABLES + sep))
    .sort();
  const found: FoundTable[] = [];
  for (const file of files) {
    const exported = (await import(pathToFileURL(file).href)) as Record<string, unknown>;
    for (const value of Object.values(exported).flat()) {
      if (isAssetTable(value)) found.push({ file, table: value });
    }
  }
  refuseClashes(found);
  return found;
}

function refuseClashes(found: readonly FoundTable[]): void {
  const seen = new Map<string, string>();
  for (const { file, table } of found) {
    if (!BUNDLES.includes(table.bundle as (typeof BUNDLES)[number])) {
      throw new Error(`${file}: there is no bundle "${table.bundle}"`);
    }
    for (const source of table.sources) {
      const key = addressOf(table, source);
      const other = seen.get(key);
      if (other) throw new Error(`${file}: ${key} is also in ${other}`);
      seen.set(key, file);
    }
  }
}

export const addressOf = (table: AssetTable, { type, path }: Source): string =>
  `${type} ${table.bundle}:${path}`;
