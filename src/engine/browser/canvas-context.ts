/**
 * Creates a canvas to draw textures on. It is kept in main memory (`willReadFrequently`): reading it back from the
 * graphics chip for the upload would take longer than drawing.
 */
export function canvasContext(width: number, height: number): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  return canvas.getContext('2d', { willReadFrequently: true })!;
}
