import { type FlightType, SkillType } from '../../config/kinds.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { skillTable } from '../../config/tables/skill.ts';
import { drawBetween } from '../core/chance.ts';
import { MyTS } from '../core/my-ts.ts';
import { type BulletSettings, readSettings } from './bullet-settings.ts';
import { BulletSound } from './bullet-sound.ts';

type SkillRow = RowOf<'skillTable'>;
type Texts = 'desc' | 'otherSetting' | 'sound' | 'soundHit' | 'attackTriggerData';
type Columns = Omit<SkillRow, Texts | 'collisionType'> & { collisionType: FlightType };

/** `init` copies the row's columns into fields. */
const Row = Object as unknown as new () => Columns;

const share = (value: number, up: number) => (value / 1000) * (up / 1000);

/**
 * A row of `skillTable` with all changes of this battle. The skill's shooters and bullets share it, so that a card
 * affects bullets in flight, too.
 */
export class BulletTabel extends Row {
  otherSetting: BulletSettings = {};
  bulletSound = new BulletSound();
  bulletSound_Hit = new BulletSound();

  /** Rapid fire of the character's shot: the number of fast shots, and the factor on the time between them. */
  attackTriggerBulletCounts = 0;
  attackTriggerBulletSpeed = 1;
  attackFrequencyCoefficient = 1;

  /** The skill that releases this row. Skills that fire by themselves have their own id here; 0: none. */
  belongBulletId = 0;
  /** The skill's level in this battle: cards picked for it. -1 before the skill is active. */
  skillUpCounts = -1;
  /** Level of the explosions that the skill releases. */
  bombUpCounts = 0;
  /** Tornado hits counted toward the next small tornado. */
  tormadoHitAnimalCounts = 0;

  // Raises by cards in thousandths, from 1000: `moveSpeedUp` raises the column `moveSpeed`
  attackFrequencyUp = 1000;
  moveSpeedUp = 1000;
  bulletScaleUp = 1000;
  natureUp = 1000;
  finalDamageUp = 1000;
  hitRepelUp = 1000;
  stateProbabilityUp = 1000;
  speedScaleUp = 1000;
  speedSProbabilityUp = 1000;
  bloodValueUp = 1000;
  bloodProbabilityUp = 1000;
  blood2ValueUp = 1000;
  blood2ProbabilityUp = 1000;

  init(id: number, row: SkillRow): void {
    const { desc, otherSetting, sound, soundHit, attackTriggerData, ...columns } = row;
    Object.assign(this, columns);
    this.otherSetting = readSettings(otherSetting);
    this.bulletSound.init(sound);
    this.bulletSound_Hit.init(soundHit);
    const [counts = 0, speed = 1] = attackTriggerData ? attackTriggerData.split('_').map(Number) : [];
    this.attackTriggerBulletCounts = counts;
    this.attackTriggerBulletSpeed = speed;
    if (id !== row.id) MyTS.error('id不统一。');
  }

  classOver(): void {
    this.otherSetting = {};
  }

  getValue<K extends keyof BulletSettings>(key: K): NonNullable<BulletSettings[K]> | null {
    return this.otherSetting[key] ?? null;
  }

  /**
   * Applies one change by a card. `handle` 2 adds to the column's raise (`damageUp` for `damage`), 3 adds to the
   * column, 4 sets it.
   */
  upBulletTabel(column: string, value: number, handle: number): void {
    if (handle === 2) this.change(`${column}Up`, value, true);
    else if (handle === 3) this.change(column, value, true);
    else if (handle === 4) this.change(column, value, false);
    else MyTS.error('upBulletTabel.handle值错误：', handle);
  }

  /** Accepts only columns and their raises: the field's name may come from the server. */
  private change(field: string, value: number, isAdded: boolean): void {
    const fields = this as unknown as Record<string, unknown>;
    const before = fields[field];
    const isOpen = Object.hasOwn(skillTable.columns, field) || field.endsWith('Up');
    if (!isOpen || typeof before !== 'number' || !Number.isFinite(value)) {
      MyTS.error('upBulletTabel，id：', this.id, '，', field, '：', value);
      return;
    }
    fields[field] = isAdded ? before + value : value;
  }

  /** Skills that this one releases, in the order in which they are searched. */
  get triggerIds(): number[] {
    const { firstHitTriggerArr, hitTriggerArr, overTriggerArr } = this;
    const { animalDieArr, specialSkillArr, attackTriggerArr } = this;
    return [
      ...firstHitTriggerArr,
      ...hitTriggerArr,
      ...overTriggerArr,
      ...animalDieArr,
      ...specialSkillArr,
      ...attackTriggerArr,
    ];
  }

  // --- Damage

  getDamage(attack: number): number {
    return (attack * this.damage) / 1000;
  }

  /** Damage without random factors, for the skill's description. */
  getShowDamage(attack: number): number {
    return Math.round(this.getDamage(attack) * this.damageFactor());
  }

  /** Damage factor of one hit: the raises by cards, and random factors that are drawn for each hit. */
  damageCoefficient(bulletId: number): number {
    const { damageMin, damageMax, damageExtraMin, damageExtraMax } = MyTS;
    const [from, to] = [damageExtraMin / 1000, damageExtraMax / 1000];
    const usual = drawBetween('damage coefficient', bulletId, this.id, damageMin, damageMax);
    const extra = drawBetween('damage extra coefficient', bulletId, this.id, from, to);
    return this.damageFactor() * (usual + extra);
  }

  private damageFactor(): number {
    return (this.damageUp / 1000) * (this.finalDamageUp / 1000) * (this.natureUp / 1000);
  }

  // --- Current values, with the raises by cards

  /** Frames between two attacks, at least 1. */
  getAttackFrequency(): number {
    const frames = this.attackFrequency * this.attackFrequencyUp * this.attackFrequencyCoefficient;
    return Math.max(1, Math.floor(frames / 1000));
  }

  getHitCounts(): number {
    return this.hitCounts <= 1 ? this.hitCounts : this.hitCounts + MyTS.hitCountsAdd;
  }

  getTrrigerRange(): number {
    return this.triggerRange / 1000;
  }

  getAttackRange(): number {
    return this.attackRange / 1000;
  }

  getChangeTargetRange(): number {
    return this.changeTargetRange / 1000;
  }

  /** Units per frame. An unchanged bullet flies at twice the column's value. */
  getMoveSpeed(): number {
    return this.moveSpeed * (1 + this.moveSpeedUp / 1000);
  }

  getBulletScale(): number {
    return share(this.bulletScale, this.bulletScaleUp);
  }

  getTractionSpeed(): number {
    return this.tractionSpeed;
  }

  getHitRepel(): number {
    return this.hitRepel * (1 + this.hitRepelUp / 1000) * (1 + MyTS.repelDistanceUp / 1000);
  }

  getCombustionoValue(): number {
    return this.combustionoValue / 1000;
  }

  getStateProbability(): number {
    return share(this.stateProbability, this.stateProbabilityUp);
  }

  getSpeedScale(): number {
    return share(this.speedScale, this.speedScaleUp);
  }

  getSpeedSProbability(): number {
    return share(this.speedSProbability, this.speedSProbabilityUp);
  }

  getBloodValue(): number {
    return share(this.bloodValue, this.bloodValueUp);
  }

  getBloodProbability(): number {
    return share(this.bloodProbability, this.bloodProbabilityUp);
  }

  getBlood2Value(): number {
    return share(this.blood2Value, this.blood2ValueUp);
  }

  getBlood2Probability(): number {
    return share(this.blood2Probability, this.blood2ProbabilityUp);
  }

  getHitEffectScale(): number {
    return this.hitEffectScale / 1000;
  }

  getEndEffectScale(): number {
    return this.endEffectScale / 1000;
  }

  /** Whether an effect depends on the enemies that the bullet has touched before. */
  isHaveHitType3(): boolean {
    return (
      this.stateHitType === 3 ||
      this.speedSHitType === 3 ||
      this.bloodHitType === 3 ||
      this.blood2HitType === 3 ||
      this.repelHitType === 3
    );
  }

  /** Fires by itself and isn't released by another skill. */
  isSelfSkill(): boolean {
    return this.type !== SkillType.released;
  }
}
