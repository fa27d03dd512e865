import type { Storage } from './storage.ts';
import type { World } from './world.ts';

/** What is stored under one name: a player, or what all players share. Each feature has parts of its own in it. */
export abstract class Save {
  abstract readonly world: World;
  /** The parts that were looked at in the present act: all others are as they were. */
  protected readonly touched = new Set<string>();
  /** As it is stored. */
  text: string | null;
  private parts: Record<string, unknown>;
  private readonly mended = new Set<string>();

  constructor(
    readonly name: string,
    storage: Storage,
  ) {
    this.text = storage.read(name);
    this.parts = this.text === null ? {} : JSON.parse(this.text);
  }

  /** The part itself: changes to it are kept. `mend` runs once for what was stored by an earlier run. */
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

  /** Whether the part has ever been looked at. */
  has(name: string): boolean {
    return Object.hasOwn(this.parts, name);
  }

  // The end of an act: first all work out what is to be told, then all store, then all tell.

  prepare(): void {}

  /** What is to be stored; null when nothing has changed. */
  changed(): string | null {
    const text = JSON.stringify(this.parts);
    return text === this.text ? null : text;
  }

  tell(): void {
    this.touched.clear();
  }

  /** The act has failed: all is as it was stored. */
  restore(): void {
    this.parts = this.text === null ? {} : JSON.parse(this.text);
    this.touched.clear();
    this.mended.clear();
  }
}
