import { clock } from '../clock/clock.ts';
import type { Component } from './component.ts';
import type { Node } from './node.ts';

type Updated = Component & { update: (seconds: number) => void };
type LateUpdated = Component & { lateUpdate: (seconds: number) => void };

const toStart: Component[] = [];
const updated = new Set<Updated>();
const updatedLate = new Set<LateUpdated>();

/** Enables the components of a node that became active on the stage, then those of its descendants. */
export function activate(node: Node): void {
  for (const component of node.components) enable(component);
  for (const child of [...node.children]) {
    if (child.active && child.parent === node && node.activeInHierarchy) activate(child);
  }
}

/** Disables the components of a node that became inactive, then those of its descendants. */
export function deactivate(node: Node): void {
  for (const component of node.components) {
    // An `onDisable` may have activated the node again.
    if (!node.activeInHierarchy) disable(component);
  }
  for (const child of [...node.children]) {
    if (child.active && !child.activeInHierarchy) deactivate(child);
  }
}

export function enable(component: Component): void {
  if (!component.node.activeInHierarchy || !component.isValid) return;
  if (!component.isLoaded) {
    component.isLoaded = true;
    callSafely(component, () => component.onLoad?.());
  }
  // `onLoad` may have disabled or removed the component or its node.
  if (!component.isValid || !component.enabled || component.isRunning) return;
  if (!component.node.activeInHierarchy) return;
  component.isRunning = true;
  if (component.update) updated.add(component as Updated);
  if (component.lateUpdate) updatedLate.add(component as LateUpdated);
  if (!component.isStarted) toStart.push(component);
  callSafely(component, () => component.onEnable?.());
}

export function disable(component: Component): void {
  if (!component.isRunning) return;
  component.isRunning = false;
  updated.delete(component as Updated);
  updatedLate.delete(component as LateUpdated);
  callSafely(component, () => component.onDisable?.());
}

export function destroyComponent(component: Component): void {
  // A component may be finished twice: by its node and by the node's parent.
  if (!component.isValid) return;
  component.isValid = false;
  disable(component);
  if (component.isLoaded) callSafely(component, () => component.onDestroy?.());
}

function callSafely(component: Component, step: () => void): void {
  try {
    step();
  } catch (error) {
    console.error(`${component.constructor.name} on ${component.node.name}`, error);
  }
}

function startComponents(): void {
  // Iterates the live array, so that components added by a `start` also start in this frame.
  for (const component of toStart) {
    if (!component.isRunning || component.isStarted) continue;
    component.isStarted = true;
    callSafely(component, () => component.start?.());
  }
  toStart.length = 0;
}

clock.on('update', (seconds) => {
  startComponents();
  for (const component of updated) {
    if (!component.isStarted) continue;
    try {
      component.update(seconds);
    } catch (error) {
      console.error(`update of ${component.constructor.name}`, error);
    }
  }
});

clock.on('lateUpdate', (seconds) => {
  for (const component of updatedLate) {
    if (!component.isStarted) continue;
    try {
      component.lateUpdate(seconds);
    } catch (error) {
      console.error(`lateUpdate of ${component.constructor.name}`, error);
    }
  }
});
