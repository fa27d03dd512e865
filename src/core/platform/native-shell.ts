/** The phone app around the game. Both sides send named events with a text. */
export interface NativeShell {
  sendToNative(event: string, payload?: string): void;
  onNative: ((event: string, payload: string) => void) | null;
  /** Access to the game's files on the phone, for updates. */
  readonly files?: ShellFiles;
}

/**
 * File access in the phone app.
 *
 * After an update the game stores two entries in the page's local storage: `HotUpdateSearchPaths`, the new
 * `searchPaths` as JSON, and `HotUpdateAppVersion`, the `appVersion` for which they were made. The app reads both
 * before each start. If the stored version is its own, it uses the stored search paths. If it differs or is missing,
 * a newer app was installed from the store, and the older update doesn't fit it: the app removes both entries and
 * searches only its own folder.
 */
export interface ShellFiles {
  /** Version of the installed app, regardless of updates. */
  readonly appVersion: string;
  /** Folder for downloads; ends with "/". */
  readonly writablePath: string;
  /** Folders in which the app looks for each file of the game, in this order. */
  searchPaths: readonly string[];
  /** Resolves to null if the file doesn't exist. A path without a leading "/" is looked up in the search paths. */
  read(path: string): Promise<Uint8Array | null>;
  /** Creates missing folders. Rejects if there is no space left. */
  write(path: string, data: Uint8Array): Promise<void>;
  /** Removes a folder with its contents. */
  remove(path: string): Promise<void>;
}
