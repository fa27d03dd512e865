import { defineConfig } from 'vitest/config';
import unit from './vitest.config.ts';

export default defineConfig({
  test: {
    ...unit.test,
    include: ['test/browser/**/*.browser.test.ts'],
    exclude: [],
    globalSetup: ['test/prepare.ts', 'test/browser/serve.ts'],
    // Each worker starts a browser, which draws on several cores.
    maxWorkers: 4,
    // `afterEach` and `afterAll` run in the order in which they are written: pages must close before the servers that
    // they use.
    sequence: { hooks: 'list' },
  },
});
