import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from './animal.ts';
import { BOUNCES } from './animal-tabel.ts';
import { beginBlow, endBlow } from './blow.ts';
import type { ControlStates } from './control-states.ts';
import type { Traits } from './traits.ts';

type Action = 'idle' | 'walk' | 'atk1';

/** Slower than this is standing still. */
const FROZEN = 0.01;
/** This far above its line an enemy has reached it. */
const NEAR = 0.1;
/** How fast figures move when the battle is over. */
const AFTERMATH = 0.35;

const RIGHT = 1;
const LEFT = -1;
const STARTS_RIGHT = 2;
const STARTS_LEFT = 3;

/** The way of an enemy down to its line, and what it does there. */
export class Walk {
  private xDirect = RIGHT;
  /** Frames until it turns. */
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
    if (MyTS.isBattleOver || animal.getAttackDistance() >= NEAR) {
      this.show('walk');
      this.step(speed);
    } else if (animal.animalTabel.isBottle()) {
      animal.escape();
      return;
    } else {
      this.show('idle');
      if (!isFrozen && traits.canAttack && --this.attackLeftFrame <= 0) this.playAttack();
    }
    animal.figure.speed = isFrozen ? 0 : MyTS.getTimeScale() * (MyTS.isBattleOver ? AFTERMATH : 1);
  }

  private step(speed: number): void {
    const { animal } = this;
    const { speedX, speedY } = animal.animalTabel;
    const x = speedX === 0 ? animal.x : this.turn(animal.x + speedX * this.xDirect * speed);
    animal.setPosition(x, animal.y - speedY * speed);
  }

  /** Where it comes to from there: it turns at the edges of the field, or after some frames. */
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

  /** An attack is played to its end. */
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
    beginBlow(this.animal);
  }

  attackOver(): void {
    this.action = null;
    this.show('idle');
    endBlow(this.animal);
  }
}
