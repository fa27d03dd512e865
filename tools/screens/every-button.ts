import type { PastName } from '../../server/pasts/pasts.ts';
import { prepare } from '../prepare.ts';

/**
 * Taps every button that an account can reach, and lists those that do nothing:
 *
 *     npx tsx tools/screens/every-button.ts [cards] [pictures] [anna] [week] [grown]
 *
 * "cards" opens the card game. "pictures" saves pictures of all screens in `build/screens`, which takes some minutes.
 */
await prepare();
// These import generated files, which a new clone doesn't have before `prepare`.
const { pastOf } = await import('../../server/pasts/pasts.ts');
const { CardGame } = await import('../../test/card-game/card-game.ts');
const { HomeGame } = await import('../../test/game/home-game.ts');
const { explore } = await import('./explore.ts');
const { takePictures } = await import('./pictures.ts');

const OPTIONS = ['pictures', 'cards'];
const accounts = process.argv.slice(2).filter((word) => !OPTIONS.includes(word));
const { start } = process.argv.includes('cards') ? CardGame : HomeGame;
const wantsPictures = process.argv.includes('pictures');
console.log = () => {};
for (const account of accounts.length ? accounts : ['anna', 'week', 'grown']) {
  // New accounts reach the home screen only after the first battle.
  const game = await start(pastOf(account) ? { past: account as PastName } : { level: 2 });
  const { screens, tapped, dead } = await explore(game);
  console.info(`${account}: ${tapped} buttons on ${screens.length} screens, ${dead.length} of them dead`);
  for (const button of dead) console.info(`  ${button}`);
  if (wantsPictures) await takePictures(account, screens, start === CardGame.start);
}
process.exit();
