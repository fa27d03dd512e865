import { readFile, rm, writeFile } from 'node:fs/promises';

/** Milliseconds. */
const PAUSE = 50;
/** After so many the user is told why nothing happens. */
const QUIET_TRIES = 20;

/** Runs the work when no other process does the same: a page server and a test run may build at once. */
export async function alone<T>(lock: string, work: () => Promise<T>): Promise<T> {
  for (let tries = 0; !(await take(lock)); tries++) {
    if (tries === QUIET_TRIES) console.log('Waiting for another process that builds the content …');
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
  }
  try {
    return await work();
  } finally {
    await rm(lock, { force: true });
  }
}

/** The lock holds the number of the process that has it; one that died with it has none. */
async function take(lock: string): Promise<boolean> {
  try {
    await writeFile(lock, String(process.pid), { flag: 'wx' });
    return true;
  } catch {
    const owner = Number(await readFile(lock, 'utf8').catch(() => ''));
    if (owner && !isRunning(owner)) await rm(lock, { force: true });
    return false;
  }
}

function isRunning(pid: number): boolean {
  try {
    process.kill(pid, 0);
    return true;
  } catch (error) {
    // It runs, but belongs to somebody else.
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}
