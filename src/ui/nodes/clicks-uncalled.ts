/*
 * Appends to a button's click events without replacing those already there, unlike `onClick`, and
 * skips an exact duplicate with a warning.
 */
import type { Component } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';
import { nameOfComponent } from '../../engine/node/registry.ts';
import { buttonOf } from './clicks.ts';

/** Adds a click event: it calls `method` of a component on `target`, and passes `customData`. */
export function addEventHandler(
  button: Node,
  target: Node,
  component: Component,
  method: string,
  customData?: string | number,
): void {
  const { clickEvents } = buttonOf(button);
  const name = nameOfComponent(component.constructor) ?? '';
  // Kept as text, so 7 and "7" count as the same event, while 7 and 8 make two. Undefined stays
  // undefined, not the text "undefined".
  const text = customData === undefined ? undefined : String(customData);
  const isThere = clickEvents.some(
    (event) =>
      event.target === target &&
      event.component === name &&
      event.method === method &&
      event.customData === text,
  );
  if (isThere) console.warn('addEventHandler', '已存在该事件, 无需重复添加!');
  else clickEvents.push({ target, component: name, method, customData: text });
}
