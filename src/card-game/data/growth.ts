let growth = 0;

/** To be told whenever something has changed that a card's attributes are reckoned from. */
export function somethingHasGrown(): void {
  growth++;
}

/** Works something out when it is asked for, and anew only after something has grown. */
export function untilGrowth<T>(work: () => T): () => T {
  let known: { growth: number; result: T } | null = null;
  return () => {
    if (known?.growth !== growth) known = { growth, result: work() };
    return known.result;
  };
}
