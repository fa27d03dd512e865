import { cpSync } from 'node:fs';
import { resolve } from 'node:path';
import { defineConfig, type Plugin, type Rolldown } from 'vite';
import { watchContent } from './tools/content/watch.ts';
import { CREDITS, LICENSES } from './tools/credits.ts';
import { deployment } from './tools/deployment.ts';
import { listFeatures } from './tools/features.ts';
import { pageLinks } from './tools/page-links.ts';

const BUNDLES = 'build/bundles';
const START = 'src/main.ts';

/** Builds besides the page: their entry and output folder, by the name in `npm run build -- --target …`. */
const TARGETS: Record<string, { start: string; folder: string }> = {
  app: { start: 'src/start/app/main.ts', folder: 'build/app' },
};

/** Serves the built bundles. During development, it also rebuilds changed content and reloads the page. */
function bundles(folder: string): Plugin {
  return {
    name: 'bundles',
    configureServer(server) {
      server.middlewares.use((request, _response, next) => {
        if (request.url?.startsWith('/bundles/')) request.url = `/build${request.url}`;
        next();
      });
      // Servers of tests and tools have no hot reload, and don't watch files.
      if (server.config.server.hmr === false) return;
      // Adds new screens to the import lists.
      server.watcher.on('add', listFeatures).on('unlink', listFeatures);
      const stop = watchContent(() => server.ws.send({ type: 'full-reload' }));
      server.httpServer?.on('close', stop);
    },
    writeBundle() {
      cpSync(BUNDLES, `${folder}/bundles`, { recursive: true });
      cpSync(CREDITS, `${folder}/${CREDITS}`);
    },
  };
}

/** Parts of the code that load later, in this order. */
const PARTS = {
  /** The renderer that nearly every device uses. It belongs to the first part, instead of a file of its own. */
  webgl: 'node_modules/pixi.js/lib/rendering/renderers/gl/WebGLRenderer.mjs',
  game: 'src/start/game.ts',
  features: 'src/start/features.ts',
  cards: 'src/card-game/entry.ts',
};

/** Files of the bundles that the sign-in screen needs, the indices first. */
const SIGN_IN = [
  ...['login', 'main', 'common', 'config', 'ui', 'resources', 'music'].map(
    (bundle) => `${bundle}/index.json`,
  ),
  ...['login/packs/', 'main/packs/', 'common/packs/top.', 'common/packs/clips.', 'ui/packs/common.'],
  ...['config/packs/table/first.', 'login/pages/'],
];

/**
 * Assigns modules to files: one for each part, without the modules of earlier parts, and one for modules that the
 * entry shares with them. By default, the bundler would create a file for each combination of parts that share a
 * module, which splits the code for the first screen into many files.
 */
function fileOf(start: string): Rolldown.CodeSplittingNameFunction {
  const partOf = new Map<string, string>();
  const reach = (file: string, graph: Rolldown.ChunkingContext) => {
    const reached = new Set([resolve(file)]);
    for (const id of reached)
      for (const next of graph.getModuleInfo(id)?.importedIds ?? []) reached.add(next);
    return reached;
  };
  return (id, graph) => {
    if (partOf.size === 0) {
      const first = reach(start, graph);
      for (const [part, file] of Object.entries(PARTS)) {
        for (const each of reach(file, graph)) {
          if (!partOf.has(each)) partOf.set(each, first.has(each) ? 'base' : part);
        }
      }
    }
    return partOf.get(id);
  };
}

/** Replaces the entry script of the page. */
function replaceEntry(start: string): Plugin {
  return {
    name: 'start',
    transformIndexHtml: { order: 'pre', handler: (html) => html.replace(START, start) },
  };
}

/** Removes PixiJS's loaders for sprite sheets and files, which aren't used. */
const withoutLoaders: Plugin = {
  name: 'without-loaders',
  apply: 'build',
  transform: {
    filter: { id: /pixi\.js.*\/(spritesheet\/init|textureFrom)\.mjs$/ },
    handler: (code) => ({ code, moduleSideEffects: false }),
  },
};

export default defineConfig(({ mode }) => {
  const { start, folder } = TARGETS[mode] ?? { start: START, folder: 'dist' };
  return {
    // Relative addresses, so that the built folder works in any folder of a web server.
    base: './',
    publicDir: false,
    server: {
      watch: { ignored: ['**/build/**', '**/dist/**', '**/.data/**', '**/.data-*/**'] },
      // These folders contain the players' accounts and the key of their tokens
      fs: { deny: ['.env', '.env.*', '*.{crt,pem}', '**/.git/**', '**/.data/**', '**/.data-*/**'] },
    },
    build: {
      target: 'es2022',
      outDir: folder,
      license: LICENSES,
      chunkSizeWarningLimit: 2000,
      rolldownOptions: {
        // Nothing imports the built files from outside, so they need no additional file that re-exports.
        preserveEntrySignatures: false,
        output: {
          codeSplitting: {
            includeDependenciesRecursively: false,
            groups: [{ name: fileOf(start), debugName: 'parts' }],
          },
        },
      },
    },
    plugins: [
      deployment(),
      bundles(folder),
      replaceEntry(start),
      withoutLoaders,
      pageLinks({
        folder: BUNDLES,
        first: ['load/'],
        modules: [PARTS.webgl, PARTS.game],
        next: SIGN_IN,
        isCached: folder === 'dist',
      }),
    ],
  };
});
