/*
 * Lets hits change an enemy's size, speed, armour, dodge and resistance for a time. `hit` draws
 * the mutations and stores the age at which each ends; the getters compare that age with the
 * enemy's present one, so nothing has to be undone when it passes. `run` advances the age, moves
 * the sizes step by step and updates the figure. `born` must clear everything, because enemy
 * objects are used again.
 */
import { WHITE } from '../../engine/look/color.ts';
import { BloodCause } from '../core/blood-change.ts';
import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from './animal.ts';
import type { AnimalUps } from './battle-animal-stru.ts';
import { Traits } from './traits.ts';

const SECOND = MyTS.normalFrame;
const GREEN = 0x00ff00;

/**
 * The mutations that a hit may cause, as the player reads them. The code below holds the same chances, sizes and
 * times.
 */
export const MUTATION_TEXTS = [
  '怪物被击中后，有10%的概率变异为超人，体型增加150%，移动速度降低20%，受到伤害降低80%，持续12秒。',
  '怪物被击中后，有5%的概率变异为绿巨人，体型增加150%，无视控制，移动速度提高300%，持续8秒。',
  '生命低于20%时，永久变异为巨人，体型增加100%，移动速度降低50%，护甲增加200%。',
  '怪物被击中后，5%的概率变异为侏儒，体型减少75%，移动速度增加80%，闪避增加60%，持续16秒。',
  '怪物被击中后，5%概率穿戴风火轮，移动速度提高400%并回复15%生命值，风火轮期间免疫所有伤害，持续3秒。',
] as const;

/** A size that an enemy grows or shrinks to for a time. */
class Growth {
  /**
   * The enemy's age at which the growth ends; 0 is off from the start.
   */
  until = 0;
  scale = 1;

  constructor(private readonly full: number) {}

  reset(): void {
    this.until = 0;
    this.scale = 1;
  }

  /**
   * Moves the size by 0.02 per frame and stops exactly at its aim: 1 to 2.5 takes 75 frames, and
   * so does the way back.
   */
  run(isOn: boolean): void {
    const aim = isOn ? this.full : 1;
    if (this.scale < aim) this.scale = Math.min(aim, this.scale + 0.02);
    else this.scale = Math.max(aim, this.scale - 0.02);
  }
}

/**
 * Traits of an enemy in the mutation mode; other modes have none. Each hit may cause all mutations, also several at the
 * same time.
 */
export class MutationTraits extends Traits {
  private readonly hardened = new Growth(2.5);
  private readonly raging = new Growth(2.5);
  private readonly lastStand = new Growth(1.8);
  private readonly dwarf = new Growth(0.25);
  private readonly growths = [this.hardened, this.raging, this.lastStand, this.dwarf];
  private wheelUntil = 0;

  constructor(private readonly animal: Animal) {
    super();
  }

  override born(ups: AnimalUps): AnimalUps {
    for (const growth of this.growths) growth.reset();
    this.wheelUntil = 0;
    return super.born(ups);
  }

  /**
   * Both states are read before `super.run()` raises the age, so that the frame in which one ends
   * is noticed. Only then does the figure get its own colour back or leave the wheel.
   */
  override run(): void {
    const wasRaging = this.isOn(this.raging);
    const wasRiding = this.isRiding;
    super.run();
    for (const growth of this.growths) growth.run(this.isOn(growth));
    const { figure } = this.animal;
    if (wasRaging && !this.isOn(this.raging)) figure.color = WHITE;
    if (wasRiding) figure.rideWheel(this.isRiding);
  }

  private isOn(growth: Growth): boolean {
    return this.age < growth.until;
  }

  private get isRiding(): boolean {
    return this.age < this.wheelUntil;
  }

  /**
   * Factors of simultaneous mutations multiply: hardened, raging and dwarf give 0.8 * 4 * 1.6 =
   * 5.12.
   */
  override get speed(): number {
    let speed = 1;
    if (this.isOn(this.hardened)) speed *= 0.8;
    if (this.isOn(this.raging)) speed *= 4;
    if (this.isOn(this.lastStand)) speed *= 0.5;
    if (this.isOn(this.dwarf)) speed *= 1.6;
    if (this.isRiding) speed *= 5;
    return speed;
  }

  override get armor(): number {
    return this.isOn(this.lastStand) ? 3 : 1;
  }

  /**
   * The three giants add up what each has above 1, and the dwarf multiplies the sum. Two full
   * giants give 2.5 + 2.5 + 1 - 2 = 4, and with a full dwarf 4 * 0.25 = 1.
   */
  override get scale(): number {
    return (this.hardened.scale + this.raging.scale + this.lastStand.scale - 2) * this.dwarf.scale;
  }

  override get damageTaken(): number {
    return this.isOn(this.hardened) ? 0.2 : 1;
  }

  override get dodge(): number {
    return this.isOn(this.dwarf) ? 600 : 0;
  }

  override get isInvincible(): boolean {
    return this.isRiding;
  }

  override get canAttack(): boolean {
    return !this.isRiding;
  }

  override isResistDebuff(): boolean {
    return this.isOn(this.raging);
  }

  override get ignoresHits(): boolean {
    return this.isOn(this.raging);
  }

  /**
   * A hit without damage takes no random numbers. The order of the draws matters: another order
   * gives the same seed a different fight.
   */
  override hit(damage: number): void {
    if (damage === 0) return;
    const { age, animal } = this;
    // A repeated mutation adds its time to what is left: with 5 seconds to go, the enemy stays
    // hardened for 17.
    if (fightRandom.next() < 0.1) this.hardened.until = this.extend(this.hardened.until, 12 * SECOND);
    if (fightRandom.next() < 0.05) {
      this.raging.until = this.extend(this.raging.until, 8 * SECOND);
      animal.figure.color = GREEN;
    }
    // Lasts until `born` resets it. It is checked before the wheel heals, so an enemy at 19% that
    // is healed to 34% is still a giant.
    if (animal.getBloodProportion() < 0.2) this.lastStand.until = Number.POSITIVE_INFINITY;
    // Starts the 16 seconds anew and does not add them to the time left.
    if (fightRandom.next() < 0.05) this.dwarf.until = age + 16 * SECOND;
    if (fightRandom.next() < 0.05) {
      this.wheelUntil = this.extend(this.wheelUntil, 3 * SECOND);
      animal.figure.rideWheel(true);
      // Limited to the missing blood, so that healing cannot lift the enemy above its total.
      animal.heal(BloodCause.fireWheel, Math.min(0.15 * animal.totalBlood, animal.missingBlood));
    }
  }

  /**
   * `run` is called only for living enemies, so the wheel has to be taken off here.
   */
  override dying(): void {
    if (this.isRiding) this.animal.figure.rideWheel(false);
    this.wheelUntil = 0;
  }
}
