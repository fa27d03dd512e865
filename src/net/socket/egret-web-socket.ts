import { Platform } from '../../core/platform/platform.ts';

interface Handlers {
  open(): void;
  /** The connection or the attempt has ended. Either `close` or `error` is called, once. */
  close(): void;
  error(): void;
  data(bytes: Uint8Array): void;
}

/** One connection to a server, from the attempt to its end, over the platform's only socket. */
export class EgretWebSocket {
  connecting = false;
  connected = false;
  /** Address of the server; empty before the attempt. */
  address = '';

  constructor(private readonly handlers: Handlers) {
    Platform.socket.addCallBacks(this.onOpen, this.onClose, this.onData, this.onError, this);
  }

  connectByUrl(address: string): void {
    if (this.connecting || this.connected) return;
    this.connecting = true;
    this.address = address;
    try {
      Platform.socket.connectByUrl(address);
    } catch (error) {
      // Browsers throw when an encrypted page opens an unencrypted connection.
      console.error(error);
      this.onError();
    }
  }

  /** Sends one frame. */
  writeBytes(bytes: Uint8Array): void {
    Platform.socket.send(bytes);
  }

  /** Closes the connection or ends the attempt. No handler is called any more. */
  close(): void {
    if (!this.connecting && !this.connected) return;
    this.connecting = false;
    this.connected = false;
    Platform.socket.close();
  }

  private onOpen(): void {
    this.connecting = false;
    this.connected = true;
    this.handlers.open();
  }

  private onData(data: ArrayBuffer): void {
    this.handlers.data(new Uint8Array(data));
  }

  private onClose(): void {
    this.end(this.handlers.close);
  }

  private onError(): void {
    this.end(this.handlers.error);
  }

  /** Browsers report one failure twice: as an error, then as a close. */
  private end(report: () => void): void {
    if (!this.connecting && !this.connected) return;
    this.close();
    report();
  }
}
