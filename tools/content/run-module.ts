import { spawn } from 'node:child_process';

/** Runs a TypeScript file in a new process. Throws if it fails. */
export function runModule(file: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const child = spawn(process.execPath, ['--import', 'tsx', file], {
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
