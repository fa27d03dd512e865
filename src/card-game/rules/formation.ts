import { CharacterConfig } from '../tables/cards.ts';

/**
 * A team's places keep their cards and what these wear; its formation tells, for each spot of the field, which place
 * stands there, from 1. The first three spots are the front. A team that was never moved stands in its own order.
 */
export const spotsOf = (formation: readonly number[]): number[] =>
  Array.from({ length: 6 }, (_, i) => formation[i] || i + 1);

/**
 * Who of the chosen stands where. Whoever has a place keeps it, with what he wears there; the others fill the empty ones
 * from the front, those first who are made to be hit. Only the `open` places are filled.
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
