import type { Socket } from '../../engine/platform/platform.ts';
import { platform } from '../../engine/platform/services.ts';

// biome-ignore lint/suspicious/noExplicitAny: the callbacks are methods of the owner with their own arguments
type Callback = (...args: any[]) => void;

/** The WebSocket of the game server. All connections share one set of callbacks; none is called after `close`. */
export class WebSocketNative {
  private socket: Socket | null = null;
  private callbacks: { connect: Callback; close: Callback; data: Callback; error: Callback } | null = null;
  private owner: unknown = null;

  addCallBacks(connect: Callback, close: Callback, data: Callback, error: Callback, owner: unknown): void {
    this.callbacks = { connect, close, data, error };
    this.owner = owner;
  }

  connectByUrl(url: string): void {
    this.socket = platform.sockets.open(url, {
      open: () => this.callbacks?.connect.call(this.owner),
      close: () => this.callbacks?.close.call(this.owner),
      error: () => this.callbacks?.error.call(this.owner),
      message: (data) => this.callbacks?.data.call(this.owner, data),
    });
  }

  send(data: Uint8Array): void {
    this.socket?.send(data);
  }

  close(): void {
    this.socket?.close();
  }

  // Not called in this client

  connect(host: string, port?: number | string): void {
    this.connectByUrl(`ws://${host}${port ? `:${port}` : ''}`);
  }
}
