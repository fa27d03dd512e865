// biome-ignore lint/suspicious/noExplicitAny: each event has its own arguments, which its listeners know
export type Listener = (...args: any[]) => void;

interface Entry {
  listener: Listener;
  owner: unknown;
  once: boolean;
  /** Set when the listener is removed, so that a running `emit` skips it. */
  isGone: boolean;
}

/** Listeners by event name. A listener may add and remove listeners, even itself, while it is called. */
export class Events {
  private readonly entries = new Map<string, Entry[]>();

  on(type: string, listener: Listener, owner: unknown = null, once = false): void {
    const entries = this.entries.get(type) ?? [];
    if (entries.some((entry) => entry.listener === listener && entry.owner === owner)) return;
    this.entries.set(type, [...entries, { listener, owner, once, isGone: false }]);
  }

  /** Removes a listener. Without `listener`, removes all listeners of `owner`; without both, all of the event. */
  off(type: string, listener?: Listener, owner: unknown = null): void {
    const entries = this.entries.get(type);
    if (!entries) return;
    for (const entry of entries) {
      const sameListener = listener === undefined || entry.listener === listener;
      const sameOwner = (listener === undefined && owner === null) || entry.owner === owner;
      entry.isGone = sameListener && sameOwner;
    }
    const kept = entries.filter((entry) => !entry.isGone);
    if (kept.length) this.entries.set(type, kept);
    else this.entries.delete(type);
  }

  has(type: string): boolean {
    return this.entries.has(type);
  }

  emit(type: string, ...args: unknown[]): void {
    const entries = this.entries.get(type);
    if (!entries) return;
    for (const entry of entries) {
      if (entry.isGone) continue;
      if (entry.once) this.off(type, entry.listener, entry.owner);
      entry.listener.apply(entry.owner, args);
    }
  }
}
