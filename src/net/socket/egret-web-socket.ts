import { Platform } from '../../core/platform/platform.ts';

interface Handlers {
  open(): void;
  /** The link or the attempt has ended: one of the two, once. */
  close(): void;
  error(): void;
  data(bytes: Uint8Array): void;
}

/** One connection, from the attempt to its end, over the platform's only socket. */
export class EgretWebSocket {
  connecting = false;
  connected = false;
  /** Where it leads; empty before the attempt. */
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
      // An encrypted page may not open a plain link: the browser throws instead of reporting it.
      console.error(error);
      this.onError();
    }
  }

  /** One message. */
  writeBytes(bytes: Uint8Array): void {
    Platform.socket.send(bytes);
  }

  /** Ends an attempt, too. Nothing is reported any more. */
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

  /** A browser reports one failure as an error and then as a close. */
  private end(report: () => void): void {
    if (!this.connecting && !this.connected) return;
    this.close();
    report();
  }
}
