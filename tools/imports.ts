import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** Folders that each folder of `src` may import besides itself. Folders that aren't listed are features. */
const MAY_IMPORT: Record<string, readonly string[]> = {
  engine: [],
  codec: [],
  config: ['codec'],
  core: ['engine', 'codec', 'config'],
  net: ['engine', 'codec', 'config', 'core'],
  ui: ['engine', 'codec', 'config', 'core', 'net'],
  data: ['engine', 'codec', 'config', 'core', 'net', 'ui'],
};
/** Folders that features may import. They open each other's screens by name. */
const FEATURE = ['engine', 'codec', 'config', 'core', 'net', 'ui', 'data'];
/** Features import these folders only through their index files … */
const INDEX_FILES = ['src/codec/index.ts', 'src/data/index.ts', 'src/ui/index.ts'];
/** … except for these features, which run before the home screen or in each frame and need more. */
const IMPORT_SINGLE_FILES = ['battle', 'guide', 'login', 'red-points'];
/** May import everything. */
const MAY_IMPORT_ALL = ['start', 'main.ts'];
/**
 * Only `ENTRY` may import the card game. Each of its folders may import those before it in this list. Groups of
 * screens that aren't listed may import all of these, but not each other.
 */
const CARD_GAME = 'card-game';
const CARD_GAME_FOLDERS = ['wire', 'tables', 'rules', 'ground', 'toolbox', 'data', 'panels'];
/** Folders that may import only `SHARED_MAY_IMPORT` of the live game, because the server uses them, too. */
const SHARED_WITH_SERVER = ['wire', 'tables', 'rules'];
const SHARED_MAY_IMPORT = ['src/codec/', 'src/config/', 'src/core/enums/'];
const ENTRY = 'src/card-game/entry.ts';

/** The only folder that may import PixiJS, which can't load in Node. */
const DRAWING = 'src/engine/browser/';

/** What the folders beside `src` may import besides themselves. */
const MAY_IMPORT_BESIDE_SRC: Record<string, readonly string[]> = {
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
/** What their `card-game` folders may import in addition. */
const CARD_GAME_MAY_IMPORT_BESIDE_SRC: Record<string, readonly string[]> = {
  server: [
    'src/card-game/wire/',
    'src/card-game/tables/',
    'src/card-game/rules/',
    'content/card-game/tables/',
  ],
  content: ['src/card-game/tables/'],
};
/** Content may import only types from these. */
const CONTENT_TYPES = ['src/engine/', 'src/ui/', 'src/core/screens.ts'];

const IMPORTED = /^(?:import|export)( type)?\b[^;]*?from '([^']+)'|\bimport(?: |\()'([^']+)'/gm;

/** Finds forbidden imports, one line each. Tests may import everything. */
export function checkImports(): string[] {
  return ['src', ...Object.keys(MAY_IMPORT_BESIDE_SRC)]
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
    // Only generated lists and the entry may import the card game.
    return own === 'generated' || (own === MAY_IMPORT_ALL[0] && target === ENTRY);
  }
  if (root !== 'src') {
    const others = isType && root === 'content' ? CONTENT_TYPES : [];
    const cards = own === CARD_GAME ? CARD_GAME_MAY_IMPORT_BESIDE_SRC[root]! : [];
    return (
      targetRoot === root ||
      [...MAY_IMPORT_BESIDE_SRC[root]!, ...cards, ...others].some((allowed) => target.startsWith(allowed))
    );
  }
  if (targetRoot !== 'src') return false;
  if (own === CARD_GAME)
    return folder === own ? mayImportInCardGame(room, targetRoom) : mayImportFromLiveGame(room, target);
  if (folder === own || MAY_IMPORT_ALL.includes(own)) return true;
  const allowed = MAY_IMPORT[own];
  if (allowed) return allowed.includes(folder);
  return IMPORT_SINGLE_FILES.includes(own) ? FEATURE.includes(folder) : INDEX_FILES.includes(target);
}

/** Whether a folder of the card game may import another one. Files beside the folders may import all. */
function mayImportInCardGame(room: string, targetRoom: string): boolean {
  if (room === targetRoom || room.endsWith('.ts') || room === 'generated') return true;
  const place = CARD_GAME_FOLDERS.indexOf(room);
  return CARD_GAME_FOLDERS.slice(0, place < 0 ? CARD_GAME_FOLDERS.length : place).includes(targetRoom);
}

/** Whether a folder of the card game may import a file of the live game. */
function mayImportFromLiveGame(room: string, target: string): boolean {
  if (SHARED_WITH_SERVER.includes(room))
    return SHARED_MAY_IMPORT.some((allowed) => target.startsWith(allowed));
  return FEATURE.includes(target.split('/')[1]!);
}

const withSlashes = (path: string) => path.replaceAll('\\', '/');
