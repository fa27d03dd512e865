import type { Drawing } from '../../content/pictures/draw/drawing.ts';
import type { Figure } from '../../src/engine/assets/asset.ts';
import type { Body } from '../../src/engine/assets/bundle-index.ts';
import { createPose, POSE_STRIDE, writeAnimatedPose, writeRestPose } from '../../src/engine/motion/pose.ts';

/**
 * Draws a figure at a moment of an animation as SVG, with its feet at 0, 0. `drawings`: pictures of its parts by
 * address.
 */
export function drawPose(
  body: Body<Figure>,
  drawings: ReadonlyMap<string, Drawing>,
  animation: string,
  second: number,
): string {
  // Posing doesn't use the pictures, which are only references here.
  const figure = body as unknown as Figure;
  const pose = createPose(figure);
  writeRestPose(pose, figure);
  writeAnimatedPose(pose, figure, figure.animations[animation]!, second);
  const parts = body.parts.map(({ picture }, part) => {
    const [x, y, scaleX, scaleY, angle, alpha] = pose.subarray(part * POSE_STRIDE);
    const { width, height, svg } = drawings.get(picture.asset)!;
    const place = `translate(${x} ${-y!}) rotate(${-angle!}) scale(${scaleX} ${scaleY}) translate(${-width / 2} ${-height / 2})`;
    return `<g transform="${place}" opacity="${alpha}">${svg}</g>`;
  });
  return parts.join('');
}
