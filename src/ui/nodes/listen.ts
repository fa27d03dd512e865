import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import type { Node } from '../../engine/node/node.ts';

/** Subscribes to an event until the node is destroyed. Controllers use `Listen`. */
export function listen<Name extends string>(node: Node, event: Name, callback: EventCallback<Name>): void {
  EventManager.AddListener(event, callback, node);
  node.once('node-destroyed', () => EventManager.RemoveListener(event, callback, node));
}
