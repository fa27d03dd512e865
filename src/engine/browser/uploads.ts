import type { ImageSource, Renderer } from 'pixi.js';

/** So many go to the chip with one beat of a quick screen, or else a single page: more would hold up what moves. */
const PIXELS = 1_000_000;
/** Milliseconds between two such beats. */
const BEAT = 1000 / 60;
/** A slower screen gets as many in the same time, up to so many beats' worth: little moves on it anyway. */
const MOST_BEATS = 8;

const waiting: { source: ImageSource; done: () => void }[] = [];
let last = 0;

/** Done when a texture has been made of it, in its turn. What `then` changes is still drawn with the same frame. */
export function uploaded(source: ImageSource, then: () => void): Promise<void> {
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

/** Once a beat. `isStill`: nothing moves that it could hold up. */
export function upload(renderer: Renderer, isStill: boolean): void {
  const now = performance.now();
  let left = PIXELS * Math.min(MOST_BEATS, Math.max(1, (now - last) / BEAT));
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
