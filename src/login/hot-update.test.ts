/*
 * Runs the updater against a file server that answers real requests and a shell whose disk is kept
 * in memory. Before each test, version 1.0.9 is both installed and published; a test then
 * publishes something else, opens the sign-in screen and follows the dialog, the disk and the
 * restarts. An update ends either in `platform.restart`, counted in `restarts`, or in the event
 * that calls `goesOn`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { APP } from '../core/app.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { bytes, FakeShell, FileServer } from '../core/platform/app/testing.ts';
import { Platform } from '../core/platform/platform.ts';
import { browserHttp } from '../engine/browser/http.ts';
import { platform } from '../engine/platform/services.ts';
import { pass, tap } from '../engine/testing.ts';
import { startGame } from '../start/testing.ts';
import { HotUpdate } from './hot-update.ts';
import type { UILogin } from './ui-login.ts';

let server: FileServer;
let shell: FakeShell;
let update: HotUpdate;
let restarts = 0;
/**
 * Hears that the sign-in controls are back, either because nothing had to be updated or because
 * the player chose to go on.
 */
const goesOn = vi.fn();

beforeEach(async () => {
  for (const method of ['log', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  server = await FileServer.start();
  await startGame();
  // Taken before both are replaced below, so that local addresses still reach the former
  // functions.
  const { json, bytes: read } = platform.files;
  const isRemote = (address: string) => address.startsWith('http');
  const get = async (address: string) => {
    const reply = await fetch(address);
    // `fetch` resolves for a status such as 404, too, so a missing file has to be turned into an
    // error here.
    if (!reply.ok) throw new Error(String(reply.status));
    return reply;
  };
  platform.files.json = async (address) => (isRemote(address) ? (await get(address)).json() : json(address));
  platform.files.bytes = async (address) =>
    isRemote(address) ? (await get(address)).arrayBuffer() : read(address);
  platform.http = browserHttp;
  restarts = 0;
  platform.restart = () => restarts++;
  shell = new FakeShell();
  Platform.platform.shell = shell;
  update = new HotUpdate(shell.files);
  // The mock is shared by all tests, and its calls would add up.
  goesOn.mockClear();
  EventManager.AddListener(EventType.HOT_UPDATE_UPDATE_OVER, goesOn);
  install('1.0.9', { 'index.html': 'old', 'same.js': 'same' });
});

afterEach(async () => {
  EventManager.RemoveListener(EventType.HOT_UPDATE_UPDATE_OVER, goesOn);
  // Without this, the updater would go on listening, and the next test would have two of them
  // answering the same event.
  update.close();
  Platform.platform.shell = null;
  await server.close();
  vi.restoreAllMocks();
});

/**
 * Puts the same files and manifest on the server and on the disk, so the app is up to date until a
 * test publishes something else.
 */
function install(version: string, files: Record<string, string>): void {
  const manifest = server.publish(version, files);
  for (const [path, text] of Object.entries(files)) shell.disk.set(`/app/${path}`, bytes(text));
  shell.disk.set('/app/project.manifest', bytes(JSON.stringify(manifest)));
}

const view = () => APP.GUI.Search('UILogin')!.ui as UILogin;
/**
 * Gives the text of the file that the app finds under this path.
 */
const isInstalled = (path: string) => new TextDecoder().decode(shell.find(path)!);

/** Waits in real time, since the test reads real files. */
async function comes(check: () => void): Promise<void> {
  await vi.waitFor(
    async () => {
      // Game time moves just when it is told to, so each attempt advances it a little.
      await pass(0.1);
      check();
    },
    { timeout: 20_000 },
  );
}

/** The text of the dialog, once it opens. */
async function question(): Promise<string> {
  await comes(() => expect(APP.GUI.Search('UIDialog')).not.toBeNull());
  return (APP.DIALOG as unknown as { ui: { txtContent: { text: string } } }).ui.txtContent.text;
}
async function answer(button: 'btnEnsure' | 'btnCancel'): Promise<void> {
  await pass(0.5);
  await tap(APP.GUI.Search('UIDialog')!.find(`Content/${button}`)!);
  await pass(0.1);
}

it('shows the sign-in to a player with the newest version', async () => {
  APP.BIZ.Active('BIZLogin');
  await comes(() => expect(goesOn).toHaveBeenCalledTimes(1));
  expect(view().loadG.active).toBe(false);
  expect(view()._verSion.text).toBe('版本号:V1.0.9');
});

it('resumes an interrupted update, refuses a wrong file, and restarts with the new files first', async () => {
  server.publish('1.0.10', { 'index.html': 'new', 'same.js': 'same', 'a/b.json': '{}', 'c.json': '[]' });
  server.requested.length = 0;
  // One file is missing, and the other has wrong content of the right length, two bytes, so its
  // size alone can't reveal the error.
  server.replaced.set('a/b.json', null).set('c.json', bytes('{]'));
  APP.BIZ.Active('BIZLogin');
  expect(await question()).toMatch(/^下载失败:/);
  expect(view().loginInfoPanel.active).toBe(false);
  expect(server.requested).not.toContain('same.js');
  // Nothing of the unfinished update takes effect: the app still finds the old page, and the
  // refused file isn't found at all.
  expect([isInstalled('index.html'), shell.find('c.json'), restarts]).toEqual(['old', null, 0]);

  server.replaced.clear();
  server.requested.length = 0;
  await answer('btnEnsure');
  await comes(() => expect(restarts).toBe(1));
  // `index.html` is absent, since its copy from the first attempt is used.
  expect(server.requested.filter((path) => !path.endsWith('.manifest')).sort()).toEqual([
    'a/b.json',
    'c.json',
  ]);
  const paths = JSON.parse(platform.store.get('HotUpdateSearchPaths')!);
  // The new folder comes first, so its files hide those of the same name in `/app/`, while
  // unchanged ones are still found there.
  expect(paths).toEqual([expect.stringMatching(/^\/data\/blackjack-remote-asset\/1\.0\.10-\w+\/$/), '/app/']);
  expect(platform.store.get('HotUpdateAppVersion')).toBe(shell.files.appVersion);
  expect(['index.html', 'same.js', 'c.json'].map(isInstalled)).toEqual(['new', 'same', '[]']);
  expect(goesOn).not.toHaveBeenCalled();

  // The next start compares with the updated files.
  APP.BIZ.Active('BIZLogin');
  await comes(() => expect(goesOn).toHaveBeenCalledTimes(1));
});

const downloaded = () => [...shell.disk.keys()].filter((path) => path.startsWith('/data/'));

// The partial version holds a changed `same.js`, which must not survive, whether the next version
// has a higher number or the same one with other files.
it.each([['1.2'], ['1.1']])('discards a partial version 1.1 when %s is published', async (next) => {
  server.publish('1.1', { 'same.js': 'other', 'b.js': 'b' });
  server.replaced.set('b.js', null);
  APP.BIZ.Active('BIZLogin');
  await question();
  expect(isInstalled('same.js')).toBe('same');
  server.publish(next, { 'same.js': 'same', 'c.js': 'c' });
  await answer('btnEnsure');
  await comes(() => expect(restarts).toBe(1));
  expect(['same.js', 'c.js'].map(isInstalled)).toEqual(['same', 'c']);
  // A file left from the partial version would raise this number.
  expect(downloaded()).toHaveLength(2);
});

it('deletes all updates when the store has installed a newer app', async () => {
  for (const version of ['1.1', '1.2']) {
    server.publish(version, { 'index.html': version });
    APP.BIZ.Active('BIZLogin');
    await comes(() => expect(isInstalled('index.html')).toBe(version));
    // The updater puts the new folder into the search paths a second before it restarts, so the
    // count can still be cleared between the two.
    restarts = 0;
    await comes(() => expect(restarts).toBe(1));
  }
  expect(downloaded()).toHaveLength(4);
  // As after an installation from the store: the downloads are still on the disk but no longer
  // searched.
  shell.files.searchPaths = ['/app/'];
  install('1.3', { 'index.html': 'store' });
  APP.BIZ.Active('BIZLogin');
  await comes(() => expect(downloaded()).toEqual([]));
});

/**
 * Returns a function because the table below is built before `beforeEach` has started a server.
 * Version 2 is published properly first, and then its manifest is replaced by one with the changed
 * fields.
 */
const manifest = (change: object) => () => {
  const { files, ...rest } = server.publish('2', { 'index.html': 'new' });
  server.replaced.set('project.manifest', bytes(JSON.stringify({ ...rest, files, ...change })));
};
const digest = { size: 3, md5: '0'.repeat(32) };

it.each([
  ['no server', /下载manifest失败/, () => server.replaced.set('version.manifest', null)],
  [
    'a server that never answers',
    /下载manifest失败/,
    () => {
      // Shortens the wait a hundredfold: a timeout of 10000 ms takes 100 ms. A request without a
      // timeout would never end.
      const wait = (time?: number) => new Promise<void>((resolve) => time && setTimeout(resolve, time / 100));
      platform.http = {
        request: ({ timeout }) => wait(timeout).then(() => Promise.reject(new Error('timeout'))),
      };
    },
  ],
  [
    'rubbish for a manifest',
    /下载manifest失败/,
    () => server.replaced.set('version.manifest', bytes('<html>')),
  ],
  ['a version that is no number', /下载manifest失败/, manifest({ version: '../2' })],
  ['a name that leads out of the folder', /下载manifest失败/, manifest({ files: { '../../app/x': digest } })],
  [
    'a full disk',
    /存储空间不足/,
    () => {
      // The files have 1 and 3 bytes. Each would fit into the free space of 3, but not both.
      server.publish('2', { 'a.js': 'a', 'index.html': 'new' });
      shell.freeSpace = 3;
    },
  ],
])('tells of %s, and plays the old version', async (_, text, spoil) => {
  spoil();
  // Taken after `spoil`, so that any file added by the failed update shows up in the comparison
  // below.
  const before = [...shell.disk.keys()];
  APP.BIZ.Active('BIZLogin');
  expect(await question()).toMatch(text);
  await answer('btnCancel');
  expect(goesOn).toHaveBeenCalledTimes(1);
  expect(view().loadG.active).toBe(false);
  expect([...shell.disk.keys()]).toEqual(before);
  expect(shell.files.searchPaths).toEqual(['/app/']);
});
