import { mkdir, rm, stat } from 'node:fs/promises';

/** Longer than any build takes: whoever held the lock for so long has died. */
const STALE = 60_000;

/** Runs the work when no other process does the same: a page server and a test run may build at once. */
export async function alone<T>(lock: string, work: () => Promise<T>): Promise<T> {
  while (!(await take(lock))) await new Promise((resolve) => setTimeout(resolve, 50));
  try {
    return await work();
  } finally {
    await rm(lock, { recursive: true, force: true });
  }
}

async function take(lock: string): Promise<boolean> {
  try {
    await mkdir(lock);
    return true;
  } catch {
    const since = await stat(lock).then(
      ({ mtimeMs }) => mtimeMs,
      () => Date.now(),
    );
    if (Date.now() - since > STALE) await rm(lock, { recursive: true, force: true });
    return false;
  }
}
