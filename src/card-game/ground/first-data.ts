// Screens open before their data have arrived. Until then, an empty list doesn't mean that there is nothing.

/** Stands in place of a text that depends on such data. */
export const NOT_LOADED = '……';

/** Requests that were answered since the player has entered the card game, by their ids. */
const answered = new Set<number>();
/** Requests since the last call of `loadFirst`. */
const asked = new Set<number>();
/** Ends the waiting of screens whose first data haven't arrived. */
const waiting = new Set<() => void>();

export const noteRequest = (id: number): void => void asked.add(id);

export function noteReply(id: number, isAnswered: boolean): void {
  if (isAnswered) answered.add(id);
  else for (const end of [...waiting]) end();
}

export function forgetReplies(): void {
  for (const ids of [answered, asked, waiting]) ids.clear();
}

/**
 * Calls `load`, which requests the data of a screen, and `show` when they have arrived. Returns a function that tells
 * whether the screen has no data yet: they were requested for the first time, and no request has failed since.
 */
export function loadFirst(load: (then: () => void) => void, show: () => void): () => boolean {
  let hasEnded = false;
  const end = () => {
    hasEnded = true;
    waiting.delete(end);
    show();
  };
  asked.clear();
  load(end);
  const isFirst = [...asked].some((id) => !answered.has(id));
  if (isFirst && !hasEnded) waiting.add(end);
  return () => isFirst && !hasEnded;
}
