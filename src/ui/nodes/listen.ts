import { type EventCallback, EventManager } from '../../core/events/event-manager.ts';
import type { Node } from '../../engine/node/node.ts';

/** Hears an event for as long as the node is there. Controllers have `Listen`. */
export function listen(node: Node, event: string, callback: EventCallback): void {
  EventManager.AddListener(event, callback, node);
  node.once('node-destroyed', () => EventManager.RemoveListener(event, callback, node));
}
