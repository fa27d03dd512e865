import { live } from '../../server/pasts/live.ts';
import { type PastName, pastOf } from '../../server/pasts/pasts.ts';
import type { Clock } from '../../server/world/clock.ts';
import { memoryStorage, type Storage } from '../../server/world/storage.ts';
import { World } from '../../server/world/world.ts';

declare global {
  /** What the world holds after each past. Kept for all files of a worker: to live through one takes a second or two. */
  var livedPasts: Map<PastName, Map<string, string>> | undefined;
}

/** A world of its own in which player 1 has that past. */
export function lived(past: PastName, time: Clock): Storage {
  globalThis.livedPasts ??= new Map();
  let texts = globalThis.livedPasts.get(past);
  if (!texts) {
    texts = new Map();
    live(new World(memoryStorage(texts), 1, true, time).player(1), pastOf(past));
    globalThis.livedPasts.set(past, texts);
  }
  return memoryStorage(new Map(texts));
}
