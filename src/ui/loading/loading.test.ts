/*
 * Tests the waiting indicators in a started game, letting time go by with `pass`: the spinner for
 * requests, the loading screen for slow screens, and the touch-blocking spinner for slow pop-ups.
 * The waits lie just before and just after the delays in the tested code, so changing a delay
 * there means changing the numbers here. Tests start on `BIZPlain`, a bare controller, and stop
 * any pending request spinner when they end.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import { screen } from '../../engine/platform/screen.ts';
import { pass, tap } from '../../engine/testing.ts';
import { startGame } from '../../start/testing.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { registerController } from '../controller/registry.ts';
import { onClick } from '../nodes/clicks.ts';
import { withView } from '../view/screen.ts';
import type { BIZLoading } from './biz-loading.ts';
import { withLoadingScreen } from './with-loading-screen.ts';

registerController('BIZPlain', BIZBase);
/**
 * Tells whether the view is open, even if its `box` is still hidden.
 */
const isTurning = () => APP.GUI.Search('UISmallLoading') !== null;

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await startGame();
  APP.BIZ.Active('BIZPlain');
});
// The spinner's timer and view are module variables that outlive a test. A timer left set would
// make the next `ShowSmallLoading` return at once.
afterEach(() => {
  APP.HideSmallLoading();
  vi.restoreAllMocks();
});

it('shows a spinner two seconds after the first request', async () => {
  APP.ShowSmallLoading();
  await pass(1);
  // The second request, at 1 s, must not restart the count: nothing shows at 1.9 s, but the
  // spinner is there at 2.1 s. A restarted count would end at 3 s.
  APP.ShowSmallLoading();
  await pass(0.9);
  expect(isTurning()).toBe(false);
  await pass(0.2);
  expect(isTurning()).toBe(true);
  APP.HideSmallLoading();
  await pass(0.1);
  expect(isTurning()).toBe(false);
});

it('shows no spinner for a short wait', async () => {
  APP.ShowSmallLoading();
  await pass(1.5);
  // Hiding at 1.5 s cancels the timer, so nothing shows when the 2 s mark goes by in the next
  // wait.
  APP.HideSmallLoading();
  await pass(3);
  expect(isTurning()).toBe(false);
});

it('times out after half a minute with a message, and can start again', async () => {
  // The mock keeps the login screen from really opening, and records the request for it.
  const login = vi.spyOn(APP.BIZ, 'Active').mockReturnValue(null);
  APP.ShowSmallLoading();
  // The 30 s count from the spinner's opening at 2 s, so time runs out at 32 s: 31.8 s is just
  // before, 32.2 s just after.
  await pass(31.8);
  expect([isTurning(), login.mock.calls]).toEqual([true, []]);
  await pass(0.4);
  expect([isTurning(), login.mock.calls]).toEqual([false, [['BIZLogin']]]);
  expect(APP.GUI.Search('UIDialog')).not.toBeNull();
  APP.ShowSmallLoading();
  await pass(2.1);
  expect(isTurning()).toBe(true);
});

it('stops when the player goes to another screen', async () => {
  const login = vi.spyOn(APP.BIZ, 'Active');
  APP.ShowSmallLoading();
  await pass(2.1);
  APP.BIZ.Active('BIZPlain');
  // This goes past the 32 s at which the timeout would come. `BIZLogin` is missing from the calls
  // because the timeout ended with the closed spinner.
  await pass(31);
  expect([isTurning(), login.mock.calls]).toEqual([false, [['BIZPlain']]]);
});

it('shows the progress in whole percents', async () => {
  const loading = APP.BIZ.Additive('BIZLoading') as BIZLoading;
  const shown: string[] = [];
  // The steps share one controller, so their order matters. A third, 33.3, is rounded up to 34; 0
  // after 50 leaves 50, as progress never goes back; 150 is capped at 100.
  for (const [done, all] of [
    [1, 3],
    [50, 100],
    [0, 100],
    [150, 100],
  ] as const) {
    loading.UpdateProgress(done, all);
    await pass(0);
    shown.push(loading.ui.process.text);
  }
  expect(shown).toEqual(['34%', '50%', '50%', '100%']);
});

it('keeps the last frame until the next screen or the loading screen shows', async () => {
  const isShown = () => APP.GUI.Search('UILoading') !== null;
  let loaded = () => {};
  // `loaded` finishes the latest call only. It is set before `open` returns, as
  // `withLoadingScreen` calls `load` at once.
  const open = () => withLoadingScreen(() => new Promise<void>((resolve) => (loaded = resolve)));
  const quick = open();
  await pass(0.3);
  expect([screen.isFrozen, isShown()]).toEqual([true, false]);
  loaded();
  await quick;
  expect(screen.isFrozen).toBe(false);

  const slow = open();
  await pass(0.5);
  expect([screen.isFrozen, isShown()]).toEqual([false, true]);
  loaded();
  await slow;
  // A failing load must release the frozen frame too, and still pass its error to the caller.
  const failed = withLoadingScreen(() => Promise.reject(new Error()));
  await expect(failed).rejects.toThrow();
  expect(screen.isFrozen).toBe(false);
});

it('shows no loading screen for a screen that the player has left meanwhile', async () => {
  // This view never finishes loading, so only leaving it can end the wait. The player leaves at
  // 0.2 s, before the loading screen is due at 0.4 s.
  registerController(
    'BIZTown',
    class extends withView({ name: 'UITown', load: () => new Promise(() => {}), layer: 1, ui: {} }) {},
  );
  APP.BIZ.Active('BIZTown');
  await pass(0.2);
  APP.BIZ.Active('BIZPlain');
  await pass(1);
  expect([screen.isFrozen, APP.GUI.Search('UILoading')]).toEqual([false, null]);
});

describe('while a pop-up loads', () => {
  let loaded = () => {};
  registerController(
    'BIZStall',
    class extends withView({
      name: 'UIMask',
      load: () => new Promise<void>((resolve) => (loaded = resolve)),
      layer: 2,
      ui: {},
    }) {},
  );
  const taps = vi.fn();
  // Looks at the `box`, as `withSpinner` opens its view with the box hidden and reveals it 0.4 s
  // later.
  const isTurningNow = () => APP.GUI.Search('UISmallLoading', 'box')?.activeInHierarchy ?? false;
  let button: Node;

  beforeEach(() => {
    taps.mockClear();
    button = new Node('button');
    button.width = button.height = 100;
    button.addComponent(Button);
    // Layer 1 lies below the spinner's layer 5, so an open spinner view keeps taps from the
    // button.
    APP.GUI.getGUILayers(1).addChild(button);
    onClick(button, () => {
      taps();
      APP.BIZ.Additive('BIZStall');
    });
  });

  it('blocks taps, and soon shows the spinner, for as long as it takes', async () => {
    await tap(button);
    await pass(0.3);
    // The view already blocks this tap although no spinner is visible yet, so the count stays at
    // 1.
    await tap(button);
    expect([taps.mock.calls.length, isTurningNow()]).toEqual([1, false]);
    await pass(0.2);
    expect(isTurningNow()).toBe(true);
    // Unlike the spinner for requests, this one has no timeout of its own.
    await pass(60);
    expect([taps.mock.calls.length, isTurningNow()]).toEqual([1, true]);
    loaded();
    await pass(0.1);
    expect([isTurning(), APP.GUI.Search('UIMask')]).toEqual([false, expect.anything()]);
  });

  // The load never finishes here: the spinner closes itself once the player no longer waits for
  // the pop-up.
  it('stops when another screen replaces the one below', async () => {
    await tap(button);
    await pass(0.5);
    APP.BIZ.Active('BIZPlain');
    await pass(0.1);
    expect(isTurning()).toBe(false);
  });

  it('does not interrupt the player if the pop-up opens by itself', async () => {
    // No tap comes before this opening, unlike in the two tests above.
    APP.BIZ.Additive('BIZStall');
    await pass(1);
    expect(isTurning()).toBe(false);
  });
});
