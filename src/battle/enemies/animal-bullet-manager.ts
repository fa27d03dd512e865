/*
 * Launches the projectiles that enemies fire, moves them each frame and reports their hits on the
 * wall. An `AddAnimalBullet` event brings a projectile into flight, and `run()` takes it out once
 * it reaches `MyTS.minPosY`, keeping it for a later shot. `init()` has to come first, as it
 * supplies the scene and the listener.
 */
import type { Node } from '../../engine/node/node.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from './animal.ts';
import { AnimalBullet } from './animal-bullet.ts';

/** Most landed projectiles kept for reuse. */
const MOST_IDLE = 21;

/** The enemies' projectiles. */
export class AnimalBulletManager {
  private bulletScene!: Node;
  /** The newest last. */
  private readonly animalBulletArr: AnimalBullet[] = [];
  private readonly animalBulletPoneArr: AnimalBullet[] = [];

  init(bulletScene: Node): void {
    this.bulletScene = bulletScene;
    GameEvent.addEventListener(EventString.AddAnimalBullet, this.addAnimalBullet, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
    for (const bullet of this.animalBulletPoneArr) bullet.destroy();
    this.animalBulletPoneArr.length = 0;
    this.animalBulletArr.length = 0;
  }

  addAnimalBullet(animal: Animal): void {
    // A reused projectile keeps its old figure, which `setAttri` replaces only if the new enemy's
    // `attackPrefab` differs.
    const bullet = this.animalBulletPoneArr.shift() ?? new AnimalBullet();
    bullet.setAttri(animal);
    this.bulletScene.addChild(bullet);
    this.animalBulletArr.push(bullet);
  }

  run(): void {
    // Backwards, so that `splice` shifts only projectiles that have already moved in this frame.
    for (let i = this.animalBulletArr.length - 1; i >= 0; i--) {
      const bullet = this.animalBulletArr[i]!;
      bullet.run();
      if (bullet.y > MyTS.minPosY) continue;
      this.animalBulletArr.splice(i, 1);
      GameEvent.dispathEvent(EventString.AnimalAttackWall, bullet.serverId, bullet.animalDamage);
      // With 21 already idle, the next one to land is destroyed.
      if (this.animalBulletPoneArr.length < MOST_IDLE) {
        bullet.removeFromParent();
        this.animalBulletPoneArr.push(bullet);
      } else {
        bullet.destroy();
      }
    }
  }
}
