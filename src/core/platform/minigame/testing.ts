/*
 * Stands in for the mini-game runtime in tests, so that code written against `MiniGameRuntime`
 * runs without a device. A Proxy answers property reads: plain values come back as they are, while
 * functions are wrapped so that a call is recorded before its answer runs. Downloading, unpacking,
 * reading and removing share one map from paths to bytes, in which folders exist merely as path
 * prefixes. Tests then inspect the recorded calls, files and sounds, or trigger the stored
 * listeners.
 */
import { browserSockets } from '../../../engine/browser/sockets.ts';
import { memoryStore } from '../../../engine/platform/memory.ts';
import type { HttpRequest } from '../../../engine/platform/platform.ts';
import type { InnerAudio, MiniGameRuntime, PlatformButton, RewardedVideo, Transfer } from './runtime.ts';

/**
 * Members are optional but keep their types, so a test that replaces an answer must still match
 * the runtime's signature.
 */
type Calls = { [Name in keyof MiniGameRuntime]?: MiniGameRuntime[Name] };

/** The simulated device. */
const info = {
  platform: 'android',
  system: 'Android 14',
  brand: 'brand',
  model: 'model',
  screenWidth: 375,
  screenHeight: 667,
  sdkVersion: '3.0.0',
  appVersion: '8.0.5',
};

/** A simulated mini-game platform. It records all calls, stores files in memory and uses the real network. */
export class FakeMiniGame {
  readonly calls: [name: string, ...args: unknown[]][] = [];
  readonly files = new Map<string, Uint8Array>();
  readonly sounds: (InnerAudio & { emit(event: 'ended' | 'error'): void })[] = [];
  /**
   * Holds the latest callback under the function's name, so a second `onShow`, for example,
   * replaces the first.
   */
  readonly listeners = new Map<string, (...args: never[]) => void>();
  readonly runtime: MiniGameRuntime;

  /** `calls` replace the default answers. */
  constructor(calls: Calls = {}) {
    const answers = { ...this.answers(), ...calls } as Record<string, unknown>;
    this.runtime = new Proxy({} as MiniGameRuntime, {
      get: (_, name: string) => {
        const answer = answers[name];
        // `updates` is null rather than undefined, so it is returned as a plain value and callers
        // see a platform without updates.
        if (answer !== undefined && typeof answer !== 'function') return answer;
        return (...args: unknown[]) => {
          this.calls.push([name, ...args]);
          if (name.startsWith('on')) this.listeners.set(name, args[0] as () => void);
          // A function without an answer, such as `toast`, is still recorded and resolves to
          // undefined.
          return answer ? (answer as (...args: unknown[]) => unknown)(...args) : Promise.resolve();
        };
      },
    });
  }

  /** Number of calls of a function. */
  count(name: string): number {
    return this.calls.filter(([each]) => each === name).length;
  }

  private answers(): Calls {
    const { files } = this;
    const button = (): PlatformButton<never> => ({ show() {}, destroy() {}, onTap() {} });
    return {
      updates: null,
      userFolder: '/user',
      storage: memoryStore(),
      sockets: browserSockets,
      systemInfo: () => info,
      launchOptions: () => ({ scene: 1001, query: {} }),
      accountInfo: () => ({ version: '1.2.3' }),
      login: async () => ({ code: 'login-code' }),
      settings: async () => ({}),
      userInfoButton: button,
      gameClubButton: button,
      modal: async () => true,
      subscribe: async () => ({}),
      rewardedVideo: (): RewardedVideo => {
        // Until a listener is registered, `show` tells nobody; afterwards it reports at once a
        // video that was watched to its end.
        let closed: Parameters<RewardedVideo['onClose']>[0] = () => {};
        return {
          load: async () => {},
          show: async () => closed({ isEnded: true }),
          onClose(listener) {
            closed = listener;
          },
        };
      },
      innerAudio: () => this.sound(),
      async request({ url, method, headers, body }: HttpRequest) {
        const reply = await fetch(url, { method, headers, body });
        return { status: reply.status, text: await reply.text() };
      },
      // Ignores the time limit and reports progress once, after the file is stored. A reply that
      // isn't ok rejects with its status before anything is stored.
      async download(url: string, _timeout: number, progress: Transfer) {
        const reply = await fetch(url);
        if (!reply.ok) throw new Error(String(reply.status));
        const path = `/temporary/${files.size}`;
        files.set(path, new Uint8Array(await reply.arrayBuffer()));
        progress(100);
        return path;
      },
      async unzip(path: string, folder: string) {
        // The path must already be a key in `files`, as those returned by `download` are.
        for await (const [name, data] of unzipped(files.get(path)!)) files.set(`${folder}/${name}`, data);
      },
      async access(path: string) {
        // `makeFolder` has no answer of its own and stores nothing, so a new folder is found only
        // once a file lies in it.
        if (![...files.keys()].some((file) => file.startsWith(path))) throw new Error('no such file');
      },
      async removeFolder(path: string) {
        // The added slash keeps a sibling such as `/user/AB/x` when `/user/A` is removed. A Map
        // allows deletion while its keys are iterated.
        for (const file of files.keys()) if (file.startsWith(`${path}/`)) files.delete(file);
      },
      async read(path: string) {
        const file = files.get(path);
        // A file that isn't in the user folder belongs to the game's own package.
        if (!file) return (await fetch(path)).arrayBuffer();
        // The copy gives a buffer of exactly the file's bytes, and a caller that writes to it
        // doesn't change the stored file.
        return file.slice().buffer as ArrayBuffer;
      },
    };
  }

  private sound(): InnerAudio {
    const listeners: Record<string, (error: { code: number; message: string }) => void> = {};
    const sound = {
      autoplay: false,
      loop: false,
      volume: 1,
      src: '',
      obeyMuteSwitch: false,
      startTime: 0,
      stop() {},
      destroy: () => void this.sounds.splice(this.sounds.indexOf(sound), 1),
      onEnded(listener: () => void) {
        listeners.ended = listener;
      },
      onError(listener: (error: { code: number; message: string }) => void) {
        listeners.error = listener;
      },
      // Throws if no listener was registered for the event.
      emit: (event: 'ended' | 'error') => listeners[event]!({ code: 10001, message: 'broken' }),
    };
    this.sounds.push(sound);
    return sound;
  }
}

const ENTRY = 0x02014b50;
const END = 0x06054b50;

async function* unzipped(zip: Uint8Array): AsyncGenerator<[string, Uint8Array]> {
  const view = new DataView(zip.buffer, zip.byteOffset, zip.length);
  // The end record takes at least 22 bytes and a comment may follow it, so the search starts at
  // the last place where it fits and moves backwards. Without such a record, the offset turns
  // negative and `getUint32` throws a RangeError.
  let end = zip.length - 22;
  while (view.getUint32(end, true) !== END) end--;
  for (let at = view.getUint32(end + 16, true); view.getUint32(at, true) === ENTRY; ) {
    const field = (offset: number) => view.getUint16(at + offset, true);
    const name = new TextDecoder().decode(zip.subarray(at + 46, at + 46 + field(28)));
    const local = view.getUint32(at + 42, true);
    // The lengths of the name and the extra field are read again from the local header, since they
    // can differ from those in the directory. With `local` = 100, a name of 8 bytes and no extra
    // field, the data starts at 100 + 30 + 8 = 138.
    const start = local + 30 + view.getUint16(local + 26, true) + view.getUint16(local + 28, true);
    const packed = zip.slice(start, start + view.getUint32(at + 20, true));
    const stream = new Blob([packed]).stream().pipeThrough(new DecompressionStream('deflate-raw'));
    // Method 0 means that the entry is stored uncompressed, so its bytes are returned unchanged;
    // other methods are read as raw deflate.
    yield [name, field(10) ? new Uint8Array(await new Response(stream).arrayBuffer()) : packed];
    at += 46 + field(28) + field(30) + field(32);
  }
}
