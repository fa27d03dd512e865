import type {
  FileSource,
  KeyValueStore,
  PlatformServices,
  SoundOptions,
  TextField,
  TextInputHost,
} from './platform.ts';

/** A platform without display, sound and network, for headless runs. Tests can inspect what was played and typed. */
export interface MemoryPlatform extends PlatformServices {
  /** Every sound played so far. */
  played: { address: string; options: SoundOptions; isPlaying: boolean }[];
  /** `field` is the text field being edited. */
  textInput: TextInputHost & { field: TextField | null };
}

export function memoryPlatform(files: FileSource = recordFiles({})): MemoryPlatform {
  const played: MemoryPlatform['played'] = [];
  return {
    played,
    store: memoryStore(),
    http: { request: ({ url }) => Promise.reject(new Error(`no network for ${url}`)) },
    sockets: {
      open(_url, events) {
        queueMicrotask(events.error);
        queueMicrotask(events.close);
        return { send() {}, close() {} };
      },
    },
    sound: {
      play(address, options) {
        const sound = { address, options: { ...options }, isPlaying: true };
        played.push(sound);
        return {
          setVolume(volume) {
            sound.options.volume = volume;
          },
          stop() {
            sound.isPlaying = false;
          },
        };
      },
    },
    files,
    textInput: {
      field: null,
      open(field) {
        this.field?.finish();
        this.field = field;
      },
      close(field) {
        if (field === this.field) this.field = null;
      },
    },
    restart() {},
    canRestart: async () => true,
  };
}

export function memoryStore(): KeyValueStore {
  const values = new Map<string, string>();
  return {
    get: (key) => values.get(key) ?? null,
    set: (key, value) => void values.set(key, value),
    remove: (key) => void values.delete(key),
    clear: () => values.clear(),
  };
}

/**
 * Serves files from a record by address: JSON values, `{ width, height }` for pictures, seconds for sounds, or bytes.
 */
export function recordFiles(files: Record<string, unknown>): FileSource {
  const read = async <T>(address: string): Promise<T> => {
    if (!(address in files)) throw new Error(`there is no file "${address}"`);
    return files[address] as T;
  };
  return {
    // Each load gets its own copy, as from a real file.
    json: async (address) => structuredClone(await read(address)),
    bytes: read,
    picture: read,
    sound: read,
  };
}
