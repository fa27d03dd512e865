/** Everything on the screen is made of two triangles. */
const INDICES_OF_QUAD = 6;

/** Counts what a page really draws: a frame that shows nothing is quick. Returns how many quads came since the last call. */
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
