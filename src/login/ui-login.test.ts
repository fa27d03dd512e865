/*
 * Checks that the sign-in screen covers the next screen until that is ready, and then goes away.
 * `finishLoading` brings it into the state in which it covers instead of fading at once. The tests
 * then replace the next controllers and decide themselves when a picture or a battle has loaded.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { APP } from '../core/app.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { platform } from '../engine/platform/services.ts';
import { pass } from '../engine/testing.ts';
import { startGame } from '../start/testing.ts';
import { BIZBase } from '../ui/controller/biz-base.ts';
import { replaceController } from '../ui/controller/registry.ts';
import { EnterBattle } from '../ui/index.ts';
import type { UILogin } from './ui-login.ts';

/**
 * Requests a picture as soon as it opens, so that there is something to wait for.
 */
const home = class extends BIZBase {
  override OnActive(): void {
    resourceManager.loadSprite('Textures/ActivityIcon/1');
  }
};

/** Opens the sign-in screen with the full progress bar. */
async function finishLoading(): Promise<UILogin> {
  for (const method of ['log', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  await startGame();
  APP.BIZ.Active('BIZLogin');
  await pass(0.1);
  const view = APP.GUI.Search('UILogin')!.ui as UILogin;
  // Turns on `loadG`, which `popOut` checks: without it, the screen would fade immediately.
  view.showLoading();
  return view;
}

afterEach(() => {
  vi.restoreAllMocks();
});

it.each([
  ['until its pictures have come', true],
  ['but not for long', false],
])('covers the home screen %s', async (_, haveCome) => {
  await finishLoading();
  replaceController('BIZHome', home);
  let arrive = () => {};
  const picture = () =>
    new Promise<{ width: number; height: number }>((resolve) => {
      arrive = () => resolve({ width: 1, height: 1 });
    });
  vi.spyOn(platform.files, 'picture').mockImplementation(picture);
  APP.BIZ.Active('BIZHome');
  // The covering screen sets the layers below its own to opacity 0.
  const isHomeShown = () => APP.GUI.getGUILayers(1).opacity > 0;
  await pass(0.2);
  expect(isHomeShown()).toBe(false);
  if (haveCome) arrive();
  // With the picture, 0.25 seconds have passed in all, less than the limit of 0.3, so it is the
  // picture that lifts the cover. Without it, 0.4 seconds exceed the limit.
  await pass(haveCome ? 0.05 : 0.2);
  expect(isHomeShown()).toBe(true);
  await pass(0.3);
  expect(APP.GUI.Search('UILogin')).toBeNull();
});

it('shows a new player that the first battle is being prepared, until it opens', async () => {
  const { battleCover } = await finishLoading();
  let arrive = () => {};
  // Stays unfinished until the test calls `arrive`, like a battle whose files are still loading.
  const battle = class extends BIZBase {
    override OnActive(): Promise<void> {
      return new Promise((resolve) => {
        arrive = resolve;
      });
    }
  };
  replaceController('BIZBattle', battle);
  const intoBattle = class extends BIZBase {
    override OnActive(): void {
      EnterBattle(1010);
    }
  };
  replaceController('BIZHome', intoBattle);
  expect(battleCover.activeInHierarchy).toBe(false);
  APP.BIZ.Active('BIZHome');
  await pass(0.3);
  // The notice fades in within 0.2 seconds, so it is opaque by now.
  expect([battleCover.activeInHierarchy, battleCover.opacity]).toEqual([true, 255]);
  arrive();
  // Leaves room for the wait for pictures, at most 0.3 seconds, and the fade of 0.2.
  await pass(1);
  expect(APP.GUI.Search('UILogin')).toBeNull();
});
