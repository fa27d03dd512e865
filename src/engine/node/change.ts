/** What changed about a node since it was last drawn, as bits. */
export const Change = {
  place: 1,
  opacity: 2,
  active: 4,
  children: 8,
  look: 16,
} as const;
