import { Change } from './change.ts';
import type { Component } from './component.ts';
import { Events, type Listener } from './events.ts';
import { activate, deactivate, destroyComponent } from './lifecycle.ts';
import { apply, applyInverse, type Matrix, multiply, type Point } from './matrix.ts';
import { type ComponentKey, componentByName } from './registry.ts';
import { RADIANS, Transform } from './transform.ts';

/** Changed nodes, collected for the display. Null if there is none, as in headless runs. */
export const drawing: { changed: Node[] | null } = { changed: null };

/** Destroyed nodes, which are removed at the end of the frame. */
export const leaving: Node[] = [];

let lastId = 0;

/**
 * An element of the scene tree. y points up, and a child's position is relative to its parent's anchor. Features may
 * declare fields of their own on this interface.
 */
export class Node extends Transform {
  readonly id = ++lastId;
  name: string;
  readonly components: readonly Component[] = [];
  /** True only for the stage, the root of the running scene. */
  isRunningRoot = false;
  /** The display object of this node, set by the drawing. */
  drawn: unknown = null;

  private events: Events | null = null;
  private parentNode: Node | null = null;
  private childNodes: Node[] = [];
  private valid = true;
  private isActive = true;
  private changes = 0;

  constructor(name = '') {
    super();
    this.name = name;
  }

  protected override resized(): void {
    this.events?.emit('size-changed');
    this.parentNode?.events?.emit('child-size-changed', this);
  }

  override changed(change: number): void {
    if (!drawing.changed) return;
    if (this.changes === 0) drawing.changed.push(this);
    this.changes |= change;
  }

  /** Returns the changes since the last call as bits and resets them. Only the drawing calls it. */
  takeChanges(): number {
    const { changes } = this;
    this.changes = 0;
    return changes;
  }

  worldMatrix(): Matrix {
    return this.parentNode ? multiply(this.parentNode.worldMatrix(), this.matrix()) : this.matrix();
  }

  get worldPosition(): Point {
    return this.parentNode ? this.parentNode.toWorld(this.x, this.y) : { x: this.x, y: this.y };
  }

  setWorldPosition(x: number, y: number): void {
    const place = this.parentNode ? this.parentNode.toLocal(x, y) : { x, y };
    this.setPosition(place.x, place.y);
  }

  /** Converts a point relative to this node's anchor to stage coordinates. */
  toWorld(x: number, y: number): Point {
    return apply(this.worldMatrix(), x, y);
  }

  toLocal(worldX: number, worldY: number): Point {
    return applyInverse(this.worldMatrix(), worldX, worldY);
  }

  // --- Tree

  get parent(): Node | null {
    return this.parentNode;
  }
  set parent(value: Node | null) {
    this.setParent(value);
  }

  get children(): readonly Node[] {
    return this.childNodes;
  }

  /** With `keepPlace`, the node keeps its position, size and rotation on the screen. */
  setParent(parent: Node | null, keepPlace = false, index = Number.POSITIVE_INFINITY): void {
    if (parent === this.parentNode) {
      if (parent && index !== Number.POSITIVE_INFINITY) this.siblingIndex = index;
      return;
    }
    for (let node = parent; node; node = node.parentNode) {
      if (node === this) throw new Error(`"${this.name}" can't be its own descendant`);
    }
    const world = keepPlace ? this.worldMatrix() : null;
    const old = this.parentNode;
    this.parentNode = parent;
    if (old) {
      old.childNodes = old.childNodes.filter((child) => child !== this);
      old.changed(Change.children);
    }
    if (parent) {
      if (world) this.setWorldMatrix(world);
      // Inserting creates a new array, so that a running iteration isn't disturbed. Appending, the usual case, needs
      // no copy.
      if (index >= parent.childNodes.length) parent.childNodes.push(this);
      else parent.childNodes = parent.childNodes.toSpliced(Math.max(0, index), 0, this);
      parent.changed(Change.children);
    }
    // Runs last, when the tree is consistent: lifecycle methods may change it again.
    if (this.activeInHierarchy) activate(this);
    else if (old) deactivate(this);
    old?.events?.emit('child-removed', this);
    this.events?.emit('parent-changed');
    parent?.events?.emit('child-added', this);
  }

  private setWorldMatrix(world: Matrix): void {
    const outer = this.parentNode!.worldMatrix();
    const origin = applyInverse(outer, world.x, world.y);
    const right = applyInverse({ ...outer, x: 0, y: 0 }, world.a, world.b);
    const up = applyInverse({ ...outer, x: 0, y: 0 }, world.c, world.d);
    // A mirrored node is stored as a negative horizontal scale, not as a rotation with a negative vertical one.
    const facing = right.x * up.y - right.y * up.x < 0 ? -1 : 1;
    this.setPosition(origin.x, origin.y);
    this.angle = Math.atan2(facing * right.y, facing * right.x) / RADIANS;
    this.setScale(facing * Math.hypot(right.x, right.y), Math.hypot(up.x, up.y));
  }

  addChild(child: Node): void {
    child.setParent(this);
  }

  /** An index beyond the end appends the child. */
  insertChild(child: Node, index: number): void {
    child.setParent(this, false, index);
  }

  /** Removes the node from the tree without destroying it. */
  removeFromParent(): void {
    this.setParent(null);
  }

  removeAllChildren(): void {
    for (const child of [...this.childNodes]) child.removeFromParent();
  }

  destroyAllChildren(): void {
    for (const child of [...this.childNodes]) child.destroy();
  }

  get siblingIndex(): number {
    return this.parentNode ? this.parentNode.childNodes.indexOf(this) : 0;
  }
  set siblingIndex(index: number) {
    if (!this.parentNode) return;
    const others = this.parentNode.childNodes.filter((child) => child !== this);
    others.splice(Math.max(0, index), 0, this);
    this.parentNode.childNodes = others;
    this.parentNode.changed(Change.children);
    this.parentNode.events?.emit('children-reordered');
  }

  sortChildren(compare: (a: Node, b: Node) => number): void {
    this.childNodes = this.childNodes.toSorted(compare);
    this.changed(Change.children);
    this.events?.emit('children-reordered');
  }

  /** Returns the first child with that name. */
  getChild(name: string): Node | null {
    return this.childNodes.find((child) => child.name === name) ?? null;
  }

  /** Finds a descendant by a path of names such as "content/title". Empty names in the path are skipped. */
  find(path: string): Node | null {
    let node: Node | null = this;
    for (const name of path.split('/')) {
      if (name && node) node = node.getChild(name);
    }
    return node;
  }

  /** All descendants, parents before their children. */
  *descendants(): Generator<Node> {
    for (const child of this.childNodes) {
      yield child;
      yield* child.descendants();
    }
  }

  // --- Active and alive

  get active(): boolean {
    return this.isActive;
  }
  set active(value: boolean) {
    if (value === this.isActive) return;
    this.isActive = value;
    this.changed(Change.active);
    this.parentNode?.events?.emit('child-active-changed', this);
    if (!value) deactivate(this);
    else if (this.valid && this.activeInHierarchy) activate(this);
  }

  /** Whether this node and all its ancestors up to the stage are active. */
  get activeInHierarchy(): boolean {
    let node: Node = this;
    while (node.isActive) {
      if (!node.parentNode) return node.isRunningRoot;
      node = node.parentNode;
    }
    return false;
  }

  /** False from the call of `destroy` on. */
  get isValid(): boolean {
    return this.valid;
  }

  /** Removes the node with its descendants at the end of the frame. `isValid` is false at once. */
  destroy(): void {
    if (!this.valid) return;
    this.valid = false;
    leaving.push(this);
  }

  /** Called at the end of the frame for each node in `leaving`. */
  leave(): void {
    this.setParent(null);
    this.end();
  }

  private end(): void {
    this.valid = false;
    for (const component of this.components) destroyComponent(component);
    for (const child of this.childNodes) child.end();
    this.events?.emit('node-destroyed', this);
    this.events = null;
  }

  // --- Components

  addComponent<T extends Component>(key: (new () => T) | string): T {
    const type = typeof key === 'string' ? (componentByName(key) as (new () => T) | undefined) : key;
    if (!type) throw new Error(`no component is registered as "${key}"`);
    const component = new type();
    this.attach(component);
    component.begin();
    return component;
  }

  /** Adds a component without starting it, for trees that are built first and started as a whole. */
  attach(component: Component): void {
    (component as { node: Node }).node = this;
    (this.components as Component[]).push(component);
    this.changed(Change.look);
  }

  removeComponent(component: Component): void {
    if (!this.components.includes(component)) return;
    // Creates a new array, since a component may remove itself while all are iterated.
    (this as { components: readonly Component[] }).components = this.components.filter(
      (other) => other !== component,
    );
    destroyComponent(component);
    this.changed(Change.look);
  }

  /** Also finds components of derived classes. */
  getComponent<T extends Component>(key: ComponentKey<T>): T | null {
    const type = typeof key === 'string' ? componentByName(key) : key;
    if (!type) return null;
    for (const component of this.components) {
      if (component instanceof type) return component as T;
    }
    return null;
  }

  /** Searches this node, then its descendants depth-first. */
  getComponentInChildren<T extends Component>(key: ComponentKey<T>): T | null {
    const own = this.getComponent(key);
    if (own) return own;
    for (const child of this.childNodes) {
      const found = child.getComponentInChildren(key);
      if (found) return found;
    }
    return null;
  }

  getComponentsInChildren<T extends Component>(key: ComponentKey<T>): T[] {
    const found: T[] = [];
    for (const node of [this, ...this.descendants()]) {
      const component = node.getComponent(key);
      if (component) found.push(component);
    }
    return found;
  }

  // --- Events

  on(type: string, listener: Listener, owner: unknown = null): void {
    this.events ??= new Events();
    this.events.on(type, listener, owner);
  }

  once(type: string, listener: Listener, owner: unknown = null): void {
    this.events ??= new Events();
    this.events.on(type, listener, owner, true);
  }

  off(type: string, listener?: Listener, owner: unknown = null): void {
    this.events?.off(type, listener, owner);
  }

  hasListener(type: string): boolean {
    return this.events?.has(type) ?? false;
  }

  emit(type: string, ...args: unknown[]): void {
    this.events?.emit(type, ...args);
  }
}
