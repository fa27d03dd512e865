/** Everything is drawn as quads of two triangles. */
const INDICES_OF_QUAD = 6;

declare global {
  interface Window {
    measureFrames: typeof measureFrames;
  }
}

/**
 * Counts the quads that a page draws, since a frame that shows nothing is fast. The returned function gives the
 * number since its last call.
 */
export function countQuads(): () => number {
  const context = WebGL2RenderingContext.prototype;
  const { drawElements } = context;
  let count = 0;
  context.drawElements = function (mode, indices, ...rest) {
    count += indices / INDICES_OF_QUAD;
    drawElements.call(this, mode, indices, ...rest);
  };
  return () => {
    const counted = count;
    count = 0;
    return counted;
  };
}

/**
 * Measures the page's frames per second, and the share of frames that drew something. A still picture isn't drawn
 * again.
 */
async function measureFrames(seconds: number): Promise<{ rate: number; drawn: number }> {
  const takeQuads = countQuads();
  let frames = 0;
  let drawn = 0;
  const begun = performance.now();
  while (performance.now() - begun < seconds * 1000) {
    await new Promise(requestAnimationFrame);
    frames++;
    if (takeQuads() > 0) drawn++;
  }
  return { rate: (1000 * frames) / (performance.now() - begun), drawn: drawn / frames };
}
window.measureFrames = measureFrames;
