import type { Color } from '../look/color.ts';
import type { Node } from '../node/node.ts';

/** What the engine needs of the machine below it. Each has a browser form and one in memory. */
export interface PlatformServices {
  store: KeyValueStore;
  http: HttpClient;
  sockets: SocketOpener;
  sound: SoundOutput;
  files: FileSource;
  textInput: TextInputHost;
  /** Begins the whole game anew, as after an update. */
  restart(): void;
}

export interface KeyValueStore {
  get(key: string): string | null;
  set(key: string, value: string): void;
  remove(key: string): void;
  clear(): void;
}

export interface HttpRequest {
  url: string;
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: string;
  /** Milliseconds. */
  timeout?: number;
}

export interface HttpReply {
  status: number;
  text: string;
}

/** Rejects on a transport failure or time-out; a status of 400 or more is a reply like any other. */
export interface HttpClient {
  request(request: HttpRequest): Promise<HttpReply>;
}

export interface SocketEvents {
  open(): void;
  message(data: ArrayBuffer): void;
  error(): void;
  close(): void;
}

export interface Socket {
  send(data: Uint8Array): void;
  /** No event comes after this. */
  close(): void;
}

export interface SocketOpener {
  open(url: string, events: SocketEvents): Socket;
}

/** The built files of the bundles, by address ("ui/index.json") or by a full URL for remote ones. */
export interface FileSource {
  json(address: string): Promise<unknown>;
  bytes(address: string): Promise<ArrayBuffer>;
  /** Fetches a picture file and keeps it ready to be drawn; tells its size in pixels. */
  picture(address: string): Promise<{ width: number; height: number }>;
  /** The picture files that can be drawn at this moment. */
  pages?(): { address: string; width: number; height: number }[];
  /** Fetches a sound file and keeps it ready to be played; tells its seconds, or 0 where nothing can be heard. */
  sound(address: string): Promise<number>;
}

export interface SoundOptions {
  loop: boolean;
  /** Its seconds: files hold a little more. */
  length: number;
  volume: number;
  /** Seconds into the sound. */
  from: number;
  /** Seconds in which a loop comes, and in which any sound goes when it is stopped. */
  fade?: number;
}

/** One sound that plays; `ended` is the clock's business, which runs headless too. */
export interface PlayingSound {
  setVolume(volume: number): void;
  stop(): void;
}

export interface SoundOutput {
  /** `address` names the file among the bundles. */
  play(address: string, options: SoundOptions): PlayingSound;
}

/** One text that the player can type. */
export interface TextField {
  /** The system's own text field covers its box. */
  readonly node: Node;
  readonly text: string;
  readonly placeholder: string;
  /** The text was suggested, and typing replaces it. */
  readonly isSuggested: boolean;
  /** Characters; 0 for as many as one likes. */
  readonly maxLength: number;
  readonly kind: 'line' | 'lines' | 'number';
  readonly fontSize: number;
  readonly color: Color;
  /** The player has changed the text. What the field keeps of it is in `text`. */
  type(text: string): void;
  /** The player has left the field. */
  finish(): void;
}

/** Puts a text field of the system's own over ours, so that every way of typing works, Chinese ones too. */
export interface TextInputHost {
  /** Called while the player touches the field, as some systems demand. An open field is finished first. */
  open(field: TextField): void;
  /** The field has gone: nothing more is told to it. */
  close(field: TextField): void;
}
