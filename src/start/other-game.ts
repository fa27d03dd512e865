import { offerRestart } from '../net/restart.ts';

const cardGame = () => import('../card-game/entry.ts');

/**
 * Returns how to open the card game, if the page's address contains `?game=cards`; otherwise null, and none of its
 * code loads.
 */
export function openerOfOtherGame(search: string): ((isNew: boolean) => void) | null {
  return new URLSearchParams(search).get('game') === 'cards' ? open : null;
}

/** Preloads the card game during the sign-in. */
export async function preloadOtherGame(): Promise<void> {
  const { load } = await cardGame();
  await load();
}

async function open(isNew: boolean): Promise<void> {
  try {
    const { enter } = await cardGame();
    await enter(isNew);
  } catch (error) {
    console.error('card game', error);
    offerRestart();
  }
}
