/** Bits for what has changed in a node since it was last drawn. */
export const Change = {
  place: 1,
  opacity: 2,
  active: 4,
  children: 8,
  look: 16,
} as const;
