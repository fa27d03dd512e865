import { clock } from '../clock/clock.ts';
import { screen } from '../platform/screen.ts';
import { leaving, Node } from './node.ts';

/**
 * Root of the node tree: the running scene and persistent nodes are its children. It covers the visible area;
 * coordinates start at the lower left corner.
 */
export const stage = new Node('stage');
stage.isRunningRoot = true;
stage.setAnchor(0, 0);
const fill = () => stage.setSize(screen.width, screen.height);
fill();
screen.on('resize', fill);

let current: Node | null = null;

/** For tests. */
export function currentScene(): Node | null {
  return current;
}

/** Replaces the running scene. The old one is destroyed, persistent nodes remain. */
export function runScene(scene: Node): void {
  current?.destroy();
  current?.removeFromParent();
  current = scene;
  stage.insertChild(scene, 0);
}

/** Moves a node to the stage, where it outlives changes of the scene. */
export function persist(node: Node): void {
  node.setParent(stage, true);
}

/** For tests: destroys all nodes on the stage at once. */
export function clearStage(): void {
  current = null;
  stage.destroyAllChildren();
  endLeaving();
}

function endLeaving(): void {
  // Iterates the live array: nodes destroyed by an `onDestroy` leave in the same frame.
  for (const node of leaving) {
    try {
      node.leave();
    } catch (error) {
      console.error('leave', error);
    }
  }
  leaving.length = 0;
}

clock.on('leave', endLeaving);
