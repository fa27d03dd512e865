/** Does something while nobody looks: without a graphics card drawing takes most of a page's time. */
export async function unseen<T>(work: () => Promise<T>): Promise<T> {
  const context = WebGL2RenderingContext.prototype;
  const { drawElements } = context;
  context.drawElements = () => {};
  try {
    return await work();
  } finally {
    context.drawElements = drawElements;
  }
}
