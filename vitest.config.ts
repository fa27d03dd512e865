import { defineConfig } from 'vitest/config';

/** A test that waits for nothing real ends sooner or later, however busy the machine is: this is for one that hangs. */
const FOREVER = 600_000;

export default defineConfig({
  test: {
    include: ['{src,server,tools,content,test}/**/*.test.ts'],
    exclude: ['test/browser/**'],
    // The files of a worker share its loaded code, though not what that code keeps: see `test/fresh.ts`.
    isolate: false,
    setupFiles: 'test/fresh.ts',
    globalSetup: 'test/prepare.ts',
    pool: 'threads',
    // Spares reading the code through Vite again: half the wait for a single file.
    experimental: { fsModuleCache: true },
    // What a test that has failed has logged; with `--silent=false` all.
    silent: 'passed-only',
    testTimeout: FOREVER,
    hookTimeout: FOREVER,
  },
});
