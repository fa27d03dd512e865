import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';

/** Plays a node's figure; a node without one is left alone. */
export class CSTool {
  /** Begins from the setup pose. The callback is for an animation that ends. */
  static PlaySkeletonGraphic(
    node: Node,
    track: number,
    name: string,
    loop: boolean,
    callback?: (() => void) | null,
  ): void {
    const skeleton = node.getComponent(Skeleton);
    if (!skeleton) return;
    skeleton.setToSetupPose();
    skeleton.setAnimation(track, name, loop);
    if (!loop && callback) skeleton.onComplete = () => callback();
  }

  static AddPlaySkeletonGraphic(node: Node, track: number, name: string, loop: boolean, delay: number): void {
    node.getComponent(Skeleton)?.addAnimation(track, name, loop, delay);
  }

  static ClearSkeletonGraphicTrack(node: Node, track: number): void {
    node.getComponent(Skeleton)?.clearTrack(track);
  }

  /** Each part 0 to 255. */
  static SetSkeletionGraphicColor(node: Node, red: number, green: number, blue: number, alpha: number): void {
    const skeleton = node.getComponent(Skeleton);
    if (!skeleton) return;
    skeleton.color = (red << 16) | (green << 8) | blue;
    node.opacity = alpha;
  }
}
