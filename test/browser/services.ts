import { startBrowser } from '../../src/engine/browser/index.ts';
import { platform } from '../../src/engine/platform/services.ts';

/** What the engine has of the browser, for tests to try. */
await startBrowser(document.querySelector<HTMLElement>('#game')!);
Object.assign(window, { platform });
document.title = 'ready';
