/*
 * Presses a key with `CONFIG.DEBUG` set and checks that a list of texture pages opens over the
 * home screen and closes again by its button.
 */
import { afterEach, expect, test } from 'vitest';
import { APP } from '../../src/core/app.ts';
import { CONFIG } from '../../src/core/config.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { keys } from '../../src/engine/input/keys.ts';
import { platform } from '../../src/engine/platform/services.ts';
import { pass, until } from '../../src/engine/testing.ts';
import { closeMainLayer } from '../../src/net/feedback.ts';
import { HomeGame, POPPED } from './home-game.ts';
import { press, textOf } from './on-screen.ts';

afterEach(() => {
  // The flag and the main layer are global, so they would otherwise carry over into the next test.
  CONFIG.DEBUG = false;
  closeMainLayer();
});

test('a key shows developers the loaded texture pages', async () => {
  CONFIG.DEBUG = true;
  const game = await HomeGame.start({ past: 'grown' });
  await until(resourceManager.loadPrefabsInLogin());
  APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer') as typeof APP.MainLayer;
  await pass(1);
  // Replaces the platform's list with a single page, which is why the title must read 1.
  platform.files.pages = () => [{ address: 'ui/pages/some.webp', width: 1024, height: 512 }];
  keys.emit('key-down', 'KeyQ');
  await game.until(() => APP.GUI.Search('UIAtlasDebug'), 200);
  expect(textOf('UIAtlasDebug/title')).toBe('1');
  await press('UIAtlasDebug/btnBack');
  await pass(POPPED);
  expect(APP.GUI.Search('UIAtlasDebug')).toBeNull();
});
