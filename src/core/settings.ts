// Addresses and keys of a deployment. These are the values for development, which the local servers use, too. `npm
// run build` replaces them with those in the file that DEPLOYMENT names (`tools/deployment.ts`). None of them may
// appear in a log.

export const settings = {
  /** URL of the login server by channel. */
  loginApis: {
    50002: 'http://127.0.0.1:8110/api/',
    50003: 'http://127.0.0.1:8110/api/',
    50004: 'http://127.0.0.1:8110/api/',
  } as Record<number, string>,
  webService: 'http://127.0.0.1:8110',
  analyticsHost: '127.0.0.1',

  nativeAppId: '0123456789abcdef0123456789abcdef',
  miniGameAppId: 'wx0123456789abcdef',
  /** Login code that a web page sends in place of a messaging platform's. */
  sampleLoginCode: '4R9qWmTx2VbN8cHaYe3KuPd7GsJf6LzA',

  /** The card game's own sign-in: its address, and the default name of players. */
  cardGateway: '127.0.0.1',
  cardRoleName: '守夜新人',
};

/** Keys for signing requests. Each deployment needs its own, and its servers the same ones. */
export const signing = {
  /** For requests to the game server. */
  baseKey: 'abcdefghijkl',
  initialSendKey: 'a'.repeat(32),
  /** For the card game's sign-in. */
  cardLoginSalt: 'k3v9x2m7q5t8w1z6',
};

export const appSettings = {
  /** URL of the folder where `build/app` is uploaded. The phone app looks for updates there. */
  downloads: 'http://127.0.0.1:8110/app/',
};

export const miniGameSettings = {
  /** URL of the folder that contains `remote`, the uploaded `build/minigame/remote`. The platform requires HTTPS. */
  downloads: 'http://127.0.0.1:8111',
  shareTitle: '一起来守住城墙！',
  /** The platform's id for the shared picture, assigned after its review. */
  shareTemplate: 'share-template',
  survey: { appId: 'wx-survey-service', page: 'pages/list/index' },
  /** Data from the publisher's account. */
  publisher: {
    api: 'http://127.0.0.1:8112/v1/',
    developmentApi: 'http://127.0.0.1:8112/v1/',
    appIds: { android: 'a'.repeat(32), ios: 'b'.repeat(32) },
    adUnit: 'rewarded-video',
  },
};

/** For the simulated phone app that signs players in during development. No build contains it. */
export const simulatedApp = { loginSalt: 'a1b2c3d4e5f6g7h8' };
