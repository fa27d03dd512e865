import { startBrowser } from '../../src/engine/browser/index.ts';
import { platform } from '../../src/engine/platform/services.ts';

/** Exposes the engine's browser services to the tests. */
await startBrowser(document.querySelector<HTMLElement>('#game')!);
Object.assign(window, { platform });
document.title = 'ready';
