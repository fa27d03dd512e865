/*
 * Sends touches through the engine's real touch input and checks what the touch layer makes of
 * them: effects, sounds and swipe events. The game starts anew for each test, and the listener is
 * removed afterwards so that swipes aren't recorded twice.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { touches } from '../../engine/input/touches.ts';
import type { MemoryPlatform } from '../../engine/platform/memory.ts';
import { pass } from '../../engine/testing.ts';
import { startGame } from '../../start/testing.ts';

let platform: MemoryPlatform;
const swipes: number[] = [];
const hear = ([way]: number[]) => swipes.push(way!);

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  platform = await startGame();
  EventManager.AddListener(EventType.OnUserSlideScreen, hear);
});
afterEach(() => {
  EventManager.RemoveListener(EventType.OnUserSlideScreen, hear);
  vi.restoreAllMocks();
  swipes.length = 0;
});

/**
 * Without places this is a plain tap.
 */
function slide(...places: [x: number, y: number][]): void {
  touches.start(1, 300, 300);
  for (const [x, y] of places) touches.move(1, x, y);
  touches.end(1, 300, 300);
}

it('shows an effect at each touch, and reuses the effects', async () => {
  const layer = APP.GUI.getGUILayers(6);
  slide();
  await pass(0.1);
  const [effect] = layer.children;
  expect([effect!.name, effect!.worldPosition]).toEqual(['ClickEffect', { x: 300, y: 300 }]);
  slide();
  // The first effect is still playing, so the second tap needs its own node. After both have
  // finished, the third tap takes one from the pool and the count stays 2.
  expect(layer.children).toHaveLength(2);
  await pass(1);
  expect(layer.children.filter((each) => each.active)).toEqual([]);
  slide();
  expect(layer.children).toHaveLength(2);
  await pass(0.1);
  expect(platform.played.map(({ address }) => address.includes('click'))).toEqual([true, true, true]);
});

it('reports one horizontal swipe if asked to', () => {
  slide([400, 300]);
  APP.TouchEffect.enableSlideDetect = true;
  // Neither move counts: the first goes only 15 to the right, the second only down.
  slide([315, 300], [300, 500]);
  expect(swipes).toEqual([]);
  // 10 is too short, 25 reports the swipe and switches detection off, so the move to 400 adds
  // nothing.
  slide([310, 300], [325, 300], [400, 300]);
  slide([400, 300]);
  expect(swipes).toEqual([1]);
  APP.TouchEffect.enableSlideDetect = true;
  slide([275, 300]);
  expect(swipes).toEqual([1, -1]);
});
