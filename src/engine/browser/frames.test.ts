/*
 * Plays the display by hand: the stubbed `requestAnimationFrame` keeps the latest callback, and
 * each call of `refresh` with a time in milliseconds is one refresh. Game steps are logged from
 * the clock's `update` event, pictures from its `draw` event and from the callback given to
 * `runFrames`. The tests share one clock, so listeners and frame rate are reset after each.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock } from '../clock/clock.ts';
import { touches } from '../input/touches.ts';
import { interpolation, runFrames } from './frames.ts';

let refresh: (now: number) => void;
let steps: number[];
let stop: () => void;
/** What each refresh shows: the number of frames plus `interpolation.share`. */
let shown: number[];

beforeEach(() => {
  vi.stubGlobal('requestAnimationFrame', (callback: typeof refresh) => {
    refresh = callback;
  });
  vi.spyOn(performance, 'now').mockReturnValue(0);
  steps = [];
  shown = [];
  const show = () => shown.push(steps.length + interpolation.share);
  const stops = [clock.on('update', (seconds) => steps.push(seconds)), clock.on('draw', show)];
  stop = () => stops.forEach((stop) => stop());
  runFrames(show);
});

afterEach(() => {
  stop();
  clock.frameRate = 60;
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Simulates a display with slightly irregular refreshes for one second. */
function second(refreshes: number): void {
  // At 60 Hz the first three refreshes come at about 17.07, 34.13 and 50 ms: up to 0.8 ms late.
  for (let i = 1; i <= refreshes; i++) refresh((i * 1000) / refreshes + (i % 3) * 0.4);
}

test.each([
  [15, 60],
  [30, 60],
  [40, 60],
  [60, 60],
  [60, 120],
  [60, 144],
])('runs %i frames per second on a display with %i Hz', (frameRate, refreshes) => {
  clock.frameRate = frameRate;
  second(refreshes);
  expect(Math.abs(steps.length - frameRate)).toBeLessThanOrEqual(1);
  expect(steps.reduce((sum, step) => sum + step, 0)).toBeCloseTo(1, 1);
});

test.each([
  [40, 60],
  [40, 144],
  [60, 144],
])('moves nodes evenly with %i frames per second at %i Hz', (frameRate, refreshes) => {
  clock.frameRate = frameRate;
  second(refreshes);
  // Leaves out the beginning, where the pace has yet to settle.
  const settled = shown.slice(refreshes / 4);
  // `i` counts from the second entry, so `settled[i]` is the one before `place`. At 40 frames per
  // second and 144 Hz each way should be about 0.28 frames.
  const ways = settled.slice(1).map((place, i) => place - settled[i]!);
  expect(settled.length).toBeGreaterThan(0.7 * refreshes);
  // Tolerance for the irregular refreshes.
  for (const way of ways) expect(Math.abs(way - frameRate / refreshes)).toBeLessThan(0.1);
});

test('five seconds after a touch, only lively scenes are still interpolated', () => {
  clock.frameRate = 30;
  const drawn = (from: number) => {
    const before = shown.length;
    // One second with 60 refreshes: without interpolation only the 30 or so game frames are drawn,
    // with it nearly every refresh.
    for (let i = 1; i <= 60; i++) refresh(from + (i * 1000) / 60);
    return shown.length - before;
  };
  expect(drawn(0)).toBeGreaterThan(50);
  expect(drawn(6000)).toBeLessThanOrEqual(31);
  clock.isLively = true;
  expect(drawn(7000)).toBeGreaterThan(50);
  clock.isLively = false;
  vi.mocked(performance.now).mockReturnValue(8000);
  touches.start(1, 0, 0);
  touches.end(1, 0, 0);
  expect(drawn(8000)).toBeGreaterThan(50);
});

test("a display that is no faster than the game isn't interpolated", () => {
  second(60);
  // After step `i` the count is i + 1, and a share of 1 makes it i + 2. Equal lengths also show
  // that nothing was drawn between the steps.
  expect(shown).toEqual(steps.map((_, i) => i + 2));
});

test("a touch runs a frame at the next refresh, but fast tapping doesn't speed up the game", () => {
  clock.frameRate = 30;
  second(60);
  const { length } = steps;
  clock.isAwaited = true;
  refresh(1000 + 1000 / 60);
  refresh(1000 + 2000 / 60);
  // Two refreshes last as long as one frame at 30 per second, so the early frame takes the place
  // of the regular one.
  expect(steps).toHaveLength(length + 1);
  for (let i = 3; i <= 60; i++) {
    clock.isAwaited = true;
    refresh(1000 + (i * 1000) / 60);
  }
  // A frame was awaited at each of these 58 refreshes, yet about one second may bring no more than
  // its usual 30 frames, with one to spare.
  expect(steps.length - length).toBeLessThanOrEqual(31);
});

test('a slow device skips frames instead of catching up', () => {
  second(20);
  // Refreshes are 50 ms apart, time for three frames at 60 per second, but each runs just one.
  expect(steps).toHaveLength(20);
});

test('a hidden page continues with one short step, while clock.time counts all seconds', () => {
  const start = clock.time;
  refresh(16);
  refresh(60_000);
  refresh(60_017);
  // The gap of nearly 60 seconds becomes a step of 0.1.
  expect(steps.map((step) => Number(step.toFixed(3)))).toEqual([0.016, 0.1, 0.017]);
  expect(clock.time - start).toBeCloseTo(60.017);
});
