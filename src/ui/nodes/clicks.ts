import { Button } from '../../engine/controls/button.ts';
import type { Touch } from '../../engine/input/touch.ts';
import type { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { nameOfComponent } from '../../engine/node/registry.ts';
import { BaseEventComponent } from './base-event-component.ts';
import { getOrAdd } from './get-or-add.ts';

const CLICKED = 'clicked';

/**
 * What a click does, in place of anything that it did before. A node that was no button becomes one, and
 * shrinks a little while it is pressed.
 */
export function onClick(target: Node | Component, callback: (touch: Touch) => void): void {
  const node = target instanceof Node ? target : target.node;
  const button = buttonOf(node);
  const holder = getOrAdd(node, BaseEventComponent);
  Object.assign(holder, { [CLICKED]: callback });
  button.clickEvents = [{ target: node, component: 'BaseEventComponent', method: CLICKED }];
  button.interactable = true;
}

/** One more thing that a click does: it calls a method of a component on the target, and passes it the text. */
export function addEventHandler(
  button: Node,
  target: Node,
  component: Component,
  method: string,
  customData?: string | number,
): void {
  const { clickEvents } = buttonOf(button);
  const name = nameOfComponent(component.constructor) ?? '';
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

function buttonOf(node: Node): Button {
  const known = node.getComponent(Button);
  if (known) return known;
  const button = node.addComponent(Button);
  button.transition = 'scale';
  return button;
}
