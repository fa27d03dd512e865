import { APP } from './app.ts';

/**
 * Tells later whether the player is still there. When he has left meanwhile, the records and screens that an answer was
 * for are gone, and the next visit may be somebody else's.
 */
export function visit(): () => boolean {
  const layer = APP.MainLayer;
  return () => APP.MainLayer === layer;
}
