import type { AnimalUps } from './battle-animal-stru.ts';

/** Changes to one enemy by the rules of a battle mode. This class is for ordinary battles and changes nothing. */
export class Traits {
  /** Frames since the enemy appeared. Temporary effects end at an age. */
  protected age = 0;

  /** Starts a new enemy. Returns the wave's factors, changed for this enemy. */
  born(ups: AnimalUps): AnimalUps {
    this.age = 0;
    return ups;
  }

  /** Called in each frame while the enemy is alive. */
  run(): void {
    this.age++;
  }

  // Factors
  get speed(): number {
    return 1;
  }
  get armor(): number {
    return 1;
  }
  get scale(): number {
    return 1;
  }
  /** Share of each hit that the enemy takes. */
  get damageTaken(): number {
    return 1;
  }

  /** Added to the enemy's chance to dodge, in thousandths. */
  get dodge(): number {
    return 0;
  }
  get isInvincible(): boolean {
    return false;
  }
  get canAttack(): boolean {
    return true;
  }
  /** Whether the enemy resists a bad state or a push. The answer may be random, and differ for each call. */
  isResistDebuff(): boolean {
    return false;
  }
  /** Hits neither turn the enemy red nor push its figure back. */
  get ignoresHits(): boolean {
    return false;
  }

  /** Called after each hit. `damage` is 0 for one without an effect. */
  hit(_damage: number): void {}

  /** `skillId`: the skill that has changed the enemy's blood. */
  bloodChanged(_skillId: number): void {}

  /** Called when the enemy dies. */
  dying(): void {}

  /** Called when the death animation is over. */
  dead(): void {}

  /** The age at which an effect ends that is extended by `frames`, or begins now. */
  protected extend(until: number, frames: number): number {
    return Math.max(until, this.age) + frames;
  }
}
