import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { threadId } from 'node:worker_threads';
import { type PastName, pastOf } from '../../server/pasts/pasts.ts';
import { playPast } from '../../server/pasts/play-past.ts';
import type { Clock } from '../../server/world/clock.ts';
import { memoryStorage, type Storage } from '../../server/world/storage.ts';
import { World } from '../../server/world/world.ts';
import { PASTS } from '../pasts-folder.ts';

/**
 * Returns the storage of a world in which player 1 has this past. Creating one takes a second or two, so all tests of
 * a run share it as a file.
 */
export function storageOfPast(past: PastName, time: Clock): Storage {
  const file = `${PASTS}/${past}.json`;
  try {
    return memoryStorage(new Map(JSON.parse(readFileSync(file, 'utf8'))));
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT') throw error;
  }
  const texts = new Map<string, string>();
  playPast(new World(memoryStorage(texts), 1, true, time).player(1), pastOf(past));
  mkdirSync(PASTS, { recursive: true });
  // Renamed when complete, because other tests may read the file at the same time.
  writeFileSync(`${file}.${threadId}`, JSON.stringify([...texts]));
  renameSync(`${file}.${threadId}`, file);
  return memoryStorage(texts);
}
