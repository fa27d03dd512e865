import { watch } from 'node:fs';
import { buildContent, INPUTS } from './build.ts';
import { runModule } from './run-module.ts';

/** Editors write a file in several steps. */
const QUIET = 80;

/** Builds the content again whenever one of its sources changes, and says so. Returns how to stop it. */
export function watchContent(onBuilt: () => void): () => void {
  let timer: NodeJS.Timeout | undefined;
  let isBuilding = false;
  let isStopped = false;

  const build = async () => {
    if (isBuilding) {
      wait();
      return;
    }
    isBuilding = true;
    try {
      await buildContent();
      if (!isStopped) onBuilt();
      // Wrong rows are built, too: it says which.
      await runModule('tools/content/check.ts').catch(() => {});
    } catch (error) {
      // The page keeps what was built last.
      console.error((error as Error).message);
    }
    isBuilding = false;
  };
  const wait = () => {
    clearTimeout(timer);
    if (!isStopped) timer = setTimeout(build, QUIET);
  };
  const watchers = INPUTS.map((input) => watch(input, { recursive: true }, wait));
  return () => {
    isStopped = true;
    clearTimeout(timer);
    for (const watcher of watchers) watcher.close();
  };
}
