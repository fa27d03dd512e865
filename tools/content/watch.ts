import { watch } from 'node:fs';
import { buildContent, INPUTS } from './build.ts';
import { runModule } from './run-module.ts';

/** Milliseconds without changes before a build starts, because editors write a file in several steps. */
const QUIET = 80;

/** Rebuilds the content whenever a source file changes, and calls `onBuilt`. Returns a function that stops it. */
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
      // The build includes wrong rows; the check prints them.
      await runModule('tools/content/check.ts').catch(() => {});
    } catch (error) {
      // After a failed build, the page keeps the previous one.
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
