import type { Painter } from './painter.ts';

/** Pixels of the screen for one unit of the design. What we draw ourselves is drawn as fine as that. */
class Density {
  readonly users = new Set<Painter>();
  private pixels = 1;

  get value(): number {
    return this.pixels;
  }

  set value(value: number) {
    if (value === this.pixels) return;
    this.pixels = value;
    for (const user of this.users) user.paintSoon();
  }
}

export const density = new Density();
