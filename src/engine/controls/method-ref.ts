import type { Node } from '../node/node.ts';

/** Names a method of a component. Unlike a function, it can be stored in view files and compared. */
export interface MethodRef {
  target: Node;
  /** Registered name of the component or of its base class. */
  component: string;
  method: string;
}

/** Calls the method; does nothing after the target node was destroyed. */
export function callMethod({ target, component, method }: MethodRef, ...args: unknown[]): void {
  if (!target.isValid) return;
  const owner = target.getComponent(component) as Record<string, unknown> | null;
  const found = owner?.[method];
  if (typeof found === 'function') found.apply(owner, args);
  else console.error(`"${target.name}" has no method "${method}" in a component "${component}"`);
}
