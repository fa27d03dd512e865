import type { Button } from '../../engine/controls/button.ts';
import type { Touch } from '../../engine/input/touch.ts';
import type { Component } from '../../engine/node/component.ts';
import type { Node } from '../../engine/node/node.ts';
import { nameOfComponent } from '../../engine/node/registry.ts';
import { BaseEventComponent } from './base-event-component.ts';
import { buttonOf, onClick } from './clicks.ts';
import { getOrAdd } from './get-or-add.ts';

type Fields = Record<string, unknown>;
type Click = (touch: Touch) => void;

/** Number of callbacks so far: a component may hold those of several buttons with the same name. */
let callbacks = 0;

/** Binds nodes and clicks by name. New screens use `bindParts` and `onClick` instead. */
export class ComponentUtils {
  /** Makes each node below `root` a field of `target`. Of several nodes with one name, the last one counts. */
  static bindChildren(root: Node, target: object = root): void {
    for (const node of root.descendants()) (target as Fields)[node.name] = node;
  }

  /** Like `onClick`, but stores the callback in a component on `target`. */
  static addEventListener(
    button: Node,
    target: Node,
    component: Component,
    callback?: Click | null,
    customData?: string | number | null,
  ): void {
    const method = `${target.name}_${button.name}_${++callbacks}`;
    Object.assign(component, { [method]: (touch: Touch) => callback?.(touch) });
    const owner = buttonOf(button);
    owner.clickEvents = [];
    owner.interactable = true;
    ComponentUtils.addEventHandler(button, target, component, method, customData);
  }

  static addEventListener$(
    button: Node,
    target: Node,
    component?: Component | null,
    callback?: Click | null,
    customData?: string | number | null,
  ): void {
    const owner = component ?? getOrAdd(button, BaseEventComponent);
    ComponentUtils.addEventListener(button, component ? target : button, owner, callback, customData);
  }

  static addEventListener_Common(button: Button, callback: () => void): void {
    onClick(button, () => callback());
  }

  /** Adds a click event: it calls `method` of a component on `target`, and passes `customData`. */
  static addEventHandler(
    button: Node,
    target: Node,
    component: Component,
    method: string,
    customData?: string | number | null,
  ): void {
    const { clickEvents } = buttonOf(button);
    const name = nameOfComponent(component.constructor) ?? '';
    const text = customData === undefined || customData === null ? undefined : String(customData);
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
}

/** Like `ComponentUtils`, under the names that the battle's views use. */
export class ComponentUtils2 {
  static readonly bindChildren = ComponentUtils.bindChildren;
  static readonly addEventHandler2 = ComponentUtils.addEventListener;
  static readonly addEventHandler$ = onClick;

  /** Also fills lists: with the prefix "star", `target.starArr` gets the nodes "star0", "star1" and so on. */
  static bindChildrenArray(root: Node, target: object, prefixes: readonly string[]): void {
    ComponentUtils.bindChildren(root, target);
    const fields = target as Fields;
    for (const prefix of prefixes) {
      const list = fields[`${prefix}Arr`];
      if (Array.isArray(list)) for (let i = 0; fields[prefix + i]; i++) list.push(fields[prefix + i]);
    }
  }
}
