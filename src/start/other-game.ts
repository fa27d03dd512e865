import { LOAD_FAILED, openLogin, showDialog } from '../net/feedback.ts';

const door = () => import('../card-game/door.ts');

/** `?game=cards` behind the page's address opens the card game in place of the live one. Nothing of it loads otherwise. */
export function otherGame(search: string): ((isNew: boolean) => void) | null {
  return new URLSearchParams(search).get('game') === 'cards' ? open : null;
}

/** While the player is at the sign-in. */
export async function fetchOtherGame(): Promise<void> {
  const { load } = await door();
  await load();
}

async function open(isNew: boolean): Promise<void> {
  try {
    const { enter } = await door();
    await enter(isNew);
  } catch (error) {
    console.error('card game', error);
    showDialog(LOAD_FAILED, openLogin);
  }
}
