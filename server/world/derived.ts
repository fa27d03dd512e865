import type { Part } from './part.ts';
import type { Player } from './player.ts';

const works: { parts: readonly Part<unknown>[]; work(player: Player): void }[] = [];

/**
 * Recalculates derived data whenever one of these parts may have changed.
 *
 *     deriveFrom([users], (player) => { character(player).level = users.of(player).level; });
 */
export function deriveFrom(parts: readonly Part<unknown>[], work: (player: Player) => void): void {
  works.push({ parts, work });
}

/** Runs before changes are sent: for the parts that were touched, or for all. */
export function updateDerived(player: Player, touched?: ReadonlySet<string>): void {
  for (const { parts, work } of works) {
    if (!touched || parts.some(({ name }) => touched.has(name))) work(player);
  }
}
