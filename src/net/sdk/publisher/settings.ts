/** What the publisher gives a game, with the values of development. None of them may show in a log. */
export const publisherSettings = {
  api: 'http://127.0.0.1:8112/v1/',
  developmentApi: 'http://127.0.0.1:8112/v1/',
  appIds: { android: 'a'.repeat(32), ios: 'b'.repeat(32) },
  adUnit: 'rewarded-video',
};
