import type { MiniGameRuntime } from '../../core/platform/minigame/runtime.ts';

declare global {
  /** The platform's binding, set before this file runs. */
  var miniGame: MiniGameRuntime;
}

/** Milliseconds before a retry if the player can't be asked. */
const RETRY_PAUSE = 3000;

/** Loads the game's code as a sub-package, because the main package has a size limit. */
async function start(): Promise<void> {
  for (;;) {
    try {
      await miniGame.loadSubPackage('subpackages/Script', () => {});
      const { startMiniGame: begin } = await import('./begin.ts');
      await begin(miniGame);
      return;
    } catch (error) {
      console.error('start', error);
      const content = '加载失败，请检查网络后重试';
      await miniGame
        .modal({ title: '', content, showCancel: false, confirmText: '重试' })
        .catch(() => new Promise((resolve) => setTimeout(resolve, RETRY_PAUSE)));
    }
  }
}

void start();
