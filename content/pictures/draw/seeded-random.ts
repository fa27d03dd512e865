/** Random numbers from 0 to 1 that are the same for each `seed`, so that pictures don't change between builds. */
export function seededRandom(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 16807) % 2147483647;
    return state / 2147483647;
  };
}
