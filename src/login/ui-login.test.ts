import { afterEach, expect, it, vi } from 'vitest';
import { APP } from '../core/app.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { platform } from '../engine/platform/services.ts';
import { pass } from '../engine/testing.ts';
import { startGame } from '../start/testing.ts';
import { BIZBase } from '../ui/controller/biz-base.ts';
import { replaceController } from '../ui/controller/registry.ts';
import type { UILogin } from './ui-login.ts';

const home = class extends BIZBase {
  override OnActive(): void {
    resourceManager.loadSprite('Textures/ActivityIcon/1');
  }
};

afterEach(() => {
  vi.restoreAllMocks();
});

it.each([
  ['until its pictures have come', true],
  ['but not for long', false],
])('covers the home screen %s', async (_, haveCome) => {
  for (const method of ['log', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  await startGame();
  replaceController('BIZHome', home);
  APP.BIZ.Active('BIZLogin');
  await pass(0.1);
  (APP.GUI.Search('UILogin')!.ui as UILogin).showLoading();
  let arrive = () => {};
  const picture = () =>
    new Promise<{ width: number; height: number }>((resolve) => {
      arrive = () => resolve({ width: 1, height: 1 });
    });
  vi.spyOn(platform.files, 'picture').mockImplementation(picture);
  APP.BIZ.Active('BIZHome');
  const isHomeShown = () => APP.GUI.getGUILayers(1).opacity > 0;
  await pass(0.2);
  expect(isHomeShown()).toBe(false);
  if (haveCome) arrive();
  await pass(haveCome ? 0.05 : 0.2);
  expect(isHomeShown()).toBe(true);
  await pass(0.3);
  expect(APP.GUI.Search('UILogin')).toBeNull();
});
