import { readFile, rm, writeFile } from 'node:fs/promises';

/** Milliseconds between two attempts to take the lock. */
const PAUSE = 50;
/** Attempts after which a message explains the delay. */
const TRIES_BEFORE_MESSAGE = 20;

/** Runs the work under a lock file, since a page server and a test run may build at the same time. */
export async function withLock<T>(lock: string, work: () => Promise<T>): Promise<T> {
  for (let tries = 0; !(await take(lock)); tries++) {
    if (tries === TRIES_BEFORE_MESSAGE) console.log('Waiting for another process that builds the content …');
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
  }
  try {
    return await work();
  } finally {
    await rm(lock, { force: true });
  }
}

/** Creates the lock file with this process's id. Deletes the file if the process that created it no longer runs. */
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
    // The process runs under another user.
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}
