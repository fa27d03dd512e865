import type { BIZBase } from './biz-base.ts';

type ControllerClass = new () => BIZBase;

const classes = new Map<string, ControllerClass>();

/** Screens and services open each other by these names. A text survives the minifier, a class name doesn't. */
export function registerController(name: string, type: ControllerClass): void {
  classes.set(name, type);
}

export function controllerByName(name: string): ControllerClass | undefined {
  return classes.get(name);
}

export function controllerNames(): string[] {
  return [...classes.keys()];
}
