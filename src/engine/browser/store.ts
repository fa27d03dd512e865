import { memoryStore } from '../platform/memory.ts';
import type { KeyValueStore } from '../platform/platform.ts';

/**
 * Stores values in the browser's local storage. Where that is missing or forbidden, values last until the page
 * closes.
 */
export function browserStore(): KeyValueStore {
  const storage = openStorage();
  if (!storage) {
    console.warn('local storage is unavailable: values are lost when the page closes');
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

function openStorage(): Storage | null {
  try {
    return globalThis.localStorage ?? null;
  } catch {
    return null;
  }
}
