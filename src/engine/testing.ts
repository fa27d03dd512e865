import { assets } from './assets/assets.ts';
import type { BundleIndex, PackedBodies, PackFile } from './assets/bundle-index.ts';
import { clock, ROUNDING } from './clock/clock.ts';
import { unscheduleAll } from './clock/scheduler.ts';
import { stopTweens } from './clock/tween.ts';
import './components.ts';
import { middleOf } from './input/hit.ts';
import { touches } from './input/touches.ts';
import type { Component } from './node/component.ts';
import { Node } from './node/node.ts';
import { clearStage } from './node/scene.ts';
import { type MemoryPlatform, memoryPlatform, recordFiles } from './platform/memory.ts';
import type { FileSource } from './platform/platform.ts';
import { usePlatform } from './platform/services.ts';

/** Its paths, in order, each with an asset as a pack holds it, a picture's size or a sound's seconds. */
export type PlainBundle = Record<string, PlainAsset>;
type PlainAsset =
  | { [T in keyof PackedBodies]: [type: T, body: PackedBodies[T]] }[keyof PackedBodies]
  | [type: 'picture', width: number, height: number]
  | [type: 'sound', seconds: number];

/**
 * An engine as after its start, with nothing on the stage and nothing under way. Its bundles come from plain
 * data, or from a folder of built ones (`folderFiles`).
 */
export function resetEngine(bundles: Record<string, PlainBundle> | FileSource = {}): MemoryPlatform {
  clearStage();
  stopTweens();
  unscheduleAll(null);
  assets.clear();
  clock.frameRate = 60;
  // No tap is the second half of an earlier game's.
  clock.time += 1;
  clock.pace = (seconds) => seconds;
  const files = isSource(bundles) ? bundles : recordFiles(Object.assign({}, ...filesOf(bundles)));
  const platform = memoryPlatform(files);
  usePlatform(platform);
  return platform;
}

/**
 * Lets time pass to the millisecond, in frames of the current rate. Between them goes on what waits for a
 * promise, as it does in the browser. `pass(0)` is one frame in which no time passes.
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

/** Lets the game run until something has come. */
export async function until<T>(coming: Promise<T>): Promise<T> {
  let isHere = false;
  const done = () => {
    isHere = true;
  };
  coming.then(done, done);
  while (!isHere) await pass(0);
  return coming;
}

/** A finger on the middle of something: it reaches whatever lies on top there. */
export async function tap(target: Node | Component): Promise<void> {
  const { x, y } = middleOf(target instanceof Node ? target : target.node);
  touches.start(1, x, y);
  touches.end(1, x, y);
  await pass(0);
}

/** When a quick finger comes down and lifts, and does so again, in seconds. */
const DOUBLE_TAP = { lift: 0.06, press: 0.11, liftAgain: 0.23 };

/** A double tap of a quick finger: the answer to the first tap may come before the second one, or during it. */
export async function tapTwice(target: Node | Component): Promise<void> {
  const { x, y } = middleOf(target instanceof Node ? target : target.node);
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

// Taken at once, before a test puts its own timers in place.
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
