import { APP } from './app.ts';

/**
 * Returns a function that tells whether the player has stayed in the card game since this call. Callbacks check it:
 * after he has left, their records and screens are gone, and another account may be signed in.
 */
export function makeStayCheck(): () => boolean {
  const layer = APP.MainLayer;
  return () => APP.MainLayer === layer;
}
