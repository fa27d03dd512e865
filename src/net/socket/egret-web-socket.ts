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
  private received = new Uint8Array();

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
    this.received = new Uint8Array(data);
    this.handlers.data(this.received);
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

  // Not called in this client

  /** Copies the latest received bytes, all of them by default, into `target`. They can be read once. */
  readBytes(target: Uint8Array, offset = 0, length = 0): void {
    target.set(this.received.subarray(0, length || undefined), offset);
    this.received = new Uint8Array();
  }

  /** Sends a text after its length in bytes, which takes two bytes. */
  writeUTF(text: string): void {
    const body = new TextEncoder().encode(text);
    this.writeBytes(Uint8Array.of(body.length >> 8, body.length, ...body));
  }

  readUTF(): string {
    const [high = 0, low = 0, ...body] = this.received;
    this.received = new Uint8Array();
    return new TextDecoder().decode(Uint8Array.from(body.slice(0, (high << 8) | low)));
  }
}
