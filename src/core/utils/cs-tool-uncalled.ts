import { Skeleton } from '../../engine/motion/skeleton.ts';
import type { Node } from '../../engine/node/node.ts';

/** Plays animations of the figure on a node. Nodes without a figure are ignored. */
export class CSTool {
  /** Starts from the setup pose. The callback is not called for a looping animation. */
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

  /** Colour components and alpha, 0 to 255. */
  static SetSkeletionGraphicColor(node: Node, red: number, green: number, blue: number, alpha: number): void {
    const skeleton = node.getComponent(Skeleton);
    if (!skeleton) return;
    skeleton.color = (red << 16) | (green << 8) | blue;
    node.opacity = alpha;
  }
}
