import type { Animal } from '../enemies/animal.ts';
import type { AnimalHandle } from '../enemies/animal-handle.ts';
import type { Collision } from './collision.ts';
import type { HitArea } from './hit-area.ts';

/** Hit boxes of all living enemies. They are read once per frame, because every bullet is compared with all of them. */
export class EnemyBoxes {
  /** In the order in which bullets hit them: the newest enemy of the newest kind first. */
  readonly animals: Animal[] = [];
  private readonly x: number[] = [];
  private readonly y: number[] = [];
  private readonly halfWidth: number[] = [];
  private readonly halfHeight: number[] = [];

  constructor(private readonly collision: Collision) {}

  update(handles: readonly AnimalHandle[]): void {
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

  /** Index of the next enemy that the bullet touches, from `from` on; -1 after the last. */
  nextTouched(from: number, area: HitArea): number {
    const { collision, animals, x, y, halfWidth, halfHeight } = this;
    const { x: bulletX, y: bulletY, halfWidth: bulletWidth, halfHeight: bulletHeight } = area;
    for (let i = from; i < animals.length; i++) {
      // Most enemies are too far above or below: checking this first saves half of the time.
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
      if (isNear && (!area.isTurned || this.touchesCorners(i, area))) return i;
    }
    return -1;
  }

  private touchesCorners(i: number, { corners }: HitArea): boolean {
    const { collision, x, y, halfWidth, halfHeight } = this;
    return collision.isCollision_Animal_Rect(x[i]!, y[i]!, halfWidth[i]!, halfHeight[i]!, corners);
  }
}
