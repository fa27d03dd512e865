/** Runs something without drawing, which takes most of a page's time if there is no graphics card. */
export async function withoutDrawing<T>(work: () => Promise<T>): Promise<T> {
  const context = WebGL2RenderingContext.prototype;
  const { drawElements } = context;
  context.drawElements = () => {};
  try {
    return await work();
  } finally {
    context.drawElements = drawElements;
  }
}
