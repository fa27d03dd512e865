import { APP } from '../../core/app.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { screen } from '../../engine/platform/screen.ts';
import type { BIZLoading } from './biz-loading.ts';

/** Seconds before the loading screen shows. */
const SHOW_AFTER = 0.4;
/** Percentage shown until `load` reports its progress. */
const INITIAL_PERCENT = 50;

/**
 * Shows the loading screen if `load` takes long. Until then the previous screen stays visible, though it has closed.
 * `load` may report its progress, from 0 to 100. Nothing shows if the player no longer waits for it.
 */
export async function withLoadingScreen<T>(
  load: (progress: (percent: number) => void) => Promise<T>,
  isWaiting = () => true,
): Promise<T> {
  let cover: BIZLoading | null = null;
  let percent = INITIAL_PERCENT;
  const unfreeze = screen.freeze();
  const timer = TimeUtil.setTimeout(SHOW_AFTER, () => {
    unfreeze();
    if (!isWaiting()) return;
    cover = APP.BIZ.Additive('BIZLoading');
    cover?.UpdateProgress(percent, 100);
  });
  try {
    return await load((now) => {
      percent = now;
      cover?.UpdateProgress(percent, 100);
    });
  } finally {
    unfreeze();
    TimeUtil.cancelTimeout(timer);
    if (cover) APP.BIZ.BranchClose(cover);
  }
}
