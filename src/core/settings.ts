/**
 * All that a deployment decides: addresses, keys, app ids. These are the values of development, which the
 * local servers share; a release replaces them here. None of them may show in a log.
 */
export const settings = {
  /** What the login server answers at, by channel. */
  loginApis: {
    50002: 'http://127.0.0.1:8110/api/',
    50003: 'http://127.0.0.1:8110/api/',
    50004: 'http://127.0.0.1:8110/api/',
  } as Record<number, string>,
  webService: 'http://127.0.0.1:8110',
  analyticsHost: '127.0.0.1',
  /** Remote bundles lie below it. */
  downloads: 'http://127.0.0.1:8110',

  nativeAppId: '0123456789abcdef0123456789abcdef',
  miniGameAppId: 'wx0123456789abcdef',
  /** The login code that stands in for a real one where there is no messaging platform. */
  sampleLoginCode: '4R9qWmTx2VbN8cHaYe3KuPd7GsJf6LzA',

  /** For the signature of each request; the game server has the same. */
  baseKey: 'abcdefghijkl',
  initialSendKey: 'a'.repeat(32),

  /** The card game's own sign-in: where it leads, what it signs with, and whoever has chosen no name. */
  cardGateway: '127.0.0.1',
  cardLoginSalt: 'k3v9x2m7q5t8w1z6',
  cardRoleName: '守夜新人',

  /**
   * Battles check themselves, pick cards by themselves after 4 seconds in place of 31, and
   * let everybody switch that on, not only who has paid for it. A built page does none of it.
   */
  isBattleDebug: process.env.NODE_ENV !== 'production',
};
