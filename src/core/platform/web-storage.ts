import { platform } from '../../engine/platform/services.ts';

/** Values of any JSON kind by key. An object with an `expireTime` (in seconds) is gone from then on. */
export class WebStorage {
  // biome-ignore lint/suspicious/noExplicitAny: who stored a value knows what it is
  getItem(key: string): any {
    const value = unwrap(platform.store.get(key));
    const expires = (value as { expireTime?: number } | null | undefined)?.expireTime;
    if (!expires || Date.now() / 1000 < expires) return value;
    this.removeItem(key);
    return null;
  }

  setItem(key: string, value: unknown): void {
    try {
      platform.store.set(key, JSON.stringify({ key: value }));
    } catch (error) {
      console.error('Set Storage Error', error);
    }
  }

  removeItem(key: string): void {
    platform.store.remove(key);
  }
}

/** Takes the value out of its record; a text that somebody else wrote comes back as it is. */
function unwrap(text: string | null): unknown {
  if (text === null) return null;
  try {
    const record = JSON.parse(text);
    return record === null ? text : record.key;
  } catch {
    return text;
  }
}
