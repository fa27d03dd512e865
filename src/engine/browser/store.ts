import { memoryStore } from '../platform/memory.ts';
import type { KeyValueStore } from '../platform/platform.ts';

/** What the browser keeps for this page; nothing outlives the page where it refuses. */
export function browserStore(): KeyValueStore {
  let storage: Storage;
  try {
    storage = localStorage;
  } catch {
    console.warn('the browser keeps nothing for this page');
    return memoryStore();
  }
  return {
    get: (key) => storage.getItem(key),
    set(key, value) {
      try {
        storage.setItem(key, value);
      } catch (error) {
        console.error(`"${key}" can't be stored`, error);
      }
    },
    remove: (key) => storage.removeItem(key),
    clear: () => storage.clear(),
  };
}
