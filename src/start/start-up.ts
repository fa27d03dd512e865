import { TimeUtil } from '../core/time/time-util.ts';
import { LOAD_FAILED } from '../net/feedback.ts';
import { tellWithoutPictures } from './bare-scene.ts';
import { LoadScene } from './load-scene.ts';

type ShowProgress = (percent: number, text: string) => void;

/** Milliseconds until the first picture is asked for again. */
const FIRST_WAIT = 1000;
const LONGEST_WAIT = 30_000;

/**
 * From an empty stage to the running game. The game's code is fetched only when the first picture stands:
 * nothing here may import it. `download` is for platforms on which the bundles don't lie beside the game.
 */
export async function startUp(download?: (showProgress: ShowProgress) => Promise<void>): Promise<void> {
  const scene = await firstPicture();
  scene.showProgress(0, '加载脚本');
  const game = await scene.insist(() => import('./game.ts'));
  game.prepare(scene);
  const showProgress: ShowProgress = (percent, text) => scene.showProgress(percent, text);
  if (download) await scene.insist(() => download(showProgress));
  await scene.insist(() => game.load(showProgress));
  await scene.insist(game.open);
}

/** It is asked for until it comes, ever more rarely; a player who can't wait taps. */
async function firstPicture(): Promise<LoadScene> {
  for (let wait = FIRST_WAIT; ; wait = Math.min(2 * wait, LONGEST_WAIT)) {
    try {
      return await LoadScene.open();
    } catch (error) {
      console.error('start', error);
      const later = TimeUtil.waitSeconds(wait);
      await Promise.race([tellWithoutPictures(`${LOAD_FAILED}\n点击屏幕重试`), later]);
      TimeUtil.cancelSeconds(later);
    }
  }
}
