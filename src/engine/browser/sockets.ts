/*
 * Opens a WebSocket, passes its events to the caller's handlers and returns functions to send and
 * close.
 */
import { clock } from '../clock/clock.ts';
import type { SocketOpener } from '../platform/platform.ts';

export const browserSockets: SocketOpener = {
  open(url, events) {
    const socket = new WebSocket(url);
    // Otherwise binary data would arrive as a `Blob`, which the check below drops.
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => events.open();
    socket.onmessage = ({ data }) => {
      if (!(data instanceof ArrayBuffer)) return;
      events.message(data);
      clock.isAwaited = true;
    };
    socket.onerror = () => events.error();
    socket.onclose = () => events.close();
    return {
      send: (data) => socket.send(data as Uint8Array<ArrayBuffer>),
      close() {
        // Detached first, so that the caller's own close isn't reported back through
        // `events.close`.
        socket.onopen = socket.onmessage = socket.onerror = socket.onclose = null;
        socket.close();
      },
    };
  },
};
