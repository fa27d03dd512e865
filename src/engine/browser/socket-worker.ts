/** The worker of `worker-sockets.ts`: it holds one WebSocket. */
export type FromPage = { open: string } | { send: Uint8Array<ArrayBuffer>[] } | { close: true };
/** The worker's messages: `ready` once its script runs, then the socket's events and data. */
export type ToPage = 'ready' | 'open' | 'error' | 'close' | ArrayBuffer;

const page = self as unknown as {
  onmessage: (event: MessageEvent<FromPage>) => void;
  postMessage(message: ToPage, transfer?: Transferable[]): void;
  close(): void;
};

let socket: WebSocket;

page.postMessage('ready');

page.onmessage = ({ data }) => {
  if ('open' in data) open(data.open);
  else if ('send' in data) for (const message of data.send) socket.send(message);
  else socket.close();
};

function open(url: string): void {
  socket = new WebSocket(url);
  socket.binaryType = 'arraybuffer';
  socket.onopen = () => page.postMessage('open');
  socket.onmessage = ({ data }) => {
    if (data instanceof ArrayBuffer) page.postMessage(data, [data]);
  };
  socket.onerror = () => page.postMessage('error');
  socket.onclose = () => {
    page.postMessage('close');
    page.close();
  };
}
