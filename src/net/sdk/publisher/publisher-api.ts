/*
 * Merges the caller's values with fields common to all requests, sends them as a query string and
 * sorts the replies into data and refusals. The constructor fixes the device's description and the
 * base address, while `common` reads the sign-in, the channel and the launch options afresh for
 * each request. So `accessToken` and `openid` have to be set before a request that depends on
 * them. Failures of the network and unreadable replies take the same path as refusals by the
 * server, so callers handle one kind of error.
 */
import type { MiniGameRuntime } from '../../../core/platform/minigame/runtime.ts';
import { Server } from '../../../core/platform/server.ts';
import { miniGameSettings } from '../../../core/settings.ts';
import type { PublisherPlatform } from './platforms.ts';

const SDK_VERSION = 'v1.0.1';
const SDK_CODE = 101;
/** Timeout of a request, in milliseconds. */
const PATIENCE = 5000;
const { publisher } = miniGameSettings;

/** Keys in the platform's storage. */
const DEVICE_KEY = '__kid__';
export const CHANNEL = '__channel__';
export const DEVICE_ID = '__device_id__';

type Values = Record<string, unknown>;

/** A refusal by the publisher's servers. Its message is meant for the player. */
export class Refusal extends Error {
  /**
   * The server's own code, or -1 if `readReply` got no readable reply.
   */
  constructor(
    readonly code: number,
    text: string,
  ) {
    super(text);
  }
}

/**
 * Used unless the platform brings its own test. A name that doesn't match, such as "windows",
 * counts as android.
 */
const isIos = (system: string) => /ios/i.test(system);

/**
 * Sends requests to the publisher's servers. Logs only the path and the error code, as requests and replies carry
 * tokens.
 */
export class PublisherApi {
  accessToken = '';
  openid: string | null = null;
  readonly system: { platform: 'ios' | 'android' } & Values;
  /**
   * Has to end in a slash, as `ask` appends the path directly.
   */
  readonly base: string;

  constructor(
    readonly runtime: MiniGameRuntime,
    private readonly platform: PublisherPlatform,
    readonly isDevelopment = false,
  ) {
    const info = runtime.systemInfo();
    this.system = {
      platform: (platform.isIos ?? isIos)(info.platform) ? 'ios' : 'android',
      os_version: info.system,
      manufacturer: info.brand,
      model: info.model,
      screen: `${info.screenWidth}x${info.screenHeight}`,
    };
    this.base = isDevelopment ? publisher.developmentApi : publisher.api;
  }

  stored(key: string): string {
    return this.runtime.storage.get(key) ?? '';
  }

  /** Returns the reply's data, or throws a `Refusal`. */
  async ask<Data = Values | undefined>(path: string, values: Values = {}): Promise<Data> {
    // The common fields come last, so they win over a caller's value of the same name.
    const query = Server.parseParams(inTexts({ ...values, ...this.common() }));
    // A failed request becomes null. `readReply` then parses an empty text, which fails and gives
    // the code -1.
    const reply = await this.runtime
      .request({
        url: `${this.base}${path}?${query}`,
        headers: { 'content-type': 'application/json' },
        timeout: PATIENCE,
      })
      .catch(() => null);
    const { errcode, errmsg, data } = readReply(reply?.text);
    if (errcode === 0) return data as Data;
    console.warn('publisher', path, errcode);
    throw new Refusal(errcode, errmsg);
  }

  /** Like `ask`, for requests whose failure doesn't concern the player: returns undefined instead of throwing. */
  async tryAsk(path: string, values?: Values): Promise<Values | undefined> {
    // Undefined may also mean success without data, so callers can't tell the two apart.
    return this.ask(path, values).catch(() => undefined);
  }

  private common(): Values {
    const { runtime, platform, system } = this;
    const { scene = '', query = {} } = runtime.launchOptions();
    return {
      app_id: publisher.appIds[system.platform],
      sdk_code: SDK_CODE,
      sdk_version: SDK_VERSION,
      ...(platform.sendsVersion && {
        ...versionFields(runtime.accountInfo().version),
        miniProgram: runtime.accountInfo(),
      }),
      idfa: '',
      kid: this.deviceKey,
      open_id: this.openid ?? '',
      device_id: this.stored(DEVICE_ID),
      platform: system.platform,
      channel: this.stored(CHANNEL),
      accesstoken: this.accessToken,
      ...(platform.paths.adLog && { lanuch_scene: scene, f_kid: query.f_kid ?? '' }),
    };
  }

  /** A random key, made once on each device. */
  private get deviceKey(): string {
    const known = this.stored(DEVICE_KEY);
    if (known) return known;
    const digits = (length: number) =>
      Array.from({ length }, () => Math.floor(16 * Math.random()).toString(16)).join('');
    // Five groups of hexadecimal digits, 36 characters with the hyphens. The key is stored before
    // it is returned, so the next request finds the same one.
    const key = [8, 4, 4, 4, 12].map(digits).join('-');
    this.runtime.storage.set(DEVICE_KEY, key);
    return key;
  }
}

/** Version 1.2.3 has the code 123. */
export const versionFields = (version = '') => ({
  app_version_name: version,
  app_version_code: version.replaceAll('.', ''),
});

function inTexts(values: Values): Values {
  // Null and undefined have become '' before this test, so only real objects turn into JSON: `{ a:
  // null, b: { c: 1 } }` gives '' and '{"c":1}'.
  const text = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : value);
  return Object.fromEntries(Object.entries(values).map(([name, value]) => [name, text(value ?? '')]));
}

function readReply(text = ''): { errcode: number; errmsg: string; data?: unknown } {
  try {
    const { errcode, errmsg, data } = JSON.parse(text);
    // The code "0" counts as 0. A missing code becomes NaN, which `ask` treats as a refusal.
    return { errcode: Number(errcode), errmsg: String(errmsg ?? ''), data };
  } catch {
    return { errcode: -1, errmsg: '网络异常，请稍后再试' };
  }
}
