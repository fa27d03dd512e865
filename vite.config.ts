import { cpSync } from 'node:fs';
import { defineConfig, type Plugin } from 'vite';
import { watchContent } from './tools/content/watch.ts';
import { listFeatures } from './tools/features.ts';

const BUNDLES = 'build/bundles';

/** Serves the built bundles beside the page; while it is developed, changed content shows at once. */
function bundles(): Plugin {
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
    closeBundle() {
      cpSync(BUNDLES, 'dist/bundles', { recursive: true });
    },
  };
}

export default defineConfig({
  // Relative addresses: the built folder works below any path of any web server.
  base: './',
  publicDir: false,
  server: { watch: { ignored: ['**/build/**', '**/dist/**', '**/.data/**'] } },
  build: { target: 'es2022', chunkSizeWarningLimit: 2000 },
  plugins: [bundles()],
});
