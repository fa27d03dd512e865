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
    const { collision } = this;
    const { x, y, halfWidth, halfHeight, isTurned, corners, height, width } = reach;
    for (let i = from; i < this.animals.length; i++) {
      const [hisX, hisY] = [this.x[i]!, this.y[i]!];
      const [hisWidth, hisHeight] = [this.halfWidth[i]!, this.halfHeight[i]!];
      if (
        collision.isCollision_NormalRect_NormalColRect(
          x,
          y,
          halfWidth,
          halfHeight,
          hisX,
          hisY,
          hisWidth,
          hisHeight,
        ) &&
        (!isTurned ||
          collision.isCollision_Animal_Rect(hisX, hisY, hisWidth, hisHeight, corners, height, width))
      )
        return i;
    }
    return -1;
  }
}
