import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,server,tools,content,test}/**/*.test.ts'],
    exclude: ['test/browser/**'],
    // Tests step the clock themselves: only a hanging one takes so long, however busy the machine is.
    testTimeout: 30_000,
    hookTimeout: 30_000,
  },
});
