import type { Part } from './part.ts';
import type { Player } from './player.ts';

const works: { parts: readonly Part<unknown>[]; work(player: Player): void }[] = [];

/** Works something out anew whenever one of the parts that it follows from may have changed. */
export function follow(parts: readonly Part<unknown>[], work: (player: Player) => void): void {
  works.push({ parts, work });
}

/** Before anybody hears of the parts: of those that were touched, or of all. */
export function settle(player: Player, touched?: ReadonlySet<string>): void {
  for (const { parts, work } of works) {
    if (!touched || parts.some(({ name }) => touched.has(name))) work(player);
  }
}
