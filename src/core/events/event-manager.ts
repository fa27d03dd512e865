import { Dictionary } from '../maps/custom-map.ts';

/** Gets all the values that were raised, as one list. */
// biome-ignore lint/suspicious/noExplicitAny: each event has its own values; who listens knows them
export type EventCallback = (values: any[]) => void;

interface Slot {
  callback: EventCallback;
  target: unknown;
}

interface Listeners {
  /** An emptied slot stays while the list is walked, so that nobody moves. */
  slots: (Slot | null)[];
  walks: number;
}

/** How screens, data and services tell each other about changes. The battle has a bus of its own. */
export class EventManager {
  static readonly eventMap = new Dictionary<Listeners>();

  /** Twice the same pair is called twice. */
  static AddListener(name: string, callback: EventCallback, target: unknown = null): void {
    let listeners = EventManager.eventMap.get(name);
    if (!listeners) {
      listeners = { slots: [], walks: 0 };
      EventManager.eventMap.add(name, listeners);
    }
    listeners.slots.push({ callback, target });
  }

  /** Calls everybody at once, in the order of registration, those too who join during the call. */
  static TriggerListener(name: string, ...values: unknown[]): void {
    const listeners = EventManager.eventMap.get(name);
    if (!listeners) return;
    listeners.walks++;
    try {
      for (let i = 0; i < listeners.slots.length; i++) {
        const slot = listeners.slots[i];
        slot?.callback.call(slot.target, values);
      }
    } finally {
      if (--listeners.walks === 0 && listeners.slots.includes(null)) {
        listeners.slots = listeners.slots.filter((slot) => slot !== null);
      }
    }
  }

  /** Takes out the latest registration of this pair. */
  static RemoveListener(name: string, callback: EventCallback, target: unknown = null): void {
    const listeners = EventManager.eventMap.get(name);
    if (!listeners) return;
    const index = listeners.slots.findLastIndex(
      (slot) => slot?.callback === callback && slot.target === target,
    );
    if (index < 0) return;
    if (listeners.walks) listeners.slots[index] = null;
    else listeners.slots.splice(index, 1);
  }

  /** Registrations outlive a return to the sign-in screen: their owners take them back themselves. */
  static clear(): void {}
}
