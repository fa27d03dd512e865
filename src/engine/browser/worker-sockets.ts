import { clock } from '../clock/clock.ts';
import type { Socket, SocketOpener } from '../platform/platform.ts';
import type { FromPage, ToPage } from './socket-worker.ts';
import { browserSockets } from './sockets.ts';

/**
 * Sockets that run in workers, because each call of `WebSocket.send` takes long on a weak phone, and a frame of a busy
 * battle has dozens. Where workers can't start, as in browsers without module workers, the socket opens in the page.
 */
export const workerSockets: SocketOpener = {
  open(url, events) {
    let worker: Worker;
    try {
      worker = new Worker(new URL('./socket-worker.ts', import.meta.url), { type: 'module' });
    } catch {
      return browserSockets.open(url, events);
    }
    const tell = (message: FromPage) => worker.postMessage(message);
    let isOpen = false;
    /** Fallback: a socket in the page, opened if the worker's script fails to load. */
    let instead: Socket | null = null;
    let waiting: Uint8Array<ArrayBuffer>[] = [];
    const flush = () => {
      if (waiting.length) tell({ send: waiting });
      waiting = [];
    };
    worker.onmessage = ({ data }: MessageEvent<ToPage>) => {
      isOpen ||= data === 'open';
      if (typeof data === 'string') return events[data]();
      events.message(data);
      clock.isAwaited = true;
    };
    worker.onerror = () => {
      if (!isOpen) instead = browserSockets.open(url, events);
    };
    tell({ open: url });
    return {
      send(data) {
        if (instead) return instead.send(data);
        // Posts all messages of a frame together. The worker sends each as a WebSocket message of its own.
        if (!waiting.length) queueMicrotask(flush);
        waiting.push(data as Uint8Array<ArrayBuffer>);
      },
      close() {
        worker.onmessage = worker.onerror = null;
        if (instead) return instead.close();
        flush();
        tell({ close: true });
      },
    };
  },
};
