import type { AnimalUps } from './battle-animal-stru.ts';

/** What the rules of a battle make of one enemy. An ordinary battle has none. */
export class Traits {
  /** Frames of this life. What lasts for a while ends at an age. */
  protected age = 0;

  /** A new life begins: gives the wave's multipliers as they are for this enemy. */
  born(ups: AnimalUps): AnimalUps {
    this.age = 0;
    return ups;
  }

  /** Each frame of its life. */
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
  /** Of what is left of a hit. */
  get damageTaken(): number {
    return 1;
  }

  /** Adds to its dodge, in thousandths. */
  get dodge(): number {
    return 0;
  }
  get isInvincible(): boolean {
    return false;
  }
  get canAttack(): boolean {
    return true;
  }
  /** Shrugs off frost, pushes and the like. Each question may have another answer. */
  isResistDebuff(): boolean {
    return false;
  }
  /** Takes no notice of being hit. */
  get isCalm(): boolean {
    return false;
  }

  /** It has been hit; 0: without effect. */
  hit(_damage: number): void {}

  /** `skillId` of the one that has changed it. */
  bloodChanged(_skillId: number): void {}

  /** It dies. */
  dying(): void {}

  /** It is gone. */
  dead(): void {}

  /** An effect that goes on for these frames, or for so much longer when it is running. */
  protected longer(until: number, frames: number): number {
    return Math.max(until, this.age) + frames;
  }
}
