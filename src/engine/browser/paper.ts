/**
 * Something to draw on that a texture is made of. It stays with the processor: drawn by the graphics chip, it would
 * have to come back from there first, which takes longer than drawing.
 */
export function paper(width: number, height: number): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  return canvas.getContext('2d', { willReadFrequently: true })!;
}
