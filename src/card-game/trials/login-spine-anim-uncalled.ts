import { Platform } from '../../core/platform/platform.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';

/** The opening animation of the sign-in: three figures enter together and then idle. */
export class LoginSpineAnim {
  readonly spineAnimArr: readonly Skeleton[];

  constructor(readonly nodeAnim: Node) {
    this.spineAnimArr = ['1', '2', '3'].map((name) => nodeAnim.getChild(name)!.getComponent(Skeleton)!);
  }

  /** Resolves when all figures have entered. Debug builds skip the entrance. */
  async play(): Promise<void> {
    const all = this.spineAnimArr.map((_, index) => index);
    if (Platform.isDebug) {
      console.log('调试模式: 跳过开场动画！');
      for (const index of all) this.playIdel(index);
    } else {
      await Promise.all(all.map((index) => this.playInToIdel(index)));
    }
  }

  playInToIdel(index: number): Promise<void> {
    const skeleton = this.spineAnimArr[index]!;
    return new Promise((resolve) => {
      skeleton.onComplete = () => {
        skeleton.onComplete = null;
        this.playIdel(index);
        resolve();
      };
      skeleton.setAnimation(0, 'in');
    });
  }

  playIdel(index: number): void {
    this.spineAnimArr[index]!.setAnimation(0, 'idle', true);
  }
}
