import { cpSync } from 'node:fs';
import { resolve } from 'node:path';
import { defineConfig, type Plugin, type Rolldown } from 'vite';
import { watchContent } from './tools/content/watch.ts';
import { deployment } from './tools/deployment.ts';
import { listFeatures } from './tools/features.ts';

const BUNDLES = 'build/bundles';
const START = 'src/main.ts';

/** What `npm run build -- --target …` makes besides the page, each from a start of its own. */
const TARGETS: Record<string, { start: string; folder: string }> = {
  app: { start: 'src/start/app/main.ts', folder: 'build/app' },
};

/** Serves the built bundles beside the page; while it is developed, changed content shows at once. */
function bundles(folder: string): Plugin {
  return {
    name: 'bundles',
    configureServer(server) {
      server.middlewares.use((request, _response, next) => {
        if (request.url?.startsWith('/bundles/')) request.url = `/build${request.url}`;
        next();
      });
      // A server that couldn't tell its pages is a test's.
      if (server.config.server.hmr === false) return;
      // A new screen is there as soon as its file is.
      server.watcher.on('add', listFeatures).on('unlink', listFeatures);
      const stop = watchContent(() => server.ws.send({ type: 'full-reload' }));
      server.httpServer?.on('close', stop);
    },
    writeBundle() {
      cpSync(BUNDLES, `${folder}/bundles`, { recursive: true });
    },
  };
}

/** What is fetched later, in this order. */
const PARTS = {
  /** Nearly every device draws with it: it comes with what the start shares, not in files of its own. */
  webgl: 'node_modules/pixi.js/lib/rendering/renderers/gl/WebGLRenderer.mjs',
  game: 'src/start/game.ts',
  features: 'src/start/generated/features.ts',
  cards: 'src/card-game/entry.ts',
};

/**
 * One file for each part, with all that those before it don't hold, and one for what the start shares with them. By
 * itself the bundler cuts a file for each set of parts that share something: a further part would cut those that the
 * first screen waits for.
 */
function parts(start: string): Rolldown.CodeSplittingNameFunction {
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

/** The page's script is another one. */
function beginsWith(start: string): Plugin {
  return {
    name: 'start',
    transformIndexHtml: { order: 'pre', handler: (html) => html.replace(START, start) },
  };
}

/** PixiJS registers loaders for sprite sheets and files, which nobody uses here: they stay out of the build. */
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
    // Relative addresses: the built folder works below any path of any web server.
    base: './',
    publicDir: false,
    server: {
      watch: { ignored: ['**/build/**', '**/dist/**', '**/.data/**'] },
      // The players' accounts and the key that seals their tokens
      fs: { deny: ['.env', '.env.*', '*.{crt,pem}', '**/.git/**', '**/.data/**'] },
    },
    build: {
      target: 'es2022',
      outDir: folder,
      chunkSizeWarningLimit: 2000,
      rolldownOptions: {
        // Nobody outside imports the parts: they need no file that passes on their exports.
        preserveEntrySignatures: false,
        output: {
          codeSplitting: {
            includeDependenciesRecursively: false,
            groups: [{ name: parts(start), debugName: 'parts' }],
          },
        },
      },
    },
    plugins: [deployment(), bundles(folder), beginsWith(start), withoutLoaders],
  };
});
