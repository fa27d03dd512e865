/** The parts of equipment that each place of a team can wear. */
export const PARTS = [1, 2, 3, 4];

/** The place at which a team wears a piece. */
export interface EquipmentPlace {
  teamId: number;
  /** From 0. */
  position: number;
  /** From 1. */
  part: number;
}

/** The only kind of key that is in use. */
const EQUIPMENT = 1;

/** Packs a place into one number: a byte each for kind, team, position and part. */
export const keyOf = ({ teamId, position, part }: EquipmentPlace): number =>
  (EQUIPMENT << 24) | (teamId << 16) | (position << 8) | part;

/** Unpacks a key; null for a key of another kind. */
export function placeOf(key: number): EquipmentPlace | null {
  if (key >>> 24 !== EQUIPMENT) return null;
  return { teamId: (key >>> 16) & 255, position: (key >>> 8) & 255, part: key & 255 };
}
