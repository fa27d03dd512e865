import type { Node } from '../node/node.ts';

/** A method of a component, by names: view files can hold it, and two of them can be compared. */
export interface MethodRef {
  target: Node;
  /** The name under which the component, or the class that it derives from, is registered. */
  component: string;
  method: string;
}

/** Does nothing once the target is gone. */
export function callMethod({ target, component, method }: MethodRef, ...args: unknown[]): void {
  if (!target.isValid) return;
  const owner = target.getComponent(component) as Record<string, unknown> | null;
  const found = owner?.[method];
  if (typeof found === 'function') found.apply(owner, args);
  else console.error(`"${target.name}" has no method "${method}" in a component "${component}"`);
}
