import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';
import { MyTS } from './my-ts.ts';
import { ObjectPond } from './object-pond.ts';

/** An effect that plays once and then removes itself. Place and scale may be set before it is loaded. */
export class SpineMovie {
  private node: Node | null = null;
  private x = 0;
  private y = 0;
  private scale = 1;

  constructor(private readonly layer = MyTS.uiUpNode) {}

  /**
   * Loads and plays the effect. `spineName`: the child with the skeleton. `falseActiveArr`: indexes of that node's
   * children to hide.
   */
  async init(
    prefabPath: string,
    spineName: string,
    animation: string,
    falseActiveArr: readonly number[] = [],
  ): Promise<void> {
    const node = await ObjectPond.getSpine(prefabPath);
    // The battle may have ended meanwhile.
    if (!node || !this.layer?.isValid) return;
    this.node = node;
    node.setPosition(this.x, this.y);
    node.setScale(this.scale);
    const skeleton = node.getChild(spineName)?.getComponent(Skeleton);
    if (!skeleton) {
      MyTS.error('配置错误，', prefabPath, '找不到：', spineName);
      return;
    }
    if (!MyTS.isShowMask) this.hide(skeleton.node, prefabPath, falseActiveArr);
    this.layer.addChild(node);
    skeleton.onComplete = () => node.destroy();
    if (animation) skeleton.setAnimation(0, animation);
  }

  private hide(node: Node, prefabPath: string, indexes: readonly number[]): void {
    for (const index of indexes) {
      const child = node.children[index];
      if (child) child.active = false;
      else MyTS.error('配置错误，', prefabPath, '找不到falseActive：', index);
    }
  }

  setPosition(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.node?.setPosition(x, y);
  }

  setScale(scale: number): void {
    this.scale = scale;
    this.node?.setScale(scale);
  }
}
