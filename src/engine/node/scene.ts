import { clock } from '../clock/clock.ts';
import { screen } from '../platform/screen.ts';
import { leaving, Node } from './node.ts';

/**
 * The root of everything: below it the running scene and the nodes that outlive scenes. It covers what the
 * window shows, and places on it count from the lower left corner.
 */
export const stage = new Node('stage');
stage.isRunningRoot = true;
stage.setAnchor(0, 0);
const fill = () => stage.setSize(screen.width, screen.height);
fill();
screen.on('resize', fill);

let current: Node | null = null;

export function currentScene(): Node | null {
  return current;
}

/** Replaces the running scene; the old one is destroyed, persistent nodes stay. */
export function runScene(scene: Node): void {
  current?.destroy();
  current?.removeFromParent();
  current = scene;
  stage.insertChild(scene, 0);
}

/** Keeps a node, with all below it, over changes of the scene. */
export function persist(node: Node): void {
  node.setParent(stage, true);
}

/** For tests: ends every node on the stage at once. */
export function clearStage(): void {
  current = null;
  stage.destroyAllChildren();
  endLeaving();
}

function endLeaving(): void {
  // What an `onDestroy` destroys leaves in the same frame.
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
