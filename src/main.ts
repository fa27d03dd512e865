import { startBrowser } from './engine/browser/index.ts';
import { startUp } from './start/start-up.ts';

/** As the top of the first picture: nothing flashes before it. */
const EVENING = 0x1b1840;

// Side by side: the first files come while the screen is made ready.
await Promise.all([
  startBrowser(document.querySelector<HTMLElement>('#game')!, { background: EVENING }),
  startUp(),
]);
