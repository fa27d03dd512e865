import { Button } from '../../engine/controls/button.ts';
import type { Touch } from '../../engine/input/touch.ts';
import type { Component } from '../../engine/node/component.ts';
import { Node } from '../../engine/node/node.ts';
import { BaseEventComponent } from './base-event-component.ts';
import { getOrAdd } from './get-or-add.ts';

const CLICKED = 'clicked';

/**
 * Sets what a tap on a node does, replacing any earlier callback: `onClick(this.ui.btnGet, () => this.claim())`. A node
 * without a button gets one, which shrinks a little while it is pressed. Double taps: `DOUBLE_TAP` in
 * `src/engine/controls/button.ts`.
 */
export function onClick(target: Node | Component, callback: (touch: Touch) => void): void {
  const node = target instanceof Node ? target : target.node;
  const button = buttonOf(node);
  const holder = getOrAdd(node, BaseEventComponent);
  Object.assign(holder, { [CLICKED]: callback });
  button.clickEvents = [{ target: node, component: 'BaseEventComponent', method: CLICKED }];
  button.interactable = true;
}

export function buttonOf(node: Node): Button {
  const known = node.getComponent(Button);
  if (known) return known;
  const button = node.addComponent(Button);
  button.transition = 'scale';
  return button;
}
