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
const DRAWING = 'src/engine/browser/';

/** What the folders beside `src` may import besides themselves: the same rows, numbers and frames as the client. */
const BESIDE: Record<string, readonly string[]> = {
  server: [
    'src/codec/',
    'src/config/',
    'src/core/enums/',
    'src/core/settings.ts',
    'src/net/frame.ts',
    'src/net/shell/channel-sign.ts',
    'content/tables/',
  ],
  content: ['src/config/', 'src/core/enums/'],
};
/** Content describes nodes and widgets, and runs none. */
const CONTENT_TYPES = ['src/engine/', 'src/ui/'];

const IMPORTED = /^(?:import|export)( type)?\b[^;]*?from '([^']+)'|\bimport(?: |\()'([^']+)'/gm;

/** Imports that go against the house's directions, one line each. Tests may reach for everything. */
export function checkImports(): string[] {
  return ['src', ...Object.keys(BESIDE)]
    .flatMap((root) =>
      readdirSync(root, { recursive: true, encoding: 'utf8' }).map((file) => join(root, file)),
    )
    .map(withSlashes)
    .filter((file) => file.endsWith('.ts') && !/(\.test|\.bench|testing)\.ts$/.test(file))
    .flatMap((file) =>
      [...readFileSync(file, 'utf8').matchAll(IMPORTED)]
        .map(([, type, from, whole]) => ({ from: from ?? whole!, isType: type !== undefined }))
        .filter(({ from, isType }) => !isAllowed(file, from, isType))
        .map(({ from }) => `${file} may not import ${from}`),
    );
}

function isAllowed(file: string, from: string, isType: boolean): boolean {
  if (from === 'pixi.js') return file.startsWith(DRAWING);
  if (!from.startsWith('.')) return true;
  const target = withSlashes(join(dirname(file), from));
  const [root, own] = file.split('/') as [string, string];
  const [targetRoot, folder = ''] = target.split('/');
  if (root !== 'src') {
    const others = isType && root === 'content' ? CONTENT_TYPES : [];
    return targetRoot === root || [...BESIDE[root]!, ...others].some((allowed) => target.startsWith(allowed));
  }
  if (targetRoot !== 'src') return false;
  return folder === own || TOP.includes(own) || (MAY_IMPORT[own] ?? FEATURE).includes(folder);
}

const withSlashes = (path: string) => path.replaceAll('\\', '/');
