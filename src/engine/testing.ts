import { assets } from './assets/assets.ts';
import type { BundleIndex, PackedBodies, PackFile } from './assets/bundle-index.ts';
import { clock, ROUNDING } from './clock/clock.ts';
import { unscheduleAll } from './clock/scheduler.ts';
import { stopTweens } from './clock/tween.ts';
import './components.ts';
import { centerOf } from './input/hit-test.ts';
import { touches } from './input/touches.ts';
import type { Component } from './node/component.ts';
import { Node } from './node/node.ts';
import { clearStage } from './node/scene.ts';
import { type MemoryPlatform, memoryPlatform, recordFiles } from './platform/memory.ts';
import type { FileSource } from './platform/platform.ts';
import { usePlatform } from './platform/services.ts';

/** Assets of a bundle by path: an asset as a pack stores it, the size of a picture, or the seconds of a sound. */
export type PlainBundle = Record<string, PlainAsset>;
type PlainAsset =
  | { [T in keyof PackedBodies]: [type: T, body: PackedBodies[T]] }[keyof PackedBodies]
  | [type: 'picture', width: number, height: number]
  | [type: 'sound', seconds: number];

/**
 * Resets the engine to its state after start-up: an empty stage, no timers, tweens or loads. Bundles come from plain
 * data, or from a folder of built ones (`folderFiles`).
 */
export function resetEngine(bundles: Record<string, PlainBundle> | FileSource = {}): MemoryPlatform {
  clearStage();
  stopTweens();
  unscheduleAll(null);
  assets.clear();
  clock.frameRate = 60;
  // Moves on, so that a first tap isn't taken for the second half of a double tap in the previous test.
  clock.time += 1;
  clock.pace = (seconds) => seconds;
  const files = isSource(bundles) ? bundles : recordFiles(Object.assign({}, ...filesOf(bundles)));
  const platform = memoryPlatform(files);
  usePlatform(platform);
  return platform;
}

/**
 * Runs exactly this many seconds in frames of the current rate. Promises settle between frames, as in the browser.
 * `pass(0)` runs one frame without time.
 */
export async function pass(seconds: number): Promise<void> {
  let left = seconds;
  do {
    await settled();
    const step = Math.min(left, 1 / clock.frameRate);
    clock.step(step);
    left -= step;
  } while (left > ROUNDING);
  await settled();
}

/** Runs frames until the promise has settled. */
export async function until<T>(coming: Promise<T>): Promise<T> {
  let isHere = false;
  const done = () => {
    isHere = true;
  };
  coming.then(done, done);
  while (!isHere) await pass(0);
  return coming;
}

/**
 * Taps the middle of a node or component. As in the game, the topmost node there receives the touch. Throws if the
 * node is hidden.
 */
export async function tap(target: Node | Component): Promise<void> {
  const { x, y } = centerOf(visible(target));
  touches.start(1, x, y);
  touches.end(1, x, y);
  await pass(0);
}

/** Times in seconds at which the finger lifts, comes down again and lifts again. */
const DOUBLE_TAP = { lift: 0.06, press: 0.11, liftAgain: 0.23 };

/** Performs a double tap, slow enough for the reply to the first tap to arrive before or during the second. */
export async function tapTwice(target: Node | Component): Promise<void> {
  const { x, y } = centerOf(visible(target));
  const { lift, press, liftAgain } = DOUBLE_TAP;
  touches.start(1, x, y);
  await pass(lift);
  touches.end(1, x, y);
  await pass(press - lift);
  touches.start(1, x, y);
  await pass(liftAgain - press);
  touches.end(1, x, y);
  await pass(0);
}

function visible(target: Node | Component): Node {
  const node = target instanceof Node ? target : target.node;
  if (!node.activeInHierarchy) throw new Error(`a player can't tap "${node.name}": it is hidden`);
  return node;
}

// Saved before a test replaces the global timers.
const afterPromises = setImmediate;
const settled = () => new Promise((resolve) => afterPromises(resolve));

function isSource(bundles: Record<string, PlainBundle> | FileSource): bundles is FileSource {
  return typeof bundles.json === 'function';
}

function filesOf(bundles: Record<string, PlainBundle>): Record<string, unknown>[] {
  return Object.entries(bundles).map(([name, bundle]) => {
    const index: BundleIndex = { name, pages: [], packs: ['pack.json'], assets: [] };
    const pack: PackFile = [];
    const files: Record<string, unknown> = { [`${name}/index.json`]: index, [`${name}/pack.json`]: pack };
    for (const [path, asset] of Object.entries(bundle)) {
      if (asset[0] === 'picture') {
        const [type, width, height] = asset;
        const page = index.pages.push(`${path}.png`) - 1;
        files[`${name}/${path}.png`] = { width, height };
        index.assets.push([type, path, page, [0, 0, width, height], width, height]);
      } else if (asset[0] === 'sound') {
        files[`${name}/${path}.wav`] = asset[1];
        index.assets.push([asset[0], path, `${path}.wav`, asset[1]]);
      } else {
        index.assets.push([asset[0], path, 0, pack.push(asset[1]) - 1]);
      }
    }
    return files;
  });
}
