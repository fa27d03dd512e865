import type { Page } from 'playwright-core';
import type { FakeShell } from '../../src/core/platform/app/testing.ts';
import { channelSign } from '../../src/net/shell/channel-sign.ts';

/** Makes a page believe that it runs in the phone app: the game's files come from `shell`, and so does the sign-in. */
export async function runInPhoneApp(page: Page, shell: FakeShell, account: string): Promise<void> {
  const { files } = shell;
  const calls = {
    shellRead: async (path: string) => {
      const file = await files.read(path);
      return file && [...file];
    },
    shellWrite: (path: string, data: number[]) => files.write(path, Uint8Array.from(data)),
    shellRemove: files.remove,
    shellSearch: (paths: string[]) => {
      files.searchPaths = paths;
    },
    shellSign: () =>
      JSON.stringify({
        sign: channelSign(account),
        mOpenid: account,
        timestamp: Math.floor(Date.now() / 1000),
      }),
  };
  for (const [name, call] of Object.entries(calls)) await page.exposeFunction(name, call);
  await page.addInitScript({ content: inside });
  await tellVersion(page, shell);
  await page.route('**/bundles/**', (route) => {
    const { origin, pathname } = new URL(route.request().url());
    // Updates come from another server.
    const isOwn = origin === new URL(page.url()).origin;
    const file = isOwn && shell.find(decodeURI(pathname.slice(1)));
    return file ? route.fulfill({ body: Buffer.from(file) }) : route.continue();
  });
}

/** Restarts the app, for example after an installation. */
export async function restartApp(page: Page, shell: FakeShell): Promise<void> {
  await tellVersion(page, shell);
  await page.reload();
}

/** The real app sets its version before the page runs; here a cookie contains it. */
const tellVersion = (page: Page, { files }: FakeShell) =>
  page
    .context()
    .addCookies([{ name: 'appVersion', value: files.appVersion, domain: '127.0.0.1', path: '/' }]);

/** The app's side of `ShellFiles`. */
const inside = `
  const [, appVersion] = document.cookie.match(/appVersion=([^;]+)/);
  if (localStorage.getItem('HotUpdateAppVersion') !== appVersion) {
    localStorage.removeItem('HotUpdateAppVersion');
    localStorage.removeItem('HotUpdateSearchPaths');
  }
  let searchPaths = JSON.parse(localStorage.getItem('HotUpdateSearchPaths')) ?? ['/app/'];
  shellSearch(searchPaths);
  window.nativeShell = {
    onNative: null,
    async sendToNative(event) {
      if (event === 'login') this.onNative('login_sucess', await shellSign());
    },
    files: {
      appVersion,
      writablePath: '/data/',
      get searchPaths() { return searchPaths; },
      set searchPaths(paths) { shellSearch(searchPaths = paths); },
      read: async (path) => { const file = await shellRead(path); return file && Uint8Array.from(file); },
      write: (path, data) => shellWrite(path, [...data]),
      remove: shellRemove,
    },
  };
`;
