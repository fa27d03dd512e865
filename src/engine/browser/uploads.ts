import type { ImageSource, Renderer } from 'pixi.js';

/**
 * Pixels uploaded to the graphics chip per display refresh, or a single larger page: more would make animations
 * stutter.
 */
const PIXELS_PER_REFRESH = 1_000_000;
/** Milliseconds of one display refresh. */
const REFRESH = 1000 / 60;
/** After a longer interval, as many refreshes' worth of pixels are uploaded at once, up to this number. */
const MOST_REFRESHES = 8;

const waiting: { source: ImageSource; done: () => void }[] = [];
let last = 0;

/**
 * Queues a picture for upload. `then` runs in the frame that uploads it, before drawing; the promise resolves after
 * it.
 */
export function queueUpload(source: ImageSource, then: () => void): Promise<void> {
  return new Promise((done) => {
    waiting.push({
      source,
      done: () => {
        then();
        done();
      },
    });
  });
}

/**
 * Uploads queued textures, once per display refresh. `isStill`: nothing is moving, so the whole queue may be
 * uploaded.
 */
export function uploadQueued(renderer: Renderer, isStill: boolean): void {
  const now = performance.now();
  let left = PIXELS_PER_REFRESH * Math.min(MOST_REFRESHES, Math.max(1, (now - last) / REFRESH));
  last = now;
  for (let isFirst = true; waiting.length; isFirst = false) {
    const { source, done } = waiting[0]!;
    left -= source.pixelWidth * source.pixelHeight;
    if (left < 0 && !isFirst && !isStill) return;
    waiting.shift();
    renderer.texture.initSource(source);
    done();
  }
}
