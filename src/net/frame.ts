import { Base64 } from '../core/text/base64.ts';
import { md5 } from '../core/utils/md5.ts';

/**
 * The binary frames between client and game server, for both ends. A frame is a header and a body; all numbers are
 * big-endian:
 *
 *     request   length i32 · id i32 · uid f64 · server i32 · 0 i32 · 0 i32 · signature 32 digits · body
 *     reply     length i32 · id i32 · uid f64 · sid i32 · time i32 · ret i32 · sign i8 · body
 */
const REQUEST_HEADER = 60;
const REPLY_HEADER = 29;
const SIGNATURE_AT = 28;

/** In bytes. A longer frame means that the stream is damaged. The largest reply is far smaller. */
export const LONGEST_REPLY = 8 * 1024 * 1024;
/** In bytes. Clients send at most a few thousand. */
export const LONGEST_REQUEST = 256 * 1024;

/** `sign` of a reply that keeps the present key. */
export const SAME_KEY = -1;

export interface Request {
  id: number;
  serverId: number;
  signature: string;
  body: Uint8Array;
}

/** A reply to a request, or a message that the server sends by itself. */
export interface Reply {
  id: number;
  sid: number;
  /** The server's clock in seconds since 1970; 0 if the reply carries no time. */
  time: number;
  /** Return code: 1 is success, others are refusals (`TableServerRet`). */
  ret: number;
  /** Number from which `nextSendKey` derives the client's next key. */
  sign: number;
  body: Uint8Array;
}

export function writeRequest(id: number, serverId: number, body: Uint8Array, sendKey: string): Uint8Array {
  const frame = new Uint8Array(REQUEST_HEADER + body.length);
  const view = new DataView(frame.buffer);
  view.setInt32(0, frame.length);
  view.setInt32(4, id);
  view.setInt32(16, serverId);
  const signature = signatureOf(body, sendKey);
  for (let i = 0; i < signature.length; i++) frame[SIGNATURE_AT + i] = signature.charCodeAt(i);
  frame.set(body, REQUEST_HEADER);
  return frame;
}

function readRequest(frame: Uint8Array): Request {
  const view = new DataView(frame.buffer, frame.byteOffset);
  return {
    id: view.getInt32(4),
    serverId: view.getInt32(16),
    signature: String.fromCharCode(...frame.subarray(SIGNATURE_AT, REQUEST_HEADER)),
    body: frame.subarray(REQUEST_HEADER),
  };
}

export function writeReply({ id, sid, time, ret, sign, body }: Reply): Uint8Array {
  const frame = new Uint8Array(REPLY_HEADER + body.length);
  const view = new DataView(frame.buffer);
  view.setInt32(0, frame.length);
  view.setInt32(4, id);
  view.setInt32(16, sid);
  view.setInt32(20, time);
  view.setInt32(24, ret);
  view.setInt8(28, sign);
  frame.set(body, REPLY_HEADER);
  return frame;
}

function readReply(frame: Uint8Array): Reply {
  const view = new DataView(frame.buffer, frame.byteOffset);
  return {
    id: view.getInt32(4),
    sid: view.getInt32(16),
    time: view.getInt32(20),
    ret: view.getInt32(24),
    sign: view.getInt8(28),
    body: frame.subarray(REPLY_HEADER),
  };
}

/** The signature that a request with this body must carry. */
export function signatureOf(body: Uint8Array, sendKey: string): string {
  return md5(Base64.encode(body) + sendKey);
}

/** The key that replaces the present one after a reply with this time and sign; null keeps the present one. */
export function nextSendKey(baseKey: string, time: number, sign: number): string | null {
  const digits = String(time);
  const at = sign >= 10 ? sign - 10 : sign;
  if (!(at >= 0 && at < digits.length)) return null;
  return baseKey + Math.floor(time / (Number(digits[at]) || 1)) + digits[digits.length - 1 - at];
}

/** Splits the byte stream of one connection into frames, however the network has cut or joined them. */
export class FrameReader<Frame> {
  private bytes: Uint8Array = new Uint8Array(0);
  private start = 0;
  private end = 0;

  constructor(
    private readonly header: number,
    private readonly longest: number,
    private readonly parse: (frame: Uint8Array) => Frame,
  ) {}

  /** Yields the frames that these bytes complete. Throws at a damaged frame: the connection must then be closed. */
  *read(bytes: Uint8Array): Generator<Frame> {
    this.append(bytes);
    while (this.end - this.start >= 4) {
      const length = new DataView(this.bytes.buffer, this.bytes.byteOffset + this.start).getInt32(0);
      if (length < this.header || length > this.longest) throw new Error(`a frame of ${length} bytes`);
      if (this.end - this.start < length) return;
      const frame = this.bytes.subarray(this.start, this.start + length);
      this.start += length;
      yield this.parse(frame);
    }
  }

  /** Never overwrites frames that were yielded: their bodies are views of this buffer, not copies. */
  private append(bytes: Uint8Array): void {
    const held = this.end - this.start;
    if (held === 0) {
      this.bytes = bytes;
      this.start = 0;
      this.end = bytes.length;
      return;
    }
    if (this.end + bytes.length > this.bytes.length) {
      const room = new Uint8Array(2 * (held + bytes.length));
      room.set(this.bytes.subarray(this.start, this.end));
      this.bytes = room;
      this.start = 0;
      this.end = held;
    }
    this.bytes.set(bytes, this.end);
    this.end += bytes.length;
  }
}

export function requestReader(): FrameReader<Request> {
  return new FrameReader(REQUEST_HEADER, LONGEST_REQUEST, readRequest);
}

export function replyReader(): FrameReader<Reply> {
  return new FrameReader(REPLY_HEADER, LONGEST_REPLY, readReply);
}
