import { clock } from '../clock/clock.ts';

interface Load {
  /** Resolves or rejects the promise; null while the load is running. */
  settle: (() => void) | null;
  waitsItsTurn: boolean;
}

let loads: Load[] = [];

/**
 * Resolves the result of a load between two frames, never inside the call that requests it. With `waitsItsTurn`, it
 * resolves after all such loads that were requested earlier, however fast it was, so that the order is the same on
 * every device.
 */
export function resolveInOrder<T, R>(
  work: T | Promise<T>,
  finish: (result: T) => R,
  waitsItsTurn = true,
): Promise<R> {
  return new Promise((resolve, reject) => {
    const load: Load = { settle: null, waitsItsTurn };
    loads.push(load);
    const done = (result: T) => {
      clock.isAwaited = true;
      load.settle = () => {
        try {
          resolve(finish(result));
        } catch (error) {
          reject(error);
        }
      };
    };
    if (!(work instanceof Promise)) return done(work);
    work.then(done, (error) => {
      load.settle = () => reject(error);
    });
  });
}

/** Drops all pending loads: their promises never settle. */
export function dropPendingLoads(): void {
  loads = [];
}

clock.on('loads', () => {
  if (!loads.length) return;
  const waiting = loads;
  loads = [];
  let mustWait = false;
  const kept = waiting.filter((load) => {
    if (load.waitsItsTurn && !load.settle) mustWait = true;
    if (!load.settle || (load.waitsItsTurn && mustWait)) return true;
    load.settle();
    return false;
  });
  // A progress callback may have requested more loads.
  loads = kept.concat(loads);
});
