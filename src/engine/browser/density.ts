import type { Painter } from './painter.ts';

/**
 * Screen pixels per design unit. Texts and other generated textures are drawn at this resolution, and again when it
 * changes.
 */
class Density {
  readonly users = new Set<Painter>();
  private pixels = 1;

  get value(): number {
    return this.pixels;
  }

  set value(value: number) {
    if (value === this.pixels) return;
    this.pixels = value;
    for (const user of this.users) user.repaint();
  }
}

export const density = new Density();
