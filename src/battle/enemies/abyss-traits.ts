import { REBORN_LIFE } from '../../config/limits.ts';
import { BloodCause, BloodMode, NO_SKILL } from '../core/blood-change.ts';
import { rollChance } from '../core/chance.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from './animal.ts';
import type { AnimalUps } from './battle-animal-stru.ts';
import { Traits } from './traits.ts';

/**
 * The abyss rules that change enemies, as ids of `type2ModeTabel`. A battle has at most one of each hundred; they are
 * drawn in `src/battle/hud/abyss-rules.ts`. Rules from 101 weaken a nature (`src/battle/referee/damage.ts`), rules
 * from 201 shorten a state (`src/battle/referee/states.ts`).
 */
const Rule = {
  /** Half as much blood again. */
  moreBlood: 301,
  /** 1.08 times its chance to dodge. */
  moreDodge: 302,
  /** 2.2 times as fast. */
  faster: 303,
  /** Twice as fast for the first 4 seconds. */
  startsRunning: 304,
  /** Twice as much blood, 1.7 times as fast. */
  bigAndFast: 305,
  /** Each hit lowers further damage by 2 %, up to 40 %. It ends 5 seconds after the last hit. */
  hardens: 401,
  /** Blocks the first two hits. */
  shielded: 402,
  /** Each hit makes it 10 % faster, up to 50 %. */
  getsFaster: 403,
  /** Resists bad states and pushes by chance. */
  resistsStates: 404,
  /** Below a quarter of its blood: 1.8 times as fast for 4 seconds. */
  flees: 501,
  /** Below 30 % of its blood: heals half of its full blood, five times. */
  recovers: 502,
  /** Below 30 % of its blood: stands still and takes no damage for 3 seconds. */
  freezesItself: 503,
  /** Below 30 % of its blood: dodges half of all hits, or more. */
  dodgesWhenWeak: 504,
  /** Three times as fast for 4 seconds after each loss of 30 % of its blood. */
  runsWhenHurt: 505,
  /** One hit in five heals the enemy by half of its own attack damage. */
  healsWhenHit: 601,
  /** One hit in ten lowers further damage by 20 % for 5 seconds. */
  raisesShield: 602,
  /** Each hit adds 20 % armour, up to 100 %. */
  gainsArmour: 603,
  /** One hit in ten makes it three times as fast for 4 seconds. */
  runsAtRandom: 604,
  /** Revives once. */
  revives: 701,
  /** Splits into five when it dies. */
  splits: 702,
  /** Heals the enemies around it when it dies. */
  healsOthers: 703,
} as const;

const has = (rule: keyof typeof Rule) => MyTS.getType2Mode(Rule[rule]);

const SECOND = MyTS.normalFrame;
const RUSH = 4 * SECOND;
/** Half of the full blood every 20 frames, five times. */
const RECOVERY = { share: 0.5, frames: 100, interval: 20 } as const;

/** Traits of an enemy in the abyss. */
export class AbyssTraits extends Traits {
  private runsUntil = 0;
  private fleesUntil = 0;
  private hurtRunUntil = 0;
  private randomRunUntil = 0;
  private hardUntil = 0;
  private shieldUntil = 0;
  private iceUntil = 0;

  private hardness = 0;
  private hitsToBlock = 0;
  private haste = 0;
  private armourLayers = 0;
  /** Damage counted toward the next run by the rule `runsWhenHurt`. */
  private damageTowardRun = 0;
  private isBelow25 = false;
  private isBelow30 = false;

  constructor(private readonly animal: Animal) {
    super();
  }

  override born(ups: AnimalUps): AnimalUps {
    super.born(ups);
    this.runsUntil = has('startsRunning') ? RUSH : 0;
    this.fleesUntil = this.hurtRunUntil = this.randomRunUntil = 0;
    this.hardUntil = this.shieldUntil = this.iceUntil = 0;
    this.hardness = this.haste = this.armourLayers = this.damageTowardRun = 0;
    this.hitsToBlock = has('shielded') ? 2 : 0;
    this.isBelow25 = this.isBelow30 = false;
    const blood = has('moreBlood') ? 1.5 : has('bigAndFast') ? 2 : 1;
    const dodge = has('moreDodge') ? 0.08 : 0;
    return { ...ups, bloodUp: ups.bloodUp * blood, dodgeUp: ups.dodgeUp + dodge };
  }

  override run(): void {
    super.run();
    if (this.age >= this.hardUntil) this.hardness = 0;
    const { figure } = this.animal;
    figure.show('damageShield', this.hardness > 0 || this.hitsToBlock > 0 || this.age < this.shieldUntil);
    figure.show('iceShield', this.isInvincible);
  }

  override get speed(): number {
    const { age } = this;
    let speed = 1 + 0.1 * this.haste;
    if (has('faster')) speed *= 2.2;
    if (has('bigAndFast')) speed *= 1.7;
    if (age < this.runsUntil) speed *= 2;
    if (age < this.fleesUntil) speed *= 1.8;
    if (age < this.hurtRunUntil) speed *= 3;
    if (age < this.randomRunUntil) speed *= 3;
    return speed;
  }

  override get armor(): number {
    return 1 + 0.2 * this.armourLayers;
  }

  override get damageTaken(): number {
    if (this.age < this.shieldUntil) return 0.8;
    if (this.hitsToBlock > 0) return 0;
    return 1 - 0.02 * this.hardness;
  }

  override get dodge(): number {
    return this.isBelow30 && has('dodgesWhenWeak') ? 500 : 0;
  }

  override get isInvincible(): boolean {
    return this.age < this.iceUntil;
  }

  override isResistDebuff(): boolean {
    return has('resistsStates') && fightRandom.next() < 0.5;
  }

  override hit(damage: number): void {
    if (this.hitsToBlock > 0) this.hitsToBlock--;
    if (damage === 0) return;
    if (has('hardens')) {
      this.hardness = Math.min(20, this.hardness + 1);
      this.hardUntil = this.age + 5 * SECOND;
    }
    if (has('getsFaster')) this.haste = Math.min(5, this.haste + 1);
    if (has('gainsArmour')) this.armourLayers = Math.min(5, this.armourLayers + 1);
    if (has('runsWhenHurt')) this.countDamage(damage);
    if (has('healsWhenHit') && this.draws('is damage restore blood', 0.2))
      this.animal.heal(
        BloodCause.healingHit,
        Math.floor(Math.min(0.5 * this.animal.animalDamage, this.animal.missingBlood)),
        true,
      );
    if (has('raisesShield') && this.draws('is damage shield', 0.1)) this.shieldUntil = this.age + 5 * SECOND;
    if (has('runsAtRandom') && fightRandom.next() < 0.1)
      this.randomRunUntil = this.extend(this.randomRunUntil, RUSH);
  }

  private countDamage(damage: number): void {
    const part = 0.3 * this.animal.totalBlood;
    this.damageTowardRun += damage;
    const runs = Math.floor(this.damageTowardRun / part);
    this.damageTowardRun -= runs * part;
    if (runs > 0) this.hurtRunUntil = this.extend(this.hurtRunUntil, runs * RUSH);
  }

  private draws(useTo: string, chance: number): boolean {
    const { serverId, animalTabel } = this.animal;
    return rollChance(useTo, serverId, animalTabel.id, chance, 5);
  }

  override bloodChanged(skillId: number): void {
    const share = this.animal.getBloodProportion();
    if (!this.isBelow25 && share < 0.25) {
      this.isBelow25 = true;
      if (has('flees')) this.fleesUntil = this.age + RUSH;
    }
    if (this.isBelow30 || share >= 0.3) return;
    this.isBelow30 = true;
    if (has('recovers')) {
      const { serverId, animalTabel } = this.animal;
      const { id, animalName } = animalTabel;
      const { share, frames, interval } = RECOVERY;
      this.animal.changeBlood(
        BloodCause.recovery,
        BloodMode.share,
        share,
        frames,
        interval,
        serverId,
        id,
        animalName,
        NO_SKILL,
      );
    }
    if (has('freezesItself')) {
      this.iceUntil = this.age + 3 * SECOND;
      this.animal.addSpeedScale(0, 3 * SECOND, skillId);
    }
  }

  override dead(): void {
    const { animal } = this;
    if (has('healsOthers')) {
      const [x, y] = [animal.getCollisionPosX(), animal.getCollisionPosY()];
      GameEvent.dispathEvent(EventString.AnimalRangeRestoreBlood, animal.animalDamage, x, y);
    }
    if (!animal.isDieAddAnimal || !(has('revives') || has('splits'))) return;
    const { ups, levAnimalId, animalTabel } = animal;
    GameEvent.dispathEvent(EventString.TriggerAddAnimal, has('revives') ? 1 : 2, {
      id: animalTabel.id,
      levAnimalId,
      ups: { ...ups, bloodUp: ups.bloodUp * REBORN_LIFE },
      skillSelectTabel: null,
      posX: animal.x,
      posY: animal.y,
    });
  }
}
