import { fetchAhead } from './engine/browser/fetch-file.ts';
import { startBrowser } from './engine/browser/index.ts';
import { prepareSocket, workerSockets } from './engine/browser/worker-sockets.ts';
import { SKY_COLOR } from './start/sky-color.ts';
import { startUp } from './start/start-up.ts';

// Links of files that the first picture doesn't need (`tools/page-links.ts`): earlier requests would delay it.
for (const link of document.querySelectorAll<HTMLLinkElement>('link[data-rel]')) {
  if (link.as === 'fetch') fetchAhead(link.href);
  else link.rel = link.dataset.rel!;
}

// Side by side: the first files come while the screen is made ready.
await Promise.all([
  startBrowser(document.querySelector<HTMLElement>('#game')!, {
    background: SKY_COLOR,
    sockets: workerSockets,
  }),
  startUp(),
]);
prepareSocket();
