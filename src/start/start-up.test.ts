/*
 * These tests run the real `startUp` on the built bundles and disturb one thing at a time: a
 * rejected address, a recorded request or a module that can't be imported. Each passes its own
 * file source to `resetEngine` before the start, then follows the progress through labels of the
 * current scene, nodes on the stage and controllers in `APP.BIZ`. Where loading never finishes or
 * its end doesn't matter, the promise of `startUp` isn't awaited.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP } from '../core/app.ts';
import { currentScene, stage } from '../engine/node/scene.ts';
import { folderFiles } from '../engine/platform/node-files.ts';
import type { FileSource } from '../engine/platform/platform.ts';
import { usePlatform } from '../engine/platform/services.ts';
import { pass, resetEngine, tap, until } from '../engine/testing.ts';
import { Label } from '../engine/text/label.ts';
import { startUp } from './start-up.ts';

const built = folderFiles('build/bundles');
const textOf = (path: string) => currentScene()!.find(path)!.getComponent(Label)!.text;

/** Uses real time, since loading the game's code from disk takes unpredictably long. */
function comes(check: () => void): Promise<void> {
  // Each look first moves the engine's time on by 0.1 and then checks, while `vi.waitFor` repeats
  // it in real time for up to five minutes.
  const look = async () => {
    await pass(0.1);
    check();
  };
  return vi.waitFor(look, { timeout: 300_000 });
}

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
});

it("lets the player retry if something couldn't be loaded", async () => {
  let isOnline = false;
  const json = (address: string) =>
    isOnline || !address.startsWith('config/packs')
      ? built.json(address)
      : Promise.reject(new Error('offline'));
  resetEngine({ ...built, json });
  const start = startUp();
  await comes(() => expect(textOf('progress/txtLoadDesc')).toContain('重试'));
  // A function, so that the same lookup can be expected to throw before the retry and to succeed
  // after it.
  const texts = () => ResTablesConfig.Ins.getTableByName('TableLanager');
  expect(texts).toThrow('not loaded');
  isOnline = true;
  await tap(currentScene()!.find('progress/btnRetry')!);
  await until(start);
  expect(texts).not.toThrow();
  // These nodes survive the change of scene.
  const lasting = ['audioNode', 'musicNode', 'socketNode'];
  expect(stage.children.map(({ name }) => name)).toEqual(expect.arrayContaining(lasting));
});

it('shows the loading scene before requesting anything else', async () => {
  const asked: string[] = [];
  // Notes an address only while there is no current scene, so requests made once the loading scene
  // is visible don't count.
  const listen = (read: (address: string) => Promise<unknown>) => (address: string) => {
    if (!currentScene()) asked.push(address);
    return read(address);
  };
  resetEngine({ ...built, json: listen(built.json), picture: listen(built.picture) } as FileSource);
  await until(startUp());
  // Without this line, the filter below would also pass if nothing had been recorded.
  expect(asked).toContain('load/index.json');
  expect(asked.filter((address) => !address.startsWith('load/'))).toEqual([]);
});

it('reports that the loading scene is missing, and retries with growing pauses or at a tap', async () => {
  let asked = 0;
  const json = (address: string) => {
    if (address === 'load/index.json') asked++;
    return Promise.reject(new Error('offline'));
  };
  resetEngine({ ...built, json });
  // Not awaited: `load/index.json` is rejected each time, so this start never ends.
  startUp();
  // The pauses double from 1 second, so tries come at 0, 1, 3, 7 and 15 seconds: five within these
  // 20. The next would follow at 31, so a sixth right after the tap can only come from the tap.
  await pass(20);
  expect([asked, textOf('text')]).toEqual([5, expect.stringContaining('重试')]);
  await tap(currentScene()!);
  await pass(0.1);
  expect(asked).toBe(6);
});

it('creates the services in their order, then opens the sign-in, which needs only the first tables', async () => {
  const json = (address: string) =>
    address.startsWith('config/packs/table.') ? Promise.reject(new Error('late')) : built.json(address);
  resetEngine({ ...built, json });
  startUp();
  await comes(() => expect(APP.GUI.Search('UILogin')).not.toBeNull());
  expect([...APP.BIZ.Cache.keys()]).toEqual([
    'BIZGUIManager',
    'BIZData',
    'BIZRedot',
    'BIZGuider',
    'BIZTestGM',
    'BIZTips',
    'BIZDialog',
    'BIZTouchLayer',
    'BIZLogin',
  ]);
  expect(APP.BIZ.Focus?.Name).toBe('BIZLogin');
  expect(currentScene()?.name).toBe('GameScene:APP');
  expect(APP.moreLanguageMgr.getMoreStr(10719)).toBe('服务器列表获取失败');
});

it("restarts at a retry if the game's code is missing, as a new release may have replaced it", async () => {
  // `doMock` isn't hoisted, but it is early enough, because `startUp` imports the game's code
  // dynamically.
  vi.doMock('./game.ts', () => {
    throw new Error('404');
  });
  const restart = vi.fn();
  usePlatform({ ...resetEngine(built), restart });
  startUp();
  await comes(() => expect(textOf('progress/txtLoadDesc')).toContain('重试'));
  expect(restart).not.toHaveBeenCalled();
  await tap(currentScene()!.find('progress/btnRetry')!);
  await comes(() => expect(restart).toHaveBeenCalledTimes(1));
  vi.doUnmock('./game.ts');
});
