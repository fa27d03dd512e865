import { TimeUtil } from '../core/time/time-util.ts';
import { LoadScene } from './load-scene.ts';

/**
 * From an empty stage to the running game. The game's code is fetched only when the first picture stands:
 * nothing here may import it.
 */
export async function startUp(): Promise<void> {
  const scene = await firstPicture();
  scene.showProgress(0, '加载脚本');
  const game = await scene.insist(() => import('./game.ts'));
  game.prepare(scene);
  await scene.insist(() => game.load((percent, text) => scene.showProgress(percent, text)));
  await scene.insist(game.open);
}

/** Without it there is nothing yet to tell the player with: it is asked for until it comes. */
async function firstPicture(): Promise<LoadScene> {
  for (;;) {
    try {
      return await LoadScene.open();
    } catch (error) {
      console.error('start', error);
      await TimeUtil.waitSeconds(1000);
    }
  }
}
