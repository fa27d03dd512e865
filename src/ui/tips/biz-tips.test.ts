/*
 * Checks toasts by the nodes in their layer and by the callbacks that ran, with the game started
 * before each test. Toasts open asynchronously, since `open` awaits its load, so the tests let
 * time run with `pass` before they look. Several of them depend on which toast's timer is in force
 * at that moment.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { DevelopType } from '../../core/enums/game.ts';
import { ItemIDEnum } from '../../core/enums/item-id.ts';
import { Platform } from '../../core/platform/platform.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { platform } from '../../engine/platform/services.ts';
import { pass, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { startGame } from '../../start/testing.ts';
import { onClick } from '../nodes/clicks.ts';
import { GetItemName } from '../toolbox/names.ts';

const toasts = () => APP.GUI.getGUILayers(5).children.filter(({ name }) => name === 'UITips');
/**
 * Oldest toast first. Reads the plain label even while its node is inactive.
 */
const shown = () => toasts().map((toast) => toast.find('Content/BG/MSGContent')?.getComponent(Label)?.text);

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await startGame();
});
afterEach(() => {
  vi.restoreAllMocks();
});

// A alone would end at 2 s, but B opens at 1 s, cancels that timer and sets its own for 2.5 s. So
// both still show at 2.4 s and are gone at 2.6 s. Only the callback of B runs, because A's was
// tied to the cancelled timer.
it('stacks toasts, which close with the newest one', async () => {
  const ended: string[] = [];
  APP.Tips.Show_AutoClose('A', 2, () => ended.push('A'));
  await pass(1);
  APP.Tips.Show_AutoClose('B', 1.5, () => ended.push('B'));
  await pass(1.4);
  expect([shown(), ended]).toEqual([['A', 'B'], []]);
  await pass(0.2);
  expect([shown(), ended]).toEqual([[], ['B']]);
});

it('shows an item instead of the newest text', async () => {
  // No toast is open yet, so this call must change nothing.
  APP.Tips.ShowWithItem(ItemIDEnum.COIN, 5);
  APP.Tips.Show('A');
  await pass(0.1);
  APP.Tips.ShowWithItem(ItemIDEnum.COIN, 5);
  const texts = toasts().map((toast) =>
    toast
      .getComponentsInChildren(Label)
      .filter(({ isRunning }) => isRunning)
      .map(({ text }) => text),
  );
  expect(texts).toEqual([[GetItemName(ItemIDEnum.COIN), '+5']]);
});

// Both calls wait for the load before either toast opens. `open` cancels the timer after that
// wait, so B still stops the 0.5 s of A, and both last until 1 s.
it('uses the time of the newest of two simultaneous toasts', async () => {
  const ended: string[] = [];
  APP.Tips.Show_AutoClose('A', 0.5, () => ended.push('A'));
  APP.Tips.Show_AutoClose('B', 1, () => ended.push('B'));
  await pass(0.7);
  expect(shown()).toEqual(['A', 'B']);
  await pass(0.5);
  expect([shown(), ended]).toEqual([[], ['B']]);
});

it('closes at a touch, which still reaches what lies below', async () => {
  const onClose = vi.fn();
  const onBelow = vi.fn();
  const below = new Node();
  below.setSize(100, 100);
  APP.GUI.getGUILayers(2).addChild(below);
  onClick(below, onBelow);
  APP.Tips.Show('stays');
  // `Show` sets no timer, so this toast outlasts any wait.
  await pass(5);
  APP.Tips.Show_AutoClose('goes', 60, onClose);
  await pass(0.1);
  expect(shown()).toEqual(['stays', 'goes']);
  await tap(below);
  expect([shown(), onClose.mock.calls.length, onBelow.mock.calls.length]).toEqual([[], 1, 1]);
  // Runs past the 60 s of the closed toast: a timer left over from it would call `onClose` a
  // second time.
  await pass(60);
  expect(onClose).toHaveBeenCalledOnce();
});

it('names the missing item', async () => {
  APP.Tips.ShowItemNotEnough();
  APP.Tips.ShowItemNotEnough(ItemIDEnum.COIN);
  await pass(0.5);
  expect(shown()).toEqual(['道具不足', '金币不足']);
});

// File reads fail from here on, so the toast has to open without a new one succeeding.
it('can say that the connection is lost', async () => {
  vi.spyOn(platform.files, 'json').mockRejectedValue(new Error('offline'));
  vi.spyOn(platform.files, 'picture').mockRejectedValue(new Error('offline'));
  APP.Tips.Show('网络异常');
  await pass(0.1);
  expect(shown()).toEqual(['网络异常']);
});

// The second call comes while the first still loads and returns before it plays the sound or opens
// a view.
it('praises several simultaneous upgrades once', async () => {
  const play = vi.spyOn(Platform.audio, 'play');
  APP.Tips.DevelopFeedback(DevelopType.LevelUp);
  APP.Tips.DevelopFeedback(DevelopType.StarUp);
  await pass(0.1);
  expect([toasts().length, play.mock.calls.length]).toEqual([1, 1]);
});

// The second call at 0.8 s reuses the open picture and moves its end from 1 s to 1.8 s: it is
// there at 1.6 s and gone at 1.9 s.
it('praises several successive upgrades once', async () => {
  APP.Tips.DevelopFeedback(DevelopType.LevelUp);
  await pass(0.8);
  APP.Tips.DevelopFeedback(DevelopType.LevelUp);
  await pass(0.8);
  const [praise, ...more] = toasts();
  expect(more).toEqual([]);
  expect(praise!.find('Content/DevelopFeedback')!.getComponent(Sprite)!.picture?.name).toBe('develop_sjcg');
  await pass(0.3);
  expect(shown()).toEqual([]);
});
