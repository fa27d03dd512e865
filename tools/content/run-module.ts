import { spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';

/** Runs a TypeScript file in a process of its own. What went wrong in it is in the error. */
export function runModule(file: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, ['--import', 'tsx', file], {
      // Node's own four threads for drawing and packing would leave cores idle.
      env: { ...process.env, UV_THREADPOOL_SIZE: String(availableParallelism()) },
      stdio: ['ignore', 'inherit', 'pipe'],
    });
    let errors = '';
    child.stderr.on('data', (data) => {
      errors += data;
    });
    child.on('close', (code) => {
      if (code === 0) resolve();
      else reject(new Error(errors.trim() || `${file} ended with code ${code}`));
    });
  });
}
