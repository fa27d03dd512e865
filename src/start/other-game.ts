import { LOAD_FAILED, openLogin, tell } from '../net/feedback.ts';

/** `?game=cards` behind the page's address opens the card game in place of the live one. Nothing of it loads before. */
export function otherGame(search: string): (() => void) | null {
  if (new URLSearchParams(search).get('game') !== 'cards') return null;
  return async () => {
    try {
      const { enter } = await import('../card-game/door.ts');
      await enter();
    } catch (error) {
      console.error('card game', error);
      tell(LOAD_FAILED, openLogin);
    }
  };
}
