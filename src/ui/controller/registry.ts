import type { BIZBase } from './biz-base.ts';

type ControllerClass = new () => BIZBase;

const classes = new Map<string, ControllerClass>();

/** Screens and services open each other by these names. A text survives the minifier, a class name doesn't. */
export function registerController(name: string, type: ControllerClass): void {
  if (classes.has(name)) throw new Error(`there are two controllers ${name}`);
  classes.set(name, type);
}

/** Puts another one in its place, for tests and tools. Returns what undoes it. */
export function replaceController(name: string, type: ControllerClass): () => void {
  const replaced = classes.get(name);
  classes.set(name, type);
  return () => {
    if (replaced) classes.set(name, replaced);
    else classes.delete(name);
  };
}

export function controllerByName(name: string): ControllerClass | undefined {
  return classes.get(name);
}

export function controllerNames(): string[] {
  return [...classes.keys()];
}
