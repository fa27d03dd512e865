/*
 * Lets the page itself decode its screenshot on a canvas, so that Node needs no image library.
 */
import type { Page } from 'playwright-core';

/** Colours of a screenshot at these points, as "rrggbb". */
export async function colorsAt(page: Page, points: readonly (readonly [x: number, y: number])[]) {
  const picture = (await page.screenshot()).toString('base64');
  return page.evaluate(
    async ({ picture, points }) => {
      const file = await fetch(`data:image/png;base64,${picture}`);
      const bitmap = await createImageBitmap(await file.blob());
      const context = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')!;
      context.drawImage(bitmap, 0, 0);
      return points.map(([x, y]) => {
        // Points are in CSS pixels: at a ratio of 2, (10, 20) reads pixel (20, 40).
        const [r, g, b] = context.getImageData(x * devicePixelRatio, y * devicePixelRatio, 1, 1).data;
        // Padding keeps leading zeros: (0, 128, 255) gives "0080ff".
        return ((r! << 16) | (g! << 8) | b!).toString(16).padStart(6, '0');
      });
    },
    { picture, points },
  );
}
