import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

/** A test that waits for nothing real ends sooner or later, however busy the machine is: this is for one that hangs. */
const FOREVER = 600_000;

/** Start order of the slowest tests, so that none of them runs alone at the end. */
const LONGEST = ['/every-screen', '/test/game/battles/', '/test/', '/tools/'];

/** Vitest knows how long files take once they have run; the first time it goes by their sizes. */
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
    // The files of a worker share its loaded code, though not what that code keeps: see `test/fresh.ts`.
    isolate: false,
    setupFiles: 'test/fresh.ts',
    globalSetup: 'test/prepare.ts',
    pool: 'threads',
    sequence: { sequencer: LongestFirst },
    // Spares reading the code through Vite again: half the wait for a single file.
    experimental: { fsModuleCache: true },
    // What a test that has failed has logged; with `--silent=false` all.
    silent: 'passed-only',
    testTimeout: FOREVER,
    hookTimeout: FOREVER,
  },
});
