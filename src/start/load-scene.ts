import { assets } from '../engine/assets/assets.ts';
import { instantiate } from '../engine/assets/instantiate.ts';
import { Button } from '../engine/controls/button.ts';
import { ProgressBar } from '../engine/controls/progress-bar.ts';
import { Node } from '../engine/node/node.ts';
import { registerComponent } from '../engine/node/registry.ts';
import { runScene } from '../engine/node/scene.ts';
import { Label } from '../engine/text/label.ts';
import { LOAD_FAILED } from '../net/feedback.ts';
import { BaseComponent, withParts } from '../ui/view/base-component.ts';

const parts = {
  progress_bar: ProgressBar,
  /** Moves with the filled end of the bar. */
  progress_sign: Node,
  txtLoadDesc: Label,
  btnRetry: Button,
  audioNode: Node,
  musicNode: Node,
  socketNode: Node,
};

/** The loading scene: shows the progress until the game's own scene replaces it. */
export class LoadScene extends withParts(BaseComponent, parts) {
  static async open(): Promise<LoadScene> {
    const scene = instantiate(await assets.load('load:LoadScene', 'prefab'));
    runScene(scene);
    return scene.addComponent(LoadScene);
  }

  showProgress(percent: number, text: string): void {
    const { btnRetry, progress_bar, progress_sign, txtLoadDesc } = this;
    // Steps still running after a failure must not replace the retry button.
    if (btnRetry.node.active) return;
    const { x, width } = progress_bar.node;
    progress_bar.progress = percent / 100;
    progress_sign.x = x + width * (percent / 100 - 0.5);
    txtLoadDesc.text = `${text}...${percent}%`;
  }

  /** Runs `work` until it succeeds. After each failure, the player can retry; `onRetry` then runs first. */
  async retryUntilDone<T>(work: () => Promise<T>, onRetry: () => unknown = () => {}): Promise<T> {
    for (;;) {
      try {
        return await work();
      } catch (error) {
        console.error('start', error);
        await this.askForRetry();
        await onRetry();
      }
    }
  }

  private askForRetry(): Promise<void> {
    const { btnRetry, progress_bar, progress_sign, txtLoadDesc } = this;
    const show = (hasFailed: boolean) => {
      btnRetry.node.active = hasFailed;
      progress_bar.node.active = progress_sign.active = !hasFailed;
    };
    txtLoadDesc.text = LOAD_FAILED;
    show(true);
    return new Promise((resolve) => {
      btnRetry.node.once('click', () => {
        show(false);
        resolve();
      });
    });
  }
}

registerComponent('LoadScene', LoadScene);
