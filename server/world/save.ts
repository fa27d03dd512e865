import type { Storage } from './storage.ts';
import type { World } from './world.ts';

/** A stored text that isn't a save. Errors of the system while reading it may pass; this one stays. */
export class DamagedSave extends Error {}

/** The stored data of a player or of the world, in parts by feature. */
export abstract class Save {
  abstract readonly world: World;
  /** Parts used in the current act. No others can have changed. */
  protected readonly touched = new Set<string>();
  /** The JSON text as stored. */
  text: string | null;
  private parts: Record<string, unknown>;
  /** Each part as JSON, as it was when an act last touched it. */
  private readonly texts = new Map<string, string>();
  private readonly mended = new Set<string>();

  constructor(
    readonly name: string,
    storage: Storage,
  ) {
    this.text = storage.read(name);
    this.parts = this.parse();
  }

  private parse(): Record<string, unknown> {
    if (this.text === null) return {};
    let parts: unknown;
    try {
      parts = JSON.parse(this.text);
    } catch (cause) {
      throw new DamagedSave(`${this.name} is no JSON`, { cause });
    }
    if (typeof parts !== 'object' || parts === null) throw new DamagedSave(`${this.name} holds no data`);
    return parts as Record<string, unknown>;
  }

  /** The stored object itself. `mend` runs once for data stored by an earlier run. */
  part<T>(name: string, begin: () => T, mend?: (kept: T) => void): T {
    this.touched.add(name);
    this.world.touch(this);
    if (!Object.hasOwn(this.parts, name)) this.parts[name] = begin();
    const kept = this.parts[name] as T;
    if (mend && !this.mended.has(name)) {
      this.mended.add(name);
      mend(kept);
    }
    return kept;
  }

  /** Whether the part exists already. */
  has(name: string): boolean {
    return Object.hasOwn(this.parts, name);
  }

  // An act ends in three steps: all saves prepare their messages, then all are stored, then all send.

  prepare(): void {}

  /** The new text to store; null if nothing has changed. */
  changed(): string | null {
    const parts = Object.entries(this.parts).map(([name, part]) => {
      if (this.touched.has(name) || !this.texts.has(name)) this.texts.set(name, JSON.stringify(part));
      return `${JSON.stringify(name)}:${this.texts.get(name)}`;
    });
    const text = `{${parts}}`;
    return text === this.text ? null : text;
  }

  tell(): void {
    this.touched.clear();
  }

  /** Undoes the act's changes after a failure. */
  restore(): void {
    this.parts = this.parse();
    this.touched.clear();
    this.texts.clear();
    this.mended.clear();
  }
}
