import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** Milliseconds after which a test counts as endless, even on a busy machine. */
const FOREVER = 600_000;

/** Test files that take longest, in starting order, so that none of them runs alone at the end. */
const LONGEST = ['/every-screen', '/test/game/battles/', '/test/', '/tools/'];

/** Sorts files by their duration in the previous run, or by their size if there was none. */
class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const placeOf = ({ moduleId }: TestSpecification) =>
      [...LONGEST, ''].findIndex((folder) => moduleId.includes(folder));
    const sorted = await super.sort(files);
    return sorted.toSorted((a, b) => placeOf(a) - placeOf(b));
  }
}

export default defineConfig({
  test: {
    include: ['{src,server,tools,content,test}/**/*.test.ts'],
    exclude: ['test/browser/**'],
    // Test files in the same worker share compiled modules, but not their state: see `test/fresh.ts`.
    isolate: false,
    setupFiles: 'test/fresh.ts',
    globalSetup: 'test/prepare.ts',
    pool: 'threads',
    sequence: { sequencer: LongestFirst },
    // Caches compiled code on disk, which halves the time for a single file.
    experimental: { fsModuleCache: true },
    // Prints the logs of failed tests only; `--silent=false` prints all.
    silent: 'passed-only',
    testTimeout: FOREVER,
    hookTimeout: FOREVER,
  },
});
