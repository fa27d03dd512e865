import { Dictionary } from '../maps/custom-map.ts';
import type { ValuesOf } from './event-values.ts';

/** Receives all values of `TriggerListener` as one array. `EventValues` has their types. */
export type EventCallback<Name extends string = string> = (values: ValuesOf<Name>) => void;

interface Slot {
  callback: EventCallback<never>;
  target: unknown;
}

interface Listeners {
  /** While listeners are being called, removed ones become null, so that the indices don't change. */
  slots: (Slot | null)[];
  runningCalls: number;
}

/**
 * The event bus for screens, data and services. The battle uses `GameEvent` instead.
 *
 *     EventManager.AddListener(EventType.OnBagChanged, this.refresh, this);
 *     EventManager.TriggerListener(EventType.OnBagChanged);
 */
export class EventManager {
  static readonly eventMap = new Dictionary<Listeners>();

  /** A pair that is added twice is called twice. */
  static AddListener<Name extends string>(
    name: Name,
    callback: EventCallback<Name>,
    target: unknown = null,
  ): void {
    let listeners = EventManager.eventMap.get(name);
    if (!listeners) {
      listeners = { slots: [], runningCalls: 0 };
      EventManager.eventMap.add(name, listeners);
    }
    listeners.slots.push({ callback, target });
  }

  /**
   * Calls all listeners synchronously, in the order in which they were added, including those added during the call.
   */
  static TriggerListener<Name extends string>(name: Name, ...values: ValuesOf<Name>): void {
    const listeners = EventManager.eventMap.get(name);
    if (!listeners) return;
    listeners.runningCalls++;
    try {
      for (let i = 0; i < listeners.slots.length; i++) {
        const slot = listeners.slots[i];
        slot?.callback.call(slot.target, values as never);
      }
    } finally {
      if (--listeners.runningCalls === 0 && listeners.slots.includes(null)) {
        listeners.slots = listeners.slots.filter((slot) => slot !== null);
      }
    }
  }

  /** Removes the latest registration of this pair. */
  static RemoveListener<Name extends string>(
    name: Name,
    callback: EventCallback<Name>,
    target: unknown = null,
  ): void {
    const listeners = EventManager.eventMap.get(name);
    if (!listeners) return;
    const index = listeners.slots.findLastIndex(
      (slot) => slot?.callback === callback && slot.target === target,
    );
    if (index < 0) return;
    if (listeners.runningCalls) listeners.slots[index] = null;
    else listeners.slots.splice(index, 1);
  }

  // Not called in this client

  /** Does nothing: listeners survive a return to the sign-in screen, and their owners remove them. */
  static clear(): void {}
}
