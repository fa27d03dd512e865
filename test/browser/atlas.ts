/*
 * Paints five simple pictures onto one canvas and describes each as a frame of that shared page.
 * The drawing coordinates and the frames at the end belong together: whoever moves a shape must
 * move its frame too.
 */
import type { Picture } from '../../src/engine/assets/asset.ts';

/** Draws a texture page in the browser, so that drawing can be tested without built content. */
export function makeAtlas(): Record<'coin' | 'face' | 'panel' | 'brick' | 'shadow', Picture> {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 256;
  const context = canvas.getContext('2d')!;

  context.fillStyle = '#e08020';
  // The radius of 60 leaves 4 transparent pixels on each side of the 128-pixel frame.
  circle(context, 64, 64, 60);
  context.fillStyle = '#ffe070';
  circle(context, 64, 64, 40);

  context.fillStyle = '#3070e0';
  circle(context, 192, 64, 60);
  context.fillStyle = '#fff';
  circle(context, 172, 50, 14);
  circle(context, 212, 50, 14);
  context.fillRect(172, 84, 40, 12);

  context.fillStyle = '#205080';
  context.beginPath();
  context.roundRect(2, 130, 92, 92, 24);
  context.fill();
  context.strokeStyle = '#a0d0ff';
  // Half of the line lies on each side of its path, so it covers 5 to 91 horizontally, inside the
  // filled shape from 2 to 94.
  context.lineWidth = 6;
  context.beginPath();
  context.roundRect(8, 136, 80, 80, 18);
  context.stroke();

  context.fillStyle = '#999';
  context.fillRect(128, 130, 64, 32);
  context.fillStyle = '#d05030';
  context.fillRect(130, 132, 28, 12);
  context.fillRect(162, 132, 28, 12);
  context.fillRect(146, 148, 28, 12);

  context.fillStyle = '#000';
  circle(context, 224, 224, 30);

  // This is a snapshot, so all drawing must be done before it.
  const page = canvas.toDataURL();
  const picture = (name: string, frame: Picture['frame'], slice?: Picture['slice']): Picture => ({
    type: 'picture',
    name,
    address: `trial:${name}`,
    page,
    frame,
    // The page has two pixels per design unit.
    width: frame[2] / 2,
    height: frame[3] / 2,
    slice,
  });
  return {
    coin: picture('coin', [0, 0, 128, 128]),
    face: picture('face', [128, 0, 128, 128]),
    panel: picture('panel', [0, 128, 96, 96], [15, 15, 15, 15]),
    brick: picture('brick', [128, 130, 64, 32]),
    shadow: picture('shadow', [192, 192, 64, 64]),
  };
}

function circle(context: CanvasRenderingContext2D, x: number, y: number, radius: number): void {
  // Without a new path, `fill` would also repaint the earlier circles in the current color.
  context.beginPath();
  context.arc(x, y, radius, 0, 2 * Math.PI);
  context.fill();
}
