import type { ImageSource, Renderer } from 'pixi.js';

/** So many go to the chip with one beat of the screen, or else a single page: more would hold up what moves. */
const PIXELS = 1_000_000;

const waiting: { source: ImageSource; done: () => void }[] = [];

/** Done when a texture has been made of it, in its turn. */
export function uploaded(source: ImageSource): Promise<void> {
  return new Promise((done) => {
    waiting.push({ source, done });
  });
}

/** Once a beat. */
export function upload(renderer: Renderer): void {
  let left = PIXELS;
  while (waiting.length) {
    const { source, done } = waiting[0]!;
    const pixels = source.pixelWidth * source.pixelHeight;
    if (left < PIXELS && pixels > left) return;
    left -= pixels;
    waiting.shift();
    renderer.texture.initSource(source);
    done();
  }
}
