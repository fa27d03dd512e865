let growth = 0;

/** Drops all cached attributes. Call it after any change that a card's attributes depend on. */
export function dropAttributeCaches(): void {
  growth++;
}

/**
 * Caches a result that depends on attributes: `work` runs at the first call, and again after a change.
 *
 *     private readonly strongest = attributeCache(() => Math.max(...this.cards.map(({ ce }) => ce)));
 */
export function attributeCache<T>(work: () => T): () => T {
  let known: { growth: number; result: T } | null = null;
  return () => {
    if (known?.growth !== growth) known = { growth, result: work() };
    return known.result;
  };
}
