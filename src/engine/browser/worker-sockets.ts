import { clock } from '../clock/clock.ts';
import type { Socket, SocketOpener } from '../platform/platform.ts';
import type { FromPage, ToPage } from './socket-worker.ts';
import { browserSockets } from './sockets.ts';

/** Milliseconds to wait for the worker's script once a socket is needed. */
const SCRIPT_TIMEOUT = 3000;

/** A worker that was requested before its socket is needed. */
let prepared: SocketWorker | null = null;

/** Requests the worker of the next socket, so that the sign-in needn't wait for its script. */
export function prepareSocket(): void {
  prepared ??= startWorker();
}

/**
 * Sockets that run in workers, because each call of `WebSocket.send` takes long on a weak phone, and a frame of a busy
 * battle has dozens. Where workers can't start, as in browsers without module workers, or where their script doesn't
 * arrive, the socket opens in the page.
 */
export const workerSockets: SocketOpener = {
  open(url, events) {
    const started = prepared ?? startWorker();
    prepared = null;
    if (!started || started.script === 'failed') return browserSockets.open(url, events);
    const { worker } = started;
    const tell = (message: FromPage) => worker.postMessage(message);
    let isOpen = false;
    /** The socket in the page, if the worker has none. */
    let instead: Socket | null = null;
    let waiting: Uint8Array<ArrayBuffer>[] = [];
    const flush = () => {
      if (waiting.length) tell({ send: waiting });
      waiting = [];
    };
    const openInPage = () => {
      if (isOpen || instead) return;
      worker.terminate();
      instead = browserSockets.open(url, events);
    };
    const timeout = setTimeout(() => started.script === 'runs' || openInPage(), SCRIPT_TIMEOUT);
    worker.onmessage = ({ data }: MessageEvent<ToPage>) => {
      if (data === 'ready') return;
      isOpen ||= data === 'open';
      if (typeof data === 'string') return events[data]();
      events.message(data);
      clock.isAwaited = true;
    };
    worker.onerror = openInPage;
    tell({ open: url });
    return {
      send(data) {
        if (instead) return instead.send(data);
        // Posts all messages of a frame together. The worker sends each as a WebSocket message of its own.
        if (!waiting.length) queueMicrotask(flush);
        waiting.push(data as Uint8Array<ArrayBuffer>);
      },
      close() {
        clearTimeout(timeout);
        worker.onmessage = worker.onerror = null;
        if (instead) return instead.close();
        flush();
        tell({ close: true });
      },
    };
  },
};

interface SocketWorker {
  worker: Worker;
  script: 'loads' | 'runs' | 'failed';
}

/** Null in browsers that can't start it. */
function startWorker(): SocketWorker | null {
  try {
    const worker = new Worker(new URL('./socket-worker.ts', import.meta.url), { type: 'module' });
    const started: SocketWorker = { worker, script: 'loads' };
    worker.addEventListener('message', () => (started.script = 'runs'), { once: true });
    worker.addEventListener('error', () => (started.script = 'failed'), { once: true });
    return started;
  } catch {
    return null;
  }
}
