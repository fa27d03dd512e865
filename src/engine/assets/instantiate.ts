/*
 * Builds node trees from stored data or from an existing tree. Both ways work in two passes: first
 * all nodes and components are created, then component properties are filled in, because a
 * property may refer to a node that comes later in the tree. Both passes share the value copying
 * of `copyValue` and differ in the `swap` they give it: one looks up stored paths, the other looks
 * up copies.
 */
import type { Component, ComponentClass } from '../node/component.ts';
import { Node } from '../node/node.ts';
import { componentByName } from '../node/registry.ts';
import type { Prefab } from './asset.ts';
import { copyValue, UNCHANGED } from './copy-value.ts';
import type { NodeData, NodeRef } from './node-data.ts';

type Properties = Record<string, unknown>;

/**
 * Builds a node tree from a prefab. Its components start (`onLoad`, `onEnable`) when it is added to the stage:
 *
 *     parent.addChild(instantiate(prefab));
 */
export function instantiate(prefab: Prefab | NodeData): Node {
  // Collects one step for each component with properties, to be run once the tree is complete.
  const later: (() => void)[] = [];
  const node = build('data' in prefab ? prefab.data : prefab, later);
  // Node references are resolved after all nodes of the tree exist.
  for (const set of later) set();
  return node;
}

function build(data: NodeData, later: (() => void)[]): Node {
  const node = new Node(data.name);
  applyTransform(node, data);
  for (const [name, properties] of data.components ?? []) {
    const type = componentByName(name);
    if (!type) throw new Error(`node "${data.name}" has an unregistered component "${name}"`);
    const component = new type();
    // Attached before its properties are set, since references are looked up from
    // `component.node`.
    node.attach(component);
    if (properties) later.push(() => setProperties(component, properties));
  }
  for (const child of data.children ?? []) node.addChild(build(child, later));
  return node;
}

/**
 * Takes stored data as well as a live node, which `copyTree` passes in; the defaults matter only
 * for fields omitted in stored data.
 */
function applyTransform(node: Node, data: Omit<NodeData, 'components' | 'children'>): void {
  const { x = 0, y = 0, width = 0, height = 0, anchorX = 0.5, anchorY = 0.5, scaleX = 1, scaleY = 1 } = data;
  node.setPosition(x, y);
  node.setSize(width, height);
  node.setAnchor(anchorX, anchorY);
  node.setScale(scaleX, scaleY);
  node.angle = data.angle ?? 0;
  node.opacity = data.opacity ?? 255;
  node.active = data.active ?? true;
}

function setProperties(component: Component, properties: Properties): void {
  const resolve = (value: object) => {
    const reference = value as NodeRef;
    // Only a string in `node` makes a reference. In `{ node: { node: 'head' }, text: 'a' }` the
    // outer record is copied as plain data, and the inner one becomes the node.
    return typeof reference.node === 'string' ? resolveNodeRef(component.node, reference) : UNCHANGED;
  };
  for (const key in properties) {
    (component as unknown as Properties)[key] = copyValue(properties[key], resolve);
  }
}

function resolveNodeRef(from: Node, { node: path, component }: NodeRef): Node | Component {
  const node = from.find(path);
  // If the node exists but lacks the component, the result is empty too and the error below names
  // both.
  const found = node && component ? node.getComponent(component) : node;
  if (!found) throw new Error(`"${from.name}" refers to "${path}" ${component ?? ''}, which doesn't exist`);
  return found;
}

/**
 * Copies a node with its subtree, without a parent. References to nodes and components inside it point to their
 * copies.
 */
export function clone(source: Node): Node {
  const copies = new Map<object, object>();
  const node = copyTree(source, copies);
  // A node or component outside the subtree has no copy, so `copyValue` shares it as a class
  // instance.
  const swap = (value: object) => copies.get(value) ?? UNCHANGED;
  for (const [from, to] of copies) {
    if (from instanceof Node) continue;
    const { saved } = from.constructor as unknown as ComponentClass;
    // Fields outside `saved` keep what the constructor of the copy gave them.
    for (const key of saved) (to as Properties)[key] = copyValue((from as Properties)[key], swap);
    (to as Component).enabled = (from as Component).enabled;
  }
  return node;
}

/**
 * Enters each node and component in `copies` beside its copy; `clone` needs the full map before it
 * copies the first property.
 */
function copyTree(source: Node, copies: Map<object, object>): Node {
  const node = new Node(source.name);
  copies.set(source, node);
  applyTransform(node, source);
  for (const component of source.components) {
    const copy = new (component.constructor as ComponentClass)();
    node.attach(copy);
    copies.set(component, copy);
  }
  for (const child of source.children) node.addChild(copyTree(child, copies));
  return node;
}
