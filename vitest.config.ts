import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['{src,server,tools,content,test}/**/*.test.ts'],
    exclude: ['test/browser/**'],
  },
});
