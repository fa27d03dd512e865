import { readdirSync } from 'node:fs';
import { join, sep } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type AssetTable, isAssetTable, type Source } from '../../content/asset-table.ts';

/** All bundles. Those whose files take seconds come first, so that all cores finish at about the same time. */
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
/** `tables.ts` builds these. */
const TABLES = join(ROOT, 'tables');

export interface FoundTable {
  file: string;
  table: AssetTable;
}

/** Collects every asset table that a file below `content/` exports, alone or in a list. */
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
