/*
 * Returns a node's component of the given type, adding one if missing.
 */
import type { Component } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';

export function getOrAdd<T extends Component>(node: Node, type: new () => T): T {
  return node.getComponent(type) ?? node.addComponent(type);
}
