import { CharacterConfig } from '../tables/cards.ts';

// A team has a place for each level in `TeamPosUnlockLevels` (`content/card-game/tables/parameters.ts`). Who acts first
// depends on the spot: `inTurn` in `server/card-game/report/fight.ts`.

/**
 * A place of a team keeps its card and equipment. The formation lists, for each spot of the field, the place that
 * stands there, from 1. Spots 1 to 3 are the front row. Without a formation, each place stands on the spot of the
 * same number.
 */
export const spotsOf = (formation: readonly number[]): number[] =>
  Array.from({ length: 6 }, (_, i) => formation[i] || i + 1);

/** The formation in which the same places stand ordered by role, tanks in front. Empty places come last. */
export function orderByRole(places: readonly number[], formation: readonly number[]): number[] {
  const role = (place: number) => CharacterConfig.Get(places[place - 1]!)?.Type ?? Number.POSITIVE_INFINITY;
  return spotsOf(formation).sort((a, b) => role(a) - role(b) || 0);
}

/**
 * Assigns the chosen cards to a team's places. Cards that already have a place keep it, with its equipment. The
 * others fill the empty places from the front, tanks first. Only the first `open` places are used.
 */
export function fillPlaces(
  places: readonly number[],
  formation: readonly number[],
  chosen: readonly number[],
  open: number,
): number[] {
  const filled = places.map((id, i) => (i < open && chosen.includes(id) ? id : 0));
  const role = (id: number) => CharacterConfig.Get(id)?.Type ?? 0;
  const others = chosen.filter((id) => !filled.includes(id)).sort((a, b) => role(a) - role(b));
  for (const place of spotsOf(formation)) {
    if (place <= open && !filled[place - 1]) filled[place - 1] = others.shift() ?? 0;
  }
  return filled;
}
