import { Events } from '../node/events.ts';

/**
 * The keyboard, as far as there is one. Listeners of "key-down" and "key-up" are told which key it is, as
 * "KeyA", "Enter" or "Escape": its place on the keyboard, whatever letter the player's layout has there.
 */
class Keys extends Events {
  private readonly held = new Set<string>();

  /** A held key is told once, however often the system repeats it. */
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
