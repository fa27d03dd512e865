import { createHash } from 'node:crypto';
import { cpSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, type Plugin } from 'vite';
import { CREDITS, LICENSES } from '../credits.ts';
import { deployment } from '../deployment.ts';
import { cutLoops } from './loops.ts';
import { drawSharePictures } from './share-pictures.ts';
import { usedGlobals } from './used-globals.ts';
import { zip } from './zip.ts';

const BUNDLES = 'build/bundles';
const TARGET = 'build/minigame';
/** The part that is uploaded to the platform. */
const PACKAGE = `${TARGET}/package`;
const SCRIPTS = 'subpackages/Script';
const MUSIC = 'subpackages/music';
/** Script with the platform's own calls. It runs before all other code. */
const BINDING = 'platform.js';

/**
 * Bundles inside the package, needed for the first picture. `ZIPS` are downloaded from the address in the setting
 * `downloads`.
 */
const OWN = ['load', 'main'];
const ZIPS = ['common', 'config', 'login', 'resources', 'ui'];

/** Leaves out the card game, which only a page address can open. */
const withoutCards: Plugin = {
  name: 'without cards',
  load: (id) => (id.endsWith('src/card-game/entry.ts') ? 'export {};' : null),
};

/**
 * Builds the mini-game. `binding`: a script that defines the global `miniGame` (`MiniGameRuntime`) with the
 * platform's calls.
 */
export async function buildMiniGame(binding?: string): Promise<void> {
  rmSync(TARGET, { recursive: true, force: true });
  const zips = ZIPS.map((name) => [`${name}.zip`, zip(filesOf(name))] as const);
  // New files get a new address, because phones cache the old ones.
  const hash = createHash('sha256');
  for (const [, data] of zips) hash.update(data);
  const assetVersion = hash.digest('hex').slice(0, 10);
  put(`remote/${assetVersion}`, Object.fromEntries(zips));

  await build({
    configFile: false,
    publicDir: false,
    plugins: [deployment(), withoutCards],
    define: {
      'process.env.NODE_ENV': '"production"',
      'process.env.ASSET_VERSION': JSON.stringify(assetVersion),
    },
    build: {
      target: 'es2022',
      outDir: PACKAGE,
      license: LICENSES,
      minify: true,
      chunkSizeWarningLimit: 2000,
      lib: { entry: 'src/start/minigame/main.ts', formats: ['cjs'], fileName: () => 'game.js' },
      rolldownOptions: {
        output: { chunkFileNames: `${SCRIPTS}/[name]-[hash].js`, banner: bannerOf },
      },
    },
  });
  for (const name of OWN) cpSync(join(BUNDLES, name), join(PACKAGE, 'bundles', name), { recursive: true });
  cpSync(join(BUNDLES, 'music'), join(PACKAGE, MUSIC), { recursive: true });
  await cutLoops(join(PACKAGE, MUSIC));
  const { chat, timeline } = await drawSharePictures();
  put('package', {
    'game.json': JSON.stringify(MANIFEST, null, 2),
    [CREDITS]: readFileSync(CREDITS),
    [BINDING]: binding ? readFileSync(binding) : NO_BINDING,
  });
  put('package/subpackages/share', { '0.png': chat, 'preview0.png': timeline });
  // The platform requires this file in each sub-package, and runs it after loading.
  for (const folder of [SCRIPTS, MUSIC]) put(`package/${folder}`, { 'game.js': '' });
  const scripts = readdirSync(join(PACKAGE, SCRIPTS)).filter((file) => file.endsWith('.js'));
  const globals = new Set(
    scripts.flatMap((file) => [...usedGlobals(readFileSync(join(PACKAGE, SCRIPTS, file), 'utf8'))]),
  );
  console.log(
    '\nGlobals of a browser that the package uses. The binding must define those that the platform lacks:',
  );
  console.log(`  ${[...globals].sort().join(' ')}`);
  if (!binding)
    console.warn('\nThe package has no binding to its platform yet (see "Release" in README.md).');
}

/** The platform's list of sub-packages. */
const MANIFEST = {
  deviceOrientation: 'portrait',
  subpackages: [SCRIPTS, MUSIC].map((folder) => ({ name: folder, root: `${folder}/` })),
};

const NO_BINDING = `if (!globalThis.miniGame) throw new Error('platform.js must define miniGame: build with --binding');\n`;

const bannerOf = ({ isEntry }: { isEntry: boolean }) => (isEntry ? `require('./${BINDING}');` : '');

function put(folder: string, files: Record<string, string | Uint8Array>): void {
  mkdirSync(join(TARGET, folder), { recursive: true });
  for (const [name, data] of Object.entries(files)) writeFileSync(join(TARGET, folder, name), data);
}

/** Files of a bundle for its zip, which contains them in a folder of the bundle's name. */
function filesOf(bundle: string): Map<string, Buffer> {
  const paths = readdirSync(join(BUNDLES, bundle), { recursive: true, encoding: 'utf8' })
    .map((path) => `${bundle}/${path.replaceAll('\\', '/')}`)
    .filter((path) => statSync(join(BUNDLES, path)).isFile())
    .sort();
  return new Map(paths.map((path) => [path, readFileSync(join(BUNDLES, path))]));
}
