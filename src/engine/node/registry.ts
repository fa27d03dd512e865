import type { Component, ComponentClass } from './component.ts';

const classes = new Map<string, ComponentClass>();
const names = new WeakMap<object, string>();

/**
 * Registers a component under the name that view files use. Class names don't work for that, since minifiers change
 * them.
 */
export function registerComponent(name: string, type: ComponentClass): void {
  classes.set(name, type);
  names.set(type, name);
}

export function componentByName(name: string): ComponentClass | undefined {
  return classes.get(name);
}

export function nameOfComponent(type: object): string | undefined {
  return names.get(type);
}

/** A component class, or its registered name. */
export type ComponentKey<T extends Component> = (abstract new () => T) | string;
