/** What a release as a mini-game decides, with the values of development. None of them may show in a log. */
export const miniSettings = {
  /** Over HTTPS: below it lie the bundles that the game fetches when it is first opened. */
  downloads: 'http://127.0.0.1:8111',
  assetVersion: '1.0.43',
  shareTitle: '一起来守住城墙！',
  /** The platform's number for the shared picture, once it has passed its checks. */
  shareTemplate: 'share-template',
  survey: { appId: 'wx-survey-service', page: 'pages/list/index' },
};
