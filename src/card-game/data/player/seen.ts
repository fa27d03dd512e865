import { APP } from '../../ground/app.ts';

// What the player has looked at already is kept on his device, by a key for each kind of things.

export function hasUnseen(key: string, ids: readonly number[]): boolean {
  if (!ids.length) return false;
  const seen = APP.PlayerPrefsManager.GetString(key, '').split('|');
  return ids.some((id) => !seen.includes(String(id)));
}

export function see(key: string, ids: readonly number[]): void {
  if (hasUnseen(key, ids)) APP.PlayerPrefsManager.SetString(key, ids.join('|'));
}
