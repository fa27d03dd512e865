import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** What each folder of `src` may import besides itself. Those not named are features. */
const MAY_IMPORT: Record<string, readonly string[]> = {
  engine: [],
  codec: [],
  config: ['codec'],
  core: ['engine', 'codec', 'config'],
  net: ['engine', 'codec', 'config', 'core'],
  ui: ['engine', 'codec', 'config', 'core', 'net'],
  data: ['engine', 'codec', 'config', 'core', 'net', 'ui'],
};
/** Features open each other's screens by name, never by import. */
const FEATURE = ['engine', 'codec', 'config', 'core', 'net', 'ui', 'data'];
/** Brings everything together. */
const TOP = ['start', 'main.ts'];
/** The only place that draws: PixiJS can't load in plain Node. */
const DRAWING = join('src', 'engine', 'browser');

const IMPORTED = /^(?:import|export)\b[^;]*?from '([^']+)'|\bimport(?: |\()'([^']+)'/gm;

/** Imports that go against the house's directions, one line each. Tests may reach for everything. */
export function checkImports(): string[] {
  return readdirSync('src', { recursive: true, encoding: 'utf8' })
    .map((file) => join('src', file))
    .filter((file) => file.endsWith('.ts') && !/(\.test|\.bench|testing)\.ts$/.test(file))
    .flatMap((file) =>
      [...readFileSync(file, 'utf8').matchAll(IMPORTED)]
        .map(([, from, whole]) => from ?? whole!)
        .filter((from) => !isAllowed(file, from))
        .map((from) => `${file} may not import ${from}`),
    );
}

function isAllowed(file: string, from: string): boolean {
  if (from === 'pixi.js') return file.startsWith(DRAWING);
  if (!from.startsWith('.')) return true;
  const [root, folder = ''] = join(dirname(file), from).split(/[\\/]/);
  const own = file.split(/[\\/]/)[1]!;
  if (root !== 'src') return false;
  return folder === own || TOP.includes(own) || (MAY_IMPORT[own] ?? FEATURE).includes(folder);
}
