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
    // In the order in which they are written: pages close before the servers that they would miss.
    sequence: { hooks: 'list' },
  },
});
