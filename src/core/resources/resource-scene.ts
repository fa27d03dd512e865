/*
 * Starts the game from the `GameScene` prefab of the MAIN bundle: it creates the scene, makes it
 * the running one and only then adds the component, which is looked up by its registered name.
 */
import { assets } from '../../engine/assets/assets.ts';
import { instantiate } from '../../engine/assets/instantiate.ts';
import type { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { runScene } from '../../engine/node/scene.ts';
import { Bundle_Name } from './bundle-name.ts';

export class ResourceScene {
  /** Runs the game's scene and adds a component to its canvas. */
  async loadSceneBindScriptByString(label: string, component: string): Promise<Component> {
    try {
      const scene = instantiate(await assets.load(`${Bundle_Name.MAIN}:GameScene`, 'prefab'));
      scene.name = `${label}:${component}`;
      runScene(scene);
      // If `Canvas` isn't found, a new `ScriptNode` under the scene carries the component.
      return (scene.getChild('Canvas') ?? addScriptNode(scene)).addComponent(component);
    } catch (error) {
      console.error(' GameScene场景启动失败!', error);
      // Thrown again after logging, so that the caller's promise rejects too.
      throw error;
    }
  }
}

export const resourceScene = new ResourceScene();

function addScriptNode(scene: Node): Node {
  const node = new Node('ScriptNode');
  scene.addChild(node);
  return node;
}
