import { startBrowser } from './engine/browser/index.ts';
import { workerSockets } from './engine/browser/worker-sockets.ts';
import { SKY_COLOR } from './start/sky-color.ts';
import { startUp } from './start/start-up.ts';

// Side by side: the first files come while the screen is made ready.
await Promise.all([
  startBrowser(document.querySelector<HTMLElement>('#game')!, {
    background: SKY_COLOR,
    sockets: workerSockets,
  }),
  startUp(),
]);
