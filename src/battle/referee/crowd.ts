import type { Animal } from '../enemies/animal.ts';
import type { AnimalHandle } from '../enemies/animal-handle.ts';
import type { Collision } from './collision.ts';
import type { Reach } from './reach.ts';

/**
 * The living enemies with the boxes in which they are hit. Each bullet is held against all of them, so they are asked
 * once a frame, and their numbers lie side by side.
 */
export class Crowd {
  /** In the order in which bullets meet them: the newest of the newest kind first. */
  readonly animals: Animal[] = [];
  private readonly x: number[] = [];
  private readonly y: number[] = [];
  private readonly halfWidth: number[] = [];
  private readonly halfHeight: number[] = [];

  constructor(private readonly collision: Collision) {}

  gather(handles: readonly AnimalHandle[]): void {
    let count = 0;
    for (let i = handles.length - 1; i >= 0; i--) {
      const { animalArr } = handles[i]!;
      for (let j = animalArr.length - 1; j >= 0; j--) {
        const animal = animalArr[j]!;
        if (!animal.isLive) continue;
        this.animals[count] = animal;
        this.x[count] = animal.getCollisionPosX();
        this.y[count] = animal.getCollisionPosY();
        this.halfWidth[count] = animal.getCollisionHarfWidth();
        this.halfHeight[count] = animal.getCollisionHarfHeight();
        count++;
      }
    }
    this.animals.length = count;
  }

  /** The place of the next one from there on whom the bullet touches; -1 after the last. */
  next(from: number, reach: Reach): number {
    const { collision, animals, x, y, halfWidth, halfHeight } = this;
    const { x: bulletX, y: bulletY, halfWidth: bulletWidth, halfHeight: bulletHeight } = reach;
    for (let i = from; i < animals.length; i++) {
      // Most stand higher or lower: to see only that costs half.
      if (Math.abs(bulletY - y[i]!) > Math.abs(bulletHeight + halfHeight[i]!)) continue;
      const isNear = collision.isCollision_NormalRect_NormalColRect(
        bulletX,
        bulletY,
        bulletWidth,
        bulletHeight,
        x[i]!,
        y[i]!,
        halfWidth[i]!,
        halfHeight[i]!,
      );
      if (isNear && (!reach.isTurned || this.isIn(i, reach))) return i;
    }
    return -1;
  }

  private isIn(i: number, { corners }: Reach): boolean {
    const { collision, x, y, halfWidth, halfHeight } = this;
    return collision.isCollision_Animal_Rect(x[i]!, y[i]!, halfWidth[i]!, halfHeight[i]!, corners);
  }
}
