import { cpSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, type Plugin } from 'vite';
import { miniSettings } from '../../src/core/platform/minigame/settings.ts';
import { zip } from './zip.ts';

const BUNDLES = 'build/bundles';
const TARGET = 'build/minigame';
/** What the platform gets. */
const PACKAGE = `${TARGET}/package`;
const SCRIPTS = 'subpackages/Script';

/** The first picture needs these; the others come in zips, to be put where `downloads` of the settings says. */
const OWN = ['load', 'main'];
const ZIPS = ['common', 'config', 'login', 'resources', 'ui'];

/** The other game is opened by a page's address. */
const withoutCards: Plugin = {
  name: 'without cards',
  load: (id) => (id.endsWith('src/card-game/door.ts') ? 'export {};' : null),
};

export async function buildMiniGame(): Promise<void> {
  rmSync(TARGET, { recursive: true, force: true });
  await build({
    configFile: false,
    publicDir: false,
    plugins: [withoutCards],
    define: { 'process.env.NODE_ENV': '"production"' },
    build: {
      target: 'es2022',
      outDir: PACKAGE,
      minify: true,
      chunkSizeWarningLimit: 2000,
      lib: { entry: 'src/start/minigame/main.ts', formats: ['cjs'], fileName: () => 'game.js' },
      rolldownOptions: {
        output: { chunkFileNames: `${SCRIPTS}/[name]-[hash].js` },
      },
    },
  });
  for (const name of OWN) cpSync(join(BUNDLES, name), join(PACKAGE, 'bundles', name), { recursive: true });
  cpSync(join(BUNDLES, 'music'), join(PACKAGE, 'subpackages/music'), { recursive: true });
  const remote = join(TARGET, 'remote', miniSettings.assetVersion);
  mkdirSync(remote, { recursive: true });
  for (const name of ZIPS) writeFileSync(join(remote, `${name}.zip`), zip(filesOf(name)));
}

/** Each zip holds a folder with the bundle's name. */
function filesOf(bundle: string): Map<string, Buffer> {
  const paths = readdirSync(join(BUNDLES, bundle), { recursive: true, encoding: 'utf8' })
    .map((path) => `${bundle}/${path.replaceAll('\\', '/')}`)
    .filter((path) => statSync(join(BUNDLES, path)).isFile())
    .sort();
  return new Map(paths.map((path) => [path, readFileSync(join(BUNDLES, path))]));
}
