// All that a deployment decides. These are the values of development, which the local servers share; `npm run build`
// replaces them by those that DEPLOYMENT names (`tools/deployment.ts`). None of them may show in a log.

export const settings = {
  /** The login server's address, by channel. */
  loginApis: {
    50002: 'http://127.0.0.1:8110/api/',
    50003: 'http://127.0.0.1:8110/api/',
    50004: 'http://127.0.0.1:8110/api/',
  } as Record<number, string>,
  webService: 'http://127.0.0.1:8110',
  analyticsHost: '127.0.0.1',

  nativeAppId: '0123456789abcdef0123456789abcdef',
  miniGameAppId: 'wx0123456789abcdef',
  /** The login code that a page uses in place of a messaging platform's. */
  sampleLoginCode: '4R9qWmTx2VbN8cHaYe3KuPd7GsJf6LzA',

  /** The card game's own sign-in: its address, and the name of players who have chosen none. */
  cardGateway: '127.0.0.1',
  cardRoleName: '守夜新人',
};

/** Whoever knows these can sign requests. A deployment needs its own, and its servers the same. */
export const signing = {
  /** For each request to the game server. */
  baseKey: 'abcdefghijkl',
  initialSendKey: 'a'.repeat(32),
  /** For the card game's sign-in. */
  cardLoginSalt: 'k3v9x2m7q5t8w1z6',
};

export const appSettings = {
  /** Where `build/app` has been uploaded, with a "/" at the end: the phone's app looks for updates there. */
  downloads: 'http://127.0.0.1:8110/app/',
};

export const miniGameSettings = {
  /** Where `build/minigame/remote` has been uploaded, as `remote`. The platform demands HTTPS. */
  downloads: 'http://127.0.0.1:8111',
  shareTitle: '一起来守住城墙！',
  /** The platform's number for the shared picture, once it has passed its checks. */
  shareTemplate: 'share-template',
  survey: { appId: 'wx-survey-service', page: 'pages/list/index' },
  /** What the publisher gives a game. */
  publisher: {
    api: 'http://127.0.0.1:8112/v1/',
    developmentApi: 'http://127.0.0.1:8112/v1/',
    appIds: { android: 'a'.repeat(32), ios: 'b'.repeat(32) },
    adUnit: 'rewarded-video',
  },
};

/** The stand-in for the phone's shell signs players in by this salt. No build holds it. */
export const standIn = { loginSalt: 'a1b2c3d4e5f6g7h8' };
