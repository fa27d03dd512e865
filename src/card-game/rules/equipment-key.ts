/** Of what each place of a team wears. */
export const PARTS = [1, 2, 3, 4];

/** Where a team wears something. */
export interface EquipmentPlace {
  teamId: number;
  /** From 0. */
  position: number;
  /** From 1. */
  part: number;
}

/** What can be worn there, besides equipment, nobody knows any more. */
const EQUIPMENT = 1;

/** One byte each, the kind on top. */
export const keyOf = ({ teamId, position, part }: EquipmentPlace): number =>
  (EQUIPMENT << 24) | (teamId << 16) | (position << 8) | part;

/** Nothing for a key of something else. */
export function placeOf(key: number): EquipmentPlace | null {
  if (key >>> 24 !== EQUIPMENT) return null;
  return { teamId: (key >>> 16) & 255, position: (key >>> 8) & 255, part: key & 255 };
}
