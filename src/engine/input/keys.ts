import { Events } from '../node/events.ts';

/**
 * The keyboard, if there is one. Emits "key-down" and "key-up" with the key's position as on an English keyboard,
 * whatever the player's layout: "KeyA", "Enter", "Escape".
 */
class Keys extends Events {
  private readonly held = new Set<string>();

  /** Emits one event for a held key, though the system repeats it. */
  down(key: string): void {
    if (this.held.has(key)) return;
    this.held.add(key);
    this.emit('key-down', key);
  }

  up(key: string): void {
    if (this.held.delete(key)) this.emit('key-up', key);
  }
}

export const keys = new Keys();
