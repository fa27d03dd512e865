import { clock } from '../clock/clock.ts';

interface Load {
  /** Set once it has finished or failed. */
  settle: (() => void) | null;
  waitsItsTurn: boolean;
}

let loads: Load[] = [];

/**
 * Gives the result of a load between two frames, never inside the call that asks for it. One that waits its
 * turn comes after all such loads asked for before it, however fast it was: what the game does next then
 * happens in one order on every device.
 */
export function handOver<T, R>(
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

/** Nobody hears any more of the loads under way. */
export function forgetLoads(): void {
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
  // A progress callback may have asked for more.
  loads = kept.concat(loads);
});
