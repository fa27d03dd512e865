import { TimeUtil } from '../../core/time/time-util.ts';

/**
 * Waits until `load` has finished or failed, but not for long: for effects, without which a screen can open as well.
 *
 *     await inTime(() => resourceManager.resPrefabShop.loadGemChest());
 */
export function inTime(load: () => Promise<unknown>, seconds = 2): Promise<void> {
  return new Promise((resolve) => {
    TimeUtil.setTimeout(seconds, resolve);
    load().then(
      () => resolve(),
      () => resolve(),
    );
  });
}
