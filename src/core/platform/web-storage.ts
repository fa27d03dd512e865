import { platform } from '../../engine/platform/services.ts';

/** Stores JSON values by key. An object with an `expireTime`, in seconds since 1970, is removed after that time. */
export class WebStorage {
  // biome-ignore lint/suspicious/noExplicitAny: the caller knows the type of the value it has stored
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

/** Unwraps a stored value. A text in another format, written by other code, is returned unchanged. */
function unwrap(text: string | null): unknown {
  if (text === null) return null;
  try {
    const record = JSON.parse(text);
    return record === null ? text : record.key;
  } catch {
    return text;
  }
}
