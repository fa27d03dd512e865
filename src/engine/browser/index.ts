/*
 * Connects the engine to a web page and starts it. Imported modules run in the order of these
 * lines, so the missing browser functions are added before later modules can use them.
 * `startBrowser` first registers the platform services and the text measuring, then waits for the
 * display, and finally attaches input to its canvas and starts the frames.
 */
import './older-browsers.ts';
import './without-eval.ts';
import '../components.ts';
import type { SocketOpener } from '../platform/platform.ts';
import { usePlatform } from '../platform/services.ts';
import { measureCharsBy } from '../text/measure.ts';
import { canReload } from './can-reload.ts';
import { Display, type DisplayOptions } from './display.ts';
import { charMeasurer } from './draw-text.ts';
import { browserFiles } from './files.ts';
import { runFrames } from './frames.ts';
import { browserHttp } from './http.ts';
import { listenToKeys, listenToPointers } from './pointers.ts';
import { browserSockets } from './sockets.ts';
import { sounds } from './sounds.ts';
import { browserStore } from './store.ts';
import { BrowserTextInput } from './text-input.ts';
import { watchWindow } from './window-watch.ts';

interface BrowserOptions extends DisplayOptions {
  sockets?: SocketOpener;
}

/** Starts the engine in a page: renders into `element`, fills it, and receives its touches. */
export async function startBrowser(
  element: HTMLElement,
  { sockets = browserSockets, ...options }: BrowserOptions = {},
): Promise<Display> {
  // Comes before the first `await`, so the services are in place while the display opens.
  usePlatform({
    store: browserStore(),
    http: browserHttp,
    sockets,
    sound: sounds,
    files: browserFiles,
    textInput: new BrowserTextInput(element),
    restart: () => location.reload(),
    canRestart: canReload,
  });
  measureCharsBy(charMeasurer());
  watchWindow(element);
  // If this rejects, neither the input listeners nor the frame loop start.
  const display = await Display.open(element, options);
  listenToPointers(display.canvas);
  listenToKeys();
  runFrames(() => display.drawInterpolated());
  return display;
}
