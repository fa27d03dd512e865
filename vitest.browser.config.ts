import { defineConfig } from 'vitest/config';
import unit from './vitest.config.ts';

export default defineConfig({
  test: {
    ...unit.test,
    include: ['test/browser/**/*.browser.test.ts'],
    exclude: [],
    globalSetup: ['test/prepare.ts', 'test/browser/serve.ts'],
    // Each with a browser, which draws on several cores.
    maxWorkers: 4,
    // They run on the real clock, and chance deals the players' goods anew each time.
    retry: 2,
  },
});
