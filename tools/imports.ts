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
/** Features import these folders through their index files … */
const INDEX_FILES = ['src/codec/index.ts', 'src/data/index.ts', 'src/ui/index.ts'];
/** … except for those that run before the home screen or in each frame, and need more. */
const IMPORT_SINGLE_FILES = ['battle', 'guide', 'login', 'red-points'];
/** Brings everything together. */
const TOP = ['start', 'main.ts'];
/**
 * The card game is a house of its own, which the start alone enters. Each of its folders may import those before it; the
 * groups of screens that aren't named here may import all of these, and never each other.
 */
const CARD_GAME = 'card-game';
const ROOMS = ['wire', 'tables', 'rules', 'ground', 'toolbox', 'data', 'panels'];
/** Of the live game these know nothing but the form of tables: the card game's half of the server uses them, too. */
const PURE = ['wire', 'tables', 'rules'];
const PURE_MAY = ['src/codec/', 'src/config/', 'src/core/enums/'];
const ENTRY = 'src/card-game/entry.ts';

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
/** And what their folders of the card game may import as well. */
const BESIDE_CARDS: Record<string, readonly string[]> = {
  server: [
    'src/card-game/wire/',
    'src/card-game/tables/',
    'src/card-game/rules/',
    'content/card-game/tables/',
  ],
  content: ['src/card-game/tables/'],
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
        .map(({ from }) => `${file} may not import ${from}: see tools/imports.ts`),
    );
}

function isAllowed(file: string, from: string, isType: boolean): boolean {
  if (from === 'pixi.js') return file.startsWith(DRAWING);
  if (!from.startsWith('.')) return true;
  const target = withSlashes(join(dirname(file), from));
  const [root, own, room] = file.split('/') as [string, string, string];
  const [targetRoot, folder = '', targetRoom = ''] = target.split('/');
  if (folder === CARD_GAME && own !== CARD_GAME) {
    // What everything is brought together by: its lists, and its entry.
    return own === 'generated' || (own === TOP[0] && target === ENTRY);
  }
  if (root !== 'src') {
    const others = isType && root === 'content' ? CONTENT_TYPES : [];
    const cards = own === CARD_GAME ? BESIDE_CARDS[root]! : [];
    return (
      targetRoot === root ||
      [...BESIDE[root]!, ...cards, ...others].some((allowed) => target.startsWith(allowed))
    );
  }
  if (targetRoot !== 'src') return false;
  if (own === CARD_GAME) return folder === own ? mayEnter(room, targetRoom) : mayUse(room, target);
  if (folder === own || TOP.includes(own)) return true;
  const allowed = MAY_IMPORT[own];
  if (allowed) return allowed.includes(folder);
  return IMPORT_SINGLE_FILES.includes(own) ? FEATURE.includes(folder) : INDEX_FILES.includes(target);
}

/** `room` is a folder of the card game, or a file beside them, which may import all. */
function mayEnter(room: string, targetRoom: string): boolean {
  if (room === targetRoom || room.endsWith('.ts') || room === 'generated') return true;
  const place = ROOMS.indexOf(room);
  return ROOMS.slice(0, place < 0 ? ROOMS.length : place).includes(targetRoom);
}

/** Of the live game. */
function mayUse(room: string, target: string): boolean {
  if (PURE.includes(room)) return PURE_MAY.some((allowed) => target.startsWith(allowed));
  return FEATURE.includes(target.split('/')[1]!);
}

const withSlashes = (path: string) => path.replaceAll('\\', '/');
