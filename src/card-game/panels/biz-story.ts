import { TimeUtil } from '../../core/time/time-util.ts';
import { BIZBase } from '../../ui/controller/biz-base.ts';
import { registerController } from '../../ui/index.ts';

/** Scenes have no pictures here: each is over in the next frame, and whoever waits for it goes on. */
class BIZStory extends BIZBase {
  private whenOver: (() => void) | null = null;

  SetType(_kind: number, _look: number, _flag?: unknown): void {}

  SetPlayOver(then: () => void): void {
    this.whenOver = then;
  }

  Play(_scene: string): void {
    TimeUtil.setTimeout(0, () => this.whenOver?.());
  }
}

registerController('BIZStory', BIZStory);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZStory: BIZStory;
  }
}
