import { startBrowser } from './engine/browser/index.ts';
import { startUp } from './start/start-up.ts';

/** As the top of the first picture: nothing flashes before it. */
const EVENING = 0x1b1840;

await startBrowser(document.querySelector<HTMLElement>('#game')!, { background: EVENING });
await startUp();
