import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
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

// Pages that are announced once a day. Their keys hold the time of the last visit.

export const wasSeenToday = (key: string): boolean =>
  APP.TIME.IsSameDay(Number(APP.PlayerPrefsManager.GetString(key, '0')), APP.TIME.Now());

export function markSeenToday(key: string): void {
  if (wasSeenToday(key)) return;
  APP.PlayerPrefsManager.SetString(key, String(APP.TIME.Now()));
  EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
}
