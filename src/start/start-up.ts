import { TimeUtil } from '../core/time/time-util.ts';
import { assets } from '../engine/assets/assets.ts';
import { LOAD_FAILED } from '../net/feedback.ts';
import { tryRestart } from '../net/restart.ts';
import { LoadScene } from './load-scene.ts';
import { showPlainText } from './plain-text-scene.ts';

type ShowProgress = (percent: number, text: string) => void;

/** Milliseconds before the first retry of the loading scene; doubled for each further one. */
const FIRST_RETRY = 1000;
const LONGEST_RETRY = 30_000;

/**
 * Starts the game from an empty stage. The game's code is only loaded after the loading scene is visible, so this
 * file must not import it. `download` is for platforms where bundles must be downloaded first.
 */
export async function startUp(download?: (showProgress: ShowProgress) => Promise<void>): Promise<void> {
  const scene = await openLoadScene();
  scene.showProgress(0, '加载脚本');
  if (!download) loadSignIn();
  // Only a restart finds the code again if a new release has replaced it. Besides, some browsers never fetch a failed
  // script twice.
  const game = await scene.retryUntilDone(() => import('./game.ts'), tryRestart);
  game.prepare(scene);
  const showProgress: ShowProgress = (percent, text) => scene.showProgress(percent, text);
  if (download) await scene.retryUntilDone(() => download(showProgress));
  await scene.retryUntilDone(() => game.load(showProgress));
  await scene.retryUntilDone(game.open);
}

/** Views of the sign-in, and those of a lost connection. */
const SIGN_IN = [
  ...['login:UILogin', 'common:UISmallLoading', 'common:UILostLink'],
  ...['ui:common/UIDialog', 'ui:common/UIDialogBig', 'ui:common/UITips', 'main:GameScene'],
];

/** Fetches what the sign-in shows beside the game's code, which otherwise asks for it only when it has arrived. */
function loadSignIn(): void {
  const ignore = () => {};
  assets.loadAll(SIGN_IN, 'prefab').catch(ignore);
  assets.loadFolder('config:table/first').catch(ignore);
  for (const bundle of ['resources', 'music']) assets.loadBundle(bundle).catch(ignore);
}

/** Retries loading the first scene with growing pauses, or at once when the player taps. */
async function openLoadScene(): Promise<LoadScene> {
  for (let wait = FIRST_RETRY; ; wait = Math.min(2 * wait, LONGEST_RETRY)) {
    try {
      return await LoadScene.open();
    } catch (error) {
      console.error('start', error);
      const later = TimeUtil.waitSeconds(wait);
      await Promise.race([showPlainText(`${LOAD_FAILED}\n点击屏幕重试`), later]);
      TimeUtil.cancelSeconds(later);
    }
  }
}
