import { type ChildProcess, spawn } from 'node:child_process';
import { watch } from 'node:fs';
import { join } from 'node:path';

/** Editors write a file in several steps. */
const QUIET = 80;

/** Builds the content again whenever one of its sources changes, and says so. Returns how to stop it. */
export function watchContent(onBuilt: () => void): () => void {
  let timer: NodeJS.Timeout | undefined;
  let running: ChildProcess | null = null;
  let again = false;

  // A process of its own: this one keeps the modules that it has loaded.
  const build = () => {
    if (running) {
      again = true;
      return;
    }
    running = spawn(process.execPath, ['--import', 'tsx', join('tools', 'content', 'build.ts')], {
      stdio: 'inherit',
    });
    running.on('close', (code) => {
      running = null;
      if (again) {
        again = false;
        build();
      } else if (code === 0) onBuilt();
    });
  };
  const watchers = ['content', join('tools', 'content'), join('src', 'config')].map((folder) =>
    watch(folder, { recursive: true }, () => {
      clearTimeout(timer);
      timer = setTimeout(build, QUIET);
    }),
  );
  return () => {
    clearTimeout(timer);
    for (const watcher of watchers) watcher.close();
    running?.kill();
  };
}
