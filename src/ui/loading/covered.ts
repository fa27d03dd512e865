import { APP } from '../../core/app.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import type { BIZLoading } from './biz-loading.ts';

/** Seconds that a screen may take to come before something shows in its place. */
const SOON = 0.4;

/** Covers the screen if that takes longer. */
export async function covered<T>(loading: Promise<T>): Promise<T> {
  let cover: BIZLoading | null = null;
  const timer = TimeUtil.setTimeout(SOON, () => {
    cover = APP.BIZ.Additive('BIZLoading');
    cover?.UpdateProgress(50, 100);
  });
  try {
    return await loading;
  } finally {
    TimeUtil.cancelTimeout(timer);
    if (cover) APP.BIZ.BranchClose(cover);
  }
}
