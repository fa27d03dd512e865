import { APP } from '../../ground/app.ts';

// Ids that the player has seen, stored on the device under one key for each list.

export function hasUnseen(key: string, ids: readonly number[]): boolean {
  if (!ids.length) return false;
  const seen = APP.PlayerPrefsManager.GetString(key, '').split('|');
  return ids.some((id) => !seen.includes(String(id)));
}

export function markSeen(key: string, ids: readonly number[]): void {
  if (hasUnseen(key, ids)) APP.PlayerPrefsManager.SetString(key, ids.join('|'));
}
