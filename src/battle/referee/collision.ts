import { CollisionMrVosk, type Corners } from './collision-mr-vosk.ts';

/** Detects whether a bullet touches an enemy. Shared edges count as touching. */
export class Collision {
  readonly collisionMrVosk = new CollisionMrVosk();
  /** Corners of the current enemy's box. The array is reused, as this is called very often. */
  private readonly box = [0, 0, 0, 0, 0, 0, 0, 0];

  /** Two upright boxes, given by their centres. */
  isCollision_NormalRect_NormalColRect(
    x1: number,
    y1: number,
    halfWidth1: number,
    halfHeight1: number,
    x2: number,
    y2: number,
    halfWidth2: number,
    halfHeight2: number,
  ): boolean {
    return (
      Math.abs(x1 - x2) <= Math.abs(halfWidth1 + halfWidth2) &&
      Math.abs(y1 - y2) <= Math.abs(halfHeight1 + halfHeight2)
    );
  }

  /** An enemy's upright box and a turned rectangle. */
  isCollision_Animal_Rect(
    x: number,
    y: number,
    halfWidth: number,
    halfHeight: number,
    rectangle: Corners,
  ): boolean {
    const { box } = this;
    box[0] = box[2] = x - halfWidth;
    box[4] = box[6] = x + halfWidth;
    box[1] = box[7] = y - halfHeight;
    box[3] = box[5] = y + halfHeight;
    return this.collisionMrVosk.isCollision(box, rectangle);
  }
}
