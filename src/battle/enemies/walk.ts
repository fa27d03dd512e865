import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from './animal.ts';
import { BOUNCES } from './animal-tabel.ts';
import type { ControlStates } from './control-states.ts';
import type { Traits } from './traits.ts';
import { beginAttack, endAttack } from './wall-attack.ts';

type Action = 'idle' | 'walk' | 'atk1';

/** An enemy slower than this share of its speed stands still. */
const FROZEN = 0.01;
/** An enemy this close to its line has reached it. */
const ARRIVED = 0.1;
/** Speed of the enemies' animations after the end of the battle. */
const SPEED_AFTER_BATTLE = 0.35;

const RIGHT = 1;
const LEFT = -1;
const STARTS_RIGHT = 2;
const STARTS_LEFT = 3;

/**
 * An enemy's way down to the line at which it stops, and its attacks there. Speed (`speedX`, `speedY`) and frames
 * between two attacks (`attackFrame`): `content/tables/battle/enemies`.
 */
export class Walk {
  private xDirect = RIGHT;
  /** Frames until the enemy turns to the other side. */
  private xDirectLeftCounts = 0;
  private attackLeftFrame = 0;
  private action: Action | null = null;

  constructor(private readonly animal: Animal) {}

  reset(): void {
    const { attackFrame, speedXAttri, speedXMoveCounts } = this.animal.animalTabel;
    this.attackLeftFrame = attackFrame;
    this.xDirectLeftCounts = speedXMoveCounts;
    if (speedXAttri === STARTS_RIGHT) this.xDirect = RIGHT;
    else if (speedXAttri === STARTS_LEFT) this.xDirect = LEFT;
    else this.xDirect = fightRandom.next() < 0.5 ? RIGHT : LEFT;
    this.action = null;
    this.show('walk');
  }

  run(states: ControlStates, traits: Traits): void {
    const { animal } = this;
    states.move();
    const speed = states.takeSpeed() * traits.speed;
    const isFrozen = speed < FROZEN;
    if (MyTS.isBattleOver || animal.getAttackDistance() >= ARRIVED) {
      this.show('walk');
      this.step(speed);
    } else if (animal.animalTabel.isBottle()) {
      animal.escape();
      return;
    } else {
      this.show('idle');
      if (!isFrozen && traits.canAttack && --this.attackLeftFrame <= 0) this.playAttack();
    }
    animal.figure.speed = isFrozen ? 0 : MyTS.getTimeScale() * (MyTS.isBattleOver ? SPEED_AFTER_BATTLE : 1);
  }

  private step(speed: number): void {
    const { animal } = this;
    const { speedX, speedY } = animal.animalTabel;
    const x = speedX === 0 ? animal.x : this.turn(animal.x + speedX * this.xDirect * speed);
    animal.setPosition(x, animal.y - speedY * speed);
  }

  /** The enemy's next x. It turns to the other side at the edges of the field, or after some frames. */
  private turn(x: number): number {
    const { speedXMoveCounts } = this.animal.animalTabel;
    if (speedXMoveCounts !== BOUNCES) {
      if (--this.xDirectLeftCounts > 0) return x;
      this.xDirect = -this.xDirect;
      this.xDirectLeftCounts = 2 * speedXMoveCounts;
      return x;
    }
    const edge = MyTS.rootWidth / 2 - this.animal.getCollisionHarfWidth();
    if (x > edge) this.xDirect = LEFT;
    else if (x < -edge) this.xDirect = RIGHT;
    return Math.max(-edge, Math.min(edge, x));
  }

  /** Changes the animation, unless an attack is playing. */
  private show(action: Action): void {
    if (action === this.action || this.action === 'atk1') return;
    this.action = action;
    this.animal.figure.play(action, action !== 'atk1');
  }

  private playAttack(): void {
    const { animalName, attackFrame } = this.animal.animalTabel;
    if (this.action === 'atk1') MyTS.error('攻击间隔太短了吗？', animalName);
    this.attackLeftFrame = attackFrame;
    this.show('atk1');
    beginAttack(this.animal);
  }

  attackOver(): void {
    this.action = null;
    this.show('idle');
    endAttack(this.animal);
  }
}
