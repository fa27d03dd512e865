import type { Color } from '../look/color.ts';
import type { Node } from '../node/node.ts';

/**
 * Services that the engine needs from the device. `browser/index.ts` provides them in a page, `memory.ts` in headless
 * runs.
 */
export interface PlatformServices {
  store: KeyValueStore;
  http: HttpClient;
  sockets: SocketOpener;
  sound: SoundOutput;
  files: FileSource;
  textInput: TextInputHost;
  /** Restarts the whole game, for example after an update. */
  restart(): void;
  /** Whether the game could load again now. A page that reloads without a connection ends at the browser's error page. */
  canRestart(): Promise<boolean>;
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
  /** Milliseconds; unlimited by default. */
  timeout?: number;
}

export interface HttpReply {
  status: number;
  text: string;
}

/** Rejects on a connection failure or timeout. A status of 400 or more is a normal reply. */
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
  /** No further events are called after this. */
  close(): void;
}

export interface SocketOpener {
  open(url: string, events: SocketEvents): Socket;
}

/** Reads files of the built bundles by address ("ui/index.json"), and remote files by full URL. */
export interface FileSource {
  json(address: string): Promise<unknown>;
  bytes(address: string): Promise<ArrayBuffer>;
  /** Loads a picture file so that it can be drawn; resolves to its size in pixels. */
  picture(address: string): Promise<{ width: number; height: number }>;
  /** The picture files that can be drawn right now. */
  pages?(): { address: string; width: number; height: number }[];
  /**
   * Loads a sound file so that it can be played; resolves to its length in seconds, or 0 on a platform without sound.
   */
  sound(address: string): Promise<number>;
}

export interface SoundOptions {
  loop: boolean;
  /** Length of the sound in seconds. Its file may contain a little more. */
  length: number;
  volume: number;
  /** Start position in seconds. */
  from: number;
  /** Seconds to fade in a loop, and to fade out any sound when it is stopped. */
  fade?: number;
}

/** A playing sound. It has no "ended" event: `AudioSource` derives that from the clock, also in headless runs. */
export interface PlayingSound {
  setVolume(volume: number): void;
  stop(): void;
}

export interface SoundOutput {
  /** `address` is the sound's file among the bundles. */
  play(address: string, options: SoundOptions): PlayingSound;
}

/** A text field that the player is editing. */
export interface TextField {
  /** The node whose box the platform's input field covers. */
  readonly node: Node;
  readonly text: string;
  readonly placeholder: string;
  /** The current text is a suggestion: typing replaces it. */
  readonly isSuggested: boolean;
  /** Maximum number of characters; 0 for no limit. */
  readonly maxLength: number;
  readonly kind: 'line' | 'lines' | 'number';
  readonly fontSize: number;
  readonly color: Color;
  /** Called when the player has changed the text. `text` then holds what the field accepts of it. */
  type(text: string): void;
  /** Called when the player has left the field. */
  finish(): void;
}

/** Opens the platform's own input field over a text field of the game, which is required for typing Chinese. */
export interface TextInputHost {
  /** The player types into a line elsewhere on the screen, so the field has to show the text, too. */
  readonly isSeparate?: boolean;
  /** Called during the player's touch, as some platforms require. Finishes a field that is still open. */
  open(field: TextField): void;
  /** Closes the input because the field is gone; the field receives no further calls. */
  close(field: TextField): void;
}
