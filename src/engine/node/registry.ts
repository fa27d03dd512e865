import type { Component, ComponentClass } from './component.ts';

const classes = new Map<string, ComponentClass>();
const names = new WeakMap<object, string>();

/** Components are found by name, in view files and in code; a text survives the minifier, a class name doesn't. */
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

/** A component class, or the name it is registered under. */
export type ComponentKey<T extends Component> = (abstract new () => T) | string;
