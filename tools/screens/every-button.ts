import type { PastName } from '../../server/pasts/pasts.ts';
import { prepare } from '../prepare.ts';

/**
 * Taps each button of each screen that an account can reach, and lists those after which nothing changes:
 * `npx tsx tools/screens/every-button.ts [cards] [pictures] [anna] [week] [grown]`, with "cards" those of the card game. Pictures of the screens take some minutes
 * and come to `build/screens`.
 */
await prepare();
// These import generated files, which a new clone doesn't have before `prepare`.
const { pastOf } = await import('../../server/pasts/pasts.ts');
const { CardGame } = await import('../../test/card-game/CardGame.ts');
const { HomeGame } = await import('../../test/game/home-game.ts');
const { explore } = await import('./explore.ts');
const { takePictures } = await import('./pictures.ts');

const OPTIONS = ['pictures', 'cards'];
const accounts = process.argv.slice(2).filter((word) => !OPTIONS.includes(word));
const { start } = process.argv.includes('cards') ? CardGame : HomeGame;
const wantsPictures = process.argv.includes('pictures');
console.log = () => {};
for (const account of accounts.length ? accounts : ['anna', 'week', 'grown']) {
  // Home opens after the first battle.
  const game = await start(pastOf(account) ? { past: account as PastName } : { level: 2 });
  const { ways, tapped, dead } = await explore(game);
  console.info(`${account}: ${tapped} buttons on ${ways.length} screens, ${dead.length} of them dead`);
  for (const button of dead) console.info(`  ${button}`);
  if (wantsPictures) await takePictures(account, ways, start === CardGame.start);
}
process.exit();
