/** The phone app around the game, when there is one: named events with a text go both ways. */
export interface NativeShell {
  sendToNative(event: string, payload?: string): void;
  onNative: ((event: string, payload: string) => void) | null;
  /** Where the game itself lies on the phone, and can be brought up to date. */
  readonly files?: ShellFiles;
}

/**
 * After an update the game stores two entries in the page's local storage: `HotUpdateSearchPaths`, the new `searchPaths` as
 * JSON, and `HotUpdateAppVersion`, the `appVersion` for which they were made. Before each start the app reads both. If the
 * stored version is its own, it searches the stored folders. If it differs or is missing, the store has installed another
 * app since, whose files don't fit the older update: the app removes both entries and searches its own folder alone.
 */
export interface ShellFiles {
  /** Of the installed app, whatever the game has been updated to since. */
  readonly appVersion: string;
  /** Ends with "/". */
  readonly writablePath: string;
  /** Folders in which the app looks for each file of the game, the first one first. */
  searchPaths: readonly string[];
  /** Null when there is no such file. One that doesn't begin with "/" is looked for in the search paths. */
  read(path: string): Promise<Uint8Array | null>;
  /** Makes the folders on the way. Fails when there is no room. */
  write(path: string, data: Uint8Array): Promise<void>;
  /** A folder with all that is in it. */
  remove(path: string): Promise<void>;
}
