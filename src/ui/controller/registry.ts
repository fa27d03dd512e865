import type { BIZBase } from './biz-base.ts';

interface ControllerClass {
  new (): BIZBase;
  /** Opens each time, even while an earlier one still loads. Others open once for several quick taps. */
  readonly isRepeatable?: boolean;
}

const classes = new Map<string, ControllerClass>();

/**
 * Registers a controller by the name under which `APP.BIZ` opens it: `registerController('BIZMail', BIZMail)`. Class
 * names don't survive the minifier.
 */
export function registerController(name: string, type: ControllerClass): void {
  if (classes.has(name)) throw new Error(`there are two controllers ${name}`);
  classes.set(name, type);
}

/** Replaces a controller in tests and tools. Returns a function that restores it. */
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
